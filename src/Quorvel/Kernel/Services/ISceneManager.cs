namespace Quorvel;

/// Switches scenes by their names. All events tell the scene's name.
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

    /// Adds a scene to what is there. A manager that knows transitions covers the change with this one, and destroys the
    /// removals meanwhile.
    ITask GetAdditiveLoader(string sceneName, SceneExit? sceneTransition, IEnumerable<SceneObject> removals);

    /// What still has to be done with the next load.
    IReadOnlyCollection<ITask> LoadActions { get; }

    /// The scene that is on its way, or empty.
    string PendingLoad { get; }
}
