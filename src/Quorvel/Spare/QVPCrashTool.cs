namespace Quorvel;

/// <summary>Remembers what happened last, for a report after a crash.</summary>
public static class QVPCrashTool
{
    public static void AddBreadCrumb(string crumb)
    {
        if (QVPCore.Included.crashTool) QVPCore.Kit?.AddBreadCrumb(crumb);
    }

    /// <summary>Nothing to do: old crumbs go by themselves.</summary>
    public static void ClearAllBreadCrumbs() { }
}
