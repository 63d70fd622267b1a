/*
 * Switches scenes in a fixed order: it raises SceneRequested, runs the preload actions one after
 * another, raises SceneLoadStarted and then loads.
 */
namespace Quorvel;

/// Prepares what the caller wants prepared, then hands over to the engine.
public sealed class PlexoSceneManager : NullService, ISceneManager
{
    public event Action<string>? SceneRequested;
    public event Action<string>? SceneLoadStarted;

    // The engine tells of loaded scenes itself, and there are no transitions here.
    public event Action<string> SceneLoaded { add { } remove { } }
    public event Action<string> TransitionOutStarted { add { } remove { } }
    public event Action<string> TransitionOutEnded { add { } remove { } }
    public event Action<string> TransitionInStarted { add { } remove { } }
    public event Action<string> TransitionInEnded { add { } remove { } }

    public void SwitchScene(string newScene) => SwitchScene(newScene, []);

    /// <summary>
    /// Runs on the application rather than on a scene, as it has to go on while scenes change.
    /// </summary>
    public void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions) =>
        GameApplication.Instance!.StartCoroutine(() => Switch(newScene, preloadActions));

    IEnumerator Switch(string newScene, IEnumerable<IEnumerableAction> preloadActions)
    {
        SceneRequested?.Invoke(newScene);
        foreach (var action in preloadActions) yield return action.Run();
        CoreLogger.LogNotice(nameof(PlexoSceneManager), $"switching to scene {newScene}");
        SceneLoadStarted?.Invoke(newScene);
        // Waits only if the engine accepted the load; otherwise the routine simply ends, with
        // SceneLoadStarted already raised.
        if (Scenes.Load(newScene)) yield return Wait.Until(() => !Scenes.Loading);
    }
}
