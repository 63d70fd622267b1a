using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel;

/// <summary>Makes one record of two. The text on which both sides agreed last tells what was added here and what there.</summary>
public sealed class Merge
{
    /// <summary>When a member was changed last, here and there, in the server's time.</summary>
    public Func<string, long> ChangedHere = _ => 0, ChangedThere = _ => 0;

    /// <summary>Called for every member that is merged by its time and has changed here since both sides agreed last.</summary>
    public Action<string, JsonNode?>? Noted;

    /// <summary>True when this game meets the server for the first time. What she chose here she chose without knowing her game there,
    /// so the server's choice counts.</summary>
    public bool ServerFirst;

    /// <summary>True when it isn't known what both sides agreed on last. Then nothing can be added up: of two sums the larger counts.</summary>
    bool forgotten;

    /// <summary>Makes one record of the two. The name is the record's, or the table's with the row's id behind it.</summary>
    public JsonObject Records(string name, JsonObject? agreed, JsonObject here, JsonObject server)
    {
        forgotten = agreed == null;
        var record = name.Split('/')[0];
        var bundles = MergeRules.Bundles[record].ToList();
        var merged = Members(name, record, Bundled(agreed ?? [], bundles), Bundled(here, bundles), Bundled(server, bundles));
        KeepCountable(record, merged);
        foreach (var bundle in bundles) Unbundle(merged, bundle);
        return merged;
    }

    public static bool Same(JsonNode? one, JsonNode? other) => JsonNode.DeepEquals(one, other);

    // ------------------------------------------------------------------ what belongs together

    static JsonObject Bundled(JsonObject record, List<(string, char, string)> bundles)
    {
        if (bundles.Count == 0) return record;
        record = record.DeepClone().AsObject();
        foreach (var (one, sign, other) in bundles)
        {
            if (!record.ContainsKey(one) || !record.ContainsKey(other)) continue;
            record[one + sign + other] = sign == '+' && Number(record[one]) is { } level && Number(record[other]) is { } progress
                ? Node(level + progress)
                : new JsonArray(record[one]?.DeepClone(), record[other]?.DeepClone());
            record.Remove(one);
            record.Remove(other);
        }
        return record;
    }

    static void Unbundle(JsonObject record, (string One, char Sign, string Other) bundle)
    {
        var (one, sign, other) = bundle;
        if (!record.Remove(one + sign + other, out var both)) return;
        if (both is JsonArray pair) (record[one], record[other]) = (pair[0]?.DeepClone(), pair[1]?.DeepClone());
        else if (Number(both) is { } sum) (record[one], record[other]) = (Node(decimal.Floor(sum)), Node(sum - decimal.Floor(sum)));
    }

    // ------------------------------------------------------------------ records and maps

    /// <summary>Joins the members of both sides. Those that one side doesn't know, because its game is of another version, stay.</summary>
    JsonObject Members(string unit, string place, JsonObject agreed, JsonObject here, JsonObject server)
    {
        var merged = new JsonObject();
        foreach (var (member, theirs) in server)
            merged[member] = (here.TryGetPropertyValue(member, out var ours)
                ? Value($"{unit}.{member}", $"{place}.{member}", agreed.TryGetPropertyValue(member, out var old), old, ours, theirs) : theirs)?.DeepClone();
        foreach (var (member, ours) in here)
            if (!server.ContainsKey(member)) merged[member] = ours?.DeepClone();
        return merged;
    }

    /// <summary>Joins the things of a map or a list. One that both sides had, and one side no longer has, was deleted there: it goes.</summary>
    JsonObject Things(string unit, string place, JsonObject agreed, JsonObject here, JsonObject server)
    {
        var merged = new JsonObject();
        foreach (var (thing, theirs) in server)
        {
            var wasThere = agreed.TryGetPropertyValue(thing, out var old);
            if (here.TryGetPropertyValue(thing, out var ours)) merged[thing] = Value($"{unit}.{thing}", MergeRules.PlaceOf(place, thing), wasThere, old, ours, theirs)?.DeepClone();
            else if (!wasThere) merged[thing] = theirs?.DeepClone();
        }
        foreach (var (thing, ours) in here)
        {
            if (server.ContainsKey(thing) || agreed.ContainsKey(thing)) continue;
            if (MergeRules.Of(MergeRules.PlaceOf(place, thing)) is MergeRule.Newest or MergeRule.NewestOutfit) Noted?.Invoke($"{unit}.{thing}", ours);
            merged[thing] = ours?.DeepClone();
        }
        return merged;
    }

    // ------------------------------------------------------------------ one member

    JsonNode? Value(string unit, string place, bool wasThere, JsonNode? agreed, JsonNode? here, JsonNode? server)
    {
        var rule = MergeRules.Of(place);
        // A side that changed nothing takes the other's value as it is.
        if (wasThere && Same(agreed, here) && rule != MergeRule.Onward) return server;
        switch (rule)
        {
            case MergeRule.Inside when (here, server) is (JsonObject ours, JsonObject theirs):
                return Members(unit, place, agreed as JsonObject ?? [], ours, theirs);
            case MergeRule.Each when (here, server) is (JsonObject ours, JsonObject theirs):
                return Things(unit, place, agreed as JsonObject ?? [], ours, theirs);
            case MergeRule.Each when MergeRules.NameIn(place) is { } name && (here, server) is (JsonArray ours, JsonArray theirs):
                return new JsonArray([.. Things(unit, place, ByName(agreed as JsonArray ?? [], name), ByName(ours, name), ByName(theirs, name)).Select(thing => thing.Value?.DeepClone())]);
            case MergeRule.Union when (here, server) is (JsonArray ours, JsonArray theirs):
                return Union(agreed as JsonArray ?? [], ours, theirs);
            case MergeRule.Union when Text(here) is { } ours && Text(server) is { } theirs:
                return string.Join(';', Union(Words(Text(agreed) ?? ""), Words(ours), Words(theirs)).Select(Text));
            case MergeRule.Sum when Number(here) is { } ours && Number(server) is { } theirs:
                return Node(forgotten ? Math.Max(ours, theirs) : Math.Max(0, ours + theirs - (Number(agreed) ?? 0)));
            case MergeRule.Largest or MergeRule.Onward: return Compare(here, server) > 0 ? here : server;
            case MergeRule.Smallest: return Compare(here, server) < 0 ? here : server;
            case MergeRule.NewestOutfit: return Newest(unit, wasThere, agreed, here, server, SameOutfit);
            default: return Newest(unit, wasThere, agreed, here, server, Same);
        }
    }

    JsonNode? Newest(string unit, bool wasThere, JsonNode? agreed, JsonNode? here, JsonNode? server, Func<JsonNode?, JsonNode?, bool> same)
    {
        if (wasThere && same(agreed, here)) return server;
        Noted?.Invoke(unit, here);
        if (same(here, server)) return server;
        if (wasThere && same(agreed, server)) return here;
        return !ServerFirst && ChangedHere(unit) > ChangedThere(unit) ? here : server;
    }

    static bool SameOutfit(JsonNode? one, JsonNode? other) =>
        Same(one, other) || (one, other) is (JsonArray first, JsonArray second) && first.Select(Text).Order().SequenceEqual(second.Select(Text).Order());

    static JsonArray Union(JsonArray agreed, JsonArray here, JsonArray server)
    {
        bool Has(JsonArray list, JsonNode? thing) => list.Any(other => Same(other, thing));
        var kept = server.Where(thing => Has(here, thing) || !Has(agreed, thing));
        var added = here.Where(thing => !Has(server, thing) && !Has(agreed, thing));
        return new([.. kept.Concat(added).Select(thing => thing?.DeepClone())]);
    }

    static JsonArray Words(string text) => new([.. text.Split(';').Select(word => JsonValue.Create(word))]);

    /// <summary>The things of a list by their names, those without one by all that they are. Some lists keep their records as texts.</summary>
    static JsonObject ByName(JsonArray list, string name)
    {
        var things = new JsonObject();
        foreach (var thing in list)
        {
            var record = thing as JsonObject ?? (Text(thing) is { } text ? SyncJson.Read(text) : null);
            var own = record?[name] is { } said && Text(said) != "" ? said : thing;
            things[own?.ToJsonString() ?? ""] = thing?.DeepClone();
        }
        return things;
    }

    // ------------------------------------------------------------------ values

    /// <summary>More than anybody wins, and few enough that the game can go on counting.</summary>
    const int Most = 1_000_000_000;

    /// <summary>A server may say any number. One that the game couldn't count on from would make her record unreadable.</summary>
    static void KeepCountable(string place, JsonNode? node)
    {
        if (node is JsonArray list)
            foreach (var thing in list) KeepCountable($"{place}.*", thing);
        foreach (var (name, value) in node is JsonObject members ? members.ToList() : [])
        {
            var at = MergeRules.PlaceOf(place, name);
            if (MergeRules.Of(at) != MergeRule.Sum) KeepCountable(at, value);
            else if (Number(value) is < 0 or > Most) node![name] = Node(Math.Clamp(Number(value)!.Value, 0, Most));
        }
    }

    static string? Text(JsonNode? node) => node is JsonValue value && value.TryGetValue<string>(out var text) ? text : null;

    static decimal? Number(JsonNode? node) => node?.GetValueKind() switch
    {
        JsonValueKind.Number => decimal.TryParse(node.ToJsonString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null,
        JsonValueKind.True => 1,
        JsonValueKind.False => 0,
        _ => null
    };

    /// <summary>A number as JSON, no finer than the game writes it: otherwise each exchange would find a change again.</summary>
    static JsonNode Node(decimal number) => JsonNode.Parse(number.ToString("0.#####", CultureInfo.InvariantCulture))!;

    static int Compare(JsonNode? one, JsonNode? other) => Number(one) is { } number && Number(other) is { } second
        ? number.CompareTo(second) : string.CompareOrdinal(Text(one), Text(other));
}

/// <summary>Texts from outside: what is no JSON object is nothing.</summary>
public static class SyncJson
{
    const int Deepest = 64;

    public static JsonObject? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: new() { MaxDepth = Deepest, AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (JsonException) { return null; }
    }
}
