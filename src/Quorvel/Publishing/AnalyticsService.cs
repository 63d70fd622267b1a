/*
 * Splits what the game reports into two streams. Events go to the static QVPAnalytics, while the
 * revive, level, cinema and custom reports go unchanged to the injected provider. No state is
 * shared between the two.
 */
namespace Quorvel;

/// <summary>Hands events on to the publisher, and reports to the game's own server.</summary>
public sealed class AnalyticsService(IRilkAnalyticsProvider rilkAnalytics) : IAnalyticsService
{
    /// <summary>Kept for those who set it. Every event goes the same way.</summary>
    public long Targets { get; set; } = AnalyticsTargets.ANALYTICS_TARGET_FLURRY;

    /// <summary>
    /// Names DELTA_DNA as the target whatever Targets holds, so setting that property doesn't
    /// change where an event goes.
    /// </summary>
    public void LogEvent(string name, Dictionary<string, object> parameters, bool timed) =>
        QVPAnalytics.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, name, parameters, timed, isInternal: false);

    /// <summary>
    /// The targets argument is dropped: a call with 1 and a call with 4 both end in the overload
    /// above, with the same result.
    /// </summary>
    public void LogEvent(long targets, string name, Dictionary<string, object> parameters, bool timed) => LogEvent(name, parameters, timed);
    public void EndLogEvent(string name, Dictionary<string, object> parameters) => QVPAnalytics.EndLogEvent(name, parameters);

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, int reviveCounter, int popupType) =>
        rilkAnalytics.ReviveReport(levelConfigId, rvAvailable, lifeAvailable, videoUsed, lifeUsed, reviveCounter, popupType);
    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) => rilkAnalytics.LevelReport(levelConfigId, won, firstTime, firstWin, score);
    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        rilkAnalytics.CinemaReport(seriesId, episodeId, actionType, duration, completedStatus);
    public void CustomReport(string endPoint, string data) => rilkAnalytics.CustomReport(endPoint, data);
}
