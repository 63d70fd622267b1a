/*
 * Describes the game's make-up to whoever paints it: which sheet of her face and which canvas
 * layer each kind goes to, how it is put on, and which items there are. Two tables, joined only by
 * their category, hold this: one row says how a kind is applied, the other how many items it has
 * and where their pictures lie. The kinds are ready at once, while the items of a kind are built
 * from its row when they are first asked for and then kept. A new kind needs a row in both tables.
 */
using static Game.VimoMakeupCategory;
using Layer = Game.VimoMakeupPaintLayer;

namespace Game;

/// <summary>All the make-up of the game. Its paints lie in two sheets over her face: higher canvas layers cover lower ones.</summary>
public sealed class GameMakeupFaceData : IVimoMakeupData
{
    /// <summary>
    /// Eyebrows and eye colours share this one object, in every instance of the class, so a change
    /// to it would reach both.
    /// </summary>
    static readonly VimoMakeupCategoryPaintData_ChangeTexture swapped = new();

    /// <summary>Make-up that is put on with a brush. Most of it shows with the first stroke; only powder, which has little `strength`, is
    /// rubbed in.</summary>
    static VimoMakeupCategoryPaintData_PaintTexture Brushed(string mask, float size, int canvasLayer, float strength) => new()
    {
        paintMaskPath = mask == "" ? "" : $"mask/{mask}_mask",
        paintBrushPath = "brush/brush",
        BrushSize = new(size),
        paintLayerId = canvasLayer,
        Strength = strength,
        faceToCameraWhenPaint = true,
    };

    /// <summary>
    /// The type of `how` decides whether a kind is painted with a brush or has its texture changed.
    /// </summary>
    static VimoMakeupCategoryData Row(VimoMakeupCategory category, string icon, string chosenIcon, Layer layer, VimoMakeupCategoryPaintData how) => new()
    {
        Category = category,
        m_IconNormalPath = $"Sprite/Category/{icon}",
        m_IconSelectedPath = $"Sprite/Category/{chosenIcon}",
        PaintLayer = layer,
        PaintData = how,
    };

    /// <summary>
    /// Canvas layers count within one sheet: on Head_Layer1 the flags (2) cover face paintings (1),
    /// which cover powder and lip colours (0). MakeupRoleControl saves only layers 0 to 2 of a
    /// sheet, so a layer 3 would be lost when her make-up is kept.
    /// </summary>
    readonly VimoMakeupCategoryData[] categories =
    [
        Row(Eyebrow,   "icon_eyebrows",        "icon_eyebrows_xz",    Layer.EyeBrow,     swapped),
        Row(Grease,    "ico_grease_normal",    "ico_grease_focus",    Layer.Head_Layer1, Brushed("cheekv",    48, 2, 0.85f)),
        Row(Eyeshadow, "ico_eyeshadow_normal", "ico_eyeshadow_focus", Layer.Head_Layer2, Brushed("Eyeshadow", 60, 0, 0.45f)),
        Row(Eyeline,   "ico_eyeliner_normal",  "ico_eyeliner_focus",  Layer.Head_Layer2, Brushed("Eyeline",   48, 1, 0.85f)),
        Row(Eyelash,   "ico_eyelash_normal",   "ico_eyelash_focus",   Layer.EyeLash,     Brushed("Eyelash",   60, 0, 1.00f)),
        Row(Eyecolor,  "icon_coloreye",        "icon_coloreye_xz",    Layer.Eye,         swapped),
        Row(Lipstick,  "ico_lipstick_normal",  "ico_lipstick_focus",  Layer.Head_Layer1, Brushed("lipstick",  60, 0, 0.60f)),
        Row(Lipgloss,  "ico_lipgloss_normal",  "ico_lipgloss_focus",  Layer.Head_Layer1, Brushed("lipgloss",  60, 0, 0.60f)),
        Row(Cheek,     "ico_cheek_normal",     "ico_cheek_focus",     Layer.Head_Layer1, Brushed("cheek",     48, 0, 0.45f)),
        Row(Painting,  "ico_painting_normal",  "ico_painting_focus",  Layer.Head_Layer1, Brushed("",          60, 1, 0.85f)),
    ];

    /// <summary>How many things there are of each kind, and their pictures; {0} is an item's number.</summary>
    static readonly (VimoMakeupCategory Category, int Count, string[] Icons, string Texture)[] items =
    [
        (Cheek,     10, ["Sprite/cheek/cheek_{0}", "Sprite/cheek/cheek_{0}_t"],                      "texture/cheek/cheek_{0}"),
        (Lipgloss,  16, ["Sprite/lipgloss/lipgloss_{0}", "Sprite/lipgloss/lipgloss_{0}_t"],          "texture/lipgloss/lipgloss_{0}"),
        (Lipstick,  16, ["Sprite/lipstick/lipstick_{0}", "Sprite/lipstick/lipstick_{0}_t"],          "texture/lipstick/lipstick_{0}"),
        (Painting,  11, ["Sprite/painting/painting_{0}", "Sprite/painting/makeup_painting_brush"],   "texture/painting/painting_{0}"),
        (Grease,     8, ["Sprite/grease/grease_{0}", "Sprite/grease/makeup_grease_brush"],           "texture/grease/grease_{0}"),
        (Eyebrow,   16, ["Sprite/eyebrow/eyebrow_{0}"],                                              "texture/eyebrow/eyebrow_{0}"),
        (Eyecolor,  12, ["Sprite/eyecolor/coloreye_{0}"],                                            "texture/eye/eye_{0}"),
        (Eyelash,   12, ["Sprite/eyelash/eyelash_{0}", "Sprite/eyelash/eyelash_brush_{0}"],          "texture/eyelash/eyelash_{0}"),
        (Eyeline,   10, ["Sprite/eyeline/eyeline_{0}", "Sprite/eyeline/eyeline_{0}_t"],              "texture/eyeline/eyeline_{0}"),
        (Eyeshadow, 16, ["Sprite/eyeshadow/eyeshadow_{0}", "Sprite/eyeshadow/eyeshadow_{0}_t"],      "texture/eyeshadow/eyeshadow_{0}"),
    ];

    /// <summary>
    /// Filled by GetItemList, one entry for each kind that was asked for; later calls get the same
    /// array and the same items.
    /// </summary>
    readonly Dictionary<VimoMakeupCategory, VimoMakeupItemData[]> lists = [];

    public IReadOnlyList<VimoMakeupCategoryData> GetCategoryList() => categories;
    /// <summary>
    /// Null for a kind that has no row.
    /// </summary>
    public VimoMakeupCategoryData? GetCategoryData(VimoMakeupCategory category) => Array.Find(categories, row => row.Category == category);

    public IReadOnlyList<VimoMakeupItemData>? GetItemList(VimoMakeupCategory category)
    {
        if (lists.TryGetValue(category, out var known)) return known;
        var row = Array.Find(items, row => row.Category == category);
        // The rows are value tuples, so a search that finds nothing gives one full of defaults,
        // with a Count of 0, and not null. Nothing is noted for such a kind.
        if (row.Count == 0) return null;
        return lists[category] = [.. Enumerable.Range(0, row.Count).Select(index => Item(row.Category, index, row.Icons, row.Texture))];
    }

    /// <summary>
    /// Index 6 of Painting, for example, gets the number 007, the id painting_007 and the texture
    /// texture/painting/painting_007, and is hidden by Grease. An icon path without {0}, such as
    /// that of the painting brush, stays the same for all items of its kind.
    /// </summary>
    static VimoMakeupItemData Item(VimoMakeupCategory category, int index, string[] icons, string texture)
    {
        // Indices count from 0 but the picture files from 001, always with three digits.
        var number = $"{index + 1:D3}";
        return new()
        {
            Category = category,
            m_Index = index,
            // Only face paintings can be won.
            m_id = category == Painting ? $"painting_{number}" : "",
            // Powder, roses and hearts lie on her cheeks, below the flags.
            HiddenBy = category == Cheek || category == Painting && index is 6 or 7 ? Grease : null,
            m_TexturePath = string.Format(texture, number),
            m_IconPaths = [.. icons.Select(icon => string.Format(icon, number))],
        };
    }

    /// <summary>
    /// These names must match the properties in MakeupRoleControl, which finds the painted sheets
    /// by them when it saves and takes up layers. It takes an empty name for the lashes, and lays
    /// her own lashes under them.
    /// </summary>
    public string GetMaterialProperty(VimoMakeupPaintLayer layer) => layer switch
    {
        Layer.Head_Layer1 => "_LayerTex1",
        Layer.Head_Layer2 => "_LayerTex2",
        _ => "",
    };
}
