using System.Runtime.InteropServices;

namespace Game;

/// <summary>What has been painted on a face, kept as pictures: two sheets of her head and her lashes. She wears it in every room. Films have
/// copies, so that they show what she wore then; those in which she looks the same share them.</summary>
public static class MakeupRoleControl
{
    static readonly (VimoRoleRendererID Part, string Property, string Ending)[] HEAD_LAYERS =
    [
        (VimoRoleRendererID.Head,    "_LayerTex1", "_01"),
        (VimoRoleRendererID.Head,    "_LayerTex2", "_02"),
        (VimoRoleRendererID.Eyelash, "_MainTex",   "_eyelash"),
    ];

    /// <summary>The lashes that everybody was born with.</summary>
    const string OwnLashes = "texture/eyelash/eyelash_001";

    const int MostLayers = 3;

    public static string GetSaveKeyByRole(VimoRoleEntity role) => "role_makeup_" + role.FileKey;

    /// <summary>All sheets of a face go to her other computer together, and each film's copy.</summary>
    [Travels] static PictureGroup Faces() => new(@"role_makeup_\w+?", "(_01|_02|_eyelash)(_[0-9])?", IsWorn: true);
    [Travels] static PictureGroup FilmedFaces() => new(@"role_makeup_\w+_[0-9a-f-]{36}");

    public static bool IsSavedMakeup(VimoRoleEntity role) => KeptPictures.NoteOf(GetSaveKeyByRole(role)) != null;

    static Material? MaterialOf(VimoRoleEntity role, VimoRoleRendererID part) => role.Body.GetRenderer(part)?.Material;

    /// <summary>The pictures of the make-up that she wears now.</summary>
    public static IEnumerable<Texture> SheetsOf(VimoRoleEntity role) =>
        HEAD_LAYERS.Select(sheet => MaterialOf(role, sheet.Part)?.GetTexture(sheet.Property)).OfType<Texture>();

    // ------------------------------------------------------------------ keeping

    /// <summary>Keeps her make-up, and the layers it was painted in, so that she can go on another day.</summary>
    public static void SaveRoleMakeup(VimoRoleEntity role, IReadOnlyDictionary<string, VimoMakeupPaintKit>? painted = null)
    {
        var key = GetSaveKeyByRole(role);
        var pictures = Copies(role, [.. HEAD_LAYERS.Select(sheet => key + sheet.Ending)]);
        if (painted != null)
            foreach (var (name, kit, layer) in Layers(role, painted))
                pictures[name] = kit.Layers.FirstOrDefault(one => one.LayerId == layer) is { IsEmpty: false } paint ? paint.ToPicture(kit.Canvas!.Width) : null;
        KeptPictures.Keep(key, pictures, note: key);
    }

    /// <summary>Each layer of a sheet has a file of its own, named after the sheet's.</summary>
    static IEnumerable<(string Name, VimoMakeupPaintKit Kit, int Layer)> Layers(VimoRoleEntity role, IReadOnlyDictionary<string, VimoMakeupPaintKit> painted)
    {
        foreach (var (part, property, ending) in HEAD_LAYERS)
            if (part == VimoRoleRendererID.Head && painted.TryGetValue(property, out var kit))
                for (var layer = 0; layer < MostLayers; layer++) yield return ($"{GetSaveKeyByRole(role)}{ending}_{layer}", kit, layer);
    }

    /// <summary>Gives the painter the saved layers of her make-up, so that each can be wiped off again, down to her skin and her own
    /// lashes.</summary>
    public static void TakeUpLayers(VimoRoleEntity role, IReadOnlyDictionary<string, VimoMakeupPaintKit> painted)
    {
        if (!IsSavedMakeup(role)) return;
        foreach (var (property, kit) in painted)
            kit.TakeUp(property == "" ? ResourceManager.Load<Picture>(OwnLashes) : null,
                Layers(role, painted).Where(one => one.Kit == kit).Select(one => (one.Layer, VXShot.Load(VXShot.GetTexturePersistentDataPath(one.Name)))).Where(one => one.Item2 != null)!);
    }

    /// <summary>Keeps copies of her make-up for a film, and returns their names. They end with the mark of this look.</summary>
    public static List<string> SaveRoleMakeupForVideo(VimoRoleEntity role, List<string>? names = null)
    {
        names ??= NamesForVideo(role);
        // Copies are large, and most of her films have the face of the one before.
        if (!Painted(role, names).All(sheet => KeptPictures.Has(sheet.Name))) KeptPictures.Keep(names[0], Copies(role, names));
        return names;
    }

    /// <summary>To find them all her pictures have to be unpacked and read.</summary>
    public static List<string> NamesForVideo(VimoRoleEntity role)
    {
        var mark = MarkOf([.. HEAD_LAYERS.Select(sheet => MaterialOf(role, sheet.Part)?.GetTexture(sheet.Property)), HairSalonRoleControl.PaintedHairOf(role)]);
        return [.. HEAD_LAYERS.Select(sheet => $"{GetSaveKeyByRole(role)}{sheet.Ending}_{mark}")];
    }

    /// <summary>A number made from the pictures themselves: the same pictures always have the same one.</summary>
    static Guid MarkOf(Texture?[] sheets)
    {
        var sum = Sum.Of([]);
        // A missing sheet counts too.
        foreach (var sheet in sheets) sum = Sum.Of(sheet is Picture painted ? MemoryMarshal.AsBytes(painted.Pixels.AsSpan()) : [], sum);
        return new(MemoryMarshal.AsBytes<ulong>([sum, Sum.Of([], sum)]));
    }

    // A sheet that was never painted has no picture.
    static IEnumerable<(string Name, Picture Sheet)> Painted(VimoRoleEntity role, List<string> names)
    {
        foreach (var (name, (part, property, _)) in names.Zip(HEAD_LAYERS))
            if (MaterialOf(role, part)?.GetTexture(property) is Picture painted) yield return (name, painted);
    }

    static Dictionary<string, Picture?> Copies(VimoRoleEntity role, List<string> names) => Painted(role, names).ToDictionary(one => one.Name, Picture? (one) => one.Sheet.Copy());

    /// <summary>Takes off her make-up and forgets it: her face is clean again.</summary>
    public static void ClearMakeupSaveTexture(VimoRoleEntity role)
    {
        var key = GetSaveKeyByRole(role);
        var pictures = new Dictionary<string, Picture?>();
        foreach (var sheet in HEAD_LAYERS)
        {
            pictures[key + sheet.Ending] = null;
            for (var layer = 0; layer < MostLayers; layer++) pictures[$"{key}{sheet.Ending}_{layer}"] = null;
        }
        KeptPictures.Keep(key, pictures);
        DestroyMakeupTexture(role);
    }

    // ------------------------------------------------------------------ wearing

    /// <summary>Puts her saved make-up on her, or that of a film whose pictures are named.</summary>
    public static void DealRoleMakeup(VimoRoleEntity role, List<string>? names = null)
    {
        if (names != null || IsSavedMakeup(role)) LoadRoleMakeup(role, names);
    }

    /// <summary>Puts saved make-up on her, unless some is on her already. Where a picture is missing she stays as she is.</summary>
    public static void LoadRoleMakeup(VimoRoleEntity role, List<string>? names = null)
    {
        if (HEAD_LAYERS.Any(sheet => VimoObjectPool.IsInPool(MaterialOf(role, sheet.Part)?.GetTexture(sheet.Property)))) return;
        var key = GetSaveKeyByRole(role);
        foreach (var (name, (part, property, _)) in (names ?? [.. HEAD_LAYERS.Select(sheet => key + sheet.Ending)]).Zip(HEAD_LAYERS))
        {
            if (MaterialOf(role, part) is not { } material || VXShot.Load(VXShot.GetTexturePersistentDataPath(name)) is not { } painted) continue;
            VimoObjectPool.AddToPool(painted);
            material.Set(property, painted);
        }
    }

    /// <summary>Gives her double the same make-up.</summary>
    public static void CopyMakeup(VimoRoleEntity from, VimoRoleEntity to)
    {
        foreach (var (part, property, _) in HEAD_LAYERS)
            if (MaterialOf(from, part)?.GetTexture(property) is { } painted) MaterialOf(to, part)?.Set(property, painted);
    }

    /// <summary>Takes it off her double again. The pictures stay: they are her own.</summary>
    public static void TakeOffCopy(VimoRoleEntity girl)
    {
        foreach (var (part, property, _) in HEAD_LAYERS) MaterialOf(girl, part)?.Set(property, Bare(part));
    }

    /// <summary>What is seen where nothing is painted.</summary>
    static Picture? Bare(VimoRoleRendererID part) => part == VimoRoleRendererID.Eyelash ? ResourceManager.Load<Picture>(OwnLashes) : null;

    /// <summary>Takes her make-up off her and out of memory. Pictures that come with the game stay, for they belong to all girls.</summary>
    public static void DestroyMakeupTexture(VimoRoleEntity role)
    {
        foreach (var (part, property, _) in HEAD_LAYERS)
        {
            if (MaterialOf(role, part) is not { } material || !VimoObjectPool.IsInPool(material.GetTexture(property))) continue;
            VimoObjectPool.DestroyFromPool(material.GetTexture(property));
            material.Set(property, Bare(part));
        }
    }
}
