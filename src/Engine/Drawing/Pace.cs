namespace Engine;

/// Keeps the game moving on slow machines: when most frames come late, it gives up beauty step by step. What was given
/// up doesn't come back before the next start, so that nothing flickers.
static class Pace
{
    const int FramesWatched = 90;

    static int frames, late;

    /// Seconds that the last frame took.
    public static void Watch(float seconds)
    {
        frames++;
        if (seconds > 1.3f / Clock.FramesPerSecond) late++;
        if (frames < FramesWatched) return;
        if (late > FramesWatched * 0.8f) GiveUp();
        (frames, late) = (0, 0);
    }

    static void GiveUp()
    {
        if (Renderer.OwnShadows) Renderer.OwnShadows = false;
        else if (Renderer.Coarseness == 0) Renderer.Coarseness = 1;
        else if (Renderer.SmoothEdges) Renderer.SmoothEdges = false;
        else return;
        Log.Info($"Frames come late: own shadows {Renderer.OwnShadows}, coarser by {Renderer.Coarseness}, smooth edges {Renderer.SmoothEdges}.");
    }
}
