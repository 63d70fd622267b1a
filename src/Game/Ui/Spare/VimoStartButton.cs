/*
 * Shows and hides a button that grows in and then pulses. InShow makes repeated calls of Show or
 * Hide do nothing, so the growth isn't started anew.
 */
namespace Game;

/// <summary>Begins the game: to the map.</summary>
public sealed class VimoStartButton : VimoUINormalButton
{
    bool InShow;

    public void Show()
    {
        if (InShow) return;
        InShow = Object.Active = true;
        PlayPingpong();
    }

    public void Hide()
    {
        if (!InShow) return;
        InShow = false;
        StopPingpong();
        Object.Active = false;
    }

    public void PlayPingpong()
    {
        Tweens.Cancel(Object);
        // The pulse waits for the growth to end, since both change the scale.
        Object.GrowFrom(0, 0.8f).With(Ease.OutElastic).Then(() => Object.ScaleTo(1.1f, 1).BackAndForth());
    }

    public void StopPingpong()
    {
        // A cancelled tween may leave the scale halfway, so it is set back to one.
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
    }

    protected override void OnClick()
    {
        StopPingpong();
        VimoMainController.EnterScene(VimoSceneID.Map);
    }
}
