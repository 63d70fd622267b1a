namespace Engine;

/// <summary>Keeps the game moving on slow machines: when most steps come late, it gives up what is seen least, one thing after the
/// other. What was given up doesn't come back before the next start, so that nothing flickers.</summary>
static class Pace
{
    /// <summary>Seconds until it judges. Counted in steps, help would come the later the slower a machine is.</summary>
    const float Long = 3, Short = 1;
    const int Least = 8;

    /// <summary>Pixels of a room in a large, a usual and a small window.</summary>
    const int Large = 1920 * 1080, Usual = 1280 * 720, Small = 960 * 540;

    static int steps, late;
    static float watched;

    /// <summary>Called after each step, with the seconds that it took together with all its pictures.</summary>
    public static void Watch(float seconds)
    {
        // Pictures between the steps must never cost a step.
        var (enough, slow, most) = Midway.On ? (Short, 1.1f, 0.5f) : (Long, 1.3f, 0.8f);
        steps++;
        watched += seconds;
        if (seconds > slow / Clock.FramesPerSecond) late++;
        if (watched < enough || steps < Least) return;
        if (late > steps * most) GiveUp();
        Begin();
    }

    public static void Begin() => (steps, late, watched) = (0, 0, 0);

    static void GiveUp()
    {
        if (Midway.On) Timetable.ShowFewer();
        else if (Renderer.Coarseness == 0) Renderer.Coarseness = 1;
        else if (Soften(Large)) { }
        else if (Renderer.OwnShadows) Renderer.OwnShadows = false;
        else if (!Soften(Usual) && !Soften(Small)) return;
        Log.Info($"Steps come late: pictures between them {Midway.On}, coarser by {Renderer.Coarseness}, own shadows {Renderer.OwnShadows}, pixels at most {Renderer.MostPixels}.");
    }

    /// <summary>Draws rooms with no more than so many pixels from now on. False when that changes nothing in this window.</summary>
    static bool Soften(int pixels)
    {
        if (pixels >= Math.Min(Renderer.MostPixels, Window.Size.X * Window.Size.Y)) return false;
        Renderer.MostPixels = pixels;
        return true;
    }
}
