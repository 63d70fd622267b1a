/*
 * Holds the members of a JSON object in an ordered dictionary, which gives both lookup by name and
 * a steady order for writing. Setting, adding, removing and clearing change the dictionary first
 * and then call Changed with the old and new members, so that DataElement can tell that its kept
 * text is out of date. A name that isn't there is answered with the null element, while a member
 * set to null gives null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quorvel;

using Member = KeyValuePair<string, DataElement?>;

/// <summary>Members by name, in the order in which they came.</summary>
public class DataObject : DataElement, IDictionary<string, DataElement?>
{
    readonly OrderedDictionary<string, DataElement?> members = [];

    public DataObject(params Member[]? items) => AddRange(items ?? []);
    public DataObject(IEnumerable<Member> items) => AddRange(items);

    public override DataType DataType => DataType.Object;
    public override int Count => members.Count;
    public bool IsReadOnly => false;
    public ICollection<string> Keys => members.Keys;
    public ICollection<DataElement?> Values => members.Values;

    public override DataElement? this[string key]
    {
        get => members.TryGetValue(key, out var value) ? value : Null;
        set
        {
            // The old value has to be fetched before it is overwritten. A replaced member keeps
            // its place in the order; a new one goes to the end.
            var isThere = members.TryGetValue(key, out var old);
            members[key] = value;
            if (isThere) Changed(CollectionAction.Replace, [new(key, old)], [new(key, value)]);
            else Changed(CollectionAction.Add, [], [new(key, value)]);
        }
    }

    public override bool ContainsKey(string key) => members.ContainsKey(key);
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out DataElement? value) => members.TryGetValue(key, out value);

    public void Add(string key, DataElement? value)
    {
        // Throws for a name that is already there, before any change is reported; the indexer
        // replaces instead.
        members.Add(key, value);
        Changed(CollectionAction.Add, [], [new(key, value)]);
    }

    public void Add(Member item) => Add(item.Key, item.Value);

    public void AddRange(params IEnumerable<Member> items)
    {
        ArgumentNullException.ThrowIfNull(items);
        // Each member is reported by itself, and a duplicate name stops the run with the earlier
        // members already in.
        foreach (var item in items) Add(item);
    }

    public bool Remove(string key)
    {
        if (!members.Remove(key, out var old)) return false;
        Changed(CollectionAction.Remove, [new(key, old)], []);
        return true;
    }

    /// <summary>
    /// Removes the member only when the value under that name is equal too.
    /// </summary>
    public bool Remove(Member item) => Contains(item) && Remove(item.Key);

    public void Clear()
    {
        Member[] old = [.. members];
        members.Clear();
        Changed(CollectionAction.Reset, old, []);
    }

    /// <summary>
    /// Overrides must pass on to the base, as its stamp is what makes the kept text count as old.
    /// </summary>
    protected virtual void Changed(CollectionAction action, ReadOnlySpan<Member> oldItems, ReadOnlySpan<Member> newItems) => Changed();

    public override void Merge(DataElement? other)
    {
        // {a: 1} merged with {a: 2, b: 3} becomes {a: 1, b: 3}; a member that is null here counts
        // as present. The elements aren't copied, so both objects then share the one under b.
        if (other is DataObject more) AddRange(more.members.Where(member => !ContainsKey(member.Key)).ToList());
    }

    public bool Contains(Member item) => members.Contains(item);
    public void CopyTo(Member[] array, int arrayIndex) => ((ICollection<Member>)members).CopyTo(array, arrayIndex);
    public override IEnumerable<Member> GetDataPairs() => members;
    public IEnumerator<Member> GetEnumerator() => members.GetEnumerator();
    protected override IEnumerable Items => members;
    protected override IEnumerable<DataElement?> Children => members.Values;

    protected override void Write(TextWriter writer)
    {
        writer.Write('{');
        var between = "";
        foreach (var (key, value) in members)
        {
            writer.Write(between);
            WriteText(writer, key);
            writer.Write(": ");
            Write(writer, value);
            between = ", ";
        }
        writer.Write('}');
    }
}
