/*
 * Reads and writes typed values that are kept as strings in a list of properties. Access goes
 * through At, which finds the entry by id or appends one, so even a getter can make the list
 * longer. The type passed in matters only for a new entry; one that is there keeps its own.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>Asking for a property that isn't there adds it.</summary>
public static class GenericPropertyListExtensions
{
    public static int GetIndexOrCreate(this List<GenericPropertyData> list, string id, PropertyType type, string? otherwise)
    {
        var index = list.FindIndex(property => property.id == id);
        if (index >= 0) return index;
        list.Add(new(id, type, otherwise));
        return list.Count - 1;
    }

    static GenericPropertyData At(this List<GenericPropertyData> list, string id, PropertyType type, string? otherwise) => list[list.GetIndexOrCreate(id, type, otherwise)];

    /// <summary>
    /// The comparison is exact and lower case, matching what SetProperty writes, so the "False"
    /// that a missing entry gets reads as false.
    /// </summary>
    public static bool GetBoolProperty(this List<GenericPropertyData> list, string id) => list.At(id, PropertyType.Bool, "False").value == "true";
    public static float GetIntProperty(this List<GenericPropertyData> list, string id) => Number(list.At(id, PropertyType.Int, "0"));
    public static float GetFloatProperty(this List<GenericPropertyData> list, string id) => Number(list.At(id, PropertyType.Float, "0"));
    public static string? GetStringProperty(this List<GenericPropertyData> list, string id) => list.At(id, PropertyType.String, null).value;
    public static string? GetImageProperty(this List<GenericPropertyData> list, string id) => list.GetStringProperty(id);

    public static void SetProperty(this List<GenericPropertyData> list, string id, bool value) => list.SetProperty(id, PropertyType.Bool, value ? "true" : "false");
    public static void SetProperty(this List<GenericPropertyData> list, string id, PropertyType type, string? value) => list.At(id, type, value).value = value;

    /// <summary>
    /// Invariant culture reads "1.5" alike on each machine; a null or non-numeric value throws.
    /// </summary>
    static float Number(GenericPropertyData property) => float.Parse(property.value!, CultureInfo.InvariantCulture);
}
