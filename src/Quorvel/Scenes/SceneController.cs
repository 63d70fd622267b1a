/*
 * Takes one scene from its start to its unloading in two coroutines. Init polls the entries until
 * they are done, then collects the resource libraries and raises SceneStarted; Terminate runs the
 * exits and then sets ReadyToUnload. Entries and exits are those found on the scene's object plus
 * those handed to AddEntry and AddExit. Whoever unloads the scene calls PrepareToUnload, waits for
 * ReadyToUnload and then calls OnSceneClosing, which warns if that order wasn't kept. The static
 * fields are shared by the controllers and tell which are awake and which woke last.
 */
namespace Quorvel;

public enum SceneType { Technical, Menu, Gameplay, Advertising, Testing }

/// <summary>The root of a scene of the framework: waits for its entries, answers the back key, and sees its exits out.</summary>
public sealed class SceneController : TaskFactory, IResourceLibrary, ISceneController, IBackButtonListener
{
    /// <summary>
    /// Holds a controller from OnWake to OnDestroyed, so that one that wakes can warn about an
    /// overlap.
    /// </summary>
    static readonly List<SceneController> s_activeControllers = [];
    static SceneController? s_current;

    readonly List<ISceneEntry> _pendingEntries = [];
    readonly List<ISceneExit> _pendingExits = [];
    /// <summary>
    /// Empty until Init has seen the entries out, so GetResource finds nothing before that.
    /// </summary>
    List<IResourceLibrary> _resourceLibraries = [];
    /// <summary>
    /// While one is true, its coroutine works from a list it has already copied. A late addition
    /// would be missed, so the Add methods refuse it.
    /// </summary>
    bool _inEntry, _inExit;

    /// <summary>
    /// Init reads it once, at its end. A later change neither subscribes nor unsubscribes.
    /// </summary>
    public bool handleBackButton = true;
    public string sceneName = "";
    public SceneType sceneType = SceneType.Gameplay;

    /// <summary>The one that woke last, or the application when there is none.</summary>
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
        // Compared before this controller joins the list, or it would find its own name there.
        if (s_activeControllers.Exists(other => other.SceneName == SceneName)) Warn($"scene controller with name {SceneName} already active!");
        else if (s_activeControllers.Count > 0) Warn($"scene controller {SceneName} awakening while there are other active controllers!");
        Note($"scene controller for scene {SceneName} awakening and setting itself current instead of {(s_current == null ? "null" : s_current.SceneName)}");
        s_activeControllers.Add(this);
        s_current = this;
    }

    protected override void OnDestroyed()
    {
        Note($"scene controller {SceneName} going down!");
        s_activeControllers.Remove(this);
        // Covers a scene that is destroyed without Terminate having run.
        UnSubscribeFromBackButtonEvent();
    }

    static void Note(string line) => CoreLogger.LogDebug(LoggerModules.SceneManager, line);
    static void Warn(string line) => CoreLogger.LogWarning(LoggerModules.SceneManager, line);

    // ------------------------------------------------------------------ coming

    /// <summary>False while the entries run already.</summary>
    public bool AddEntry(ISceneEntry entry)
    {
        if (!_inEntry) _pendingEntries.Add(entry);
        return !_inEntry;
    }

    protected override void OnStart() => StartRoutine(Init());

    IEnumerator Init()
    {
        var (time, frame) = (Clock.RealTime, Clock.Frame);
        List<ISceneEntry> entries = [.. Object.GetAll<ISceneEntry>(), .. _pendingEntries];
        Note($"scene {SceneName} Starting Init with {entries.Count} scene entries");
        do
        {
            // Checked at least once and followed by a frame's wait, even without entries. If the
            // last entry is done at the third check, three frames have been waited for.
            _inEntry = entries.Exists(entry => !entry.Done);
            yield return null;
        }
        while (_inEntry);
        _pendingEntries.Clear();
        // Set before the event, so that handlers of SceneStarted see it true, and before the
        // subscription, because unsubscribing does nothing without it.
        ReadyToRun = true;
        _resourceLibraries = Object.GetAll<IResourceLibrary>();
        // This controller is one of the libraries, and would ask itself for ever.
        _resourceLibraries.Remove(this);
        if (handleBackButton) SubscribeToBackButtonEvent();
        SceneStarted?.Invoke();
        Note($"Init Done - took {Clock.RealTime - time} seconds, {Clock.Frame - frame} frames");
    }

    // ------------------------------------------------------------------ what its preloaders hold

    public T? GetResource<T>(string name) where T : class => GetResource<T>(name, false);

    /// <summary>
    /// The libraries are asked in order and only until one has an answer, so the earlier one wins
    /// when two know the same name.
    /// </summary>
    public T? GetResource<T>(string name, bool isCascading) where T : class =>
        _resourceLibraries.Select(library => library.GetResource<T>(name)).FirstOrDefault(found => found != null);

    // ------------------------------------------------------------------ going

    public bool AddExit(ISceneExit exit)
    {
        if (!_inExit) _pendingExits.Add(exit);
        return !_inExit;
    }

    public void PrepareToUnload()
    {
        Note($"scene {SceneName} received PrepareToUnload - calling Terminate");
        StartRoutine(Terminate());
    }

    IEnumerator Terminate()
    {
        var (time, frame) = (Clock.RealTime, Clock.Frame);
        List<ISceneExit> exits = [.. Object.GetAll<ISceneExit>(), .. _pendingExits];
        Note($"scene {SceneName} Starting Terminate with {exits.Count} exits");
        _inExit = true;
        // Done before the exits run, so that a back key pressed during the leave no longer comes
        // here.
        UnSubscribeFromBackButtonEvent();
        // On the application: an exit may outlive the scene.
        var leaving = exits.ConvertAll(exit => GameApplication.Instance!.StartCoroutine(exit.ExitSequence));
        // All exits were started before this first wait, so they run side by side: exits of 1 and
        // 3 seconds take about 3, not 4.
        foreach (var exit in leaving) yield return exit;
        _inExit = false;
        _pendingExits.Clear();
        ReadyToUnload = true;
        Note($"Terminate Done in {Clock.RealTime - time} seconds, {Clock.Frame - frame} frames");
    }

    public void OnSceneClosing()
    {
        if (ReadyToUnload) Note($"scene {SceneName} received SceneClosing");
        else Warn($"scene {SceneName} received SceneClosing without being ready!");
    }

    // ------------------------------------------------------------------ the back key

    public void SubscribeToBackButtonEvent()
    {
        if (GameApplication.Exists) GameApplication.Instance!.BackButtonService.AddListener(this);
    }

    public void UnSubscribeFromBackButtonEvent()
    {
        // Init subscribes only after ReadyToRun is set, so before that it has left nothing to
        // remove.
        if (ReadyToRun && GameApplication.Exists) GameApplication.Instance!.BackButtonService.RemoveListener(this);
    }

    public bool HandleBackButtonPress()
    {
        GameApplication.Instance!.BackButtonService.DefaultBackButtonAction();
        return true;
    }
}
