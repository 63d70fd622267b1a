using System.Runtime.InteropServices;
using System.Threading;
using Raylib_cs;

namespace Engine;

/// <summary>The game's window. Everything else works the same without it, only that nothing is seen.</summary>
public static class Window
{
    static Vector2 size = new(1280, 720);

    public static bool IsOpen { get; private set; }

    /// <summary>How many have come onto the screen since the start.</summary>
    public static int Pictures { get; private set; }

    /// <summary>In pixels. Without a window: the size that cameras and canvases count with.</summary>
    public static Vector2 Size
    {
        get => IsOpen ? new(Math.Max(1, Raylib.GetRenderWidth()), Math.Max(1, Raylib.GetRenderHeight())) : size;
        set
        {
            size = value;
            if (IsOpen) Raylib.SetWindowSize((int)value.X, (int)value.Y);
        }
    }

    /// <summary>How many pixels of the picture lie on an inch of the screen. That is what the screen says, which may be nonsense; 0 when
    /// it says nothing.</summary>
    public static float DotsPerInch
    {
        get
        {
            if (!IsOpen) return 0;
            var monitor = Raylib.GetCurrentMonitor();
            return Raylib.GetMonitorPhysicalHeight(monitor) is > 0 and var millimetres ? Raylib.GetMonitorHeight(monitor) * 25.4f / millimetres * Size.Y / Math.Max(1, Raylib.GetScreenHeight()) : 0;
        }
    }

    /// <summary>Opens the window. Answers null, or one sentence that says why it can't and what to do, which the game knows in its
    /// languages.</summary>
    public static string? Open(string title, Picture? icon = null, Vector2? wanted = null)
    {
        if (IsOpen) return null;
        var display = FindDisplay();
        if (display == 0) return WhyNoScreen();

        try { Raylib.SetTraceLogLevel(TraceLogLevel.Warning); }
        catch (DllNotFoundException fault) when (IsForNewerSystem(fault)) { return "This Linux is too old for the game."; }
        unsafe { Raylib.SetTraceLogCallback(&HearLibrary); }
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        Raylib.InitWindow((int)(wanted ?? size).X, (int)(wanted ?? size).Y, title);
        if (display > 0) XCloseDisplay(display);
        if (!Raylib.IsWindowReady()) return NoGraphics;

        IsOpen = true;
        if (wanted is null) FitToScreen();
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (icon != null) ShowIcon(icon);
        ShowDark(fits: wanted is null);
        var offset = Clock.RealTime - Raylib.GetTime();
        Clock.Now = () => offset + Raylib.GetTime();
        Stage.Draw += Timetable.Draw;
        WatchedMouse.Listen();
        Wheel.Listen();
        TouchScreen.TellAtOnce();
        return null;
    }

    /// <summary>Only now that it has its size and place: what it grew by would stay white until the title comes.</summary>
    static void ShowDark(bool fits)
    {
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Only of a window that was seen does Windows know the size to give back.
        if (fits && OperatingSystem.IsWindows()) FillLowScreen();
        // Some drivers learn only with the next picture how large the window has become.
        for (var picture = 0; picture < 3; picture++)
        {
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>What is said when the computer can't draw.</summary>
    public static string NoGraphics { get; set; } = "This computer has no driver for OpenGL 3.3 or later.";

    /// <summary>Without a driver the library crashes right after its first complaint, so the game ends before that.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static unsafe void HearLibrary(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        // Sounds says it once, and not after each look for a device.
        if (text.StartsWith("AUDIO: Failed to ")) return;
        Log.Warning(text);
        if (IsOpen || !IsNoDriver(text)) return;
        Log.Print(Console.Error, NoGraphics);
        if (OperatingSystem.IsWindows()) Notice.Show("Starleap", NoGraphics);
        Environment.Exit(1);
    }

    /// <summary>There is no such interface, no such version, no such pixels; or the driver's own part on Windows fails, and not only in tidying
    /// up.</summary>
    static bool IsNoDriver(string text) =>
        text.StartsWith("GLFW: Error: 6554") && (text[17] is '2' or '3' or '5' || text.Contains("WGL: Failed to ") && !text.Contains("to clear"));

    /// <summary>Another window may cover this one, or lie beside it while a child watches: that can't be told apart. But so many seconds after the
    /// last finger every show and every film has ended, and the game only waits. Then it naps before each picture, and makes up the steps.</summary>
    const double LongestFilm = 300, Nap = 0.2;

    /// <summary>Runs the game until the player closes the window or the game quits.</summary>
    public static void Run()
    {
        Sounds.OpenDevice();
        Timetable.Start();
        var focused = true;
        var used = Raylib.GetTime();
        while (!Stage.QuitWanted)
        {
            if (focused != Raylib.IsWindowFocused())
            {
                Stage.TellFocus(focused = !focused);
                if (!focused) Input.LetGo();
            }
            Stage.TellPause(Raylib.IsWindowMinimized());
            if (OneGame.IsCalled()) ComeForward();
            if (focused || Input.Touches.Count > 0) used = Raylib.GetTime();
            else if (Raylib.GetTime() - used > LongestFilm) WaitFor(Raylib.GetTime() + Nap);
            // What lies behind other windows may be drawn seldom; that says nothing about the machine.
            var seconds = Timetable.WaitForStep(watched: focused && !Stage.Paused);
            Frame(Stage.Paused ? (float)seconds : CatchUp.Take(seconds, Raylib.GetTime, Step));
        }
        // She has left; what is still to be stored needs no window.
        Raylib.SetWindowState(ConfigFlags.HiddenWindow);
        Stage.TellQuit();
        Close();
    }

    static void ComeForward()
    {
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    /// <summary>One step of the stage, shown. While the window is minimised the stage stands still.</summary>
    public static void Frame(float seconds = 1f / Clock.FramesPerSecond)
    {
        Step(seconds);
        if (!Timetable.Hurries) Show();
    }

    static void Step(float seconds)
    {
        try
        {
            if (!Stage.Paused) Stage.Step(seconds);
            else
            {
                Sounds.Rest(seconds);
                Stage.Remember();
            }
        }
        catch (Exception fault) { Stage.Blame(typeof(Window), "a frame", fault); }
    }

    /// <summary>A step without a picture, for callers that want only some of the pictures.</summary>
    public static void Skip()
    {
        // Routines that wait in real time wait for steps now, not for the clock on the wall.
        Clock.Now = null;
        Stage.Draw -= Timetable.Draw;
        Stage.Step();
        Stage.Draw += Timetable.Draw;
        Listen();
    }

    /// <summary>Brings onto the screen what has been drawn.</summary>
    internal static void Show()
    {
        if (Display.Fresh)
        {
            Raylib.SwapScreenBuffer();
            Pictures++;
        }
        Listen();
    }

    static void Listen()
    {
        Wheel.Take();
        Raylib.PollInputEvents();
        // The library forgets it when it looks again, which may be within the same frame.
        if (Raylib.WindowShouldClose()) Stage.Quit();
        WindowInput.Read();
    }

    // A short tap begins and ends within one frame, so we look at the window's events more often.
    internal static void WaitFor(double time)
    {
        while (time - Raylib.GetTime() is > 0.001 and var rest)
        {
            Thread.Sleep((int)Math.Clamp(rest * 1000, 1, 5));
            Listen();
        }
    }

    public static void Close()
    {
        if (!IsOpen) return;
        Sounds.CloseDevice();
        Stage.Draw -= Timetable.Draw;
        Timetable.Stop();
        Renderer.Free();
        size = Size;
        IsOpen = false;
        Clock.Now = null;
        WatchedMouse.Stop();
        Raylib.CloseWindow();
    }

    /// <summary>A picture of all that is drawn so far in this frame; after Wait.EndOfFrame that is everything, interface included.</summary>
    public static Picture TakePicture()
    {
        var picture = new Picture((int)Size.X, (int)Size.Y);
        if (!Timetable.IsThere) Display.Draw();
        if (IsOpen) Renderer.ReadWindow(picture);
        return picture;
    }

    // Four fifths of the screen's height leave room for the desktop's own bars.
    internal static void FitToScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        int width = Raylib.GetMonitorWidth(monitor), height = Raylib.GetMonitorHeight(monitor);
        if (height <= 0 || width <= 0) return;
        var high = Math.Min(height * 0.8f, width * 0.9f * 9 / 16);
        Raylib.SetWindowSize((int)(high * 16 / 9), (int)high);
        // Where there are several screens, places count from the corner of them all.
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition((int)corner.X + (width - (int)(high * 16 / 9)) / 2, (int)corner.Y + (height - (int)high) / 2);
        if (!OperatingSystem.IsWindows() || !Raylib.IsWindowHidden()) FillLowScreen();
    }

    // On a small laptop every line counts.
    static void FillLowScreen()
    {
        if (Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()) <= 800) Raylib.MaximizeWindow();
    }

    static unsafe void ShowIcon(Picture icon)
    {
        var image = ForLibrary(icon);
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }

    internal static unsafe Raylib_cs.Image ForLibrary(Picture picture)
    {
        var png = picture.ToPng();
        fixed (byte* bytes = png)
        fixed (byte* kind = ".png\0"u8)
        {
            var image = Raylib.LoadImageFromMemory((sbyte*)kind, bytes, png.Length);
            Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
            return image;
        }
    }

    internal static bool HasScreen
    {
        get
        {
            var display = FindDisplay();
            if (display > 0) XCloseDisplay(display);
            return display != 0;
        }
    }

    // Opening a window without a screen would end the process on the spot, so we ask first. The connection stays until
    // the window has its own: a virtual screen starts afresh when the last one leaves, and is away meanwhile.
    static nint FindDisplay()
    {
        if (!OperatingSystem.IsLinux()) return -1;
        try { return XOpenDisplay(0); }
        catch (DllNotFoundException) { return 0; }
    }

    static string WhyNoScreen()
    {
        var wayland = IsSet("WAYLAND_DISPLAY");
        if ((wayland || IsSet("DISPLAY")) && !NativeLibrary.TryLoad("libX11.so.6", out _)) return "The game needs libX11. Please ask a grown-up to install it.";
        return wayland ? "The game needs Xwayland. Please ask a grown-up to install it." : "No screen was found. Start the game from a desktop.";

        static bool IsSet(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));
    }

    /// <summary>The drawing library is there, but asks the system's own for more than it has.</summary>
    internal static bool IsForNewerSystem(DllNotFoundException fault) => fault.Message.Contains("GLIBC_", StringComparison.Ordinal);

    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
}
