namespace Game;

/// <summary>A popup that stands by itself, without anybody who manages it: it grows, and shrinks away.</summary>
public sealed class VimoUIPopupView : Component
{
    const float GrowSeconds = 0.3f;

    /// <summary>Whether it goes when it is told to. Otherwise somebody else takes it away.</summary>
    public bool handleDisappear = true;

    public bool ignoreTimeScale = true;

    /// <summary>What grows, and what goes in the end: itself, unless the template says otherwise.</summary>
    public SceneObject uiScaleParent = null!, popupRoot = null!;
    public SceneObject? grayBgObj;
    public SceneObject[] reparentUis = [];
    public Action? events;

    protected override void OnWake()
    {
        if (uiScaleParent == null) uiScaleParent = Object;
        if (popupRoot == null) popupRoot = Object;
    }

    protected override void OnStart()
    {
        foreach (var part in reparentUis) part.SetParent(uiScaleParent);
        AppearSelfView();
    }

    public void AppearSelfView()
    {
        if (grayBgObj != null) grayBgObj.Active = true;
        uiScaleParent.LocalScale = Vector3.Zero;
        Scale(1, Ease.OutBack);
    }

    public void DisappearPopupView()
    {
        if (handleDisappear) DisappearSelfView();
    }

    public void DisappearSelfView()
    {
        if (grayBgObj != null) grayBgObj.Active = false;
        Scale(0, Ease.InBack).Then(ClosePopup);
    }

    public void ClosePopup()
    {
        events?.Invoke();
        if (Get<AppModalView>() is { } modal) modal.Close();
        else Object.Destroy();
        popupRoot.Destroy();
    }

    Tween Scale(float size, Ease ease)
    {
        Tweens.Cancel(uiScaleParent);
        var tween = uiScaleParent.ScaleTo(size, GrowSeconds).With(ease);
        return ignoreTimeScale ? tween.InRealTime() : tween;
    }
}
