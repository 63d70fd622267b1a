/*
 * Looks up tuning values that are stored as text and turns them into the type asked for. Each
 * getter goes through Find, which gives a row only when both id and type match, and falls back on
 * the caller's value otherwise.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>A number or text that tunes the game. The type is one of string, int, float and bool.</summary>
public sealed class GeneralParameterConfigData : IConfigData
{
    public string id = "", type = "", value = "", description = "";
    public string GetTableName() => "general_parameter_config";
    public string GetId() => id;
    public string ToLogString() => $"GeneralParameterConfigData: Id:{id}, Type:{type}, Value:{value}, Description:{description}";
}

/// <summary>Answers the caller's own value when the table has none, or one of another type.</summary>
public sealed class GeneralParameterConfigModel : ConfigModel<GeneralParameterConfigData>
{
    /// <summary>
    /// An empty stored text is returned as it is; only null gives way to the fallback.
    /// </summary>
    public string GetString(string id, string otherwise = "") => Find(nameof(GetString), id, "string")?.value ?? otherwise;

    /// <summary>
    /// TryParse fails on null, so a missing row and an unreadable number both end in the fallback.
    /// </summary>
    public int GetInt(string id, int otherwise = 0) =>
        int.TryParse(Find(nameof(GetInt), id, "int")?.value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    /// <summary>
    /// The invariant culture reads "1.5" alike on every device. A comma only groups digits, so
    /// "1,500" is 1500 and "1,5" is 15.
    /// </summary>
    public float GetFloat(string id, float otherwise = 0) =>
        float.TryParse(Find(nameof(GetFloat), id, "float")?.value, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public bool GetBool(string id, bool otherwise = false) => bool.TryParse(Find(nameof(GetBool), id, "bool")?.value, out var truth) ? truth : otherwise;

    /// <summary>
    /// The type is compared exactly, so "Int" doesn't match "int".
    /// </summary>
    GeneralParameterConfigData? Find(string call, string id, string type)
    {
        var found = _configs.Find(parameter => parameter.id == id);
        if (found?.type == type) return found;
        CoreLogger.LogWarning(_loggerModule, found == null
            ? $"{call}: id=\"{id}\" not found. Returning default value."
            : $"{call}: called for id=\"{id}\" that stored as type={found.type}. Returning default value.");
        return null;
    }
}
