namespace Game;

/// <summary>Asks the platform for a game against somebody else: at once, by an invitation, or by waiting for one.</summary>
public sealed class AndroidMultiplayerView : GameView
{
    [Inject] RequestMultiplayerQuickMatchSignal multiplayerQuickMatch { get; set; } = null!;
    [Inject] RequestMultiplayerInviteSignal multiplayerInvite { get; set; } = null!;
    [Inject] RequestMultiplayerWaitingRoomSignal multiplayerWaitForInvite { get; set; } = null!;

    public void OnQuickMatchClick() => multiplayerQuickMatch.Dispatch();
    public void OnInviteClick() => multiplayerInvite.Dispatch();
    public void OnWaitingForInviteClick() => multiplayerWaitForInvite.Dispatch();
}
