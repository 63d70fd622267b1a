namespace Engine;

/// Keeps the game moving on slow machines: when most steps come late, it gives up what is seen least, one thing after the
/// other. What was given up doesn't come back before the next start, so that nothing flickers.
static class Pace
{
    static int steps, late;

    /// Seconds that the last step took, with all its pictures.
    public static void Watch(float seconds)
    {
        // Pictures between the steps must never cost a step.
        var (watched, slow, most) = Midway.On ? (30, 1.1f, 0.5f) : (90, 1.3f, 0.8f);
        steps++;
        if (seconds > slow / Clock.FramesPerSecond) late++;
        if (steps < watched) return;
        if (late > watched * most) GiveUp();
        (steps, late) = (0, 0);
    }

    static void GiveUp()
    {
        if (Midway.On) Timetable.ShowFewer();
        else if (Renderer.OwnShadows) Renderer.OwnShadows = false;
        else if (Renderer.Coarseness == 0) Renderer.Coarseness = 1;
        else if (Renderer.SmoothEdges) Renderer.SmoothEdges = false;
        else return;
        Log.Info($"Steps come late: pictures between them {Midway.On}, own shadows {Renderer.OwnShadows}, coarser by {Renderer.Coarseness}, smooth edges {Renderer.SmoothEdges}.");
    }
}
