namespace Quorvel;

/// <summary>Adds a further key to any ordered sequence: it decides where all earlier ones are equal.</summary>
public static class OrderedEnumerable
{
    public static IOrderedEnumerable<TElement> ThenBy<TElement, TKey>(IOrderedEnumerable<TElement> source, Func<TElement, TKey> keySelector) =>
        source.CreateOrderedEnumerable(keySelector, Comparer<TKey>.Default, descending: false);

    public static IOrderedEnumerable<TElement> ThenByDescending<TElement, TKey>(IOrderedEnumerable<TElement> source, Func<TElement, TKey> keySelector) =>
        source.CreateOrderedEnumerable(keySelector, Comparer<TKey>.Default, descending: true);
}

/// <summary>Sorted anew on each walk. Unlike the platform's own it asks for a key only when two elements need it to be told apart.</summary>
sealed class OrderedEnumerable<TElement>(IEnumerable<TElement> source, Comparison<TElement> comparison) : IOrderedEnumerable<TElement>
{
    public IOrderedEnumerable<TElement> CreateOrderedEnumerable<TKey>(Func<TElement, TKey> keySelector, IComparer<TKey>? keyComparer, bool descending)
    {
        keyComparer ??= Comparer<TKey>.Default;
        return new OrderedEnumerable<TElement>(source, (a, b) =>
        {
            if (comparison(a, b) is not 0 and var decided) return decided;
            return descending ? keyComparer.Compare(keySelector(b), keySelector(a)) : keyComparer.Compare(keySelector(a), keySelector(b));
        });
    }

    public IEnumerator<TElement> GetEnumerator()
    {
        var sorted = source.ToList();
        sorted.Sort(comparison);
        foreach (var element in sorted) yield return element;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
