/*
 * Runs the start of the game up to the scene CoverPage and checks what happens when a part of it
 * is slow, broken or missing. The constructor prepares a start, which then goes on as a test calls
 * Steps or RunUntil, so templates, switches and scenes must be in place before those calls. Start
 * puts a scene of the test's own in front, and AddToApplication hangs a part below the
 * application's template. What happened is read from Notes and Errors. Thirty steps make one
 * second, so waits are written as seconds times 30.
 */
using Game;
using Tests.Engine;

namespace Tests.Kernel;

/// <summary>The real start of the game, without a window.</summary>
public sealed class BootTests : StageTest
{
    public BootTests()
    {
        // The order of a start is told in lines that only developers see.
        NotesLog = CoreLogger.Enabled = true;
        Resources.Reset();
        Game.Program.Prepare();
    }

    [Fact]
    public void The_game_starts_in_order_and_without_an_error()
    {
        // Read before the first step, because the start itself raises the number and the last
        // check expects exactly one more.
        var launches = Preferences.GetInt("TimesLaunched");
        RunUntil("CoverPage");
        Steps(1);
        string[] road =
        [
            "Start-up: resources", "Start-up: services", "Start-up: early modules", "Start-up: modules of stage 0", "Start-up: later modules",
            "Start-up: contexts", "Start-up: start commands", "SetupNuboCommand: Execute", "InitCommand: Execute",
            "InitCommand: RILK Initialisation is done", "Start-up: done", "Loading new scene CoverPage", "On scene loaded: CoverPage",
        ];
        // Counts how many entries of the road were met so far. Other lines may stand between them,
        // but the order must hold: if "Start-up: contexts" never came, the count would stop at 5
        // and later entries would not be looked for.
        var at = 0;
        foreach (var line in Notes)
            if (at < road.Length && line.Contains(road[at])) at++;
        Assert.Equal(road.Length, at);
        Assert.Single(Notes, line => line.Contains("On FIRST scene loaded: CoverPage"));
        Assert.Empty(Errors);
        Assert.DoesNotContain(Notes, line => line.Contains("early access"));
        Assert.Equal(launches + 1, Preferences.GetInt("TimesLaunched"));
        Assert.True(Clock.RealTime < 1);
    }

    /// <summary>
    /// The main and the game context share their services and most signals asked for here, but
    /// StartSignal is one per context.
    /// </summary>
    [Fact]
    public void Everybody_gets_the_same_objects_and_the_game_starts_once()
    {
        RunUntil("CoverPage");
        var application = GameApplication.Instance!;
        var contexts = application.ModuleContainer.Get<RedavazAdid>()!;
        var (main, game) = (contexts.MainContext!, contexts.GameRoot!.Context);
        Assert.Same(application, game.Get<ICoroutineFactory>());
        Assert.Same(application, main.Get<ITaskFactory>());
        Assert.Same(main.Get<SceneManagerEvents>(), game.Get<SceneManagerEvents>());
        Assert.Same(main.Get<GamePausedSignal>(), game.Get<GamePausedSignal>());
        Assert.NotSame(main.Get<StartSignal>(), game.Get<StartSignal>());
        Assert.Same(main.Get<BackButtonService>(), game.Get<IBackButtonService>());
        Assert.True(application.ServiceResolver.Get<IRealtimeMultiplayerService>()!.IsMaster);
        Assert.True(game.Get<GameStateModel>().GameStarted);

        // With the notes emptied, any line would show that a second start signal ran the start
        // commands again.
        Notes.Clear();
        main.SendStartSignal();
        Assert.Empty(Notes);

        // Pausing and going on again raise the signal once between them, not twice. The listener
        // sits on the game context's signal, which is the main context's too.
        var paused = 0;
        game.Get<GamePausedSignal>().AddListener(() => paused++);
        Stage.TellPause(true);
        Stage.TellPause(false);
        Assert.Equal(1, paused);

        // Sent in the game context and read in the main one, so this also shows that the two work
        // on the same state.
        game.Get<StartSceneSignal>().Dispatch("somewhere");
        Assert.Equal("somewhere", main.Get<GameStateModel>().CurrentSceneName);
        // No step is taken before the check, so the routine has to run its first part within
        // StartCoroutine. It raises the same counter from 1 to 2.
        game.Get<IRoutineRunner>().StartCoroutine(EnumerableAction.WrapAction(() => paused++));
        Assert.Equal(2, paused);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Each_scene_that_comes_or_goes_is_noted_for_a_crash_report()
    {
        RunUntil("CoverPage");
        // Drops the lines of the first load, so that the list begins with the closing of
        // CoverPage.
        Notes.Clear();
        Scenes.Register("next", () => []);
        Scenes.Load("next");
        RunUntil("next");
        Scenes.Load("CoverPage");
        RunUntil("CoverPage");
        string[] crumbs = ["On scene closing: CoverPage", "On scene loaded: next", "On scene closing: next", "On scene loaded: CoverPage"];
        // Compares the whole filtered list, so a missing, doubled or misplaced line fails as well.
        // The prefix shows that the lines went through the crash tools.
        Assert.Equal(crumbs.Select(crumb => $"NullNuboCrashTools.AddBreadCrumb: {crumb}"), Notes.Where(line => line.Contains("On scene")));
    }

    // ------------------------------------------------------------------ what may come before

    sealed class Step : MonoService, IApplicationPreInit
    {
        /// <summary>
        /// Seconds of stage time until the answer; with 0 it comes while Init is still running.
        /// </summary>
        public float Seconds;
        public bool Works = true;
        public event Action<bool>? Done;

        void IApplicationPreInit.Init()
        {
            // Done must have a listener before Init is called, or this throws. Works is read when
            // the answer is given, not when the wait begins.
            if (Seconds == 0) Done!(Works);
            else Stage.After(Seconds, this, () => Done!(Works));
        }
    }

    /// <summary>
    /// Loads a scene whose GameInitializer leads on to CoverPage. The callback can add parts to the
    /// root object before the scene is handed over, so they are there when it begins.
    /// </summary>
    static void Start(Action<SceneObject> more)
    {
        Scenes.Register("start", () =>
        {
            var start = new SceneObject("start").With<GameInitializer>(start => start.openingScene = "CoverPage");
            more(start);
            return [start];
        });
        Scenes.Load("start");
    }

    /// <summary>
    /// One step answers at once and the other after a second. After 29 steps, just short of that
    /// second, the services must not have begun, and later they begin once, not once per answer.
    /// </summary>
    [Fact]
    public void The_kernel_waits_for_all_that_has_to_come_first()
    {
        Start(start => start.Add(new SceneObject().With<Step>(), new SceneObject().With<Step>(step => step.Seconds = 1)));
        Steps(29);
        Assert.DoesNotContain("Start-up: services", Notes);
        RunUntil("CoverPage");
        Assert.Single(Notes, "Start-up: services");
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The first step fails at once, yet the game quits only when the second has answered too. That
    /// takes 0.5 seconds or 15 steps, which lies between the checks at 10 and 20.
    /// </summary>
    [Fact]
    public void Without_its_resources_the_game_gives_up()
    {
        Start(start => start.Add(new SceneObject().With<Step>(step => step.Works = false), new SceneObject().With<Step>(step => step.Seconds = 0.5f)));
        Steps(10);
        Assert.False(Stage.QuitWanted);
        Steps(10);
        Assert.True(Stage.QuitWanted);
        Assert.Contains("failed to start the application", Assert.Single(Errors));
    }

    /// <summary>
    /// The picture is due for 0.5 seconds, but the sleeping module holds up the start, so the same
    /// object must still be there after one and after two seconds. Once the module is done,
    /// CoverPage has 12 frames to appear.
    /// </summary>
    [Fact]
    public void The_last_splash_picture_stays_no_longer_than_the_start()
    {
        Start(start => start.With<SplashScreen>(splash => splash.segments = [new(Sprite.From(new(4, 2)), 0.5f)]));
        AddToApplication<Sleeper>();
        Steps(30);
        var picture = Scenes.Find("Picture");
        Assert.NotNull(picture);
        Steps(30);
        Assert.Same(picture, Scenes.Find("Picture"));
        Scenes.FindPart<Sleeper>()!.Sleeps = false;
        RunUntil("CoverPage", frames: 12);
    }

    /// <summary>
    /// Two pictures of 0.5 seconds and a transition of 0.2 make 1.2 seconds, the lower bound. The
    /// step of 0.7 seconds runs beside them: added on top it would give 1.9, beyond the upper bound
    /// of 1.4.
    /// </summary>
    [Fact]
    public void Splash_pictures_stay_as_long_as_they_should()
    {
        SplashScreenSegment[] pictures = [new(Sprite.From(new(4, 2)), 0.5f), new(Sprite.From(new(4, 2)), 0.5f)];
        Start(start => start.With<SplashScreen>(splash => (splash.segments, splash.transition) = (pictures, 0.2f)).Add(new SceneObject().With<Step>(step => step.Seconds = 0.7f)));
        Steps(28);
        Assert.NotNull(Scenes.Find("Picture"));
        RunUntil("CoverPage");
        Assert.InRange(Clock.Time, 1.2f, 1.4f);
        Assert.Empty(Errors);
    }

    // ------------------------------------------------------------------ what goes wrong

    sealed class Sleeper : Module
    {
        /// <summary>
        /// Holds up the start until a test sets it to false; it is looked at again whenever the
        /// routine is resumed.
        /// </summary>
        public bool Sleeps = true;

        protected override IEnumerator ModuleInitializer()
        {
            while (Sleeps) yield return null;
        }
    }

    sealed class Broken : Module
    {
        /// <summary>
        /// There is no yield here, so this throws at the call itself and not when the routine is
        /// first moved on.
        /// </summary>
        protected override IEnumerator ModuleInitializer() => throw new InvalidOperationException("broken module");
    }

    /// <summary>
    /// Must be called before the application is built. The usual template is fetched first and
    /// kept, because looking it up inside the new one would find the new one again and never end.
    /// </summary>
    static void AddToApplication<T>() where T : Component, new()
    {
        var usual = Templates.Find("Framework/Quorvel_Application")!;
        Templates.Register("Framework/Quorvel_Application", () => usual.Build().Add(new SceneObject("more").With<T>()));
    }

    /// <summary>
    /// Nothing is said after 19 seconds, but after 22 the stage is named once. The alert comes for
    /// everybody, the progress display only in development, and the alert goes away when the start
    /// gets through after all.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stage_that_stands_still_is_named(bool developer)
    {
        ApplicationInfo.IsDevelopment = developer;
        AddToApplication<Sleeper>();
        Steps(19 * 30);
        Assert.DoesNotContain(Notes, line => line.Contains("stands still"));
        Steps(3 * 30);
        Assert.Single(Notes, "The start-up stands still: modules of stage 0");
        Assert.Single(Notes, line => line.Contains("timeout in creating GameApplication object"));
        Assert.Equal(developer, Scenes.Find("BootProgress") != null);
        Assert.NotNull(Scenes.Find("Alert"));

        Scenes.FindPart<Sleeper>()!.Sleeps = false;
        RunUntil("CoverPage");
        Assert.Null(Scenes.Find("Alert"));
    }

    /// <summary>She may read a question as long as she likes.</summary>
    [Fact]
    public void A_start_that_waits_for_her_answer_is_not_dead()
    {
        // The module would sleep for 40 seconds, far beyond the limit, but GoesOn is called once a
        // second and begins the wait anew. Without those calls, 21 more seconds bring the alert.
        AddToApplication<Sleeper>();
        for (var second = 0; second < 40; second++)
        {
            Steps(30);
            BootProgress.GoesOn();
        }
        Assert.False(BootProgress.StandsStill);
        Assert.Null(Scenes.Find("Alert"));
        Steps(21 * 30);
        Assert.NotNull(Scenes.Find("Alert"));
    }

    /// <summary>Nothing runs meanwhile, and the clock goes on.</summary>
    [Fact]
    public void A_start_whose_window_is_put_away_is_not_dead()
    {
        AddToApplication<Sleeper>();
        Steps(30);
        // The clock leaps to 60 and stays there. Such a gap between two steps must not count as
        // time in which the start stood still.
        Clock.Now = () => 60;
        Steps(30);
        Assert.False(BootProgress.StandsStill);
        Scenes.FindPart<Sleeper>()!.Sleeps = false;
        RunUntil("CoverPage");
    }

    /// <summary>
    /// The named child is taken out of the built application. One second of steps is enough for the
    /// error and the alert, so this does not wait for the time limit, and the alert's button quits
    /// the game.
    /// </summary>
    [Theory]
    [InlineData("SavedGame")]
    [InlineData("Contexts")]
    public void A_start_that_cannot_go_on_is_told_to_her_at_once(string missing)
    {
        var usual = Templates.Find("Framework/Quorvel_Application")!;
        Templates.Register("Framework/Quorvel_Application", () =>
        {
            var made = usual.Build();
            made.Find(missing)!.Destroy();
            return made;
        });
        Steps(30);
        Assert.Contains("The start-up can't go on", Errors[^1]);
        Tap(Scenes.Find("Alert")!.GetBelow<Button>()!.Object);
        Assert.True(Stage.QuitWanted);
    }

    /// <summary>
    /// The exception is reported once, and the start still reaches CoverPage without what the
    /// module would have done.
    /// </summary>
    [Fact]
    public void A_broken_module_is_told_and_the_game_starts_all_the_same()
    {
        AddToApplication<Broken>();
        RunUntil("CoverPage");
        Assert.Contains("broken module", Assert.Single(Errors));
    }

    [Fact]
    public void A_broken_panel_for_developers_does_not_hold_up_the_game()
    {
        // The template throws when it is built. Development is switched on before the first step,
        // so that the start comes upon it.
        Templates.Register("Debug/DebugCanvas", () => throw new InvalidOperationException("broken panel"));
        ApplicationInfo.IsDevelopment = true;
        RunUntil("CoverPage");
        Assert.Contains("broken panel", Assert.Single(Errors));
    }

    [Fact]
    public void A_second_start_changes_nothing()
    {
        RunUntil("CoverPage");
        Notes.Clear();
        // A second initializer enters the running game. It has to leave an error, start no
        // services and keep the scene that is active.
        new SceneObject("again").With<GameInitializer>().Enter();
        Steps(10);
        Assert.Contains("GameApplication initialization called twice!", Errors[0]);
        Assert.DoesNotContain("Start-up: services", Notes);
        Assert.Equal("CoverPage", Scenes.Active.Name);
    }

    /// <summary>
    /// The kernel is complete when the call returns, with no step taken. A second call hands back
    /// the same object but reports an error, which is why the count goes from none to one.
    /// </summary>
    [Fact]
    public void Tools_get_the_kernel_at_once()
    {
        var application = GameApplication.CreateInstanceSync()!;
        Assert.Same(application, GameApplication.Instance);
        Assert.NotNull(application.ModuleContainer.Get<RedavazAdid>()!.MainContext);
        Assert.Empty(Errors);
        Assert.Same(application, GameApplication.CreateInstanceSync());
        Assert.Single(Errors);
    }

    /// <summary>
    /// A refused call returns null with one error. The ordinary start afterwards must work and add
    /// no further error, so nothing half made may be left over.
    /// </summary>
    [Fact]
    public void Tools_that_may_not_have_the_kernel_leave_no_trace()
    {
        var usual = Templates.Find("Framework/Quorvel_Application")!;
        Templates.Register("Framework/Quorvel_Application", () =>
        {
            var made = usual.Build();
            made.Get<GameApplication>()!.AllowSynchronousCreation = false;
            return made;
        });
        Assert.Null(GameApplication.CreateInstanceSync());
        Assert.Contains("not allowed", Assert.Single(Errors));
        RunUntil("CoverPage");
        Assert.Single(Errors);
    }

    /// <summary>
    /// Answers every id with the same list, and is known by its type in the test below.
    /// </summary>
    sealed class OwnSettings : MonoService, IConfigurationService
    {
        public DataElement GetConfiguration(string id) => DataElement.Parse("[1]");
    }

    /// <summary>
    /// A service hung below the application is taken as its configuration. The events are then
    /// checked in the order in which the stage tells them.
    /// </summary>
    [Fact]
    public void Who_stands_below_the_application_serves_and_hears_its_news()
    {
        AddToApplication<OwnSettings>();
        RunUntil("CoverPage");
        var application = GameApplication.Instance!;
        Assert.IsType<OwnSettings>(application.Configuration);

        Notes.Clear();
        var news = application.ApplicationEvents;
        news.GainedFocus += () => Notes.Add("here");
        news.LostFocus += () => Notes.Add("elsewhere");
        news.Paused += () => Notes.Add("paused");
        news.Resumed += seconds => Notes.Add($"away for {seconds:0.0}");
        news.Quit += () => Notes.Add("quit");
        Stage.TellFocus(false);
        Stage.TellPause(true);
        // Half a second away, which Resumed reports as 0.5.
        Steps(15);
        Stage.TellPause(false);
        Stage.TellFocus(true);
        Stage.TellQuit();
        // The listeners write into the same list as the log. Lines with a colon are left out as
        // log lines, so the words added above must not contain one.
        Assert.Equal(["elsewhere", "paused", "away for 0.5", "here", "quit"], Notes.Where(line => !line.Contains(':')));
    }
}
