/*
 * Builds the scene in which the game starts up, and the templates of what outlives it. Scene first
 * asks whether the installation is whole; if it isn't, the objects of the complaint take the place
 * of the whole start. Otherwise Start yields camera, loading canvas and the object that does the
 * starting, with one progress bar shared between the canvas and the loader. Application describes
 * the long-living services apart from that, and takes its default scene transition from Dawn.
 */
namespace Game;

/// <summary>The first scene: dark and empty for a blink, while the kernel starts. Only who has to wait sees how far it is.</summary>
static class Boot
{
    [Scene("Boot")]
    static IEnumerable<SceneObject> Scene() => Installation.IsWhole() ? Start() : Installation.Complaint();

    static IEnumerable<SceneObject> Start()
    {
        // Being an iterator, Start makes each object only when the next one is asked for, so in
        // development the logger is made before all the others.
        if (ApplicationInfo.IsDevelopment) yield return new SceneObject("Log").With<ServerLoggerProvider>();
        yield return new SceneObject("Camera").With<Camera>(camera => camera.Background = Color.Black);
        // Kept in a variable because it is needed twice: the canvas shows it, and the loader below
        // gets its ProgressBar to move.
        var bar = Bar();
        yield return Canvas.Build("Loading", 0, bar);
        yield return new SceneObject("Start", new SceneObject("Resources").With<GameAssetPreInitSample>(first => first._loadingBar = bar.Get<ProgressBar>()))
            .With<GameInitializer>(start =>
            {
                start.openingScene = "CoverPage";
                start.gaveUp = () => BootProgress.GiveUp("something is missing in the game's folder.");
            }).With<StartTrouble>()
            .With<SceneController>(scene =>
            {
                scene.sceneName = "Boot";
                scene.sceneType = SceneType.Technical;
                scene.handleBackButton = false;
            });
    }

    static SceneObject Bar()
    {
        var bar = Kit.Bar(420).With<Group>(group => group.Alpha = 0).At(0, -240);
        // The bar begins invisible and its fade is held back by 1, so a start that is over sooner
        // never shows it.
        bar.Get<Group>()!.FadeTo(1, 0.4f).After(1);
        return bar;
    }

    /// <summary>The services and modules that live as long as the game.</summary>
    [Template("Framework/Quorvel_Application")]
    static SceneObject Application() => new SceneObject("Quorvel_Application",
        new SceneObject("SavedGame").With<GameDbInitializer>().With<SavingTrouble>().With<ProgramTrouble>(),
        new SceneObject("GameServer").With<GameConnector>(connector => connector.loadingStage = 1),
        new SceneObject("Notifications").With<PlexoNotifications>(),
        new SceneObject("Matches").With<NullRealtimeService>(),
        new SceneObject("Scenes").With<SceneManager>(scenes => scenes.defaultSceneTransition = Dawn()),
        new SceneObject("Interface", Kit.PopupCanvas(), TouchLight.Build()).With<ModalityManager>().With<BackButtonService>().With<GeneralDialogService>(),
        new SceneObject("Contexts").With<RedavazAdid>(),
        new SceneObject("Build").With<VimoVCSInfoDisplayer>())
        .With<GameApplication>().With<ObjectPool>();

    /// <summary>The title comes out of the dark.</summary>
    static SceneTransition Dawn() => new SceneObject("Dawn").Add<SceneFadeOutIn>(dawn =>
    {
        // Application hands the result to SceneManager, so a change to this duration or curve
        // changes the default transition.
        dawn.transitionInMinimalDuration = 0.3f;
        dawn.curve = new PlexoCurve(Ease.InOutSine);
    });
}
