namespace Engine;

/// <summary>Two clocks: game time stops and stretches with the scale, real time doesn't.</summary>
public static class Clock
{
    /// <summary>Steps a second. Rules that count frames count these.</summary>
    public const int FramesPerSecond = 30;

    /// <summary>Seconds of game time since the start; constant within a frame.</summary>
    public static float Time => (float)time;
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time since the start. Without a window it is the time that the frames stand for.</summary>
    public static double RealTime => Now?.Invoke() - Behind ?? realTime;
    public static float RealDelta { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>0 while a Standstill is held, whatever is set.</summary>
    public static float Scale { get => Standstill.On ? 0 : field; set; } = 1;

    static double time, realTime;

    /// <summary>Set by the window: a clock that moves within a frame.</summary>
    internal static Func<double>? Now;

    /// <summary>While late steps are made up: by how many seconds the present one is late. So much is still to be made up before the next
    /// picture.</summary>
    internal static double Behind;

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = seconds * Math.Max(Scale, 0);
        realTime += seconds;
        time += Delta;
    }

    internal static void Reset()
    {
        time = 0;
        realTime = 0;
        Frame = 0;
        Scale = 1;
        Delta = 0;
        RealDelta = 0;
        Now = null;
        Behind = 0;
    }
}
