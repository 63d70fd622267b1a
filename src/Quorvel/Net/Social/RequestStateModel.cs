/*
 * Keeps the invites, gifts and calls for help between the player and her friends as shared rows,
 * and decides which of them still count. CreateAppRequest writes a row for each friend and then
 * lets the social network tell those who have an account. On the receiving side ValidateAfterSync
 * announces fresh rows through requestReceivedSignal, and OnRequestReceivedCommand logs their
 * number. A row starts as Sent and moves on through UpdateAppRequestStatus. Age is judged against
 * ServerTime in IsTooOld, which the questions about new and pending requests share.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>The requests between her and her friends, from their first day to their last.</summary>
public sealed class RequestStateModel(ServerTime serverTime, GeneralParameterConfigModel parameters, PlayerInfoService playerInfo,
    RelationshipStateModel relationships, ISocialNetworkService socialNetwork) : SharedStateModel<RequestStateData>
{
    const string Expiration = "RequestExpirationTime";

    // What a network may tell her friends.
    static readonly (RequestType Type, string Message, string MessageText, string Title, string TitleText)[] notifications =
    [
        (RequestType.invite, "InviteMessage",     "Invite friends to play together!", "InviteTitle",     "Invite friends"),
        (RequestType.gift,   "SendGiftMessage",   "Send gift to friends!",            "SendGiftTitle",   "Send gift"),
        (RequestType.askFor, "AskForHelpMessage", "Ask your friends for lives!",      "AskForHelpTitle", "Ask friends"),
    ];

    [Inject] RequestReceivedSignal requestReceivedSignal { get; set; } = null!;

    /// <summary>
    /// The texts come from the table above, so a shipped row and the fallback in SendFBNotification
    /// can't drift apart. Three entries with two rows each, and the expiration time, make seven
    /// rows. 720 hours are 30 days.
    /// </summary>
    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
    [
        new GeneralParameterConfigData { id = Expiration, type = "int", value = "720", description = "Hours after which nobody can accept a request any more." },
        .. notifications.SelectMany(text => (IEnumerable<IConfigData>)
        [
            new GeneralParameterConfigData { id = text.Message, type = "string", value = text.MessageText, description = "What a network tells her friends." },
            new GeneralParameterConfigData { id = text.Title, type = "string", value = text.TitleText, description = "The title above it." },
        ]),
    ];

    // ------------------------------------------------------------------ asking

    IEnumerable<RequestStateData> New => _sharedStateItems.Where(request => request.status == RequestStatus.Sent && request.receiver == playerInfo.PlayerId && !IsTooOld(request));

    /// <summary>
    /// Counted afresh at each read, because a request drops out by age alone, without any change to
    /// its row.
    /// </summary>
    public int NewRequestsCount => New.Count();
    public bool HasNewRequests => NewRequestsCount > 0;

    public RequestStateData? GetAppRequestData(string id) => Find(id)?.Clone();
    public string? GetSender(string id) => Find(id)?.sender;
    public string? GetReceiver(string id) => Find(id)?.receiver;
    public string? GetCreateDate(string id) => Find(id)?.createDate;
    public string? GetType(string id) => Find(id)?.type.ToString();
    /// <summary>
    /// An unknown id counts as expired. CheckRequestStatus is stricter: for an unknown id it
    /// answers false, even when asked about Expired.
    /// </summary>
    public RequestStatus GetStatus(string id) => Find(id)?.status ?? RequestStatus.Expired;

    /// <summary>The first thing that this friend has asked for.</summary>
    public RequestType GetRequestType(string senderId) => Known(_sharedStateItems.Find(request => request.sender == senderId), senderId)?.type ?? RequestType.failed;

    public bool CheckRequestStatus(string id, RequestStatus status) => Find(id)?.status == status;

    /// <summary>She has asked that friend already, and the friend can still answer.</summary>
    public bool IsPending(string friendId, RequestType type) =>
        _sharedStateItems.Exists(request => request.sender == playerInfo.PlayerId && request.receiver == friendId && request.type == type && request.IsOpen && !IsTooOld(request));

    public bool IsPlayerID(string friendID)
    {
        Log.Info($"RequestStateModel - Comparing friendID: {friendID} to playerID: {playerInfo.PlayerId}! ");
        return friendID == playerInfo.PlayerId;
    }

    // ------------------------------------------------------------------ sending

    /// <summary>Makes one request for each friend.</summary>
    public bool CreateAppRequest(List<string> receiverIds, RequestType type)
    {
        var sender = playerInfo.PlayerId;
        var recipients = new List<string>();
        foreach (var receiver in receiverIds)
        {
            // A friend without an account is left out of the notification only; her request is
            // still saved below.
            if (relationships.GetFriendFBNetworkId(receiver) is { Length: > 0 } account) recipients.Add(account);
            Log.Info($"RequestStateModel - AppReques of type {type} is sent from: {sender} to: {receiver}");
            // The status isn't set, so it is Sent, the enum's zero value and the one that New
            // looks for. The date is written in the invariant culture because
            // RequestStateData.Created reads it back in that culture.
            Save(new()
            {
                id = NewId(type),
                sender = sender,
                receiver = receiver,
                type = type,
                createDate = serverTime.GetLocalTime().ToString(CultureInfo.InvariantCulture),
            });
        }
        Log.Info($"RequestStateModel - notifying {recipients.Count} friends");
        SendFBNotification(type, recipients);
        return true;
    }

    /// <summary>Thirty friends asked within a second need thirty ids.</summary>
    string NewId(RequestType type)
    {
        var begin = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyyMMdd_hhmmss}_{type}_");
        // Starts between 100 and 998, as Next leaves out its upper bound. If 417 is taken for the
        // same second and type, 418 is tried, and so on until an id is free in this model's list.
        var number = Random.Shared.Next(100, 999);
        while (_sharedStateItems.Exists(request => request.id == $"{begin}{number}")) number++;
        return $"{begin}{number}";
    }

    public void SendFBNotification(RequestType type, List<string> recipients)
    {
        // A type without an entry, such as failed, finds the tuple's default, whose texts are
        // null. Text then answers with an empty text instead of looking up a null name.
        var (_, message, messageText, title, titleText) = Array.Find(notifications, notification => notification.Type == type);
        socialNetwork.FacebookNotificationRequest(Text(message, messageText), Text(title, titleText), "", recipients);

        string Text(string? parameter, string otherwise) => parameter == null ? "" : parameters.GetString(parameter, otherwise);
    }

    // ------------------------------------------------------------------ answering

    public bool UpdateAppRequestStatus(string id, RequestStatus newStatus)
    {
        if (Find(id) is not { } request) return false;
        // Find gives the row in the model's own list, so the new status is visible there even
        // before Save.
        request.status = newStatus;
        Log.Info($"RequestStateModel - AppRequest status update sent to: {id}. New status: {newStatus}");
        return Save(request);
    }

    /// <summary>
    /// Takes the request out of New, which wants Sent, but leaves it open: IsPending still counts a
    /// Received one.
    /// </summary>
    public void MarkReceivedRequest(string id) => UpdateAppRequestStatus(id, RequestStatus.Received);
    public void ClaimReceivedRequest(string id) => UpdateAppRequestStatus(id, RequestStatus.Claimed);

    /// <summary>A request that is too old can't be accepted any more.</summary>
    public bool HasRequestExpired(string id)
    {
        // More than a question: a row found too old is stored as Expired on the way. An unknown id
        // also answers true, with nothing to store.
        if (Find(id) is not { } request) return true;
        if (!IsTooOld(request)) return false;
        UpdateAppRequestStatus(id, RequestStatus.Expired);
        return true;
    }

    /// <summary>
    /// A date that can't be read makes the request too old, so it can't stay open for good. The
    /// limit itself still counts: with 720, a request exactly 720 hours old is alive, and one of
    /// 720.1 hours is not.
    /// </summary>
    bool IsTooOld(RequestStateData request) => request.Created is not { } created || (serverTime.GetLocalTime() - created).TotalHours > parameters.GetInt(Expiration);

    protected override bool ValidateAfterSync()
    {
        // Listeners get copies, so they can't change the model's rows unnoticed. A request that
        // stays Sent is announced again at each call, until its status changes or it grows too
        // old.
        var news = New.Select(request => request.Clone()).ToList();
        if (news.Count == 0) return true;
        Log.Info("RequestStateModel: Dispatched RequestReceivedSignal");
        requestReceivedSignal.Dispatch(news);
        return true;
    }

    RequestStateData? Find(string id) => Known(_sharedStateItems.Find(request => request.id == id), id);

    /// <summary>
    /// Lookups by id and by sender both pass through here, so that a miss is logged in one way. The
    /// id serves only the log.
    /// </summary>
    static RequestStateData? Known(RequestStateData? request, string id)
    {
        if (request == null) Log.Error($"RequestStateModel: RequestStateData for ID: {id} is does not exist!");
        return request;
    }
}

/// <summary>
/// Asks the model for the count instead of taking the list that the signal carries.
/// </summary>
public sealed class OnRequestReceivedCommand(RequestStateModel requests) : GameCommand
{
    public override void Execute() => logger.Log(Tag, $"Execute: {requests.NewRequestsCount} new");
}
