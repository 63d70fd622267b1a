/*
 * Passes the game's events on to the analytics service, which is looked up anew for each event.
 * GameFlurry gives certain events their fixed names and parameters and leaves the sending to
 * VimoFlurry.
 */
using Quorvel;

namespace Game;

/// Tells the publisher what players do.
public static class VimoFlurry
{
    public static void LogEvent(string eventName, string parameterName, string parameterValue) => LogEvent(eventName, new() { [parameterName] = parameterValue });

    /// <summary>
    /// Without a context or a service the event is dropped silently, so callers needn't check.
    /// </summary>
    internal static void LogEvent(string eventName, Dictionary<string, object> parameters) =>
        VimoRoot.Context?.Find<IAnalyticsService>()?.LogEvent(eventName, parameters, false);
}

public static class GameFlurry
{
    public static void DeltaDNA_RVImpression(string categoryName) => VimoFlurry.LogEvent("rvImpression", "location", categoryName);

    public static void DeltaDNA_RVWatch(string sourceItem, string categoryName) =>
        VimoFlurry.LogEvent("rvWatched", new() { ["location"] = categoryName, ["sourceItem"] = sourceItem });
}
