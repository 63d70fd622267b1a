/*
 * Wraps one value that is fixed at construction, so it never has to report a change. The
 * constructor takes null or what CanHold accepts, DataType sorts the value into a JSON kind, and
 * Write picks the written form by that kind. ToString gives the bare value instead, without quotes
 * or escapes.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>One plain value.</summary>
public sealed class DataPrimitve : DataElement
{
    public DataPrimitve(object? value)
    {
        if (value != null && !CanHold(value)) throw new ArgumentException($"A {value.GetType().Name} is no plain value.", nameof(value));
        Value = value;
    }

    public object? Value { get; }

    internal static bool CanHold(object? value) =>
        value is string or bool or char or DateTime or DateTimeOffset or TimeSpan or Guid or Uri || value.IsNumber();

    /// <summary>
    /// Times, Guid, Uri and char count as String, since JSON has no kind of its own for them.
    /// </summary>
    public override DataType DataType => Value switch
    {
        null => DataType.Null,
        bool => DataType.Boolean,
        _ => Value.IsNumber() ? DataType.Number : DataType.String
    };

    public int ToInt() => Convert.ToInt32(Value, CultureInfo.InvariantCulture);
    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    protected override void Write(TextWriter writer)
    {
        switch (DataType)
        {
            case DataType.Null: writer.Write("null"); break;
            // ToString would give True with a capital, which isn't valid JSON.
            case DataType.Boolean: writer.Write(Value is true ? "true" : "false"); break;
            // JSON has no number for NaN or the infinities, so these go on to the default case and
            // are written as quoted text.
            case DataType.Number when Value is not (double and (double.NaN or double.PositiveInfinity or double.NegativeInfinity)
                                                 or float and (float.NaN or float.PositiveInfinity or float.NegativeInfinity)): writer.Write(ToString()); break;
            default: WriteText(writer, ToString()); break;
        }
    }
}
