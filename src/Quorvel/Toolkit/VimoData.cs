namespace Quorvel;

/// <summary>Records in files, and small ways to make collections.</summary>
public static partial class VimoData
{
    /// <summary>Null when the file is missing or broken.</summary>
    public static T? LoadFromJsonResource<T>(string path)
    {
        if (Resources.Load<TextAsset>(path) is not { } text) return default;
        try { return RecordJson.From<T>(text.Text); }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"{path}.json is broken and left out: {fault.Message}");
            return default;
        }
    }

    /// <summary>The first with a key stays.</summary>
    public static Dictionary<TKey, TValue>? CreateDictionary<TKey, TValue>(IReadOnlyCollection<TValue>? values, Func<TValue, TKey> keyFunc) where TKey : notnull =>
        ZR.Core.DictionaryUtil.Create(values, keyFunc);

    public static T? GetRandomItem<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[Chance.Index(list.Count)] : default;
}

public static partial class VimoDataExtensions
{
    /// <summary>Reads a value by its exact name or its number; otherwise false and the first value.</summary>
    public static bool ToEnum<TEnum>(this string? text, out TEnum result) where TEnum : struct, Enum => Enum.TryParse(text, out result);
}
