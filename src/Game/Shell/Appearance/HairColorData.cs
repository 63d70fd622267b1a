namespace Game;

/// <summary>A colour for hair: its hue, and how its saturation (least, times, plus) and light (most, times, plus) are changed.</summary>
public sealed record HairPaintingData(int index, float hue, Vector3 saturationFix, Vector3 lightFix, string particleColor, bool replaceHue = true);

/// <summary>The colours in which hair can be dyed.</summary>
public static class HairColorData
{
    static readonly Vector3 saturation = new(0, 1, 0.1f), light = new(2, 0.5f, 3);

    public static readonly HairPaintingData[] paintingDatas =
    [
        new( 1,   0, saturation,              light,                    "973D00", replaceHue: false),
        new( 2,  11, saturation,              light,                    "CD2A06"),
        new( 3,  26, saturation,              light,                    "8A5500"),
        new( 4,  36, new(1.1f, 1, -0.2f),     new(0.4f, 0.9f, -0.05f),  "816131"),
        new( 5,  80, saturation,              light,                    "5B7F13"),
        new( 6,  98, saturation,              light,                    "166E1B"),
        new( 7, 118, saturation,              light,                    "0CD606"),
        new( 8, 172, saturation,              light,                    "06D1B7"),
        new( 9, 192, saturation,              light,                    "065F76"),
        new(10, 214, saturation,              light,                    "0250BC"),
        new(11, 234, saturation,              light,                    "081ACF"),
        new(12, 259, saturation,              light,                    "4603CF"),
        new(13, 271, saturation,              light,                    "501BF4"),
        new(14, 291, saturation,              light,                    "C90DE7"),
        new(15, 316, saturation,              light,                    "790759"),
        new(16, 333, saturation,              light,                    "BF1038"),
        new(17, 348, saturation,              light,                    "DD072E"),
        new(18,  58, saturation,              light,                    "d9d636"),
        new(19, 241, new(1.1f, 0.06f, 0.01f), new(0.9f, 0.9f, 0.1f),    "cac9de"),
        new(20,  20, new(1.1f, 1, 0.01f),     new(0.1f, 0.5f, 0),       "491800"),
        new(21,  21, new(1.1f, 0.01f, 0.01f), new(0.01f, 0.5f, -0.26f), "000000"),
        new(22, 148, new(1.1f, 0.7f, 0.6f),   new(0.1f, 0.8f, -0.1f),   "00582F"),
    ];

    /// <summary>Colours count from 1. Null for any other number: the hair stays as it is.</summary>
    public static HairPaintingData? GetPaintData(int index) => index >= 1 && index <= paintingDatas.Length ? paintingDatas[index - 1] : null;

    /// <summary>The colour that hair gets from a dye. Only the first dye leaves it as it is.</summary>
    public static Color Dye(Color hair, HairPaintingData data)
    {
        if (!data.replaceHue) return hair;
        var dyed = VimoColorBlend.ReplaceHue(hair, data.hue / 359, data.saturationFix, data.lightFix);
        return new(Math.Clamp(dyed.R, 0, 1), Math.Clamp(dyed.G, 0, 1), Math.Clamp(dyed.B, 0, 1));
    }

    public static void SetHairMaterial(VimoRoleEntity role, int index)
    {
        if (role.Dress.GetDressItemsByCategory("hair").FirstOrDefault() is not { } hair || hair.ItemRenderers.FirstOrDefault() is not { } renderer || HairSalonRoleControl.IsPainted(role)) return;
        // The first is the colour in which hair is made: dyed hair is taken from the wardrobe again.
        if (index == 1 && renderer.SharedMaterials.Any(material => material.Has("_Hue"))) role.Dress.ResetDressItem([hair.ItemHolder.id]);
        else SetHairMaterial(renderer, GetPaintData(index));
    }

    public static void SetHairMaterial(MeshRenderer renderer, HairPaintingData? data)
    {
        if (data is null or { index: 1 } || renderer.Material is not { } material) return;
        material.Set("_Hue", Quorvel.ColorUtils.ColorFromHSV(data.hue * 360 / 359, 1, 1));
        material.Set("_SaturMin", data.saturationFix.X);
        material.Set("_SaturRatio", data.saturationFix.Y);
        material.Set("_SaturAdd", data.saturationFix.Z);
        material.Set("_LightMax", data.lightFix.X);
        material.Set("_LightRatio", data.lightFix.Y);
        material.Set("_LightAdd", data.lightFix.Z);
    }
}
