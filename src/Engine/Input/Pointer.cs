namespace Engine;

/// <summary>One finger on the interface, from its press to its end.</summary>
sealed class Pointer
{
    /// <summary>Seconds after which a finger that doesn't move any more leaves dragging to others.</summary>
    const double Rest = 0.5;

    /// <summary>Seconds in which a finger that slips a little further than it may tremble still taps.</summary>
    const double Slip = 0.4;

    readonly PointerEvent now = new();
    SceneObject? pressed, clickable, draggable;

    /// <summary>What it would still tap although it has begun to move the list around it.</summary>
    SceneObject? slipped;

    /// <summary>Its drag hasn't led further than a finger may slip.</summary>
    bool slips;

    Canvas? canvas;
    double pressedAt, movedAt;

    /// <summary>What lies under the finger has only just come there.</summary>
    bool surprised;

    /// <summary>Where the thing to be clicked was at the press.</summary>
    Vector2? place;

    public bool Busy => pressed != null || Drags;
    public bool Drags => draggable != null && now.Dragging;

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
        surprised = slips = false;
        if (hit == null) return;
        now.Target = hit.Object;
        canvas = hit.Object.GetAbove<Canvas>();
        SetWorld();
        pressed = Pointers.Above<IPressHandler>(hit.Object);
        clickable = Pointers.Above<IClickHandler>(hit.Object);
        place = clickable != null ? HitTest.PlaceOf(clickable) : null;
        draggable = Pointers.Above<IDragHandler>(hit.Object);
        surprised = clickable != null && !LastTap.Means(clickable, touch.Position);
        if (surprised)
        {
            clickable = null;
            if (pressed != draggable) pressed = null;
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
            slips = !surprised;
            slipped = clickable != draggable ? clickable : null;
            clickable = null;
            if (pressed != draggable) LetGo();
            Pointers.Tell<IDragHandler>(draggable, now, static (handler, now) => handler.OnDragBegun(now));
        }
        if (Vector2.Distance(now.Position, now.Start) > 1.5f * Pointers.DragThreshold) (slips, slipped) = (false, null);
        if (!slips) LastTap.Forget();
        Pointers.Tell<IDragHandler>(draggable, now, static (handler, now) => handler.OnDragged(now));
    }

    public void Release(Touch touch)
    {
        slips &= Clock.RealTime - pressedAt <= Slip;
        now.Slipped = slips && slipped == null;
        var tapped = Tapped();
        if (!surprised && (slips || tapped != null || touch.Left == null)) LastTap.Note(now.Start, tapped);
        if (now.Target is null) return;
        LetGo();
        EndDrag();
        Pointers.Tell<IClickHandler>(tapped, now, static (handler, now) => handler.OnClicked(now));
        Forget();
    }

    SceneObject? Tapped()
    {
        if (slips) return slipped;
        return clickable != null && (IsAt(clickable, now.Position) || Stayed && (IsAt(clickable, now.Start) || MovedAway(clickable))) ? clickable : null;
    }

    /// <summary>A finger that only trembles means what it touched first, also if it is lifted beside it.</summary>
    bool Stayed => Vector2.Distance(now.Position, now.Start) <= Pointers.DragThreshold;

    static bool IsAt(SceneObject thing, Vector2 place) => HitTest.At(place) is { } hit && Pointers.Above<IClickHandler>(hit.Object) == thing;

    /// <summary>True when the thing went away from under a finger that kept still: it was tapped all the same.</summary>
    bool MovedAway(SceneObject thing) => place is { } before && HitTest.PlaceOf(thing) is { } after && Vector2.Distance(before, after) > Pointers.DragThreshold && IsAt(thing, after);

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
        slipped = null;
        slips = false;
        draggable = null;
        canvas = null;
        now.Target = null;
        now.Dragging = false;
    }

    public void ForgetClick() => (clickable, slipped, slips) = (null, null, false);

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
        if (slipped is not null && !Pointers.Listens<IClickHandler>(slipped)) (slipped, slips) = (null, false);
        now.Cut = false;
    }

    void SetWorld()
    {
        if (canvas != null && canvas.Camera != null) now.World = canvas.Camera.ToWorld(new(now.Position, -canvas.Camera.Object.Position.Z));
    }
}
