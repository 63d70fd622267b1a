namespace Quorvel;

/// <summary>Switches scenes one at a time. The old scene may take its leave first, and a transition covers the change.</summary>
public sealed class SceneManager : MonoService, ISceneManager
{
    /// <summary>Never in a scene itself: every change gets a copy.</summary>
    public SceneTransition? defaultSceneTransition;

    /// <summary>Names by which scenes are asked for, and those that they have.</summary>
    public List<StringPair> sceneMapping = [];

    /// <summary>Seconds of real time that the old scene gets for its leave.</summary>
    public float sceneUnloadTimeout = 5;

    /// <summary>Otherwise what has to be prepared runs within one frame.</summary>
    public bool asyncPreloading = true;

    readonly DictionaryMapper<string, string> _sceneMapping = new(name => name);
    readonly List<ITask> _loadActions = [];

    public event Action<string>? SceneRequested, SceneLoaded, TransitionOutStarted, TransitionOutEnded, TransitionInStarted, TransitionInEnded;

    /// <summary>Never sent here: the loader has an event of its own.</summary>
    public event Action<string> SceneLoadStarted { add { } remove { } }

    /// <summary>The last one asked for, until its scene is there.</summary>
    public ISceneLoaderTask? PendingLoadTask { get; set; }
    public string PendingLoad => PendingLoadTask?.SceneName ?? "";

    public IReadOnlyCollection<ITask> LoadActions => _loadActions;
    public void QueueLoadAction(ITask task) => _loadActions.Add(task);

    protected override void OnWake()
    {
        foreach (var pair in sceneMapping) _sceneMapping[pair.First!] = pair.Second!;
    }

    // ------------------------------------------------------------------ changing

    public void SwitchScene(string newScene) => SwitchScene(newScene, []);

    public void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions)
    {
        var mapped = _sceneMapping[newScene];
        Debug($"requested scene {newScene} (mapped to {mapped})");
        SceneRequested?.Invoke(mapped);
        GetLoader(mapped, defaultSceneTransition, preloadActions).Start(-1);
    }

    public ISceneLoaderTask GetLoader(string sceneName, SceneTransition? sceneTransition, IEnumerable<IEnumerableAction> preloadActions)
    {
        var loader = new SceneLoaderTask(this, sceneName, sceneTransition ?? defaultSceneTransition, preloadActions);
        loader.Done += ending =>
        {
            if (!ending.IsOk()) return;
            Debug($"loaded scene {sceneName}");
            SceneLoaded?.Invoke(sceneName);
        };
        return loader;
    }

    /// <summary>There is only one scene at a time here: the new one takes the place of all that is there.</summary>
    public ITask GetAdditiveLoader(string sceneName, SceneExit? sceneTransition, IEnumerable<SceneObject> removals)
    {
        CoreLogger.LogWarning("additive scene loading is an unsupported action");
        return new SceneLoaderTask(this, sceneName, sceneTransition as SceneTransition ?? defaultSceneTransition, []);
    }

    /// <summary>Runs the actions, one after the other.</summary>
    internal IEnumerator PreloadActions(IEnumerable<IEnumerableAction> actions)
    {
        foreach (var action in actions)
            if (asyncPreloading) yield return action.Run();
            else for (var steps = action.Run(); steps.MoveNext();) { }
    }

    // ------------------------------------------------------------------ what its transition does

    public void HookTransition(SceneTransition? transition)
    {
        if (transition == null) return;
        transition.StartTransitionOut += OnTransitionOutStarted;
        transition.EndTransitionOut += OnTransitionOutEnded;
        transition.StartTransitionIn += OnTransitionInStarted;
        transition.EndTransitionIn += OnTransitionInEnded;
    }

    public void UnhookTransition(SceneTransition transition)
    {
        transition.StartTransitionOut -= OnTransitionOutStarted;
        transition.EndTransitionOut -= OnTransitionOutEnded;
        transition.StartTransitionIn -= OnTransitionInStarted;
        transition.EndTransitionIn -= OnTransitionInEnded;
    }

    void OnTransitionOutStarted(SceneTransition transition) => Pass(TransitionOutStarted, "start transition out");
    void OnTransitionOutEnded(SceneTransition transition) => Pass(TransitionOutEnded, "end transition out");
    void OnTransitionInStarted(SceneTransition transition) => Pass(TransitionInStarted, "start transition in");

    void OnTransitionInEnded(SceneTransition transition)
    {
        Pass(TransitionInEnded, "end transition in");
        UnhookTransition(transition);
    }

    static void Pass(Action<string>? on, string what)
    {
        CoreLogger.LogInfo(LoggerModules.SceneManager, $"scene manager received {what} event");
        on?.Invoke(SceneController.Current?.SceneName ?? "<unknown>");
    }

    static void Debug(string line) => CoreLogger.LogDebug(LoggerModules.SceneManager, line);
}
