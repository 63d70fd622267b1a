using System.Text.Json;

namespace Engine;

/// The store refused; the one exception it throws.
public sealed class PreferencesException(string message, Exception cause) : Exception(message, cause);

/// Small things kept between two runs, by name. A value read as another kind gives the default.
public static class Preferences
{
    static Dictionary<string, object>? values;
    static bool changed;

    static string Place => Path.Combine(Files.Data, "preferences.json");

    public static int GetInt(string key, int otherwise = 0) => Values.TryGetValue(key, out var value) && value is int number ? number : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Values.TryGetValue(key, out var value) && value is float number ? number : otherwise;
    public static string GetText(string key, string otherwise = "") => Values.TryGetValue(key, out var value) && value is string text ? text : otherwise;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);

    public static bool Has(string key) => Values.ContainsKey(key);
    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        Values.Clear();
        changed = true;
    }

    static void Put(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        changed = true;
    }

    /// Also done by itself every two seconds, and when the game ends.
    public static void Save()
    {
        if (!changed) return;
        try
        {
            using var stream = new MemoryStream();
            using (var json = new Utf8JsonWriter(stream, new() { Indented = true }))
            {
                json.WriteStartObject();
                foreach (var (key, value) in Values.OrderBy(pair => pair.Key, StringComparer.Ordinal))
                    switch (value)
                    {
                        case int number: json.WriteNumber(key, number); break;
                        // Kept as text with a mark, or 2.0 would come back as a whole number.
                        case float number: json.WriteStartArray(key); json.WriteNumberValue(number); json.WriteEndArray(); break;
                        case string text: json.WriteString(key, text); break;
                    }
                json.WriteEndObject();
            }
            Files.Write(Place, stream.ToArray());
            changed = false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new PreferencesException("The preferences can't be written.", fault);
        }
    }

    internal static void SaveNowAndThen()
    {
        if (Clock.Frame % (2 * Clock.FramesPerSecond) == 0) TrySave();
    }

    internal static void TrySave()
    {
        try { Save(); }
        catch (PreferencesException fault) { Log.Error(fault.Message + " " + fault.InnerException!.Message); }
    }

    static Dictionary<string, object> Values => values ??= Read();

    static Dictionary<string, object> Read()
    {
        var found = new Dictionary<string, object>();
        if (!File.Exists(Place)) return found;
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(Place));
            foreach (var entry in document.RootElement.EnumerateObject())
                switch (entry.Value.ValueKind)
                {
                    case JsonValueKind.Number when entry.Value.TryGetInt32(out var number): found[entry.Name] = number; break;
                    case JsonValueKind.String: found[entry.Name] = entry.Value.GetString()!; break;
                    case JsonValueKind.Array when entry.Value.GetArrayLength() == 1: found[entry.Name] = entry.Value[0].GetSingle(); break;
                }
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be read and start afresh ({fault.Message}); the old file is kept as {Path.GetFileName(Place)}.broken.");
            try { File.Copy(Place, Place + ".broken", overwrite: true); }
            catch (Exception second) when (second is IOException or UnauthorizedAccessException) { Log.Error(second.Message); }
        }
        return found;
    }

    /// Forgets what is in memory: the next run reads the file again.
    internal static void Reset() => (values, changed) = (null, false);
}
