using System.Runtime.InteropServices;

namespace Engine;

/// The window only tells whether the mouse button is down when it is asked. A touchpad's tap, or a click while a slow frame
/// is drawn, is over by then. The system itself remembers such clicks: X11 tells of each, Windows that there was one since
/// it was last asked, macOS how many there have been.
static unsafe class QuickClicks
{
    // As Windows and macOS count: a key's state, the mouse as the hand holds it, clicks of any program.
    const int LeftKey = 1, RightKey = 2, ButtonsSwapped = 23, HandsOnly = 1, LeftDown = 1, LeftUp = 2;
    const int RawButtonPress = 15, RawButtonRelease = 16, GenericEvent = 35, AllMasters = 1, LeftButton = 1;

    static nint display;
    static Action? ask;
    static bool begun, over, due;
    static uint downs, ups;

    public static void Listen()
    {
        try
        {
            if (OperatingSystem.IsLinux() && !ListenToScreen()) return;
            ask = OperatingSystem.IsWindows() ? AskWindows : OperatingSystem.IsMacOS() ? AskMac : AskScreen;
            // The click that started the game is none of ours.
            ask();
            (begun, over) = (false, false);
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
        var bits = stackalloc byte[] { 0, 1 << RawButtonPress - 8, 1 << RawButtonRelease - 16, 0 };
        var mask = new EventMask { Device = AllMasters, Length = 4, Bits = bits };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        XFlush(display);
        return true;
    }

    public static void Stop()
    {
        if (display != 0) XCloseDisplay(display);
        display = 0;
        ask = null;
        begun = false;
        over = false;
        due = false;
    }

    /// Was there a click since the last call that the window didn't notice? It is told one call late, when the window
    /// surely knows where the mouse was.
    public static bool Missed(bool down)
    {
        due = over;
        over = false;
        ask?.Invoke();
        if (down) (begun, over, due) = (false, false, false);
        return due;
    }

    static void AskWindows()
    {
        var state = GetAsyncKeyState(GetSystemMetrics(ButtonsSwapped) != 0 ? RightKey : LeftKey);
        begun |= (state & 1) != 0;
        if (begun && state >= 0) (over, begun) = (true, false);
    }

    static void AskMac()
    {
        var (down, up) = (CGEventSourceCounterForEventType(HandsOnly, LeftDown), CGEventSourceCounterForEventType(HandsOnly, LeftUp));
        begun |= down != downs;
        if (begun && up != ups) (over, begun) = (true, false);
        (downs, ups) = (down, up);
    }

    static void AskScreen()
    {
        var happened = stackalloc byte[192];
        while (XPending(display) > 0)
        {
            XNextEvent(display, happened);
            var cookie = (Cookie*)happened;
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0) continue;
            if (((RawEvent*)cookie->Data)->Button == LeftButton)
            {
                if (cookie->Kind == RawButtonPress) begun = true;
                else (over, begun) = (over | begun, false);
            }
            XFreeEventData(display, cookie);
        }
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

    [DllImport("user32.dll")] static extern short GetAsyncKeyState(int key);
    [DllImport("user32.dll")] static extern int GetSystemMetrics(int what);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern uint CGEventSourceCounterForEventType(int source, int kind);
    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] static extern nuint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] static extern int XFlush(nint display);
    [DllImport("libX11.so.6")] static extern int XPending(nint display);
    [DllImport("libX11.so.6")] static extern int XNextEvent(nint display, void* happened);
    [DllImport("libX11.so.6")] static extern int XGetEventData(nint display, Cookie* cookie);
    [DllImport("libX11.so.6")] static extern void XFreeEventData(nint display, Cookie* cookie);
    [DllImport("libXi.so.6")] static extern int XIQueryVersion(nint display, ref int major, ref int minor);
    [DllImport("libXi.so.6")] static extern int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
