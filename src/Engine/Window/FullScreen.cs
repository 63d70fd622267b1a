using Raylib_cs;

namespace Engine;

/// <summary>F11: the window fills its screen, and follows it when that changes its size or goes away.</summary>
public static class FullScreen
{
    /// <summary>The screen that it fills, and the one on which it was a window.</summary>
    static Box filled, home;

    static Box Screen
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            var corner = Raylib.GetMonitorPosition(monitor);
            return new(corner, corner + new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)));
        }
    }

    /// <summary>Gives back the window. False when it fills no screen.</summary>
    public static bool Leave()
    {
        if (!Window.IsOpen || !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) return false;
        Toggle();
        return true;
    }

    internal static void Toggle()
    {
        var here = Screen;
        Raylib.ToggleBorderlessWindowed();
        if (Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) filled = home = here;
        // Its old place may lie on no screen any more.
        else if (here != home) Window.FitToScreen();
    }

    /// <summary>Asks once for each change: a desktop may have its reasons to refuse.</summary>
    internal static void Follow()
    {
        if (!Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) || Raylib.IsWindowMinimized() || Screen is var now && now == filled) return;
        filled = now;
        Raylib.SetWindowPosition((int)now.Min.X, (int)now.Min.Y);
        Raylib.SetWindowSize((int)now.Size.X, (int)now.Size.Y);
    }
}
