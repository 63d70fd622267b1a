/*
 * Commands that carry out single steps in the application's life: entering a scene, noting that
 * injection is done, logging a pause, reporting a loading time, beginning the game. Each gets its
 * partners through the constructor and works in Execute; none calls another. StartBindings decides
 * which signal runs which command, and StartCommand stands at the end of the start sequence.
 */
namespace Game;

public sealed class StartSceneCommand(string sceneName, GameStateModel gameState) : Command
{
    public override void Execute() => gameState.StartScene(sceneName);
}

public sealed class InitDoneCommand(GameApplication application) : Command
{
    public override void Execute() => application.InjectionServicesInitDone = true;
}

public sealed class OnApplicationPauseCommand : Command
{
    public override void Execute() => Log.Info("OnApplicationPauseCommand -------------------->");
}

/// <summary>Tells how long she waited for the first scene.</summary>
public sealed class FirstSceneLoadedCommand(string sceneName, IAnalyticsService analyticsService, IAppInfo appInfoService) : GameCommand
{
    public enum PlatformType { IOS_MOBILE, IOS_TABLET, ANDROID, ANDROID_MOBILE, ANDROID_TABLET }

    /// <summary>
    /// Goes into the report by its name, as "ANDROID", so renaming the member would change what
    /// analytics receives.
    /// </summary>
    public static PlatformType Platform => PlatformType.ANDROID;

    public override void Execute()
    {
        Log.Info($"FirstSceneLoadedCommand - Scene name :{sceneName}");
        // Standalone builds leave only the log line above and send no report.
        if (ApplicationExtensions.IsStandalone(ApplicationInfo.Platform)) return;
        // The cast cuts the fraction off: 7.9 seconds are reported as 7.
        var loadingTime = (int)Clock.RealTime;
        logger.Log(Tag, $"ReportLoadingTime - {loadingTime}s");
        analyticsService.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, "loadingTime", new()
        {
            ["clientVersion"] = appInfoService.BundleVersion,
            ["loadingTime"] = loadingTime,
            ["platform"] = Platform.ToString(),
        }, false);
    }
}

/// <summary>The last of the start commands: the game itself begins.</summary>
public sealed class StartCommand(GameStateModel gameState, GameApplication application, MainContext context) : Command
{
    public override void Execute()
    {
        gameState.StartGame();
        // Without the template nothing is created and the start still goes on.
        Resources.Load<Template>("VimoMainController")?.Create(application.Object);
        if (Scenes.FindPart<BackButtonService>() is { } backButton) context.Bind<BackButtonService>().ToValue(backButton);
    }
}
