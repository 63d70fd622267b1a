namespace Game;

/// <summary>Slows her down while she flies. She has been a little faster before, so that the move lasts as long as ever; and she lands at full
/// speed, or the landing would weigh nothing.</summary>
readonly struct SlowMotion
{
    const float Hurry = 1.13f, LongestBefore = 0.62f, EndsBefore = 0.08f, Slowest = 0.45f;

    readonly float from, to, slow;

    public SlowMotion(HighFlight? flight)
    {
        if (flight is not { } high) return;
        from = Math.Max(high.Up, high.Down - LongestBefore);
        to = high.Down - EndsBefore;
        var won = from - from / Hurry;
        slow = Math.Max((to - from) / (to - from + won), Slowest);
    }

    /// <summary>How long it takes her to come to a second of her clip.</summary>
    public float Until(float second) => to <= from ? second : Math.Min(second, from) / At(0) + Math.Clamp(second - from, 0, to - from) / slow + Math.Max(second - to, 0);

    /// <summary>How fast she moves at a second of her clip.</summary>
    public float At(float second)
    {
        if (to <= from || second >= to) return 1;
        if (second >= from) return slow;
        // Only as much haste as is needed.
        var needed = (to - from) / slow - (to - from);
        return from / (from - needed);
    }
}
