namespace Quorvel;

/// Turns what happens to the application into signals.
public sealed class SceneManagerEvents(GameApplication application, ISceneManager sceneManager)
{
    [Inject] SceneLoadedSignal sceneLoadedSignal { get; set; } = null!;
    [Inject] FirstSceneLoadedSignal firstSceneLoadedSignal { get; set; } = null!;
    [Inject] GamePausedSignal gamePausedSignal { get; set; } = null!;
    [Inject] GameQuitSignal gameQuitSignal { get; set; } = null!;
    [Inject] ICrashTools crashTools { get; set; } = null!;
    [Inject] ILogger logger { get; set; } = null!;

    Template? onSceneUnload;

    [PostConstruct]
    void Init()
    {
        logger.Log(nameof(SceneManagerEvents), nameof(Init));
        onSceneUnload = Resources.Load<Template>("Debug/OnSceneUnloadCrashToolsImpl");
        application.LevelLoaded += _ => OnLevelLoaded(Scenes.Active.Name);
        application.Paused += gamePausedSignal.Dispatch;
        application.Quit += gameQuitSignal.Dispatch;
        sceneManager.SceneLoaded += OnFirstSceneLoaded;
    }

    void OnLevelLoaded(string scene)
    {
        crashTools.AddBreadCrumb($"On scene loaded: {scene}");
        sceneLoadedSignal.Dispatch(scene);
        onSceneUnload?.Create();
    }

    void OnFirstSceneLoaded(string scene)
    {
        sceneManager.SceneLoaded -= OnFirstSceneLoaded;
        crashTools.AddBreadCrumb($"On FIRST scene loaded: {scene}");
        firstSceneLoadedSignal.Dispatch(scene);
    }
}
