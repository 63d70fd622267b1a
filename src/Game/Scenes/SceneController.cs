namespace Quorvel;

/// Something that has to be done before the scene counts as started.
public interface ISceneEntry
{
    bool Done { get; }
}

/// Something that has to be done before the scene may go.
public interface ISceneExit
{
    Func<IEnumerator> ExitSequence { get; }
}

public abstract class SceneEntry : Component, ISceneEntry
{
    protected bool _done;
    public bool Done => _done;
}

/// Over when it says so itself.
public abstract class SceneExit : Component, ISceneExit
{
    protected bool _active, _done;

    public Func<IEnumerator> ExitSequence => _ExitSequence;

    protected virtual IEnumerator _ExitSequence()
    {
        _active = true;
        OnActivate();
        while (!_done) yield return null;
    }

    protected virtual void OnActivate() { }
}

/// The root of a scene of the framework: waits for its entries, answers the back key, and sees its exits out.
public sealed class SceneController : TaskFactory, ISceneController, IBackButtonListener
{
    static SceneController? s_current;

    readonly List<ISceneExit> _pendingExits = [];
    bool _inExit;

    public bool handleBackButton = true;
    public string sceneName = "";

    /// The one that woke last, or the application when there is none.
    public static ISceneController? Current => s_current != null ? s_current : GameApplication.Instance;

    public event Action? SceneStarted;

    public string SceneName => sceneName != "" ? sceneName : Scenes.Active.Name;
    public bool ReadyToRun { get; private set; }
    public bool ReadyToUnload { get; private set; }
    public SceneObject Transform => Object;
    public IDispatcher Dispatcher => this;
    public ITaskFactory TaskFactory => this;
    public ICoroutineFactory CoroutineFactory => this;

    protected override void OnWake()
    {
        StartDispatching();
        if (s_current != null) CoreLogger.LogWarning(LoggerModules.SceneManager, $"scene controller {SceneName} awakening while there are other active controllers!");
        s_current = this;
    }

    protected override void OnStart() => StartRoutine(Init());

    IEnumerator Init()
    {
        var entries = Object.GetAll<ISceneEntry>();
        do yield return null;
        while (entries.Exists(entry => !entry.Done));
        ReadyToRun = true;
        if (handleBackButton) SubscribeToBackButtonEvent();
        SceneStarted?.Invoke();
    }

    public bool AddExit(ISceneExit exit)
    {
        if (_inExit) return false;
        _pendingExits.Add(exit);
        return true;
    }

    public void PrepareToUnload() => StartRoutine(Terminate());

    IEnumerator Terminate()
    {
        _inExit = true;
        UnSubscribeFromBackButtonEvent();
        // On the application: an exit may outlive the scene.
        var exits = Object.GetAll<ISceneExit>().Concat(_pendingExits).Select(exit => GameApplication.Instance!.StartCoroutine(exit.ExitSequence)).ToList();
        foreach (var exit in exits) yield return exit;
        ReadyToUnload = true;
    }

    public void OnSceneClosing()
    {
        if (ReadyToUnload) CoreLogger.LogDebug(LoggerModules.SceneManager, $"scene {SceneName} received SceneClosing");
        else CoreLogger.LogWarning(LoggerModules.SceneManager, $"scene {SceneName} received SceneClosing without being ready!");
    }

    // ------------------------------------------------------------------ the back key

    public void SubscribeToBackButtonEvent() => GameApplication.Instance?.BackButtonService.AddListener(this);
    public void UnSubscribeFromBackButtonEvent() => GameApplication.Instance?.BackButtonService.RemoveListener(this);

    public bool HandleBackButtonPress()
    {
        GameApplication.Instance!.BackButtonService.DefaultBackButtonAction();
        return true;
    }

    protected override void OnDestroyed() => UnSubscribeFromBackButtonEvent();
}
