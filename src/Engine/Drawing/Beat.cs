namespace Engine;

/// <summary>Which moment of a step each picture shows. Screens have a beat of their own; whatever it is, things move on by as much
/// from each picture to the next.</summary>
sealed class Beat
{
    public const double Step = 1.0 / Clock.FramesPerSecond;

    /// <summary>Where a screen can show more, each second or third of its pictures is a new one.</summary>
    const double MostPictures = 170;

    const double Tolerance = 0.001;

    /// <summary>So many seconds are made up after one late picture. More only where the picture before was late too: on a slow machine
    /// a second stays a second, but after a single standstill all goes on from where it was seen last.</summary>
    const double Once = 0.25, Longest = 1;

    double part = 1, made, before;

    /// <summary>How many steps pass from one picture to the next; with 1 nothing is shown between two steps.</summary>
    public double Stride { get; private set; } = 1;

    /// <summary>The time at which the next picture is due on the screen.</summary>
    public double Due { get; private set; }

    /// <summary>The next picture's place on the way of the step, from 0 to 1.</summary>
    public float Part => (float)Math.Clamp(part, 0, 1);

    /// <summary>After the next picture comes a step.</summary>
    public bool IsLast => part + Stride > 1 + Tolerance;

    /// <summary>The next picture belongs to the next step already: some came too late.</summary>
    public bool IsOver => part > 1 + Tolerance;

    /// <summary>Seconds that nothing has made up.</summary>
    public double Lost { get; private set; }

    public void Start(double now) => (Due, part, made, before) = (now, 1, 0, 0);

    /// <summary>For a screen that shows so many pictures a second. With each = 2 only every second one is made.</summary>
    public void Suit(int rate, int each = 1)
    {
        // Screens that nearly keep time with the steps do so altogether.
        var near = Math.Round(rate * Step) / Step;
        var pictures = Math.Abs(rate - near) <= 2 ? near : rate;
        Stride = Math.Min(Math.Ceiling(pictures / MostPictures) * each / (pictures * Step), 1);
    }

    /// <summary>Called when a picture has had its time: finds out when the next one is due, and which moment it shows.</summary>
    public void Pass(double now)
    {
        var time = Stride * Step;
        var late = now - Due;
        // Pictures that come too late for the screen's beat are left out.
        var missed = late < time / 2 ? 0 : Stride < 1 ? Math.Round(late / time) : late / time;
        // The rest is made up little by little, so that pictures find that beat.
        var shift = (late - missed * time) / 16;
        Due += (1 + missed) * time + shift;
        part += (1 + missed) * Stride;
        made += shift;
    }

    /// <summary>Begins a step. Answers how many seconds the steps before the next picture stand for.</summary>
    public double Begin()
    {
        part = Math.Max(part - 1, -Stride);
        var seconds = Math.Max(part, 1) * Step + made;
        (part, made) = (Math.Min(part, 1), 0);
        var most = Math.Clamp(2 * before, Once, Longest);
        before = seconds;
        Lost += Math.Max(seconds - most, 0);
        return Math.Clamp(seconds, Step / 2, most);
    }
}
