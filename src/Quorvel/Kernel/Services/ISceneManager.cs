namespace Quorvel;

/// <summary>Switches scenes by their names. All events tell the scene's name.</summary>
public interface ISceneManager : IService
{
    void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions);
    void SwitchScene(string newScene);

    event Action<string> SceneRequested;
    event Action<string> SceneLoadStarted;
    event Action<string> SceneLoaded;
    event Action<string> TransitionOutStarted;
    event Action<string> TransitionOutEnded;
    event Action<string> TransitionInStarted;
    event Action<string> TransitionInEnded;

    /// <summary>Adds a scene to what is there. A manager that knows transitions covers the change with this one, and destroys the
    /// removals meanwhile.</summary>
    ITask GetAdditiveLoader(string sceneName, SceneExit? sceneTransition, IEnumerable<SceneObject> removals);

    /// <summary>What still has to be done with the next load.</summary>
    IReadOnlyCollection<ITask> LoadActions { get; }

    /// <summary>The scene that is on its way, or empty.</summary>
    string PendingLoad { get; }
}
