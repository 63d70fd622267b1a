namespace Engine;

/// <summary>A late picture has missed steps: they are taken without being drawn, so that on a slow machine a second is a second, and
/// she stays with her music.</summary>
static class CatchUp
{
    /// <summary>The steps that make up for lost time may take this part of it. Otherwise, where steps alone are slower than real time,
    /// each catch-up would lead into a longer one.</summary>
    const double Share = 1 / 3.0;

    /// <summary>The step that is drawn may stand for what couldn't be made up, but not for more than the rules bear.</summary>
    const double LongestStep = 0.1;

    /// <summary>The step that is being taken isn't drawn.</summary>
    public static bool On { get; private set; }

    /// <summary>How many weren't drawn so far.</summary>
    public static int Steps { get; private set; }

    /// <summary>Seconds that couldn't be made up: the game has stood still for so long.</summary>
    public static double Lost { get; private set; }

    /// <summary>Takes all but the last step of so many seconds. Answers how many the last one stands for.</summary>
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
