namespace Quorvel;

/// <summary>Its index has an answer for every key. Only this index: never hand it on as a plain dictionary.</summary>
public abstract class AnsweringDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : Missing(key);
        set => base[key] = value;
    }

    protected abstract TValue Missing(TKey key);
}

/// <summary>Answers a default, without keeping it.</summary>
public sealed class DefaultingDictionary<TKey, TValue>(TValue defaultValue) : AnsweringDictionary<TKey, TValue> where TKey : notnull
{
    public TValue Default { get; set; } = defaultValue;

    public bool AddIfMissing(TKey key, TValue value) => TryAdd(key, value);
    public bool AddIfMissing(KeyValuePair<TKey, TValue> pair) => TryAdd(pair.Key, pair.Value);

    protected override TValue Missing(TKey key) => Default;
}

/// <summary>Makes a value and keeps it.</summary>
public class AutoDictionary<TKey, TValue>(Func<TKey, TValue> factory) : AnsweringDictionary<TKey, TValue> where TKey : notnull where TValue : new()
{
    public AutoDictionary() : this(_ => new()) { }

    protected override TValue Missing(TKey key) => this[key] = factory(key);
}

/// <summary>A list of values for each key.</summary>
public sealed class Index<TKey, TValue> : AutoDictionary<TKey, List<TValue>> where TKey : notnull;

/// <summary>A rule for keys to which the entries are exceptions.</summary>
public class DictionaryMapper<TKey, TValue>(Func<TKey, TValue>? mapper) : AnsweringDictionary<TKey, TValue> where TKey : notnull
{
    protected override TValue Missing(TKey key) => mapper == null ? default! : mapper(key);
}
