using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Two fingers on a trackpad turn the wheel a hundred times a second, and of all turns since the last look the window only
/// tells the last. So Windows and macOS are asked for each one before the window hears of it; X11 tells the watched mouse.</summary>
static unsafe class Wheel
{
    // As Windows counts: messages, their place among a message's values, and a notch.
    const int Turned = 0x20A, TurnedAside = 0x20E, Values = 2, Remove = 1;
    const float WindowsNotch = 120;

    // As macOS counts: the kind of event, and points that the fingers go. For a notch a list moves by as many.
    const int Scrolled = 1 << 22;
    const float MacNotch = 130;

    const string Objects = "/usr/lib/libobjc.A.dylib", Foundation = "/System/Library/Frameworks/Foundation.framework/Foundation";

    static Func<Vector2>? take;

    public static void Listen()
    {
        take = OperatingSystem.IsWindows() ? TakeFromWindows : OperatingSystem.IsMacOS() ? TakeFromMac : null;
        Take();
    }

    /// <summary>To be called before every look at the window's events.</summary>
    public static void Take()
    {
        try
        {
            if (take?.Invoke() is { } notches && notches != default) Input.TurnWheel(notches);
        }
        // The window's last turns must do.
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { take = null; }
    }

    static Vector2 TakeFromWindows()
    {
        var message = stackalloc nint[8];
        var window = (nint)Raylib.GetWindowHandle();
        var notches = Vector2.Zero;
        while (PeekMessageW(message, window, Turned, Turned, Remove) != 0) notches.Y += Amount();
        while (PeekMessageW(message, window, TurnedAside, TurnedAside, Remove) != 0) notches.X -= Amount();
        return notches;

        float Amount() => (short)(message[Values] >> 16) / WindowsNotch;
    }

    static Vector2 TakeFromMac()
    {
        var notches = Vector2.Zero;
        var pool = objc_autoreleasePoolPush();
        var game = Ask(objc_getClass("NSApplication"), sel_registerName("sharedApplication"));
        var now = Ask(objc_getClass("NSDate"), sel_registerName("distantPast"));
        var mode = *(nint*)NativeLibrary.GetExport(NativeLibrary.Load(Foundation), "NSDefaultRunLoopMode");
        while (AskForNext(game, sel_registerName("nextEventMatchingMask:untilDate:inMode:dequeue:"), Scrolled, now, mode, Remove) is not 0 and var turn)
        {
            var way = new Vector2((float)Measure(turn, sel_registerName("scrollingDeltaX")), (float)Measure(turn, sel_registerName("scrollingDeltaY")));
            // A plain mouse tells lines, and of a slow notch only a tenth of one.
            notches += (byte)Ask(turn, sel_registerName("hasPreciseScrollingDeltas")) != 0 ? way / MacNotch : new(MathF.Sign(way.X), MathF.Sign(way.Y));
        }
        objc_autoreleasePoolPop(pool);
        return notches;
    }

    [DllImport("user32.dll")] static extern int PeekMessageW(nint* message, nint window, uint from, uint to, uint how);
    [DllImport(Objects)] static extern nint objc_autoreleasePoolPush();
    [DllImport(Objects)] static extern void objc_autoreleasePoolPop(nint pool);
    [DllImport(Objects)] static extern nint objc_getClass(string name);
    [DllImport(Objects)] static extern nint sel_registerName(string name);
    [DllImport(Objects, EntryPoint = "objc_msgSend")] static extern nint Ask(nint thing, nint what);
    [DllImport(Objects, EntryPoint = "objc_msgSend")] static extern double Measure(nint thing, nint what);
    [DllImport(Objects, EntryPoint = "objc_msgSend")] static extern nint AskForNext(nint game, nint what, nint kinds, nint until, nint mode, nint remove);
}
