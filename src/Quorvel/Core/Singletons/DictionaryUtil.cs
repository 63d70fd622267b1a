/*
 * Builds and reads dictionaries that may be missing: null values give a null dictionary, and
 * reading from that gives the default.
 */
namespace ZR.Core;

public static class DictionaryUtil
{
    /// <summary>Of several values with one key the first stays.</summary>
    public static Dictionary<TKey, TValue>? Create<TKey, TValue>(IEnumerable<TValue>? values, Func<TValue, TKey> keyFunc) where TKey : notnull =>
        values?.DistinctBy(keyFunc).ToDictionary(keyFunc);

    /// <summary>
    /// An absent key gives the default too, so an int result of 0 may mean either.
    /// </summary>
    public static TValue? GetValue<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dict, TKey key) where TKey : notnull =>
        dict == null ? default : dict.GetValueOrDefault(key);
}
