using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The mouse as Windows tells of it: which buttons are down, and whether one was pressed since the last question. Of
/// presses on the window its messages tell, too.</summary>
sealed unsafe class MouseOnWindows : SystemMouse
{
    /// <summary>Left, right, middle, and two beside the thumb.</summary>
    static readonly int[] keys = [1, 2, 4, 5, 6];

    /// <summary>Where a window keeps the function that hears its messages.</summary>
    const int Hearer = -4;

    /// <summary>The function that heard the window's messages before ours.</summary>
    static nint hearer;

    public override bool Begin()
    {
        hearer = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Hearer, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&HearMessage);
        return true;
    }

    public override void End()
    {
        if (hearer != 0) SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Hearer, hearer);
        hearer = 0;
    }

    public override void Ask()
    {
        WatchedMouse.Go();
        for (var i = 0; i < keys.Length; i++)
        {
            var state = GetAsyncKeyState(keys[i]);
            if ((state & 1) != 0) WatchedMouse.Press(1 << i);
            if (state >= 0) WatchedMouse.Lift(1 << i);
        }
    }

    public override Vector2 Place()
    {
        var at = stackalloc int[2];
        GetCursorPos(at);
        return new(at[0], at[1]);
    }

    public override bool HearsWindow => hearer != 0;

    public override Vector2 PlaceForWindow()
    {
        var mouse = Raylib.GetMousePosition();
        return OnScreen((nint)Raylib.GetWindowHandle(), (int)mouse.X, (int)mouse.Y);
    }

    /// <summary>Called for each of the window's messages, before the window itself hears of it.</summary>
    [UnmanagedCallersOnly]
    static nint HearMessage(nint window, uint message, nint first, nint second)
    {
        // Left, right, middle, and those beside the thumb.
        if (message is 0x201 or 0x204 or 0x207 or 0x20B) WatchedMouse.Told = OnScreen(window, (short)second, (short)(second >> 16));
        return CallWindowProcW(hearer, window, message, first, second);
    }

    static Vector2 OnScreen(nint window, int x, int y)
    {
        var at = stackalloc int[] { x, y };
        ClientToScreen(window, at);
        return new(at[0], at[1]);
    }

    [DllImport("user32.dll")] static extern short GetAsyncKeyState(int key);
    [DllImport("user32.dll")] static extern int GetCursorPos(int* place);
    [DllImport("user32.dll")] static extern int ClientToScreen(nint window, int* place);
    [DllImport("user32.dll")] static extern nint SetWindowLongPtrW(nint window, int what, nint value);
    [DllImport("user32.dll")] static extern nint CallWindowProcW(nint hearer, nint window, uint message, nint first, nint second);
}
