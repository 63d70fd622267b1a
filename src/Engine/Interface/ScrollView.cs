namespace Engine;

/// <summary>Moves its content behind its own rectangle. The content follows the finger, glides on, and springs back softly when it was
/// pulled or put beyond its ends. Switched off, it leaves the content to other code.</summary>
public sealed class ScrollView : Component, IDragHandler, IWheelHandler
{
    /// <summary>So much of the speed is left after a second.</summary>
    const float Glide = 0.135f;
    const float SpringSpeed = 18, NotchSpeed = 260;

    /// <summary>Pulled by its view's whole height beyond an end, the content would become so much longer.</summary>
    const float Softness = 0.3f;

    Vector2 grabbedAt, contentAt, lastPosition, lastSize;
    bool dragging, pulled;

    // How the content is stretched at an end that was pulled. Only the picture shows it: Relax takes it back before anything is measured.
    Vector3 drawnOut;
    Vector2 longer = Vector2.One;

    public SceneObject Content = null!;
    public bool Horizontal = true, Vertical = true;

    /// <summary>Glides on after the finger has let go.</summary>
    public bool Inertia = true;

    /// <summary>Of the content, in canvas units a second.</summary>
    public Vector2 Velocity;

    /// <summary>The content has moved or has another size; tells the part that is scrolled away.</summary>
    public event Action<Vector2>? Changed;

    public bool Dragging => dragging;

    public void StopMovement() => Velocity = default;

    /// <summary>0 shows the content's left or lower end, 1 the right or upper end.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Relax();
            var (view, content) = (View, Seen);
            var room = content.Size - view.Size;
            var part = view.Min - content.Min;
            return new(room.X > 0.01f ? part.X / room.X : 0, room.Y > 0.01f ? part.Y / room.Y : 1);
        }
        set
        {
            Relax();
            var (view, content) = (View, Seen);
            var room = Vector2.Max(content.Size - view.Size, default);
            StopMovement();
            Shift((view.Min - value * room - content.Min) * Ways);
            // What is smaller than the view has no ends to show.
            Shift(WayBack());
        }
    }

    // ------------------------------------------------------------------ places

    Vector2 Ways => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    Box View => Object.Rectangle?.Bounds ?? default;

    /// <summary>The content's box in the scroll view's own space.</summary>
    Box Seen
    {
        get
        {
            if (Content.Rectangle is not { } content) return default;
            Vector3 min = new(content.Bounds.Min, 0), max = new(content.Bounds.Max, 0);
            for (var at = Content; at is not null && !ReferenceEquals(at, Object); at = at.Parent)
            {
                min = min * at.LocalScale + at.LocalPosition;
                max = max * at.LocalScale + at.LocalPosition;
            }
            return new(min.AsVector2(), max.AsVector2());
        }
    }

    void Shift(Vector2 by)
    {
        if (by != default) Content.LocalPosition += new Vector3(by, 0);
    }

    void Relax()
    {
        if (longer == Vector2.One) return;
        Content.LocalScale /= new Vector3(longer, 1);
        Content.LocalPosition -= drawnOut;
        longer = Vector2.One;
        drawnOut = default;
    }

    /// <summary>Stretches the content towards the end that a finger has pulled, until it has sprung back.</summary>
    void DrawOut()
    {
        var back = WayBack();
        if (back == default) pulled = dragging;
        if (!pulled || back == default || Content.Rectangle is not { } content) return;
        longer = Vector2.One + Softness * Vector2.Abs(back) / Vector2.Max(View.Size, Vector2.One);
        var (min, max) = (content.Bounds.Min, content.Bounds.Max);
        var end = new Vector3(back.X > 0 ? max.X : min.X, back.Y > 0 ? max.Y : min.Y, 0) * Content.LocalScale;
        drawnOut = end * (Vector3.One - new Vector3(longer, 1));
        Content.LocalScale *= new Vector3(longer, 1);
        Content.LocalPosition += drawnOut;
    }

    /// <summary>The way that would bring the content back between its ends. Content smaller than the view rests where its pivot says.</summary>
    Vector2 WayBack()
    {
        var (view, content) = (View, Seen);
        var spare = Vector2.Max(view.Size - content.Size, default);
        var pivot = Content.Rectangle?.Pivot ?? default;
        var min = content.Min - spare * pivot;
        var max = content.Max + spare * (Vector2.One - pivot);
        return Ways * new Vector2(Back(min.X, max.X, view.Min.X, view.Max.X), Back(min.Y, max.Y, view.Min.Y, view.Max.Y));

        static float Back(float min, float max, float from, float to) => min > from ? from - min : max < to ? to - max : 0;
    }

    // ------------------------------------------------------------------ the finger

    /// <summary>A finger stops a gliding list.</summary>
    void IDragHandler.OnTouched(PointerEvent pointer) => StopMovement();

    public void OnDragBegun(PointerEvent pointer)
    {
        if (!Running || Content == null) return;
        Relax();
        dragging = pulled = true;
        Velocity = default;
        // The content comes along, however far the finger has already gone in this step.
        var (since, step) = (pointer.Position - pointer.Left, pointer.Movement);
        var way = (since.Length() < step.Length() ? since : step) / Canvas.PixelsPerUnit / Canvas.UnitsPerMetre;
        grabbedAt = Object.ToLocal(pointer.World - new Vector3(way, 0)).AsVector2();
        contentAt = Content.LocalPosition.AsVector2();
    }

    public void OnDragged(PointerEvent pointer)
    {
        if (!dragging || Content == null) return;
        Relax();
        Content.LocalPosition = new(contentAt + (Place(pointer) - grabbedAt) * Ways, Content.LocalPosition.Z);
        var back = WayBack();
        Shift(back - Stretched(back, View.Size));
    }

    public void OnDragEnded(PointerEvent pointer) => LetGo();

    /// <summary>Ends a drag without a finger.</summary>
    public void LetGo()
    {
        dragging = false;
        if (!Inertia) Velocity = default;
    }

    Vector2 Place(PointerEvent pointer) => Object.ToLocal(pointer.World).AsVector2();

    /// <summary>How far beyond its end the content is shown when a finger has pulled it so far: the further, the harder it goes.</summary>
    static Vector2 Stretched(Vector2 beyond, Vector2 view) => new(Stretched(beyond.X, view.X), Stretched(beyond.Y, view.Y));
    static float Stretched(float beyond, float view) => view <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / view + 1)) * view * MathF.Sign(beyond);

    void IWheelHandler.OnWheel(PointerEvent pointer, Vector2 notches)
    {
        if (!dragging) Velocity += (Vertical ? new Vector2(notches.X, -notches.Y) : new(notches.X + notches.Y, 0)) * NotchSpeed * Ways;
    }

    // ------------------------------------------------------------------ each frame

    protected override void OnDisabled() => (dragging, Velocity) = (false, default);

    protected override void OnLateUpdate()
    {
        if (Content == null) return;
        Relax();
        var seconds = Clock.RealDelta;
        if (!dragging && seconds > 0) Move(seconds);
        var now = (Position: Content.LocalPosition.AsVector2(), Seen.Size);
        // Measured while the finger rests too: who stops before letting go wants no glide.
        if (dragging && seconds > 0) Velocity = Vector2.Lerp(Velocity, (now.Position - lastPosition) / seconds, Math.Min(1, seconds * 15));
        if (now != (lastPosition, lastSize))
        {
            (lastPosition, lastSize) = now;
            Changed?.Invoke(NormalizedPosition);
        }
        if (Content != null) DrawOut();
    }

    void Move(float seconds)
    {
        var back = WayBack();
        if (back == default && Velocity == default) return;
        var speed = Velocity;
        var step = new Vector2(Move(ref speed.X, back.X, seconds), Move(ref speed.Y, back.Y, seconds));
        Velocity = speed;
        Shift(step * Ways);
    }

    static float Move(ref float speed, float back, float seconds)
    {
        if (back == 0)
        {
            // As far on a slow machine as on a quick one.
            var before = speed;
            speed *= MathF.Pow(Glide, seconds);
            if (MathF.Abs(speed) < 2) speed = 0;
            return (speed - before) / MathF.Log(Glide);
        }
        if (MathF.Abs(back) < 0.1f && MathF.Abs(speed) < 20)
        {
            speed = 0;
            return back;
        }
        // A spring that comes to rest without swinging.
        var fade = MathF.Exp(-SpringSpeed * seconds);
        var pull = (speed - SpringSpeed * back) * seconds;
        var left = (-back + pull) * fade;
        speed = (speed - SpringSpeed * pull) * fade;
        return back + left;
    }
}
