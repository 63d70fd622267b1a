namespace Game;

/// <summary>A record of the wardrobe's files. They form a tree: whoever is linked knows who holds it.</summary>
public abstract class VimoHolderBase
{
    public string id = "";
    public int order = -1;

    public VimoHolderBase? ParentHolder { get; private set; }

    /// <summary>Tells a record who holds it. Overrides then link the records below it, and last what is looked up in them.</summary>
    public virtual void LinkParent(VimoHolderBase? parent) => ParentHolder = parent;

    protected void LinkSubHolders(IEnumerable<VimoHolderBase> holders)
    {
        foreach (var holder in holders) holder.LinkParent(this);
    }

    protected static Dictionary<string, T> ById<T>(IReadOnlyCollection<T> holders) where T : VimoHolderBase => VimoData.CreateDictionary(holders, holder => holder.id)!;
}

/// <summary>A record that names something to load. Paths may carry an ending.</summary>
public abstract class VimoAssetHolderBase : VimoHolderBase
{
    public string assetPath = "", coverLayerId = "";

    VimoDressCoverLayer coverLayer;
    public virtual VimoDressCoverLayer CoverLayer => coverLayer;

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        if (coverLayerId != "" && !coverLayerId.ToEnum(out coverLayer))
            Log.Error($"{GetType().Name}->LinkParent: phase cover layer id [{coverLayerId}] for [{id}] failed !");
    }

    public bool IsCoverLayerConflicted(VimoAssetHolderBase? other) => other != null && IsCoverLayerConflicted(other.CoverLayer);
    public bool IsCoverLayerConflicted(VimoDressCoverLayer other) => (CoverLayer & other) != 0;

    protected T? Load<T>() where T : class
    {
        var name = assetPath.LastIndexOfAny(['/', '\\']) + 1;
        var dot = assetPath.LastIndexOf('.');
        var found = ResourceManager.Load<T>(dot >= name && dot < assetPath.Length - 1 ? assetPath[..dot] : assetPath);
        if (found == null) Log.Error($"{GetType().Name}->LoadProcess: asset load failed [{assetPath}].");
        return found;
    }
}

public sealed class VimoAssetMaterialHolder : VimoAssetHolderBase
{
    public Material? LoadMaterial() => Load<Material>();
}

public sealed class VimoAssetModelHolder : VimoAssetHolderBase
{
    /// <summary>The materials for its meshes, in this order. Without any, the model keeps its own.</summary>
    public List<VimoAssetMaterialHolder> materialHolders = [];

    /// <summary>The meshes that stay, if materials are given; none means all.</summary>
    public List<string> targetSmrs = [];
    public bool trimMaterials;

    /// <summary>A new copy, or null when there is no such model.</summary>
    public SceneObject? CreateModel()
    {
        if (Load<Template>()?.Build() is not { } copy) return null;
        Material[] materials = [.. materialHolders.Select(holder => holder.LoadMaterial()).OfType<Material>()];
        if (materials.Length == 0) return copy;
        foreach (var renderer in copy.GetAll<MeshRenderer>(inactive: true))
        {
            if (targetSmrs.Count > 0 && !targetSmrs.Contains(renderer.Object.Name)) renderer.Object.Destroy();
            else renderer.SharedMaterials = trimMaterials && renderer.Mesh is { } mesh ? materials[..Math.Min(mesh.Parts.Length, materials.Length)] : materials;
        }
        return copy;
    }
}

public sealed class VimoAssetSpriteHolder : VimoAssetHolderBase
{
    public Sprite? LoadSprite() => Load<Sprite>();
}

/// <summary>A reference to a file of its own.</summary>
public sealed class VimoAssetJsonHolder<T> : VimoAssetHolderBase where T : VimoHolderBase
{
    /// <summary>Reads the file. Null when it is missing or broken.</summary>
    public T? LoadRecord()
    {
        try { return Load<TextAsset>() is { } text ? RecordJson.From<T>(text.Text) : null; }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"{GetType().Name}->LoadProcess: asset load failed [{assetPath}]. {fault.Message}");
            return null;
        }
    }
}
