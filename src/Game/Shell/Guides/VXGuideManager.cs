namespace Game;

/// <summary>Pointers over a scene's interface: a circle with an arrow, a finger that slides, a hand that drags, hands that tap. Places
/// are those of the interface in the world. They go with the scene.</summary>
public sealed class VXGuideManager : Component
{
    /// <summary>Metres a second, in the world of the interface.</summary>
    const float FingerSpeed = 5.2f;
    const int FingerMaxNum = 3;

    VXGuideCircle circle = null!;
    GuideHand targetFinger = null!;
    SceneObject targetTouch = null!, targetMirrorTouch = null!, m_HandAnimation = null!, m_HandClick = null!, TouchPoint = null!;
    VXGuideArea m_GuideArea = null!;
    Routine? sliding;

    /// <summary>True if a ring shows where the finger belongs.</summary>
    public bool ToucPpointEnable = true;

    public VXGuideDrag Drag { get; private set; } = null!;

    /// <summary>Makes the pointers, on top of the scene's interface or in `parent`.</summary>
    public static VXGuideManager Create(SceneObject? parent = null) => VimoLoad.Instantiate<VXGuideManager>("UI_Guide", parent ?? VimoMainController.Canvas_UI)!;

    [Template("UI_Guide")]
    static SceneObject Template() => new SceneObject("UI_Guide").With<VXGuideManager>(guide =>
    {
        guide.Object.Add(
            VXGuideArea.Build().Is(out guide.m_GuideArea),
            VXGuideCircle.Build().Is(out guide.circle),
            new SceneObject("Touch", Kit.Picture("UI/tap_ring").With<GuideCircle>().Is(out guide.TouchPoint), GuideHand.Build("Hand")).Is(out guide.targetTouch),
            GuideHand.Build("MirrorTouch").Is(out guide.targetMirrorTouch),
            GuideHand.Build("HandAnimation").Is(out guide.m_HandAnimation),
            GuideHand.Build("HandClick").Is(out guide.m_HandClick),
            GuideHand.Build("Finger", taps: false).Is(out guide.targetFinger));
        guide.targetMirrorTouch.LocalScale = new(-1, 1, 1);
        foreach (var pointer in guide.Object.Children) pointer.Active = pointer == guide.circle.Object;
        guide.Object.Add(VXGuideDrag.Build());
        guide.Drag = guide.Object.Children[^1].Get<VXGuideDrag>()!;
    });

    // ------------------------------------------------------------------ the circle

    public void SetArrowEnable(bool enable) => circle.SetArrowEnable(enable);
    public void SetTipPosition(Vector3 pos, GuideArrowType type) => circle.SetTipPosition(pos, type);
    public void ShowTip(Vector3 pos, GuideArrowType type) => circle.ShowTip(pos, type);
    public void ShowTip(int count) => circle.ShowTip(count);
    public void HideTip() => circle.HideTip();

    // ------------------------------------------------------------------ the finger

    /// <summary>Lets the finger slide from start to end three times, or with `loop` until it is hidden.</summary>
    public void ShowFinger(Vector3 start, Vector3 end, bool loop) => Slide(start, SlideAgain(start, end, loop));

    public void StartOnceFingerTip(Vector3 start, Vector3 end) => Slide(start, targetFinger.Lead(() => end, 0.8f, after: 0.2f));

    public void HideFinger()
    {
        sliding?.Stop();
        Tweens.Cancel(targetFinger.Object);
        targetFinger.Object.Active = false;
    }

    void Slide(Vector3 start, IEnumerator way)
    {
        HideFinger();
        targetFinger.Object.Position = start;
        sliding = StartRoutine(way);
    }

    IEnumerator SlideAgain(Vector3 start, Vector3 end, bool loop)
    {
        yield return Wait.Seconds(0.1f);
        for (var pass = 0; loop || pass < FingerMaxNum; pass++)
        {
            targetFinger.Object.Position = start;
            yield return targetFinger.Lead(() => end, Vector3.Distance(start, end) / FingerSpeed, after: 0.2f);
            yield return Wait.Seconds(0.3f);
        }
    }

    // ------------------------------------------------------------------ hands that tap

    public void ShowTouch(Vector3 position) => Show(targetTouch, position);
    public void ShowMirrorTouch(Vector3 position) => Show(targetMirrorTouch, position);
    public void ShowHandClick(Vector3 position) => Show(m_HandClick, position);

    /// <summary>Shows a hand that taps a spot of this size. Nothing else can be touched meanwhile.</summary>
    public void ShowTouch(Vector3 position, Vector2 size)
    {
        TouchPoint.Active = ToucPpointEnable;
        ShowAlone(targetTouch, position, size);
    }

    /// <summary>Shows a hand that taps a spot of this size, without a ring. Nothing else can be touched meanwhile.</summary>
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
