using System.Globalization;

namespace Quorvel;

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum PropertyType { Bool = 0, Float = 1, Image = 2, Int = 3, Prefab = 4, String = 5 }

/// <summary>An open-ended property of a record; its value is kept as text.</summary>
public sealed class GenericPropertyData
{
    public string id = "";
    public PropertyType type;
    public string? value;

    public GenericPropertyData() { }
    public GenericPropertyData(string id, PropertyType type, string? value) => (this.id, this.type, this.value) = (id, type, value);
    public override string ToString() => $"[GenericPropertyData: Id={id}, Type={type}, Value={value}]";
}

/// <summary>The saved catalogue keeps these numbers; what is new comes last.</summary>
public enum AssetType { Image = 0, Prefab = 1, String = 2, ServerImage = 3 }

/// <summary>A resource path, a text, or the name of a picture on the server.</summary>
public sealed class AssetData
{
    public string id = "";
    public AssetType assetType;
    public string? value;

    public AssetData() { }
    public AssetData(string id, AssetType type, string? value) => (this.id, assetType, this.value) = (id, type, value);
    public override string ToString() => $"[AssetData: Id={id}, Type={assetType}, Value={value}]";
}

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

    public static bool GetBoolProperty(this List<GenericPropertyData> list, string id) => list.At(id, PropertyType.Bool, "False").value == "true";
    public static float GetIntProperty(this List<GenericPropertyData> list, string id) => Number(list.At(id, PropertyType.Int, "0"));
    public static float GetFloatProperty(this List<GenericPropertyData> list, string id) => Number(list.At(id, PropertyType.Float, "0"));
    public static string? GetStringProperty(this List<GenericPropertyData> list, string id) => list.At(id, PropertyType.String, null).value;
    public static string? GetImageProperty(this List<GenericPropertyData> list, string id) => list.GetStringProperty(id);

    public static void SetProperty(this List<GenericPropertyData> list, string id, bool value) => list.SetProperty(id, PropertyType.Bool, value ? "true" : "false");
    public static void SetProperty(this List<GenericPropertyData> list, string id, PropertyType type, string? value) => list.At(id, type, value).value = value;

    static float Number(GenericPropertyData property) => float.Parse(property.value!, CultureInfo.InvariantCulture);
}
