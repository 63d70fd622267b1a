using Raylib_cs;

namespace Engine;

/// When steps are due, and the pictures that show each of them: first everything on its way, at last where the step has
/// brought it. There are thirty steps a second, however many pictures the screen can show.
static class Timetable
{
    const double Step = 1.0 / Clock.FramesPerSecond;

    static double due, begun;
    static int pictures = 1;
    static bool early;

    /// For each step; more than one only while the window runs.
    public static int Pictures
    {
        get;
        set
        {
            field = value;
            Midway.On = value > 1;
        }
    } = 1;

    /// A tap waits: the last picture is left out and the next step comes at once, so that she is answered sooner.
    public static bool Hurries { get; private set; }

    public static void Start()
    {
        // Some screens don't say how quick they are.
        var rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        Pictures = rate > 0 ? Math.Clamp((rate + 2) / Clock.FramesPerSecond, 1, 4) : 2;
        due = begun = Raylib.GetTime();
    }

    public static void Stop() => (Pictures, early, Hurries) = (1, false, false);

    /// Answers how many seconds the step stands for.
    public static float WaitForStep(bool watched)
    {
        var last = due;
        due += Step;
        (early, Hurries) = (Hurries && !Stage.Paused, false);
        if (!early) Window.WaitFor(due);

        var now = Raylib.GetTime();
        if (watched) Pace.Watch((float)(now - Math.Max(begun, last)));
        begun = now;

        // Small delays are made up little by little, so that the steps find the screen's own beat.
        var late = Math.Max(now - due, 0);
        due += late > Step / 2 ? late : late / 16;
        pictures = late > Step / 4 ? 1 : Pictures;
        return (float)Math.Clamp(due - last, Step / 2, 0.1);
    }

    public static void Draw()
    {
        if (!Midway.On)
        {
            Display.Draw();
            return;
        }
        Midway.Measure();
        if (early)
        {
            ShowAt(0);
            Window.WaitFor(due);
        }
        for (var i = 1; i < pictures; i++)
        {
            ShowAt((float)i / pictures);
            Window.WaitFor(due + i * Step / pictures);
        }
        Hurries = pictures > 1 && Input.TapWaits;
        if (!Hurries)
        {
            Midway.Show(1);
            Display.Draw();
        }
        Midway.Arrive();
    }

    static void ShowAt(float part)
    {
        Midway.Show(part);
        Display.Draw();
        Window.Show();
    }
}
