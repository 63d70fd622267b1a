namespace Game;

/// How hard the game is: the harder, the quicker it is and the less gold a tap brings.
public enum GYMGrade { None = -1, Easy, Normal, Hard }

public enum GYMGameState
{
    /// She still chooses.
    None = -1,
    Start,
    /// Paused.
    Stop,
    Over,
}

/// A prompt has one circle or two.
public enum ButtonType { None, One, Double }

/// What she trains.
public enum GYMType { None, Jump, Rotate, Dumbbell, TurnAfter, Balance }

/// One visit to the gym: what is shared by everybody who takes part in the game, and what they tell each other.
public sealed class GymData
{
    /// A place comes back after three others at the earliest.
    const int Remembered = 3;

    public int goldScore, ScoreNum, PerfectNum;

    /// Hits since the last miss, and the most of them in this game.
    public int CombooNum, MaxCombooNum;

    /// True while an exercise runs and prompts may come.
    public bool isCanCreateGymBtn;

    /// How hard the game is in numbers: how often two circles come, and the seconds from one prompt to the next.
    public int DoubleButtonRatio;
    public float delayTime;

    public GYMGrade gymCrtGrade = GYMGrade.None;
    public GYMGameState gameState = GYMGameState.None;
    public GymCharacterController? m_CharacterControl;

    public VimoDanceOneButtonClickData[] mDanceOneButtonDatas = [];
    public VimoDanceTwoButtonClickData[] mDanceTwoButtonDatas = [];
    public readonly List<int> randmOneButtonIndexList = [], randmTwoButtonIndexList = [];

    // ------------------------------------------------------------------ what is told

    /// Tells that a grade was chosen or the choice closed, and that the explanation was closed.
    public readonly Signal gymSelectGrade = new(), gymStartGameSignal = new();

    /// Tells that a circle was tapped: the points for it, and where in the world it was.
    public readonly Signal<int, Vector3> gymClickButtonSignal = new();
    public readonly Signal gymClickPerfectSignal = new();

    /// Tells that nobody tapped a circle, once for each of them.
    public readonly Signal gymMissSignal = new();

    /// Tells that a tap has been judged: its points, or 0 for a miss.
    public readonly Signal<int> gymShowSendScoreSignal = new();

    /// Tells that gold was earned: how much, and where in the world.
    public readonly Signal<int, Vector3> gymGenerateStarSignal = new();

    /// Tells that she has earned all the gold of the game, which is over now.
    public readonly Signal gymStopGameSignal = new();

    // ------------------------------------------------------------------ where prompts come

    /// Sets the places for prompts, round the middle of the panel. She stands between them.
    public void InitGymData()
    {
        mDanceOneButtonDatas = [new(177, 116), new(-235, 104), new(171, -211), new(-246, -186), new(-15, -55)];
        mDanceTwoButtonDatas =
        [
            new(-246, -203,  180, -123),
            new(-243,   83,  223,  135),
            new(-245, -209,  181, -125),
            new(-206,   94,  180,  135),
            new(-270, -226,  190, -166),
        ];
    }

    public VimoDanceOneButtonClickData getDanceOneButtonData => mDanceOneButtonDatas[Next(randmOneButtonIndexList, mDanceOneButtonDatas.Length)];
    public VimoDanceTwoButtonClickData getDanceTwoButtonData => mDanceTwoButtonDatas[Next(randmTwoButtonIndexList, mDanceTwoButtonDatas.Length)];

    static int Next(List<int> recent, int count)
    {
        int next;
        do next = Chance.Index(count);
        while (recent.Contains(next));
        recent.Add(next);
        if (recent.Count > Remembered) recent.RemoveAt(0);
        return next;
    }
}

/// Where a prompt of one circle comes, from the middle of the panel.
public sealed record VimoDanceOneButtonClickData(float ButtonPosX, float ButtonPosY);

/// Where the two circles of a prompt come, from the middle of the panel.
public sealed record VimoDanceTwoButtonClickData(float Button1PosX, float Button1PosY, float Button2PosX, float Button2PosY);

/// Brings the data of a visit and takes them away again.
public sealed class GymSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas() => Bind<GymData>();
}
