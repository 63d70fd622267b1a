using System.Runtime.InteropServices;
using System.Threading;

namespace Engine;

/// <summary>The window only tells what the mouse is doing when it is asked, and while a slow frame is drawn nobody asks. By then a
/// touchpad's tap is over, and a quick hand has long left what it took hold of. So a thread of its own watches where the
/// button went down and which way the mouse went from there. X11 tells of each press, Windows that there was one since it
/// was last asked, macOS how many there have been.</summary>
static unsafe class WatchedMouse
{
    // As Windows and macOS count: a key's state, the mouse as the hand holds it, clicks of any program.
    const int LeftKey = 1, RightKey = 2, ButtonsSwapped = 23, HandsOnly = 1, LeftDown = 1, LeftUp = 2;
    const int RawButtonPress = 15, RawButtonRelease = 16, RawMotion = 17, GenericEvent = 35, AllMasters = 1, LeftButton = 1;

    /// <summary>Milliseconds between two looks, and how many places are kept.</summary>
    const int Pause = 4, Longest = 500;

    static readonly Lock door = new();

    /// <summary>From press to release, in the system's pixels from the upper left corner.</summary>
    static readonly List<Vector2> way = [];

    static nint display;
    static Action? ask;
    static Func<Vector2>? place;

    /// <summary>In this order: the button is down; the window hasn't noticed that yet; it missed a whole click; it should know where that
    /// was.</summary>
    static bool held, begun, over, due;
    static uint downs, ups;

    public static void Listen()
    {
        try
        {
            if (OperatingSystem.IsLinux() && !ListenToScreen()) return;
            (ask, place) = OperatingSystem.IsWindows() ? (AskWindows, PlaceOnWindows) : OperatingSystem.IsMacOS() ? (AskMac, PlaceOnMac) : ((Action)AskScreen, (Func<Vector2>)PlaceOnScreen);
            // The click that started the game is none of ours.
            ask();
            place();
            (held, begun, over) = (false, false, false);
            way.Clear();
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
            display = 0;
            (ask, place) = (null, null);
            (held, begun, over, due) = (false, false, false, false);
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
            return due;
        }
    }

    /// <summary>Where the pressed mouse has been since the last call, or since the last press if that was later, seen from where it is now.</summary>
    public static Vector2[] Way()
    {
        lock (door)
        {
            if (place is null || way.Count == 0) return [];
            var now = place();
            Vector2[] steps = [.. way.Select(at => at - now)];
            way.Clear();
            return steps;
        }
    }

    static void Begin()
    {
        held = begun = true;
        way.Clear();
        Go();
    }

    static void Go()
    {
        if (held && way.Count < Longest && place!() is var at && (way.Count == 0 || way[^1] != at)) way.Add(at);
    }

    static void End()
    {
        Go();
        (held, over, begun) = (false, over | begun, false);
    }

    // ------------------------------------------------------------------ as each system tells it

    static void AskWindows()
    {
        var state = GetAsyncKeyState(GetSystemMetrics(ButtonsSwapped) != 0 ? RightKey : LeftKey);
        if ((state & 1) != 0) Begin();
        else Go();
        if (held && state >= 0) End();
    }

    static Vector2 PlaceOnWindows()
    {
        var at = stackalloc int[2];
        GetCursorPos(at);
        return new(at[0], at[1]);
    }

    static void AskMac()
    {
        var (down, up) = (CGEventSourceCounterForEventType(HandsOnly, LeftDown), CGEventSourceCounterForEventType(HandsOnly, LeftUp));
        if (down != downs) Begin();
        else Go();
        if (held && up != ups) End();
        (downs, ups) = (down, up);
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
            else if (((RawEvent*)cookie->Data)->Button == LeftButton)
            {
                if (cookie->Kind == RawButtonPress) Begin();
                else End();
            }
            XFreeEventData(display, cookie);
        }
        if (moved) Go();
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
    [DllImport("user32.dll")] static extern int GetSystemMetrics(int what);
    [DllImport("user32.dll")] static extern int GetCursorPos(int* place);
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
    [DllImport("libX11.so.6")] static extern int XQueryPointer(nint display, nuint window, out nuint root, out nuint child, out int x, out int y, out int besideX, out int besideY, out uint held);
    [DllImport("libXi.so.6")] static extern int XIQueryVersion(nint display, ref int major, ref int minor);
    [DllImport("libXi.so.6")] static extern int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
