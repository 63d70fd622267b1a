namespace Game;

/// How the gym is built.
public sealed partial class GymSceneManager
{
    /// What counts comes down from above when the game begins.
    const float Hidden = 120, Shown = -58;

    static readonly Room About = new(VimoSceneID.Gym, "Gym")
    {
        House = new(Hue.Sky, "dumbbell", new(-56, 0), new(-414, -189),
            new(150, -120), new(190, -33), new(300, -8)),
        Told = "Gym",
        Tune = "bgm/gym_easy",
        Trains = SkillTrack.Fitness,
        Thought = 3,
        Module = typeof(GymSceneModule),
    };

    [Scene("Gym")]
    static IEnumerable<SceneObject> Scene()
    {
        var room = Resources.Load<Template>("Places/TrainingRoom")!.Build();
        var girl = new SceneObject("GirlPlace").With<GymCharacterController>();
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = GymEye.InFront }.With<Camera>().With<GymEye>();
        var friends = new SceneObject("Friends").With<GymFriends>();
        var beat = new SceneObject("Beat").With<GymBeat>();
        var her = girl.Get<GymCharacterController>()!;
        var dumbbell = GymDumbbell.Build(her);

        // Below the prompts lies what is left of those that were tapped, above them fly the coins.
        SceneObject Layer(string name) => new SceneObject(name).With<Rectangle>(part => part.Fill());
        SceneObject answers = Layer("Answers"), prompts = Layer("CombooButPanel"), coins = Layer("Coins");

        var bar = GoldScoreBarView.Build();
        for (var notch = 1; notch < 5; notch++) bar.Add(Kit.Picture("UI/circle", 9, 9, more: image => image.Alpha = 0.85f).At(-160 + notch * 64, 0));
        SceneObject points = Kit.Purse("UI/score_fitness", "0", 190), perfect = Kit.Purse("UI/crown", "0/0", 190), streak = Streak();
        var numbers = new SceneObject("Numbers", points, perfect.At(0, -68)).With<Rectangle>();
        var countDown = GymCountDownView.Build();
        countDown.Active = false;

        var home = Kit.RoundButton("home", "GymBtnHome").At(65, -70);
        var pause = Kit.RoundButton("pause", "GymBtnPause").At(65, -70);
        var next = BuildNext();
        var paused = PausePanel();

        var game = new SceneObject("Game").With<GymDumbbellGame>(exercise => (exercise.dumbbellAnimator, exercise.countDown) = (dumbbell.Get<GymDumbbell>()!, countDown))
            .With<GymRotateGame>().With<GymTurnAfterGame>().With<GymJumpGame>().With<GymBalanceGame>()
            .With<GymDanceButtonController>(driver =>
            {
                driver.CombooButPanel = prompts;
                driver.CombooPanel = streak;
                driver.ScorePanel = points;
                driver.PerfectPanel = perfect;
                driver.Answers = answers;
                driver.Beat = beat.Get<GymBeat>()!;
            })
            .With<GymGoldFlyView>(gold =>
            {
                gold.CoinParent = coins;
                gold.flyToTarget = bar.Find("statesIcon")!;
            })
            .With<GymLift>()
            .With<GymStreak>(all =>
            {
                all.Number = streak;
                all.Friends = friends.Get<GymFriends>()!;
                all.Eye = eye.Get<GymEye>()!;
                all.Light = room.Get<StageLight>()!;
                all.Beat = beat.Get<GymBeat>()!;
                all.Star = bar.Find("statesIcon")!;
            })
            .With<GymTumble>(fall =>
            {
                fall.Her = her;
                fall.Eye = eye.Get<GymEye>()!;
                fall.Beat = beat.Get<GymBeat>()!;
                fall.Friends = friends.Get<GymFriends>()!;
                fall.Prompts = prompts.GetOrAdd<Group>();
            });

        // Whoever is touched answers, also while there is nothing else to do.
        var touch = Layer("Room").With<Image>(image => image.Alpha = 0).With<PointerTrigger>(finger => finger.On(PointerCall.Pressed, friends.Get<GymFriends>()!.OnFinger));
        friends.Get<GymFriends>()!.Her = her;

        var screen = Kit.Screen([touch,
            Kit.Corner(0, 0.5f, streak.At(138, 190)),
            answers, prompts, countDown.At(0, 40),
            Kit.Corner(0.5f, 1, bar.At(0, Hidden)),
            Kit.Corner(1, 1, numbers.At(-130, Hidden)),
            coins,
            Kit.Corner(0, 1, home, pause),
            Kit.Corner(1, 0, next),
            paused]);
        screen.With<GymSceneManager>(scene =>
        {
            scene.GirlPlace = girl;
            scene.characterController = her;
            scene.Beat = beat.Get<GymBeat>()!;
            scene.Friends = friends.Get<GymFriends>()!;
            scene.Prompts = prompts.GetOrAdd<Group>();
            scene.btnHome = home;
            scene.btnPause = pause;
            scene.m_PausePanle = paused;
            scene.perfectTextObj = perfect;
            scene.Counts = [bar, numbers];
            scene.nextButton = next;
            scene.BackSceneID = VimoSceneID.Map;
        });
        return [eye, room, girl, dumbbell, friends, beat, game, screen];
    }

    /// Only the number is written; the sign before it stays.
    static SceneObject Streak()
    {
        var number = Kit.Label("0", Hue.Pink, 92, 150, 110, text => text.Align = new(0, 0.5f)).At(64, 0);
        return new SceneObject("CombooPanel", number, Kit.Label("×", Hue.Pink, 74, 60, 100).At(-44, 0)) { LocalScale = Vector3.Zero }.With<Rectangle>();
    }

    static SceneObject PausePanel()
    {
        var panel = Kit.Panel(Hue.Violet, 440, 330).Add(
            Kit.Ribbon("txt_pause", Hue.Pink).At(0, 166),
            Kit.GoButton("txt_resume", "GymBtnPlay", ButtonSize.Large, 300, sign: "play").At(0, 36).Calls(),
            Kit.SideButton("txt_home", "GymBtnHome", width: 260, sign: "home").At(0, -84));
        panel.Name = "Panel";
        return new SceneObject("PausePanel", Kit.Mask(), panel).With<Rectangle>(part => part.Fill());
    }
}
