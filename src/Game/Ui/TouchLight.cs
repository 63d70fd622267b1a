namespace Game;

/// <summary>Every finger that comes down is answered by a thin ring of light, in the same picture, wherever it is. While there is nothing to
/// press, little stars come with it. When no finger has come for a while, a hand points at the way on.</summary>
public sealed class TouchLight : Component
{
    const float Seconds = 0.26f, Small = 36, Large = 104, Reach = 130;
    const int Stars = 8;

    static double lastTouch;

    static TouchLight() => Stage.Emptied += () => HelpIsDue = false;

    readonly SceneObject[] rings = new SceneObject[4];
    int next;
    float rested;

    /// <summary>For how long no finger has been on the screen, no wheel has turned, and no key has been pressed.</summary>
    public static float Idle => (float)(Clock.RealTime - lastTouch);

    /// <summary>True in one picture of every five seconds of rest: then a hand may show what can be done.</summary>
    public static bool HelpIsDue { get; private set; }

    /// <summary>Lies over everything, and no finger finds it.</summary>
    public static SceneObject Build() => Canvas.Build("Fingers", 2000, PointingHand.Build(), OnArrow.Build()).With<TouchLight>();

    protected override void OnWake()
    {
        Feel();
        for (var i = 0; i < rings.Length; i++)
        {
            rings[i] = Kit.Picture("UI/tap_ring", Large + 8, Large + 8, more: image => image.Alpha = 0);
            Object.Add(rings[i]);
        }
    }

    static void Feel()
    {
        lastTouch = Clock.RealTime;
        GuideHand.Heard = false;
    }

    protected override void OnUpdate()
    {
        var touches = Input.Touches;
        if (touches.Count > 0 || Input.Wheel != default || Input.Typed.Count > 0 || Input.IsDown(Key.Enter) || Input.IsDown(Key.Back)) Feel();
        var before = rested;
        // While a room opens or a present comes down she can't do anything yet.
        rested = TouchLock.Closed ? 0 : Math.Min(rested + Clock.RealDelta, Idle);
        HelpIsDue = (int)(rested / PointingHand.Patience) > (int)(before / PointingHand.Patience);
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Phase == TouchPhase.Begun) Shine(touches[i].Position);
    }

    void Shine(Vector2 pixel)
    {
        var ring = rings[next++ % rings.Length];
        var size = Object.Rectangle!.Size;
        var place = (pixel / Window.Size - new Vector2(0.5f)) * size;
        ring.At(place.X, place.Y);
        // Whoever taps her face sees it laugh.
        if (HitTest.At(pixel) == null && !HerFace.On(Get<Canvas>()!).Contains(place))
        {
            var answer = Joy.Burst("Answer", Stars, Reach).With<RoundHerFace>().At(place.X, place.Y);
            // Otherwise they would hang over the window of a pause.
            foreach (var part in answer.Children) part.Get<Particles>()!.InRealTime = true;
            Object.Add(answer);
        }
        Tweens.Cancel(ring);
        var image = ring.Get<Image>()!;
        Tweens.Value(ring, 0, 1, Seconds, t =>
        {
            ring.LocalScale = new((Small + (Large - Small) * t) / Large);
            image.Alpha = 1 - t * t;
        }).With(Ease.OutQuad).InRealTime();
    }
}
