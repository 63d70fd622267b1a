namespace Game;

/// <summary>A popup with a panel that moves by itself: in when the popup is open, and out before it closes.</summary>
public sealed class GameModalView : MainView
{
    const string OPEN_TRIGGER = "openPanel", CLOSE_TRIGGER = "closePanel";

    public PanelAnimator _animator = null!;

    AppModalView Modal => Get<AppModalView>()!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Modal.OpenCompleteEvent += OnOpenComplete;
        _animator.Arrived += OnCloseAnimationComplete;
    }

    void OnOpenComplete() => _animator.SetTrigger(OPEN_TRIGGER);
    public void Close() => _animator.SetTrigger(CLOSE_TRIGGER);

    void OnCloseAnimationComplete(string trigger)
    {
        if (trigger == CLOSE_TRIGGER) Modal.Close();
    }
}
