namespace Engine;

/// A late picture has missed steps: they are taken without being drawn, so that on a slow machine a second is a second, and
/// she stays with her music.
static class CatchUp
{
    /// The steps that make up for lost time may take this part of it. Otherwise, where steps alone are slower than real time,
    /// each catch-up would lead into a longer one.
    const double Share = 1 / 3.0;

    /// The step that is drawn may stand for what couldn't be made up, but not for more than the rules bear.
    const double LongestStep = 0.1;

    /// The step that is being taken isn't drawn.
    public static bool On { get; private set; }

    /// How many weren't drawn so far.
    public static int Steps { get; private set; }

    /// Seconds that couldn't be made up: the game has stood still for so long.
    public static double Lost { get; private set; }

    /// Takes all but the last step of so many seconds. Answers how many the last one stands for.
    public static float Take(double seconds, Func<double> now, Action<float> step)
    {
        var left = Math.Max((int)Math.Round(seconds / Beat.Step), 1);
        var length = seconds / left;
        var end = now() + seconds * Share;
        On = true;
        for (; left > 1 && now() < end; left--)
        {
            Clock.Behind = (left - 1) * length;
            Input.Share = left;
            Steps++;
            step((float)length);
        }
        On = false;
        Clock.Behind = 0;
        Input.Share = 1;
        var last = Math.Min(left * length, LongestStep);
        Lost += left * length - last;
        return (float)last;
    }
}
