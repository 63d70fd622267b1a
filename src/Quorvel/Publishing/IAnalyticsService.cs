/*
 * Sets out what the game can report and gives a version that only logs. IAnalyticsService extends
 * IRilkAnalyticsProvider, so one object takes both events and reports, and code that needs only
 * the reports can ask for the narrower interface.
 */
namespace Quorvel;

/// <summary>The services that can receive an event.</summary>
public static class AnalyticsTargets
{
    /// <summary>
    /// Bits that can be combined: 3 is 1 | 2, so the internal targets cover FLURRY and QV_ANALYTICS
    /// but leave out DELTA_DNA, which is 4.
    /// </summary>
    public const long ANALYTICS_TARGET_FLURRY = 1, ANALYTICS_TARGET_QV_ANALYTICS = 2, ANALYTICS_TARGET_DELTA_DNA = 4, ANALYTICS_NUBO_INTERNAL_TARGETS = 3;
}

/// <summary>Reports to the game's own server.</summary>
public interface IRilkAnalyticsProvider : ILevelReporter
{
    void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, int reviveCounter, int popupType);
    void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus);
    void CustomReport(string endPoint, string data);
}

/// <summary>
/// LevelReport isn't declared here or in IRilkAnalyticsProvider; it comes down from ILevelReporter,
/// and an implementation has to supply it too.
/// </summary>
public interface IAnalyticsService : IRilkAnalyticsProvider
{
    long Targets { get; set; }
    void LogEvent(string name, Dictionary<string, object> parameters, bool timed);
    void LogEvent(long targets, string name, Dictionary<string, object> parameters, bool timed);
    void EndLogEvent(string name, Dictionary<string, object> parameters);
}

/// <summary>
/// Logs the name or ids of each call and drops the rest, parameters and scores included, so the log
/// can't show whether those were right. Targets starts at 0 here, but at 1 in AnalyticsService.
/// </summary>
public sealed class NullAnalyticsProvider : IAnalyticsService
{
    public long Targets { get; set; }
    public void LogEvent(string name, Dictionary<string, object> parameters, bool timed) => Note($"LogEvent : {name}");
    public void LogEvent(long targets, string name, Dictionary<string, object> parameters, bool timed) => Note($"LogEvent : {name}");
    public void EndLogEvent(string name, Dictionary<string, object> parameters) => Note($"EndLogEvent : {name}");
    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, int reviveCounter, int popupType) => Note($"ReviveReport : {levelConfigId}");
    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) => Note($"LevelReport : {levelConfigId}");
    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) => Note($"CinemaReport : {seriesId},{episodeId}");
    public void CustomReport(string endPoint, string data) => Note($"CustomReport : {endPoint},{data}");

    static void Note(string what) => Log.Info($"NullAnalyticsProvider - {what}");
}
