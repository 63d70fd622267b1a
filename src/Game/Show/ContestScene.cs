using Game.Places;
using Quorvel;

namespace Game;

/// A contest: she puts her routine together, shows it, and hears what the judges say. What happens in one step leads to the
/// next; what is different at another place is a hook.
public abstract class ContestScene : GirlScene
{
    static readonly (ContestStep From, ContestEvent Event, ContestStep To)[] steps =
    [
        (ContestStep.None,           ContestEvent.Arrived,      ContestStep.DesignDance),
        (ContestStep.DesignDance,    ContestEvent.RoutineReady, ContestStep.PlayDance),
        (ContestStep.PlayDance,      ContestEvent.ShowOver,     ContestStep.ShowFinalScore),
        (ContestStep.ShowFinalScore, ContestEvent.MarksSeen,    ContestStep.None),
    ];

    // While she chooses and while she is judged she is seen from here, as a whole.
    static readonly Vector3 eyePlace = new(0, 0.6f, 5), eyeAngles = new(0, 180, 0);
    const float FieldOfView = 29;

    /// The camera goes so far aside that she stands beside her marks.
    const float BesideMarks = -1.25f;

    const int DanceTunes = 5;

    /// Her country gets this number less her place: 3 for gold, 2 for silver, 1 for bronze.
    const int CountryScoreOfMedals = 4;

    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    SceneObject hall = null!, cameras = null!;
    Camera eye = null!;
    GameDanceSelectDanceUIControl choice = null!;
    ContestPlayDanceUIControl hud = null!;
    ICoreLogic player = null!;

    public ContestStep CurDanceStep { get; private set; }
    protected Apparatus Apparatus { get; private set; } = null!;

    protected static IEnumerable<SceneObject> Build<T>(Apparatus apparatus) where T : ContestScene, new()
    {
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>();
        yield return eye;
        var hall = Resources.Load<Template>("Places/GymHall")!.Build();
        apparatus.View.Place(hall);
        yield return hall;
        SceneObject place = new("GirlPlace"), cameras = new("Cameras");
        yield return place;
        yield return cameras;

        var choosing = GameDanceSelectDanceUIControl.Build(apparatus.Places);
        var hud = new SceneObject("Hud").With<Rectangle>(part => part.Fill()).With<ContestPlayDanceUIControl>();
        yield return Kit.Screen(choosing, hud, Kit.Corner(0, 1, Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(70, -70)))
            .With<T>(scene =>
            {
                scene.Apparatus = apparatus;
                scene.GirlPlace = place;
                scene.hall = hall;
                scene.cameras = cameras;
                scene.eye = eye.Get<Camera>()!;
                scene.choice = choosing.Get<GameDanceSelectDanceUIControl>()!;
                scene.hud = hud.Get<ContestPlayDanceUIControl>()!;
                scene.BackSceneID = VimoSceneID.Map;
            });
    }

    // ------------------------------------------------------------------ what is different elsewhere

    /// What she wears only here.
    protected virtual void Dress() { }

    /// Whoever waits for her after the show.
    protected virtual void BringCoach() { }

    /// Those whom she is compared with.
    protected virtual void BringRivals() { }

    /// What she takes home, and where she goes afterwards.
    protected virtual void Reward() => VimoMainController.EnterScene(BackSceneID);

    // ------------------------------------------------------------------ from step to step

    /// Whatever happens at the wrong time leads nowhere.
    protected void Happened(ContestEvent what)
    {
        var found = Array.FindIndex(steps, step => step.From == CurDanceStep && step.Event == what);
        if (found < 0) return;
        Log.Info($"Contest: {steps[found]}");
        CurDanceStep = steps[found].To;
        switch (CurDanceStep)
        {
            case ContestStep.DesignDance:
                choice.Offer(Apparatus.Moves.Where(IsHers));
                break;
            case ContestStep.PlayDance:
                StartRoutine(Show());
                break;
            case ContestStep.ShowFinalScore:
                BringRivals();
                ShowMarks();
                break;
            case ContestStep.None:
                Reward();
                break;
        }
    }

    bool IsHers(ContestMove move) => move.Level <= gameGlobalData.CurGYMLevel && move.Lock == VimoLockType.Non;

    protected override void initCharacter()
    {
        base.initCharacter();
        Dress();
        Girl.Animation.SetAnimatorController(Apparatus.Movements);
        Girl.Animation.CrossEnable = true;
        Stand();

        GameCameraAniControl.mainCamera = eye;
        player = Apparatus.Player(Object);
        player.Lanch(new()
        {
            CurRole = Girl,
            StageParent = hall,
            CameraAnimRoot = cameras,
            PlayDanceUIControl = hud,
        });
    }

    protected override void initUI() => Happened(ContestEvent.Arrived);

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "Perform") Happened(ContestEvent.RoutineReady);
        if (name == "Leave") Happened(ContestEvent.MarksSeen);
    }

    /// In the middle, and seen as a whole.
    void Stand()
    {
        GameCameraAniControl.ClearCameraAnim();
        GirlPlace.LocalPosition = default;
        Girl.Animation.Play(new VXAnimationData("dance_standby", wrapMode: WrapMode.Loop));
        eye.Object.LocalPosition = eyePlace;
        eye.Object.LocalAngles = eyeAngles;
        eye.FieldOfView = FieldOfView;
    }

    // ------------------------------------------------------------------ the show

    IEnumerator Show()
    {
        choice.Object.Active = false;
        VimoAudio.PlayBgMusic(VimoAudioID.Bgm_Dance01 + Chance.Index(DanceTunes));
        yield return player.PlayBefore();
        yield return player.PlayCoreLogic(choice.Routine);
        Stand();
        yield return player.PlayAfter();
        BringCoach();
        Happened(ContestEvent.ShowOver);
    }

    // ------------------------------------------------------------------ what the judges say

    void ShowMarks()
    {
        var (marks, medal) = Finish();
        // The fanfare stands in another key than most of the dances.
        VimoAudio.StopBgMusic();
        VimoAudio.PlaySound("unevenbar/tada_1");
        hud.Object.Add(Kit.Corner(1, 0.5f, MarksBoard.Build(marks, medal, gameGlobalData.CurTimeGetFansNum)));
        eye.Object.MoveTo(eye.Object.LocalPosition with { X = BesideMarks }, 0.8f).With(Ease.InOutSine);
    }

    /// All that is kept of a show.
    (JudegesFinalValue Marks, int Medal) Finish()
    {
        var record = gameGlobalData.recordStateModel;
        record.ShowCompleteTimes++;
        var show = record.ShowCompleteTimes;
        gameGlobalData.m_floorIAPUse = choice.Routine.Any(move => move.Premium);
        gameGlobalData.SetContestScore(show);
        var medal = gameGlobalData.RankNum(show);
        var marks = JudgeScoreData.Instance.GetJudgesScores(gameGlobalData.TotalScore, show, gameGlobalData.CurGYMLevel);
        Apparatus.Keep(record, marks.m_AverageScore);
        record.PlayerLevelScore = marks.m_AverageScore;
        gameGlobalData.CurContestScore = CountryScoreOfMedals - medal;
        record.CountryScore += gameGlobalData.CurContestScore;
        leaderboards.OnContest();
        gameGlobalData.showSceneComplete = true;
        if (show == 1) gameGlobalData.FlowStep = 2;
        return (marks, medal);
    }

    protected override void cleanCharacter()
    {
        base.cleanCharacter();
        gameGlobalData.ClearRvUseState();
    }
}
