namespace Game;

/// <summary>The way to the show. It comes when every place that must have a move has one, and pulses when the bonus place has one too.</summary>
public sealed class GameDanceNextButton : VimoUINormalButton
{
    public bool InShow { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        Object.Active = false;
    }

    public void Show()
    {
        if (InShow) return;
        InShow = true;
        Object.Active = true;
        Object.PopUp(0.45f);
    }

    public void Hide()
    {
        if (!InShow) return;
        InShow = false;
        StopPingpong();
        Object.Active = false;
    }

    public void ShowWithBouns()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        PlayPingpong();
    }

    public void PlayPingpong()
    {
        StopPingpong();
        Object.LocalScale = default;
        Object.ScaleTo(1, 0.8f).With(Ease.OutElastic).Then(() => Object.ScaleTo(1.1f, 1).With(Ease.InOutSine).BackAndForth());
        Joy.At(Object, JoyStep.PieceDone);
    }

    public void StopPingpong()
    {
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
    }
}
