namespace Game;

// Children tap, rub in short strokes and land beside what they mean. A tool that stays makes all of it count: it waits in the air
// where a finger leaves it, the next one takes it up wherever it lands, and its point is drawn to what is still to be done.
public partial class HandTool : IDragHandler
{
    const float Patience = 12, Bored = 1, Dab = 0.4f, Comes = 0.14f, Hops = 0.05f, Asks = 0.1f, Eases = 0.06f, Flies = 0.12f;

    /// <summary>In the interface's units: how far it floats up and down, how near a finger means the tool itself, how far before her a
    /// tapped one waits.</summary>
    const float Floats = 4, Near = 64, Before = 175;

    /// <summary>Within the first part of its reach the tool is drawn all the way to its work, beyond that less and less. Each stroke in a row
    /// that misses everything adds `More` to the reach, until it is `Most` times as long.</summary>
    const float Whole = 0.6f, More = 0.5f, Most = 3;

    static HandTool? latest;

    /// <summary>The tool that she is being treated with, in a hand or waiting in the air.</summary>
    public static HandTool? AtWork => latest is { Destroyed: false, InUse: true } tool ? tool : null;

    /// <summary>True for a tool that waits in the air for the next finger instead of flying home.</summary>
    public bool Stays;

    /// <summary>The place on the screen, next to a given one, where it still has something to do. Null when all is done.</summary>
    public Func<Vector2, Vector2?>? Wanted;

    /// <summary>How near its work the tool begins to be drawn to it, in units of the interface.</summary>
    public float Draws = 60;

    /// <summary>Called with true when a stroke begins and with false when it ends, though the tool may stay out.</summary>
    public Action<bool>? Strokes;

    /// <summary>Called when the tool has waited for a second without a finger, so that she needn't keep still any longer.</summary>
    public Action? Idles;

    /// <summary>It waits in the air; its finger has gone and only its last dab goes on; it came without a finger and finds its own place there;
    /// `Idles` has been called.</summary>
    bool hung, lifted, alone, idles;

    /// <summary>Whether this stroke came near its work, and how many in a row before it didn't.</summary>
    bool met;
    int misses;

    /// <summary>The finger that leads it, and one that lies on its empty tile.</summary>
    int? by, onTile;

    /// <summary>Seconds that it has been waiting, and since `Wanted` was asked.</summary>
    float hangs, asked;

    /// <summary>What `Wanted` said, and how far it is drawn there by now, on the screen.</summary>
    Vector2? goal;
    Vector2 drawn;

    public bool Hangs => InUse && hung;

    /// <summary>True while no finger holds it: then it goes home as soon as another one is taken.</summary>
    public bool MakesRoom => InUse && (hung || lifted);

    /// <summary>Where its point would be if it weren't drawn to its work.</summary>
    protected Vector2 FingerOnScreen => PointOnScreen - drawn;

    /// <summary>True, so that touch isn't locked: while the tool flies home, she may already tap the next one, the home button or her own
    /// cheek.</summary>
    protected override bool GoesQuietly => true;

    void StartAfresh()
    {
        BeginStroke(null);
        misses = 0;
        asked = Asks;
        drawn = default;
        goal = null;
    }

    void BeginStroke(int? finger)
    {
        by = finger;
        onTile = null;
        hung = false;
        lifted = false;
        alone = false;
        met = false;
        idles = false;
    }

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
        misses = 0;
        return true;
    }

    /// <summary>Lets the waiting tool find its place by itself again: beside its work, on the side of its home.</summary>
    protected void StepBack()
    {
        (grip, beside, alone) = (Point, default, true);
        finger = m_DragTrans.ToWorld(new(grip, 0));
    }

    /// <summary>Brings the tool to a finger that is already rubbing her. False when it can't come just now.</summary>
    public bool ComeTo(Touch touch)
    {
        if (!Stays || !MayCome || !LiftAlone()) return false;
        Take(touch, Out);
        return true;
    }

    // ------------------------------------------------------------------ from stroke to stroke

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
    bool LetGoOverList => m_ScrollView!.Contains(finger);

    void Hang()
    {
        if (!met) misses++;
        (hung, by, hangs) = (true, null, 0);
        OnStroke(false);
    }

    void Take(Touch touch, float seconds)
    {
        var place = OnCanvas(touch.Position);
        grip = IsOnIt(touch.Position) ? m_DragTrans.ToLocal(place).AsVector2() : Point;
        beside = m_DragTrans.ToWorld(new(grip, 0)) - place;
        finger = place;
        since = 0;
        arrives = seconds;
        BeginStroke(touch.Finger);
        OnStroke(true);
    }

    bool IsOnIt(Vector2 place) => Vector2.Distance(MiddleOnScreen, place) < Near * Canvas.PixelsPerUnit;

    protected virtual void OnStroke(bool begins) => Strokes?.Invoke(begins);

    /// <summary>Called when its finger has gone, before the stroke ends with a last dab.</summary>
    protected virtual void OnLifted() { }

    void FollowTouches()
    {
        if (hung) Wait();
        else if (by is { } finger) Follow(finger);
    }

    void Follow(int number)
    {
        foreach (var touch in Input.Touches)
            if (touch.Finger == number && touch.Phase != TouchPhase.Ended)
            {
                // Who taps on during the last dab means another place: each tap is a stroke of its own.
                if (touch.Phase == TouchPhase.Begun && since >= arrives)
                {
                    Hang();
                    AnswersFinger(Hops);
                }
                else finger = OnCanvas(touch.Position);
                return;
            }
        if (!lifted) OnLifted();
        lifted = true;
        // Even a quick tap works for a moment.
        if (since < arrives + Dab) return;
        if (LetGoOverList) PutBack();
        else Hang();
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
                if (hit != null && hit.Object.GetAbove<HandTool>() == this) (onTile, hangs) = (touch.Finger, 0);
                else
                {
                    // In a narrow window it waits before the shelf, where only another thing is meant more than itself.
                    if (MeansHer(hit) || IsOnIt(touch.Position) && hit!.Object.GetAbove<VimoScrollDragButton>() == null) Take(touch, comes);
                    else PutBack();
                    return true;
                }
            }
            // Pulled out of the shelf where it isn't any more.
            else if (touch.Finger == onTile && !IsOver(touch.Position))
            {
                Take(touch, Comes);
                return true;
            }
        }
        return false;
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
            // It waits beside its work, where both can be seen.
            if (goal != null) StepBack();
        }
        if (hangs > Patience || goal == null && asked < Asks && Wanted != null) PutBack();
        else if (alone && goal is { } place)
        {
            var there = OnCanvas(place);
            var home = Vector3.Normalize((Object.Position - there) with { Z = 0 });
            finger = Vector3.Lerp(finger, there + home * BesideHerFace(there, home) * Object.World.M11, 1 - MathF.Exp(-Clock.Delta / Flies));
        }
    }

    /// <summary>How many units from its work the tool waits, on the way home: far enough to hide nothing of her face, whose other cheek may
    /// need it.</summary>
    float BesideHerFace(Vector3 work, Vector3 home)
    {
        var canvas = Object.GetAbove<Canvas>()!;
        var face = HerFace.On(canvas);
        var way = new Vector3(face.Center, 0) - canvas.Object.ToLocal(work) with { Z = 0 };
        var (along, reach) = (Vector3.Dot(way, home), face.Size.X / 2);
        var inside = reach * reach - way.LengthSquared() + along * along;
        return face.Empty || inside <= 0 ? Before : Math.Max(Before, along + MathF.Sqrt(inside));
    }

    bool IsOver(Vector2 place) => HitTest.At(place)?.Object.GetAbove<HandTool>() == this;

    /// <summary>True if a finger there means her, because nothing that could be pressed lies over her.</summary>
    internal static bool MeansHer(Graphic? hit) =>
        hit is null || hit.Color.A <= 0 && hit.Object.GetAbove<IPressHandler>() == null && hit.Object.GetAbove<ScrollView>() == null;

    Vector3 OnCanvas(Vector2 place)
    {
        var eye = Object.GetAbove<Canvas>()!.Camera;
        return eye.ToWorld(new(place, -eye.Object.Position.Z)) with { Z = m_DragTrans.Position.Z };
    }

    // ------------------------------------------------------------------ drawn to its work

    /// <summary>One frame's step from `aside`, how far it has been drawn already, towards its work at the end of `way`.</summary>
    public static Vector2 Pull(Vector2 aside, Vector2 way, float reach) =>
        Vector2.Lerp(aside, way * Math.Clamp((1 - way.Length() / reach) / (1 - Whole), 0, 1), 1 - MathF.Exp(-Clock.Delta / Eases));

    /// <summary>How far from the finger it is drawn, on the canvas.</summary>
    Vector3 Aside()
    {
        if (!Stays || Wanted == null) return default;
        var point = FingerOnScreen;
        if ((asked += Clock.Delta) >= Asks) (goal, asked) = (Wanted(point), 0);
        var way = goal is { } place && !hung ? place - point : default;
        var reach = Draws * Math.Min(1 + More * misses, Most) * Canvas.PixelsPerUnit;
        if (!hung && goal != null && way.Length() <= Whole * reach) (met, misses) = (true, 0);
        drawn = Pull(drawn, way, reach);
        var floats = hung ? Floats * MathF.Sin(hangs * 3) * Object.World.M11 : 0;
        return new Vector3(drawn / Canvas.PixelsPerUnit * Object.World.M11, 0) + new Vector3(0, floats, 0);
    }
}
