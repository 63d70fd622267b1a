namespace Quorvel;

public enum ZRShaderRenderingMode { Opaque, Cutout, Transparent }

/// <summary>How a surface takes another colour.</summary>
public enum ZRShaderDiscolorMode { None, HslBlend, HueReplace }

/// <summary>The properties that belong to one thing that a surface can do. Materials know keywords as numbers above 0.</summary>
public abstract record ZRPropertyGroup(string MainName)
{
    /// <summary>Null while the material doesn't do it.</summary>
    public abstract string[]? GetEnabledSubNames(Material material);

    protected static bool IsOn(Material material, string keyword) => material.GetNumber(keyword) > 0;
}

public sealed record ZRTogglePropertyGroup(string MainName, string MainKeyword, string[]? SubNames = null) : ZRPropertyGroup(MainName)
{
    public override string[]? GetEnabledSubNames(Material material) => IsOn(material, MainKeyword) ? SubNames : null;
}

/// <summary>Of several ways the first that is switched on.</summary>
public sealed record ZRKeywordPropertyGroup(string MainName, OrderedDictionary<string, string[]> SubNames) : ZRPropertyGroup(MainName)
{
    public override string[]? GetEnabledSubNames(Material material) => SubNames.FirstOrDefault(way => IsOn(material, way.Key)).Value;
}

/// <summary>What a surface can do, and by which properties of its material.</summary>
public static class ZRShaderUtil
{
    //                                               main property   keyword              what belongs to it
    public static readonly ZRPropertyGroup
        AlphaTestPropertyGroup   = new ZRTogglePropertyGroup("",            "_ALPHATEST_ON",     ["_Cutoff"]),
        SpecularPropertyGroup    = new ZRTogglePropertyGroup("_Specular",   "_SPECULAR_ON",      ["_SpecColor", "_Shininess"]),
        ReflectionPropertyGroup  = new ZRTogglePropertyGroup("_Reflection", "_REFLECTION_ON",    ["_ReflectColor", "_ReflectCube"]),
        RimWrapPropertyGroup     = new ZRTogglePropertyGroup("_RimWrap",    "_RIM_WRAP_ON",      ["_RimColor", "_RimPower", "_WrapPower", "_LightPower"]),
        NormalmapPropertyGroup   = new ZRTogglePropertyGroup("_Normalmap",  "_NORMALMAP_ON",     ["_BumpMap"]),
        ToonmapPropertyGroup     = new ZRTogglePropertyGroup("_Toonmap",    "_TOONMAP_ON",       ["_ToonCube"]),
        BottomLayerPropertyGroup = new ZRTogglePropertyGroup("_BottomLayer", "_BOTTOM_LAYER_ON", ["_BottomTex"]),
        FogPropertyGroup         = new ZRTogglePropertyGroup("_Fog",        "_FOG_ON"),
        DiscolorPropertyGroup    = new ZRKeywordPropertyGroup("_Discolor", new()
        {
            ["_DISCOLOR_HSL_BLEND"]   = ["_Hue", "_Saturation", "_Lightness", "_MixingFactor"],
            ["_DISCOLOR_HUE_REPLACE"] = ["_HueColor", "_SaturMin", "_SaturRatio", "_SaturAdd", "_LightMax", "_LightRatio", "_LightAdd"],
        }),
        DecalLayerPropertyGroup  = new ZRKeywordPropertyGroup("_Decal", new()
        {
            ["_DECAL_LAYER_1"] = ["_DecalTex1", "_DecalTex1UV2"],
            ["_DECAL_LAYER_2"] = ["_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2"],
            ["_DECAL_LAYER_3"] = ["_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2", "_DecalTex3", "_DecalTex3UV2"],
        });

    /// <summary>Solid, with holes, or as glass. A queue of its own decides what is drawn before it.</summary>
    public static void SetupMaterialWithRenderingMode(Material material, ZRShaderRenderingMode renderingMode, int renderQueue = -1)
    {
        var (usual, holes, glass) = renderingMode switch
        {
            ZRShaderRenderingMode.Cutout      => (2450, 1, 0),
            ZRShaderRenderingMode.Transparent => (3000, 0, 1),
            _                                 => ((int?)null, 0, 0),
        };
        material.Queue = renderQueue >= 0 ? renderQueue : usual;
        material.Set("_ALPHATEST_ON", holes);
        material.Set("_ALPHABLEND_ON", glass);
    }
}

public enum VXShaderType { Transparent_Non, Transparent_Half, Transparent_All }

/// <summary>Decides how far one can look through the materials of a thing.</summary>
public static class VXShader
{
    public const string MainTexture = "_MainTex";

    /// <summary>For all renderers that share these materials.</summary>
    public static void Set(MeshRenderer? pRender, VXShaderType type)
    {
        if (pRender == null || !Enum.IsDefined(type)) return;
        foreach (var material in pRender.SharedMaterials)
            ZRShaderUtil.SetupMaterialWithRenderingMode(material, type == VXShaderType.Transparent_All ? ZRShaderRenderingMode.Cutout : ZRShaderRenderingMode.Transparent,
                // After everything else that can be seen through.
                type == VXShaderType.Transparent_Half ? 3100 : -1);
    }
}
