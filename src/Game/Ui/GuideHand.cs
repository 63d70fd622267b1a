namespace Game;

/// Her friend's hand: it comes down on a place, and a ring of light grows where it touches. The fingertip is where the object is.
public sealed class GuideHand : Component
{
    const float Down = 0.16f, Touching = 0.12f, Up = 0.3f, Round = 1.1f;

    // It waits a little beside the place and below it.
    static readonly Vector3 lifted = new(24, -30, 0);

    SceneObject hand = null!, ring = null!;

    /// Again and again, for as long as it is shown.
    public bool Taps = true;

    /// From the left, when the right is somebody else's.
    public static SceneObject Build(string name, bool taps = true, bool mirrored = false)
    {
        var whole = new SceneObject(name).With<GuideHand>(guide =>
        {
            guide.Taps = taps;
            guide.Object.Add(Kit.Picture("UI/tap_ring", more: ring => ring.Alpha = 0).Is(out guide.ring), Kit.Picture("UI/hand").Is(out guide.hand));
        });
        if (mirrored) whole.LocalScale = new(-1, 1, 1);
        return whole;
    }

    static readonly List<GuideHand> all = [];

    static GuideHand() => Stage.Emptied += all.Clear;

    /// A hand that comes by itself waits for the others: two at a time would confuse. Some wait in their places, scaled to nothing.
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
        hand.LocalPosition = lifted;
        hand.LocalScale = Vector3.One;
        ring.Get<Image>()!.Alpha = 0;
        if (Taps) StartRoutine(TapAgain());
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        Tweens.Cancel(hand);
    }

    /// Only its first tap is heard: it calls, and then it waits.
    IEnumerator TapAgain()
    {
        for (var heard = false; ; heard |= IsSeen)
        {
            yield return Press();
            if (!heard && IsSeen) VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
            yield return Wait.RealSeconds(Touching);
            yield return Lift();
            yield return Wait.RealSeconds(Round - Down - Touching - Up);
        }
    }

    public IEnumerator Press()
    {
        hand.LocalPosition = lifted;
        hand.LocalScale = Vector3.One;
        hand.MoveTo(Vector3.Zero, Down).With(Ease.InQuad).InRealTime();
        yield return hand.ScaleTo(0.9f, Down).With(Ease.InQuad).InRealTime();
        // Somebody may have sent it away meanwhile.
        if (ring.Get<Image>() is not { } light) yield break;
        ring.GrowFrom(0.35f, 0.55f).With(Ease.OutQuad).InRealTime();
        light.Alpha = 1;
        light.FadeTo(0, 0.55f).With(Ease.InQuad).InRealTime();
    }

    /// Shows a way through the world: comes down where it is, waits, goes to the end, waits there, and is gone.
    public IEnumerator Lead(Vector3 end, float seconds, float before = 0, float after = 0)
    {
        Object.Active = true;
        StartRoutine(Press());
        if (before > 0) yield return Wait.Seconds(before);
        yield return Object.MoveToWorld(end, seconds);
        yield return Wait.Seconds(after);
        Object.Active = false;
    }

    public IEnumerator Lift()
    {
        hand.MoveTo(lifted, Up).With(Ease.OutQuad).InRealTime();
        yield return hand.ScaleTo(1, Up).With(Ease.OutQuad).InRealTime();
    }
}
