namespace Game;

/// Gives slow hands time. After three misses in a row half as many prompts come, and their rings take twice as long to close, so both
/// stay on the beat. Each hit brings the usual pace nearer: soon after a single slip, slowly for whoever needs the time again and again.
public sealed class GymPace : GameView
{
    const int Misses = 3;

    /// Beats from one prompt to the next, and how much of one a hit takes away at first.
    const float Usual = 2, Longest = 8, Regained = 0.3f;

    float beats = Usual;
    int missed, slowed;

    [Inject] GymData gymData { get; set; } = null!;

    /// How many times as long as usual everything takes, in whole beats.
    public float Slower => MathF.Ceiling(beats) / Usual;

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymClickButtonSignal.AddListener(OnHit);
        gymData.gymMissSignal.AddListener(OnMiss);
    }

    void OnHit(int score, Vector3 place)
    {
        missed = 0;
        beats = Math.Max(beats - Regained / Math.Max(slowed, 1), Usual);
    }

    /// Called for a miss. What is left over while she sits on the floor doesn't count.
    void OnMiss()
    {
        if (!gymData.isCanCreateGymBtn || ++missed < Misses) return;
        missed = 0;
        slowed++;
        beats = Math.Min(beats * 2, Longest);
    }
}
