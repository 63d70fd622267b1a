/*
 * Turns JSON text into a tree and back. Parse reads a JsonDocument into objects, arrays and
 * primitives; ToDataElement builds the same kind of tree from plain values. ToString returns the
 * kept text as long as LatestChange finds nothing newer, and otherwise writes a new one through
 * the Save of each element. In ToDataElement the order of the cases matters: strings and
 * dictionaries are collections too, so they must be caught before IEnumerable.
 */
using System.Text;
using System.Text.Json;

namespace Quorvel;

public enum DataType { String, Number, Object, Array, Boolean, Null }

/// A JSON text as a tree. What isn't there is answered by the null element; a member that the text sets to null is null.
public abstract partial class DataElement : IEnumerable
{
    // Counts all changes of all trees, so that a text can tell whether anything below it is newer than itself.
    static long changes;

    /// <summary>
    /// -1 lies below every change number, so an element that was never changed, at 0, still writes
    /// its text the first time.
    /// </summary>
    long lastChange, textMadeAt = -1;
    string text = "";

    public static DataElement Null => NullElement.Instance;
    public bool IsNull => this == Null;

    public abstract DataType DataType { get; }
    public virtual int Count => 0;

    /// <summary>
    /// Unless a subclass overrides them, reading gives Null and writing is silently ignored. A
    /// chain such as tree["a"]["b"] therefore ends in Null when a is missing, but it throws when a
    /// is there and null.
    /// </summary>
    public virtual DataElement? this[int index] { get => Null; set { } }
    public virtual DataElement? this[string key] { get => Null; set { } }
    public virtual bool ContainsKey(string key) => false;
    public virtual IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => [];

    /// Takes over what the other has and this one lacks. Whole members only: nothing inside them is merged.
    public virtual void Merge(DataElement? other) { }

    IEnumerator IEnumerable.GetEnumerator() => Items.GetEnumerator();
    protected virtual IEnumerable Items => Array.Empty<object>();
    protected virtual IEnumerable<DataElement?> Children => [];
    protected void Changed() => lastChange = ++changes;

    long LatestChange
    {
        // Walks the whole tree at each call, because a child doesn't know its parent. An element
        // must not contain itself, or this would never end.
        get
        {
            var latest = lastChange;
            foreach (var child in Children) latest = Math.Max(latest, child?.LatestChange ?? 0);
            return latest;
        }
    }

    // ------------------------------------------------------------------ text

    public static DataElement Parse(string json)
    {
        // Malformed text throws a JsonException; the text null gives the null element. The values
        // are copied into the tree, so the document can be disposed of at the end.
        using var document = JsonDocument.Parse(json);
        if (Read(document.RootElement) is not { } root) return Null;
        (root.text, root.textMadeAt) = (json, changes);
        return root;
    }

    static DataElement? Read(JsonElement json)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new DataObject();
                // Set by the indexer, so of two members with the same name the last value wins,
                // where Add would throw.
                foreach (var member in json.EnumerateObject()) members[member.Name] = Read(member.Value);
                return members;
            case JsonValueKind.Array:
                var items = new DataArray();
                foreach (var item in json.EnumerateArray()) items.Add(Read(item));
                return items;
            case JsonValueKind.String: return new DataPrimitve(json.GetString());
            case JsonValueKind.Number: return new DataPrimitve(Number(json));
            case JsonValueKind.True or JsonValueKind.False: return new DataPrimitve(json.GetBoolean());
            default: return null;
        }
    }

    /// <summary>
    /// Takes the first type that holds the number exactly: 5 becomes a long, 9223372036854775808 a
    /// ulong, 18446744073709551616 a decimal, and what is too large even for that a double. A point
    /// or an exponent means double at once, so 1.0 doesn't become a whole number.
    /// </summary>
    internal static object Number(JsonElement json) =>
        json.GetRawText().AsSpan().ContainsAny(".eE") ? json.GetDouble()
        : json.TryGetInt64(out var whole) ? whole
        : json.TryGetUInt64(out var large) ? large
        : json.TryGetDecimal(out var huge) ? huge
        : json.GetDouble();

    /// An unchanged tree gives back the text it was read from.
    public override string ToString()
    {
        // If Parse ended at change 7, its text counts as made at 7. Setting a member deep inside
        // is change 8, so the text is written anew and marked 8. A change in another tree raises
        // the counter but not LatestChange, and the text stays.
        if (textMadeAt >= LatestChange) return text;
        var writer = new StringWriter();
        Save(writer);
        (text, textMadeAt) = (writer.ToString(), changes);
        return text;
    }

    public abstract void Save(TextWriter writer);

    public void Save(Stream stream)
    {
        // Disposing the writer flushes it but leaves the stream open; closing that is up to the
        // caller.
        using var writer = new StreamWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), leaveOpen: true);
        Save(writer);
    }

    protected static void Write(TextWriter writer, DataElement? element)
    {
        if (element == null) writer.Write("null");
        else element.Save(writer);
    }

    protected static void WriteText(TextWriter writer, string text)
    {
        writer.Write('"');
        foreach (var letter in text)
            if (letter is '"' or '\\') { writer.Write('\\'); writer.Write(letter); }
            else if (letter == '\n') writer.Write("\\n");
            else if (letter < ' ') writer.Write($"\\u{(int)letter:x4}");
            else writer.Write(letter);
        writer.Write('"');
    }

    // ------------------------------------------------------------------ from plain values

    /// Dictionaries with text keys become objects, other collections arrays.
    public static DataElement? ToDataElement(object? value) => value switch
    {
        null => null,
        DataElement element => element,
        string text => new DataPrimitve(text),
        IDictionary<string, object?> members => new DataObject(members.Select(member => KeyValuePair.Create(member.Key, ToDataElement(member.Value)))),
        IDictionary members when members.Keys is ICollection<string> => new DataObject(
            members.Cast<DictionaryEntry>().Select(member => KeyValuePair.Create((string)member.Key, ToDataElement(member.Value)))),
        IEnumerable items => new DataArray(items.Cast<object?>().Select(ToDataElement)),
        _ => ToDataPrimitive(value)
    };

    /// <summary>
    /// A value that DataPrimitve can't hold becomes the null element instead of raising an
    /// exception.
    /// </summary>
    public static DataElement ToDataPrimitive(object? value) => DataPrimitve.CanHold(value) ? new DataPrimitve(value) : Null;
}

public sealed class NullElement : DataElement
{
    public static readonly NullElement Instance = new();
    NullElement() { }

    public override DataType DataType => DataType.Null;
    public override string ToString() => "";
    public override void Save(TextWriter writer) => writer.Write("null");
}
