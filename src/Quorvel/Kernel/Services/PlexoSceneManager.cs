namespace Quorvel;

/// <summary>Prepares what the caller wants prepared, then hands over to the engine. Every request goes its own way: none is queued
/// or refused, and none is covered by a transition.</summary>
public sealed class PlexoSceneManager : NullService, ISceneManager
{
    /// <summary>Otherwise all is prepared within the call, whatever the actions want to wait for.</summary>
    public bool asyncLoading = true;

    public event Action<string>? SceneRequested;
    public event Action<string>? SceneLoadStarted;
    public event Action<string>? SceneLoaded;

    // This manager shows no transitions.
    public event Action<string> TransitionOutStarted { add { } remove { } }
    public event Action<string> TransitionOutEnded { add { } remove { } }
    public event Action<string> TransitionInStarted { add { } remove { } }
    public event Action<string> TransitionInEnded { add { } remove { } }

    public IReadOnlyCollection<ITask> LoadActions => [];
    public void QueueLoadAction(ITask task) { }
    public string PendingLoad => "";
    public IEnumerable<SceneObject> Transitions => [];

    public void SwitchScene(string newScene) => SwitchScene(newScene, []);

    public void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions) =>
        GameApplication.Instance!.StartCoroutine(() => Switch(newScene, preloadActions));

    IEnumerator Switch(string newScene, IEnumerable<IEnumerableAction> preloadActions)
    {
        SceneRequested?.Invoke(newScene);
        foreach (var action in preloadActions)
            if (asyncLoading) yield return action.Run();
            else for (var steps = action.Run(); steps.MoveNext();) { }
        CoreLogger.LogNotice(nameof(PlexoSceneManager), $"switching to scene {newScene}");
        SceneLoadStarted?.Invoke(newScene);
        Scenes.Load(newScene);
        yield return Scenes.Arrival;
        SceneLoaded?.Invoke(newScene);
    }

    public ITask GetAdditiveLoader(string sceneName, SceneExit? sceneTransition, IEnumerable<SceneObject> removals)
    {
        Scenes.Load(sceneName, SceneMode.Additive);
        var loader = GameApplication.Instance!.FromAsyncOperation(Scenes.Arrival);
        loader.Name = $"load scene {sceneName}";
        return loader;
    }
}
