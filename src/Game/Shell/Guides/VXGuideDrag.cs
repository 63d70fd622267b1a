namespace Game;

/// <summary>A hand that takes something and brings it to another place.</summary>
public sealed class VXGuideDrag : Component
{
    const float Pressing = 0.5f, Way = 0.8f, Showing = 1.3f, Pause = 0.3f;

    GuideHand m_HandeImage = null!;
    Image taken = null!;
    Routine? dragging;

    /// <summary>The window in which its way was found.</summary>
    Vector2 window;

    /// <summary>How often the hand goes its way, unless it goes on until it is stopped.</summary>
    public int FingerMaxNum = 3;

    public static SceneObject Build() => new SceneObject("Drag") { Active = false }.With<VXGuideDrag>(guide =>
    {
        guide.Object.Add(GuideHand.Build("Hand", taps: false).Is(out guide.m_HandeImage).Add(Kit.Picture("UI/white", more: tool => tool.Alpha = 0).Is(out guide.taken)));
        // Below the finger that holds it.
        guide.taken.Object.SiblingIndex = 0;
    });

    /// <summary>Shows a way twice on a scene's interface, unless its object is destroyed before.</summary>
    public static SceneObject ShowTwice(Canvas canvas, Func<Vector3> start, Func<Vector3> end, bool straight = false)
    {
        var guide = On(canvas);
        guide.m_HandeImage.Straight = straight;
        guide.Play(start, end);
        return guide.Object;
    }

    /// <summary>Shows twice how a tool is used.</summary>
    public static SceneObject ShowTwice(HandTool tool, Func<Vector3> place, float rubs)
    {
        var guide = On(tool.Object.GetAbove<Canvas>()!);
        guide.Play(tool, place, rubs);
        return guide.Object;
    }

    static VXGuideDrag On(Canvas canvas)
    {
        var drag = Build();
        canvas.Object.Add(drag);
        var guide = drag.Get<VXGuideDrag>()!;
        guide.FingerMaxNum = 2;
        return guide;
    }

    /// <summary>Shows the hand's way between two places in the world.</summary>
    public void Play(Vector3 start, Vector3 end, bool loop) => Play(() => start, () => end, loop);

    /// <summary>The same between places that move.</summary>
    void Play(Func<Vector3> start, Func<Vector3> end, bool loop = false)
    {
        Stop();
        Object.Active = true;
        window = Window.Size;
        dragging = StartRoutine(Drag(start, end, loop));
    }

    /// <summary>Shows how a tool is used: the hand takes a pale picture of it along, brings its point to a place in the world, and rubs there, so many
    /// units of the interface to both sides.</summary>
    public void Play(HandTool tool, Func<Vector3> place, float rubs)
    {
        m_HandeImage.LeavesShelf = true;
        m_HandeImage.Rubs = rubs;
        var point = tool.ShowIn(taken);
        Play(() => tool.m_DragTrans.Position, () => place() - point);
    }

    /// <summary>Ends when a finger comes, and when the list or the window has changed: the way would lead somewhere else.</summary>
    protected override void OnUpdate()
    {
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Phase == TouchPhase.Begun) Stop();
        if (Input.Wheel != default || Window.Size != window) Stop();
    }

    public void Stop()
    {
        Tweens.Cancel(m_HandeImage.Object);
        dragging?.Stop();
        Object.Active = false;
    }

    IEnumerator Drag(Func<Vector3> start, Func<Vector3> end, bool loop)
    {
        m_HandeImage.Object.Active = false;
        yield return Wait.Seconds(0.1f);
        for (var pass = 0; loop || pass < FingerMaxNum; pass++)
        {
            m_HandeImage.Object.Position = start();
            yield return m_HandeImage.Lead(end, Way, before: Pressing, after: Showing - Way);
            yield return Wait.Seconds(Pause);
        }
        Object.Active = false;
    }
}
