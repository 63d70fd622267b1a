namespace Game;

/// <summary>Gives slow hands time. After three misses in a row half as many prompts come, and their rings take twice as long to close, so both
/// stay on the beat. Each hit brings the usual pace nearer: soon after a single slip, slowly for whoever needs the time again and again.</summary>
public sealed class GymPace : GameView
{
    const int Misses = 3;

    /// <summary>Beats from one prompt to the next, and how much of one a hit takes away at first.</summary>
    const float Usual = 2, Longest = 8, Regained = 0.3f;

    float beats = Usual;
    int missed, slowed;

    [Inject] GymData gymData { get; set; } = null!;

    /// <summary>How many times as long as usual everything takes, in whole beats.</summary>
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

    /// <summary>Called for a miss. What is left over while she sits on the floor doesn't count.</summary>
    void OnMiss()
    {
        if (!gymData.isCanCreateGymBtn || ++missed < Misses) return;
        missed = 0;
        slowed++;
        beats = Math.Min(beats * 2, Longest);
    }
}
