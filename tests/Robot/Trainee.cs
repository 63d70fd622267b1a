using Game;

namespace Robot;

/// <summary>Plays the gym's game as somebody of an age does: taps come a little too early or too late, some circles are never seen, and
/// a finger needs its time from one to the next. There are also hands that are slow at any age.</summary>
sealed class Trainee(Trainee.Age age, int seed)
{
    /// <summary>Seconds beside the beat: usually, and on average; which part of the circles is overlooked; seconds that a finger needs to the
    /// next circle once it is seen.</summary>
    public sealed record Age(string Name, float Spread, float Late, float Overlooks, float Reaches);

    public static readonly Age
        Slow  = new("slow",  0.085f, 0.02f, 0.05f, 2.50f),
        Five  = new("five",  0.200f, 0.05f, 0.22f, 0.50f),
        Ten   = new("ten",   0.085f, 0.02f, 0.05f, 0.26f),
        Adult = new("adult", 0.045f, 0.01f, 0.01f, 0.16f);

    /// <summary>Who sees two circles at once is less sure of either.</summary>
    const float Hurried = 1.7f;

    /// <summary>The ring closes by so much in a second of its clip.</summary>
    const float Closing = 1.333f, Rests = 0.12f;

    const float Never = -9;

    readonly Random dice = new(seed);
    readonly Dictionary<GymCircle, float> plans = [];
    GymCircle? next;
    double arrives, lifts;
    int finger;

    float Somewhere => MathF.Sqrt(-2 * MathF.Log(1 - dice.NextSingle())) * MathF.Cos(dice.NextSingle() * MathF.Tau);

    /// <summary>Once a frame.</summary>
    public void Look()
    {
        if (Clock.RealTime >= lifts) Lift();
        var waiting = Scenes.FindParts<GymCircle>().Where(circle => !circle.isClicked && circle.RingScale > 0 && circle.Object.GetAbove<GymPrompt>() != null).ToList();
        foreach (var circle in waiting)
            if (!plans.ContainsKey(circle))
                plans[circle] = dice.NextSingle() < age.Overlooks ? Never : Math.Min(0.5f - (age.Late + age.Spread * Somewhere * (waiting.Count > 2 ? Hurried : 1)) * Closing, 1.15f);
        // The oldest lies on top.
        if (next == null || !waiting.Contains(next))
        {
            next = waiting.LastOrDefault(circle => plans[circle] != Never);
            arrives = Clock.RealTime + age.Reaches;
        }
        if (next == null || Clock.RealTime < arrives || next.RingScale > plans[next] || HitTest.PlaceOf(next.mButtonObj) is not { } place) return;
        Lift();
        finger = 1 - finger;
        Input.Press(place, finger);
        lifts = Clock.RealTime + Rests;
    }

    /// <summary>Nothing is touched any more.</summary>
    public void Lift()
    {
        if (lifts > 0) Input.Release(finger);
        lifts = 0;
    }

    // ------------------------------------------------------------------ does each have a good time?

    /// <summary>players [GAMES]: so many games for each age and grade, and how they went.</summary>
    public static int Compare(Options options)
    {
        using var data = options.UseData();
        var games = options.Words.Count > 0 ? int.Parse(options.Words[0]) : 8;
        Game.Program.Prepare();
        var player = new Player();
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameGlobalData>().FlowStep = 3;
        Console.WriteLine("age    grade    length  missed  perfect  cool  good  best streak  tumbles");
        foreach (var (age, grades) in (ReadOnlySpan<(Age, string[])>)[(Slow, ["Easy", "Medium", "Hard"]), (Five, ["Easy", "Medium"]), (Ten, ["Easy", "Medium", "Hard"]), (Adult, ["Medium", "Hard"])])
            foreach (var grade in grades)
            {
                var all = Enumerable.Range(0, games).Select(game => Play(player, new(age, 100 + game), grade)).ToList();
                double Mean(Func<Result, double> of) => all.Average(of);
                Console.WriteLine($"{age.Name,-6} {grade,-7} {Mean(g => g.Seconds),6:0} s {Mean(g => g.Missed),6:0%} {Mean(g => g.Perfect),8:0%} {Mean(g => g.Cool),5:0%} {Mean(g => g.Good),5:0%} {Mean(g => g.Streak),12:0} {Mean(g => g.Tumbles),8:0.0}");
            }
        Stage.TellQuit();
        return player.Errors.Count == 0 ? 0 : 1;
    }

    readonly record struct Result(double Seconds, double Missed, double Perfect, double Cool, double Good, int Streak, int Tumbles);

    static Result Play(Player player, Trainee trainee, string grade)
    {
        VimoMainController.EnterScene(VimoSceneID.Gym);
        player.WaitUntil("the gym is there", () => Scenes.Active.Name == "Gym" && !Scenes.Loading && !VimoSceneSwitchControl.UnderWay);
        var gym = VimoRoot.GetInstance<GymData>();
        int[] marks = new int[4];
        var (tumbles, falling) = (0, false);
        gym.gymMissSignal.AddListener(() => marks[0]++);
        gym.gymClickButtonSignal.AddListener((score, _) => marks[score switch { 80 or 50 => 3, 70 or 45 => 2, _ => 1 }]++);
        Press(player, grade + "Button");
        Press(player, "GymDescCloseButton");
        player.WaitUntil("the first circle comes", () => Scenes.FindParts<GymCircle>().Any(circle => circle.Object.GetAbove<GymPrompt>() != null));
        var begun = Clock.RealTime;
        for (; gym.gameState != GYMGameState.Over; player.Step())
        {
            trainee.Look();
            var falls = gym.m_CharacterControl!.Moves.State.EndsWith("_failed", StringComparison.Ordinal);
            if (falls && !falling) tumbles++;
            falling = falls;
            if (Clock.RealTime - begun > 600) throw new StuckException("After ten minutes the game isn't over.");
        }
        trainee.Lift();
        var seconds = Clock.RealTime - begun;
        double hits = marks[1] + marks[2] + marks[3];
        var streak = gym.MaxCombooNum;
        VimoMainController.EnterScene(VimoSceneID.CoverPage);
        player.WaitUntil("she has left", () => Scenes.Active.Name == "CoverPage" && !Scenes.Loading && !VimoSceneSwitchControl.UnderWay);
        return new(seconds, marks[0] / (hits + marks[0]), marks[3] / hits, marks[2] / hits, marks[1] / hits, streak, tumbles);
    }

    static void Press(Player player, string button) => player.TapAt(player.Reach(button));
}
