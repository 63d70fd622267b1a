namespace Quorvel;

/// <summary>Works the rule out once for each key.</summary>
public sealed class CachedMapper<TKey, TValue>(Func<TKey, TValue>? mapper) : DictionaryMapper<TKey, TValue>(mapper) where TKey : notnull
{
    protected override TValue Missing(TKey key) => this[key] = base.Missing(key);
}
