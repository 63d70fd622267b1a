namespace Engine;

public enum GesturePhase { Started, Updated, Ended }

/// <summary>One step of a gesture. The position is in pixels; lengths are canvas units, so that a large window turns nothing faster.
/// The twist is in degrees, to the left.</summary>
public readonly record struct Gesture(Vector2 Position, Vector2 Movement, float Spread, float Twist, GesturePhase Phase, int Fingers);

/// <summary>Fingers anywhere on the screen, on the interface too. A listener that doesn't want those asks HitTest.At.</summary>
public abstract class Recogniser : Component
{
    public event Action<Gesture>? Seen;

    protected override void OnEnabled() => Gestures.All.Add(this);

    protected override void OnDisabled()
    {
        Gestures.All.Remove(this);
        Forget();
    }

    internal abstract void Follow();
    private protected virtual void Forget() { }

    private protected void Tell(Vector2 position, GesturePhase phase, int fingers, Vector2 movement = default, float spread = 0, float twist = 0)
    {
        var scale = Canvas.UsualHeight / Window.Size.Y;
        try { Seen?.Invoke(new(position, movement * scale, spread * scale, twist, phase, fingers)); }
        catch (Exception fault) { Log.Fault($"{Object.Name}: {GetType().Name}", fault); }
    }
}

/// <summary>Tells all recognisers once a step where the fingers are.</summary>
static class Gestures
{
    public static readonly List<Recogniser> All = [];

    /// <summary>The fingers on the screen, without those that only hold the tablet.</summary>
    public static readonly List<Touch> Fingers = [];

    public static void Follow()
    {
        Fingers.Clear();
        for (var i = 0; i < Input.Touches.Count; i++)
            if (!Input.Touches[i].Resting) Fingers.Add(Input.Touches[i]);
        Stage.TryAll(All, static one => one.Follow(), "while it follows the fingers");
    }
}

public sealed class FingerDown : Recogniser
{
    internal override void Follow()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Begun } touch) Tell(touch.Position, GesturePhase.Started, 1);
    }
}

public sealed class FingerUp : Recogniser
{
    internal override void Follow()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Ended } touch) Tell(touch.Position, GesturePhase.Ended, 1);
    }
}

/// <summary>One finger, looked at when it is lifted. The movement is its whole way.</summary>
public abstract class StrokeRecogniser : Recogniser
{
    (Vector2 Place, double Time)? start;
    float farthest;

    private protected override void Forget() => start = null;

    internal override void Follow()
    {
        if (Gestures.Fingers.Count != 1)
        {
            start = null;
            return;
        }
        var touch = Gestures.Fingers[0];
        if (touch.Phase == TouchPhase.Begun)
        {
            start = (touch.Position, Clock.RealTime);
            farthest = 0;
        }
        if (start is not { } begun) return;
        var way = touch.Position - begun.Place;
        farthest = Math.Max(farthest, way.Length());
        if (touch.Phase != TouchPhase.Ended) return;
        start = null;
        if (Counts(farthest, Clock.RealTime - begun.Time)) Tell(touch.Position, GesturePhase.Ended, 1, way);
    }

    /// <summary>Whether the stroke was this gesture. Farthest is how many pixels the finger was away from its start at most, time how many seconds
    /// it lasted.</summary>
    private protected abstract bool Counts(float farthest, double time);
}

/// <summary>Down and up again in nearly the same place.</summary>
public sealed class TapRecogniser : StrokeRecogniser
{
    /// <summary>A finger that stays down for so many seconds or longer hasn't tapped.</summary>
    public double Longest = double.PositiveInfinity;

    private protected override bool Counts(float farthest, double time) => farthest <= Pointers.DragThreshold && time < Longest;
}

/// <summary>A flick over the screen.</summary>
public sealed class SwipeRecogniser : StrokeRecogniser
{
    private protected override bool Counts(float farthest, double time) => farthest > 3 * Pointers.DragThreshold && time <= 0.4;
}

/// <summary>Exactly so many fingers moving together.</summary>
public sealed class DragRecogniser : Recogniser
{
    public int Fingers = 1;

    Vector2? start;
    Vector2 last;
    bool dragging;

    private protected override void Forget() => (start, dragging) = (null, false);

    internal override void Follow()
    {
        Vector2 center = default, movement = default;
        var (down, other) = (0, false);
        for (var i = 0; i < Gestures.Fingers.Count; i++)
            if (Gestures.Fingers[i] is { Phase: not TouchPhase.Ended } touch)
            {
                center += touch.Position;
                movement += touch.Movement;
                down++;
                other |= touch.Phase == TouchPhase.Begun;
            }

        if (down != Fingers || other)
        {
            if (dragging) Tell(last, GesturePhase.Ended, Fingers);
            Forget();
        }
        if (down != Fingers) return;
        last = center / down;
        start ??= last;
        if (!dragging && Vector2.Distance(start.Value, last) > Pointers.DragThreshold / 3)
        {
            dragging = true;
            Tell(last, GesturePhase.Started, Fingers);
        }
        if (dragging && movement != default) Tell(last, GesturePhase.Updated, Fingers, movement / down);
    }
}

/// <summary>Two fingers, and how one of them lies from the other.</summary>
public abstract class PairRecogniser : Recogniser
{
    Vector2? between;
    Vector2 last;

    private protected override void Forget() => between = null;

    internal override void Follow()
    {
        if (Gestures.Fingers.Count != 2 || Gestures.Fingers[0].Phase == TouchPhase.Ended || Gestures.Fingers[1].Phase == TouchPhase.Ended)
        {
            if (between != null) Tell(last, GesturePhase.Ended, 2);
            between = null;
            return;
        }
        var (a, b) = (Gestures.Fingers[0].Position, Gestures.Fingers[1].Position);
        last = (a + b) / 2;
        if (between is not { } before) Tell(last, GesturePhase.Started, 2);
        else if (b - a != before) Change(last, before, b - a);
        between = b - a;
    }

    private protected abstract void Change(Vector2 center, Vector2 before, Vector2 now);
}

/// <summary>Two fingers moving apart or together, or the wheel where no list takes it.</summary>
public sealed class PinchRecogniser : PairRecogniser
{
    const float PixelsPerNotch = 40;

    internal override void Follow()
    {
        if (Input.Wheel.Y != 0 && !Pointers.TookWheel) Tell(Input.Position, GesturePhase.Updated, 2, spread: Input.Wheel.Y * PixelsPerNotch);
        base.Follow();
    }

    private protected override void Change(Vector2 center, Vector2 before, Vector2 now)
    {
        if (now.Length() - before.Length() is not 0 and var spread) Tell(center, GesturePhase.Updated, 2, spread: spread);
    }
}

/// <summary>Two fingers turning about each other.</summary>
public sealed class TwistRecogniser : PairRecogniser
{
    private protected override void Change(Vector2 center, Vector2 before, Vector2 now)
    {
        var angle = MathF.Atan2(before.X * now.Y - before.Y * now.X, Vector2.Dot(before, now));
        if (angle != 0) Tell(center, GesturePhase.Updated, 2, twist: float.RadiansToDegrees(angle));
    }
}
