namespace Game;

/// On a button that hands out prizes by the clock: while she was away the time went on.
public sealed class RewardButtonView : GameView
{
    [Inject] ServerTime serverTime { get; set; } = null!;

    protected override void OnPause(bool paused)
    {
        if (paused) return;
        Log.Info("RewardButtonView - Requesting refresh of server time");
        serverTime.Refresh();
    }
}
