namespace Game;

/// <summary>Marks an owner of the touch lock that keeps all fingers waiting because the player is to look: nothing is pointed at meanwhile.</summary>
public interface IGreatMoment;

/// <summary>A hand with her own skin: it comes down on a place, and a ring of light grows where it touches. The fingertip is where the object is,
/// and the hand comes from where it hides neither her face nor itself.</summary>
public sealed class GuideHand : Component
{
    const float Down = 0.16f, Touching = 0.12f, Up = 0.3f, Round = 1.1f, Fades = 0.2f;

    // It waits a little beside the place and below it.
    static readonly Vector3 lifted = new(24, -30, 0);

    // The hand's outline round its fingertip, its way down included; and how much room it leaves round her face, as a part of the
    // face's size.
    static readonly Box shape = new(new(-12, -146), new(108, 8));
    const float RoundHer = 0.3f;

    /// <summary>From below right, from below left, and from above, which looks odd.</summary>
    static readonly (Vector2 Side, float Odd)[] sides = [(new(1, 1), 0), (new(-1, 1), 0), (new(-1, -1), 0.45f), (new(1, -1), 0.45f)];

    /// <summary>How much better another side must be before the hand changes to it: one that changes at each tap confuses.</summary>
    const float Changing = 0.04f;

    SceneObject hand = null!, ring = null!, arm = null!;
    Image picture = null!;
    int side;
    bool chooses;
    Vector3? goal;

    /// <summary>True if the hand taps again and again for as long as it is shown.</summary>
    public bool Taps = true;

    /// <summary>True if its way doesn't lead round her face, because she looks away.</summary>
    public bool Straight;

    /// <summary>True if it pulls a tool out of a shelf: up or down that would only scroll.</summary>
    public bool LeavesShelf;

    /// <summary>How far it rubs to both sides at the end of its way, in units of the interface.</summary>
    public float Rubs;

    /// <summary>True when a hand has already tapped aloud since the last finger. Later ones are silent, for where nobody plays they come
    /// for hours.</summary>
    public static bool Heard;

    public static SceneObject Build(string name, bool taps = true) => new SceneObject(name).With<GuideHand>(guide =>
    {
        guide.Taps = taps;
        guide.Object.Add(Kit.Picture("UI/tap_ring", more: ring => ring.Alpha = 0).Is(out guide.ring), new SceneObject("Arm", Kit.Picture("UI/hand_0").Is(out guide.hand).Is(out guide.picture)).Is(out guide.arm));
    });

    static readonly List<GuideHand> all = [];

    /// <summary>What is still seen of the last hand that has gone. Nothing waits for it, and the next hand sends it away.</summary>
    static SceneObject? gone;

    /// <summary>True while any hand can be seen. One that comes by itself waits for that to end: two at a time would confuse.</summary>
    public static bool AnyShown
    {
        get
        {
            foreach (var guide in all)
                if (guide.IsSeen) return true;
            return false;
        }
    }

    bool IsSeen
    {
        get
        {
            for (var part = Object; part != null; part = part.Parent)
                if (part.LocalScale.X == 0) return false;
            return true;
        }
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        if (gone != null) gone.Destroy();
        gone = null;
        picture.Alpha = 0;
        // Her skin may have changed since it was last here.
        picture.Sprite = Resources.Load<Sprite>(HerSkin.Of("UI/hand"));
        hand.LocalPosition = lifted;
        hand.LocalScale = Vector3.One;
        ring.Get<Image>()!.Alpha = 0;
        if (Taps) StartRoutine(TapAgain());
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        Tweens.Cancel(hand);
        // Who goes to another room sees no hand over the curtain.
        if (picture.Alpha > 0 && !TouchLock.Closed && Object.GetAbove<Canvas>() is { } canvas) FadeOn(canvas.Object);
    }

    /// <summary>Leaves pictures of the hand and of what it holds, which lift and fade.</summary>
    void FadeOn(SceneObject canvas)
    {
        var rest = gone = new SceneObject("GoneHand").With<Group>();
        canvas.Add(rest);
        Copy(Object);
        var way = canvas.ToLocal(arm.ToWorld(lifted)) - canvas.ToLocal(arm.Position);
        rest.MoveTo(way, Fades).InRealTime();
        rest.Get<Group>()!.FadeTo(0, Fades).InRealTime().Then(() =>
        {
            // It would hold the whole room, also when she has left it.
            if (gone == rest) gone = null;
            rest.Destroy();
        });

        void Copy(SceneObject part)
        {
            foreach (var seen in part.Components.OfType<Image>())
            {
                var copy = new SceneObject { LocalScale = part.WorldScale, LocalRotation = part.Rotation, LocalPosition = part.Position };
                copy.Add<Image>(image => (image.Sprite, image.Color, image.Touchable, image.Rectangle.Size) = (seen.Sprite, seen.Color, false, seen.Rectangle.Size));
                copy.SetParent(rest);
            }
            foreach (var below in part.Children) Copy(below);
        }
    }

    /// <summary>Taps again and again. Only the first tap is heard: it calls her, the others just wait.</summary>
    IEnumerator TapAgain()
    {
        while (true)
        {
            yield return Press();
            if (!Heard && IsSeen)
            {
                Heard = true;
                VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
            }
            yield return Wait.RealSeconds(Touching);
            yield return Lift();
            yield return Wait.RealSeconds(Round - Down - Touching - Up);
        }
    }

    /// <summary>Turns the hand round its fingertip to the side where it hides least. Late in the frame, for the caller may still move the object
    /// after calling `Press`.</summary>
    protected override void OnLateUpdate()
    {
        if (!chooses || Object.GetAbove<Canvas>() is not { } canvas) return;
        chooses = false;
        var face = HerFace.On(canvas);
        var more = face.Size * RoundHer;
        var head = new Box(face.Min - more, face.Max + more);
        var eyes = new Box(face.At(new(0, 0.3f)), face.At(new(1, 0.65f)));
        // A hand that leads to a goal rests there.
        var way = goal is { } end ? canvas.Object.ToLocal(end) - canvas.Object.ToLocal(Object.Position) : default;
        var (best, least) = (side, float.MaxValue);
        for (var i = 0; i < sides.Length; i++)
        {
            var (a, b) = (shape.Min * sides[i].Side, shape.Max * sides[i].Side);
            var place = canvas.BoundsOf(new(Vector2.Min(a, b), Vector2.Max(a, b)), Object);
            place = new(place.Min + way.AsVector2(), place.Max + way.AsVector2());
            var cutOff = 1 - Part(place, canvas.Object.Rectangle!.Bounds);
            var onHerFace = face.Empty ? 0 : Part(place, face) + Part(place, head) + Part(place, eyes);
            var cost = 2 * cutOff + onHerFace + sides[i].Odd + (i == side ? 0 : Changing);
            if (cost < least) (best, least) = (i, cost);
        }
        if (best == side) return;
        side = best;
        arm.LocalScale = new(sides[side].Side, 1);
        arm.Jump();
    }

    /// <summary>How much of a box lies in another one.</summary>
    static float Part(Box box, Box other) => box.And(other) is { Empty: false, Size: var both } ? both.X * both.Y / (box.Size.X * box.Size.Y) : 0;

    protected override void OnUpdate() => picture.Alpha = Math.Clamp(picture.Alpha + (TouchLock.Owner is IGreatMoment ? -1 : 1) * Clock.RealDelta / Fades, 0, 1);

    /// <summary>Brings the hand down to touch its place. If it will then lead to another place, it comes from the side that suits that
    /// place best.</summary>
    public IEnumerator Press(Vector3? leadsTo = null)
    {
        chooses = true;
        goal = leadsTo;
        hand.LocalPosition = lifted;
        hand.LocalScale = Vector3.One;
        hand.MoveTo(Vector3.Zero, Down).With(Ease.InQuad).InRealTime();
        yield return hand.ScaleTo(0.9f, Down).With(Ease.InQuad).InRealTime();
        // The hand may have been sent away meanwhile.
        if (ring.Get<Image>() is not { } light) yield break;
        ring.GrowFrom(0.35f, 0.55f).With(Ease.OutQuad).InRealTime();
        light.Alpha = 1;
        light.FadeTo(0, 0.55f).With(Ease.InQuad).InRealTime();
    }

    /// <summary>Shows a way through the world: comes down where it is, waits, goes to its goal, waits there, and is gone. `goal` tells where that is by
    /// now: she may look round meanwhile.</summary>
    public IEnumerator Lead(Func<Vector3> goal, float seconds, float before = 0, float after = 0)
    {
        Object.Active = true;
        StartRoutine(Press(goal()));
        // What it hangs on may move with her, too: the hand stays where it presses.
        if (before > 0) yield return Object.MoveToWorld(Object.Position, before);
        if (LeavesShelf) yield return Object.MoveToWorld(Object.Position with { X = float.Lerp(Object.Position.X, goal().X, 0.3f) }, seconds / 3);
        var way = WayTo(goal());
        yield return Tweens.Value(Object, 0, 1, seconds, part => Object.Position = Curve.Through(way, part) + (goal() - way[^1]) * part);
        if (Rubs > 0) yield return Tweens.Value(Object, 0, 2 * MathF.Tau, 0.8f + 0.01f * Rubs, turn => Object.Position = goal() + new Vector3(Rubs / Canvas.UnitsPerMetre * MathF.Sin(turn), 0, 0));
        yield return Tweens.Value(Object, 0, 1, after, _ => Object.Position = goal());
        Object.Active = false;
    }

    /// <summary>The way to `end`: straight, or round her face where that lies between.</summary>
    Vector3[] WayTo(Vector3 end)
    {
        const float air = 30;
        var start = Object.Position;
        if (Straight || Object.GetAbove<Canvas>() is not { } canvas || HerFace.On(canvas) is not { Empty: false } face) return [start, end];
        Vector3 from = canvas.Object.ToLocal(start), to = canvas.Object.ToLocal(end), way = to - from, middle = new(face.Center, from.Z);
        var passes = Vector3.Dot(middle - from, way) / Math.Max(way.LengthSquared(), 1);
        var aside = from + way * passes - middle;
        var free = face.Size.Length() / 2 + air;
        // Her forehead is reached from beside it, not over her eye.
        if (face.Contains(to.AsVector2()) && to.Y > middle.Y && from.Y < middle.Y) return [start, canvas.Object.ToWorld(to with { X = from.X > to.X ? face.Max.X : face.Min.X }), end];
        if (face.Contains(to.AsVector2()) || passes is <= 0 or >= 1 || aside.Length() >= free) return [start, end];
        // A way right through the middle may pass on either side.
        if (aside.Length() < 1) aside = new(-way.Y, way.X, 0);
        return [start, canvas.Object.ToWorld(middle + Vector3.Normalize(aside) * free), end];
    }

    public IEnumerator Lift()
    {
        hand.MoveTo(lifted, Up).With(Ease.OutQuad).InRealTime();
        yield return hand.ScaleTo(1, Up).With(Ease.OutQuad).InRealTime();
    }
}
