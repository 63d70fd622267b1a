/*
 * Keeps a schedule of competitions that aren't over, sorted by start, and offers at most its first
 * entry as open. Queries about what is on go through GetAvailableEvents, which also moves the
 * schedule on when its head has ended. The player's own entries live in EventStateModel:
 * RegisterToEvent adds one from the server's answer, and UpdateEventScore raises its score.
 * Registration and both board requests go through Ask and hand their result back as a promise.
 * Init must run first, since it fills the schedule.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>The competitions that the game server holds, one after the other: she joins under a name, her best score counts, and the
/// server ranks all who take part.</summary>
public sealed class EventSystemService(ServerTime serverTime, EventConfigModel events, EventStateModel entries, ConnectionHandler connection, ILogger logger,
    NetworkCheck networkCheck, ModelSyncService modelSync, IGameDB gameDB, PlayerInfoService playerInfo, RemoteImageService remoteImages, ICoroutineFactory coroutineFactory)
{
    /// <summary>
    /// Names both where the row is saved and what the sync signal announces, so the two can't drift
    /// apart.
    /// </summary>
    const string Table = "event_state";

    static readonly string tag = nameof(EventSystemService).Colored(Colors.blue);

    [Inject] SyncSharedStateSignal syncSharedStateSignal { get; set; } = null!;
    [Inject] EventEndedSignal eventEndedSignal { get; set; } = null!;

    /// <summary>
    /// One list, cleared and refilled by each GetCurrentEvents. A caller that keeps it will see its
    /// content change.
    /// </summary>
    readonly List<EventStateData> current = [];
    List<EventConfigData> schedule = [];

    [PostConstruct]
    public void Init()
    {
        // Has to come before GetAvailableEvents, which finds nothing in an empty schedule. Only
        // the images of a competition open at this moment are loaded below.
        PopulateNextEvents();
        logger.Log(tag, "Loading available event banners to cache...");
        foreach (var asset in GetAvailableEvents().SelectMany(next => events.GetAssets(next.id)))
            if (asset.assetType == AssetType.ServerImage) remoteImages.LoadRemoteImage(asset);
    }

    // ------------------------------------------------------------------ what is on

    public DateTime Now => serverTime.GetLocalTime();

    void PopulateNextEvents() => schedule = [.. events.GetAllConfigs().Where(next => next.endTime > Now).OrderBy(next => next.startTime)];

    /// <summary>One competition at most: the next one opens when the one before is over.</summary>
    public List<EventConfigData> GetAvailableEvents()
    {
        // Asking has a side effect: the first call after the head's end sends eventEndedSignal and
        // rebuilds the schedule without it. If A ends at 10:00 and B began at 9:00, a call at 9:30
        // gives A alone, and one at 10:01 announces A's end and gives B.
        if (schedule is [var first, ..] && first.endTime < Now)
        {
            logger.Log(tag, $"Event ended : {first.id}");
            eventEndedSignal.Dispatch(first.id);
            PopulateNextEvents();
        }
        // The head may still lie in the future; then the list is empty.
        return schedule is [var next, ..] && next.startTime < Now ? [next] : [];
    }

    public bool HaveAvailableEvents() => GetAvailableEvents().Count > 0;

    /// <summary>Her own part in it; the list is the same each time.</summary>
    public List<EventStateData> GetCurrentEvents()
    {
        current.Clear();
        // Needs both an open competition and an unconcluded entry with the same id, so the list
        // holds one entry or none.
        if (GetAvailableEvents() is [var open] && entries.GetUnConcludedEvents().Find(entry => entry.id == open.id) is { } own) current.Add(own);
        return current;
    }

    public bool HaveCurrentEvents() => GetCurrentEvents().Count > 0;

    /// <summary>
    /// The order decides: a competition she has joined is also an available one, so showCurrent
    /// must be tested before showAvailable.
    /// </summary>
    public EventDispatch CheckEventState() =>
        !networkCheck.HasInternetConnection() ? EventDispatch.noInternet
        : HaveCurrentEvents() ? EventDispatch.showCurrent
        : HaveAvailableEvents() ? EventDispatch.showAvailable
        : EventDispatch.noEvents;

    /// <summary>Competitions that are over, and whose end she hasn't seen.</summary>
    public List<EventStateData> GetEndedEvents() =>
        [.. entries.GetUnConcludedEvents().Where(entry => events.EventExists(entry.id) && events.GetEventEndDate(entry.id) < Now)];

    /// <summary>
    /// Negative once the competition is over; the formatted version turns that into an empty text.
    /// </summary>
    public TimeSpan TimeUntilEventEnds(string eventId) => events.GetEventEndDate(eventId) - Now;

    /// <summary>Whole days as long as there are any, then hours, minutes and seconds.</summary>
    public string TimeUntilEventEndsFormatted(string eventId, string dailyFormat, string intradayFormat)
    {
        var left = TimeUntilEventEnds(eventId);
        if (left < TimeSpan.Zero) return "";
        // With 2 days and 5 hours left, dailyFormat gets only "2", as text. With 23:59:10 left,
        // intradayFormat gets the numbers 23, 59 and 10, so it can pad them.
        return left.TotalDays >= 1 ? string.Format(CultureInfo.InvariantCulture, dailyFormat, left.Days.ToString(CultureInfo.InvariantCulture))
            : string.Format(CultureInfo.InvariantCulture, intradayFormat, left.Hours, left.Minutes, left.Seconds);
    }

    /// <summary>Empty when the competition names none.</summary>
    public string GetRandomLevelForEvent(string eventId) => events.GetLevels(eventId) is { Count: > 0 } levels ? levels[Random.Shared.Next(levels.Count)] : "";

    // ------------------------------------------------------------------ taking part

    public Promise<EventStateData> RegisterToEvent(string eventId)
    {
        var promise = new Promise<EventStateData>();
        Ask(ConnectionHandler.RequestType.EventSystemRegistration, "RegisterToEvent", eventId, (result, text) =>
        {
            if (result != ConnectionHandler.RequestResult.Ok)
            {
                Refuse(promise, result, text);
                return;
            }
            // The answer is about this competition, whatever it says.
            if (Answer.Read<EventStateData>(text) is { } entry && entry.id == eventId)
            {
                var row = RecordJson.To(entry);
                logger.Log(tag, $"Saving sharedItem: table={Table} id={entry.id}");
                gameDB.SaveSharedState(Table, entry.id, row);
                syncSharedStateSignal.Dispatch([Table]);
                // The order matters: the row is saved, the signal announces the table, and only
                // then is the model asked. The promise resolves with the model's own entry, not
                // the one read from the answer, and is rejected if the model doesn't know it by
                // now.
                if (entries.GetEvent(entry.id) is { } registered)
                {
                    promise.Resolve(registered);
                    return;
                }
            }
            logger.LogError(tag, "HandleRegisterToEventResponse : Could not load new registered event");
            promise.Reject(new InvalidOperationException("Could not load event"));
        });
        return promise;
    }

    /// <summary>Only a better score counts; it goes up with the next exchange.</summary>
    public void UpdateEventScore(string eventId, int score)
    {
        // An unknown competition or a score that is no better changes nothing. With 120 stored, 90
        // and 120 are ignored and 121 is saved.
        if (entries.GetEvent(eventId) is not { } entry || entry.score >= score) return;
        entry.score = score;
        entries.SaveEvent(entry);
        logger.Log(tag, $"Updated Event:{eventId} score:{score}");
    }

    // ------------------------------------------------------------------ the board

    sealed class TopAnswer { public List<LeaderboardPlayerData> topLeaderboard = []; }

    sealed class NeighboursAnswer
    {
        /// <summary>
        /// Stays -1 when the answer carries no rank, which matches EventLeaderboardData's sign for
        /// no place.
        /// </summary>
        public int rank = -1;
        public List<LeaderboardPlayerData> neighborsLeaderboard = [];
    }

    /// <summary>Without an answer the board is empty.</summary>
    public Promise<EventLeaderboardData> GetTopLeaderboard(string eventId)
    {
        var promise = new Promise<EventLeaderboardData>();
        Ask(ConnectionHandler.RequestType.GetTopLeaderboardRequest, "GetTopLeaderboard", eventId, (result, text) =>
        {
            var board = new EventLeaderboardData();
            if (result == ConnectionHandler.RequestResult.Ok && Answer.Read<TopAnswer>(text) is { } answer)
            {
                board.leaderboardData = answer.topLeaderboard;
                // Her id is kept as text, so the ids are compared as text. -1 here means only that
                // she isn't among the lines sent; she may still have a place further down.
                board.rank = answer.topLeaderboard.Find(line => line.playerId.ToString(CultureInfo.InvariantCulture) == playerInfo.PlayerId)?.rank ?? -1;
            }
            promise.Resolve(board);
        });
        return promise;
    }

    /// <summary>
    /// Unlike GetTopLeaderboard, this rejects when the request fails or the answer can't be read,
    /// so callers need to handle both outcomes.
    /// </summary>
    public Promise<EventLeaderboardData> GetRankAndNeighbours(string eventId)
    {
        var promise = new Promise<EventLeaderboardData>();
        Ask(ConnectionHandler.RequestType.GetRankAndNeighboursRequest, "GetRankAndNeighbours", eventId, (result, text) =>
        {
            if (result != ConnectionHandler.RequestResult.Ok) Refuse(promise, result, text);
            else if (Answer.Read<NeighboursAnswer>(text) is { } answer) promise.Resolve(new() { rank = answer.rank, leaderboardData = answer.neighborsLeaderboard });
            else promise.Reject(new InvalidDataException("The board can't be read"));
        });
        return promise;
    }

    /// <summary>Other players' names stand in the answers: the log only hears how it went.</summary>
    void Ask(ConnectionHandler.RequestType request, string name, string eventId, Action<ConnectionHandler.RequestResult, string> answered) =>
        coroutineFactory.StartCoroutine(() => connection.SendRequest(request, (result, text) =>
        {
            logger.Log(tag, $"Handle{name}Response (result={result})");
            answered(result, text);
        }, eventId));

    /// <summary>
    /// ModelSyncService hears of the failure before the promise is rejected with the server's text.
    /// Answers that came as Ok but can't be used don't pass through here.
    /// </summary>
    void Refuse<T>(Promise<T> promise, ConnectionHandler.RequestResult result, string text)
    {
        modelSync.HandleErrorResponse(result, text);
        promise.Reject(new InvalidOperationException(text));
    }
}
