namespace Game;

/// <summary>What has been painted on her hair, kept as a picture. She wears it in every room, as long as she has the haircut on which it was
/// painted; films have copies.</summary>
public static class HairSalonRoleControl
{
    const string Prefix = "hairsalon_hair_";
    const int MarkLength = 36;

    public static string GetSaveKeyByRole(VimoRoleEntity role) => Prefix + role.FileKey;

    /// <summary>Painted hair goes to her other computer too, and so does that in her films.</summary>
    [Travels] static PictureGroup PaintedHair() => new(Prefix + @"\w+", IsWorn: true);
    [Travels] static PictureGroup FilmedHair() => new(Prefix + "[0-9a-f-]{36}");

    public static bool IsSavedHair(VimoRoleEntity role) => KeptPictures.NoteOf(GetSaveKeyByRole(role)) != null;

    static VimoDressItemModelSet? HairOf(VimoRoleEntity role) => role.Dress.GetDressItemsByCategory("hair").FirstOrDefault();
    static Material? MaterialOf(VimoRoleEntity role) => HairOf(role)?.ItemRenderers.FirstOrDefault()?.Material;

    /// <summary>Whether she wears painted hair. It can't be dyed as a whole, or every stroke would get the same colour.</summary>
    public static bool IsPainted(VimoRoleEntity role) => PaintedHairOf(role) != null;

    public static Texture? PaintedHairOf(VimoRoleEntity role) => MaterialOf(role)?.MainTexture is { } hair && VimoObjectPool.IsInPool(hair) ? hair : null;

    public static void SaveHair(VimoRoleEntity role)
    {
        if (HairOf(role) is not { } hair || MaterialOf(role)?.MainTexture is not Picture painted) return;
        KeptPictures.Keep(GetSaveKeyByRole(role), painted.Copy(), note: hair.ItemHolder.id);
    }

    /// <summary>Ends the painting: from now on her hair is as if it had been loaded.</summary>
    public static void Finish(VimoRoleEntity role)
    {
        if (MaterialOf(role)?.MainTexture is Picture painted) VimoObjectPool.AddToPool(painted);
    }

    public static void DealRoleHair(VimoRoleEntity role)
    {
        if (IsSavedHair(role)) LoadHair(role);
    }

    /// <summary>Puts her painted hair on her, unless she wears it already or has another haircut.</summary>
    public static void LoadHair(VimoRoleEntity role)
    {
        var key = GetSaveKeyByRole(role);
        if (HairOf(role)?.ItemHolder.id != KeptPictures.NoteOf(key) || IsPainted(role)) return;
        if (VXShot.Load(VXShot.GetTexturePersistentDataPath(key)) is not { } painted) return;
        VimoObjectPool.AddToPool(painted);
        Wear(role, painted);
    }

    // ------------------------------------------------------------------ in films

    /// <summary>A film names only the pictures of her face. That of her hair bears the same mark as the first of them.</summary>
    public static string VideoNameOf(IReadOnlyList<string> face) => face is [{ Length: > MarkLength } first, ..] ? Prefix + first[^MarkLength..] : "";

    public static void SaveRoleHairForVideo(VimoRoleEntity role, IReadOnlyList<string> face)
    {
        if (PaintedHairOf(role) is Picture painted && VideoNameOf(face) is { Length: > 0 } name && !KeptPictures.Has(name)) KeptPictures.Keep(name, painted.Copy());
    }

    /// <summary>Gives her the painted hair that she had in a film. If nobody had painted it then, it keeps the colour that she was given.</summary>
    public static void DealFilmedHair(VimoRoleEntity role, IReadOnlyList<string> face)
    {
        if (MaterialOf(role) == null || VideoNameOf(face) is not { Length: > 0 } name || VXShot.Load(VXShot.GetTexturePersistentDataPath(name)) is not { } painted) return;
        VimoObjectPool.AddToPool(painted);
        Wear(role, painted);
    }

    // ------------------------------------------------------------------ wearing

    static void Wear(VimoRoleEntity role, Texture painted)
    {
        // Dye would cover the paint, so it is taken from the wardrobe again.
        if (MaterialOf(role)!.Has("_Hue")) role.Dress.ResetDressItem([HairOf(role)!.ItemHolder.id]);
        MaterialOf(role)!.MainTexture = painted;
    }

    /// <summary>Gives her another haircut in the colours of the hair that she has. Strands lie in the same places in every haircut's picture.</summary>
    public static void Cut(VimoRoleEntity role, string haircut)
    {
        var colors = MaterialOf(role)?.MainTexture;
        role.Dress.AddDressItem(haircut);
        if (MaterialOf(role) is { } hair && colors != null) hair.MainTexture = colors;
    }

    /// <summary>Gives her double the same hair, also while she is still painted at the hairdresser's: then it isn't in the pool yet.</summary>
    public static void CopyHair(VimoRoleEntity from, VimoRoleEntity to)
    {
        if (HairOf(from)?.ItemHolder != HairOf(to)?.ItemHolder) return;
        if (MaterialOf(from)?.MainTexture is { } hair && hair != MaterialOf(to)?.MainTexture) Wear(to, hair);
    }

    public static void DestroyHairTexture(VimoRoleEntity role) => VimoObjectPool.DestroyFromPool(MaterialOf(role)?.MainTexture);
}
