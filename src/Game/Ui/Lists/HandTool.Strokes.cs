namespace Game;

// Children tap, rub in short strokes and land beside what they mean. A tool that stays makes all of it count: it waits in the air
// where a finger leaves it, and the next one takes it up wherever it lands.
public partial class HandTool : IDragHandler
{
    const float Patience = 12, Bored = 1, Dab = 0.4f, Comes = 0.14f, Hops = 0.05f, Flies = 0.12f;

    /// <summary>In the interface's units: how near a finger means the tool itself, and how far before her a tapped one waits.</summary>
    const float Near = 64, Before = 175;

    /// <summary>What it does while it is out, and what ends that.</summary>
    enum State
    {
        /// <summary>The list's finger pulls it, until that lets go. On the shelf it is ready to be pulled.</summary>
        Pulled,

        /// <summary>A finger that took it up in the air leads it, until it has gone.</summary>
        Led,

        /// <summary>Its finger has gone, and it still works, until `Dab` seconds after it had come or until that finger taps again.</summary>
        Dabs,

        /// <summary>It waits where it was left, until a finger takes it up or sends it home, or until it is `Bored` and moves aside.</summary>
        Waits,

        /// <summary>It waits beside its work, where both can be seen, until a finger comes, nothing is left to do or its `Patience` ends.</summary>
        WaitsBeside,
    }

    State state;

    static HandTool? latest;

    /// <summary>The tool that she is being treated with, in a hand or waiting in the air.</summary>
    public static HandTool? AtWork => latest is { Destroyed: false, InUse: true } tool ? tool : null;

    /// <summary>True for a tool that waits in the air for the next finger instead of flying home.</summary>
    public bool Stays;

    /// <summary>Called with true when a stroke begins and with false when it ends, though the tool may stay out.</summary>
    public Action<bool>? Strokes;

    /// <summary>Called when the tool has waited for a second without a finger, so that she needn't keep still any longer.</summary>
    public Action? Idles;

    /// <summary>Where in the world a shelf begins at the right. A waiting tool doesn't lie over it: who taps the tool would open a tab or take another
    /// tool.</summary>
    public Func<float> ShelfEdge = () => float.PositiveInfinity;

    /// <summary>Seconds that it has been waiting, and whether `Idles` has been called.</summary>
    float hangs;
    bool idles;

    /// <summary>Whether it waits above, because beside its work it would lie over the shelf. Decided once: her head moves.</summary>
    bool? above;

    /// <summary>A finger that lies on its empty tile, and which place of the picture it would hold.</summary>
    (int Finger, Vector2 Place)? onTile;

    public bool Hangs => InUse && state is State.Waits or State.WaitsBeside;

    /// <summary>True while no finger holds it: then it goes home as soon as another one is taken.</summary>
    public bool MakesRoom => Hangs || InUse && state == State.Dabs;

    /// <summary>True, so that touch isn't locked: while the tool flies home, she may already tap the next one, the home button or her own
    /// cheek.</summary>
    protected override bool GoesQuietly => true;

    protected virtual void OnStroke(bool begins) => Strokes?.Invoke(begins);

    /// <summary>Called when its finger has gone, before the stroke ends with a last dab.</summary>
    protected virtual void OnLifted() { }

    // ------------------------------------------------------------------ taken without a drag

    protected virtual bool MayCome => true;

    protected override void OnClick()
    {
        base.OnClick();
        ComeByItself();
    }

    /// <summary>After a tap the tool comes out and waits near the place where it is needed. False when it has nothing to do.</summary>
    bool ComeByItself()
    {
        if (!Stays || !MayCome || Wanted?.Invoke(MiddleOnScreen) == null || !LiftAlone()) return false;
        Hang();
        StepBack();
        work.Misses = 0;
        return true;
    }

    /// <summary>Brings the tool to a finger that is already rubbing her. False when it can't come just now.</summary>
    public bool ComeTo(Touch touch)
    {
        if (!Stays || !MayCome || !LiftAlone()) return false;
        Take(touch, Out);
        return true;
    }

    // ------------------------------------------------------------------ from stroke to stroke

    void FollowTouches()
    {
        if (Hangs) Wait();
        else if (state != State.Pulled) Follow();
    }

    void IDragHandler.OnDragEnded(PointerEvent pointer)
    {
        if (Hangs) return;
        if (!Stays || !InUse || Rests || pointer.Cut || LetGoOverList && !pointer.Slipped)
        {
            OnVXDragEnd(pointer);
            return;
        }
        Hang();
        if (pointer.Slipped) StepBack();
    }

    /// <summary>Whether the finger was over the list when it let go. The picture may lag behind it after a quick flick.</summary>
    bool LetGoOverList => m_ScrollView!.Contains(grip.At);

    void Take(Touch touch, float seconds) => Take(touch, seconds, PlaceUnder(touch));

    void Take(Touch touch, float seconds, Vector2 place)
    {
        var at = OnCanvas(touch.Position);
        grip = new()
        {
            Finger = touch.Finger,
            At = at,
            Place = place,
            Beside = m_DragTrans.ToWorld(new(place, 0)) - at,
            Arrives = seconds,
        };
        state = State.Led;
        OnStroke(true);
    }

    /// <summary>Which place of the picture a finger holds: the one that it touches, or else the tool's point.</summary>
    Vector2 PlaceUnder(Touch touch) => IsOnIt(touch.Position) ? m_DragTrans.ToLocal(OnCanvas(touch.Position)).AsVector2() : Point;

    bool IsOnIt(Vector2 place) => Vector2.Distance(MiddleOnScreen, place) < Near * Canvas.PixelsPerUnit;

    void Follow()
    {
        foreach (var touch in Input.Touches)
            if (touch.Finger == grip.Finger && touch.Phase != TouchPhase.Ended)
            {
                // Who taps on means another place: each tap is a stroke of its own, unless the tool hasn't reached it.
                if (touch.Phase == TouchPhase.Begun)
                {
                    if (grip.Arrived) Hang();
                    AnswersFinger(Hops);
                }
                else grip.At = OnCanvas(touch.Position);
                return;
            }
        if (state == State.Led) OnLifted();
        state = State.Dabs;
        if (grip.Since < grip.Arrives + Dab) return;
        if (LetGoOverList) PutBack();
        else Hang();
    }

    void Hang()
    {
        if (!grip.Met) work.Misses++;
        state = State.Waits;
        (hangs, idles, onTile) = (0, false, null);
        OnStroke(false);
    }

    /// <summary>Lets the waiting tool find its place by itself again: beside its work, on the side of its home.</summary>
    protected void StepBack()
    {
        grip = new() { At = m_DragTrans.ToWorld(new(Point, 0)), Place = Point };
        state = State.WaitsBeside;
        above = null;
    }

    void Wait()
    {
        // Another one has been taken during its last dab.
        if (latest != this) PutBack();
        if (!InUse || AnswersFinger()) return;
        hangs += Clock.Delta;
        if (hangs > Bored && !idles)
        {
            idles = true;
            Idles?.Invoke();
            if (work.Goal != null) StepBack();
        }
        if (hangs > Patience || work.Done) PutBack();
        else if (state == State.WaitsBeside && work.Goal is { } place) grip.At = Vector3.Lerp(grip.At, Beside(OnCanvas(place)), 1 - MathF.Exp(-Clock.Delta / Flies));
    }

    /// <summary>Where its point waits beside its work: on the way home, or above where it would lie over the shelf.</summary>
    Vector3 Beside(Vector3 there)
    {
        var home = Vector3.Normalize((Object.Position - there) with { Z = 0 });
        var far = BesideHerFace(there, home) * Object.World.M11;
        var room = ShelfEdge() - (m_DragTrans.Rectangle!.Width / 2 - Point.X) * InHand * Object.World.M11 - there.X;
        above ??= home.X * far > room;
        var up = above == true ? MathF.Sqrt(Math.Max(far * far - room * room, far * far / 4)) : home.Y * far;
        return there + new Vector3(Math.Min(home.X * far, room), up, 0);
    }

    /// <summary>A finger on her or out of its tile takes it up; one on anything else sends it home. False while none comes.</summary>
    bool AnswersFinger(float comes = Comes)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Begun && !TouchLock.Closed)
            {
                var hit = HitTest.At(touch.Position);
                // Who taps its tile again is about to use it, so it waits anew.
                if (hit != null && hit.Object.GetAbove<HandTool>() == this) (onTile, hangs) = ((touch.Finger, PlaceUnder(touch)), 0);
                else
                {
                    // In a narrow window it waits before the shelf, where only another thing is meant more than itself; but none that has done its work.
                    var other = hit?.Object.GetAbove<VimoScrollDragButton>();
                    if (MeansHer(hit) || other is HandTool { InDrag: false, IsTouchEnabled: false } || other == null && IsOnIt(touch.Position)) Take(touch, comes);
                    else PutBack();
                    return true;
                }
            }
            // Pulled out of the shelf where it isn't any more, or from before it.
            else if (onTile is var (finger, place) && touch.Finger == finger && !IsOver(touch.Position))
            {
                Take(touch, Comes, place);
                return true;
            }
        }
        return false;
    }

    bool IsOver(Vector2 place) => HitTest.At(place)?.Object.GetAbove<HandTool>() == this;

    /// <summary>True if a finger there means her, because nothing that could be pressed lies over her.</summary>
    internal static bool MeansHer(Graphic? hit) =>
        hit is null || hit.Color.A <= 0 && hit.Object.GetAbove<IPressHandler>() == null && hit.Object.GetAbove<ScrollView>() == null;

    /// <summary>How many units from its work the tool waits, on the way home: far enough to hide nothing of her face, whose other cheek may
    /// need it.</summary>
    float BesideHerFace(Vector3 there, Vector3 home)
    {
        var canvas = Object.GetAbove<Canvas>()!;
        var face = HerFace.On(canvas);
        var way = new Vector3(face.Center, 0) - canvas.Object.ToLocal(there) with { Z = 0 };
        var (along, reach) = (Vector3.Dot(way, home), face.Size.X / 2);
        var inside = reach * reach - way.LengthSquared() + along * along;
        return face.Empty || inside <= 0 || Before < along - MathF.Sqrt(inside) ? Before : Math.Max(Before, along + MathF.Sqrt(inside));
    }

    Vector3 OnCanvas(Vector2 place)
    {
        var eye = Object.GetAbove<Canvas>()!.Camera;
        return eye.ToWorld(new(place, -eye.Object.Position.Z)) with { Z = m_DragTrans.Position.Z };
    }
}
