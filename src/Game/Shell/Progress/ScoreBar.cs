namespace Game;

/// <summary>Counts the points of a visit. When it is full, her star comes.</summary>
public sealed class GoldScoreBarView : GameView
{
    public const string StarPopup = "FinishedStarPrefab";

    public int MAX_VALUE = 100;
    public ProgressBar Progress = null!;
    public Text TextScore = null!;

    /// <summary>Nods at each coin that arrives.</summary>
    public SceneObject TargetGold = null!;
    public Vector3 GoldScale = Vector3.One;

    /// <summary>Seconds without a finger before her star comes, and with one that only lies there.</summary>
    const float Quiet = 0.35f, Resting = 3;

    /// <summary>Who never pauses has her star between two taps, when the bar has been full for so many seconds.</summary>
    const float BetweenTaps = 0.05f, Long = 5;

    float step, quiet, full;

    /// <summary>All points of this visit, also those whose coins still fly.</summary>
    int won;

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] GoldFlyToScoreBarFinishSignal goldFlyToScoreBarFinishSignal { get; set; } = null!;
    [Inject] GoldScoreBarResetSignal goldScoreBarResetSignal { get; set; } = null!;
    [Inject] StarWonSignal starWonSignal { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] GameRecordStateModel record { get; set; } = null!;
    [Inject] ProgressData progress { get; set; } = null!;

    /// <summary>The star at its left end is where coins fly to and where the star popup takes up.</summary>
    public static SceneObject Build() => new SceneObject("ScoreBar").With<Rectangle>(part => part.Size = new(400, 76)).With<GoldScoreBarView>(view =>
    {
        view.Object.Add(
            Kit.Bar(320, Hue.Gold).Is(out view.Progress),
            Kit.Icon("UI/star", 76).At(-168, 2).Is(out view.TargetGold),
            Kit.Label("", Hue.Gold, 26, 160, 36).At(14, 2).Is(out view.TextScore));
        view.TargetGold.Name = "statesIcon";
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        generateStarSingal.AddListener(Win);
        goldFlyToScoreBarFinishSignal.AddListener(setValue);
        goldScoreBarResetSignal.AddListener(resetHandler);
    }

    protected override void OnStart() => resetHandler();

    protected override void OnUnRegister()
    {
        progress.Unseen = null;
        base.OnUnRegister();
    }

    void resetHandler()
    {
        won = 0;
        gameGlobalData.m_SceneScore = 0;
        Show(0);
    }

    /// <summary>Counts points as soon as they are won. Whoever goes home while coins fly, or before she has seen her star, loses nothing.</summary>
    void Win(int coins, int points)
    {
        if (won >= MAX_VALUE) return;
        won += points;
        if (won < MAX_VALUE) return;
        progress.Unseen = Earnings.Collect(gameGlobalData.CurSceneID, record, progress);
        starWonSignal.Dispatch();
    }

    /// <summary>How full the bar becomes with the points that have arrived.</summary>
    float Goal => (float)gameGlobalData.m_SceneScore / MAX_VALUE;

    void setValue(int add)
    {
        Tweens.Cancel(TargetGold);
        TargetGold.LocalScale = GoldScale;
        TargetGold.ScaleTo(GoldScale * 1.3f, 0.08f).Then(() => TargetGold.ScaleTo(GoldScale, 0.15f));
        Joy.At(TargetGold, JoyStep.Touch);
        if (gameGlobalData.m_SceneScore >= MAX_VALUE) return;

        var value = gameGlobalData.m_SceneScore = Math.Min(MAX_VALUE, gameGlobalData.m_SceneScore + add);
        if (!gameGlobalData.FirstTimeFlowFinished)
        {
            VimoFlurry.LogEvent("FirstTimeFlow_6_DU_Progress", "Progress", $"{value}%");
            if (value >= 100) VimoFlurry.LogEvent("FirstTimeFlow_7_DU_Completed");
        }
        step = Math.Max((Goal - Progress.Value) / 25, 0.005f);
    }

    protected override void OnUpdate()
    {
        if (ApplicationInfo.IsDevelopment && Input.Answers((Key)'W'))
        {
            Win(0, MAX_VALUE);
            OpenStar();
        }
        quiet += Clock.Delta;
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase != TouchPhase.Held || Input.Touches[i].Movement != default) quiet = 0;
        full = Progress.Value >= 1 ? full + Clock.Delta : 0;
        if (progress.Unseen != null && full > 0 && HasTime) OpenStar();
        if (Progress.Value < Goal) Show(Math.Min(Progress.Value + step, 1));
    }

    /// <summary>True when her star may come: nothing lies over her, what she feels is over, and no finger works on her whose tap would be
    /// lost.</summary>
    bool HasTime => quiet > (Input.Touches.Count > 0 ? Resting : full > Long ? BetweenTaps : Quiet) && !VimoMainController.isPopupShowing && !VimoStoryDialogManager.SomebodySpeaks
        && !TouchLock.Closed && Scenes.FindPart<IHidesHer>() == null && !Scenes.FindParts<IHoldsHerStar>().Exists(one => one.HoldsStar);

    void Show(float part)
    {
        Progress.Value = part;
        TextScore.Content = $"{(int)(part * 100)}/{MAX_VALUE}";
    }

    static void OpenStar() => VimoMainController.ShowPopup(StarPopup, IModalMaskType.NonMasked);
}
