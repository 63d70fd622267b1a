namespace Engine;

/// <summary>Brings the fingers to the components that they mean: presses, clicks, drags and the wheel. Each finger presses for itself,
/// so that a thumb that holds the tablet disturbs no other finger. Only one drags at a time.</summary>
public static class Pointers
{
    /// <summary>Fingers with a higher number only make gestures.</summary>
    public const int Fingers = 10;

    static readonly Pointer[] all = [.. Enumerable.Range(0, Fingers).Select(_ => new Pointer())];
    static readonly PointerEvent wheel = new(), hover = new();
    static SceneObject? hovered, greeted;
    static bool on = true;

    static Pointers() => Stage.Emptied += () =>
    {
        foreach (var pointer in all) pointer.Forget();
        hovered = greeted = null;
        on = true;
    };

    /// <summary>Pixels that a finger may tremble before it drags.</summary>
    public static float DragThreshold { get; set; } = 18;

    /// <summary>Switching off ends all presses and drags at once; a finger that is still down then is ignored until it is lifted.</summary>
    public static bool On
    {
        get => on;
        set
        {
            on = value;
            if (on) return;
            foreach (var pointer in all) pointer.Cut();
        }
    }

    /// <summary>A finger is busy with the interface.</summary>
    public static bool Busy => Array.Exists(all, static pointer => pointer.Busy);

    internal static bool TookWheel { get; private set; }

    internal static void Follow()
    {
        TookWheel = false;
        if (!on) return;
        Greet();
        foreach (var pointer in all) pointer.LoseDead();
        LastTap.Watch();
        for (var i = 0; i < Input.Touches.Count && on; i++)
            if (Input.Touches[i] is { Finger: < Fingers } touch) Follow(all[touch.Finger], touch);
        if (on && Input.Wheel != default) TurnWheel();
    }

    static void Follow(Pointer pointer, Touch touch)
    {
        if (touch.Phase == TouchPhase.Begun) pointer.Press(touch);
        else pointer.Move(touch);
        if (touch.Phase == TouchPhase.Ended) pointer.Release(touch);
    }

    /// <summary>The presses go on to their end, but they will be no taps.</summary>
    internal static void ForgetClicks()
    {
        foreach (var pointer in all) pointer.ForgetClick();
    }

    /// <summary>Nothing is pressed by two fingers: the later one takes it over.</summary>
    internal static bool MakeRoom(Pointer newcomer, SceneObject? thing)
    {
        if (thing is null) return true;
        foreach (var pointer in all)
            if (pointer != newcomer && !pointer.Yields(thing)) return false;
        return true;
    }

    internal static bool MayDrag(Pointer newcomer)
    {
        foreach (var pointer in all)
            if (pointer != newcomer && pointer.Drags && !pointer.YieldsDrag()) return false;
        return true;
    }

    static void TurnWheel()
    {
        if (HitTest.At(Input.Position) is not { } hit || Above<IWheelHandler>(hit.Object) is not { } turned) return;
        TookWheel = true;
        LastTap.Forget();
        wheel.Position = Input.Position;
        Tell<IWheelHandler>(turned, wheel, static (handler, now) => handler.OnWheel(now, Input.Wheel));
    }

    /// <summary>Looks what lies under the mouse. True when that listens to it. It hears of the mouse in the next step, because the mouse
    /// is also followed while pictures are drawn.</summary>
    public static bool Hover(Vector2 place)
    {
        hovered = on && HitTest.At(place) is { } hit ? Above<IHoverHandler>(hit.Object) : null;
        hover.Position = place;
        return hovered is not null;
    }

    static void Greet()
    {
        if (hovered == greeted) return;
        greeted = hovered;
        Tell<IHoverHandler>(hovered, hover, static (handler, now) => handler.OnHovered(now));
    }

    // ------------------------------------------------------------------ who listens

    internal static SceneObject? Above<T>(SceneObject from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            if (Listens<T>(at)) return at;
        return null;
    }

    internal static bool Listens<T>(SceneObject thing) where T : class
    {
        if (thing.Destroyed) return false;
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { Running: true } and T && (typeof(T) != typeof(IDragHandler) || thing.Components[i] is IDragHandler { TakesDrags: true })) return true;
        return false;
    }

    /// <summary>The end of a press or drag is always told, also to a component that was switched off meanwhile.</summary>
    internal static void Tell<T>(SceneObject? thing, PointerEvent now, Action<T, PointerEvent> call, bool always = false) where T : class
    {
        if (thing == null) return;
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { Destroyed: false } part && part is T handler && (always || part.Running))
                try { call(handler, now); }
                catch (Exception fault) { Log.Fault($"{thing.Name}: {part.GetType().Name} and the finger", fault); }
    }
}
