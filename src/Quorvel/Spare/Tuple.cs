/*
 * Provides tuples of one to seven items, and of eight with a further tuple in the last place.
 * TupleBase keeps the items in one array and does all comparing, hashing and printing on it. The
 * TupleOf classes build on each other, each adding one typed property that reads the array, and
 * the sealed Tuple classes fill that array in argument order. Tuple.Create lets the compiler infer
 * the item types.
 */
namespace Quorvel;

/// <summary>What a tuple adds to the text of a longer one that ends with it: its items without brackets.</summary>
public interface ITuple
{
    string ToString();
}

/// <summary>A few things that belong together and never change; equal, ordered, hashed and printed item by item.</summary>
public abstract class TupleBase(object?[] items) : IStructuralEquatable, IStructuralComparable, IComparable, ITuple
{
    readonly object?[] items = items;

    /// <summary>
    /// Numbers start at 1, as in Item1, so the array index is one less. T has to be the type that
    /// the constructor stored at that place, or the cast fails.
    /// </summary>
    protected T Item<T>(int number) => (T)items[number - 1]!;

    public override bool Equals(object? other) => Equals(other, EqualityComparer<object>.Default);
    public override int GetHashCode() => GetHashCode(EqualityComparer<object>.Default);
    public int CompareTo(object? other) => CompareTo(other, Comparer<object>.Default);

    /// <summary>
    /// Both must have exactly the same type, type arguments included. That also makes the arrays
    /// equally long, so Zip drops nothing.
    /// </summary>
    public bool Equals(object? other, IEqualityComparer comparer) =>
        other is TupleBase tuple && tuple.GetType() == GetType() && items.Zip(tuple.items, comparer.Equals).All(equal => equal);

    public int CompareTo(object? other, IComparer comparer)
    {
        if (other == null) return 1;
        if (other is not TupleBase tuple || tuple.GetType() != GetType()) throw new ArgumentException(nameof(other));
        // The first difference decides and later items aren't compared: (1, 5) against (1, 3)
        // gives 0, then 1, so the result is 1. Without a difference the default, 0, means equal.
        return items.Zip(tuple.items, comparer.Compare).FirstOrDefault(order => order != 0);
    }

    /// <summary>Neighbours are put together, then the pairs, until one number is left.</summary>
    public int GetHashCode(IEqualityComparer comparer)
    {
        int[] hashes = [.. items.Select(item => comparer.GetHashCode(item!))];
        // Hashes 1, 2, 3 become 1 * 33 ^ 2 = 35 and a leftover 3, then 35 * 33 ^ 3 = 1152. A
        // single item's hash is returned as it is.
        while (hashes.Length > 1)
            hashes = [.. hashes.Chunk(2).Select(pair => pair is [var left, var right] ? unchecked(left * 33) ^ right : pair[0])];
        return hashes[0];
    }

    public override string ToString() => $"({((ITuple)this).ToString()})";
    /// <summary>
    /// Index 7 exists only in the eight-item tuple and holds the rest. Its text is taken through
    /// the interface, without brackets, so the whole prints flat: (1, 2, 3, 4, 5, 6, 7, 8). A null
    /// item leaves an empty place.
    /// </summary>
    string ITuple.ToString() => string.Join(", ", items.Select((item, index) => index == 7 ? ((ITuple)item!).ToString() : item?.ToString()));
}

public abstract class TupleOf<T1>(object?[] all) : TupleBase(all) { public T1 Item1 => Item<T1>(1); }
public abstract class TupleOf<T1, T2>(object?[] all) : TupleOf<T1>(all) { public T2 Item2 => Item<T2>(2); }
public abstract class TupleOf<T1, T2, T3>(object?[] all) : TupleOf<T1, T2>(all) { public T3 Item3 => Item<T3>(3); }
public abstract class TupleOf<T1, T2, T3, T4>(object?[] all) : TupleOf<T1, T2, T3>(all) { public T4 Item4 => Item<T4>(4); }
public abstract class TupleOf<T1, T2, T3, T4, T5>(object?[] all) : TupleOf<T1, T2, T3, T4>(all) { public T5 Item5 => Item<T5>(5); }
public abstract class TupleOf<T1, T2, T3, T4, T5, T6>(object?[] all) : TupleOf<T1, T2, T3, T4, T5>(all) { public T6 Item6 => Item<T6>(6); }
public abstract class TupleOf<T1, T2, T3, T4, T5, T6, T7>(object?[] all) : TupleOf<T1, T2, T3, T4, T5, T6>(all) { public T7 Item7 => Item<T7>(7); }

public sealed class Tuple<T1>(T1 a) : TupleOf<T1>([a]);
public sealed class Tuple<T1, T2>(T1 a, T2 b) : TupleOf<T1, T2>([a, b]);
public sealed class Tuple<T1, T2, T3>(T1 a, T2 b, T3 c) : TupleOf<T1, T2, T3>([a, b, c]);
public sealed class Tuple<T1, T2, T3, T4>(T1 a, T2 b, T3 c, T4 d) : TupleOf<T1, T2, T3, T4>([a, b, c, d]);
public sealed class Tuple<T1, T2, T3, T4, T5>(T1 a, T2 b, T3 c, T4 d, T5 e) : TupleOf<T1, T2, T3, T4, T5>([a, b, c, d, e]);
public sealed class Tuple<T1, T2, T3, T4, T5, T6>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f) : TupleOf<T1, T2, T3, T4, T5, T6>([a, b, c, d, e, f]);
public sealed class Tuple<T1, T2, T3, T4, T5, T6, T7>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f, T7 g) : TupleOf<T1, T2, T3, T4, T5, T6, T7>([a, b, c, d, e, f, g]);

/// <summary>Holds eight things and more: the last one is another tuple with the rest.</summary>
public sealed class Tuple<T1, T2, T3, T4, T5, T6, T7, TRest>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f, T7 g, TRest rest) : TupleOf<T1, T2, T3, T4, T5, T6, T7>(
    [a, b, c, d, e, f, g, rest is ITuple ? rest : throw new ArgumentException("The last element of an eight element tuple must be a Tuple.", nameof(rest))])
{
    /// <summary>
    /// The constructor lets only an ITuple in here; null fails that test too and throws.
    /// </summary>
    public TRest Rest => Item<TRest>(8);
}

public static class Tuple
{
    public static Tuple<T1> Create<T1>(T1 a) => new(a);
    public static Tuple<T1, T2> Create<T1, T2>(T1 a, T2 b) => new(a, b);
    public static Tuple<T1, T2, T3> Create<T1, T2, T3>(T1 a, T2 b, T3 c) => new(a, b, c);
    public static Tuple<T1, T2, T3, T4> Create<T1, T2, T3, T4>(T1 a, T2 b, T3 c, T4 d) => new(a, b, c, d);
    public static Tuple<T1, T2, T3, T4, T5> Create<T1, T2, T3, T4, T5>(T1 a, T2 b, T3 c, T4 d, T5 e) => new(a, b, c, d, e);
    public static Tuple<T1, T2, T3, T4, T5, T6> Create<T1, T2, T3, T4, T5, T6>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f) => new(a, b, c, d, e, f);
    public static Tuple<T1, T2, T3, T4, T5, T6, T7> Create<T1, T2, T3, T4, T5, T6, T7>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f, T7 g) => new(a, b, c, d, e, f, g);
    /// <summary>
    /// The last place takes only a tuple, so the eighth value is wrapped in one and read back as
    /// Rest.Item1.
    /// </summary>
    public static Tuple<T1, T2, T3, T4, T5, T6, T7, Tuple<T8>> Create<T1, T2, T3, T4, T5, T6, T7, T8>(T1 a, T2 b, T3 c, T4 d, T5 e, T6 f, T7 g, T8 h) => new(a, b, c, d, e, f, g, new(h));
}
