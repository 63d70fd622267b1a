namespace Game;

/// <summary>The device's own music app, which opens through a link of the settings. Only these kinds of link ever reach the system.</summary>
public static class MusicApp
{
    static readonly string[] kinds = ["music", "https"];

    public static void Open(MusicManager music)
    {
        if (Uri.TryCreate(RilkSettingsData.Instance.MusicAppLink, UriKind.Absolute, out var link) && kinds.Contains(link.Scheme)) music.MusicOpenApp(link);
    }
}
