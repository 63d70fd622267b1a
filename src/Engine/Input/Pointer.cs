namespace Engine;

/// <summary>One finger on the interface, from its press to its end.</summary>
sealed class Pointer
{
    /// <summary>Seconds after which a finger that doesn't move any more leaves dragging to others.</summary>
    const double Rest = 0.5;

    /// <summary>Seconds in which a finger that slips still taps.</summary>
    const double Quick = 0.4;

    readonly PointerEvent now = new();
    SceneObject? pressed, clickable, draggable;
    Canvas? canvas;
    double pressedAt, movedAt;

    public bool Busy => pressed != null || Drags;
    public bool Drags => draggable != null && now.Dragging;

    /// <summary>It is still where it came down, or has slipped a little.</summary>
    bool Stays => Vector2.Distance(now.Position, now.Start) <= 1.5f * Pointers.DragThreshold;

    /// <summary>Whether the finger has tapped what it pressed. If it has begun to drag, only when it slipped, quickly and never far. Else it is
    /// lifted on the thing, or stays while nothing has come over it: then the thing may have grown, hopped or flown on meanwhile.</summary>
    bool IsTap => clickable != null && (now.Dragging ? Clock.RealTime - pressedAt <= Quick
        : IsAt(clickable, now.Position) || Stays && (IsAt(clickable, now.Start) || HitTest.PlaceOf(clickable) is { } middle && IsAt(clickable, middle)));

    static bool IsAt(SceneObject thing, Vector2 place) => HitTest.At(place) is { } hit && Pointers.Above<IClickHandler>(hit.Object) == thing;

    // ------------------------------------------------------------------ from its press to its end

    public void Press(Touch touch)
    {
        Cut();
        var hit = HitTest.At(touch.Position);
        now.Start = touch.Position;
        now.Position = touch.Position;
        now.Movement = default;
        now.Dragging = false;
        now.Cut = now.Slipped = false;
        pressedAt = Clock.RealTime;
        if (hit == null) return;
        now.Target = hit.Object;
        canvas = hit.Object.GetAbove<Canvas>();
        SetWorld();
        pressed = Pointers.Above<IPressHandler>(hit.Object);
        clickable = Pointers.Above<IClickHandler>(hit.Object);
        draggable = Pointers.Above<IDragHandler>(hit.Object);
        // The second half of a double tap may drag what has only just come, but taps nothing.
        if (clickable != null && !LastTap.Means(clickable, touch.Position))
        {
            if (pressed == clickable && pressed != draggable) pressed = null;
            clickable = null;
        }
        if (!Pointers.MakeRoom(this, pressed ?? clickable))
        {
            Forget();
            return;
        }
        Pointers.Tell<IDragHandler>(draggable, now, static (handler, now) => handler.OnTouched(now));
        Pointers.Tell<IPressHandler>(pressed, now, static (handler, now) => handler.OnPressed(now));
    }

    public void Move(Touch touch)
    {
        if (now.Target is null || touch.Movement == default && touch.Position == now.Position) return;
        now.Movement = touch.Position - now.Position;
        now.Position = touch.Position;
        movedAt = Clock.RealTime;
        SetWorld();
        if (draggable == null) return;
        if (!now.Dragging)
        {
            if (Vector2.Distance(now.Position, now.Start) <= Pointers.DragThreshold || !Pointers.MayDrag(this)) return;
            now.Left = touch.Left ?? now.Position;
            now.Dragging = true;
            if (pressed != draggable) LetGo();
            Pointers.Tell<IDragHandler>(draggable, now, static (handler, now) => handler.OnDragBegun(now));
        }
        if (!Stays)
        {
            clickable = null;
            LastTap.Forget();
        }
        Pointers.Tell<IDragHandler>(draggable, now, static (handler, now) => handler.OnDragged(now));
    }

    public void Release(Touch touch)
    {
        var tapped = IsTap ? clickable : null;
        now.Slipped = now.Dragging && tapped != null;
        if (tapped != null) LastTap.Note(now.Start, tapped);
        if (now.Target is null) return;
        LetGo();
        EndDrag();
        Pointers.Tell<IClickHandler>(tapped, now, static (handler, now) => handler.OnClicked(now));
        Forget();
    }

    void LetGo()
    {
        var released = pressed;
        pressed = null;
        Pointers.Tell<IPressHandler>(released, now, static (handler, now) => handler.OnReleased(now), always: true);
    }

    void EndDrag()
    {
        var ended = now.Dragging ? draggable : null;
        draggable = null;
        Pointers.Tell<IDragHandler>(ended, now, static (handler, now) => handler.OnDragEnded(now), always: true);
    }

    // ------------------------------------------------------------------ what comes between

    public void Cut()
    {
        if (now.Target is null) return;
        now.Cut = true;
        LetGo();
        EndDrag();
        Forget();
    }

    public void Forget()
    {
        pressed = null;
        clickable = null;
        draggable = null;
        canvas = null;
        now.Target = null;
        now.Dragging = false;
    }

    public void ForgetClick() => clickable = null;

    /// <summary>Another finger wants the same thing: it gets it, unless this one is busy dragging it.</summary>
    public bool Yields(SceneObject thing)
    {
        if (pressed != thing && clickable != thing) return true;
        return YieldsDrag();
    }

    /// <summary>Another finger wants to drag. True when this one leaves it the drag, because it has come to rest and only holds the tablet.</summary>
    public bool YieldsDrag()
    {
        if (Drags && Clock.RealTime - movedAt < Rest) return false;
        Cut();
        return true;
    }

    /// <summary>Components that were destroyed hear nothing more; those that were only switched off hear that the press has ended.</summary>
    public void LoseDead()
    {
        if (now.Target is null) return;
        now.Cut = true;
        if (pressed is not null && !Pointers.Listens<IPressHandler>(pressed)) LetGo();
        if (draggable is not null && !Pointers.Listens<IDragHandler>(draggable)) EndDrag();
        if (clickable is not null && !Pointers.Listens<IClickHandler>(clickable)) clickable = null;
        now.Cut = false;
    }

    void SetWorld()
    {
        if (canvas != null && canvas.Camera != null) now.World = canvas.Camera.ToWorld(new(now.Position, -canvas.Camera.Object.Position.Z));
    }
}
