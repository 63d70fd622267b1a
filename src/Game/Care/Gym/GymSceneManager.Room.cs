/*
 * Builds the gym's object tree and wires its parts together. `Scene` makes the world first, then
 * one "Game" object that carries the five exercises with their helpers, and then the screen with
 * its counters, prompts and pause panel. `Is(out …)` puts each piece into a field or local as it
 * is built, so the order matters: friends and dumbbell need the girl's controller, and the streak
 * needs the room. `OnStart` already touches the pause panel, both corner buttons and the coins, so
 * these fields must be filled by then.
 */
namespace Game;

// How the gym is built.
public sealed partial class GymSceneManager
{
    /// <summary>What counts comes down from above when the game begins.</summary>
    const float Hidden = 120, Shown = -58;

    static readonly Room About = new(VimoSceneID.Gym, "Gym")
    {
        House = new(Hue.Sky, "dumbbell", Sign: new(-56, 0), Zoom: new(-414, -189), Door: new(255, 40)),
        Told = "Gym",
        Tune = "bgm/gym_easy",
        Trains = SkillTrack.Fitness,
        Readies = Readiness.Trained,
        Thought = 3,
        Module = typeof(GymSceneModule),
    };

    [Scene("Gym")]
    static IEnumerable<SceneObject> Scene()
    {
        var screen = Kit.Screen();
        var scene = screen.Add<GymSceneManager>();
        scene.BackSceneID = VimoSceneID.Map;
        scene.GirlPlace = new SceneObject("GirlPlace").With<GymCharacterController>().Is(out scene.characterController);
        // The light's name completes the template's path, so each value `LightFor` can return
        // needs a template of its own; a missing one fails here.
        var room = Resources.Load<Template>("Places/TrainingRoom" + LiveCalendar.LightFor(VimoRoot.GetInstance<GameRecordStateModel>()))!.Build();
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = GymEye.InFront }.With<Camera>().With<GymEye>().Is(out scene.Eye);
        var friends = new SceneObject("Friends").With<GymFriends>(all => all.Her = scene.characterController).Is(out scene.Friends);
        var beat = new SceneObject("Beat").With<GymBeat>().Is(out scene.Beat);
        var dumbbell = GymDumbbell.Build(scene.characterController);

        // `first`, `driver`, `gold` and `streak` are kept because their screen parts don't exist
        // yet and are handed over further down. `pace` has to come before the button controller,
        // which takes it.
        var game = new SceneObject("Game")
            .With<GymDumbbellGame>(lifting => dumbbell.Is(out lifting.dumbbellAnimator)).Is(out GymDumbbellGame first)
            .With<GymRotateGame>().With<GymTurnAfterGame>().With<GymJumpGame>().With<GymBalanceGame>()
            .With<GymPace>().Is(out GymPace pace)
            .With<GymDanceButtonController>(driver => (driver.Beat, driver.Pace) = (scene.Beat, pace)).Is(out GymDanceButtonController driver)
            .With<GymGoldFlyView>().Is(out GymGoldFlyView gold)
            .With<GymLift>()
            .With<GymStreak>(all =>
            {
                all.Gym = scene;
                all.Light = room.Get<StageLight>()!;
            }).Is(out GymStreak streak)
            .With<GymTumble>(fall => fall.Gym = scene);

        static SceneObject Layer(string name) => new SceneObject(name).With<Rectangle>(part => part.Fill());
        var bar = GoldScoreBarView.Build();
        // Four stars, 64 apart and even about the middle: x is -96, -32, 32 and 96.
        for (var notch = 1; notch < 5; notch++) bar.Add(Kit.Icon("UI/star", 24).At(-160 + notch * 64, -19));
        // Coins fly to the same star that sparkles when `GymStreak` counts another 20 gold.
        gold.flyToTarget = streak.Star = bar.Find("statesIcon")!;
        var numbers = new SceneObject("Numbers",
            Kit.Purse("UI/score_fitness", "0", 190).Is(out driver.ScorePanel),
            Kit.Purse("UI/crown", "0/0", 190).At(0, -68).Is(out driver.PerfectPanel).Is(out scene.perfectTextObj)).With<Rectangle>();
        // Closing the how-to-play popup moves both from `Hidden` to `Shown`, 178 units down.
        scene.Counts = [bar, numbers];

        // Later children lie above earlier ones. Answers therefore stay below the prompts, and the
        // coins, added after the pause panel, must be made transparent during a pause.
        screen.Add(
            // A finger on her or on a friend is answered, also while there is nothing else to do.
            Layer("Room").With<Image>(image => image.Alpha = 0).With<PointerTrigger>(finger => finger.On(PointerCall.Pressed, scene.Friends.OnFinger)),
            Kit.Corner(0, 1, Streak().At(190, -68).Is(out streak.Number).Is(out driver.CombooPanel)),
            // Below the prompts lies what is left of those that were tapped.
            Layer("Answers").With<Group>().Is(out scene.Answers).Is(out driver.Answers),
            Layer("CombooButPanel").With<Group>().Is(out scene.Prompts).Is(out driver.CombooButPanel),
            GymCountDownView.Build().At(0, 40).Is(out first.countDown),
            Kit.Corner(1, 1, numbers.At(-130, Hidden)),
            Kit.Corner(0, 1,
                Kit.RoundButton("home", "GymBtnHome").At(65, -70).Is(out scene.btnHome),
                Kit.RoundButton("pause", "GymBtnPause").At(65, -70).Is(out scene.btnPause)),
            Kit.Corner(1, 0, BuildNext().Is(out scene.nextButton)),
            PausePanel(scene).Is(out scene.m_PausePanle),
            // In a pause, too, she sees what she would leave behind.
            Kit.Corner(0.5f, 1, bar.At(0, Hidden)),
            Layer("Coins").With<Group>().Is(out scene.Coins).Is(out gold.CoinParent));
        return [eye, room, scene.GirlPlace, dumbbell, friends, beat, game, screen];
    }

    /// <summary>Builds the streak's sign with its number. Only the number is written anew.</summary>
    static SceneObject Streak()
    {
        var number = Kit.Label("0", Hue.Pink, 92, 150, 110, text => text.Align = new(0, 0.5f)).At(64, 0);
        // Starts at scale zero; `GymStreak` lets it grow from the second hit in a row. Both labels
        // must be direct children, for it looks only there for texts to turn gold.
        return new SceneObject("CombooPanel", number, Kit.Label("×", Hue.Pink, 74, 60, 100).At(-44, 0)) { LocalScale = Vector3.Zero }.With<Rectangle>();
    }

    static SceneObject PausePanel(GymSceneManager scene)
    {
        var mask = Kit.Mask();
        // `ComeBack` resumes only after a pause for want of a finger; otherwise a tap beside the
        // panel does nothing.
        mask.Get<PointerTrigger>()!.On(PointerCall.Clicked, _ => scene.ComeBack());
        var panel = Kit.Panel(Hue.Violet, 440, 330).Add(
            Kit.Ribbon("txt_pause", Hue.Pink).At(0, 166),
            Kit.GoButton("txt_resume", "GymBtnPlay", ButtonSize.Large, 300, sign: "play").At(0, 36).Calls(),
            Kit.SideButton("txt_home", "GymBtnHome", width: 260, sign: "home").At(0, -84));
        // `ShowPausePanel` finds the panel by this name to let it pop up.
        panel.Name = "Panel";
        return new SceneObject("PausePanel", mask, panel).With<Rectangle>(part => part.Fill());
    }
}
