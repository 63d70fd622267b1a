namespace Quorvel;

/// <summary>How far the game's further files are, for an edition that fetches them before its first start.</summary>
public sealed class DownloadProgressInfo
{
    /// <summary>In bytes.</summary>
    public long OverallTotal, OverallProgress;
    public long TimeRemaining;
    public float CurrentSpeed;
}

/// <summary>Puts the states in which a download of the game's further files can be into words.</summary>
public static class OBBDownloadStateExcention
{
    /// <summary>The state's words, by the number that the download has for it.</summary>
    public static string GetOBBDownloadStateStr(this int state) => state switch
    {
        1 => "Waiting for download to start",
        2 => "Looking for resources to download",
        3 => "Connecting to the download server",
        4 => "Downloading resources",
        5 => "Download finished",
        6 => "Download paused because no network is available",
        7 => "Download paused",
        8 or 10 => "Download paused because wifi is disabled",
        9 or 11 => "Download paused because wifi is unavailable",
        12 => "Download paused because you are roaming",
        13 => "Download paused. Test a website in browser",
        14 => "Download paused because the external storage is unavailable",
        16 => "Download failed because the resources could not be found",
        17 => "Download failed because the external storage is full",
        18 => "Download cancelled",
        19 => "Download failed",
        _ => "Starting..."
    };
}
