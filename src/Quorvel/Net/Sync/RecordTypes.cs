using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel;

/// <summary>What each record and table of the game holds, so that nothing from outside is kept that the game couldn't read.</summary>
public static class RecordTypes
{
    static readonly Dictionary<string, Type> types = Find();
    static readonly Dictionary<string, string> fresh = types.Where(type => type.Value.IsAssignableTo(typeof(IStateData)))
        .ToDictionary(type => type.Key, type => RecordJson.To(Activator.CreateInstance(type.Value)));

    static Dictionary<string, Type> Find()
    {
        var found = new Dictionary<string, Type>();
        foreach (var type in KnownTypes.All.Where(type => type is { IsClass: true, IsAbstract: false } && type.GetConstructor([]) != null))
            if (!type.IsAssignableTo(typeof(IStateData)) && !type.IsAssignableTo(typeof(ISharedData)) && !type.IsAssignableTo(typeof(IConfigData))) continue;
            else found[Activator.CreateInstance(type) switch
            {
                IStateData state => state.GetStateName(),
                ISharedData row => row.GetTableName(),
                var row => ((IConfigData)row!).GetTableName()
            }] = type;
        return found;
    }

    /// <summary>The record of a player who has never played. Rows of tables begin empty.</summary>
    public static string Fresh(string name) => fresh.GetValueOrDefault(name, "{}");

    public static bool IsReadable(string name, JsonObject record) => !types.TryGetValue(name, out var type) || IsReadable(type, record);

    static bool IsReadable(Type type, JsonObject record)
    {
        try { return RecordJson.From(type, record.ToJsonString()) != null; }
        catch (JsonException) { return false; }
    }

    /// <summary>The record without the members that the game can't read.</summary>
    public static JsonObject Readable(string name, JsonObject record)
    {
        if (!types.TryGetValue(name.Split('/')[0], out var type) || IsReadable(type, record)) return record;
        Log.Warning($"The server's {name} can't be read as a whole; what can be read of it counts.");
        return new(record.Where(member => IsReadable(type, new() { [member.Key] = member.Value?.DeepClone() })).Select(member => KeyValuePair.Create(member.Key, member.Value?.DeepClone())));
    }
}
