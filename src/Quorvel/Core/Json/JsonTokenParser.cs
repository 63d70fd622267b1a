/*
 * Turns JSON text into a tree of elements. JsonDocument checks and splits the text, and Read walks
 * down from the root, calling itself for members and items. DataElement.Parse calls this and turns
 * a null result into the null element; malformed text throws a JsonException.
 */
using System.Text.Json;

namespace Quorvel;

public interface IJsonParser
{
    /// <summary>Null for a text that says null.</summary>
    DataElement? Parse(string json);
}

public sealed class JsonTokenParser : IJsonParser
{
    public DataElement? Parse(string json)
    {
        using var document = JsonDocument.Parse(json);
        return Read(document.RootElement);
    }

    static DataElement? Read(JsonElement json)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new DataObject();
                // Set by the indexer and not by Add, so that of two equal names the later value
                // wins instead of throwing.
                foreach (var member in json.EnumerateObject()) members[member.Name] = Read(member.Value);
                return members;
            case JsonValueKind.Array:
                var items = new DataArray();
                // Add leaves out null, so [1, null, 2] gives two items.
                foreach (var item in json.EnumerateArray()) items.Add(Read(item));
                return items;
            case JsonValueKind.String: return new DataPrimitve(json.GetString());
            case JsonValueKind.Number: return new DataPrimitve(Number(json));
            case JsonValueKind.True or JsonValueKind.False: return new DataPrimitve(json.GetBoolean());
            default: return null;
        }
    }

    /// <summary>
    /// Tries the exact types from narrow to wide: 5 becomes a long, 9223372036854775808 a ulong,
    /// 1.0 a double. Decimal and double have no common type, so each branch is boxed as it is;
    /// without the decimal branch the whole numbers would turn into doubles.
    /// </summary>
    static object Number(JsonElement json) =>
        json.GetRawText().AsSpan().ContainsAny(".eE") ? json.GetDouble()
        : json.TryGetInt64(out var whole) ? whole
        : json.TryGetUInt64(out var large) ? large
        : json.TryGetDecimal(out var huge) ? huge
        : json.GetDouble();
}
