namespace Game;

/// <summary>A hand that takes something and brings it to another place.</summary>
public sealed class VXGuideDrag : Component
{
    const float Pressing = 0.5f, Way = 0.8f, Showing = 1.3f, Pause = 0.3f;

    GuideHand m_HandeImage = null!;
    Routine? dragging;

    /// <summary>How often the hand goes its way, unless it goes on until it is stopped.</summary>
    public int FingerMaxNum = 3;

    public static SceneObject Build() =>
        new SceneObject("Drag") { Active = false }.With<VXGuideDrag>(guide => guide.Object.Add(GuideHand.Build("Hand", taps: false).Is(out guide.m_HandeImage)));

    /// <summary>Shows a way twice on a scene's interface, unless its object is destroyed before.</summary>
    public static SceneObject ShowTwice(Canvas canvas, Vector3 start, Vector3 end, bool straight = false)
    {
        var drag = Build();
        canvas.Object.Add(drag);
        var guide = drag.Get<VXGuideDrag>()!;
        guide.FingerMaxNum = 2;
        guide.m_HandeImage.Straight = straight;
        guide.Play(start, end, loop: false);
        return drag;
    }

    /// <summary>Shows the hand's way between two places in the world.</summary>
    public void Play(Vector3 start, Vector3 end, bool loop)
    {
        Stop();
        Object.Active = true;
        dragging = StartRoutine(Drag(start, end, loop));
    }

    public void Stop()
    {
        Tweens.Cancel(m_HandeImage.Object);
        dragging?.Stop();
        Object.Active = false;
    }

    IEnumerator Drag(Vector3 start, Vector3 end, bool loop)
    {
        m_HandeImage.Object.Active = false;
        yield return Wait.Seconds(0.1f);
        for (var pass = 0; loop || pass < FingerMaxNum; pass++)
        {
            m_HandeImage.Object.Position = start;
            yield return m_HandeImage.Lead(end, Way, before: Pressing, after: Showing - Way);
            yield return Wait.Seconds(Pause);
        }
        Object.Active = false;
    }
}
