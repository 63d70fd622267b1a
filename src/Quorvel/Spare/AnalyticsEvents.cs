/*
 * Sends events to the analytics service, each with the minutes since the start under "game_time"
 * and whatever the caller adds.
 */
namespace Quorvel;

public enum GeneralAnalyticsEvents { AdShow = 2 }

/// <summary>Events that every game has, each with how long she has played.</summary>
public sealed class AnalyticsEvents(IAnalyticsService analyticsService)
{
    /// <summary>
    /// Minutes are cut, not rounded: 119 seconds count as 1, and from 18000 seconds on the value
    /// stays 300.
    /// </summary>
    public const int MAX_REPORT_MINUTES = 300;

    /// <summary>Since the start.</summary>
    public static int GamePlayMinutes => Math.Min((int)(Clock.RealTime / 60), MAX_REPORT_MINUTES);

    public void ReportGenericEvent(GeneralAnalyticsEvents general) => ReportGenericEvent(general == GeneralAnalyticsEvents.AdShow ? "ad_show" : "");

    public void ReportGenericEvent(string name, Dictionary<string, object>? additional = null)
    {
        var parameters = new Dictionary<string, object> { ["game_time"] = GamePlayMinutes };
        // Written last, so a caller's own "game_time" replaces the computed one.
        foreach (var (key, value) in additional ?? []) parameters[key] = value;
        analyticsService.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_FLURRY, name, parameters, false);
    }
}
