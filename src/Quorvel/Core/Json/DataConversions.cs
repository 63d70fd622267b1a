/*
 * Lets plain values and elements stand in for each other through implicit conversions. On the way
 * in, a value is wrapped in a DataPrimitve. On the way out, text and int take routes of their own;
 * bool, char and the other numbers go through Converted; times, Guid and Uri are cast as they are
 * held. Converted, Held and the Uri conversion take the value from Plain, which throws for
 * whatever isn't a DataPrimitve.
 */
using System.Globalization;

namespace Quorvel;

// Settings are read as `int port = config["port"]`. Nothing, and a missing setting read as text or int, gives the type's
// empty value; what can't be converted throws.
public abstract partial class DataElement
{
    /// <summary>
    /// What a null reference gives when read as a Uri; a DataPrimitve that holds null gives null
    /// instead.
    /// </summary>
    public static readonly Uri ErrorUri = new("http://0.0.0.0/");

    /// <summary>
    /// A null text still makes an element, one whose DataType is Null, and not a null reference.
    /// </summary>
    public static implicit operator DataElement(string? value) => new DataPrimitve(value);
    public static implicit operator DataElement(Uri? value) => new DataPrimitve(value);
    public static implicit operator DataElement(bool value) => new DataPrimitve(value);
    public static implicit operator DataElement(char value) => new DataPrimitve(value);
    public static implicit operator DataElement(sbyte value) => new DataPrimitve(value);
    public static implicit operator DataElement(byte value) => new DataPrimitve(value);
    public static implicit operator DataElement(short value) => new DataPrimitve(value);
    public static implicit operator DataElement(ushort value) => new DataPrimitve(value);
    public static implicit operator DataElement(int value) => new DataPrimitve(value);
    public static implicit operator DataElement(uint value) => new DataPrimitve(value);
    public static implicit operator DataElement(long value) => new DataPrimitve(value);
    public static implicit operator DataElement(ulong value) => new DataPrimitve(value);
    public static implicit operator DataElement(float value) => new DataPrimitve(value);
    public static implicit operator DataElement(double value) => new DataPrimitve(value);
    public static implicit operator DataElement(decimal value) => new DataPrimitve(value);
    public static implicit operator DataElement(DateTime value) => new DataPrimitve(value);
    public static implicit operator DataElement(DateTimeOffset value) => new DataPrimitve(value);
    public static implicit operator DataElement(TimeSpan value) => new DataPrimitve(value);
    public static implicit operator DataElement(Guid value) => new DataPrimitve(value);

    /// <summary>
    /// Goes by the element's own ToString: a plain text comes without quotes, an object or array as
    /// JSON.
    /// </summary>
    public static implicit operator string(DataElement? element) => element?.ToString() ?? "";
    /// <summary>
    /// Unlike the numbers below, this gives 0 for an object, an array or the null element instead
    /// of throwing. A plain value still has to convert: the text 80 gives 80, the text abc throws a
    /// FormatException.
    /// </summary>
    public static implicit operator int(DataElement? element) => element is DataPrimitve plain ? plain.ToInt() : 0;
    public static implicit operator bool(DataElement? element) => Converted(element, Convert.ToBoolean);
    public static implicit operator char(DataElement? element) => Converted(element, Convert.ToChar);
    public static implicit operator sbyte(DataElement? element) => Converted(element, Convert.ToSByte);
    public static implicit operator byte(DataElement? element) => Converted(element, Convert.ToByte);
    public static implicit operator short(DataElement? element) => Converted(element, Convert.ToInt16);
    public static implicit operator ushort(DataElement? element) => Converted(element, Convert.ToUInt16);
    public static implicit operator uint(DataElement? element) => Converted(element, Convert.ToUInt32);
    public static implicit operator long(DataElement? element) => Converted(element, Convert.ToInt64);
    public static implicit operator ulong(DataElement? element) => Converted(element, Convert.ToUInt64);
    public static implicit operator float(DataElement? element) => Converted(element, Convert.ToSingle);
    public static implicit operator double(DataElement? element) => Converted(element, Convert.ToDouble);
    public static implicit operator decimal(DataElement? element) => Converted(element, Convert.ToDecimal);
    public static implicit operator DateTime(DataElement? element) => Held<DateTime>(element);
    public static implicit operator DateTimeOffset(DataElement? element) => Held<DateTimeOffset>(element);
    /// <summary>
    /// A null reference gives MinValue and not the zero that Held would give, so a missing span can
    /// be told from one of no length.
    /// </summary>
    public static implicit operator TimeSpan(DataElement? element) => element is null ? TimeSpan.MinValue : Held<TimeSpan>(element);
    public static implicit operator Guid(DataElement? element) => Held<Guid>(element);
    public static implicit operator Uri?(DataElement? element) => element is null ? ErrorUri : (Uri?)Plain(element);

    /// <summary>
    /// Converts between types in the invariant culture, so the text 1.5 reads alike on all
    /// machines. Whole-number targets round a half to the even neighbour, 2.5 to 2, and throw an
    /// OverflowException outside their range, as 300 does for a byte.
    /// </summary>
    static T Converted<T>(DataElement? element, Func<object?, IFormatProvider, T> convert) where T : struct =>
        element is null ? default : convert(Plain(element), CultureInfo.InvariantCulture);

    /// <summary>
    /// Unboxes and doesn't convert: the value must be a T already, so a time held as text throws.
    /// Unboxing a held null would give a NullReferenceException; the throw makes that an
    /// InvalidCastException too.
    /// </summary>
    static T Held<T>(DataElement? element) where T : struct => element is null ? default : (T)(Plain(element) ?? throw new InvalidCastException($"Nothing is no {typeof(T).Name}."));

    /// <summary>
    /// The null element isn't a DataPrimitve, so a missing setting read as long or bool ends here.
    /// </summary>
    static object? Plain(DataElement element) =>
        element is DataPrimitve plain ? plain.Value : throw new InvalidCastException($"{element.GetType().Name} is no plain value.");
}
