namespace Game;

/// <summary>A popup that comes and goes by the movements of its panel.</summary>
public sealed class AnimatorModalView : AppModalView
{
    public PanelAnimator _animator = null!;
    public string _openTrigger = "open", _closeTrigger = "close";

    protected override void OnWake() => _animator.Arrived += _ =>
    {
        if (State == States.Opening) OnOpenComplete();
        else if (State == States.Closing) OnCloseComplete();
    };

    /// <summary>Opens or closes with another movement of the panel, which is kept for the next time too.</summary>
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

    /// <summary>Begins to come once more, if it was hidden while it came.</summary>
    protected override void OnEnabled()
    {
        if (State == States.Opening) OnOpen();
    }
}
