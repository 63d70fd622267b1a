namespace Game;

/// A popup that comes and goes by the movements of its panel.
public sealed class AnimatorModalView : AppModalView
{
    public PanelAnimator _animator = null!;
    public string _openTrigger = "open", _closeTrigger = "close";

    protected override void OnWake() => _animator.Arrived += _ =>
    {
        if (State == States.Opening) OnOpenComplete();
        else if (State == States.Closing) OnCloseComplete();
    };

    /// Another way in or out, kept for the next time too.
    public void Open(string trigger)
    {
        _openTrigger = trigger;
        Open();
    }

    public void Close(string trigger)
    {
        _closeTrigger = trigger;
        Close();
    }

    protected override void OnOpen() => _animator.SetTrigger(_openTrigger);
    protected override void OnClose() => _animator.SetTrigger(_closeTrigger);

    /// Hidden while it came, it comes once more.
    protected override void OnEnabled()
    {
        if (State == States.Opening) OnOpen();
    }
}
