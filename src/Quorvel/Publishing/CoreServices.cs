namespace Quorvel;

/// <summary>Brings up what the publisher adds to the game; the start waits for it.</summary>
public interface INuboCoreInitializer
{
    Promise Init();
}

public sealed class NullNuboCoreInitializer : INuboCoreInitializer
{
    public Promise Init() => Promise.Done;
}

/// <summary>Brings up the publisher's kit on a device that has one. On a desktop there is nothing to bring up, and the start goes on at
/// once.</summary>
public sealed class NuboCoreInitializer(NuboSessionStartSignal nuboSessionStartSignal) : INuboCoreInitializer
{
    readonly Promise initializedPromise = new();
    bool _consentProcessDone, _onNuboReady, _onOpenAdsFinished;

    public Promise Init()
    {
        Trace(nameof(Init));
        QVPCore.OnNewQVPSessionEvent += () =>
        {
            Trace("OnNewQVPSessionEvent");
            _onNuboReady = true;
            CallNuboReady();
        };
        QVPOpenAds.OnShowingOpenAdsHasFinished += _ =>
        {
            Trace("QVPOpenAdsOnOnShowingOpenAdsHasFinished");
            _onOpenAdsFinished = true;
            CallNuboReady();
        };
        if (ApplicationExtensions.IsStandalone(ApplicationInfo.Platform)) Trace("Init -> Standalone - initializedPromise");
        else
        {
            // The game asks itself what may be shown, so that nothing else has to be waited for.
            _consentProcessDone = true;
            QVPCore.Setup();
        }
        initializedPromise.Resolve();
        Trace("Init -> DONE");
        return initializedPromise;
    }

    /// <summary>Sends its signal again with each later event of the publisher.</summary>
    void CallNuboReady()
    {
        Trace($"CallNuboReady _onNuboReady={_onNuboReady} _onOpenAdsFinished={_onOpenAdsFinished} _consentProcessDone={_consentProcessDone}");
        if (!_onNuboReady || !_onOpenAdsFinished || !_consentProcessDone) return;
        Trace("CallNuboReady -> OnNuboReady");
        nuboSessionStartSignal.Dispatch();
    }

    static void Trace(string step) => Log.Info($"QV_DEBUG:: NuboCoreInitializer: {step}");
}

/// <summary>Asks the publisher whether a press of the back key was meant for something of its own.</summary>
public interface INuboCoreServices
{
    /// <summary>True when the back key was meant for something of the publisher.</summary>
    bool OnBackPressed();
}

public sealed class NullNuboCoreServices : INuboCoreServices
{
    public bool OnBackPressed() => false;
}

public sealed class NuboCoreServices : INuboCoreServices
{
    public bool OnBackPressed() => QVPCore.OnBackPressed();
}

/// <summary>Remembers what happened last, for a report after a crash.</summary>
public interface ICrashTools
{
    void AddBreadCrumb(string crumb);
    void ClearAllBreadCrumbs();
}

public sealed class NullNuboCrashTools : ICrashTools
{
    public void AddBreadCrumb(string crumb) => Log.Info($"NullNuboCrashTools.AddBreadCrumb: {crumb}");
    public void ClearAllBreadCrumbs() => Log.Info("NullNuboCrashTools.ClearAllBreadCrumbs");
}

public sealed class NullAppInfoService : IAppInfo
{
    public string ApplicationId => nameof(NullAppInfoService);
    public string BundleIdentifier => "NullBundleIdentifier";
    public string BundleVersion => "0";
}

/// <summary>The second of the start commands: brings up what the publisher adds to the game.</summary>
public sealed class SetupNuboCommand(INuboCoreInitializer nuboCoreInitializer) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        Retain();
        nuboCoreInitializer.Init().Then(Release);
    }
}
