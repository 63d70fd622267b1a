using System.Diagnostics;
using System.Globalization;

namespace Quorvel;

using Handler = ConnectionHandler;

/// <summary>Keeps the saved game here and at the game server the same: logs in, fetches what is new, and sends every few seconds what has
/// changed. One routine does it all, one request at a time. Without a server, or a grown-up's yes to it, the game never notices
/// that it exists.</summary>
public sealed partial class ModelSyncService : ISyncService
{
    public enum SyncLoopState { LoggingIn, GettingSync, Connected, DisconnectedOnHold }
    public enum SyncType { Continuous, OnDemand, Off }

    const float SecondsBetween = 5, LongestPause = 60;
    const int MostRefusals = 3;

    [Inject] ModelSyncStartSignal modelSyncStartSignal { get; set; } = null!;
    [Inject] SyncStatesSignal syncStatesSignal { get; set; } = null!;
    [Inject] SyncConfigsSignal syncConfigsSignal { get; set; } = null!;
    [Inject] SyncSharedStateSignal syncSharedStateSignal { get; set; } = null!;
    [Inject] ModelSyncCompletedSignal modelSyncCompletedSignal { get; set; } = null!;
    [Inject] ConnectionDisconnectedSignal connectionDisconnectedSignal { get; set; } = null!;
    [Inject] GameQuitSignal gameQuitSignal { get; set; } = null!;
    [Inject] IGameDB gameDB { get; set; } = null!;
    [Inject] ServerTime serverTime { get; set; } = null!;
    [Inject] IGeneralDialogService generalDialog { get; set; } = null!;
    [Inject] IRoutineRunner routineRunner { get; set; } = null!;
    [Inject] GameApplication application { get; set; } = null!;

    static readonly string tag = "ModelSync".Colored(Colors.teal).Bold();

    // The loop itself tries again, so each request goes out once.
    readonly Handler connection = new() { MaxRequestRetries = 1 };
    readonly Promise connected = new();

    SyncTalk talk = null!;
    Routine? flow;
    SyncType syncType;
    float syncLoopLength = 2, pause;
    int refusals;
    bool dataSyncEnabled = true, initialized, uploadWanted;

    public SyncLoopState State { get; private set; }
    public FlowDisconnectReason DisconnectReason { get; private set; }

    /// <summary>The server knows her, and a grown-up's yes still holds. It may be out of reach for a while.</summary>
    public bool IsSignedIn { get; private set; }

    /// <summary>The start went on without an answer.</summary>
    public bool IsTimeOut { get; private set; }

    [PostConstruct]
    public void Init()
    {
        connection.Init(gameDB);
        talk = new(gameDB, Handler.Address != "" ? new() : null);
        initialized = true;
    }

    // ------------------------------------------------------------------ the start

    public Promise TryConnectToServer()
    {
        var settings = GameApplication.GetConfiguration("connection");
        syncType = SyncType.OnDemand;
        var type = settings.ContainsKey("syncType") ? (string)settings["syncType"] : nameof(SyncType.Continuous);
        if (Enum.TryParse<SyncType>(type, ignoreCase: true, out var known) && Enum.IsDefined(known)) syncType = known;
        else Log.Warning($"{tag}: Wrong configuraton in connection config file, the syncType key is not of the type SyncType \n Message received:{type}");
        if (settings.ContainsKey("syncLoopLength") && float.TryParse(settings["syncLoopLength"], CultureInfo.InvariantCulture, out var seconds)) syncLoopLength = seconds;
        if (settings.ContainsKey("syncEnabled") && bool.TryParse(settings["syncEnabled"], out var enabled)) dataSyncEnabled = enabled;

        if (!initialized || syncType == SyncType.Off || Handler.Address == "" || ApplicationInfo.IsDevelopment && !RilkSettingsData.Instance.IsConnectionEnabled)
        {
            connected.Resolve();
            return connected;
        }
        TakeUpNumber();
        gameQuitSignal.AddListener(FinishUpload);
        QVPPrivacySettings.OnServerAnswered += OnServerAnswered;
        if (!connection.HasServer)
        {
            connected.Resolve();
            return connected;
        }
        Restart(SyncLoopState.LoggingIn);
        // A server that kept silent before isn't waited for again.
        if (application.ModuleContainer.Get<GameConnector>() is { IsServerThere: false }) GoOnWithout();
        else routineRunner.StartCoroutine(WaitForState(SyncLoopState.Connected));
        return connected;
    }

    /// <summary>A grown-up's yes or no holds at once: after a no, not even an answer that is on its way is read.</summary>
    void OnServerAnswered()
    {
        IsSignedIn = false;
        if (connection.HasServer) Restart(SyncLoopState.LoggingIn);
        else if (flow != null)
        {
            routineRunner.StopCoroutine(flow);
            (flow, State) = (null, SyncLoopState.LoggingIn);
        }
    }

    /// <summary>The saved game holds the player's number. All other code reads it from the preferences, so it is copied there.</summary>
    void TakeUpNumber()
    {
        if (gameDB.LoadSyncInfo(PlayerInfoService.Key) is { Length: > 0 } id) KeepNumber(id);
    }

    static void KeepNumber(string id)
    {
        QVPlayerPrefs.SetValue(PlayerInfoService.Key, id);
        QVPlayerPrefs.Save();
    }

    /// <summary>Not longer than a child would wait. By the computer's clock: no server answers faster because the game runs faster.</summary>
    public IEnumerator WaitForState(SyncLoopState state)
    {
        Log.Info($"{tag}: Waiting for state={state} (current={State})");
        var waited = Stopwatch.StartNew();
        // At the start one failure is enough to go on.
        while (State != state && (connected.Settled || State != SyncLoopState.DisconnectedOnHold) && waited.Elapsed.TotalSeconds < syncLoopLength) yield return null;
        Log.Info($"{tag}: ModelSyncService state: {State} Waited for state={state} {waited.Elapsed.TotalSeconds:0.0} seconds.");
        if (State != state) GoOnWithout();
    }

    /// <summary>The game begins with what is stored here. An answer that comes later is merged then.</summary>
    void GoOnWithout()
    {
        if (connected.Settled) return;
        Log.Info($"{tag}: Timing out...");
        IsTimeOut = true;
        connected.Resolve();
        modelSyncCompletedSignal.Dispatch();
    }

    // ------------------------------------------------------------------ the loop

    /// <summary>Answers that still come for the old loop are ignored.</summary>
    void Restart(SyncLoopState from)
    {
        if (flow != null) routineRunner.StopCoroutine(flow);
        (State, pause, refusals) = (from, 1, 0);
        flow = routineRunner.StartCoroutine(Flow());
    }

    IEnumerator Flow()
    {
        while (true)
            switch (State)
            {
                case SyncLoopState.LoggingIn: yield return TryLogin(); break;
                case SyncLoopState.GettingSync: yield return TryGetPlayerData(); break;
                case SyncLoopState.Connected:
                    if (refusals is 0 or > MostRefusals) yield return WaitWhileInState(SecondsBetween);
                    if (State == SyncLoopState.Connected && (syncType == SyncType.Continuous || uploadWanted || refusals > 0)) yield return TrySyncData();
                    break;
                default:
                    pause = Math.Min(pause * 2, LongestPause);
                    yield return WaitWhileInState(pause);
                    State = SyncLoopState.LoggingIn;
                    break;
            }
    }

    /// <summary>Waits so long, or until something is wanted sooner.</summary>
    IEnumerator WaitWhileInState(float seconds)
    {
        var (before, end) = (State, Clock.RealTime + seconds);
        while (State == before && Clock.RealTime < end && !(uploadWanted && State == SyncLoopState.Connected)) yield return null;
    }

    // ------------------------------------------------------------------ what others ask for

    public int GetMaxProgress() => int.TryParse(gameDB.LoadSyncInfo("maxProgress"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var progress) ? progress : 0;
    public void ReportMaxProgress(int maxProgress) => gameDB.SaveSyncInfo("maxProgress", maxProgress.ToString(CultureInfo.InvariantCulture));

    public void SyncData()
    {
        if (syncType != SyncType.OnDemand) Log.Warning($"{tag}: SyncData will only work when syncType is OnDemand, sync type is now {syncType}");
        else if (!dataSyncEnabled) Log.Warning($"{tag}: DataSync is disabled, will not attempt to sync player state");
        else uploadWanted = flow != null;
    }

    public void GetServerTime()
    {
        if (flow != null) routineRunner.StartCoroutine(connection.SendRequest(Handler.RequestType.GetServerTime, HandleServerTimeResponse));
    }

    public void RestartFlow(bool sync)
    {
        uploadWanted |= sync;
        Begin(SyncLoopState.GettingSync);
    }

    public void ResumeConnectionAfterHold() => Begin(SyncLoopState.LoggingIn);

    /// <summary>After a failure nothing is sent for a while; who taps doesn't wait for that.</summary>
    public void EndHold()
    {
        if (State == SyncLoopState.DisconnectedOnHold) ResumeConnectionAfterHold();
    }

    public void RestartFlowAfterUserSwitch() => Begin(SyncLoopState.LoggingIn);
    public void RestartFlowAfterBackground() => Begin(SyncLoopState.LoggingIn);

    void Begin(SyncLoopState from)
    {
        if (flow == null) return;
        modelSyncStartSignal.Dispatch();
        Restart(from);
    }

    public void ShowErrorDialog(string title, string message, string button) => generalDialog.Show(new()
    {
        title = title,
        message = message,
        hasCloseButton = false,
        buttons = button == "" ? [] : [new DialogButtonData(button, ResumeConnectionAfterHold)],
    });

    /// <summary>Girls are never merged: the present one is put aside with all that is hers, and the other one takes her place. False when
    /// the disk has no room for that; then nothing has changed.</summary>
    public bool SwitchUserAndRestartFlow(string newPlayerId)
    {
        var before = QVPlayerPrefs.GetValue(PlayerInfoService.Key, PlayerInfoService.Nobody);
        if (before != newPlayerId || newPlayerId == PlayerInfoService.Nobody)
        {
            if (!new TravellingPictures().Switch(before, newPlayerId, () => gameDB.SwitchPlayer(before, newPlayerId))) return false;
            if (flow != null) routineRunner.StopCoroutine(flow);
            KeepNumber(newPlayerId);
            syncConfigsSignal.Dispatch(Schema.Configs);
            syncSharedStateSignal.Dispatch(Schema.Shared);
            syncStatesSignal.Dispatch(Schema.States);
        }
        gameDB.SaveSyncInfo("token", "");
        IsTimeOut = false;
        modelSyncStartSignal.Dispatch();
        if (connection.HasServer && syncType != SyncType.Off)
        {
            uploadWanted = true;
            Restart(SyncLoopState.LoggingIn);
        }
        return true;
    }
}
