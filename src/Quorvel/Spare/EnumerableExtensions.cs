/*
 * Answers questions about a sequence in a single pass, fills dictionaries from it and runs actions
 * on its items. Max and Sum go through Aggregate, whose seed is also the answer for an empty
 * sequence: the type's MinValue for Max and 0 for Sum. They aren't extension methods, so a call
 * written on the sequence itself reaches LINQ instead.
 */
namespace Quorvel;

/// <summary>Sums, highest values and other questions about a sequence, with fixed answers for an empty one. Where .NET has a method of the same
/// name, these are called by the class's name.</summary>
public static class EnumerableExtensions
{
    /// <summary>
    /// The order counts: hash codes 1 and 2 give 1 * 31 + 2 = 33, the other way round 63. A null
    /// adds 0, an empty sequence gives 0, and overflow wraps.
    /// </summary>
    public static int CalculateHash<TElement>(this IEnumerable<TElement> sequence) where TElement : class?
    {
        var hash = 0;
        foreach (var element in sequence) hash = unchecked(hash * 31 + (element?.GetHashCode() ?? 0));
        return hash;
    }

    /// <summary>-1 when there is none.</summary>
    public static int FirstIndex<TElement>(this IEnumerable<TElement> sequence, Func<TElement, bool> predicate)
    {
        var index = -1;
        foreach (var element in sequence)
        {
            index++;
            // Stops at the first match, so the rest of the sequence isn't enumerated.
            if (predicate(element)) return index;
        }
        return -1;
    }

    /// <summary>
    /// Keeps the first item of each key, and works only as the result is enumerated.
    /// </summary>
    public static IEnumerable<TElement> SelectDistinct<TElement, TKey>(this IEnumerable<TElement> sequence, Func<TElement, TKey> groupSelector) =>
        sequence.DistinctBy(groupSelector);

    public static DefaultingDictionary<TKey, TValue> ToDefaultingDictionary<TKey, TValue>(this IEnumerable<TValue> sequence, Func<TValue, TKey> keySelector) where TKey : notnull =>
        sequence.ToDefaultingDictionary<TValue, TKey, TValue>(keySelector, value => value);

    /// <summary>A later item replaces an earlier one with the same key.</summary>
    public static DefaultingDictionary<TKey, TValue> ToDefaultingDictionary<TSource, TKey, TValue>(
        this IEnumerable<TSource> sequence, Func<TSource, TKey> keySelector, Func<TSource, TValue> valueSelector, TValue defaultValue = default!) where TKey : notnull
    {
        // Without a defaultValue argument the dictionary is given TValue's default, which is null
        // for reference types.
        var result = new DefaultingDictionary<TKey, TValue>(defaultValue);
        foreach (var item in sequence) result[keySelector(item)] = valueSelector(item);
        return result;
    }

    public static int Max(IEnumerable<int> sequence) => Max(sequence, value => value);

    /// <summary>
    /// An answer of int.MinValue can mean an empty sequence or a real item of that value.
    /// </summary>
    public static int Max<TSource>(IEnumerable<TSource> sequence, Func<TSource, int> selector) =>
        Aggregate(sequence, int.MinValue, (highest, item) => Math.Max(highest, selector(item)));

    /// <summary>NaN is never the highest.</summary>
    public static double Max(IEnumerable<double> sequence) =>
        Aggregate(sequence, double.MinValue, (highest, value) => value > highest ? value : highest);

    public static int Sum(IEnumerable<int> sequence) => Sum(sequence, value => value);

    /// <summary>
    /// Overflow wraps round: int.MaxValue and 1 give int.MinValue, where LINQ's Sum would throw.
    /// </summary>
    public static int Sum<TSource>(IEnumerable<TSource> sequence, Func<TSource, int> selector) =>
        Aggregate(sequence, 0, (sum, item) => unchecked(sum + selector(item)));

    /// <summary>
    /// The seed doubles as the running result: adding 2 and 5 to a seed of 0 goes 0, 2, 7.
    /// </summary>
    public static TAccumulate Aggregate<TSource, TAccumulate>(IEnumerable<TSource> sequence, TAccumulate seed, Func<TAccumulate, TSource, TAccumulate> func)
    {
        foreach (var item in sequence) seed = func(seed, item);
        return seed;
    }

    /// <summary>
    /// Runs at once, unlike LINQ's deferred methods. An exception from the action leaves the
    /// remaining items untouched.
    /// </summary>
    public static void ForEach<T>(this IEnumerable<T> value, Action<T> action)
    {
        foreach (var item in value) action(item);
    }
}

/// <summary>Calls a callback only when there is one.</summary>
public static class ActionExtensions
{
    public static void SafeFire(this Action? call) => call?.Invoke();
    public static void SafeFire<T>(this Action<T>? call, T genParam) => call?.Invoke(genParam);
    public static void SafeFire<T1, T2>(this Action<T1, T2>? call, T1 genParam1, T2 genParam2) => call?.Invoke(genParam1, genParam2);
    public static void SafeFire<T1, T2, T3>(this Action<T1, T2, T3>? call, T1 genParam1, T2 genParam2, T3 genParam3) => call?.Invoke(genParam1, genParam2, genParam3);
}
