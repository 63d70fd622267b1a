namespace Game;

/// The kinds of make-up. Saved films keep these numbers; what is new comes last.
public enum VimoMakeupCategory
{
    None = 0, Eyebrow, Eyecolor, Eyelash, Eyeline, Eyeshadow, Lipgloss, Lipstick, Cheek, Painting, ForeheadPainting, Grease,
    Beards = 12, Accessories, Hair, Eyecolor_Boy, Cheek_Boy, Painting_Boy, Hair_Boy, Accessories_Boy, Moustache,
    girl_bracelet = 21, girl_headdress, boy_earring, boy_necklace, boy_eyebrow, GirlHairColor, BoyHairColor, GirlHat, BoyHat,
    BoySkinColor = 30, GirlSkinColor, BoyBeardColor, BoyMoustacheColor, GirlNecklace, GirlEarring,
}

/// Which surface of a face, and which picture on it.
public enum VimoMakeupPaintLayer { Head, Head_Layer1, Head_Layer2, Head_Layer3, EyeLash, EyeBrow, Eye, EyeLine }

public enum VimoMakeupPaintType { ChangeTexture, PaintTexture }

/// How things of a kind come onto her face.
public abstract class VimoMakeupCategoryPaintData(VimoMakeupPaintType type)
{
    public VimoMakeupPaintType paintType => type;
}

/// For make-up that is put on all at once, by another picture.
public sealed class VimoMakeupCategoryPaintData_ChangeTexture() : VimoMakeupCategoryPaintData(VimoMakeupPaintType.ChangeTexture);

/// For make-up that is painted stroke by stroke, where the mask allows it.
public sealed class VimoMakeupCategoryPaintData_PaintTexture() : VimoMakeupCategoryPaintData(VimoMakeupPaintType.PaintTexture)
{
    public string paintMaskPath = "", paintBrushPath = "";
    public Vector2 BrushSize;
    public int paintLayerId;

    /// How much of its paint the brush leaves with one touch.
    public float Strength = 1;

    public bool paintBlendColor, faceToCameraWhenPaint;
}

/// One kind of make-up: how and where it is put on, and the pictures of its tab.
public sealed class VimoMakeupCategoryData
{
    public required VimoMakeupCategory Category;
    public required VimoMakeupCategoryPaintData PaintData;
    public VimoMakeupPaintLayer PaintLayer;
    public string m_IconNormalPath = "", m_IconSelectedPath = "";
}

/// One thing to put on, such as the third lipstick.
public sealed class VimoMakeupItemData
{
    public VimoMakeupCategory Category;
    public int m_Index;
    public string m_id = "", m_TexturePath = "";
    public string[] m_IconPaths = [];
    public string ID => m_id;
}

/// All the make-up that the game has.
public interface IVimoMakeupData
{
    IReadOnlyList<VimoMakeupCategoryData> GetCategoryList();
    VimoMakeupCategoryData? GetCategoryData(VimoMakeupCategory category);
    IReadOnlyList<VimoMakeupItemData>? GetItemList(VimoMakeupCategory category);

    /// The picture of the face's material that belongs to a layer; empty for the main one.
    string GetMaterialProperty(VimoMakeupPaintLayer layer);
}

/// Tells that a tool with paint works at this point of the window.
public sealed class VimoMakeupPaintSignal : Signal<Vector2, VimoMakeupCategory>;
/// Tells that a tool's stroke has ended.
public sealed class VimoMakeupPaintEndSignal : Signal<VimoMakeupCategory>;
/// Tells that the sponge wipes off all make-up of this kind.
public sealed class MakeupClearSignal : Signal<VimoMakeupCategory>;

/// A scene in which faces are painted.
public class VimoMakeupSceneModule : VimoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<VimoMakeupPaintSignal>();
        Bind<VimoMakeupPaintEndSignal>();
        Bind<MakeupClearSignal>();
    }
}
