/*
 * Hands events to the AnalyticsService; the shorter overloads fill in the parameters and pass on
 * to the longer ones.
 */
namespace Quorvel;

/// <summary>Tells the publisher what players do.</summary>
public static class VimoFlurry
{
    /// <summary>
    /// Looked up anew for each call, so no old service is held here. Without a context, or when
    /// nothing is found, the event is dropped: nothing is thrown or kept for later.
    /// </summary>
    static AnalyticsService? Service => VimoRoot.Context?.Find<AnalyticsService>();

    public static void LogEvent(string name) => LogEvent(name, []);
    public static void LogEvent(string name, string key, object value) => LogEvent(name, new() { [key] = value });
    public static void LogEvent(string name, Dictionary<string, object> parameters) => Service?.LogEvent(name, parameters, false);

    public static void LogEventDeltaDNA(string name) => LogEventDeltaDNA(name, []);
    public static void LogEventDeltaDNA(string name, Dictionary<string, object> parameters) => Service?.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, name, parameters, false);

    /// <summary>Begins an event that lasts until TimeEnd.</summary>
    public static void TimeStart(string name) => Service?.LogEvent(name, [], true);
    public static void TimeEnd(string name) => Service?.EndLogEvent(name, []);
}
