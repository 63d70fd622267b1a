/*
 * Gives optional ranges and layer masks, a holder for one of two kinds of value, and a mark for
 * enumerations. The two optional classes just pass their arguments on to VimoOptionalProperty. In
 * VimoAlternativeProperty one flag decides which side is read, written, compared and printed.
 */
namespace Quorvel;

public sealed class VimoOptionalRangeProperty<T> : VimoOptionalProperty<VimoRange<T>>
{
    public VimoOptionalRangeProperty() { }
    public VimoOptionalRangeProperty(VimoRange<T>? range) : base(range) { }
    public VimoOptionalRangeProperty(T from, T to) : base(new VimoRange<T>(from, to)) { }
}

/// <summary>One bit for each layer.</summary>
public sealed class VimoOptionalLayerMaskProperty : VimoOptionalProperty<uint>
{
    public VimoOptionalLayerMaskProperty() { }
    public VimoOptionalLayerMaskProperty(uint mask) : base(mask) { }
    /// <summary>
    /// A cast in the default unchecked context keeps the bits, so -1 becomes a mask with all 32
    /// layers set.
    /// </summary>
    public VimoOptionalLayerMaskProperty(int mask) : base((uint)mask) { }
}

/// <summary>Holds a first value or a second one; m_FirstUsed tells which.</summary>
public class VimoAlternativeProperty<TFirst, TSecond>
{
    public bool m_FirstUsed = true;
    public TFirst? m_First;
    public TSecond? m_Second;

    public VimoAlternativeProperty() { }
    public VimoAlternativeProperty(TFirst? first) => m_First = first;
    public VimoAlternativeProperty(TSecond? second) => (m_FirstUsed, m_Second) = (false, second);

    /// <summary>
    /// Switching sides clears nothing: the hidden value stays in its field and shows again when the
    /// flag goes back.
    /// </summary>
    public bool FirstUsed { get => m_FirstUsed; set => m_FirstUsed = value; }
    /// <summary>
    /// While the second side is in use this reads as default, and a write is silently dropped, so
    /// set FirstUsed before First.
    /// </summary>
    public TFirst? First { get => FirstUsed ? m_First : default; set { if (FirstUsed) m_First = value; } }
    public TSecond? Second { get => FirstUsed ? default : m_Second; set { if (!FirstUsed) m_Second = value; } }

    /// <summary>
    /// Different sides are never equal, whatever they hold. Where Missing.Alike gives null, the
    /// virtual comparison decides.
    /// </summary>
    public bool ValueIsEquals(VimoAlternativeProperty<TFirst, TSecond>? other) => other != null && FirstUsed == other.FirstUsed && (FirstUsed
        ? Missing.Alike(First, other.First) ?? FirstNonNullIsEquals(other.First!)
        : Missing.Alike(Second, other.Second) ?? SecondNonNullIsEquals(other.Second!));

    /// <summary>
    /// Two nulls are equal; a null and an object are not.
    /// </summary>
    public static bool ValueIsEquals(VimoAlternativeProperty<TFirst, TSecond>? p1, VimoAlternativeProperty<TFirst, TSecond>? p2) => p1?.ValueIsEquals(p2) ?? p2 == null;

    /// <summary>
    /// Reads the field without a null check, so m_First must hold a value before this is called.
    /// </summary>
    protected virtual bool FirstNonNullIsEquals(TFirst first) => m_First!.Equals(first);
    protected virtual bool SecondNonNullIsEquals(TSecond second) => m_Second!.Equals(second);

    public override string ToString() => $"[VimoAlternativeProperty: FirstUsed={FirstUsed}, {(FirstUsed ? $"First={First}" : $"Second={Second}")}]";
}

/// <summary>An enumeration whose values can be combined.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumFlagAttribute(string name = "") : Attribute
{
    public string DisplayName = name;
}
