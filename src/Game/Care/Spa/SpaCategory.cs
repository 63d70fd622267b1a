namespace Game;

/// <summary>The eight treatments. The swab is the second tool of the pimples, never a treatment of its own.</summary>
public enum SpaCategory { None, Cleanser, Mask, Pimple, Nosestrip, Steam, Pouch, Concealer, Perfume, PimpleSwab = 20 }

public static class SpaCategoryExtensions
{
    public static readonly SpaCategory[] All =
        [SpaCategory.Cleanser, SpaCategory.Mask, SpaCategory.Pimple, SpaCategory.Nosestrip, SpaCategory.Steam, SpaCategory.Pouch, SpaCategory.Concealer, SpaCategory.Perfume];

    /// <summary>Its tools, its picture in the list, and what it takes off her face.</summary>
    static readonly (string Plant, string Sprite, string Mask)[] steps =
    [
        ("",                    "null",                       ""),
        ("spa_plant/cleaner",   "spa_category/spa_cleanser",  "Spa/cleanser_002"),
        ("spa_plant/mask",      "spa_category/spa_mask",      "Spa/mask_004"),
        ("spa_plant/pimple",    "spa_category/spa_pimple",    ""),
        ("spa_plant/nosestrip", "spa_category/spa_nosestrip", "Spa/noseStrip_001"),
        ("spa_plant/steam",     "spa_category/spa_steam",     "Spa/steam_001"),
        ("spa_plant/pouch",     "spa_category/spa_pouch",     "Spa/pouch_001"),
        ("spa_plant/concealer", "spa_category/spa_concealer", "Spa/concealer"),
        ("spa_plant/perfume",   "spa_category/spa_perfume",   ""),
    ];

    static (string Plant, string Sprite, string Mask) Row(SpaCategory step) => steps[step is >= SpaCategory.Cleanser and <= SpaCategory.Perfume ? (int)step : 0];

    public static string GetPlantName(this SpaCategory step) => Row(step).Plant;
    public static string GetSpriteName_Normal(this SpaCategory step) => Row(step).Sprite;
    public static string GetMaskName(this SpaCategory step) => Row(step).Mask;

    /// <summary>The treatment that follows in the list. After the last one it stays chosen.</summary>
    public static SpaCategory GetNext(this SpaCategory step) => step switch
    {
        SpaCategory.Perfume => step,
        >= SpaCategory.Cleanser and < SpaCategory.Perfume => step + 1,
        _ => SpaCategory.None,
    };

    /// <summary>The layer in the paint kits that belongs to a treatment.</summary>
    public static int GetPaintLayer(this SpaCategory step) => (int)step + 300;
}
