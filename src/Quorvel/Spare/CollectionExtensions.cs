namespace Quorvel;

/// <summary>All answers are new lists. Where .NET has a method of the same name, these are called by the class's name.</summary>
public static partial class ICollectionExtensions
{
    /// <summary>A list of clones.</summary>
    public static List<T> Clone<T>(this ICollection<T> collection) where T : ICloneable => [.. collection.Select(item => (T)item.Clone())];

    public static List<S> Select<T, S>(ICollection<T> collection, Func<T, S> selector) => [.. collection.Select(selector)];
    public static List<S> OfType<T, S>(ICollection<T> collection) where T : class? where S : class => [.. collection.OfType<S>()];
}

public static partial class IListExtensions
{
    /// <summary>From the last item to the first. A variable of type List uses .NET's own method instead, which goes from the first to the
    /// last.</summary>
    public static void RemoveAll<T>(this IList<T> list, Func<T, bool> predicate)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (predicate(list[i])) list.RemoveAt(i);
    }

    public static List<T> Shuffle<T>(this IList<T> list)
    {
        var copy = list.ToList();
        ListUtils.Shuffle(copy);
        return copy;
    }
}

public static class ListUtils
{
    /// <summary>Shuffles the list itself, differently each time, whatever the game's seed.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        var random = new Random();
        for (var n = list.Count; n > 1;)
        {
            var k = random.Next(n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}

public static class DictionaryExtensions
{
    /// <summary>The entries whose keys the other dictionary lacks.</summary>
    public static Dictionary<TKey, TValue> Minus<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, IDictionary<TKey, TValue> subtrahend) where TKey : notnull =>
        dictionary.Where(entry => !subtrahend.ContainsKey(entry.Key)).ToDictionary();
}
