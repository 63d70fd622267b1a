/*
 * Keeps values by key up to a size limit, building missing ones through a factory and passing
 * evicted ones to a destroyer. Get and both Add methods store new entries through Insert, which
 * first evicts at most one entry when the cache is full. Each entry counts its requests, which
 * decide who goes, and its holds, which protect it. A Get with retain has to be paired with a
 * Release, or the entry stays for good. The two sealed classes differ only in the dictionary they
 * supply, hashed or sorted.
 */
namespace Quorvel;

public interface ICache<TKey, TValue> where TKey : class where TValue : class
{
    void Add(TKey key);
    void Add(TKey key, TValue? value);
    TValue? Get(TKey key, bool retain);
    void Release(TKey key);
    void Release(TValue value);
    bool ContainsKey(TKey key);
    bool TryGetValue(TKey key, out TValue? value);
}

/// <summary>A bounded cache: a new value first pushes out, among those that aren't held, the one that was asked for least often per
/// second of its life.</summary>
public abstract class Cache<TKey, TValue>(IDictionary<TKey, Cache<TKey, TValue>.CacheEntry> data, Func<TKey, TValue?> factory, Action<TValue> destroyer, int maxSize)
    : ICache<TKey, TValue> where TKey : class where TValue : class
{
    /// <summary>
    /// Static in a generic type, so each pair of type arguments has its own copy. It is read at
    /// construction; later changes leave existing caches alone.
    /// </summary>
    public static int DefaultMaxSize = 20;

    /// <summary>
    /// A limit for evictable entries only: when all are held, Insert still adds and the count goes
    /// past it.
    /// </summary>
    public int MaxSize { get; set; } = maxSize;

    public TValue? Get(TKey key, bool retain)
    {
        if (data.TryGetValue(key, out var entry)) entry.IncRequestCount();
        else entry = Insert(key, () => factory(key));
        if (retain) entry.Retain();
        return entry.Value;
    }

    public void Add(TKey key)
    {
        if (!data.ContainsKey(key)) Insert(key, () => factory(key));
    }

    /// <summary>
    /// When the key is known, the given value is ignored and not destroyed, so it stays the
    /// caller's concern. A null value is stored as an entry too.
    /// </summary>
    public void Add(TKey key, TValue? value)
    {
        if (!data.ContainsKey(key)) Insert(key, () => value);
    }

    public void Release(TKey key)
    {
        if (data.TryGetValue(key, out var entry)) entry.Release();
    }

    public void Release(TValue value)
    {
        foreach (var entry in data.Values)
            if (ReferenceEquals(entry.Value, value)) entry.Release();
    }

    public bool ContainsKey(TKey key) => data.ContainsKey(key);

    /// <summary>
    /// Doesn't count as a request, so looking here has no effect on eviction. The result can be
    /// true with a null value, when null was stored.
    /// </summary>
    public bool TryGetValue(TKey key, out TValue? value)
    {
        var found = data.TryGetValue(key, out var entry);
        value = entry?.Value;
        return found;
    }

    CacheEntry Insert(TKey key, Func<TValue?> make)
    {
        // Room is made before the value is, so the old value is destroyed before the factory runs.
        if (data.Count >= MaxSize) CollectGarbage();
        return data[key] = new(make());
    }

    // Entries of this very frame count as asked for infinitely often, so they stay.
    void CollectGarbage()
    {
        (TKey Key, CacheEntry Entry)? candidate = null;
        var lowest = float.MaxValue;
        foreach (var (key, entry) in data)
            if (entry.ReadyForGabage && entry.RequestFrequency < lowest)
            {
                candidate = (key, entry);
                lowest = entry.RequestFrequency;
            }
        // Removal waits until the loop is over, because a SortedDictionary can't be changed while
        // it is enumerated.
        if (candidate is not { } chosen) return;
        data.Remove(chosen.Key);
        if (chosen.Entry.Value != null) destroyer(chosen.Entry.Value);
    }

    public sealed class CacheEntry(TValue? value)
    {
        readonly float creationTime = Clock.Time;
        int refCount;

        public TValue? Value => value;
        public int RequestCount { get; private set; } = 1;
        /// <summary>
        /// Six requests in 3 seconds give 2, one request in 1 second gives 1, so the second entry
        /// goes first.
        /// </summary>
        public float RequestFrequency => RequestCount / (Clock.Time - creationTime);
        public bool ReadyForGabage => refCount == 0;

        public void IncRequestCount() => RequestCount++;
        public void Retain() => refCount++;
        public void Release() => refCount--;
    }
}

public sealed class MapCache<TKey, TValue>(Func<TKey, TValue?> factory, Action<TValue> destroyer, int maxSize)
    : Cache<TKey, TValue>(new Dictionary<TKey, Cache<TKey, TValue>.CacheEntry>(), factory, destroyer, maxSize) where TKey : class where TValue : class
{
    public MapCache(Func<TKey, TValue?> factory) : this(factory, _ => { }) { }
    public MapCache(Func<TKey, TValue?> factory, Action<TValue> destroyer) : this(factory, destroyer, DefaultMaxSize) { }
}

public sealed class SortedCache<TKey, TValue>(Func<TKey, TValue?> factory, Action<TValue> destroyer, int maxSize)
    : Cache<TKey, TValue>(new SortedDictionary<TKey, Cache<TKey, TValue>.CacheEntry>(), factory, destroyer, maxSize) where TKey : class where TValue : class
{
    public SortedCache(Func<TKey, TValue?> factory) : this(factory, _ => { }) { }
    public SortedCache(Func<TKey, TValue?> factory, Action<TValue> destroyer) : this(factory, destroyer, DefaultMaxSize) { }
}
