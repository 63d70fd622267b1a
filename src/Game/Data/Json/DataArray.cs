/*
 * A JSON array over a list. Whatever alters the list also calls Changed, so that ToString, here or
 * further up in the tree, sees that its kept text is out of date.
 */
namespace Quorvel;

public sealed class DataArray : DataElement, IEnumerable<DataElement?>
{
    readonly List<DataElement?> items = [];

    public DataArray() { }
    public DataArray(IEnumerable<DataElement?> items) => AddRange(items);

    public override DataType DataType => DataType.Array;
    public override int Count => items.Count;

    public override DataElement? this[int index]
    {
        // An index outside the list throws, where the base class would answer with Null.
        get => items[index];
        set { items[index] = value; Changed(); }
    }

    /// Nothing is not added.
    public void Add(DataElement? item)
    {
        if (item == null) return;
        items.Add(item);
        Changed();
    }

    /// <summary>
    /// Keeps nulls among the items, unlike Add, and so does the constructor, which comes through
    /// here. A null collection adds nothing.
    /// </summary>
    public void AddRange(IEnumerable<DataElement?>? more) { items.AddRange(more ?? []); Changed(); }
    public void Insert(int index, DataElement? item) { items.Insert(index, item); Changed(); }
    public void RemoveAt(int index) { items.RemoveAt(index); Changed(); }
    /// <summary>
    /// Counts as a change even if the item isn't found; that costs no more than writing the text
    /// again.
    /// </summary>
    public bool Remove(DataElement? item) { Changed(); return items.Remove(item); }
    public void Clear() { items.Clear(); Changed(); }
    public bool Contains(DataElement? item) => items.Contains(item);
    public int IndexOf(DataElement? item) => items.IndexOf(item);

    public IEnumerator<DataElement?> GetEnumerator() => items.GetEnumerator();
    protected override IEnumerable Items => items;
    protected override IEnumerable<DataElement?> Children => items;

    public override void Save(TextWriter writer)
    {
        writer.Write('[');
        for (var i = 0; i < items.Count; i++)
        {
            if (i > 0) writer.Write(", ");
            Write(writer, items[i]);
        }
        writer.Write(']');
    }
}
