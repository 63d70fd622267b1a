namespace Quorvel;

/// <summary>Two texts that a template can set.</summary>
public sealed class StringPair
{
    public string? First, Second;

    public StringPair() { }
    public StringPair(string first, string second) => (First, Second) = (first, second);

    /// <summary>The same whichever comes first.</summary>
    public override int GetHashCode() => (First ?? "").GetHashCode() ^ (Second ?? "").GetHashCode();
}
