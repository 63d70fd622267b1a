namespace Quorvel;

public sealed partial class GameApplication
{
    /// <summary>Tools may bring up the whole kernel within one frame. Where they may not, they get the scene named here instead.</summary>
    public bool AllowSynchronousCreation = true;
    public string synchronousCreationFallbackScene = "";

    /// <summary>The whole kernel within the calling frame. None where that is not allowed.</summary>
    public static GameApplication? CreateInstanceSync()
    {
        if (Exists)
        {
            CoreLogger.LogError(LoggerModules.GameApplication, "calling GameApplication sync init while in async init - this is a serious error, unless in a special debug mode!!");
            return s_instance;
        }
        Debug("creating GameApplication instance synchronously");
        var made = CreateOrGet();
        if (made.AllowSynchronousCreation)
        {
            for (var steps = made.Init(block: true); steps.MoveNext();) { }
            return made;
        }
        if (made.synchronousCreationFallbackScene == "") CoreLogger.LogCritical(LoggerModules.GameApplication, "synchrnous creation not allowed in this Game!!!");
        else Debug($"synchronous creation not allowed in this game - reverting to scene {made.synchronousCreationFallbackScene}");
        made.Object.Destroy();
        return null;
    }
}
