using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The mouse as macOS tells of it: how often each button has gone down and up.</summary>
sealed class MouseOnMac : SystemMouse
{
    /// <summary>A button goes down, and up: left, right, all others. Only what a hand does counts, but in any program.</summary>
    static readonly (int Down, int Up)[] events = [(1, 2), (3, 4), (25, 26)];
    const int HandsOnly = 1;

    static readonly (uint Downs, uint Ups)[] counted = new (uint, uint)[events.Length];

    public override void Ask()
    {
        WatchedMouse.Go();
        for (var i = 0; i < counted.Length; i++)
        {
            var now = (Downs: CGEventSourceCounterForEventType(HandsOnly, events[i].Down), Ups: CGEventSourceCounterForEventType(HandsOnly, events[i].Up));
            if (now.Downs != counted[i].Downs) WatchedMouse.Press(1 << i);
            if (now.Ups != counted[i].Ups) WatchedMouse.Lift(1 << i);
            counted[i] = now;
        }
    }

    public override Vector2 Place()
    {
        var now = CGEventCreate(0);
        var at = CGEventGetLocation(now);
        if (now != 0) CFRelease(now);
        return new((float)at.X, (float)at.Y);
    }

    /// <summary>The library takes the mouse for outside until it has once left the window and come back.</summary>
    public override bool OverWindow
    {
        get
        {
            var at = Place() - Raylib.GetWindowPosition();
            return at is { X: >= 0, Y: >= 0 } && at.X < Raylib.GetScreenWidth() && at.Y < Raylib.GetScreenHeight();
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Spot
    {
        public double X, Y;
    }

    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern uint CGEventSourceCounterForEventType(int source, int kind);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern nint CGEventCreate(nint source);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")] static extern Spot CGEventGetLocation(nint told);
    [DllImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")] static extern void CFRelease(nint thing);
}
