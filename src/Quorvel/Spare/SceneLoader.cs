namespace Quorvel;

/// <summary>Something that has to be done while a loading scene is shown.</summary>
public interface ISceneLoadAction
{
    Func<IEnumerator> Action { get; }

    /// <summary>From 0 to 1.</summary>
    float Progress { get; }
    string Name { get; }
}

/// <summary>Stands in a loading scene. It runs the load actions on the objects below it, then opens the real scene.</summary>
public sealed class SceneLoader : ObjectHider
{
    public string realScene = "";

    /// <summary>What is to go when the scene is there.</summary>
    public List<SceneObject> removals = [];
    public bool cleanup = true;
    public SceneTransition? sceneTransition;

    /// <summary>Seconds of real time that the loading scene is shown at least, and that the real one may take at most.</summary>
    public float minimumTime, loadTimeout = 10;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    protected override void OnStart() => StartRoutine(Load());

    IEnumerator Load()
    {
        reactivate = true;
        Deactivate();
        var actions = Object.GetAll<ISceneLoadAction>();
        var (start, done, total) = (Clock.RealTime, 0, actions.Count + 1f);
        Debug($"SceneLoader beginning {actions.Count} actions...");
        foreach (var action in actions)
        {
            var (time, frame) = (Clock.RealTime, Clock.Frame);
            yield return GameApplication.Instance!.StartCoroutine(action.Action);
            Info($"performed load action {action.Name} in {Clock.RealTime - time} seconds and {Clock.Frame - frame} frames");
            Progress = ++done / total;
            Info($"progress is {Progress} ({done}/{total})");
        }
        Debug($"beginning to proxy-load scene {realScene}, actions took {Clock.RealTime - start} seconds real time");
        start = Clock.RealTime;
        while (Clock.RealTime - start < minimumTime) yield return null;

        var loader = GameApplication.Instance!.SceneManager.GetAdditiveLoader(realScene, sceneTransition, cleanup ? removals : []);
        Debug($"starting additive loader {loader.Name}");
        TaskEnding? ending = null;
        loader.Start(result => ending = result, loadTimeout);
        while (ending == null)
        {
            Progress = (loader.Progress + done) / total;
            yield return null;
        }
        if (ending.Value.IsOk()) Debug($"done proxy-loading of scene {realScene}: took {Clock.RealTime - start} seconds real-time");
        else CoreLogger.LogError(LoggerModules.SceneManager, $"failed to load scene {realScene}!");
        Progress = 1;
        Reactivate();
    }

    static void Debug(string line) => CoreLogger.LogDebug(LoggerModules.SceneManager, line);
    static void Info(string line) => CoreLogger.LogInfo(LoggerModules.SceneManager, line);
}

/// <summary>Brings bundles onto the disk before anything in them is loaded.</summary>
public sealed class ResourcesLoader : Component, ISceneLoadAction
{
    public List<StringListAsset> resourceLists = [], bundleLists = [];

    public Func<IEnumerator> Action => Load;
    public float Progress { get; private set; }

    IEnumerator Load()
    {
        var assets = GameApplication.Instance!.AssetManager;
        yield return assets.GetBundleCacher(bundleLists.SelectMany(list => list.strings))();
        Progress = 0.5f;
        yield return assets.GetResourceCacher(resourceLists.SelectMany(list => list.strings))();
        Progress = 1;
    }
}
