namespace Quorvel;

/// <summary>Writes to the log only: on a desktop no service collects such reports.</summary>
public sealed class NuboCrashTools : ICrashTools
{
    readonly bool IsStandAlone = ApplicationExtensions.IsStandalone(ApplicationInfo.Platform);

    public void AddBreadCrumb(string crumb)
    {
        if (!IsStandAlone) QVPCrashTool.AddBreadCrumb(crumb);
    }

    public void ClearAllBreadCrumbs()
    {
        if (!IsStandAlone) QVPCrashTool.ClearAllBreadCrumbs();
    }
}
