/*
 * Puts a message before the player and blocks until it is dismissed. Show prints the text first,
 * then opens a message box on Windows or, where there is a screen, a small raylib window. That
 * window shows a picture which Write paints on the processor from the game's own letters, or
 * raylib's built-in font when Write answers null. Raylib has one window at a time, so the game's
 * must not be open then.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Says something when the game's own window can't: a box of the system's on Windows, elsewhere a plain window. Comes back
/// when it has been read.</summary>
public static class Notice
{
    const uint Warning = 0x30, BeforeOthers = 0x10000;

    public static void Show(string title, string text)
    {
        // Printed first, so that the words are out even if no window can be opened.
        Log.Print(Console.Error, text);
        if (OperatingSystem.IsWindows()) MessageBoxW(0, text, title, Warning | BeforeOthers);
        else if (Window.HasScreen)
        {
            try { ShowWindow(title, text); }
            // On an old system the terminal's words must do.
            catch (DllNotFoundException fault) when (Window.IsForNewerSystem(fault)) { }
        }
    }

    static void ShowWindow(string title, string text)
    {
        const int Size = 20, Border = 30, Foot = 40;
        var written = Write(text + "\n\nOK", 26, 640);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        // Without a picture a line takes 30 pixels and the foot 40: two lines make 60 + 40 + 60 =
        // 160.
        Raylib.InitWindow(640 + 2 * Border, (written?.Height ?? Size * 3 / 2 * text.Split('\n').Length + Foot) + 2 * Border, title);
        if (!Raylib.IsWindowReady()) return;
        Raylib.SetTargetFPS(30);
        // A texture needs the graphics context, so this can only come after InitWindow.
        var paper = written == null ? default : Raylib.LoadTextureFromImage(Window.ForLibrary(written));
        // The painted OK is no button: a key, or the left button released anywhere in the window,
        // ends the loop.
        while (!Raylib.WindowShouldClose() && Raylib.GetKeyPressed() == 0 && !Raylib.IsMouseButtonReleased(MouseButton.Left))
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.RayWhite);
            if (written != null) Raylib.DrawTexture(paper, Border, Border, Raylib_cs.Color.White);
            else
            {
                // The few letters that need no file.
                Raylib.DrawText(text.Replace('’', '\''), Border, Border, Size, Raylib_cs.Color.DarkPurple);
                Raylib.DrawText("OK", (Raylib.GetScreenWidth() - 24) / 2, Raylib.GetScreenHeight() - 46, Size, Raylib_cs.Color.DarkPurple);
            }
            Raylib.EndDrawing();
        }
        Raylib.CloseWindow();
    }

    /// <summary>Writes a text in the game's letters, without its window. Null where the letters are missing.</summary>
    internal static Picture? Write(string text, float size, int width)
    {
        var layout = new TextLayout();
        layout.Read(text, Text.Letters);
        // The layout counts in letter sizes, not pixels: 640 / 26 allows about 24.6 to a row.
        layout.Break(width / size, balanced: true);
        // One missing letter rejects the whole text, so the picture never shows a sentence with
        // gaps.
        if (layout.All.Any(letter => letter.Sign != '\n' && Text.Letters.Find(letter.Sign).Sheet == null)) return null;
        var picture = new Picture(width, (int)(layout.Height * size), Color.White.WithAlpha(0));
        foreach (var letter in layout.All.Where(letter => letter.Sign != '\n'))
        {
            var (sheet, glyph) = Text.Letters.Find(letter.Sign);
            if (glyph.Columns == 0) continue;
            // Centres the row. Heights grow upwards here, so the first row has the greatest y.
            var pen = new Vector2((width / size - layout.Rows[letter.Line].Width) / 2 + letter.X, layout.Height - letter.Line * Letters.LineHeight - Letters.Ascent) * size;
            var (low, high) = (pen + new Vector2(glyph.Left, glyph.Bottom) * size, pen + new Vector2(glyph.Left + glyph.Width, glyph.Bottom + glyph.Height) * size);
            for (var y = Math.Max(0, (int)low.Y); y < Math.Min(picture.Height, high.Y); y++)
                for (var x = Math.Max(0, (int)low.X); x < Math.Min(width, high.X); x++)
                    if (sheet!.Inside(glyph, (new Vector2(x + 0.5f, y + 0.5f) - pen) / size) * size + 0.5f is > 0 and var cover)
                        picture[x, y] = Color.Hex("#5A2A4E").WithAlpha(Math.Max(Math.Min(cover, 1), (picture[x, y] >> 24) / 255f)).Packed;
        }
        return picture;
    }

    [DllImport("user32.dll", CharSet = CharSet.Unicode)] static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
