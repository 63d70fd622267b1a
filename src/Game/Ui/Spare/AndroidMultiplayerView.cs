namespace Game;

public sealed class AndroidMultiplayerView : GameView
{
    [Inject] RequestMultiplayerQuickMatchSignal multiplayerQuickMatch { get; set; } = null!;
    [Inject] RequestMultiplayerInviteSignal multiplayerInvite { get; set; } = null!;
    [Inject] RequestMultiplayerWaitingRoomSignal multiplayerWaitForInvite { get; set; } = null!;

    public void OnQuickMatchClick() => multiplayerQuickMatch.Dispatch();
    public void OnInviteClick() => multiplayerInvite.Dispatch();
    public void OnWaitingForInviteClick() => multiplayerWaitForInvite.Dispatch();
}
