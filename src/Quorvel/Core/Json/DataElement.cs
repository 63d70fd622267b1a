using System.Text;

namespace Quorvel;

public enum DataType { String, Number, Object, Array, Boolean, Null }

/// <summary>A JSON text as a tree. What isn't there is answered by the null element; a member that the text sets to null is null.</summary>
public abstract partial class DataElement : IEnumerable
{
    static readonly IJsonParser parser = new JsonTokenParser();

    // Counts all changes of all trees, so that a text can tell whether anything below it is newer than itself.
    static long changes;

    long lastChange, textMadeAt = -1;
    string text = "";

    public static DataElement Null => NullElement.Instance;
    public bool IsNull => this == Null;

    public abstract DataType DataType { get; }
    public virtual int Count => 0;

    public virtual DataElement? this[int index] { get => Null; set { } }
    public virtual DataElement? this[string key] { get => Null; set { } }
    public virtual bool ContainsKey(string key) => false;
    public virtual IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => [];

    /// <summary>Takes over what the other has and this one lacks. Whole members only: nothing inside them is merged.</summary>
    public virtual void Merge(DataElement? other) { }

    IEnumerator IEnumerable.GetEnumerator() => Items.GetEnumerator();
    protected virtual IEnumerable Items => Array.Empty<object>();
    protected virtual IEnumerable<DataElement?> Children => [];
    protected void Changed() => lastChange = ++changes;

    long LatestChange
    {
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
        if (parser.Parse(json) is not { } root) return Null;
        root.text = json;
        root.textMadeAt = changes;
        return root;
    }

    /// <summary>An unchanged tree gives back the text it was read from.</summary>
    public override string ToString()
    {
        if (textMadeAt >= LatestChange) return text;
        var writer = new StringWriter();
        Save(writer);
        text = writer.ToString();
        textMadeAt = changes;
        return text;
    }

    public void Save(TextWriter textWriter)
    {
        ArgumentNullException.ThrowIfNull(textWriter);
        Write(textWriter);
    }

    public void Save(Stream stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        using var writer = new StreamWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), leaveOpen: true);
        Write(writer);
    }

    protected abstract void Write(TextWriter writer);

    protected static void Write(TextWriter writer, DataElement? element)
    {
        if (element == null) writer.Write("null");
        else element.Write(writer);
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

    /// <summary>Dictionaries with text keys become objects, other collections arrays.</summary>
    public static DataElement? ToDataElement(object? value) => value switch
    {
        null => null,
        DataElement element => element,
        string text => new DataPrimitve(text),
        IEnumerable<KeyValuePair<string, object?>> members => new DataObject(members.Select(member => KeyValuePair.Create(member.Key, ToDataElement(member.Value)))),
        IDictionary { Keys: ICollection<string> keys } members => new DataObject(keys.Select(key => KeyValuePair.Create(key, ToDataElement(members[key])))),
        IEnumerable items => new DataArray(items.Cast<object?>().Select(ToDataElement)),
        _ => ToDataPrimitive(value)
    };

    public static DataElement ToDataPrimitive(object? value) => DataPrimitve.CanHold(value) ? new DataPrimitve(value) : Null;
}

public sealed class NullElement : DataElement
{
    public static readonly NullElement Instance = new();
    NullElement() { }

    public override DataType DataType => DataType.Null;
    public override string ToString() => "";
    protected override void Write(TextWriter writer) => writer.Write("null");
}
