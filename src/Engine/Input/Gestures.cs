namespace Engine;

public enum GesturePhase { Started, Updated, Ended }

/// One step of a gesture. The position is in pixels; lengths are canvas units, so that a large window turns nothing faster.
public readonly record struct Gesture(Vector2 Position, Vector2 Movement, float Spread, GesturePhase Phase, int Fingers);

/// Fingers anywhere on the screen, on the interface too: who doesn't want those asks HitTest.At.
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

    private protected void Tell(Vector2 position, GesturePhase phase, int fingers, Vector2 movement = default, float spread = 0)
    {
        var scale = Canvas.UsualHeight / Window.Size.Y;
        try { Seen?.Invoke(new(position, movement * scale, spread * scale, phase, fingers)); }
        catch (Exception fault) { Log.Fault($"{Object.Name}: {GetType().Name}", fault); }
    }
}

static class Gestures
{
    public static readonly List<Recogniser> All = [];

    public static void Follow()
    {
        for (var i = 0; i < All.Count; i++) All[i].Follow();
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

/// One finger, down and up again in nearly the same place.
public sealed class TapRecogniser : Recogniser
{
    Vector2? start;

    private protected override void Forget() => start = null;

    internal override void Follow()
    {
        if (Input.Touches.Count != 1)
        {
            start = null;
            return;
        }
        var touch = Input.Touches[0];
        if (touch.Phase == TouchPhase.Begun) start = touch.Position;
        if (start is not { } place) return;
        if (Vector2.Distance(place, touch.Position) > Pointers.DragThreshold) start = null;
        else if (touch.Phase == TouchPhase.Ended)
        {
            start = null;
            Tell(touch.Position, GesturePhase.Ended, 1);
        }
    }
}

/// Exactly so many fingers moving together.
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
        var down = 0;
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: not TouchPhase.Ended } touch) (center, movement, down) = (center + touch.Position, movement + touch.Movement, down + 1);

        if (down != Fingers)
        {
            if (dragging) Tell(last, GesturePhase.Ended, Fingers);
            Forget();
            return;
        }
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

/// Two fingers moving apart or together, or the wheel where no list takes it.
public sealed class PinchRecogniser : Recogniser
{
    const float PixelsPerNotch = 40;

    float? distance;
    Vector2 last;

    private protected override void Forget() => distance = null;

    internal override void Follow()
    {
        if (Input.Wheel.Y != 0 && !Pointers.TookWheel) Tell(Input.Position, GesturePhase.Updated, 2, spread: Input.Wheel.Y * PixelsPerNotch);
        if (Input.Touches.Count != 2 || Input.Touches[0].Phase == TouchPhase.Ended || Input.Touches[1].Phase == TouchPhase.Ended)
        {
            if (distance != null) Tell(last, GesturePhase.Ended, 2);
            distance = null;
            return;
        }
        var (a, b) = (Input.Touches[0].Position, Input.Touches[1].Position);
        last = (a + b) / 2;
        var now = Vector2.Distance(a, b);
        if (distance is null) Tell(last, GesturePhase.Started, 2);
        else if (now != distance) Tell(last, GesturePhase.Updated, 2, spread: now - distance.Value);
        distance = now;
    }
}
