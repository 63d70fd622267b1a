namespace Quorvel;

/// Answers a default for a key that it doesn't hold, without keeping it. Only its own index does so: never hand it on
/// as a plain dictionary.
public sealed class DefaultingDictionary<TKey, TValue>(TValue defaultValue) : Dictionary<TKey, TValue> where TKey : notnull
{
    public TValue Default { get; set; } = defaultValue;

    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : Default;
        set => base[key] = value;
    }

    public bool AddIfMissing(TKey key, TValue value) => TryAdd(key, value);
    public bool AddIfMissing(KeyValuePair<TKey, TValue> pair) => TryAdd(pair.Key, pair.Value);
}

/// Makes and keeps a value for a key that it doesn't hold.
public class AutoDictionary<TKey, TValue>(Func<TKey, TValue> factory) : Dictionary<TKey, TValue> where TKey : notnull where TValue : new()
{
    public AutoDictionary() : this(_ => new()) { }

    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : base[key] = factory(key);
        set => base[key] = value;
    }
}

/// A list of values for each key.
public sealed class Index<TKey, TValue> : AutoDictionary<TKey, List<TValue>> where TKey : notnull;

/// A rule for keys to which the entries are exceptions.
public class DictionaryMapper<TKey, TValue>(Func<TKey, TValue>? mapper) : Dictionary<TKey, TValue> where TKey : notnull
{
    protected readonly Func<TKey, TValue> Mapper = mapper ?? (_ => default!);

    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : Missing(key);
        set => base[key] = value;
    }

    protected virtual TValue Missing(TKey key) => Mapper(key);
}

/// Works the rule out once for each key.
public sealed class CachedMapper<TKey, TValue>(Func<TKey, TValue>? mapper) : DictionaryMapper<TKey, TValue>(mapper) where TKey : notnull
{
    protected override TValue Missing(TKey key) => this[key] = Mapper(key);
}
