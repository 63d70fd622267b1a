/*
 * Builds analytics reports as JSON and hands them to the messenger, or to the log when there is no
 * server. Level, revive and cinema reports go through Send, which adds the members common to them;
 * a custom report skips that step and carries its data as given. All end in LogRilkEvent, which
 * alone decides where a report goes.
 */
using System.Globalization;

namespace Quorvel;

public enum RilkAnalyticsEventType { LevelReport, ReviveReport, CinemaReport, CustomReport }

/// <summary>Takes reports to the game's own server.</summary>
public interface IReportMessenger
{
    bool HasServer { get; }
    void Send(RilkAnalyticsEventType type, string data, string customEndPoint);
}

/// <summary>Writes the reports for the game's own server. As long as there is none, they go into the log.</summary>
public sealed class RilkAnalyticsProvider(IGameDB gameDB) : IRilkAnalyticsProvider
{
    /// <summary>
    /// Optional, so it stays null when no messenger is bound, and reports still work.
    /// </summary>
    [Inject(Optional = true)] IReportMessenger? messenger { get; set; }

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score)
    {
        // An id that isn't a whole number sends no report and logs nothing.
        if (LevelOf(levelConfigId) is { } level) Send(RilkAnalyticsEventType.LevelReport, ("level", level), ("win", won), ("firstTime", firstTime), ("firstWin", firstWin), ("score", score));
    }

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, int reviveCounter, int popupType)
    {
        if (LevelOf(levelConfigId) is not { } level) return;
        // nothingUsed is derived here: it is true only when neither a video nor a life was used.
        Send(RilkAnalyticsEventType.ReviveReport, ("level", level), ("videoAvailable", rvAvailable), ("lifeAvailable", lifeAvailable), ("videoUsed", videoUsed), ("lifeUsed", lifeUsed),
            ("nothingUsed", !videoUsed && !lifeUsed), ("ReviveCounter", reviveCounter), ("popupType", popupType));
    }

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        Send(RilkAnalyticsEventType.CinemaReport, ("seriesId", seriesId), ("episodeId", episodeId), ("actionType", actionType), ("duration", duration), ("completedStatus", completedStatus));

    public void CustomReport(string endPoint, string data)
    {
        // Without an end point the report is dropped with an error, since the messenger is given
        // no other address for it.
        if (endPoint == "") Log.Error("Custom end point missing for a custom analytics report");
        else LogRilkEvent(RilkAnalyticsEventType.CustomReport, data, endPoint);
    }

    /// <summary>
    /// "12" gives 12, "bonus_3" gives null. The invariant culture keeps this the same on every
    /// computer.
    /// </summary>
    static int? LevelOf(string levelConfigId) => int.TryParse(levelConfigId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level) ? level : null;

    void Send(RilkAnalyticsEventType report, params ReadOnlySpan<(string Key, object Value)> members)
    {
        var body = new Dictionary<string, object>
        {
            ["playerId"] = QVPlayerPrefs.GetValue("playerId", "0"),
            ["createdDate"] = gameDB.LoadSyncInfo("createdDate"),
            ["configVersion"] = gameDB.LoadSyncInfo("configVersion"),
            ["platform"] = "Android",
        };
        // Written after the common members, so a report member with the same key, such as
        // "platform", would replace the common one.
        foreach (var (key, value) in members) body[key] = value;
        LogRilkEvent(report, RecordJson.To(body));
    }

    void LogRilkEvent(RilkAnalyticsEventType report, string body, string endPoint = "")
    {
        // HasServer is asked for each report, so a server that appears or goes during the run
        // counts from the next report on. Reports that went into the log are not sent later.
        if (messenger is { HasServer: true }) messenger.Send(report, body, endPoint);
        else Log.Info($"To the game server, {report}{endPoint}: {body}");
    }
}
