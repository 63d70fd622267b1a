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
}
