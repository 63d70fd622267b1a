namespace Game;

/// Pointers over a scene's interface: a circle with an arrow, a finger that slides, a hand that drags, hands that tap. Places
/// are those of the interface in the world. They go with the scene.
public sealed class VXGuideManager : Component
{
    /// In the world of the interface, a second.
    const float FingerSpeed = 5.2f;
    const int FingerMaxNum = 3;

    VXGuideCircle circle = null!;
    SceneObject targetFinger = null!, targetTouch = null!, targetMirrorTouch = null!, m_HandAnimation = null!, m_HandClick = null!, TouchPoint = null!;
    VXGuideArea m_GuideArea = null!;
    Routine? sliding;

    /// The touch marker shows a ring where the finger belongs.
    public bool ToucPpointEnable = true;

    public VXGuideDrag Drag { get; private set; } = null!;

    /// On top of the scene's interface, unless it is to lie somewhere else.
    public static VXGuideManager Create(SceneObject? parent = null) => VimoLoad.Instantiate<VXGuideManager>("UI_Guide", parent ?? VimoMainController.Canvas_UI)!;

    [Template("UI_Guide")]
    static SceneObject Template()
    {
        var area = VXGuideArea.Build();
        var circle = VXGuideCircle.Build();
        var drag = VXGuideDrag.Build();
        var point = Kit.Picture("UI/tap_ring").With<GuideCircle>();
        var finger = GuideHand.Build("Finger", taps: false);
        var touch = new SceneObject("Touch", point, GuideHand.Build("Hand"));
        var mirrorTouch = GuideHand.Build("MirrorTouch", mirrored: true);
        var (animation, click) = (GuideHand.Build("HandAnimation"), GuideHand.Build("HandClick"));
        foreach (var hidden in (ReadOnlySpan<SceneObject>)[area, finger, touch, mirrorTouch, animation, click]) hidden.Active = false;
        return new SceneObject("UI_Guide", area, circle, touch, mirrorTouch, animation, click, finger, drag).With<VXGuideManager>(guide =>
        {
            guide.circle = circle.Get<VXGuideCircle>()!;
            guide.targetFinger = finger;
            guide.targetTouch = touch;
            guide.targetMirrorTouch = mirrorTouch;
            guide.m_HandAnimation = animation;
            guide.m_HandClick = click;
            guide.TouchPoint = point;
            guide.m_GuideArea = area.Get<VXGuideArea>()!;
            guide.Drag = drag.Get<VXGuideDrag>()!;
        });
    }

    // ------------------------------------------------------------------ the circle

    public void SetArrowEnable(bool enable) => circle.SetArrowEnable(enable);
    public void SetTipPosition(Vector3 pos, GuideArrowType type) => circle.SetTipPosition(pos, type);
    public void ShowTip(Vector3 pos, GuideArrowType type) => circle.ShowTip(pos, type);
    public void ShowTip(int count) => circle.ShowTip(count);
    public void HideTip() => circle.HideTip();

    // ------------------------------------------------------------------ the finger

    /// Three times, or until it is hidden.
    public void ShowFinger(Vector3 start, Vector3 end, bool loop) => Slide(start, SlideAgain(start, end, loop));

    public void StartOnceFingerTip(Vector3 start, Vector3 end) => Slide(start, SlideOnce(end, 0.8f, 0.2f));

    public void HideFinger()
    {
        sliding?.Stop();
        Tweens.Cancel(targetFinger);
        targetFinger.Active = false;
    }

    void Slide(Vector3 start, IEnumerator way)
    {
        HideFinger();
        targetFinger.Position = start;
        sliding = StartRoutine(way);
    }

    IEnumerator SlideAgain(Vector3 start, Vector3 end, bool loop)
    {
        yield return Wait.Seconds(0.1f);
        for (var pass = 0; loop || pass < FingerMaxNum; pass++)
        {
            targetFinger.Position = start;
            yield return SlideOnce(end, Vector3.Distance(start, end) / FingerSpeed, 0.5f);
        }
    }

    IEnumerator SlideOnce(Vector3 end, float seconds, float pause)
    {
        targetFinger.Active = true;
        StartRoutine(targetFinger.Get<GuideHand>()!.Press());
        yield return VXAction.Move(targetFinger, end, seconds);
        yield return Wait.Seconds(pause);
        targetFinger.Active = false;
    }

    // ------------------------------------------------------------------ hands that tap

    public void ShowTouch(Vector3 position) => Show(targetTouch, position);
    public void ShowMirrorTouch(Vector3 position) => Show(targetMirrorTouch, position);
    public void ShowHandClick(Vector3 position) => Show(m_HandClick, position);

    /// Nothing else can be touched.
    public void ShowTouch(Vector3 position, Vector2 size)
    {
        TouchPoint.Active = ToucPpointEnable;
        ShowAlone(targetTouch, position, size);
    }

    /// Nothing else can be touched.
    public void ShowTouchAnimation(Vector3 position, Vector2 size) => ShowAlone(m_HandAnimation, position, size);

    static void Show(SceneObject marker, Vector3 position) => (marker.Position, marker.Active) = (position, true);

    void ShowAlone(SceneObject marker, Vector3 position, Vector2 size)
    {
        Show(marker, position);
        m_GuideArea.Object.Active = true;
        m_GuideArea.SetArea(marker.LocalPosition, size);
    }

    public void HideTouch() => targetTouch.Active = m_GuideArea.Object.Active = false;
    public void HideTouchAnimation() => m_HandAnimation.Active = m_GuideArea.Object.Active = false;
    public void HideMirrorTouch() => targetMirrorTouch.Active = m_GuideArea.Object.Active = false;
    public void HideHandClick() => m_HandClick.Active = false;

    public void Stop()
    {
        HideFinger();
        HideTip();
        HideTouch();
        HideTouchAnimation();
        HideHandClick();
        HideMirrorTouch();
        Drag.Stop();
    }
}
