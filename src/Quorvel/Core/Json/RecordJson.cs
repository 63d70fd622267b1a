using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quorvel;

/// <summary>How everything that is kept is written: public fields and properties under their own names, enumerations as numbers.
/// A member that the text lacks stays as the record's constructor made it; one that the record lacks is passed over.</summary>
public static class RecordJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyFields = true,
        IgnoreReadOnlyProperties = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals | JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new LocalTime(), new AnyValue() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepWhatMustBeThere } }
    };

    /// <summary>A null in the text counts as missing where the member can't be null: it stays as the constructor made it.</summary>
    static void KeepWhatMustBeThere(JsonTypeInfo record)
    {
        foreach (var member in record.Properties)
            if (member is { IsSetNullable: false, Set: { } set }) member.Set = (owner, value) => { if (value != null) set(owner, value); };
        if (HoldsThings(record.Type)) record.OnDeserialized = LeaveOutNothing;
    }

    /// <summary>A list or a map whose things are records, texts or the like: nulls among them are left out. One of plain objects may hold
    /// nulls.</summary>
    static bool HoldsThings(Type type) => type.IsGenericType
        && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        && type.GetGenericArguments()[^1] is { IsClass: true } thing && thing != typeof(object);

    static void LeaveOutNothing(object read)
    {
        if (read is IDictionary map)
            foreach (var name in map.Keys.Cast<object>().Where(name => map[name] == null).ToList()) map.Remove(name);
        if (read is IList list)
            for (var i = list.Count - 1; i >= 0; i--)
                if (list[i] == null) list.RemoveAt(i);
    }

    static readonly JsonSerializerOptions indented = new(options) { WriteIndented = true };

    public static string To(object? record, bool pretty = false) =>
        JsonSerializer.Serialize(record, record?.GetType() ?? typeof(object), pretty ? indented : options);

    /// <summary>Throws a JsonException when the text is no such record.</summary>
    public static T From<T>(string json) => JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException($"The text holds no {typeof(T).Name}.");

    public static object? From(Type type, string json) => JsonSerializer.Deserialize(json, type, options);

    /// <summary>A deep copy: nothing in it belongs to the record.</summary>
    public static T Copy<T>(T record) where T : notnull => (T)JsonSerializer.Deserialize(To(record), record.GetType(), options)!;

    /// <summary>Whether a text is whole; what it holds may still be of another record.</summary>
    public static bool IsWhole(string json)
    {
        try
        {
            using var read = JsonDocument.Parse(json);
            return read.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException) { return false; }
    }

    /// <summary>Reads what is left of a broken text, member by member; all other members are as the constructor made them.</summary>
    public static T Rescue<T>(string json) where T : class, new() => From<T>(Mend(json, IsReadable<T>));

    /// <summary>The members that stand before the fault of a broken text, as a whole one.</summary>
    public static string Mend(string json, Func<string, bool>? isReadable = null)
    {
        var members = new List<string>();
        var bytes = Encoding.UTF8.GetBytes(json);
        var reader = new Utf8JsonReader(bytes);
        try
        {
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var start = (int)reader.TokenStartIndex;
                reader.Read();
                reader.Skip();
                var member = Encoding.UTF8.GetString(bytes, start, (int)reader.BytesConsumed - start);
                if (isReadable == null || isReadable($"{{{member}}}")) members.Add(member);
            }
        }
        catch (JsonException) { }
        return $"{{{string.Join(",", members)}}}";
    }

    static bool IsReadable<T>(string json)
    {
        try { return From<T>(json) != null; }
        catch (JsonException) { return false; }
    }

    /// <summary>Kept as universal time, so that the record can travel; read as the time on the player's own clock.</summary>
    sealed class LocalTime : JsonConverter<DateTime>
    {
        const string Format = "yyyy-MM-ddTHH:mm:ss.fffffffZ";

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToUniversalTime().ToString(Format, CultureInfo.InvariantCulture));

        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (!DateTime.TryParse(reader.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var time)) throw new JsonException("This is no time.");
            // "Never" is never in all time zones.
            var universal = time.ToUniversalTime();
            return universal == DateTime.MinValue || universal == DateTime.MaxValue ? universal : time;
        }
    }

    /// <summary>For a day of the calendar: the same one wherever she travels. Older records hold the moment at which it began.</summary>
    public sealed class Day : JsonConverter<DateTime>
    {
        const string Format = "yyyy-MM-dd";

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString(Format, CultureInfo.InvariantCulture));

        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            DateTime.TryParse(reader.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time.Date : throw new JsonException("This is no day.");
    }

    /// <summary>A value of any kind comes back as truth value, whole number, number or text; it can never name a class to be made.</summary>
    sealed class AnyValue : JsonConverter<object>
    {
        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
        {
            if (value.GetType() != typeof(object)) JsonSerializer.Serialize(writer, value, value.GetType(), options);
            else { writer.WriteStartObject(); writer.WriteEndObject(); }
        }

        public override object? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
            JsonTokenType.Number => reader.TryGetInt64(out var whole) ? whole : (object)reader.GetDouble(),
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.StartArray => JsonSerializer.Deserialize<List<object?>>(ref reader, options),
            JsonTokenType.StartObject => JsonSerializer.Deserialize<Dictionary<string, object?>>(ref reader, options),
            _ => null
        };
    }
}
