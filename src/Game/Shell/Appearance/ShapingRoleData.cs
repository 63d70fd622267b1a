using System.Runtime.CompilerServices;

namespace Game;

public enum ShapingCategory { None, Eye, Face, Mouth, Nose, Skin, Eyebrow, Eyecolor }

/// <summary>Gives a role her face and colours, and remembers them when she is the player's own.</summary>
public sealed partial class ShapingRoleData
{
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] GameRecordStateModel gameRecord { get; set; } = null!;

    /// <summary>The colours of skin, from fair to dark. A pink one among them would look sunburnt.</summary>
    public static readonly Color[] mSkinColor =
    [
        Color.FromBytes(255, 240, 232), Color.FromBytes(255, 229, 213), Color.FromBytes(252, 213, 188), Color.FromBytes(236, 182, 151),
        Color.FromBytes(229, 167, 136), Color.FromBytes(206, 127, 88), Color.FromBytes(146, 84, 53), Color.FromBytes(103, 69, 56),
    ];

    // ------------------------------------------------------------------ all of her

    /// <summary>Makes the player's girl look as she was last changed or, with `isBaiscInfo`, as she was born.</summary>
    public void SetRoleData(VimoRoleEntity role, GameRoleID roleId, bool isBaiscInfo) =>
        SetRoleData(role, isBaiscInfo ? gameGlobalData.roleBasicInfos(roleId, isCreate: true) : gameGlobalData.roleInfos(roleId));

    /// <summary>Makes any girl look as a record says.</summary>
    public void SetRoleData(VimoRoleEntity role, GameRoleDB record)
    {
        SetEyeSize(role, record.eyesize);
        SetFaceSize(role, record.facesize);
        SetMouthSize(role, record.mouthsize);
        SetNoseSize(role, record.nosesie);
        SetDressColor(role, record.skincolor);
        HairColorData.SetHairMaterial(role, record.hairColorIndex);
        ChangeMakeupTexture(role, ShapingCategory.Eyecolor, record.eyeball);
        ChangeMakeupTexture(role, ShapingCategory.Eyebrow, record.eyebrow);
        SetCountryFlag(role);
    }

    /// <summary>A double who looks as the player's girl does now, for pictures of her. Nothing that happens to the double is kept.</summary>
    public VimoRoleEntity? MakeDouble(VimoRoleControl roles, SceneObject? parent)
    {
        var id = gameGlobalData.GetRoleId;
        var name = GameGlobalData.GetRoleConfigID(id);
        if (roles.CreateTempRole(name, name + " in a picture", parent, recordDress: false) is not { } girl) return null;
        // What she wears for a day only isn't remembered.
        var forToday = roles.CurRole is { Destroyed: false, IsDressRecordActive: false };
        var worn = forToday ? roles.CurRole!.Dress.GetAllDressIds() : roles.DressStateModel.GetRoleDressItems(VimoRoleControl.GetRoleKey(name, name));
        if (worn is { Count: > 0 }) girl.Dress.AddDressItem(worn);
        SetRoleData(girl, gameGlobalData.roleInfosOrBasic(id));
        if (roles.CurRole is { Destroyed: false } herself)
        {
            MakeupRoleControl.CopyMakeup(herself, girl);
            HairSalonRoleControl.CopyHair(herself, girl);
            DoneHands.Copy(herself, girl);
        }
        return girl;
    }

    // ------------------------------------------------------------------ one thing about her

    /// <summary>Records a choice for the player's girl. The girls on the screen are changed by `Show`.</summary>
    public void Keep(ShapingCategory category, int index)
    {
        SetData(gameGlobalData.curRoleInfos, category, index);
        gameGlobalData.SaveRoleInfos();
    }

    /// <summary>Shows a choice on any girl. Shapes can be stronger than they are in life, as in a caricature.</summary>
    public void Show(VimoRoleEntity role, ShapingCategory category, int index, float strength = 1)
    {
        switch (category)
        {
            case ShapingCategory.Eye: SetEyeSize(role, index, strength); break;
            case ShapingCategory.Face: SetFaceSize(role, index, strength); break;
            case ShapingCategory.Mouth: SetMouthSize(role, index, strength); break;
            case ShapingCategory.Nose: SetNoseSize(role, index, strength); break;
            case ShapingCategory.Skin: SetDressColor(role, index); break;
            case ShapingCategory.Eyebrow or ShapingCategory.Eyecolor: ChangeMakeupTexture(role, category, index); break;
        }
    }

    public static void SetData(GameRoleDB record, ShapingCategory category, int index)
    {
        switch (category)
        {
            case ShapingCategory.Eye: record.eyesize = index; break;
            case ShapingCategory.Face: record.facesize = index; break;
            case ShapingCategory.Mouth: record.mouthsize = index; break;
            case ShapingCategory.Nose: record.nosesie = index; break;
            case ShapingCategory.Skin: record.skincolor = index; break;
            case ShapingCategory.Eyebrow: record.eyebrow = index; break;
            case ShapingCategory.Eyecolor: record.eyeball = index; break;
        }
    }

    /// <summary>Whether she looks like that already.</summary>
    public bool ContainsData(ShapingCategory category, int index) => GetTextureIndex(category) == index;

    public int GetTextureIndex(ShapingCategory category) => GetTextureIndex(gameGlobalData.curRoleInfos, category);

    public static int GetTextureIndex(GameRoleDB record, ShapingCategory category) => category switch
    {
        ShapingCategory.Eye => record.eyesize,
        ShapingCategory.Face => record.facesize,
        ShapingCategory.Mouth => record.mouthsize,
        ShapingCategory.Nose => record.nosesie,
        ShapingCategory.Skin => record.skincolor,
        ShapingCategory.Eyebrow => record.eyebrow,
        ShapingCategory.Eyecolor => record.eyeball,
        _ => -1,
    };

    // The shapes of the head stand in the order in which they were made: mouths, faces and noses backwards.
    static void SetEyeSize(VimoRoleEntity role, int index, float strength = 1)
    {
        Shape(role, VimoRoleRendererID.EyeBall, 0, index, 100 * strength);
        Shape(role, VimoRoleRendererID.Eyelash, 0, index, 100 * strength);
        Shape(role, VimoRoleRendererID.Head, 18, 18 + index, 100 * strength);
    }

    static void SetFaceSize(VimoRoleEntity role, int index, float strength = 1)
    {
        var weight = (index == 5 ? 80 : 100) * strength;
        Shape(role, VimoRoleRendererID.Head, 6, 11 - index, weight);
        Shape(role, VimoRoleRendererID.Mask, 0, 5 - index, weight);
    }

    static void SetMouthSize(VimoRoleEntity role, int index, float strength = 1) =>
        Shape(role, VimoRoleRendererID.Head, 0, 5 - index, (index == 5 ? 40 : 100) * strength);

    static void SetNoseSize(VimoRoleEntity role, int index, float strength = 1) => Shape(role, VimoRoleRendererID.Head, 12, 17 - index, 100 * strength);

    static void Shape(VimoRoleEntity role, VimoRoleRendererID part, int first, int chosen, float weight)
    {
        if (role.Body.GetRenderer(part) is not { } renderer) return;
        for (var shape = first; shape < first + 6; shape++) renderer.SetShape(shape, shape == chosen ? weight : 0);
    }

    public static Color SkinColor(int index) => mSkinColor[Math.Clamp(index, 0, mSkinColor.Length - 1)];

    /// <summary>Colours a mesh that is skin all over.</summary>
    public static void SetPartSkinColor(MeshRenderer renderer, int index)
    {
        foreach (var material in renderer.Materials) material.Color = SkinColor(index);
    }

    /// <summary>Colours all skin of hers that can be seen, that of clothes with bare arms included.</summary>
    public void SetDressColor(VimoRoleEntity role, int index) => role.Dress.Skin = SkinColor(index);

    static void ChangeMakeupTexture(VimoRoleEntity role, ShapingCategory category, int index)
    {
        if (category == ShapingCategory.Eyebrow) Paint(role, VimoRoleRendererID.EyeBrow, $"texture/eyebrow/eyebrow_{index + 1:D3}");
        else Paint(role, VimoRoleRendererID.EyeBall, $"texture/eye/eye_{index + 1:D3}");
    }

    static void Paint(VimoRoleEntity role, VimoRoleRendererID part, string path)
    {
        if (role.Body.GetRenderer(part)?.Material is { } material && ResourceManager.Load<Picture>(path) is { } picture) material.MainTexture = picture;
    }

    // ------------------------------------------------------------------ her country

    /// <summary>Puts the player's flag on a girl's clothes. Until a country has been chosen, it is that of the family's computer.</summary>
    public void SetCountryFlag(VimoRoleEntity role)
    {
        var icon = gameRecord.CountryIconName;
        if (icon == "") icon = "Flags/" + GameCountryTool.Instance.GetCountrySimpleName();
        if (CountryJsonData.Instance.IndexOf(icon) != null) SetCountryFlag(role, icon);
    }

    public static void SetCountryFlag(VimoRoleEntity role, string countryIcon)
    {
        if (countryIcon != "" && ResourceManager.Load<Picture>(countryIcon) is { } picture) role.Dress.Flag = hemmed.GetValue(picture, Hem);
    }

    /// <summary>One for each flag, however many girls wear it.</summary>
    static readonly ConditionalWeakTable<Picture, Picture> hemmed = [];

    /// <summary>Gives a flag a white edge. Without one, a dark flag on dark cloth would show only its bright stripes.</summary>
    static Picture Hem(Picture flag)
    {
        var cloth = flag.Copy();
        var edge = flag.Height / 12;
        var patch = new Picture(flag.Width + 2 * edge, flag.Height + 2 * edge, Color.White);
        for (var y = 0; y < flag.Height; y++) cloth.Pixels.AsSpan(y * flag.Width, flag.Width).CopyTo(patch.Pixels.AsSpan((y + edge) * patch.Width + edge));
        return patch;
    }

    public static void HideFlag(VimoRoleEntity role) => ShowFlag(role, false);

    public static void ShowFlag(VimoRoleEntity role, bool show = true)
    {
        foreach (var id in (string[])["flag_001", "armflag_001"]) role.Dress.SetDressItemsActive(id, show);
    }
}
