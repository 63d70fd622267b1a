namespace Game;

/// <summary>A panel inside a screen or a popup that comes and goes. What is in its way on the screen can be asked to hide meanwhile.</summary>
public sealed class InnerPopUpOpenClose : GameView
{
    public PanelAnimator _animator = null!;

    /// <summary>Lies over everything else while the panel is open.</summary>
    public SceneObject? maskGameObject;
    public bool hideHudElements;

    [Inject] InnerPopUpHideHudElementsSignal hideHudElementsSignal { get; set; } = null!;

    public void OpenPanel() => Move("openPanel", open: true);
    public void ClosePanel() => Move("closePanel", open: false);

    void Move(string trigger, bool open)
    {
        _animator.SetTrigger(trigger);
        if (maskGameObject != null) maskGameObject.Active = open;
        if (hideHudElements) hideHudElementsSignal.Dispatch(open);
    }
}
