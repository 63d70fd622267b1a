using System.Runtime.InteropServices;
using System.Threading;
using Raylib_cs;

namespace Engine;

/// <summary>The window only tells what the mouse is doing when it is asked, and while a slow frame is drawn nobody asks. By then a
/// touchpad's tap is over, and a quick hand has long left what it took hold of. So a thread of its own watches where the
/// button went down and which way the mouse went from there. X11 tells of each press, Windows that there was one since it
/// was last asked, macOS how many there have been.</summary>
static unsafe class WatchedMouse
{
    const int RawButtonPress = 15, RawButtonRelease = 16, RawMotion = 17, GenericEvent = 35, AllMasters = 1;

    /// <summary>Left, right, middle, and two beside the thumb.</summary>
    static readonly int[] keysOnWindows = [1, 2, 4, 5, 6];

    /// <summary>Where a window on Windows keeps the function that hears its messages.</summary>
    const int Hearer = -4;

    /// <summary>A button goes down, and up: left, right, all others. Only what a hand does counts, but in any program.</summary>
    static readonly (int Down, int Up)[] eventsOnMac = [(1, 2), (3, 4), (25, 26)];
    const int HandsOnly = 1;

    /// <summary>X11 takes a notch for a press: of button 4 and those after it.</summary>
    static readonly Vector2[] wheel = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];
    const int FirstOfWheel = 4;

    /// <summary>Milliseconds between two looks, and how many places are kept.</summary>
    const int Pause = 4, Longest = 500;

    static readonly Lock door = new();

    /// <summary>From press to release, in the system's pixels from the upper left corner.</summary>
    static readonly List<Vector2> way = [];

    static nint display;
    static Action? ask;
    static Func<Vector2>? place;

    /// <summary>In this order: a button went down, and the window hasn't noticed that yet; it missed a whole click; it should know where
    /// that was.</summary>
    static bool begun, over, due;

    /// <summary>Windows: where a press was of which the window has heard since the last call. Some touch screens send a whole tap at once,
    /// and only as messages: for them no button ever seems to be down.</summary>
    static Vector2? told;

    /// <summary>Windows: the function that heard the window's messages before ours.</summary>
    static nint hearer;

    /// <summary>A bit for each button that is down.</summary>
    static int buttons;
    static readonly (uint Downs, uint Ups)[] counted = new (uint, uint)[eventsOnMac.Length];

    static Vector2 turned;
    static bool hearsWheel;

    public static void Listen()
    {
        try
        {
            if (OperatingSystem.IsLinux() && !ListenToScreen()) return;
            (ask, place) = OperatingSystem.IsWindows() ? (AskWindows, PlaceOnWindows) : OperatingSystem.IsMacOS() ? (AskMac, PlaceOnMac) : ((Action)AskScreen, (Func<Vector2>)PlaceOnScreen);
            // The click that started the game is none of ours.
            ask();
            place();
            (begun, over, buttons) = (false, false, 0);
            way.Clear();
            if (OperatingSystem.IsWindows()) hearer = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Hearer, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&HearMessage);
            new Thread(Watch) { IsBackground = true, Name = "Mouse" }.Start(ask);
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { Stop(); }
    }

    static bool ListenToScreen()
    {
        display = XOpenDisplay(0);
        int major = 2, minor = 2;
        if (display == 0 || XIQueryVersion(display, ref major, ref minor) != 0)
        {
            Stop();
            return false;
        }
        var bits = stackalloc byte[] { 0, 1 << RawButtonPress - 8, 1 << RawButtonRelease - 16 | 1 << RawMotion - 16, 0 };
        var mask = new EventMask { Device = AllMasters, Length = 4, Bits = bits };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        XFlush(display);
        return true;
    }

    public static void Stop()
    {
        lock (door)
        {
            if (display != 0) XCloseDisplay(display);
            if (hearer != 0) SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Hearer, hearer);
            (display, hearer) = (0, 0);
            (ask, place) = (null, null);
            (begun, over, due, buttons) = (false, false, false, 0);
            (hearsWheel, turned) = (false, default);
            way.Clear();
        }
    }

    static void Watch(object? mine)
    {
        while (true)
        {
            lock (door)
            {
                if (ask != (Action?)mine) return;
                ask!();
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
            due = over;
            over = false;
            ask?.Invoke();
            if (down) (begun, over, due) = (false, false, false);
            else if (hearer != 0) due = told != null;
            if (told is { } first)
            {
                // Whatever else was seen of it is the same click, but the message knows best where that began.
                (begun, over) = (false, false);
                if (way.Count > 0) way[0] = first;
                else way.Add(first);
                told = null;
            }
            // Nobody holds anything: the next finger has a way of its own.
            if (!down && !due && !begun && !over && buttons == 0) way.Clear();
            // What the window was told concerns it, wherever the mouse rests. All others tell of clicks in any program.
            return due && (hearer != 0 || Raylib.IsCursorOnScreen());
        }
    }

    /// <summary>Where the pressed mouse has been since the last call, or since the last press if that was later, seen from where it is now.</summary>
    public static Vector2[] Way()
    {
        lock (door)
        {
            if (place is null || way.Count == 0) return [];
            var now = hearer != 0 ? PlaceForWindow() : place();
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
            ask?.Invoke();
            var all = turned;
            turned = default;
            return !hearsWheel ? last : Raylib.IsCursorOnScreen() ? all : default;
        }
    }

    /// <summary>The hand takes hold with the first button, and lets go with the last.</summary>
    static void Press(int button)
    {
        buttons |= button;
        if (buttons != button) return;
        begun = true;
        way.Clear();
        Go();
    }

    static void Lift(int button)
    {
        if (buttons == button)
        {
            Go();
            (over, begun) = (over | begun, false);
        }
        buttons &= ~button;
    }

    static void Go()
    {
        if (buttons != 0 && way.Count < Longest && place!() is var at && (way.Count == 0 || way[^1] != at)) way.Add(at);
    }

    // ------------------------------------------------------------------ as each system tells it

    static void AskWindows()
    {
        Go();
        for (var i = 0; i < keysOnWindows.Length; i++)
        {
            var state = GetAsyncKeyState(keysOnWindows[i]);
            if ((state & 1) != 0) Press(1 << i);
            if (state >= 0) Lift(1 << i);
        }
    }

    static Vector2 PlaceOnWindows()
    {
        var at = stackalloc int[2];
        GetCursorPos(at);
        return new(at[0], at[1]);
    }

    /// <summary>Where the window believes the mouse to be: while that rests outside, it isn't there.</summary>
    static Vector2 PlaceForWindow()
    {
        var mouse = Raylib.GetMousePosition();
        var at = stackalloc int[] { (int)mouse.X, (int)mouse.Y };
        ClientToScreen((nint)Raylib.GetWindowHandle(), at);
        return new(at[0], at[1]);
    }

    /// <summary>Called for each of the window's messages, before the window itself hears of it.</summary>
    [UnmanagedCallersOnly]
    static nint HearMessage(nint window, uint message, nint first, nint second)
    {
        // Left, right, middle, and those beside the thumb.
        if (message is 0x201 or 0x204 or 0x207 or 0x20B)
        {
            var at = stackalloc int[] { (short)second, (short)(second >> 16) };
            ClientToScreen(window, at);
            told = new(at[0], at[1]);
        }
        return CallWindowProcW(hearer, window, message, first, second);
    }

    static void AskMac()
    {
        Go();
        for (var i = 0; i < counted.Length; i++)
        {
            var now = (Downs: CGEventSourceCounterForEventType(HandsOnly, eventsOnMac[i].Down), Ups: CGEventSourceCounterForEventType(HandsOnly, eventsOnMac[i].Up));
            if (now.Downs != counted[i].Downs) Press(1 << i);
            if (now.Ups != counted[i].Ups) Lift(1 << i);
            counted[i] = now;
        }
    }

    static Vector2 PlaceOnMac()
    {
        var now = CGEventCreate(0);
        var at = CGEventGetLocation(now);
        if (now != 0) CFRelease(now);
        return new((float)at.X, (float)at.Y);
    }

    static void AskScreen()
    {
        var happened = stackalloc byte[192];
        var moved = false;
        while (XPending(display) > 0)
        {
            XNextEvent(display, happened);
            var cookie = (Cookie*)happened;
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0) continue;
            if (cookie->Kind == RawMotion) moved = true;
            else Hear(((RawEvent*)cookie->Data)->Button, cookie->Kind == RawButtonPress);
            XFreeEventData(display, cookie);
        }
        if (moved) Go();
    }

    static void Hear(int button, bool down)
    {
        // Some desktops exchange buttons to turn the wheel's direction.
        var meant = stackalloc byte[256];
        if (XGetPointerMapping(display, meant, 256) >= button) button = meant[button - 1];
        if (button - FirstOfWheel is >= 0 and < 4 and var notch)
        {
            hearsWheel = true;
            if (down) turned += wheel[notch];
        }
        else if (down) Press(1 << button);
        else Lift(1 << button);
    }

    static Vector2 PlaceOnScreen()
    {
        XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out var x, out var y, out _, out _, out _);
        return new(x, y);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public uint Number;
        public void* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Spot
    {
        public double X, Y;
    }

    [DllImport("user32.dll")] static extern short GetAsyncKeyState(int key);
    [DllImport("user32.dll")] static extern int GetCursorPos(int* place);
    [DllImport("user32.dll")] static extern int ClientToScreen(nint window, int* place);
    [DllImport("user32.dll")] static extern nint SetWindowLongPtrW(nint window, int what, nint value);
    [DllImport("user32.dll")] static extern nint CallWindowProcW(nint hearer, nint window, uint message, nint first, nint second);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern uint CGEventSourceCounterForEventType(int source, int kind);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern nint CGEventCreate(nint source);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern Spot CGEventGetLocation(nint told);
    [DllImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")] static extern void CFRelease(nint thing);
    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] static extern nuint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] static extern int XFlush(nint display);
    [DllImport("libX11.so.6")] static extern int XPending(nint display);
    [DllImport("libX11.so.6")] static extern int XNextEvent(nint display, void* happened);
    [DllImport("libX11.so.6")] static extern int XGetEventData(nint display, Cookie* cookie);
    [DllImport("libX11.so.6")] static extern void XFreeEventData(nint display, Cookie* cookie);
    [DllImport("libX11.so.6")] static extern int XGetPointerMapping(nint display, byte* meant, int count);
    [DllImport("libX11.so.6")] static extern int XQueryPointer(nint display, nuint window, out nuint root, out nuint child, out int x, out int y, out int besideX, out int besideY, out uint held);
    [DllImport("libXi.so.6")] static extern int XIQueryVersion(nint display, ref int major, ref int minor);
    [DllImport("libXi.so.6")] static extern int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
