namespace Quorvel;

/// Brings up what the publisher adds to the game; the start waits for it.
public interface INuboCoreInitializer
{
    Promise Init();
}

public sealed class NullNuboCoreInitializer : INuboCoreInitializer
{
    public Promise Init() => Promise.Done;
}

public interface INuboCoreServices
{
    /// True when the back key was meant for something of the publisher.
    bool OnBackPressed();
}

public sealed class NullNuboCoreServices : INuboCoreServices
{
    public bool OnBackPressed() => false;
}

/// Remembers what happened last, for a report after a crash.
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

/// The second of the start commands.
public sealed class SetupNuboCommand(INuboCoreInitializer nuboCoreInitializer) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        Retain();
        nuboCoreInitializer.Init().Then(Release);
    }
}
