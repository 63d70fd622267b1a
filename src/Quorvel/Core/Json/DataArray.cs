/*
 * Holds the items of a JSON array in a list and reports each change to it. The methods that change
 * the list do so first and then call Changed with the old and new items, which stamps this element
 * through the base class. DataElement's ToString compares that stamp, and those of the Children,
 * with the age of its kept text, and writes anew when the tree is newer.
 */
namespace Quorvel;

public class DataArray : DataElement, IList<DataElement?>
{
    readonly List<DataElement?> items = [];

    public DataArray(params DataElement?[]? items) => AddRange(items);
    public DataArray(IEnumerable<DataElement?> items) => AddRange(items ?? throw new ArgumentNullException(nameof(items)));

    public override DataType DataType => DataType.Array;
    public override int Count => items.Count;
    public bool IsReadOnly => false;

    public override DataElement? this[int index]
    {
        get => items[index];
        set
        {
            // Read before the write, so an index out of range throws here while nothing has
            // changed.
            var old = items[index];
            items[index] = value;
            Changed(CollectionAction.Replace, [old], [value]);
        }
    }

    /// <summary>Null isn't added.</summary>
    public void Add(DataElement? item)
    {
        if (item != null) Insert(items.Count, item);
    }

    public void AddRange(IEnumerable<DataElement?>? more)
    {
        if (more == null) return;
        // Copied first, so a lazy source runs just once and the array can even be added to itself.
        DataElement?[] added = [.. more];
        items.AddRange(added);
        Changed(CollectionAction.Add, [], added);
    }

    public void Insert(int index, DataElement? item)
    {
        items.Insert(index, item);
        Changed(CollectionAction.Add, [], [item]);
    }

    public void RemoveAt(int index)
    {
        var old = items[index];
        items.RemoveAt(index);
        Changed(CollectionAction.Remove, [old], []);
    }

    public bool Remove(DataElement? item)
    {
        var index = items.IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    public void Clear()
    {
        DataElement?[] old = [.. items];
        items.Clear();
        Changed(CollectionAction.Reset, old, []);
    }

    /// <summary>
    /// An override must call the base, or ToString would go on giving the text kept from before the
    /// change.
    /// </summary>
    protected virtual void Changed(CollectionAction action, ReadOnlySpan<DataElement?> oldItems, ReadOnlySpan<DataElement?> newItems) => Changed();

    public bool Contains(DataElement? item) => items.Contains(item);
    public int IndexOf(DataElement? item) => items.IndexOf(item);
    public void CopyTo(DataElement?[] array, int arrayIndex) => items.CopyTo(array, arrayIndex);
    public IEnumerator<DataElement?> GetEnumerator() => items.GetEnumerator();
    protected override IEnumerable Items => items;
    protected override IEnumerable<DataElement?> Children => items;

    protected override void Write(TextWriter writer)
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
