namespace Quorvel;

public sealed class Pair<TFirst, TSecond>
{
    public TFirst First = default!;
    public TSecond Second = default!;

    public Pair() { }
    public Pair(TFirst first, TSecond second) => (First, Second) = (first, second);
}

/// <summary>Two texts that a template can set.</summary>
public sealed class StringPair
{
    public string? First, Second;

    public StringPair() { }
    public StringPair(string first, string second) => (First, Second) = (first, second);

    /// <summary>The same whichever comes first.</summary>
    public override int GetHashCode() => (First ?? "").GetHashCode() ^ (Second ?? "").GetHashCode();
}
