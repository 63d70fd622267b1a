namespace Quorvel;

public sealed class Pair<TFirst, TSecond>
{
    public TFirst First = default!;
    public TSecond Second = default!;

    public Pair() { }
    public Pair(TFirst first, TSecond second) => (First, Second) = (first, second);
}

/// Two texts that a template can set.
public sealed class StringPair
{
    public string? First, Second;

    public StringPair() { }
    public StringPair(string first, string second) => (First, Second) = (first, second);

    /// The same whichever comes first.
    public override int GetHashCode() => (First ?? "").GetHashCode() ^ (Second ?? "").GetHashCode();
}
