namespace Game;

/// <summary>Brings up what the whole game relies on, and lets the start go on when the server has answered.</summary>
public sealed class InitCommand : GameCommand
{
    const string LaunchesKey = "TimesLaunched";

    [Inject] InitDoneSignal initDoneSignal { get; set; } = null!;
    [Inject(Optional = true)] ISyncService? modelSync { get; set; }
    [Inject] ISocialNetworkService socialNetworkService { get; set; } = null!;
    [Inject] INotificationService notificationService { get; set; } = null!;
    [Inject] ConfigurationService configurationService { get; set; } = null!;

    // Asked for here so that they run from now on.
    [Inject] SceneManagerEvents sceneManagerEvents { get; set; } = null!;
    [Inject] ServerTime serverTime { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] TickerService ticker { get; set; } = null!;
    [Inject] SocialSync socialSync { get; set; } = null!;
    [Inject] SocialServiceEvents socialServiceEvents { get; set; } = null!;

    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        UpdateLaunchCount();
        Stage.Protect(InstantiateDebug, nameof(InstantiateDebug));
        Stage.Protect(() => notificationService.Initialize(), nameof(INotificationService));
        Retain();
        (modelSync?.TryConnectToServer() ?? Promise.Done)
            .Then(() => Stage.Protect(socialNetworkService.Init, nameof(ISocialNetworkService)))
            .Then(EndInitSequence);
    }

    static void UpdateLaunchCount() => QVPlayerPrefs.SetValue(LaunchesKey, QVPlayerPrefs.GetValue(LaunchesKey, 0) + 1);

    /// <summary>Builds the developers' panel. Players never see it, whatever the settings say.</summary>
    void InstantiateDebug()
    {
        var wanted = ApplicationInfo.IsDevelopment && (configurationService.IsOnDeveloperServer || RilkSettingsData.Instance.IsDebugEnabled);
        if (wanted && Resources.Load<Template>("Debug/DebugCanvas") is { } canvas) canvas.Create().KeepAcrossScenes();
    }

    void EndInitSequence()
    {
        Log.Info("InitCommand: RILK Initialisation is done");
        // GameApplication looks for it once a frame: by then the next command, StartCommand, has run as well.
        initDoneSignal.Dispatch();
        Release();
    }
}
