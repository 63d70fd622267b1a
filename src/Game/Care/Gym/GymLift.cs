namespace Game;

/// <summary>It is the child who lifts the bar: she holds it at her chest and waits for the tap. Then it goes up at once, stays there for
/// a moment, and comes down again before the next one.</summary>
public sealed class GymLift : GameView
{
    /// <summary>Parts of the clip: the bar at her chest, up, still up, at her chest again.</summary>
    public const float Waits = 0.227f;
    const float Up = 0.386f, StillUp = 0.568f, Back = 0.773f;

    /// <summary>As many times as fast as the clip. Down it goes so quickly because it passes her face.</summary>
    const float Thrust = 4.2f, Down = 3.5f;

    bool rising;

    [Inject] GymData gymData { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymClickButtonSignal.AddListener(OnTap);
    }

    /// <summary>Her movements while she lifts the bar; null when she does something else or has left.</summary>
    MotionPlayer? Lifting => gymData.m_CharacterControl is { role: not null, Moves: { State: "gym_dumbbell_loop" } moves } ? moves.Player : null;

    /// <summary>A tap lifts the bar from wherever it is on its way down.</summary>
    void OnTap(int score, Vector3 place)
    {
        if (Lifting is not { } she) return;
        var at = she.Progress % 1;
        if (at > StillUp) she.Play(she.State, float.Lerp(Up, Waits, Math.Clamp((at - StillUp) / (Back - StillUp), 0, 1)));
        else if (at > Up) she.Play(she.State, Up - 0.03f);
        rising = true;
    }

    protected override void OnUpdate()
    {
        if (Lifting is not { } she)
        {
            rising = false;
            return;
        }
        var at = she.Progress % 1;
        if (at >= Up) rising = false;
        if (at >= Back) she.Play(she.State, Waits);
        she.Speed = rising ? Thrust : at >= StillUp && at < Back ? Down : at >= Waits && at < Up ? 0 : 1;
    }
}
