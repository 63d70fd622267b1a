namespace Engine;

/// <summary>Something a routine can yield to wait for: a load, a download, a task.</summary>
public interface IWait
{
    bool Over { get; }
}

/// <summary>What a routine may wait for. Yielding null, or anything unknown, waits for the next frame;
/// yielding a Routine waits for its end; yielding an IEnumerator runs it first.</summary>
public static class Wait
{
    /// <summary>Until this frame has been drawn.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>From now on, in game time: stands still while the game is paused.</summary>
    public static IWait Seconds(float seconds) => new GameSeconds(Clock.Time + seconds);
    public static IWait RealSeconds(float seconds) => new RealSeconds_(Clock.RealTime + seconds);
    public static IWait Until(Func<bool> condition) => new Condition(condition);
    public static IWait Frames(int count) => new FrameCount(Clock.Frame + count);

    sealed record GameSeconds(double End) : IWait { public bool Over => Clock.Time >= End - 1e-4; }
    sealed record RealSeconds_(double End) : IWait { public bool Over => Clock.RealTime >= End - 1e-4; }
    sealed record FrameCount(int End) : IWait { public bool Over => Clock.Frame >= End; }
    sealed record Condition(Func<bool> Met) : IWait { public bool Over => Met(); }
}
