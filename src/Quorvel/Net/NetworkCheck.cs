using System.Net.NetworkInformation;

namespace Quorvel;

/// <summary>Whether the internet can be reached, asked again and again in the background, so that no screen has to wait for the answer.</summary>
public sealed class NetworkCheck(GameApplication application, IRoutineRunner routineRunner, IGeneralDialogService genericDialog,
    GeneralParameterConfigModel parameters, NetworkConnectionChangedSignal networkConnectionChangedSignal, ILogger logger)
{
    const float SecondsBetween = 5;

    internal const string Parameter = "NetworkCheckUrl";

    bool isConnected, isRunning, isFaking;

    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
        [new GeneralParameterConfigData { id = Parameter, type = "string", description = $"Empty: what the operating system says. {Download.AlwaysThere}: always online." }];

    /// <summary>The address that is asked for. Empty means that the operating system's word is enough.</summary>
    public static string NetworkCheckUrl { get; internal set; } = "";

    static NetworkCheck() => Stage.Emptied += () => NetworkCheckUrl = "";

    [PostConstruct]
    void Init()
    {
        var configured = parameters.GetString(Parameter);
        if (configured != "")
        {
            if (ApplicationInfo.IsDevelopment) logger.Log(nameof(NetworkCheck), $"Overriding default network check url with url: {configured}");
            NetworkCheckUrl = configured;
        }
        else if (NetworkCheckUrl != "" && !NetworkCheckUrl.Contains("?bundleId=")) NetworkCheckUrl += "?bundleId=" + ApplicationInfo.Identifier;
        Init(application);
    }

    public void Init(ICoroutineFactory coroutineFactory)
    {
        if (isRunning) return;
        isRunning = true;
        coroutineFactory.StartCoroutine(CheckAgainAndAgain);
    }

    IEnumerator CheckAgainAndAgain()
    {
        while (true)
        {
            var reached = false;
            yield return Ask(answer => reached = answer);
            if (reached != isConnected)
            {
                isConnected = reached;
                networkConnectionChangedSignal.Dispatch(reached);
            }
            yield return Wait.Seconds(SecondsBetween);
        }
    }

    /// <summary>The last answer; false until there was one.</summary>
    public bool HasInternetConnection() => isConnected && !isFaking;

    /// <summary>Asks once. An error page doesn't count as an answer.</summary>
    public void CheckInternetConnectionAsync(Action<bool> callback) => routineRunner.StartCoroutine(Ask(NetworkCheckUrl, download => download.Error == "", callback));

    /// <summary>Asks once. Whatever comes back counts as an answer, an error page too.</summary>
    public static IEnumerator Ask(Action<bool> callback) =>
        Ask($"{NetworkCheckUrl}{(NetworkCheckUrl.Contains('?') ? '&' : '?')}p={Random.Shared.Next(1, 100_000_000)}", download => download.Bytes.Length > 0, callback);

    static IEnumerator Ask(string address, Func<Download, bool> isThere, Action<bool> callback)
    {
        if (NetworkCheckUrl == "")
        {
            // A developer's own server is there without any network.
            callback(NetworkInterface.GetIsNetworkAvailable() || Uri.TryCreate(ConnectionHandler.Address, UriKind.Absolute, out var server) && server.IsLoopback);
            yield break;
        }
        var download = new Download(address);
        yield return download;
        callback(isThere(download));
    }

    // ------------------------------------------------------------------ telling her

    /// <summary>For what she taps on that needs the network: when there is none, she is told.</summary>
    public bool IsOnlineOrTellHer()
    {
        if (HasInternetConnection()) return true;
        ShowNoConnectionPopup();
        return false;
    }

    public void ShowNoConnectionPopup() => ShowNoConnectionPopup("", "No internet Connection");

    public void ShowNoConnectionPopup(string title, string message) =>
        genericDialog.Show(new() { title = title, message = message, hasCloseButton = false, buttons = [new("OK")] });

    public void ShowNoSocialServicePopup() => ShowNoConnectionPopup("Not connected to Game Center", "Login to Game Center through device settings");

    // ------------------------------------------------------------------ for developers

    public void SetFakeNoConnection(bool fakeNoConnection)
    {
        logger.Log(nameof(NetworkCheck), $"SetFakeNoConnection : {fakeNoConnection}");
        if (ApplicationInfo.IsDevelopment) isFaking = fakeNoConnection;
        else logger.LogError(nameof(NetworkCheck), "Faking no connection is only allowed in development builds");
    }

    public bool IsFakingNoConnection() => isFaking;
}
