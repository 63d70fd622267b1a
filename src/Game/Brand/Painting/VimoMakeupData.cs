namespace Game;

/// <summary>The kinds of make-up. Saved films keep these numbers; what is new comes last.</summary>
public enum VimoMakeupCategory
{
    None = 0, Eyebrow, Eyecolor, Eyelash, Eyeline, Eyeshadow, Lipgloss, Lipstick, Cheek, Painting, ForeheadPainting, Grease,
    Beards = 12, Accessories, Hair, Eyecolor_Boy, Cheek_Boy, Painting_Boy, Hair_Boy, Accessories_Boy, Moustache,
    girl_bracelet = 21, girl_headdress, boy_earring, boy_necklace, boy_eyebrow, GirlHairColor, BoyHairColor, GirlHat, BoyHat,
    BoySkinColor = 30, GirlSkinColor, BoyBeardColor, BoyMoustacheColor, GirlNecklace, GirlEarring,
}

/// <summary>Which surface of a face, and which picture on it.</summary>
public enum VimoMakeupPaintLayer { Head, Head_Layer1, Head_Layer2, Head_Layer3, EyeLash, EyeBrow, Eye, EyeLine }

public enum VimoMakeupPaintType { ChangeTexture, PaintTexture }

/// <summary>How things of a kind come onto her face.</summary>
public abstract class VimoMakeupCategoryPaintData(VimoMakeupPaintType type)
{
    public VimoMakeupPaintType paintType => type;
}

/// <summary>For make-up that is put on all at once, by another picture.</summary>
public sealed class VimoMakeupCategoryPaintData_ChangeTexture() : VimoMakeupCategoryPaintData(VimoMakeupPaintType.ChangeTexture);

/// <summary>For make-up that is painted stroke by stroke, where the mask allows it.</summary>
public sealed class VimoMakeupCategoryPaintData_PaintTexture() : VimoMakeupCategoryPaintData(VimoMakeupPaintType.PaintTexture)
{
    public string paintMaskPath = "", paintBrushPath = "";
    public Vector2 BrushSize;
    public int paintLayerId;

    /// <summary>How much of its paint the brush leaves with one touch.</summary>
    public float Strength = 1;

    public bool paintBlendColor, faceToCameraWhenPaint;
}

/// <summary>One kind of make-up: how and where it is put on, and the pictures of its tab.</summary>
public sealed class VimoMakeupCategoryData
{
    public required VimoMakeupCategory Category;
    public required VimoMakeupCategoryPaintData PaintData;
    public VimoMakeupPaintLayer PaintLayer;
    public string m_IconNormalPath = "", m_IconSelectedPath = "";
}

/// <summary>One thing to put on, such as the third lipstick.</summary>
public sealed class VimoMakeupItemData
{
    public VimoMakeupCategory Category;
    public int m_Index;
    public string m_id = "", m_TexturePath = "";
    public string[] m_IconPaths = [];
    public string ID => m_id;

    /// <summary>The kind of make-up that lies over it in the same place, and makes room for it.</summary>
    public VimoMakeupCategory? HiddenBy;
}

/// <summary>All the make-up that the game has.</summary>
public interface IVimoMakeupData
{
    IReadOnlyList<VimoMakeupCategoryData> GetCategoryList();
    VimoMakeupCategoryData? GetCategoryData(VimoMakeupCategory category);
    IReadOnlyList<VimoMakeupItemData>? GetItemList(VimoMakeupCategory category);

    /// <summary>The picture of the face's material that belongs to a layer; empty for the main one.</summary>
    string GetMaterialProperty(VimoMakeupPaintLayer layer);
}

/// <summary>Tells that a tool with paint works at this point of the window. VimoMakeupControl brings it onto her.</summary>
public sealed class VimoMakeupPaintSignal : Signal<Vector2, VimoMakeupCategory>;
/// <summary>Tells that a tool's stroke has ended.</summary>
public sealed class VimoMakeupPaintEndSignal : Signal<VimoMakeupCategory>;
/// <summary>Tells that the sponge wipes off all make-up of this kind.</summary>
public sealed class MakeupClearSignal : Signal<VimoMakeupCategory>;
