using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using static Game.GameDebugCanvas;

namespace Game;

/// <summary>For whoever tests the game: which server, which player, what time it is for the game; another player, another time, no
/// network; the log, and the services to try one by one.</summary>
public sealed class DebugPanel : MainView
{
    /// <summary>The longest log that a mail can hold: mail programs take no more.</summary>
    const int LongestReport = 14_000;

    public enum SkipTimeType { Day, Hour, Minute }

    Text localTime = null!, serverAddress = null!, playerId = null!;
    InputField playerIdToSwitch = null!;
    Toggle fakeNoNetworkToggle = null!;
    SceneObject details = null!;

    [Inject] ServerTime serverTime { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;
    [Inject] ConfigurationService configuration { get; set; } = null!;
    [Inject] GeneralParameterConfigModel parameters { get; set; } = null!;
    [Inject] ISocialService socialService { get; set; } = null!;
    [Inject] IInjector injector { get; set; } = null!;
    [Inject] SocialSync socialSync { get; set; } = null!;

    public static SceneObject Build()
    {
        var log = DebugLoadingView.Build();
        log.Active = false;
        var panel = Kit.Picture("UI/panel_dark", 420, 700, 16, image => image.Touchable = true).With<DebugPanel>(view =>
        {
            view.details = log;
            view.Object.Add(
                Line().At(0, 316).Is(out view.serverAddress), Line().At(0, 286).Is(out view.localTime), Line().At(0, 256).Is(out view.playerId),
                Kit.Field("player", 210, 20).At(-85, 204).Is(out view.playerIdToSwitch), Do("Switch", 120, () => view.OnSubmitNewPlayerId(view.playerIdToSwitch.Value)).At(105, 204),
                Do("+ Day", 110, () => view.OnSkipTime(SkipTimeType.Day)).At(-125, 140),
                Do("+ Hour", 110, () => view.OnSkipTime(SkipTimeType.Hour)).At(0, 140),
                Do("+ Minute", 110, () => view.OnSkipTime(SkipTimeType.Minute)).At(125, 140),
                Box().At(-160, 78).Is(out view.fakeNoNetworkToggle), Line("Act as if there were no network").At(40, 78),
                Do("Log", 110, view.OnTestLogging).At(-125, 16), Do("Clear", 110, view.ClearLog).At(0, 16), Do("Mail it", 110, view.ReportLog).At(125, 16),
                Line("Try the services").At(0, -36));
            var (x, y) = (-1, -84);
            foreach (var (name, suite) in (ReadOnlySpan<(string, Func<TestSuite>)>)
            [
                ("Energy", () => new EnergyTestSuite()), ("Events", () => new EventsTestSuite()), ("Teams", () => new TeamsTestSuite()),
                ("Ads", () => new PublishingTestSuite()), ("Social", () => new SocialTestSuite()), ("Requests", () => new RequestsTestSuite()),
            ])
            {
                view.Object.Add(Do(name, 110, () => view.LoadModal(suite())).At(x * 125, y));
                (x, y) = x == 1 ? (-1, y - 58) : (x + 1, y);
            }
            view.Object.Add(Do("Forget achievements", 360, () => view.socialService.ResetAllAchievements()).At(0, -212),
                Do("Back to the title", 360, () => VimoMainController.EnterScene(VimoSceneID.CoverPage)).At(0, -270));
        });
        return new SceneObject("DebugPanel", Kit.Corner(0, 0.5f, panel.At(290, 0), log.At(900, 0))).With<Rectangle>(part => part.Fill());
    }

    static SceneObject Line(string text = "") => GameDebugCanvas.Line(text, 390);

    protected override void OnRegister()
    {
        base.OnRegister();
        RefreshUI();
        playerIdToSwitch.Entered += () => OnSubmitNewPlayerId(playerIdToSwitch.Value);
        fakeNoNetworkToggle.Changed += _ => ToggleFakeNoConnection();
    }

    void RefreshUI()
    {
        serverAddress.Content = "Server:" + configuration.GetServerUrl();
        fakeNoNetworkToggle.Set(networkCheck.IsFakingNoConnection(), tell: false);
    }

    protected override void OnUpdate()
    {
        if (!registeredWithContext) return;
        localTime.Content = serverTime.GetLocalTime().ToString("G", CultureInfo.CurrentCulture);
        playerId.Content = "Player " + playerInfo.PlayerId;
    }

    // ------------------------------------------------------------------ who, when, and with what

    /// <summary>Goes on as another player. "0" begins a new game.</summary>
    void OnSubmitNewPlayerId(string id)
    {
        if (id.Trim() is not "" and var wanted) socialSync.SwitchUser(wanted);
    }

    /// <summary>Moves the game's time on. Presents and the summer go by the computer's own calendar, which is moved as well.</summary>
    void OnSkipTime(SkipTimeType type)
    {
        serverTime.SkipTimeForDebug += type switch
        {
            SkipTimeType.Day => TimeSpan.FromDays(1),
            SkipTimeType.Hour => TimeSpan.FromHours(1),
            _ => TimeSpan.FromMinutes(1),
        };
        LiveCalendar.DaysAhead = (DateTime.Now + serverTime.SkipTimeForDebug - DateTime.Today).Days;
    }

    void ToggleFakeNoConnection()
    {
        networkCheck.SetFakeNoConnection(!networkCheck.IsFakingNoConnection());
        RefreshUI();
    }

    // ------------------------------------------------------------------ the log

    /// <summary>Opens or closes the log. From the first tap on, lines are collected also while it is closed.</summary>
    void OnTestLogging()
    {
        details.Active = !details.Active;
        // Each line once, however often it is opened.
        Log.Written -= UpdateLogView;
        Log.Written += UpdateLogView;
    }

    static void UpdateLogView(LogKind kind, string message)
    {
        if (kind >= LogKind.Error) DebugLoadingView.SetError(message);
        else if (kind == LogKind.Warning) DebugLoadingView.SetWarning(message);
        else DebugLoadingView.SetText(message);
    }

    void ClearLog() => DebugLoadingView.Instance?.ResetDebug();

    /// <summary>Opens the device's own mail program with the log in a mail. The game itself sends nothing.</summary>
    void ReportLog()
    {
        var address = parameters.GetString("RILKAdminEmail");
        Log.Info($"{Tag}: a mail with the log is written to {address}");
        var mail = MailAddress(address, DebugLoadingView.Instance?.Report ?? "");
        try { Process.Start(new ProcessStartInfo(mail) { UseShellExecute = true })?.Dispose(); }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { Log.Warning($"{Tag}: no mail program opens: {fault.Message}"); }
    }

    /// <summary>The address that opens a mail with the log. If the log is too long its newest lines are kept.</summary>
    public static string MailAddress(string address, string log)
    {
        if (log.Length > LongestReport) log = log[^LongestReport..];
        var body = "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\n" +
            $"Model: {RuntimeInformation.OSArchitecture}\n\nOS: {RuntimeInformation.OSDescription}\n\nDevice log: \n\n------------------{log}\n\n------------------";
        return $"mailto:{MyEscapeURL(address)}?subject={MyEscapeURL("Starleap - Device log")}&body={MyEscapeURL(body)}";
    }

    static string MyEscapeURL(string text) => Uri.EscapeDataString(text);

    // ------------------------------------------------------------------ the services

    void LoadModal(TestSuite suite)
    {
        injector.Inject(suite);
        suite.Init();
        var popup = Resources.Load<Template>(TestSuiteView.Path)!.Build();
        popup.Get<TestSuiteView>()!.SetData(suite);
        Object.Parent!.Parent!.Add(popup);
        popup.Get<TestSuiteView>()!.LoadTestCaseViews();
    }
}
