using Raylib_cs;

namespace Engine;

/// <summary>When steps are due, and the pictures that show each of them: everything on its way to where the step has brought it.
/// There are thirty steps a second, however many pictures the screen can show.</summary>
static class Timetable
{
    static readonly Beat beat = new();
    static double begun, planned;
    static int rate, each = 1, steps;

    /// <summary>The last picture is left out and the next step comes at once: a tap waits for its answer, or the step is due already.</summary>
    public static bool Hurries { get; private set; }

    /// <summary>True when the last picture shows everything where it is, not on its way there.</summary>
    public static bool IsThere { get; private set; } = true;

    public static void Start()
    {
        Suit();
        beat.Start(begun = Raylib.GetTime());
    }

    public static void Stop()
    {
        Midway.On = false;
        rate = 0;
        each = 1;
        Hurries = false;
        IsThere = true;
    }

    /// <summary>Learns how many pictures a second the screen shows: the window may have come onto another one.</summary>
    static void Suit()
    {
        // Some screens don't say how quick they are.
        var now = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is > 0 and var told ? told : 60;
        if (now == rate) return;
        rate = now;
        beat.Suit(rate, each);
        Midway.On = beat.Stride < 1;
    }

    public static void ShowFewer()
    {
        beat.Suit(rate, each *= 2);
        Midway.On = beat.Stride < 1;
    }

    /// <summary>Seconds that the game has stood still although nobody wanted it.</summary>
    public static double Lost => beat.Lost + CatchUp.Lost;

    /// <summary>Waits until the next step is due. Answers how many seconds the steps before the next picture stand for.</summary>
    public static double WaitForStep(bool watched)
    {
        var early = Hurries && !Stage.Paused;
        Hurries = false;
        if (!early) Wait();

        var now = Raylib.GetTime();
        // Between two steps lie sometimes more pictures, sometimes fewer.
        if (watched) Pace.Watch((float)(now - begun - planned + Beat.Step));
        (begun, planned) = (now, 0);
        if (++steps % Clock.FramesPerSecond == 0)
        {
            FullScreen.Follow();
            Suit();
        }
        return beat.Begin();
    }

    static void Wait()
    {
        Window.WaitFor(beat.Due);
        planned += beat.Stride * Beat.Step;
        beat.Pass(Raylib.GetTime());
    }

    public static void Draw()
    {
        IsThere = !CatchUp.On;
        if (!Midway.On)
        {
            if (IsThere) Display.Draw();
            return;
        }
        Midway.Measure();
        if (!IsThere)
        {
            Midway.Arrive();
            return;
        }
        for (; !beat.IsLast; Wait())
        {
            Midway.Show(beat.Part);
            Display.Draw();
            Window.Show();
        }
        Hurries = beat.IsOver || Input.TapWaits;
        IsThere = !Hurries && beat.Part == 1;
        if (!Hurries)
        {
            Midway.Show(beat.Part);
            Display.Draw();
        }
        Midway.Arrive();
    }
}
