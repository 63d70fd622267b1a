namespace Engine;

/// <summary>Whoever presses twice means what was there the first time. What has come since then hears no press until it has been there for a
/// moment. The place of a tap has one of these, and so has the back key.</summary>
public sealed class LastPress
{
    /// <summary>Seconds that a new thing must have been there before a press is meant for it.</summary>
    public const double Surprise = 1;

    /// <summary>What can be pressed there now, and where it is.</summary>
    object? there;
    Vector2 middle;

    /// <summary>When that has come, or minus infinity if it was there before.</summary>
    double came;

    /// <summary>When it was, or minus infinity when it is over: then nothing counts as new any more.</summary>
    public double Time { get; private set; } = double.NegativeInfinity;

    public bool Over => double.IsInfinity(Time);

    /// <summary>True while something is there that the player can't have seen when she pressed.</summary>
    public bool Surprises => !Over && Clock.RealTime - came < Surprise;

    /// <summary>She has pressed this. What it leads to may take a moment to come.</summary>
    public void Note(object? thing, Vector2 at = default, double comes = double.NegativeInfinity)
    {
        (there, middle) = (thing, at);
        Time = Clock.RealTime;
        came = Time + comes;
    }

    public void Forget() => Time = double.NegativeInfinity;

    /// <summary>To be told once a step what can be pressed there now. What is still flying in has only just come, a button that hops is there
    /// already, and what the touch lock covers comes when that opens.</summary>
    public void Watch(object? now, Vector2 at = default)
    {
        if (Over) return;
        if (now != there || now == null && TouchLock.Closed || Vector2.Distance(at, middle) > HitTest.Thick * Canvas.PixelsPerUnit)
        {
            (there, middle) = (now, at);
            came = Math.Max(came, Clock.RealTime);
        }
        else if (!TouchLock.Closed && Clock.RealTime - Math.Max(Time, came) >= Surprise) Forget();
    }
}
