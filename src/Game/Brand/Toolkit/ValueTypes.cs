/*
 * Holds small generic values for settings, and short names for their common forms that the whole
 * project can use. An alias can't be built from another alias, so the nested ones spell out their
 * types in full. Ranges, optional and alternative properties only store and compare, with a flag
 * deciding which stored value is read or written. Detectable values call onValueChanged from their
 * setter, and their subclasses change only the test of what counts as different.
 */
global using VimoIntRange = Game.VimoRange<int>;
global using VimoFloatRange = Game.VimoRange<float>;
global using VimoVector3Range = Game.VimoRange<System.Numerics.Vector3>;
global using VimoColorRange = Game.VimoRange<Engine.Color>;
global using VimoOptionalIntProperty = Game.VimoOptionalProperty<int>;
global using VimoOptionalFloatProperty = Game.VimoOptionalProperty<float>;
global using VimoOptionalStringProperty = Game.VimoOptionalProperty<string>;
global using VimoOptionalVector2Property = Game.VimoOptionalProperty<System.Numerics.Vector2>;
global using VimoOptionalVector3Property = Game.VimoOptionalProperty<System.Numerics.Vector3>;
global using VimoOptionalSpriteProperty = Game.VimoOptionalProperty<Engine.Sprite>;
global using VimoOptionalRectProperty = Game.VimoOptionalProperty<Engine.Box>;
global using VimoOptionalLayerMaskProperty = Game.VimoOptionalProperty<uint>;
global using VimoOptionalIntRangeProperty = Game.VimoOptionalProperty<Game.VimoRange<int>>;
global using VimoOptionalFloatRangeProperty = Game.VimoOptionalProperty<Game.VimoRange<float>>;
global using VimoOptionalVector3RangeProperty = Game.VimoOptionalProperty<Game.VimoRange<System.Numerics.Vector3>>;
global using VimoOptionalColorRangeProperty = Game.VimoOptionalProperty<Game.VimoRange<Engine.Color>>;
global using VimoDetectableBoolValue = Game.VimoDetectableValue<bool>;
global using VimoDetectableIntValue = Game.VimoDetectableValue<int>;

namespace Game;

/// Two ends in any order.
public class VimoRange<T>(T from, T to)
{
    public T m_From = from, m_To = to;
    public T From { get => m_From; set => m_From = value; }
    public T To { get => m_To; set => m_To = value; }
    public override string ToString() => $"[VimoRange: From={From}, To={To}]";
}

/// A setting that may be switched off. Switched off it reads as the type's empty value, takes nothing in, and keeps what it had.
public class VimoOptionalProperty<T>
{
    /// <summary>
    /// Public like m_Value, so code that writes the fields goes past the check in Value.
    /// </summary>
    public bool m_Used;
    public T? m_Value;

    public VimoOptionalProperty() { }
    public VimoOptionalProperty(T? value) => (m_Used, m_Value) = (true, value);

    /// <summary>
    /// Switch it on before setting Value, or the new value is dropped without a word. Switching it
    /// off and on again brings the old value back.
    /// </summary>
    public bool Used { get => m_Used; set => m_Used = value; }
    public T? Value { get => Used ? m_Value : default; set { if (Used) m_Value = value; } }

    /// <summary>
    /// Two that are switched off are equal whatever they keep: an unused 5 equals an unused 7, but
    /// not a used 5.
    /// </summary>
    public bool ValueIsEquals(VimoOptionalProperty<T>? other) =>
        other != null && Used == other.Used && (!Used || EqualityComparer<T>.Default.Equals(m_Value, other.m_Value));

    /// <summary>
    /// Assigning a plain value makes a new property, switched on; it doesn't write into the one
    /// that was there.
    /// </summary>
    public static implicit operator VimoOptionalProperty<T>(T value) => new(value);
    public override string ToString() => $"[VimoOptionalProperty: Used={Used}, Value={Value}]";
}

/// One of two: what it is by its number, or what it is by its name.
public class VimoAlternativeProperty<TFirst, TSecond>
{
    public bool m_FirstUsed = true;
    public TFirst? m_First;
    public TSecond? m_Second;

    public VimoAlternativeProperty() { }
    public VimoAlternativeProperty(TFirst first) => m_First = first;
    public VimoAlternativeProperty(TSecond second) => (m_FirstUsed, m_Second) = (false, second);

    /// <summary>
    /// Changing sides clears nothing. The idle side keeps its value and shows it again when its
    /// turn comes.
    /// </summary>
    public bool FirstUsed { get => m_FirstUsed; set => m_FirstUsed = value; }
    public TFirst? First { get => FirstUsed ? m_First : default; set { if (FirstUsed) m_First = value; } }
    public TSecond? Second { get => FirstUsed ? default : m_Second; set { if (!FirstUsed) m_Second = value; } }

    /// <summary>
    /// Compares through First and Second, so the idle side reads as empty on both and what it keeps
    /// makes no difference.
    /// </summary>
    public bool ValueIsEquals(VimoAlternativeProperty<TFirst, TSecond>? other) => other != null && FirstUsed == other.FirstUsed
        && EqualityComparer<TFirst>.Default.Equals(First, other.First) && EqualityComparer<TSecond>.Default.Equals(Second, other.Second);

    public override string ToString() => $"[VimoAlternativeProperty: FirstUsed={FirstUsed}, {(FirstUsed ? $"First={First}" : $"Second={Second}")}]";
}

/// Tells when it has changed since it told last.
public class VimoDetectableValue<T>(T value)
{
    /// <summary>
    /// The first follows each set, the second only those that were reported. Both start the same,
    /// so the starting value isn't reported.
    /// </summary>
    T current = value, told = value;
    public Action<T>? onValueChanged;

    public T Value
    {
        get => current;
        set
        {
            // Stored before the test, so a change too small to report can still be read.
            current = value;
            if (!IsNonNullDifferent(value, told)) return;
            // Moved on before the call, so a handler that sets the same value again doesn't set
            // off another call.
            told = value;
            onValueChanged?.Invoke(value);
        }
    }

    protected virtual bool IsNonNullDifferent(T value1, T value2) => !EqualityComparer<T>.Default.Equals(value1, value2);
}

/// Small steps count together, until they are more than the range.
public sealed class VimoDetectableFloatValue(float value, float errorRange) : VimoDetectableValue<float>(value)
{
    /// <summary>
    /// Measured from the value told last, not from the one before. With a range of 0.5 and 1 told,
    /// 1.3 stays silent and 1.6 is told.
    /// </summary>
    protected override bool IsNonNullDifferent(float value1, float value2) => Math.Abs(value1 - value2) > Math.Abs(errorRange);
}

public sealed class VimoDetectableVector3Value(Vector3 value, float errorRange) : VimoDetectableValue<Vector3>(value)
{
    protected override bool IsNonNullDifferent(Vector3 value1, Vector3 value2)
    {
        var apart = Vector3.Abs(value1 - value2);
        // The largest step along one axis counts, not the distance: with a range of 1, a move of
        // (0.9, 0.9, 0.9) stays silent.
        return Math.Max(apart.X, Math.Max(apart.Y, apart.Z)) > Math.Abs(errorRange);
    }
}
