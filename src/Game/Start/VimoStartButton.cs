/*
 * Pops a button up from nothing and lets it pulse until it is clicked or hidden; a flag keeps a
 * second call to show it from starting the motion over.
 */
namespace Game;

/// Begins the game: to the map.
public sealed class VimoStartButton : VimoUINormalButton
{
    bool inShow;

    public void Show()
    {
        if (inShow) return;
        inShow = Object.Active = true;
        PlayPingpong();
    }

    public void Hide()
    {
        if (!inShow) return;
        inShow = false;
        StopPingpong();
        Object.Active = false;
    }

    public void PlayPingpong()
    {
        Tweens.Cancel(Object);
        Object.GrowFrom(0, 0.8f).With(Ease.OutElastic).Then(() => Object.ScaleTo(1.1f, 1).BackAndForth());
    }

    public void StopPingpong()
    {
        Tweens.Cancel(Object);
        // The pulse can be cancelled at any size, so full size is set by hand.
        Object.LocalScale = Vector3.One;
    }

    protected override void OnClick()
    {
        StopPingpong();
        VimoMainController.EnterScene(VimoSceneID.Map);
    }
}
