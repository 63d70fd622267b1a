namespace Game;

/// <summary>What she does while she trains. One movement leads to the next when it is over, or when she has been told to; then she
/// waits until she stands well enough.</summary>
public sealed class GymAnimator(MotionPlayer player)
{
    public const string Ready = "com_standby", Done = "gym_done";

    const float Softly = 0.12f;

    /// <summary>Leads on from all movements whose names begin with `From`: when she has been told `Told`, or, without a word, when the clip is over.
    /// She can leave a clip at its very beginning or from its part `Earliest` on. The next clip starts at its part `Begins`.</summary>
    readonly record struct Way(string From, string Told, string To, float Earliest = 0, float Begins = 0);

    static readonly Way[] ways =
    [
        new("gym_dumbbell",           "DumbbellEnd",     Done),
        new("gym_rotate",             "RotateEnd",       Done),
        // Never while she is upside down or in the air.
        new("gym_turn_after",         "TurnAfterEnd",    Done,                    Earliest: 0.62f),
        new("gym_jump",               "JumpEnd",         Done,                    Earliest: 0.55f),
        new("gym_balance",            "BalanceEnd",      Done),

        new("gym_dumbbell_loop",      "DumbbellFailed",  "gym_dumbbell_failed"),
        new("gym_rotate_success",     "RotateFailed",    "gym_rotate_failed"),
        new("gym_turn_after_success", "TurnAfterFailed", "gym_turn_after_failed", Earliest: 0.62f),
        new("gym_jump_0",             "JumpFailed",      "gym_jump_failed",       Earliest: 0.55f),
        new("gym_balance_loop",       "BalanceFailed",   "gym_balance_failed"),
        new("gym_balance_shaking",    "BalanceFailed",   "gym_balance_failed"),

        new("gym_dumbbell_start",     "",                "gym_dumbbell_loop",     Begins: GymLift.Waits),
        new("gym_dumbbell_failed",    "",                "gym_dumbbell_again"),
        new("gym_dumbbell_again",     "",                "gym_dumbbell_loop",     Begins: GymLift.Waits),
        new("gym_rotate_failed",      "",                "gym_rotate_success"),
        new("gym_turn_after_failed",  "",                "gym_turn_after_success"),
        new("gym_jump_failed",        "",                Ready),
        new("gym_balance_failed",     "",                Ready),
        new("gym_hello",              "",                Ready),
        new("gym_win",                "",                Ready),
        new("du_pose",                "",                Ready),
        new(Done,                     "",                Ready),
    ];

    readonly HashSet<string> told = [];

    public MotionPlayer Player => player;
    public string State => player.State;

    public void Play(string state, float begins = 0)
    {
        player.Speed = 1;
        player.CrossFade(state, Softly / Math.Max(player.Length(state), Softly), begins);
    }

    public void SetBool(string name, bool on)
    {
        if (on) told.Add(name);
        else told.Remove(name);
    }

    /// <summary>Goes on to the next movement if it is time for it. Called once a frame.</summary>
    public void Step()
    {
        var (state, done) = (State, player.Progress);
        foreach (var way in ways)
        {
            if (!state.StartsWith(way.From, StringComparison.Ordinal)) continue;
            if (way.Told == "" ? done < 1 : !told.Contains(way.Told) || done % 1 is var within && within > 0.05f && within < way.Earliest) continue;
            Play(way.To, way.Begins);
            return;
        }
    }
}
