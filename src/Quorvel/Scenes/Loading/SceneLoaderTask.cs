namespace Quorvel;

public interface ISceneLoaderTask : ITask
{
    string SceneName { get; }
}

/// <summary>What the loaders of a scene manager have in common: each waits for those that were asked before it.</summary>
public abstract class PendingLoaderTask(SceneManager manager, string sceneName) : ControllerTask, ISceneLoaderTask
{
    public string SceneName => sceneName;

    protected sealed override IEnumerator Controller()
    {
        var before = manager.PendingLoadTask;
        if (before?.SceneName == sceneName)
        {
            Notice($"{Name}: pending request for the same scene ({sceneName}); ending operation");
            yield break;
        }
        Debug($"setting pending load to {sceneName}");
        manager.PendingLoadTask = this;
        try
        {
            if (before != null)
            {
                Notice($"{Name}: waiting on loader {before.Name}...");
                yield return EnumerableAction.WaitForPredicate(() => before.State.IsDone(), -1);
                Notice($"{Name}: waiting on loader {before.Name} done!");
            }
            yield return Load();
        }
        finally
        {
            // A later task may have taken this one's place.
            if (manager.PendingLoadTask == this)
            {
                Debug($"resetting pending load from {sceneName} to null");
                manager.PendingLoadTask = null;
            }
        }
    }

    protected abstract IEnumerator Load();

    /// <summary>Asks the engine, and waits until the scene is there.</summary>
    protected IEnumerator Open(SceneMode mode)
    {
        var (time, frame) = (Clock.RealTime, Clock.Frame);
        Scenes.Load(sceneName, mode);
        yield return Scenes.Arrival;
        Debug($"requested scene {sceneName} was loaded; loading took {Clock.RealTime - time} seconds and {Clock.Frame - frame} frames");
    }

    protected static void Debug(string line) => CoreLogger.LogDebug(LoggerModules.SceneManager, line);
    protected static void Info(string line) => CoreLogger.LogInfo(LoggerModules.SceneManager, line);
    protected static void Notice(string line) => CoreLogger.LogNotice(LoggerModules.SceneManager, line);
}

/// <summary>Takes the present scene away and brings another one.</summary>
public sealed class SceneLoaderTask(SceneManager manager, string sceneName, SceneTransition? sceneTransition, IEnumerable<IEnumerableAction> preloadActions)
    : PendingLoaderTask(manager, sceneName)
{
    readonly SceneManager manager = manager;

    public override string Name { get; set; } = $"loading scene {sceneName}";

    /// <summary>Sent when all is prepared and the engine begins to load.</summary>
    public event Action? SceneLoadStarted;

    public override void Cancel() => CoreLogger.LogError(LoggerModules.SceneManager, $"cancel requested on loading of scene {SceneName}, but is not supported!");

    protected override IEnumerator Load()
    {
        // Looked up first: otherwise the old scene would take its leave, and no new one would come.
        if (!Scenes.Names.Contains(SceneName)) throw new InvalidOperationException($"There is no scene called \"{SceneName}\".");
        yield return LeaveScene();
        yield return manager.PreloadActions(preloadActions);
        Debug($"Loading new scene {SceneName}...");
        SceneLoadStarted?.Invoke();
        yield return Open(SceneMode.Single);
        _progress = 1;
    }

    /// <summary>Waits until the old scene is ready to go, but no longer than the manager allows.</summary>
    IEnumerator LeaveScene()
    {
        if (SceneController.Current is not { } scene)
        {
            CoreLogger.LogWarning(LoggerModules.SceneManager, "Unable to find Quorvel Scene Controller!");
            yield break;
        }
        // The application stands in for scenes that have no leave to take.
        if (sceneTransition != null && scene is SceneController) InjectTransition(sceneTransition, scene);
        scene.PrepareToUnload();
        Info($"{Name}: waiting for current scene {scene.SceneName} to be ready to unload");
        var start = Clock.RealTime;
        while (!scene.ReadyToUnload && Clock.RealTime - start <= manager.sceneUnloadTimeout) yield return null;
        Info($"scene {scene.SceneName} done - wait took {Clock.RealTime - start} seconds");
        scene.OnSceneClosing();
    }

    /// <summary>Below the old scene it counts as one of that scene's exits, so the change waits until it has closed.</summary>
    void InjectTransition(SceneTransition transition, ISceneController scene)
    {
        Info($"injecting effect {transition.transitionName} into the scene");
        var copy = transition.Object.Copy();
        manager.HookTransition(copy.Get<SceneTransition>());
        copy.Enter(scene.Transform);
    }
}
