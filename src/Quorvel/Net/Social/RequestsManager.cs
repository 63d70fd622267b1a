namespace Quorvel;

/// <summary>The screens' way to requests: no friend is asked twice for the same thing.</summary>
public sealed class RequestsManager(RequestStateModel requests, PlayerInfoService playerInfo, RelationshipStateModel relationships)
{
    /// <summary>Answers how many friends have got one.</summary>
    public int SendRequest(List<string> friendIds, RequestType requestType)
    {
        requests.Load();
        var receivers = friendIds.Distinct().Where(friend => !requests.IsPending(friend, requestType)).ToList();
        if (receivers.Count > 0) requests.CreateAppRequest(receivers, requestType);
        return receivers.Count;
    }

    public void SendAllFriendsRequest(RequestType type) => SendRequest([.. relationships.GetAllSharedState().Select(friend => friend.id)], type);

    /// <summary>Answers all that this friend still waits for.</summary>
    public void UpdateRequestStatus(string friendId, RequestStatus newStatus)
    {
        foreach (var request in ToHer(RequestStatus.Sent).Concat(ToHer(RequestStatus.Received)).Where(request => request.sender == friendId).ToList())
            requests.UpdateAppRequestStatus(request.id, newStatus);
    }

    public bool IsPlayerID(string friendID)
    {
        var isHer = requests.IsPlayerID(friendID);
        Log.Info($"RequestManagerServiceView: This is {(isHer ? "" : "NOT ")}player id.");
        return isHer;
    }

    public bool CheckStatus(string id, RequestStatus status) => requests.CheckRequestStatus(id, status);
    public bool IsPending(string friendId, RequestType type) => requests.IsPending(friendId, type);

    /// <summary>The friends who ask her for help, and those who have given her something.</summary>
    public List<string> RequestsReceivedMessages() => Senders(RequestType.askFor);
    public List<string> RequestClaimMessages() => Senders(RequestType.gift);

    List<string> Senders(RequestType type) => [.. ToHer(RequestStatus.Received).Where(request => request.type == type).Select(request => request.sender)];

    IEnumerable<RequestStateData> ToHer(RequestStatus status) =>
        requests.GetAllSharedState().Where(request => request.status == status && request.receiver == playerInfo.PlayerId);
}
