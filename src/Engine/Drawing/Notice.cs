using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// Says something when the game's own window can't: a box of the system's on Windows, elsewhere a plain window with the few
/// letters that need no file. Comes back when it has been read.
public static class Notice
{
    const uint Warning = 0x30, BeforeOthers = 0x10000;

    public static void Show(string title, string text)
    {
        Log.Print(Console.Error, text);
        if (OperatingSystem.IsWindows()) MessageBoxW(0, text, title, Warning | BeforeOthers);
        else if (Window.HasScreen) ShowWindow(title, text);
    }

    static void ShowWindow(string title, string text)
    {
        const int Size = 20, Border = 30;
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(640, 240, title);
        if (!Raylib.IsWindowReady()) return;
        Raylib.SetTargetFPS(30);
        Raylib.SetWindowSize(Raylib.MeasureText(text, Size) + 2 * Border, Size * 3 / 2 * text.Split('\n').Length + 2 * Border + 40);
        while (!Raylib.WindowShouldClose() && Raylib.GetKeyPressed() == 0 && !Raylib.IsMouseButtonReleased(MouseButton.Left))
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.RayWhite);
            Raylib.DrawText(text, Border, Border, Size, Raylib_cs.Color.DarkPurple);
            Raylib.DrawText("OK", (Raylib.GetScreenWidth() - 24) / 2, Raylib.GetScreenHeight() - 46, Size, Raylib_cs.Color.DarkPurple);
            Raylib.EndDrawing();
        }
        Raylib.CloseWindow();
    }

    [DllImport("user32.dll", CharSet = CharSet.Unicode)] static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
