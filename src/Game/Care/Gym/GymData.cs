namespace Game;

/// <summary>How hard the game is: the harder, the quicker it is and the less gold a tap brings.</summary>
public enum GYMGrade { None = -1, Easy, Normal, Hard }

public enum GYMGameState
{
    /// <summary>She still chooses.</summary>
    None = -1,
    Start,
    /// <summary>Paused.</summary>
    Stop,
    Over,
}

/// <summary>A prompt has one circle or two.</summary>
public enum ButtonType { None, One, Double }

/// <summary>What she trains.</summary>
public enum GYMType { None, Jump, Rotate, Dumbbell, TurnAfter, Balance }

/// <summary>One visit to the gym: what is shared by everybody who takes part in the game, and what they tell each other.</summary>
public sealed class GymData
{
    /// <summary>A place comes back after three others at the earliest.</summary>
    const int Remembered = 3;

    public int goldScore, ScoreNum, PerfectNum;

    /// <summary>Hits since the last miss, and the most of them in this game.</summary>
    public int CombooNum, MaxCombooNum;

    /// <summary>True while an exercise runs and prompts may come.</summary>
    public bool isCanCreateGymBtn;

    /// <summary>How hard the game is in numbers: how often two circles come, and the seconds from one prompt to the next.</summary>
    public int DoubleButtonRatio;
    public float delayTime;

    public GYMGrade gymCrtGrade = GYMGrade.None;
    public GYMGameState gameState = GYMGameState.None;
    public GymCharacterController? m_CharacterControl;

    public VimoDanceOneButtonClickData[] mDanceOneButtonDatas = [];
    public VimoDanceTwoButtonClickData[] mDanceTwoButtonDatas = [];
    public readonly List<int> randmOneButtonIndexList = [], randmTwoButtonIndexList = [];

    // ------------------------------------------------------------------ what is told

    /// <summary>Tells that a grade was chosen or the choice closed, and that the explanation was closed.</summary>
    public readonly Signal gymSelectGrade = new(), gymStartGameSignal = new();

    /// <summary>Tells that a circle was tapped: the points for it, and where in the world it was.</summary>
    public readonly Signal<int, Vector3> gymClickButtonSignal = new();
    public readonly Signal gymClickPerfectSignal = new();

    /// <summary>Tells that nobody tapped a circle, once for each of them.</summary>
    public readonly Signal gymMissSignal = new();

    /// <summary>Tells that a tap has been judged: its points, or 0 for a miss.</summary>
    public readonly Signal<int> gymShowSendScoreSignal = new();

    /// <summary>Tells that gold was earned: how much, and where in the world.</summary>
    public readonly Signal<int, Vector3> gymGenerateStarSignal = new();

    /// <summary>Tells that she has earned all the gold of the game, which is over now.</summary>
    public readonly Signal gymStopGameSignal = new();

    // ------------------------------------------------------------------ where prompts come

    /// <summary>Sets the places for prompts, round the middle of the panel. She stands between them.</summary>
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

/// <summary>Where a prompt of one circle comes, from the middle of the panel.</summary>
public sealed record VimoDanceOneButtonClickData(float ButtonPosX, float ButtonPosY);

/// <summary>Where the two circles of a prompt come, from the middle of the panel.</summary>
public sealed record VimoDanceTwoButtonClickData(float Button1PosX, float Button1PosY, float Button2PosX, float Button2PosY);

/// <summary>Brings the data of a visit and takes them away again.</summary>
public sealed class GymSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas() => Bind<GymData>();
}
