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
