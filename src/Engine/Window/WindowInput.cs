using Raylib_cs;

namespace Engine;

/// <summary>Tells the game what the player does with mouse and keyboard, as if it were fingers. The right button puts down two that
/// make gestures.</summary>
static class WindowInput
{
    const int One = Pointers.Fingers, Other = One + 1;
    static readonly Vector2 besides = new(60, 0);

    static Vector2 last;
    static int fingers;
    static readonly List<KeyboardKey> held = [];
    static MouseCursor shown = MouseCursor.Default;

    /// <summary>To be called after every look at the window's events, or short clicks get lost.</summary>
    public static void Read()
    {
        var scale = Window.Size / new Vector2(Math.Max(1, Raylib.GetScreenWidth()), Math.Max(1, Raylib.GetScreenHeight()));
        var mouse = Raylib.GetMousePosition() * scale;
        mouse.Y = Window.Size.Y - mouse.Y;
        if (mouse != last)
        {
            last = mouse;
            var way = fingers == 1 ? WatchedMouse.Way() : [];
            Follow(way, mouse, scale);
            // What the player has let go lies where that happened, however far the mouse has gone on.
            if (way.Length == 0 || Raylib.IsMouseButtonDown(MouseButton.Left)) Input.Move(mouse);
            if (fingers == 2)
            {
                Input.Move(mouse, One);
                Input.Move(mouse + besides, Other);
            }
        }

        if (WatchedMouse.Missed(Raylib.IsMouseButtonDown(MouseButton.Left)) && fingers == 0 && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen())
        {
            TakeHold(mouse, scale);
            Input.Release();
        }
        else if (fingers == 0)
        {
            if (Raylib.IsMouseButtonDown(MouseButton.Left)) fingers = 1;
            else if (Raylib.IsMouseButtonDown(MouseButton.Right)) fingers = 2;
            if (fingers == 1) TakeHold(mouse, scale);
            if (fingers == 2)
            {
                Input.Press(mouse, One);
                Input.Press(mouse + besides, Other);
            }
        }
        else if (!Raylib.IsMouseButtonDown(fingers == 1 ? MouseButton.Left : MouseButton.Right))
        {
            Input.Release(fingers == 1 ? 0 : One);
            if (fingers == 2) Input.Release(Other);
            fingers = 0;
        }

        if (fingers == 0) Show(Pointers.Hover(mouse) ? MouseCursor.PointingHand : MouseCursor.Default);

        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != default) Input.TurnWheel(wheel);

        for (var key = Raylib.GetKeyPressed(); key > 0; key = Raylib.GetKeyPressed())
        {
            if ((Key)key == Key.F11) FullScreen.Toggle();
            Input.PressKey((Key)key);
            held.Add((KeyboardKey)key);
        }
        for (var i = held.Count - 1; i >= 0; i--)
            if (Raylib.IsKeyUp(held[i]))
            {
                Input.ReleaseKey((Key)held[i]);
                held.RemoveAt(i);
            }
            else if (Raylib.IsKeyPressedRepeat(held[i])) Input.PressKey((Key)held[i]);
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
            if (System.Text.Rune.IsValid(letter)) Input.Type(new System.Text.Rune(letter).ToString());
    }

    /// <summary>Presses where the button went down, and follows the way that the mouse has gone since.</summary>
    static void TakeHold(Vector2 mouse, Vector2 scale)
    {
        var way = WatchedMouse.Way();
        if (way.Length == 0) way = [default];
        Input.Press(On(mouse, way[0], scale));
        Follow(way[1..], mouse, scale);
        // The last bit of the way comes with the next look.
        last = new(-1);
    }

    static void Follow(Vector2[] way, Vector2 mouse, Vector2 scale)
    {
        foreach (var step in way) Input.Move(On(mouse, step, scale));
    }

    static Vector2 On(Vector2 mouse, Vector2 step, Vector2 scale) => mouse + step * scale * new Vector2(1, -1);

    static void Show(MouseCursor cursor)
    {
        if (cursor == shown) return;
        shown = cursor;
        Raylib.SetMouseCursor(cursor);
    }
}
