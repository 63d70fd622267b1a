using System.Globalization;

namespace Game;

/// <summary>What a build was made from, and when. The build writes it beside the program.</summary>
public sealed class VimoVCSInfo
{
    public const string INFO_FILE_NAME = "vimo_vcsinfo.json", INFO_TIME_FORMAT = "dd-MM-yyyy HH:mm";

    public string CommitId = "", LoadTime = "";

    /// <summary>The build's time, for whoever reads it in her own time zone, and what it was made from.</summary>
    public string Text
    {
        get
        {
            var known = DateTime.TryParseExact(LoadTime, INFO_TIME_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time);
            if (!known) Log.Error($"{nameof(VimoVCSInfo)}: no time of a build: \"{LoadTime}\"");
            return $"{(known ? time.ToLocalTime().ToString(INFO_TIME_FORMAT, CultureInfo.InvariantCulture) : "")} [{CommitId}]";
        }
    }

    /// <summary>Reads the file beside the program; null when there is none.</summary>
    public static VimoVCSInfo? Load()
    {
        try { return RecordJson.From<VimoVCSInfo>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, INFO_FILE_NAME))) is { CommitId: not "" } info ? info : null; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or System.Text.Json.JsonException)
        {
            Log.Warning($"{nameof(VimoVCSInfo)}: {fault.Message}");
            return null;
        }
    }
}
