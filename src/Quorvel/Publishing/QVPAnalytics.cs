namespace Quorvel;

/// <summary>The publisher's own analytics. There is no such service: what it is told goes into the log, which --developer shows, and of
/// values that could be changed from afar it knows none.</summary>
public static class QVPAnalytics
{
    /// <summary>Tells whether the values could be fetched.</summary>
    public static event Action<bool> OnRemoteFetchCompletedEvent = delegate { };

    static QVPAnalytics() => Stage.Emptied += () => OnRemoteFetchCompletedEvent = delegate { };

    public static void FetchRemoteValues() => OnRemoteFetchCompletedEvent(false);
    public static string GetStringValue(string key) => "";

    /// <summary>All targets.</summary>
    public const long All = 7;

    /// <summary>An event that only the publisher itself may send.</summary>
    const string Reserved = "ad_impression";

    public static void LogEvent(string name, Dictionary<string, object> parameters) => LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, name, parameters, timed: false, isInternal: false);

    public static void LogEvent(long targets, string name, Dictionary<string, object> parameters, bool timed, bool isInternal)
    {
        if (name == Reserved) Log.Warning($"QVPAnalytics::LogEvent: eventName is {Reserved}. This is a reserved event name and should not be used. It will not be sent.");
        else Note(timed ? "begins" : "event", name, parameters);
    }

    public static void EndLogEvent(string name, Dictionary<string, object> parameters) => Note("ends", name, parameters);

    static void Note(string what, string name, Dictionary<string, object> parameters) =>
        Log.Info($"Analytics: {what} {name}{string.Concat(parameters.Select(one => $" {one.Key}={one.Value}"))}");
}
