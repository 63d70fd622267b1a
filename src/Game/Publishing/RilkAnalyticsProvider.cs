/*
 * Turns what happens in the game into reports and writes them to the log. The level, revive and
 * cinema reports go through Send, which adds the common members and makes JSON of them, while
 * CustomReport hands its finished text straight to Post. All of them end in Post.
 */
using System.Globalization;

namespace Quorvel;

/// Writes the reports for the game's own server. As long as there is none, they go into the log.
public sealed class RilkAnalyticsProvider(IGameDB gameDB) : IRilkAnalyticsProvider
{
    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score)
    {
        if (LevelOf(levelConfigId) is { } level) Send("levelReport", ("level", level), ("win", won), ("firstTime", firstTime), ("firstWin", firstWin), ("score", score));
    }

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, int reviveCounter, int popupType)
    {
        // Without a level number there is no report at all, rather than one with a gap.
        if (LevelOf(levelConfigId) is not { } level) return;
        Send("reviveReport", ("level", level), ("videoAvailable", rvAvailable), ("lifeAvailable", lifeAvailable), ("videoUsed", videoUsed), ("lifeUsed", lifeUsed),
            ("nothingUsed", !videoUsed && !lifeUsed), ("ReviveCounter", reviveCounter), ("popupType", popupType));
    }

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        Send("cinemaReport", ("seriesId", seriesId), ("episodeId", episodeId), ("actionType", actionType), ("duration", duration), ("completedStatus", completedStatus));

    public void CustomReport(string endPoint, string data)
    {
        if (endPoint == "") Log.Error("Custom end point missing for a custom analytics report");
        else Post(endPoint, data);
    }

    /// <summary>
    /// Takes plain whole numbers only: "12" gives 12, "level_12" gives null and so drops the
    /// report.
    /// </summary>
    static int? LevelOf(string levelConfigId) => int.TryParse(levelConfigId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level) ? level : null;

    /// <summary>
    /// The report's name becomes the last part of the end point: "levelReport" goes to
    /// analytics/levelReport.
    /// </summary>
    void Send(string report, params ReadOnlySpan<(string Key, object Value)> members)
    {
        var body = new Dictionary<string, object>
        {
            ["playerId"] = QVPlayerPrefs.GetValue("playerId", "0"),
            ["createdDate"] = gameDB.LoadSyncInfo("createdDate"),
            ["configVersion"] = gameDB.LoadSyncInfo("configVersion"),
            ["platform"] = "Android",
        };
        // Comes after the common members, so a report's member of the same name would replace the
        // common one.
        foreach (var (key, value) in members) body[key] = value;
        Post($"analytics/{report}", RecordJson.To(body));
    }

    static void Post(string endPoint, string body) => Log.Info($"To the game server, {endPoint}: {body}");
}
