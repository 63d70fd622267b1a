/*
 * Saves and loads records as JSON, fills arrays and lists with one value, and adds dictionary
 * helpers that accept a null map. Small helpers for JSON keys and local file addresses stand
 * beside them.
 */
namespace Quorvel;

public static partial class VimoData
{
    /// <summary>Even after a crash either the old file or the new one is there. Throws when the file can't be written.</summary>
    public static bool SaveToJsonFile(object? record, string fullPath, bool prettyPrint = false)
    {
        // Returns before the write, so a null record leaves a file from an earlier save as it was.
        if (record == null)
        {
            Log.Error($"VimoData->SaveToJsonFile: object [{fullPath}<{record}>] convert to json failed!");
            return false;
        }
        // The text is complete before Files.Write is called, so a record that fails to convert
        // never reaches the file.
        Files.Write(fullPath, RecordJson.To(record, prettyPrint));
        return true;
    }

    /// <summary>
    /// A missing file gives default, which for a value type such as int looks the same as a saved
    /// 0.
    /// </summary>
    public static T? LoadFromJsonFile<T>(string fullPath) => File.Exists(fullPath) ? RecordJson.From<T>(File.ReadAllText(fullPath)) : default;

    public static T[] CreateArray<T>(int count, T value)
    {
        var made = new T[count];
        // With a reference type all places share the one instance, so a change through one shows
        // in all. CreateList inherits this.
        Array.Fill(made, value);
        return made;
    }

    public static List<T> CreateList<T>(int count, T value) => [.. CreateArray(count, value)];
}

public static partial class VimoDataExtensions
{
    public static TValue? GetValue<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, TKey key) where TKey : notnull =>
        ZR.Core.DictionaryUtil.GetValue(map, key);

    /// <summary>
    /// Only a missing key gets a new value; a key stored with null gives back that null.
    /// </summary>
    public static TValue? GetOrAddNewValue<TKey, TValue>(this IDictionary<TKey, TValue>? map, TKey key) where TKey : notnull where TValue : new() =>
        map == null ? default : map.TryGetValue(key, out var value) ? value : map[key] = new();

    /// <summary>
    /// The default is stored too, so afterwards the map contains the key.
    /// </summary>
    public static TValue? GetOrAddDefaultValue<TKey, TValue>(this IDictionary<TKey, TValue?>? map, TKey key) where TKey : notnull =>
        map == null ? default : map.TryGetValue(key, out var value) ? value : map[key] = default;

    public static void ForEach<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, Action<TValue>? action) where TKey : notnull
    {
        // The action must not add keys to the map: a Dictionary then throws as the loop goes on.
        if (map != null && action != null) foreach (var value in map.Values) action(value);
    }

    public static void ForEach<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, Action<TKey, TValue>? action) where TKey : notnull
    {
        if (map != null && action != null) foreach (var (key, value) in map) action(key, value);
    }
}

public static class VXJsonExtensions
{
    public static bool ContainsKey(DataElement? json, string key) => json != null && json.ContainsKey(key);
}

/// <summary>Addresses of local files.</summary>
public static class VimoPlatform
{
    public const string LocalPathProtocalHeader = "file://";
    public static string StreamingAssetRootPath => LocalPathProtocalHeader + Files.Content + "/";
}
