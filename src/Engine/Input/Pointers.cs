namespace Engine;

/// Brings the finger to the components that it means: presses, clicks, drags and the wheel.
public static class Pointers
{
    static readonly PointerEvent now = new();
    static SceneObject? pressed, clickable, draggable;
    static Canvas? canvas;
    static bool on = true;

    static Pointers() => Stage.Emptied += () => (pressed, clickable, draggable, canvas, on, now.Target) = (null, null, null, null, true, null);

    /// Pixels that a finger may tremble before it drags.
    public static float DragThreshold { get; set; } = 18;

    /// Switching off ends a press or a drag at once; a finger that is still down then is ignored until it is lifted.
    public static bool On
    {
        get => on;
        set
        {
            on = value;
            if (!on) Cut();
        }
    }

    /// The finger or the wheel is busy with the interface.
    public static bool Busy => pressed != null || draggable != null && now.Dragging;

    internal static bool TookWheel { get; private set; }

    internal static void Follow()
    {
        TookWheel = false;
        if (!on) return;
        LoseDead();
        for (var i = 0; i < Input.Touches.Count && on; i++)
            if (Input.Touches[i] is { Finger: 0 } touch) Follow(touch);
        if (on && Input.Wheel != default) TurnWheel();
    }

    static void Follow(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Begun when Input.Touches.All(static other => other.Finger == 0): Press(touch); break;
            case TouchPhase.Begun: break;
            case TouchPhase.Held: Move(touch); break;
            case TouchPhase.Ended: Move(touch); Release(); break;
        }
    }

    static void Press(Touch touch)
    {
        Cut();
        var hit = HitTest.At(touch.Position);
        (now.Start, now.Position, now.Movement, now.Dragging, now.Cut) = (touch.Position, touch.Position, default, false, false);
        now.Target = hit?.Object;
        if (hit == null) return;
        canvas = hit.Object.GetAbove<Canvas>();
        SetWorld();
        pressed = Above<IPressHandler>(hit.Object);
        clickable = Above<IClickHandler>(hit.Object);
        draggable = Above<IDragHandler>(hit.Object);
        Tell<IDragHandler>(draggable, static handler => handler.OnTouched(now));
        Tell<IPressHandler>(pressed, static handler => handler.OnPressed(now));
    }

    static void Move(Touch touch)
    {
        if (now.Target is null || touch.Movement == default && touch.Position == now.Position) return;
        (now.Movement, now.Position) = (touch.Position - now.Position, touch.Position);
        SetWorld();
        if (draggable == null) return;
        if (!now.Dragging)
        {
            if (Vector2.Distance(now.Position, now.Start) <= DragThreshold) return;
            now.Dragging = true;
            clickable = null;
            if (pressed != draggable) LetGo();
            Tell<IDragHandler>(draggable, static handler => handler.OnDragBegun(now));
        }
        Tell<IDragHandler>(draggable, static handler => handler.OnDragged(now));
    }

    static void Release()
    {
        if (now.Target is null) return;
        var meant = clickable;
        var hit = meant != null ? HitTest.At(now.Position) : null;
        LetGo();
        if (meant != null && hit != null && Above<IClickHandler>(hit.Object) == meant) Tell<IClickHandler>(meant, static handler => handler.OnClicked(now));
        EndDrag();
        Forget();
    }

    /// The press goes on to its end, but it will be no tap.
    internal static void ForgetClick() => clickable = null;

    static void LetGo()
    {
        var released = pressed;
        pressed = null;
        Tell<IPressHandler>(released, static handler => handler.OnReleased(now), always: true);
    }

    static void EndDrag()
    {
        var ended = now.Dragging ? draggable : null;
        draggable = null;
        Tell<IDragHandler>(ended, static handler => handler.OnDragEnded(now), always: true);
    }

    static void Cut()
    {
        if (now.Target is null) return;
        now.Cut = true;
        LetGo();
        EndDrag();
        Forget();
    }

    static void Forget()
    {
        (pressed, clickable, draggable, canvas) = (null, null, null, null);
        (now.Target, now.Dragging) = (null, false);
    }

    /// What was destroyed hears nothing more; what was only switched off hears the end.
    static void LoseDead()
    {
        if (now.Target is null) return;
        now.Cut = true;
        if (pressed is not null && !Listens<IPressHandler>(pressed)) LetGo();
        if (draggable is not null && !Listens<IDragHandler>(draggable)) EndDrag();
        if (clickable is not null && !Listens<IClickHandler>(clickable)) clickable = null;
        now.Cut = false;
    }

    static void SetWorld()
    {
        if (canvas != null && canvas.Camera != null) now.World = canvas.Camera.ToWorld(new(now.Position, -canvas.Camera.Object.Position.Z));
    }

    static void TurnWheel()
    {
        if (HitTest.At(Input.Position) is not { } hit || Above<IWheelHandler>(hit.Object) is not { } turned) return;
        TookWheel = true;
        if (now.Target is null) now.Position = Input.Position;
        Tell<IWheelHandler>(turned, static handler => handler.OnWheel(now, Input.Wheel));
    }

    // ------------------------------------------------------------------ who listens

    static SceneObject? Above<T>(SceneObject from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            if (Listens<T>(at)) return at;
        return null;
    }

    static bool Listens<T>(SceneObject thing) where T : class
    {
        if (thing.Destroyed) return false;
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { Running: true } and T && (typeof(T) != typeof(IDragHandler) || thing.Components[i] is IDragHandler { TakesDrags: true })) return true;
        return false;
    }

    /// An end is always told, also to somebody who was switched off meanwhile.
    static void Tell<T>(SceneObject? thing, Action<T> call, bool always = false) where T : class
    {
        if (thing == null) return;
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { Destroyed: false } part && part is T handler && (always || part.Running))
                try { call(handler); }
                catch (Exception fault) { Log.Fault($"{thing.Name}: {part.GetType().Name} and the finger", fault); }
    }
}
