/*
 * Passes events of the application and the scene manager on as signals, so that listeners need to
 * know neither source. Init hooks everything up once injection is done. Most events go straight to
 * a signal's Dispatch; a loaded level and the first loaded scene also leave a breadcrumb in the
 * crash tools.
 */
namespace Game;

/// <summary>Turns what happens to the application into signals.</summary>
public sealed class SceneManagerEvents(GameApplication application, ISceneManager sceneManager, IInjector signals)
{
    [Inject] SceneLoadedSignal sceneLoadedSignal { get; set; } = null!;
    [Inject] FirstSceneLoadedSignal firstSceneLoadedSignal { get; set; } = null!;
    [Inject] GamePausedSignal gamePausedSignal { get; set; } = null!;
    [Inject] GameQuitSignal gameQuitSignal { get; set; } = null!;
    [Inject] ICrashTools crashTools { get; set; } = null!;
    [Inject] ILogger logger { get; set; } = null!;

    /// <summary>
    /// Null until Init has run, and afterwards too if the template can't be found; OnLevelLoaded
    /// then creates nothing.
    /// </summary>
    Template? onSceneUnload;

    /// <summary>
    /// Has to run after injection: each handler below is tied to the signal object that is there at
    /// this moment.
    /// </summary>
    [PostConstruct]
    void Init()
    {
        logger.Log(nameof(SceneManagerEvents), nameof(Init));
        onSceneUnload = Resources.Load<Template>("Debug/OnSceneUnloadCrashToolsImpl");
        // The event's own argument is dropped; the name is that of the scene active when the event
        // comes.
        application.LevelLoaded += _ => OnLevelLoaded(Scenes.Active.Name);
        application.Paused += gamePausedSignal.Dispatch;
        application.Quit += gameQuitSignal.Dispatch;
        sceneManager.SceneLoaded += OnFirstSceneLoaded;

        application.Resumed += signals.Get<GameResumedSignal>().Dispatch;
        application.GainedFocus += signals.Get<FocusGainedSignal>().Dispatch;
        application.LostFocus += signals.Get<FocusLostSignal>().Dispatch;
        sceneManager.SceneRequested += signals.Get<SceneRequestedSignal>().Dispatch;
        sceneManager.SceneLoadStarted += signals.Get<SceneLoadStartedSignal>().Dispatch;
        sceneManager.TransitionOutStarted += signals.Get<SceneTransitionOutStartedSignal>().Dispatch;
        sceneManager.TransitionOutEnded += signals.Get<SceneTransitionOutEndedSignal>().Dispatch;
        sceneManager.TransitionInStarted += signals.Get<SceneTransitionInStartedSignal>().Dispatch;
        sceneManager.TransitionInEnded += signals.Get<SceneTransitionInEndedSignal>().Dispatch;
    }

    void OnLevelLoaded(string scene)
    {
        // Noted before the dispatch, so the trail already names the scene if a listener fails.
        crashTools.AddBreadCrumb($"On scene loaded: {scene}");
        sceneLoadedSignal.Dispatch(scene);
        onSceneUnload?.Create();
    }

    void OnFirstSceneLoaded(string scene)
    {
        // Unhooked before the dispatch, so a listener that loads another scene at once can't bring
        // control back here.
        sceneManager.SceneLoaded -= OnFirstSceneLoaded;
        crashTools.AddBreadCrumb($"On FIRST scene loaded: {scene}");
        firstSceneLoadedSignal.Dispatch(scene);
    }
}
