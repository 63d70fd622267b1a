/*
 * Reads and writes small values by key through Preferences. The setters, getters and Save run
 * inside Guarded, which turns a PreferencesException into a log line and, for a getter, the
 * caller's fallback.
 */
namespace Quorvel;

/// <summary>Small values kept between two runs. A store that fails costs a log line, never the caller.</summary>
public static class QVPlayerPrefs
{
    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void DeleteAll() => Preferences.DeleteAll();
    /// <summary>Doesn't wait for the disk.</summary>
    public static void Save() => Guarded(() => { Preferences.Store(); });

    public static void SetValue(string key, int value) => Guarded(() => Preferences.Set(key, value));
    /// <summary>
    /// Kept as 1 or 0, so the same key read as an int gives that number.
    /// </summary>
    public static void SetValue(string key, bool value) => SetValue(key, value ? 1 : 0);
    public static void SetValue(string key, float value) => Guarded(() => Preferences.Set(key, value));
    public static void SetValue(string key, string value) => Guarded(() => Preferences.Set(key, value));

    public static int GetValue(string key, int otherwise) => Guarded(() => Preferences.GetInt(key, otherwise), otherwise);
    /// <summary>
    /// Only 1 reads as true; a stored 2 gives false. The fallback makes the same trip: true becomes
    /// 1, then true again.
    /// </summary>
    public static bool GetValue(string key, bool otherwise) => GetValue(key, otherwise ? 1 : 0) == 1;
    public static float GetValue(string key, float otherwise) => Guarded(() => Preferences.GetFloat(key, otherwise), otherwise);
    public static string GetValue(string key, string otherwise) => Guarded(() => Preferences.GetText(key, otherwise), otherwise);

    static void Guarded(Action call) => Guarded(() => { call(); return true; }, false);

    /// <summary>
    /// Exceptions other than PreferencesException pass on to the caller.
    /// </summary>
    static T Guarded<T>(Func<T> call, T otherwise)
    {
        try { return call(); }
        catch (PreferencesException fault)
        {
            Log.Info(fault.ToString());
            return otherwise;
        }
    }
}
