namespace Game;

/// <summary>A tool in a list. Pulled out it hangs from the finger as the real thing, works at its point for as long as it is held, and flies
/// home, let go or called home from code. In the list its shadow keeps its place. One that `Stays` waits in the air between two strokes.</summary>
public partial class HandTool : VimoScrollDragButton
{
    const float Out = 0.25f, InList = 0.85f, WayBack = 0.35f, TurnsIn = 0.16f;

    /// <summary>Degrees for each unit a second, so that it hangs behind the finger.</summary>
    const float Lean = 0.022f, MostLean = 22;

    /// <summary>Where it works, counted from the middle of its picture: beside the hand, which would hide the place.</summary>
    public Vector2 Point = new(-40, 40);

    /// <summary>How large it is in the hand; small ones grow to their true size.</summary>
    public float InHand = 1.1f;

    /// <summary>Told of its point on the screen, each frame that it is held.</summary>
    public Action<Vector2>? Works;
    public Action? Taken, BackHome;

    /// <summary>How it looks in the hand, without the sticker's white line. Without one it stays as it lies in the list.</summary>
    public Sprite? Held;

    /// <summary>While this is on, the tool stays where it is and doesn't work, whatever the finger does.</summary>
    public bool Rests;

    /// <summary>Whether it swings behind a quick finger.</summary>
    public bool Swings = true;

    /// <summary>Whether the tool is turned round at this place of the screen, so that it works to the other side.</summary>
    public Func<Vector2, bool>? Turns;

    Sprite? lying;
    SceneObject? shadow;
    float heldFor, lean;

    /// <summary>How a finger holds it. Each one that comes has a grip of its own; without one it hangs by its point.</summary>
    sealed class Grip
    {
        /// <summary>The finger's number, unless it is the list's.</summary>
        public int? Finger;

        /// <summary>Where the finger is on the canvas, which place of the picture it holds, and how far that was from it in the beginning.</summary>
        public Vector3 At, Beside;
        public Vector2 Place;

        /// <summary>Seconds since the finger came, and until the picture is there.</summary>
        public float Since, Arrives = Out;

        /// <summary>Whether it has come near the tool's work.</summary>
        public bool Met;

        public bool Arrived => Since >= Arrives;
    }

    Grip grip = new();

    /// <summary>From 1 to -1 while it is turned round.</summary>
    public float Side { get; private set; } = 1;

    public bool InUse => Lifted && !goingHome;

    /// <summary>What a finger takes out is the picture on the item's tile, unless m_DragTrans names something else.</summary>
    protected override void OnWake()
    {
        m_DragTrans ??= Object.Children[0];
        m_EnableBackAnimation = AutoBack = true;
        base.OnWake();
    }

    public Vector2 PointOnScreen => OnScreen(Point);
    public Vector2 MiddleOnScreen => OnScreen(default);

    Vector2 OnScreen(Vector2 at) => Object.GetAbove<Canvas>()!.Camera.ToScreen(m_DragTrans.ToWorld(new(at, 0))).AsVector2();

    /// <summary>Lets a pale picture look as large as the tool in a hand. Answers how far from its middle it works.</summary>
    public Vector3 ShowIn(Image pale)
    {
        var picture = m_DragTrans.Get<Image>()!;
        pale.Sprite = Held ?? picture.Sprite;
        pale.Rectangle.Size = picture.Rectangle.Size * InHand;
        pale.Alpha = 0.6f;
        return new(Point * InHand / Canvas.UnitsPerMetre, 0);
    }

    /// <summary>Sends it home from code, while a finger may still rest on it.</summary>
    public void PutBack() => OnVXDragEnd(null);

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        if (AtWork is { MakesRoom: true } other && other != this) other.PutBack();
        latest = this;
        var image = m_DragTrans.Get<Image>()!;
        lying = image.Sprite;
        shadow = new SceneObject("Shadow").With<Image>(left =>
        {
            left.Sprite = lying;
            left.Rectangle.Size = image.Rectangle.Size;
            left.Color = Color.Hex("#7B5BD6").WithAlpha(0.2f);
            left.Touchable = false;
        });
        Object.Add(shadow);
        shadow.LocalPosition = m_StartLocalPos;
        if (Held != null) image.Sprite = Held;
        grip = new() { At = grip.At, Beside = Object.Position - grip.At };
        work = new();
        (heldFor, lean, Side) = (0, 0, 1);
        m_DragTrans.LocalScale = new(InList);
        Taken?.Invoke();
        OnStroke(true);
    }

    protected override void FollowFinger(PointerEvent pointer)
    {
        if (!Hangs) grip.At = pointer.World;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!InUse || Rests) return;
        if (Stays) FollowTouches();
        if (!InUse) return;
        Move();
        if (state == State.Pulled || !Hangs && grip.Arrived) Works?.Invoke(PointOnScreen);
    }

    void Move()
    {
        heldFor += Clock.Delta;
        grip.Since += Clock.Delta;
        var wanted = Turns?.Invoke(MiddleOnScreen) == true ? -1 : 1;
        Side += Math.Clamp(wanted - Side, -2 * Clock.Delta / TurnsIn, 2 * Clock.Delta / TurnsIn);
        var size = float.Lerp(InList, InHand, Math.Min(heldFor / Out, 1));
        m_DragTrans.LocalScale = new(size * MathF.CopySign(MathF.Max(MathF.Abs(Side), 0.05f), Side), size, size);

        var goal = grip.At + grip.Beside * (1 - Motions.Pop(Math.Min(grip.Since / grip.Arrives, 1), 0.1f)) + Aside();
        var speed = (goal - m_DragTrans.ToWorld(new(grip.Place, 0))).X / (Object.World.M11 * Math.Max(Clock.Delta, 0.001f));
        lean = float.Lerp(lean, Math.Clamp(-Lean * speed, -MostLean, MostLean), 0.2f);
        if (Swings) m_DragTrans.LocalAngles = new(0, 0, lean);
        m_DragTrans.Position += (goal - m_DragTrans.ToWorld(new(grip.Place, 0))) with { Z = 0 };
    }

    // Above the list, which shows only what lies within its frame.
    protected override IEnumerator WayHome()
    {
        var (parent, place) = (m_DragTrans.Parent!, m_DragTrans.SiblingIndex);
        m_DragTrans.LocalScale = new(m_DragTrans.LocalScale.Y);
        m_DragTrans.SetParent(m_ScrollView!.DragRootObj);
        m_DragTrans.TurnTo(Vector3.Zero, WayBack);
        // She may scroll meanwhile.
        yield return m_DragTrans.FlyTo(() => m_DragTrans.Parent!.ToLocal(Object.ToWorld(m_StartLocalPos)), WayBack, InList / InHand, 0.6f);
        m_DragTrans.SetParent(parent);
        m_DragTrans.SiblingIndex = place;
    }

    /// <summary>Called when its shelf is cleared: what is seen of it flies on there without it, and fades.</summary>
    internal void LeavePicture()
    {
        var seen = m_DragTrans.Get<Image>()!;
        var left = new SceneObject("Left") { LocalPosition = m_DragTrans.Position, LocalRotation = m_DragTrans.Rotation, LocalScale = m_DragTrans.WorldScale }
            .With<Image>(image => (image.Sprite, image.Rectangle.Size, image.Touchable) = (seen.Sprite, seen.Rectangle.Size, false));
        left.SetParent(m_ScrollView!.DragRootObj);
        left.FlyTo(Object.ToWorld(m_StartLocalPos), WayBack, InList / InHand, 0.6f);
        left.Get<Image>()!.FadeTo(0, WayBack).InRealTime().Then(() => left.Destroy());
    }

    /// <summary>Switched off on its way home it is there at once, and mustn't fly on when it is seen again.</summary>
    protected override void OnDisabled()
    {
        if (goingHome) Tweens.Cancel(m_DragTrans);
        base.OnDisabled();
    }

    public override void OnMoveBackFinish()
    {
        // The shelf may have been cleared meanwhile, and it with it.
        if (lying != null && m_DragTrans.Get<Image>() is { } picture) picture.Sprite = lying;
        m_DragTrans.LocalAngles = Vector3.Zero;
        // Or it would be deaf to where the next finger is.
        state = State.Pulled;
        if (shadow != null) shadow.Destroy();
        base.OnMoveBackFinish();
        Object.GrowFrom(0.9f, 0.2f).With(Ease.OutBack);
        BackHome?.Invoke();
    }
}
