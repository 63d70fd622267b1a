namespace Engine;

/// <summary>A value on its way to another. It starts from whatever the value is when its delay is over, hits its end exactly,
/// goes on while its object is switched off and ends silently with it. A routine can yield it.</summary>
public sealed class Tween : IWait
{
    readonly Func<Vector4>? read;
    readonly Action<Vector4, float> write;
    Vector4 from;
    readonly float seconds;
    float delay, elapsed;
    bool realTime, begun, paused;
    int rounds = 1;
    bool backAndForth;
    Ease ease;
    Action? end;

    internal Tween(EngineObject? target, float seconds, Func<Vector4>? read, Action<Vector4, float> write)
    {
        Target = target;
        this.seconds = Math.Max(seconds, 0);
        this.read = read;
        this.write = write;
    }

    public EngineObject? Target { get; }
    public bool Over { get; private set; }

    public Tween With(Ease curve) { ease = curve; return this; }
    public Tween After(float wait) { delay = wait; return this; }

    /// <summary>Goes on while the game is paused.</summary>
    public Tween InRealTime() { realTime = true; return this; }

    /// <summary>Again and again, always from the same beginning.</summary>
    public Tween Repeat() { rounds = -1; return this; }

    /// <summary>Endless without a number. One way counts as one round.</summary>
    public Tween BackAndForth(int times = -1) { (rounds, backAndForth) = (times, true); return this; }
    public Tween Then(Action action) { end += action; return this; }

    public void Pause() => paused = true;
    public void Resume() => paused = false;

    /// <summary>Ends it: the value stays where it is, and what was to follow doesn't happen.</summary>
    public void Cancel() => Over = true;

    internal void Step()
    {
        if (Target is { Destroyed: true }) Over = true;
        if (Over || paused) return;
        var time = realTime ? Clock.RealDelta : Clock.Delta;
        if (delay > 0)
        {
            delay -= time;
            if (delay > 0) return;
            time = -delay;
        }

        elapsed += time;
        var round = seconds > 0 ? (int)(elapsed / seconds) : int.MaxValue;
        var last = rounds >= 0 && (round >= rounds || seconds == 0);
        if (seconds == 0 && rounds < 0) { Over = true; return; }
        var t = last ? 1 : elapsed / seconds - round;
        if (last) round = rounds - 1;
        if (backAndForth && round % 2 == 1) t = 1 - t;

        try
        {
            if (!begun && read != null) from = read();
            begun = true;
            write(from, ease.At(t));
            if (!last || Over) return;
            Over = true;
            end?.Invoke();
        }
        catch (Exception fault)
        {
            Over = true;
            Log.Fault($"a tween of {Target?.Name}", fault);
        }
    }
}
