namespace Game;

/// <summary>What everybody notices of how well she does: each hit has a note, and they climb with her streak; the room's
/// colours get deeper round her, her friends cheer. A miss makes it bright again, and that is all that happens. After each exercise
/// they clap for her.</summary>
public sealed class GymStreak : GameView
{
    const float EachHit = 0.06f, Deepest = 0.8f, Perfect = 1.6f;
    const int Golden = 8, CheeredAfter = 5, Octave = 5, Climbs = 9, GoldOfExercise = 20;

    public GymSceneManager Gym = null!;
    public SceneObject Number = null!;
    public StageLight Light = null!;

    /// <summary>The star at the end of the bar, where the gold is counted.</summary>
    public SceneObject Star = null!;

    /// <summary>The notes that hits play when they can climb no higher: the town's tune, B D G G E G A G E.</summary>
    static readonly int[] hook = [7, 8, 10, 10, 9, 10, 11, 10, 9];

    int streak, exercises;
    float sinceHit = 9, sincePerfect = 9;

    [Inject] GymData gymData { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymClickButtonSignal.AddListener(OnHit);
        gymData.gymMissSignal.AddListener(OnMiss);
        gymData.gymGenerateStarSignal.AddListener(OnGold);
    }

    static GymMark MarkOf(int score) => score switch { 80 or 50 => GymMark.Perfect, 70 or 45 => GymMark.Cool, _ => GymMark.Good };

    void OnHit(int score, Vector3 place)
    {
        var mark = MarkOf(score);
        streak++;
        sinceHit = 0;
        // Taps that were only good sound an octave lower.
        var note = Math.Min(streak - 1, Climbs) + (mark == GymMark.Good ? 0 : Octave);
        if (streak > Climbs + 1 && mark != GymMark.Good) note = hook[(streak - Climbs - 2) % hook.Length];
        VimoAudio.PlaySound($"sound_effect/gym_note_{note + 1:00}");
        if (mark == GymMark.Perfect)
        {
            VimoAudio.PlaySound("sound_effect/gym_perfect");
            sincePerfect = 0;
            Gym.Eye.Pulse();
        }
        if (streak % CheeredAfter == 0) Gym.Friends.Cheer();
    }

    void OnMiss()
    {
        streak = 0;
        VimoAudio.PlaySound("sound_effect/gym_miss");
    }

    void OnGold(int earned, Vector3 place)
    {
        if (gymData.goldScore / GoldOfExercise <= exercises) return;
        exercises = gymData.goldScore / GoldOfExercise;
        Gym.Friends.Cheer();
        VimoAudio.PlaySound("sound_effect/gym_clap");
        Joy.At(Star, JoyStep.PieceDone);
        // The next prompts come with a beat, wherever the tune is then.
        Gym.Beat.Lower();
    }

    protected override void OnUpdate()
    {
        sinceHit += Clock.Delta;
        sincePerfect += Clock.Delta;
        if (gymData.gameState == GYMGameState.Over) streak = 0;
        var deep = Math.Min(streak * EachHit, Deepest);
        Light.Deep += Math.Clamp(deep - Light.Deep, -Clock.Delta, Clock.Delta * 0.5f);
        Light.DeepPool = float.Lerp(1, Perfect, Motions.Hop(sincePerfect / 0.24f));

        var shown = streak > 1 ? 1 + 0.35f * Math.Max(0, 1 - sinceHit / 0.22f) : 0;
        Number.LocalScale = new(Number.LocalScale.X + (shown - Number.LocalScale.X) * (shown > Number.LocalScale.X ? 1 : 0.4f));
        foreach (var part in Number.ChildSpan)
            if (part.Get<Text>() is { } text) text.Color = streak >= Golden ? gold : Color.White;
    }

    static readonly Color gold = Color.Hex("#FFE27A");
}
