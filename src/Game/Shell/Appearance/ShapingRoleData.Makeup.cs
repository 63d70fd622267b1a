/*
 * Puts a list of painted items onto a role's head. SetAllMakeupData takes the items in order:
 * lashes get a new main texture through Paint, while the paint categories go to
 * MakeupPaintTextures, which stamps a picture onto one of two layers of the head's material. Items
 * in neither group are passed over.
 */
namespace Game;

/// <summary>Something that was painted on a face.</summary>
public sealed class GameCharacterMakeupData
{
    public VimoMakeupCategory m_CurMakeupCategory;
    public int m_Index;
}

public sealed partial class ShapingRoleData
{
    /// <summary>Paints a whole face at once, over whatever was on it. `makeup` is the table of colours; lashes need none.</summary>
    public static void SetAllMakeupData(VimoRoleEntity role, IVimoMakeupData? makeup, IReadOnlyList<GameCharacterMakeupData> painted)
    {
        // Shared by the items of this call, so that two on the same layer add up; a new sheet for
        // each would start clear.
        var sheets = new Dictionary<string, VimoMakeupPaintKit>();
        foreach (var one in painted)
            if (one.m_CurMakeupCategory == VimoMakeupCategory.Eyelash) Paint(role, VimoRoleRendererID.Eyelash, $"texture/eyelash/eyelash_{one.m_Index + 1:D3}");
            else if (one.m_CurMakeupCategory is >= VimoMakeupCategory.Eyeline and <= VimoMakeupCategory.Painting or VimoMakeupCategory.Grease) MakeupPaintTextures(role, makeup, one, sheets);
    }

    // One stamp as large as the sheet; the mask keeps it where it belongs.
    static void MakeupPaintTextures(VimoRoleEntity role, IVimoMakeupData? makeup, GameCharacterMakeupData one, Dictionary<string, VimoMakeupPaintKit> sheets)
    {
        // Each lookup comes before a sheet is made, so an item with something missing, or a null
        // `makeup`, leaves the layers untouched.
        if (role.Body.GetRenderer(VimoRoleRendererID.Head)?.Material is not { } face
            || makeup?.GetCategoryData(one.m_CurMakeupCategory) is not { PaintData: VimoMakeupCategoryPaintData_PaintTexture how } category
            || makeup.GetItemList(one.m_CurMakeupCategory)?.FirstOrDefault(item => item.m_Index == one.m_Index) is not { } item
            || ResourceManager.Load<Picture>(item.m_TexturePath) is not { } picture) return;
        var eyes = category.PaintLayer == VimoMakeupPaintLayer.Head_Layer2;
        var (layer, size) = (eyes ? "_LayerTex2" : "_LayerTex1", VimoMakeupControlPaint.SheetSize(eyes));
        if (!sheets.TryGetValue(layer, out var sheet)) sheets[layer] = sheet = new(face, layer, size, size, Color.Clear);
        // Set for each item, null included, or a shared sheet would still use the mask of the item
        // before.
        sheet.CurrentPaintMask = new(how.paintMaskPath == "" ? null : ResourceManager.Load<Picture>(how.paintMaskPath));
        sheet.CurrentPattern = new(picture, FillMode.CanvasArea);
        sheet.CurrentBrush = new(picture, new(size), Color.FromBytes(128, 128, 128));
        sheet.SetCurrentCanvasLayer(how.paintLayerId);
        sheet.Paint(new(0.5f));
        sheet.PaintEnd();
    }
}
