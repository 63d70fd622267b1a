/*
 * Turns each kind of game request into a log name, an address and perhaps a body. SendRequest has
 * Build make the Request and passes it to Send, which repeats it if needed and answers the
 * callback. Analytics reports go their own way: they are posted directly, without retry, callback
 * or waiting for a login. Path and Query escape what goes into an address, so ids and names can be
 * passed as they are.
 */
using System.Text;

namespace Quorvel;

// Every request that the game sends, by its kind.
public partial class ConnectionHandler
{
    public enum RequestType
    {
        /// <summary>
        /// Numbers follow from the order: SyncData is 3, 4 is left out, GetVersion is 6 and
        /// GetCountry 16. A new kind put in the middle shifts those after it. The name itself is
        /// used too, as Send's label in the log.
        /// </summary>
        Login = 1, GetData, SyncData, ConnectToSocialNetwork = 5, GetVersion, GetAvatar, UploadConfig, GetRelationshipsScores, PushNotificationData,
        GetServerTime, RefreshRelationships, EventSystemRegistration, GetTopLeaderboardRequest, GetRankAndNeighboursRequest, GetCountry
    }

    const int LoggedLetters = 100;

    [Inject(Optional = true)] SocialStateModel? socialState { get; set; }
    [Inject(Optional = true)] EventStateModel? eventState { get; set; }

    static string PlayerId => QVPlayerPrefs.GetValue(PlayerInfoService.Key, PlayerInfoService.Nobody);
    /// <summary>
    /// Without a saved game the parameter is still sent, but empty.
    /// </summary>
    string Info(string key) => gameDB?.LoadSyncInfo(key) ?? "";

    /// <summary>What data means depends on the kind: a body, the secret of the account that logs in, or the id of an event, a level or
    /// another player.</summary>
    public IEnumerator SendRequest(RequestType kind, Action<RequestResult, string> callback, string data = "", SocialConnectData? socialConnectData = null, string uploadTableName = "") =>
        Send(kind.ToString(), Build(kind, data, socialConnectData, uploadTableName), callback);

    /// <summary>
    /// Runs as soon as SendRequest is called, so an unknown kind throws there and not inside the
    /// routine. A request with a body is logged as a post, one without as a get. Login's Secret
    /// also makes Send hold back other requests until it is answered, if it isn't empty. Query
    /// parameters appear in the log unless their key is listed in secrets, so a new personal one
    /// must be added there.
    /// </summary>
    Request Build(RequestType kind, string data, SocialConnectData? account, string table) => kind switch
    {
        RequestType.Login => new("LoginRequest", "players/login" + Query(("playerId", PlayerId), ("platform", "Android")), Space) { Secret = data },
        RequestType.GetData => new("GetDataRequest", Path("players", PlayerId) + Query(("lastStateUpdate", Info("lastStateUpdate")),
            ("lastConfigUpdate", Info("lastConfigUpdate")), ("lastSharedUpdate", Info("lastSharedStateUpdate")), ("maxProgress", Info("maxProgress")))) { BringsPictures = true },
        RequestType.SyncData => new("SaveRequest", Path("players", PlayerId) + Query(("lastStateUpdate", Info("lastStateUpdate")),
            ("lastSharedUpdate", Info("lastSharedStateUpdate")), ("maxProgress", Info("maxProgress"))), Encoding.UTF8.GetBytes(data)) { LoggedBody = $"{data.Length} letters", BringsPictures = true },

        RequestType.ConnectToSocialNetwork => Link(account ?? new()),
        RequestType.GetRelationshipsScores => new("GetRelationshipsScoresRequest", Path("players", PlayerId, "realtionshipsScore", data)),
        RequestType.RefreshRelationships => new("RefreshRelationshipsRequest", Path("players", PlayerId, "refreshRelationships"), Space),
        RequestType.PushNotificationData => new("GetTokenRequest", Path("players", PlayerId, "pushToken") + Query(("registerToken", data))),
        RequestType.GetAvatar => new("GetAvatarRequest", Path("players", data, "avatar")),

        RequestType.EventSystemRegistration => new("RegisterEventRequest", Path("events", data, "players", PlayerId) + Query(("playerName", socialState?.data.playerName)), Space),
        RequestType.GetTopLeaderboardRequest => new("TopEventLeaderboardRequest", Path("events", data, "bucket", Bucket(data), "leaderboard", "top")),
        RequestType.GetRankAndNeighboursRequest => new("RankAndNeighboursRequest", Path("events", data, "bucket", Bucket(data), "leaderboard", "neighbors")
            + Query(("score", $"{eventState?.GetEventScore(data) ?? 0}"))),

        RequestType.GetVersion => new("GetVersionRequest", "version"),
        RequestType.GetServerTime => new("GetServerTime", "serverTime"),
        RequestType.GetCountry => new("GetCountryRequest", "country"),
        RequestType.UploadConfig => new("UploadConfigDataRequest", Path("admin", "gamedata", table), Encoding.UTF8.GetBytes(data)) { LoggedBody = data.SSubstring(LoggedLetters) },
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "There is no such request.")
    };

    /// <summary>
    /// Bucket 0 is asked for when there is no event state.
    /// </summary>
    string Bucket(string eventId) => $"{eventState?.GetPlayerBucket(eventId) ?? 0}";

    /// <summary>
    /// The first connection carries a body and is a post, later ones have none and are a get. Of
    /// the parameters only the type is readable in the log, as the other keys are in secrets.
    /// </summary>
    static Request Link(SocialConnectData account) => new("ConnectToNetworkRequest", Path("players", PlayerId, "socialstate") + Query(("type", account.network.ToString()),
        ("id", account.userId), ("socialToken", account.userToken), ("playerName", account.userName), ("playerEmail", account.email), ("playerImage", account.photoUrl)),
        account.firstTimeConnect ? "FirstTimeConnect"u8.ToArray() : null);

    /// <summary>Posts a report once. Nothing in the game depends on whether it arrives.</summary>
    public IEnumerator SendAnalyticsReport(RilkAnalyticsEventType eventType, string data, string customEndPoint = "")
    {
        // Send isn't used here, so its checks for consent, address and https are repeated.
        if (!HasServer || !Download.IsSafe(serverUrl)) yield break;
        // A custom end point is split first, so that its slashes survive while each part is
        // escaped: "a/b c" becomes "a/b%20c".
        var (name, path) = eventType switch
        {
            RilkAnalyticsEventType.LevelReport => ("AnalyticsLevelReport", "analytics/levelReport"),
            RilkAnalyticsEventType.ReviveReport => ("AnalyticsReviveReport", "analytics/reviveReport"),
            RilkAnalyticsEventType.CinemaReport => ("AnalyticsCinemaReport", "analytics/cinemaReport"),
            _ => ($"AnalyticsCustomReport(endPoint:{customEndPoint})", Path(customEndPoint.Split('/')))
        };
        // Both "" and "/" end up here, since Path adds no slash before its first non-empty part.
        if (path == "")
        {
            Log.Error("Custom end point missing for a custom analytics report");
            yield break;
        }
        var request = new Request(name, path, Encoding.UTF8.GetBytes(data)) { LoggedBody = data.SSubstring(LoggedLetters) };
        // Must come before the log line and the download, which both read the shared headers. The
        // length is that of the bytes, not the letters: "é" is one letter but two bytes in UTF-8.
        SetHeaders(request.Body!.Length);
        LogRequest(request);
        // The outcome isn't looked at, so a failed report is lost.
        yield return new Download(serverUrl + path, request.Body, headers);
    }
}
