using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>What the player does, as the game sees it. The window and the robot player come in by the same door: they tell what
/// happened, and the next frame hears of it.</summary>
public static class Input
{
    enum Kind { Press, Move, Release, Wheel, KeyDown, KeyUp, Letter }

    /// <summary>Seconds after which a finger that lies still is taken for one that holds the tablet.</summary>
    const double Rest = 1;

    /// <summary>Seconds from stroke to stroke of a key that is hammered. Once one of them is answered, the others mean nothing more.</summary>
    const double Hammered = 0.3;

    readonly record struct Event(Kind Kind, int What, Vector2 Where);

    static readonly Queue<Event> waiting = new();
    static readonly List<Touch> touches = [];
    static readonly List<Rune> typed = [];
    static readonly HashSet<int> down = [], pressed = [], repeated = [], released = [];

    /// <summary>When each key struck last, and whether somebody has answered it since it was last left alone.</summary>
    static readonly Dictionary<int, (double Time, bool Answered)> strokes = [];

    static Input()
    {
        Stage.ReadInput += Read;
        Stage.Emptied += Reset;
    }

    // ------------------------------------------------------------------ the door

    /// <summary>Fingers are numbered from 0. A mouse is finger 0, whichever of its buttons is pressed.</summary>
    public static void Press(Vector2 at, int finger = 0) => waiting.Enqueue(new(Kind.Press, finger, at));
    public static void Move(Vector2 to, int finger = 0)
    {
        if (finger == 0) newest = to;
        waiting.Enqueue(new(Kind.Move, finger, to));
    }

    public static void Release(int finger = 0) => waiting.Enqueue(new(Kind.Release, finger, default));

    /// <summary>For a key that stands for a button: it puts a finger of its own there, and lifts it.</summary>
    public static void Tap(Vector2 at)
    {
        Press(at, Pointers.Fingers - 1);
        Release(Pointers.Fingers - 1);
    }

    /// <summary>In notches, up and to the right.</summary>
    public static void TurnWheel(Vector2 notches) => waiting.Enqueue(new(Kind.Wheel, 0, notches));
    public static void PressKey(Key key) => waiting.Enqueue(new(Kind.KeyDown, (int)key, default));
    public static void ReleaseKey(Key key) => waiting.Enqueue(new(Kind.KeyUp, (int)key, default));

    public static void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) waiting.Enqueue(new(Kind.Letter, letter.Value, default));
    }

    // ------------------------------------------------------------------ what the game sees

    /// <summary>In the order in which they were put down; those lifted in this frame are still there.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse or the first finger is, or was last.</summary>
    public static Vector2 Position { get; private set; }
    public static Vector2 Wheel { get; private set; }
    public static IReadOnlyList<Rune> Typed => typed;

    public static bool IsDown(Key key) => down.Contains((int)key);

    /// <summary>Only for who looks at a place from everywhere: for the game this button is the finger, like all others.</summary>
    public static bool RightButton { get; set; }

    /// <summary>In this frame. A key that is held or hammered is pressed until somebody answers.</summary>
    public static bool WasPressed(Key key) => pressed.Contains((int)key);

    /// <summary>The same for who answers it: nobody else hears of that press, nor of the strokes that follow while the key is held or
    /// hammered.</summary>
    public static bool Answers(Key key) => Answers(pressed, (int)key);

    /// <summary>The same for who writes: there each stroke counts, and a key that is held strikes again and again.</summary>
    public static bool Strikes(Key key) => repeated.Contains((int)key);

    public static bool WasReleased(Key key) => released.Contains((int)key);
    public static bool AnswersRelease(Key key) => Answers(released, (int)key);

    static bool Answers(HashSet<int> heard, int key)
    {
        if (!heard.Remove(key)) return false;
        strokes[key] = (strokes[key].Time, true);
        return true;
    }

    // ------------------------------------------------------------------ what pictures between two steps want to know

    static Vector2 newest;

    /// <summary>How far the first finger has gone on since the step, as a part of its way in the step.</summary>
    internal static float Ahead
    {
        get
        {
            foreach (var touch in touches)
                if (touch is { Finger: 0, Phase: TouchPhase.Held } && touch.Movement != default)
                    return Math.Clamp(Vector2.Dot(newest - touch.Position, touch.Movement) / touch.Movement.LengthSquared(), -1, 2);
            return 0;
        }
    }

    /// <summary>True when a press, a release or a key waits for the next step: the player wants an answer.</summary>
    internal static bool TapWaits
    {
        get
        {
            foreach (var next in waiting)
                if (next.Kind is Kind.Press or Kind.Release or Kind.KeyDown) return true;
            return false;
        }
    }

    // ------------------------------------------------------------------ each frame

    /// <summary>How many steps come before the next picture. Each hears its part of what has happened since the last one, so that a
    /// finger is as quick in them as it was.</summary>
    internal static int Share = 1;

    static void Read()
    {
        Settle();
        for (var part = waiting.Count / Share; part > 0 && waiting.TryPeek(out var next) && !TooSoon(next); part--) Take(waiting.Dequeue());
        Midway.Held = true;
        Pointers.Follow();
        Gestures.Follow();
        Midway.Held = false;
        if (InputField.TakeKeys()) ForgetKeys();
    }

    /// <summary>The move or release after a press waits for the next frame: a component that looks once a frame must see where the
    /// press began, and that it ended.</summary>
    static bool TooSoon(Event next) => next.Kind switch
    {
        Kind.Move or Kind.Release => BegunNow(next.What),
        Kind.KeyDown or Kind.KeyUp => repeated.Contains(next.What),
        _ => false,
    };

    static void Settle()
    {
        touches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        foreach (ref var touch in CollectionsMarshal.AsSpan(touches))
            touch = touch with { Movement = default, Phase = TouchPhase.Held };
        Wheel = default;
        ForgetKeys();
    }

    static void ForgetKeys()
    {
        pressed.Clear();
        repeated.Clear();
        released.Clear();
        typed.Clear();
    }

    static int Find(int finger)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Finger == finger && touches[i].Phase != TouchPhase.Ended) return i;
        return -1;
    }

    static bool BegunNow(int finger) => Find(finger) is >= 0 and var at && touches[at].Phase == TouchPhase.Begun;

    static void Take(Event next)
    {
        switch (next.Kind)
        {
            case Kind.Press when Find(next.What) < 0:
                if (next.What == 0) Position = next.Where;
                foreach (ref var other in CollectionsMarshal.AsSpan(touches))
                    if (Clock.RealTime - other.Still.Since > Rest) other = other with { Resting = true };
                touches.Add(new(next.What, next.Where, default, TouchPhase.Begun));
                break;
            case Kind.Move:
                if (next.What == 0) Position = next.Where;
                if (Find(next.What) is >= 0 and var moved) touches[moved] = Moved(touches[moved], next.Where);
                break;
            case Kind.Release when Find(next.What) is >= 0 and var lifted:
                touches[lifted] = touches[lifted] with { Phase = TouchPhase.Ended };
                break;
            case Kind.Wheel: Wheel += next.Where; break;
            case Kind.KeyDown: Strike(next.What); break;
            case Kind.KeyUp:
                if (down.Remove(next.What) && !strokes[next.What].Answered) released.Add(next.What);
                break;
            case Kind.Letter: typed.Add(new(next.What)); break;
        }
    }

    static void Strike(int key)
    {
        var (last, answered) = strokes.GetValueOrDefault(key, (double.NegativeInfinity, false));
        if (down.Add(key) && Clock.RealTime - last >= Hammered) answered = false;
        if (!answered) pressed.Add(key);
        repeated.Add(key);
        strokes[key] = (Clock.RealTime, answered);
    }

    static Touch Moved(Touch touch, Vector2 to) => touch with
    {
        Position = to,
        Movement = touch.Movement + to - touch.Position,
        Left = touch.Left ?? (Vector2.Distance(to, touch.Start) is var way && way > Pointers.DragThreshold ? Vector2.Lerp(touch.Start, to, Pointers.DragThreshold / way) : null),
        Still = Vector2.Distance(to, touch.Still.Place) > Pointers.DragThreshold / 3 ? (to, Clock.RealTime) : touch.Still,
    };

    /// <summary>Lifts all fingers and forgets the keys: the window has lost the player's attention and wouldn't hear of their release.
    /// What she was about to tap isn't tapped by that, and a key that is still down means nothing any more.</summary>
    public static void LetGo()
    {
        Pointers.ForgetClicks();
        foreach (var touch in touches) if (touch.Phase != TouchPhase.Ended) Release(touch.Finger);
        down.Clear();
    }

    static void Reset()
    {
        waiting.Clear();
        touches.Clear();
        Settle();
        down.Clear();
        strokes.Clear();
        Position = default;
    }
}
