namespace Game;

/// <summary>Stands on a button that gives prizes by the clock, and asks for the right time when she comes back to the game.</summary>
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
