/*
 * Fetches the publisher's remote values once and reads them as typed settings. The first component
 * to wake becomes the instance, subscribes to the end of the fetch and starts it; the answer sets
 * isRemoteReady and raises OnRemoteReady. The Get methods don't wait for that: each call asks
 * Source anew and falls back to the caller's value.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>Tells when the publisher's values are there, and reads them as what they are meant to be. One for the whole run.</summary>
public sealed class RemoteConfigHelper : Component
{
    static RemoteConfigHelper? instance;

    /// <summary>
    /// Static state outlives the stage. Without this a destroyed instance would make the next
    /// component destroy itself in OnWake.
    /// </summary>
    static RemoteConfigHelper() => Stage.Emptied += () =>
    {
        instance = null;
        isRemoteReady = false;
        OnRemoteReady = delegate { };
    };

    public static RemoteConfigHelper? Instance => instance;
    public static bool isRemoteReady { get; private set; }
    /// <summary>
    /// Not repeated for late subscribers, who have to look at IsRemoteReady first.
    /// </summary>
    public static event Action<bool> OnRemoteReady = delegate { };

    /// <summary>Where the texts come from.</summary>
    public static Func<string, string> Source = QVPAnalytics.GetStringValue;

    public static bool IsRemoteReady => isRemoteReady;

    protected override void OnWake()
    {
        // A second component leaves before it subscribes, so the answer is handled once.
        if (instance != null)
        {
            Destroy();
            return;
        }
        instance = this;
        // Subscribed first, because FetchRemoteValues raises the event before it returns.
        QVPAnalytics.OnRemoteFetchCompletedEvent += OnRemoteConfigReady;
        QVPAnalytics.FetchRemoteValues();
    }

    /// <summary>Also when nothing could be fetched: then the game's own values hold.</summary>
    void OnRemoteConfigReady(bool isReady)
    {
        DebugLog($"OnRemoteConfigReady -> isReady = {isReady}");
        isRemoteReady = true;
        OnRemoteReady(true);
    }

    // ------------------------------------------------------------------ values, with what holds without them

    public static int GetInt(string key, int otherwise) => Read(key, otherwise, text =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : bool.TryParse(text, out var yes) ? (yes ? 1 : 0) : null);

    /// <summary>
    /// Upper and lower case are alike for "true" and "false"; other texts, such as "2", give the
    /// caller's value.
    /// </summary>
    public static bool GetBool(string key, bool otherwise) => Read(key, otherwise, text =>
        bool.TryParse(text, out var yes) ? yes : text switch { "1" => true, "0" => false, _ => null });

    public static float GetFloat(string key, float otherwise) => Read(key, otherwise, text =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : (float?)null);

    public static string GetString(string key, string otherwise) => Source(key) is { Length: > 0 } text ? text : otherwise;

    /// <summary>
    /// A parser returns null for what it can't read, which keeps a real 0 or false apart from a
    /// missing value. GetInt with 5 as fallback gives 0 for "0", 1 for "true" and 5 for "abc".
    /// </summary>
    static T Read<T>(string key, T otherwise, Func<string, T?> parse) where T : struct
    {
        var text = Source(key);
        var value = string.IsNullOrEmpty(text) ? null : parse(text);
        DebugLog($"{key}: \"{text}\" -> {value ?? otherwise}{(value == null ? " (default)" : "")}");
        return value ?? otherwise;
    }

    static void DebugLog(string text) => Log.Info("QV_DEBUG:: RemoteConfigHelper:: " + text);
}
