/*
 * Links platform and network accounts to the player at the game server, and fetches friends'
 * scores for a level. ConnectToNetwork starts Link, which sends a request only for an account not
 * yet known; OnLinked then stores the link or switches to the player the server names.
 * RefreshRelationsScores asks for scores unless the last answer is too recent, and OnScores saves
 * them and signals the levels. Init must run before any request, as it gives the connection its
 * gameDB.
 */
using System.Globalization;

namespace Quorvel;

public interface ISocialSync
{
    void RefreshRelationsScores(string levelConfigId);
    void RefreshRelationships();
}

/// <summary>Tells the game server which accounts are hers. An account that already has a game of its own brings her into that game.</summary>
public sealed class SocialSync(SocialStateModel socialState, IGameDB gameDB, ModelSyncService modelSync, RelationshipScoreStateModel relationScores,
    GeneralParameterConfigModel parameters, ICoroutineFactory coroutineFactory) : ISocialSync
{
    /// <summary>
    /// LastRequest begins the key under which the time of a level's last scores answer is kept,
    /// such as "rslt_12" for level 12.
    /// </summary>
    const string Tag = nameof(SocialSync), State = "socialState", NobodyYet = PlayerInfoService.Nobody, LastRequest = "rslt_", Interval = "RelationsScoreRequestInterval";

    // A developer can play as any account.
    static readonly (SocialNetwork Network, string Key)[] overrides =
    [
        (SocialNetwork.Facebook,     "fakeSFacebookId"),
        (SocialNetwork.GameCenter,   "fakeGameCenterId"),
        (SocialNetwork.PlayServices, "fakePlayServicesId"),
    ];

    [Inject] SocialSyncStartedSignal startedSignal { get; set; } = null!;
    [Inject] SocialSyncCompletedSignal completedSignal { get; set; } = null!;
    [Inject] SocialNetworkServerVerificationCompleteSignal verifiedSignal { get; set; } = null!;
    [Inject] RelationshipsScoresUpdateSignal scoresSignal { get; set; } = null!;
    [Inject] SyncStatesSignal syncStatesSignal { get; set; } = null!;
    [Inject] SyncSharedStateSignal syncSharedStateSignal { get; set; } = null!;

    readonly ConnectionHandler connection = new();
    /// <summary>
    /// Filled only in development, by Init. Otherwise it stays empty and accounts keep their own
    /// ids.
    /// </summary>
    readonly Dictionary<SocialNetwork, string> fakeIds = [];

    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
        [new GeneralParameterConfigData { id = Interval, type = "float", value = "1", description = "Hours until friends' scores are asked for again." }];

    [PostConstruct]
    public void Init()
    {
        Log.Info("SocialSync.Init");
        CoreLogger.RegisterModule(Tag);
        connection.Init(gameDB);
        // The connection must be ready in either case; only the made-up ids are for development.
        if (!ApplicationInfo.IsDevelopment) return;
        var settings = GameApplication.GetConfiguration("connection");
        foreach (var (network, key) in overrides)
            if (settings.ContainsKey(key) && (string)settings[key] is { Length: > 0 } and not NobodyYet and var id) fakeIds[network] = id;
    }

    // ------------------------------------------------------------------ her accounts

    public void ConnectToNetwork(SocialConnectData socialConnectData)
    {
        var isFake = fakeIds.TryGetValue(socialConnectData.network, out var fake);
        // Changes the caller's own object, so Link, the request and the stored link all use the
        // configured id.
        if (isFake) socialConnectData.userId = fake!;
        Log.Info($"{Tag}: ConnectToNetwork {socialConnectData.network} id={socialConnectData.userId.Masked()}{(isFake ? " (from the configuration)" : "")}");
        coroutineFactory.StartCoroutine(() => Link(socialConnectData));
    }

    IEnumerator Link(SocialConnectData account)
    {
        // All players without an id would share one saved game.
        if (account.userId == "")
        {
            Log.Warning($"{Tag}: {account.network} gives no id, so there is nothing to link");
            yield break;
        }
        var known = socialState.GetNetworkUserId(account.network);
        if (known == account.userId)
        {
            Log.Info($"{Tag}: ConnectToNetwork - connected to {account.network}");
            // A login that the platform did by itself passes without this signal; only
            // completedSignal follows.
            if (account.initiatedByUser) verifiedSignal.Dispatch(account.network);
            completedSignal.Dispatch();
            yield break;
        }
        Log.Info($"{Tag}: ConnectToNetworkCoro - waiting for ModelSync to connect");
        // The request waits until ModelSync is connected, so startedSignal may come long after
        // ConnectToNetwork has returned.
        yield return modelSync.WaitForState(ModelSyncService.SyncLoopState.Connected);
        account.firstTimeConnect = known == "";
        Log.Info($"{Tag}: ConnectToNetworkCoro - sending request, firstTimeConnect= {account.firstTimeConnect}");
        startedSignal.Dispatch();
        yield return connection.SendRequest(ConnectionHandler.RequestType.ConnectToSocialNetwork, (result, answer) => OnLinked(account, result, answer), socialConnectData: account);
    }

    /// <summary>
    /// Fields that the answer leaves out keep these defaults. That is why OnLinked checks the
    /// number and looks for socialState in the text itself.
    /// </summary>
    sealed class LinkAnswer
    {
        public string playerId = "";
        public SocialStateData socialState = new();
    }

    /// <summary>The answer holds her name and her address: it stays out of the log.</summary>
    void OnLinked(SocialConnectData account, ConnectionHandler.RequestResult result, string text)
    {
        Log.Info($"{Tag}: HandleConnectToNetworkResponse (result={result})");
        if (result != ConnectionHandler.RequestResult.Ok)
        {
            // ModelSync deals with the error; the stored accounts stay as they are.
            modelSync.HandleErrorResponse(result, text);
            return;
        }
        if (Answer.Read<LinkAnswer>(text) is not { } answer) return;
        // NumberStyles.None accepts digits alone: "42" and "0" pass, "-5" and " 42" don't. The
        // number itself is dropped, as ids are compared as text.
        if (!long.TryParse(answer.playerId, NumberStyles.None, CultureInfo.InvariantCulture, out _))
        {
            Log.Warning($"{Tag}: the answer names no player");
            return;
        }

        var current = QVPlayerPrefs.GetValue(PlayerInfoService.Key, NobodyYet);
        // If she plays as "17", the answer "42" means another player and a switch, "17" means that
        // she stays, and "0" asks for no change of player.
        var isOther = answer.playerId != NobodyYet && answer.playerId != current;
        if (isOther)
        {
            Log.Info($"{Tag}: HandleConnectToNetworkResponse - got new user id from server: {answer.playerId}, switching to it from {current}");
            // First of all: what the answer says about the other player must not be stored in the present one's game.
            if (!SwitchUser(answer.playerId)) return;
        }
        // The text is read again because LinkAnswer always holds a SocialStateData, even when the
        // server sent none. Without this check an empty one would replace the stored state.
        if (DataElement.Parse(text)["socialState"] is { Count: > 0 })
        {
            Log.Info($"{Tag}: Got social update");
            gameDB.SyncState(State, RecordJson.To(answer.socialState));
            syncStatesSignal.Dispatch([State]);
        }

        // What follows is only for a player who stays. After a switch the account must not be
        // written down as a new link of hers.
        if (isOther) return;
        if (answer.playerId == NobodyYet) Log.Info($"{Tag}: HandleConnectToNetworkResponse - got \"0\", no action required");
        else
        {
            Log.Info($"{Tag}: HandleConnectToNetworkResponse - got same user id, first time connected to this network => saving new network user id in state.");
            // With the id stored, the next Link for this account can end early, without a request.
            socialState.SetNetworkUserId(account.network, account.userId);
        }
        completedSignal.Dispatch();
    }

    /// <summary>"0" begins a new game. False when the present one can't be put aside; then it goes on.</summary>
    public bool SwitchUser(string playerId)
    {
        Log.Info(playerId == NobodyYet ? $"{Tag}: SwitchUser - staring new game" : $"{Tag}: SwitchUser - switching to playerId {playerId}");
        if (!modelSync.SwitchUserAndRestartFlow(playerId)) return false;
        // Reset only once the switch has gone through; a refused one leaves the sync info
        // untouched.
        gameDB.SaveSyncInfo("lastStateUpdate", "");
        return true;
    }

    // ------------------------------------------------------------------ her friends

    /// <summary>The server looks for them; they come with the next download.</summary>
    public void RefreshRelationships() =>
        coroutineFactory.StartCoroutine(() => connection.SendRequest(ConnectionHandler.RequestType.RefreshRelationships, (_, _) => { }));

    public void RefreshRelationsScores(string levelConfigId)
    {
        if (!int.TryParse(levelConfigId, out _)) Log.Error($"SocialSync.RefreshRelationsScores - cannot get score for a non-numeric level config id. levelConfigId={levelConfigId}");
        // The waiting time counts only while the setting is on; otherwise each call sends a
        // request.
        if (RilkSettingsData.Instance.SocialScoreRefreshCoolDownEnabled && !IsRefreshDue(levelConfigId))
        {
            Log.Info("SocialSync.RefreshRelationsScores - Skipping scores refresh...");
            return;
        }
        Log.Info("SocialSync.RefreshRelationsScores - Attempting to refresh friends scores");
        coroutineFactory.StartCoroutine(() => connection.SendRequest(ConnectionHandler.RequestType.GetRelationshipsScores, (result, text) => OnScores(levelConfigId, result, text), levelConfigId));
    }

    bool IsRefreshDue(string level)
    {
        // Without scores for the level there is nothing to show, so the time of the last request
        // doesn't matter.
        if (relationScores.GetScores(level) is not { Count: > 0 })
        {
            Log.Info("SocialSync.RefreshRelationsScores - No scores found for level");
            return true;
        }
        _ = long.TryParse(QVPlayerPrefs.GetValue(LastRequest + level, NobodyYet), out var last);
        // File times and TimeSpan.Ticks both count steps of 100 nanoseconds, so they compare
        // directly. With an interval of 1 hour, an answer 59 minutes old is not due and one 61
        // minutes old is. A time that is missing or unreadable leaves last at 0, which is long
        // past and so due.
        return DateTime.UtcNow.ToFileTimeUtc() - last > TimeSpan.FromHours(parameters.GetFloat(Interval, 1)).Ticks;
    }

    void OnScores(string level, ConnectionHandler.RequestResult result, string text)
    {
        // Noted before the result is checked, so a failed request starts the waiting time as well.
        // The time is that of the answer, not of the sending.
        QVPlayerPrefs.SetValue(LastRequest + level, DateTime.UtcNow.ToFileTimeUtc().ToString(CultureInfo.InvariantCulture));
        QVPlayerPrefs.Save();
        if (result != ConnectionHandler.RequestResult.Ok)
        {
            Log.Info($"{Tag}: error getting relationships scores");
            return;
        }
        Log.Info($"{Tag}: HandleGetRelationshipsScoresResponse (result={result})\nresponse={text.SSubstring(200)}");
        if (Answer.Read<List<RelationshipScoreStateData>>(text) is not { } rows)
        {
            Log.Warning($"{Tag}: relationships scores response bad format A");
            return;
        }
        // Collects the levels whose rows have an id and were accepted by gameDB. A level that
        // comes twice is named once.
        var levels = new HashSet<string>();
        foreach (var row in rows)
            if (row is { id: not "" } && gameDB.SaveSharedState(RelationshipScoreStateData.TABLE_NAME, row.id, RecordJson.To(row))) levels.Add(row.id);
        // If no row was saved, nobody is told.
        if (levels.Count == 0) return;
        // The table's sync is asked for first, and only then do the listeners for scores hear
        // which levels have changed.
        syncSharedStateSignal.Dispatch([RelationshipScoreStateData.TABLE_NAME]);
        scoresSignal.Dispatch(levels);
    }
}
