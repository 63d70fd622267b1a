/*
 * A JSON object over a dictionary that keeps its order, so Save writes the members as they came.
 * Reading by name tells a missing member, answered by Null, from one that is set to null. Changes
 * are reported through Changed, on which the kept text of the base class depends.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quorvel;

/// Members by name, in the order in which they came.
public sealed class DataObject : DataElement, IEnumerable<KeyValuePair<string, DataElement?>>
{
    /// <summary>
    /// Names are compared exactly: Id and id are two members.
    /// </summary>
    readonly OrderedDictionary<string, DataElement?> members = [];

    public DataObject() { }
    public DataObject(IEnumerable<KeyValuePair<string, DataElement?>> items) => AddRange(items);

    public override DataType DataType => DataType.Object;
    public override int Count => members.Count;
    public ICollection<string> Keys => members.Keys;
    public ICollection<DataElement?> Values => members.Values;

    public override DataElement? this[string key]
    {
        get => members.TryGetValue(key, out var value) ? value : Null;
        set { members[key] = value; Changed(); }
    }

    public override bool ContainsKey(string key) => members.ContainsKey(key);
    /// <summary>
    /// Gives a plain null for a missing name, not the null element as the indexer does.
    /// </summary>
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out DataElement? value) => members.TryGetValue(key, out value);

    /// <summary>
    /// Throws if the name is taken; the indexer replaces the value instead. AddRange and the
    /// constructor come through here, so they refuse duplicates as well.
    /// </summary>
    public void Add(string key, DataElement? value) { members.Add(key, value); Changed(); }
    public void AddRange(IEnumerable<KeyValuePair<string, DataElement?>> items) { foreach (var (key, value) in items) Add(key, value); }
    public bool Remove(string key) { Changed(); return members.Remove(key); }
    public void Clear() { members.Clear(); Changed(); }

    public override void Merge(DataElement? other)
    {
        if (other is not DataObject more) return;
        // {a: 1} merged with {a: 2, b: 3} becomes {a: 1, b: 3}; a member that is present but null
        // also stays. The elements taken over are shared, not copied, so a later change inside b
        // shows in both trees.
        foreach (var (key, value) in more.members) members.TryAdd(key, value);
        Changed();
    }

    /// <summary>
    /// The live members, not a copy: don't add or remove any while looping over them.
    /// </summary>
    public override IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => members;
    public IEnumerator<KeyValuePair<string, DataElement?>> GetEnumerator() => members.GetEnumerator();
    protected override IEnumerable Items => members;
    protected override IEnumerable<DataElement?> Children => members.Values;

    public override void Save(TextWriter writer)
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
