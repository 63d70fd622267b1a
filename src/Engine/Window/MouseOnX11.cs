/*
 * Listens to the mouse over a connection to the X server of its own. Begin opens it and selects
 * raw button and motion events on the root window, so they come in wherever the pointer is; Ask
 * empties the queue and passes what it finds to WatchedMouse, while Place asks the server
 * directly. Ask and Place use the display that Begin opened, so Begin must have succeeded before
 * them, and End closes it.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The mouse as X11 tells of it: each press, release and notch of the wheel, wherever on the screen.</summary>
sealed unsafe class MouseOnX11 : SystemMouse
{
    const int RawButtonPress = 15, RawButtonRelease = 16, RawMotion = 17, GenericEvent = 35, AllMasters = 1;

    /// <summary>X11 takes a notch for a press: of button 4 and those after it.</summary>
    static readonly Vector2[] wheel = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];
    const int FirstOfWheel = 4;

    nint display;

    public override bool Begin()
    {
        display = XOpenDisplay(0);
        int major = 2, minor = 2;
        if (display == 0 || XIQueryVersion(display, ref major, ref minor) != 0) return false;
        // Event n is bit n % 8 of byte n / 8: 15 gives 1 << 7 in the second byte, 16 and 17 give 1
        // and 2 in the third.
        var bits = stackalloc byte[] { 0, 1 << RawButtonPress - 8, 1 << RawButtonRelease - 16 | 1 << RawMotion - 16, 0 };
        var mask = new EventMask { Device = AllMasters, Length = 4, Bits = bits };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        // Xlib gathers requests before it sends them; this sends the selection at once.
        XFlush(display);
        return true;
    }

    public override void End()
    {
        if (display != 0) XCloseDisplay(display);
    }

    public override void Ask()
    {
        // Room for a whole XEvent: 24 longs of 8 bytes.
        var happened = stackalloc byte[192];
        var moved = false;
        // XNextEvent would block on an empty queue, so XPending is asked first.
        while (XPending(display) > 0)
        {
            XNextEvent(display, happened);
            var cookie = (Cookie*)happened;
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0) continue;
            if (cookie->Kind == RawMotion) moved = true;
            else Hear(((RawEvent*)cookie->Data)->Button, cookie->Kind == RawButtonPress);
            // XGetEventData has allocated the data, so it is freed here, after its last use.
            XFreeEventData(display, cookie);
        }
        if (moved) WatchedMouse.Go();
    }

    void Hear(int button, bool down)
    {
        // Some desktops exchange buttons to turn the wheel's direction.
        var meant = stackalloc byte[256];
        // Raw events carry the physical button, and the mapping, counted from 1, gives the logical
        // one. With 4 and 5 exchanged, a physical 4 becomes 5, which is notch 1 and turns by (0,
        // -1).
        if (XGetPointerMapping(display, meant, 256) >= button) button = meant[button - 1];
        // Buttons 4 to 7 become notches 0 to 3, and their release passes a zero turn. Other
        // buttons keep X's number as their bit: button 1 is 1 << 1.
        if (button - FirstOfWheel is >= 0 and < 4 and var notch) WatchedMouse.Turn(down ? wheel[notch] : default);
        else if (down) WatchedMouse.Press(1 << button);
        else WatchedMouse.Lift(1 << button);
    }

    public override Vector2 Place()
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

    /// <summary>
    /// The start of Xlib's XIRawEvent, as far as the button. It is read through Xlib's pointer, so
    /// order and width of the fields must match the C struct.
    /// </summary>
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
    [DllImport("libX11.so.6")] static extern int XGetPointerMapping(nint display, byte* meant, int count);
    [DllImport("libX11.so.6")] static extern int XQueryPointer(nint display, nuint window, out nuint root, out nuint child, out int x, out int y, out int besideX, out int besideY, out uint held);
    [DllImport("libXi.so.6")] static extern int XIQueryVersion(nint display, ref int major, ref int minor);
    [DllImport("libXi.so.6")] static extern int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
