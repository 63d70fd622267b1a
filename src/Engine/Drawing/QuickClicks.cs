using System.Runtime.InteropServices;

namespace Engine;

/// The window only tells whether the mouse button is down when it is asked. A touchpad's tap, or a click while a slow frame
/// is drawn, is over by then. Under X11 the screen itself remembers such clicks; elsewhere we do without.
static unsafe class QuickClicks
{
    const int RawButtonPress = 15, RawButtonRelease = 16, GenericEvent = 35, AllMasters = 1, LeftButton = 1;

    static nint display;
    static bool begun, over, due;

    public static void Listen()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            display = XOpenDisplay(0);
            int major = 2, minor = 2;
            if (display == 0 || XIQueryVersion(display, ref major, ref minor) != 0) { Stop(); return; }
            var bits = stackalloc byte[] { 0, 1 << RawButtonPress - 8, 1 << RawButtonRelease - 16, 0 };
            var mask = new EventMask { Device = AllMasters, Length = 4, Bits = bits };
            XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            XFlush(display);
        }
        catch (DllNotFoundException)
        {
            Stop();
        }
    }

    public static void Stop()
    {
        if (display != 0) XCloseDisplay(display);
        (display, begun, over, due) = (0, false, false, false);
    }

    /// Was there a click since the last call that the window didn't notice? It is told one call late, when the window
    /// surely knows where the mouse was.
    public static bool Missed(bool down)
    {
        if (display == 0) return false;
        due = over;
        over = false;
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
        if (down) (begun, over, due) = (false, false, false);
        return due;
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
