using System.Threading;

namespace Engine;

/// <summary>The window only tells what the mouse is doing when it is asked, and while a slow frame is drawn nobody asks. By then a
/// touchpad's tap is over, and a quick hand has long left what it took hold of. So a thread of its own watches where the
/// button went down and which way the mouse went from there. Each system tells that in its own way.</summary>
static class WatchedMouse
{
    /// <summary>Milliseconds between two looks, and how many places are kept.</summary>
    const int Pause = 4, Longest = 500;

    static readonly Lock door = new();

    /// <summary>From press to release, in the system's pixels from the upper left corner.</summary>
    static readonly List<Vector2> way = [];

    static SystemMouse? system;

    /// <summary>In this order: a button went down, and the window hasn't noticed that yet; it missed a whole click; it should know where
    /// that was.</summary>
    static bool begun, over, due;

    /// <summary>Only Windows: where a press was of which the window has heard since the last call. Some touch screens send a whole tap at
    /// once, and only as messages: for them no button ever seems to be down.</summary>
    public static Vector2? Told { private get; set; }

    /// <summary>A bit for each button that is down.</summary>
    static int buttons;

    /// <summary>What the wheel has turned since the last call; nothing where it can't be heard.</summary>
    static Vector2? turned;

    public static void Listen()
    {
        try
        {
            system = OperatingSystem.IsWindows() ? new MouseOnWindows() : OperatingSystem.IsMacOS() ? new MouseOnMac() : new MouseOnX11();
            if (!system.Begin())
            {
                Stop();
                return;
            }
            // The click that started the game is none of ours.
            system.Ask();
            // What this system lacks is missed here, and not by the thread.
            system.Place();
            (begun, over, buttons) = (false, false, 0);
            way.Clear();
            new Thread(Watch) { IsBackground = true, Name = "Mouse" }.Start(system);
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { Stop(); }
    }

    public static void Stop()
    {
        lock (door)
        {
            system?.End();
            system = null;
            (begun, over, due, buttons) = (false, false, false, 0);
            turned = null;
            way.Clear();
        }
    }

    static void Watch(object? mine)
    {
        while (true)
        {
            lock (door)
            {
                if (system != mine) return;
                system!.Ask();
            }
            Thread.Sleep(Pause);
        }
    }

    /// <summary>Was there a click since the last call that the window didn't notice? It is told one call late, when the window
    /// surely knows where the mouse was.</summary>
    public static bool Missed(bool down)
    {
        lock (door)
        {
            var hearsWindow = system is { HearsWindow: true };
            due = over;
            over = false;
            system?.Ask();
            if (down) (begun, over, due) = (false, false, false);
            else if (hearsWindow) due = Told != null;
            if (Told is { } first)
            {
                // Whatever else was seen of it is the same click, but the message knows best where that began.
                (begun, over) = (false, false);
                if (way.Count > 0) way[0] = first;
                else way.Add(first);
                Told = null;
            }
            // Nobody holds anything: the next finger has a way of its own.
            if (!down && !due && !begun && !over && buttons == 0) way.Clear();
            // What the window was told concerns it, wherever the mouse rests.
            return due && (hearsWindow || system is { OverWindow: true });
        }
    }

    /// <summary>Where the pressed mouse has been since the last call, or since the last press if that was later, seen from where it is now.</summary>
    public static Vector2[] Way()
    {
        lock (door)
        {
            if (system is null || way.Count == 0) return [];
            var now = system.PlaceForWindow();
            Vector2[] steps = [.. way.Select(at => at - now)];
            way.Clear();
            return steps;
        }
    }

    /// <summary>Of all turns of the wheel since its last look the window only tells the last. Answers their sum where it can be heard.</summary>
    public static Vector2 Turned(Vector2 last)
    {
        lock (door)
        {
            system?.Ask();
            if (turned is not { } all) return last;
            turned = Vector2.Zero;
            return system is { OverWindow: true } ? all : default;
        }
    }

    // ------------------------------------------------------------------ what the system tells

    /// <summary>The hand takes hold with the first button, and lets go with the last.</summary>
    public static void Press(int button)
    {
        buttons |= button;
        if (buttons != button) return;
        begun = true;
        way.Clear();
        Go();
    }

    public static void Lift(int button)
    {
        if (buttons == button)
        {
            Go();
            (over, begun) = (over | begun, false);
        }
        buttons &= ~button;
    }

    /// <summary>The mouse has gone on, or may have: that matters only while it is pressed.</summary>
    public static void Go()
    {
        if (buttons != 0 && way.Count < Longest && system!.Place() is var at && (way.Count == 0 || way[^1] != at)) way.Add(at);
    }

    /// <summary>Also without a notch this says that the wheel can be heard.</summary>
    public static void Turn(Vector2 notches) => turned = (turned ?? Vector2.Zero) + notches;
}
