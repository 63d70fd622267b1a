namespace Game;

/// <summary>Drives the game: sends prompts on the beat, counts what they bring, and lets her go on to the next exercise when she has
/// earned enough. The exercises stand on the same object.</summary>
public sealed class GymDanceButtonController : GameView
{
    const int AllGold = 100;

    /// <summary>After a prompt that is so many seconds late the beat begins anew: the game was paused, or she has tumbled.</summary>
    const float TooLate = 0.2f;

    /// <summary>How often another place is drawn for a prompt that would lie under one that still waits.</summary>
    const int Redraws = 5;

    public SceneObject? CombooButPanel, CombooPanel, ScorePanel, PerfectPanel;

    /// <summary>Where the answers to taps are shown: below the prompts.</summary>
    public SceneObject Answers = null!;
    public GymBeat Beat = null!;
    public GymPace Pace = null!;

    Text? CombooNumText, ScoreNumText, PerfectNumText;
    GymRotateGame? rotateGame;
    GymDumbbellGame? dumbbellGame;
    GymJumpGame? jumpGame;
    GymTurnAfterGame? turnAfterGame;
    GymBalanceGame? balanceGame;
    Routine? combooAnim, PerfectAnim;
    Tween? counting;

    /// <summary>How many circles there have been so far.</summary>
    int maxCount;

    /// <summary>For so many seconds there have been circles, but no finger.</summary>
    float waited;

    [Inject] GymData gymData { get; set; } = null!;

    public GYMType curType { get; private set; }

    /// <summary>The speed of the prompts' clip for each grade, and the gold of a tap.</summary>
    static float SpeedOf(GYMGrade grade) => grade switch { GYMGrade.Easy => 0.833f, GYMGrade.Normal => 0.94f, _ => 0.97f };
    static int GoldOf(GYMGrade grade) => grade switch { GYMGrade.Easy => 3, GYMGrade.Normal => Chance.Range(2, 4), _ => Chance.Range(1, 3) };

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymMissSignal.AddListener(OnButtonMiss);
        gymData.gymClickButtonSignal.AddListener(OnButtonClick);
        gymData.gymClickPerfectSignal.AddListener(OnClickPerfect);
        gymData.gymStartGameSignal.AddListener(StartGame);
        gymData.gymShowSendScoreSignal.AddListener(OnbuttonEffectOver);
    }

    protected override void OnStart()
    {
        (gymData.gymCrtGrade, gymData.gameState) = (GYMGrade.None, GYMGameState.None);
        gymData.CombooNum = gymData.ScoreNum = gymData.PerfectNum = 0;
        gymData.isCanCreateGymBtn = false;
        dumbbellGame = Get<GymDumbbellGame>();
        rotateGame = Get<GymRotateGame>();
        turnAfterGame = Get<GymTurnAfterGame>();
        jumpGame = Get<GymJumpGame>();
        balanceGame = Get<GymBalanceGame>();
        CombooNumText = CombooPanel?.GetBelow<Text>();
        ScoreNumText = ScorePanel?.GetBelow<Text>();
        PerfectNumText = PerfectPanel?.GetBelow<Text>();
        UpdateCombooAndScore();
    }

    // ------------------------------------------------------------------ prompts

    public void StartGame()
    {
        if (gymData.gameState == GYMGameState.Start) return;
        gymData.gameState = GYMGameState.Start;
        curType = GYMType.Dumbbell;
        if (dumbbellGame != null) StartRoutine(dumbbellGame.OnBuildGame());
        StartRoutine(OnLoop());
    }

    /// <summary>Each prompt is due so many seconds after the one before it was due, not after it came. So they stay on the beat.</summary>
    IEnumerator OnLoop()
    {
        float due = 0;
        while (gymData.goldScore < AllGold)
        {
            if (gymData.gameState != GYMGameState.Start || !gymData.isCanCreateGymBtn)
            {
                due = 0;
                yield return null;
                continue;
            }
            if (Clock.Time - due > TooLate)
            {
                due = Clock.Time;
                Beat.Strike();
            }
            var next = due + gymData.delayTime * Pace.Slower;
            RandomButton(gymData.gymCrtGrade, late: Math.Max(Clock.Time - due, 0));
            due = next;
            // When she tumbles the beat begins anew, however far away the next prompt was.
            yield return Wait.Until(() => Clock.Time >= next - 1e-4f || !gymData.isCanCreateGymBtn);
        }
    }

    /// <summary>Sends a prompt of one or two circles. Slow hands get one circle at a time.</summary>
    public ButtonType RandomButton(GYMGrade grade, float late = 0)
    {
        var type = Chance.Range(0, 100) <= gymData.DoubleButtonRatio && Pace.Slower == 1 ? ButtonType.Double : ButtonType.One;
        GenerButton(type, SpeedOf(grade) / Pace.Slower, late);
        return type;
    }

    /// <summary>Sends a prompt. Older ones lie on top of it, or a late tap would fall on the new one.</summary>
    public void GenerButton(ButtonType type, float speed, float late = 0)
    {
        maxCount += type == ButtonType.Double ? 2 : 1;
        var prompt = VimoLoad.Instantiate<GymPrompt>(type == ButtonType.Double ? "Catwalk_Button_Double" : "Catwalk_Button_One", CombooButPanel)!;
        prompt.Object.SiblingIndex = 0;
        var draws = 0;
        do
        {
            if (prompt is DanceSceneDoubleButton two) two.setButtonPosition(gymData.getDanceTwoButtonData);
            else ((DanceSceneButton)prompt).SetButtonPosition(gymData.getDanceOneButtonData);
        }
        while (prompt.IsHidden && draws++ < Redraws);
        prompt.Answers = Answers;
        prompt.SetAnimSpeed(speed);
        prompt.Begin(late);
        ShowPerfect();
    }

    /// <summary>The circle that waits alone: not a new one while another turns gold, nor one that can't be seen again yet after a fall.</summary>
    GymCircle? Alone => CombooButPanel?.Get<Group>() is { Alpha: 1 } && CombooButPanel.GetAll<GymPrompt>().FindAll(prompt => prompt.Next != null) is [var one] ? one.Next : null;

    /// <summary>Lets a hand tap for whoever doesn't know what the circles want.</summary>
    protected override void OnUpdate()
    {
        if (Input.Touches.Count > 0) waited = 0;
        if (!gymData.isCanCreateGymBtn) return;
        waited += Clock.Delta;
        if (waited >= PointingHand.Patience && Alone is { Object: var circle } && PointingHand.CanBeTapped(circle)) PointingHand.PointAt(circle);
    }

    // ------------------------------------------------------------------ what they bring

    public void OnButtonClick(int score, Vector3 position)
    {
        gymData.CombooNum++;
        gymData.MaxCombooNum = Math.Max(gymData.MaxCombooNum, gymData.CombooNum);
        gymData.ScoreNum += score;
        combooAnim?.Stop();
        combooAnim = StartRoutine(OnClickAction());

        var (before, earned) = (gymData.goldScore, GoldOf(gymData.gymCrtGrade));
        if (Passes(20)) StartRoutine(StartRotate());
        else if (Passes(40)) StartRoutine(StartTurnAfter());
        else if (Passes(60)) StartRoutine(StartJump());
        else if (Passes(80)) StartRoutine(StartBanlance());
        else if (Passes(AllGold)) StartRoutine(StopGame());
        gymData.goldScore = before + earned;
        gymData.gymGenerateStarSignal.Dispatch(earned, position);

        bool Passes(int gold) => before < gold && gold <= before + earned;
    }

    public void OnButtonMiss()
    {
        gymData.CombooNum = 0;
        UpdateCombooAndScore();
    }

    public void OnClickPerfect()
    {
        gymData.PerfectNum++;
        PerfectAnim?.Stop();
        PerfectAnim = StartRoutine(playPerfectAnim());
    }

    public void OnbuttonEffectOver(int score)
    {
        if (score > 0) StartRoutine(ScoreAnim());
    }

    // ------------------------------------------------------------------ numbers

    /// <summary>Writes what has been earned. The streak's number stays as it was while `GymStreak` takes it away.</summary>
    public void UpdateCombooAndScore()
    {
        counting?.Cancel();
        Write(ScoreNumText, gymData.ScoreNum);
        ShowPerfect();
    }

    static void Write(Text? text, int number) { if (text != null) text.Content = number.ToString(); }

    /// <summary>Shows how many taps were perfect. The crown comes with the first of them: before that it would only count what is missing.</summary>
    void ShowPerfect()
    {
        if (PerfectPanel is not { } crown || PerfectNumText == null) return;
        PerfectNumText.Content = $"{gymData.PerfectNum}/{maxCount}";
        var comes = gymData.PerfectNum > 0 && !crown.Active;
        crown.Active = gymData.PerfectNum > 0;
        if (comes) crown.PopUp(0.4f, over: 0.3f);
    }

    IEnumerator OnClickAction()
    {
        yield return Wait.EndOfFrame;
        Write(CombooNumText, gymData.CombooNum);
        combooAnim = null;
    }

    IEnumerator playPerfectAnim()
    {
        yield return Wait.EndOfFrame;
        ShowPerfect();
        PerfectAnim = null;
    }

    IEnumerator ScoreAnim()
    {
        yield return Wait.EndOfFrame;
        if (ScoreNumText == null) yield break;
        counting?.Cancel();
        counting = Tweens.Value(Object, int.TryParse(ScoreNumText.Content, out var shown) ? shown : 0, gymData.ScoreNum, 0.3f, number => Write(ScoreNumText, (int)number));
    }

    // ------------------------------------------------------------------ from one exercise to the next

    IEnumerator StartRotate()    => Change(dumbbellGame,  3,    GYMType.Rotate,    rotateGame);
    IEnumerator StartTurnAfter() => Change(rotateGame,    3.5f, GYMType.TurnAfter, turnAfterGame);
    IEnumerator StartJump()      => Change(turnAfterGame, 3.5f, GYMType.Jump,      jumpGame);
    IEnumerator StartBanlance()  => Change(jumpGame,      2.5f, GYMType.Balance,   balanceGame);

    IEnumerator Change(GymExercise? from, float seconds, GYMType type, GymExercise? to)
    {
        yield return Leave(from, seconds);
        curType = type;
        if (to != null) yield return to.OnBuildGame();
    }

    IEnumerator StopGame()
    {
        gymData.gameState = GYMGameState.Over;
        gymData.gymStopGameSignal.Dispatch();
        yield return Leave(balanceGame, 4.4f);
        // With her star in her hands she thanks in her own way.
        if (!GameFinishedStarView.Shows) gymData.m_CharacterControl?.Moves.Play("gym_win");
    }

    IEnumerator Leave(GymExercise? exercise, float seconds)
    {
        if (exercise != null) StartRoutine(exercise.OverGame());
        yield return Wait.Seconds(seconds);
        if (exercise != null) exercise.Destroy();
    }
}
