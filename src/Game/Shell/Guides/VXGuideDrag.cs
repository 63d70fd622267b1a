namespace Game;

/// A hand that takes something and brings it to another place.
public sealed class VXGuideDrag : Component
{
    const float Pressing = 0.5f, Way = 0.8f, Showing = 1.3f, Pause = 0.3f;

    SceneObject m_HandeImage = null!;
    Routine? dragging;

    /// How often the hand goes its way, unless it goes on until it is stopped.
    public int FingerMaxNum = 3;

    public static SceneObject Build()
    {
        var hand = GuideHand.Build("Hand", taps: false);
        var drag = new SceneObject("Drag", hand) { Active = false };
        return drag.With<VXGuideDrag>(guide => guide.m_HandeImage = hand);
    }

    /// Shown twice on a scene's interface, or until it is destroyed.
    public static SceneObject ShowTwice(Canvas canvas, Vector3 start, Vector3 end)
    {
        var drag = Build();
        canvas.Object.Add(drag);
        var guide = drag.Get<VXGuideDrag>()!;
        guide.FingerMaxNum = 2;
        guide.Play(start, end, loop: false);
        return drag;
    }

    /// Between places in the world.
    public void Play(Vector3 start, Vector3 end, bool loop)
    {
        Stop();
        Object.Position = start;
        Object.Active = true;
        dragging = StartRoutine(Drag(start, end, loop));
    }

    public void Stop()
    {
        Tweens.Cancel(Object);
        dragging?.Stop();
        Object.Active = false;
    }

    IEnumerator Drag(Vector3 start, Vector3 end, bool loop)
    {
        m_HandeImage.Active = false;
        yield return Wait.Seconds(0.1f);
        for (var pass = 0; loop || pass < FingerMaxNum; pass++)
        {
            Object.Position = start;
            m_HandeImage.Active = true;
            StartRoutine(m_HandeImage.Get<GuideHand>()!.Press());
            yield return Wait.Seconds(Pressing);
            yield return VXAction.Move(Object, end, Way);
            yield return Wait.Seconds(Showing - Way);
            m_HandeImage.Active = false;
            yield return Wait.Seconds(Pause);
        }
        Object.Active = false;
    }
}
