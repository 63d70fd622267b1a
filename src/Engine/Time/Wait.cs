namespace Engine;

/// Something a routine can yield to wait for: a load, a download, a task.
public interface IWait
{
    bool Over { get; }
}

/// What a routine may wait for. Yielding null, or anything unknown, waits for the next frame;
/// yielding a Routine waits for its end; yielding an IEnumerator runs it first.
public static class Wait
{
    /// Until this frame has been drawn.
    public static readonly object EndOfFrame = new();

    /// From now on, in game time: stands still while the game is paused.
    public static IWait Seconds(float seconds) => new GameSeconds(Clock.Time + seconds);
    public static IWait RealSeconds(float seconds) => new RealSeconds_(Clock.RealTime + seconds);
    public static IWait Until(Func<bool> condition) => new Condition(condition);
    public static IWait Frames(int count) => new FrameCount(Clock.Frame + count);

    sealed record GameSeconds(double End) : IWait { public bool Over => Clock.Time >= End - 1e-4; }
    sealed record RealSeconds_(double End) : IWait { public bool Over => Clock.RealTime >= End - 1e-4; }
    sealed record FrameCount(int End) : IWait { public bool Over => Clock.Frame >= End; }
    sealed record Condition(Func<bool> Met) : IWait { public bool Over => Met(); }
}
