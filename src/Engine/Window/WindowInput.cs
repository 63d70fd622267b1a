using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the game what the player does with mouse and keyboard, as if the mouse were a finger. Each of its buttons puts it down:
/// where a child's second finger rests on the trackpad, a tap is one of the right button.</summary>
static class WindowInput
{
    static readonly MouseButton[] buttons = Enum.GetValues<MouseButton>();

    static Vector2 last;
    static bool holds;
    static readonly List<KeyboardKey> pressed = [], held = [];
    static readonly List<Rune> letters = [];
    static readonly UnfinishedWord word = new();

    /// <summary>With one of them down a key writes nothing.</summary>
    static readonly KeyboardKey[] commands =
        [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftAlt, KeyboardKey.RightAlt, KeyboardKey.LeftSuper, KeyboardKey.RightSuper];

    static MouseCursor shown = MouseCursor.Default;

    /// <summary>To be called after every look at the window's events, or short clicks get lost.</summary>
    public static void Read()
    {
        var scale = Window.Size / new Vector2(Math.Max(1, Raylib.GetScreenWidth()), Math.Max(1, Raylib.GetScreenHeight()));
        var mouse = Raylib.GetMousePosition() * scale;
        mouse.Y = Window.Size.Y - mouse.Y;
        var down = Array.Exists(buttons, static button => Raylib.IsMouseButtonDown(button));
        Input.RightButton = Raylib.IsMouseButtonDown(MouseButton.Right);
        var moved = mouse != last;
        if (moved)
        {
            last = mouse;
            var way = holds ? WatchedMouse.Way() : [];
            Follow(way, mouse, scale);
            // What the player has let go lies where that happened, however far the mouse has gone on.
            if (way.Length == 0 || down) Input.Move(mouse);
        }

        if (WatchedMouse.Missed(down) && !holds && Raylib.IsWindowFocused())
        {
            TakeHold(mouse, scale, moved);
            Input.Release();
        }
        else if (down != holds)
        {
            holds = down;
            if (holds) TakeHold(mouse, scale, moved);
            else Input.Release();
        }

        if (!holds) Show(Pointers.Hover(mouse) ? MouseCursor.PointingHand : MouseCursor.Default);

        var wheel = WatchedMouse.Turned(Raylib.GetMouseWheelMoveV());
        if (wheel != default) Input.TurnWheel(wheel);

        letters.Clear();
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
            if (Rune.IsValid(letter)) letters.Add(new(letter));
        pressed.Clear();
        for (var key = Raylib.GetKeyPressed(); key > 0; key = Raylib.GetKeyPressed()) pressed.Add((KeyboardKey)key);
        word.Take(pressed, letters, commands: Array.Exists(commands, static key => Raylib.IsKeyDown(key)));
        foreach (var key in pressed)
        {
            if (Meant(key) == Key.F11) FullScreen.Toggle();
            Input.PressKey(Meant(key));
            held.Add(key);
        }
        for (var i = held.Count - 1; i >= 0; i--)
            if (Raylib.IsKeyUp(held[i]))
            {
                Input.ReleaseKey(Meant(held[i]));
                held.RemoveAt(i);
            }
            else if (Raylib.IsKeyPressedRepeat(held[i])) Input.PressKey(Meant(held[i]));
        foreach (var letter in letters) Input.Type(letter.ToString());
    }

    /// <summary>The Enter key beside the digits is one, too.</summary>
    static Key Meant(KeyboardKey key) => key == KeyboardKey.KpEnter ? Key.Enter : (Key)key;

    /// <summary>Presses where the button went down, and follows the way that the mouse has gone since.</summary>
    static void TakeHold(Vector2 mouse, Vector2 scale, bool moved)
    {
        var way = WatchedMouse.Way();
        if (way.Length == 0) way = [default];
        Input.Press(On(mouse, way[0], scale));
        Follow(way[1..], mouse, scale);
        // The last bit of the way comes with the next look. A finger on the screen isn't drawn to where the mouse rests.
        if (moved) last = new(-1);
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
