using Quorvel;

namespace Game;

/// Records in files, and small ways to make collections.
public static class VimoData
{
    /// Whatever happens meanwhile, the old file or the new one is there.
    public static bool SaveToJsonFile(object record, string fullPath, bool prettyPrint = false)
    {
        try
        {
            Files.Write(fullPath, RecordJson.To(record, prettyPrint));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            Log.Error($"{Path.GetFileName(fullPath)} can't be saved: {fault.Message}");
            return false;
        }
    }

    public static T? LoadFromJsonFile<T>(string fullPath) where T : class =>
        File.Exists(fullPath) ? Read<T>(fullPath, File.ReadAllText(fullPath)) : null;

    public static T? LoadFromJsonResource<T>(string path) where T : class =>
        Resources.Load<TextAsset>(path) is { } text ? Read<T>(path, text.Text) : null;

    static T? Read<T>(string path, string json) where T : class
    {
        try { return RecordJson.From<T>(json); }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"{path} is broken: {fault.Message}");
            return null;
        }
    }

    public static T[] CreateArray<T>(int count, T value)
    {
        var made = new T[count];
        Array.Fill(made, value);
        return made;
    }

    public static List<T> CreateList<T>(int count, T value) => [.. CreateArray(count, value)];

    /// The first with a key stays.
    public static Dictionary<TKey, TValue>? CreateDictionary<TKey, TValue>(IReadOnlyCollection<TValue>? values, Func<TValue, TKey> keyFunc) where TKey : notnull
    {
        if (values == null) return null;
        var made = new Dictionary<TKey, TValue>(values.Count);
        foreach (var value in values) made.TryAdd(keyFunc(value), value);
        return made;
    }

    public static T? GetRandomItem<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[Chance.Index(list.Count)] : default;
}

public static class VimoDataExtensions
{
    public static TValue? GetValue<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, TKey key) where TKey : notnull =>
        map != null && map.TryGetValue(key, out var value) ? value : default;

    public static TValue GetOrAddNewValue<TKey, TValue>(this IDictionary<TKey, TValue> map, TKey key) where TKey : notnull where TValue : new() =>
        map.TryGetValue(key, out var value) ? value : map[key] = new();

    public static void ForEach<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, Action<TValue> action) where TKey : notnull
    {
        if (map != null) foreach (var value in map.Values) action(value);
    }

    public static void ForEach<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map, Action<TKey, TValue> action) where TKey : notnull
    {
        if (map != null) foreach (var (key, value) in map) action(key, value);
    }

    /// By its exact name or its number; otherwise false and the first value.
    public static bool ToEnum<TEnum>(this string? text, out TEnum result) where TEnum : struct, Enum => Enum.TryParse(text, out result);
}

/// Numbers from 0 in random order. In a new round the last one of the old round sits out, so that none comes twice in a row.
public sealed class VimoRandomIdGenerator(int idCount)
{
    readonly int[] ids = [.. Enumerable.Range(0, Math.Max(idCount, 0))];
    int next;

    public int Count => idCount;

    /// -1 when there is none.
    public int RandomId
    {
        get
        {
            if (idCount < 2) return Math.Max(idCount, 0) - 1;
            if (next == idCount)
            {
                (ids[0], ids[^1]) = (ids[^1], ids[0]);
                next = 1;
            }
            var drawn = Chance.Range(next, idCount);
            (ids[next], ids[drawn]) = (ids[drawn], ids[next]);
            return ids[next++];
        }
    }

    public void Reset() => next = 0;
}

public static class VimoSprite
{
    /// The image keeps what it shows when there is no such sprite.
    public static void SetSprite(Image image, string name, bool nativeSize = false)
    {
        if (ResourceManager.Load<Sprite>(name) is not { } sprite)
        {
            Log.Error(name + " : not sprite");
            return;
        }
        image.Sprite = sprite;
        if (nativeSize) image.TakeNativeSize();
    }
}
