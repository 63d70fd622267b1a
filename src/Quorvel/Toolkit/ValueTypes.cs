namespace Quorvel;

/// <summary>Two ends in any order.</summary>
public class VimoRange<T>(T from, T to)
{
    public T m_From = from, m_To = to;
    public T From { get => m_From; set => m_From = value; }
    public T To { get => m_To; set => m_To = value; }
    public override string ToString() => $"[VimoRange: From={From}, To={To}]";
}

/// <summary>A setting that may be switched off. Switched off it reads as the type's empty value, takes nothing in, and keeps what it had.</summary>
public class VimoOptionalProperty<T>
{
    public bool m_Used;
    public T? m_Value;

    public VimoOptionalProperty() { }
    public VimoOptionalProperty(T? value) => (m_Used, m_Value) = (true, value);

    public bool Used { get => m_Used; set => m_Used = value; }
    public T? Value { get => Used ? m_Value : default; set { if (Used) m_Value = value; } }

    public bool ValueIsEquals(VimoOptionalProperty<T>? other) =>
        other != null && Used == other.Used && (!Used || (Missing.Alike(m_Value, other.m_Value) ?? ValueNonNullIsEquals(other.m_Value!)));

    public static bool ValueIsEquals(VimoOptionalProperty<T>? p1, VimoOptionalProperty<T>? p2) => p1?.ValueIsEquals(p2) ?? p2 == null;

    /// <summary>Ranges and sprites are only equal to themselves.</summary>
    protected virtual bool ValueNonNullIsEquals(T otherValue) => m_Value!.Equals(otherValue);

    public static implicit operator VimoOptionalProperty<T>(T value) => new(value);
    public override string ToString() => $"[VimoOptionalProperty: Used={Used}, Value={Value}]";
}

/// <summary>Tells when it has changed since it told last.</summary>
public class VimoDetectableValue<T>
{
    public Action<T>? onValueChanged;
    public T m_Value;
    T m_RecordedValue;

    public VimoDetectableValue(T value)
    {
        m_Value = value;
        m_RecordedValue = ValueRecord;
    }

    public T Value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            if (Missing.Alike(value, m_RecordedValue) ?? !IsNonNullDifferent(value, m_RecordedValue)) return;
            m_RecordedValue = ValueRecord;
            onValueChanged?.Invoke(value);
        }
    }

    protected virtual T ValueRecord => m_Value;
    protected virtual bool IsNonNullDifferent(T value1, T value2) => !value1!.Equals(value2);
}

/// <summary>Small steps count together, until they are more than the range.</summary>
public sealed class VimoDetectableFloatValue(float value, float errorRange) : VimoDetectableValue<float>(value)
{
    readonly float m_ErrorRange = Math.Abs(errorRange);
    protected override bool IsNonNullDifferent(float value1, float value2) => !VimoMath.Approximately(value1, value2, m_ErrorRange);
}

public sealed class VimoDetectableVector3Value(Vector3 value, float errorRange) : VimoDetectableValue<Vector3>(value)
{
    readonly float m_ErrorRange = Math.Abs(errorRange);
    protected override bool IsNonNullDifferent(Vector3 value1, Vector3 value2) => !VimoMath.Approximately(value1, value2, m_ErrorRange);
}

static class Missing
{
    /// <summary>Whether two values are the same when one of them is missing; null when both are there.</summary>
    public static bool? Alike<T>(T? a, T? b) => IsMissing(a) || IsMissing(b) ? IsMissing(a) && IsMissing(b) : null;

    static bool IsMissing<T>(T? value) => value is null or EngineObject { Destroyed: true };
}
