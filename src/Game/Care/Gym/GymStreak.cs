namespace Game;

/// What everybody notices of how well she does: each hit has a note, and they climb with her streak; the room gets darker round
/// her, her friends cheer. A miss makes it bright again, and that is all that happens. After each exercise they clap for her.
public sealed class GymStreak : GameView
{
    /// Half dark at most: it is morning.
    const float EachHit = 0.05f, Darkest = 0.5f, Pool = 2.1f;
    const int Golden = 8, CheeredAfter = 5, Octave = 5, Climbs = 9, GoldOfExercise = 20;

    public GymSceneManager Gym = null!;
    public SceneObject Number = null!;
    public StageLight Light = null!;

    /// At the end of the bar, where the gold is counted.
    public SceneObject Star = null!;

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
        // Those that were only near sound an octave lower.
        var note = Math.Min(streak - 1, Climbs) + (mark == GymMark.Good ? 0 : Octave);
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
        var dark = Math.Min(streak * EachHit, Darkest);
        Light.Lamps += Math.Clamp(dark - Light.Lamps, -Clock.Delta, Clock.Delta * 0.5f);
        Light.PoolWidth = Pool + 0.9f * Motions.Hop(sincePerfect / 0.24f);

        var shown = streak > 1 ? 1 + 0.35f * Math.Max(0, 1 - sinceHit / 0.22f) : 0;
        Number.LocalScale = new(Number.LocalScale.X + (shown - Number.LocalScale.X) * (shown > Number.LocalScale.X ? 1 : 0.4f));
        foreach (var part in Number.ChildSpan)
            if (part.Get<Text>() is { } text) text.Color = streak >= Golden ? gold : Color.White;
    }

    static readonly Color gold = Color.Hex("#FFE27A");
}
