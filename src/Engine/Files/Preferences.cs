using System.Text.Json;
using System.Threading.Tasks;

namespace Engine;

/// <summary>The preferences can't be read or written; they throw no other exception.</summary>
public sealed class PreferencesException(string message, Exception cause) : Exception(message, cause);

/// <summary>Small things kept between two runs, by name. A value read as another kind gives the default.</summary>
public static class Preferences
{
    static Dictionary<string, object>? values;
    static bool changed;

    /// <summary>The file is there but another program holds it: what is set meanwhile will be put on top of what it says.</summary>
    static bool unread;
    static string told = "";

    /// <summary>The latest file on its way to the disk.</summary>
    static Task writing = Task.CompletedTask;

    static string Place => Path.Combine(Files.Data, "preferences.json");

    public static int GetInt(string key, int otherwise = 0) => Values.TryGetValue(key, out var value) && value is int number ? number : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Values.TryGetValue(key, out var value) && value is float number ? number : otherwise;
    public static string GetText(string key, string otherwise = "") => Values.TryGetValue(key, out var value) && value is string text ? text : otherwise;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value)
    {
        if (float.IsFinite(value)) Put(key, value);
        else Log.Error($"{key} is no number; what was kept before stays.");
    }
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

    /// <summary>Writes the file now, and waits for the disk. It is also written every two seconds, and when the game ends.</summary>
    public static void Save() => WaitFor(Store());

    /// <summary>Begins to write what has been set; the task fails when the disk refuses it. A slow disk would hold up the picture.</summary>
    public static Task Store()
    {
        if (unread) ReadAgain();
        if (!changed && !writing.IsFaulted) return writing;
        // What is set from now on belongs to the next file.
        changed = false;
        var (place, bytes, before) = (Place, Pack(), writing);
        return writing = Task.Run(async () =>
        {
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Files.Write(place, bytes, comesFirst: true);
            told = "";
        });
    }

    static void WaitFor(Task file)
    {
        try { file.GetAwaiter().GetResult(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new PreferencesException("The preferences can't be written.", fault);
        }
    }

    static byte[] Pack()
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
        return stream.ToArray();
    }

    /// <summary>Called after each frame.</summary>
    internal static void StoreNowAndThen()
    {
        if (Environment.TickCount64 < nextSave || !writing.IsCompleted) return;
        nextSave = Environment.TickCount64 + 2000;
        Try(() => WaitFor(writing));
        Try(() => Store());
    }

    static long nextSave;

    /// <summary>When the game ends; a program that holds the file for a moment is waited for.</summary>
    internal static void SaveAtLast()
    {
        for (var attempt = 1; !Try(Save) && attempt < 40; attempt++) System.Threading.Thread.Sleep(50);
    }

    static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (PreferencesException fault)
        {
            // Once for each cause: it is tried again and again.
            var text = fault.Message + " " + fault.InnerException!.Message;
            if (text != told) Log.Error(told = text);
            return false;
        }
    }

    static Dictionary<string, object> Values => values ??= Read(attempts: 10);

    static Dictionary<string, object> Read(int attempts)
    {
        if (ReadFile(attempts) is not { } bytes) return unread ? [] : ReadYesterdays();
        try
        {
            var found = Read(bytes);
            Files.KeepYesterdays(Place);
            return found;
        }
        catch (Exception fault) when (IsDamage(fault))
        {
            Log.Error($"The preferences can't be read ({fault.Message}); the old file is kept as {Path.GetFileName(Place)}.broken.");
            try { Files.Write(Place + ".broken", bytes); }
            catch (Exception second) when (second is IOException or UnauthorizedAccessException) { Log.Error(second.Message); }
            return ReadYesterdays();
        }
    }

    /// <summary>Reads yesterday's copy; when that is missing too, all settings start afresh.</summary>
    static Dictionary<string, object> ReadYesterdays()
    {
        try { return Read(File.ReadAllBytes(Files.Yesterdays(Place))); }
        catch (Exception fault) when (IsDamage(fault) || fault is IOException or UnauthorizedAccessException) { return []; }
    }

    static bool IsDamage(Exception fault) => fault is JsonException or InvalidOperationException or FormatException;

    static Dictionary<string, object> Read(byte[] bytes)
    {
        var found = new Dictionary<string, object>();
        using var document = JsonDocument.Parse(bytes);
        foreach (var entry in document.RootElement.EnumerateObject())
            switch (entry.Value.ValueKind)
            {
                case JsonValueKind.Number when entry.Value.TryGetInt32(out var number): found[entry.Name] = number; break;
                case JsonValueKind.String: found[entry.Name] = entry.Value.GetString()!; break;
                case JsonValueKind.Array when entry.Value.GetArrayLength() == 1: found[entry.Name] = entry.Value[0].GetSingle(); break;
            }
        return found;
    }

    /// <summary>Null when there is none, or when another program still holds it at the last attempt.</summary>
    static byte[]? ReadFile(int attempts)
    {
        for (var attempt = 1; ; attempt++)
            try { return Files.Read(Place, out _); }
            catch (Exception fault) when (fault is FileNotFoundException or DirectoryNotFoundException) { return null; }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                unread = attempt == attempts;
                if (unread) return null;
                System.Threading.Thread.Sleep(50);
            }
    }

    static void ReadAgain()
    {
        unread = false;
        // The next save tries again, so the game needn't stand still for it.
        var found = Read(attempts: 1);
        if (unread) throw new PreferencesException("The preferences can't be read yet.", new IOException("Another program holds them."));
        foreach (var (key, value) in Values) found[key] = value;
        values = found;
    }

    /// <summary>Forgets what is in memory: the next run reads the file again.</summary>
    internal static void Reset()
    {
        writing.ContinueWith(_ => { }).Wait();
        writing = Task.CompletedTask;
        values = null;
        changed = false;
        unread = false;
        told = "";
    }
}
