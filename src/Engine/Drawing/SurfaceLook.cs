namespace Engine;

/// <summary>A material's properties as the surface shader wants them, worked out once after each change.</summary>
sealed class SurfaceLook
{
    /// <summary>What the shader has to do; it asks for these words in capitals.</summary>
    [Flags]
    public enum Feature
    {
        None      = 0,
        Skinned   = 1 << 0,  // moved by bones
        Flat      = 1 << 1,  // no light falls on it: it was painted with its own
        Layers    = 1 << 2,  // up to two more pictures lie on the first
        Hair      = 1 << 3,  // dyed
        Dissolves = 1 << 4,  // comes or goes in specks
        Shaded    = 1 << 5,  // the shadow that she throws on herself
        Depth     = 1 << 6,  // only distances, as a light sees them
        Show      = 1 << 7,  // the coloured lamps of a show
        Strands   = 1 << 8,  // shines along its strands, dry or wet
        Woven     = 1 << 9,  // folds, a glow, and down at its outline
        Relief    = 1 << 10, // the picture also says how high each point lies
        Growing   = 1 << 11, // clothes that come or go, up to a golden line
        Glossy    = 1 << 12, // the room is mirrored in it: lacquer, gold, pearls, stones
        Outdoors  = 1 << 13, // wind and evening
        Sea       = 1 << 14, // waves
        Mirroring = 1 << 15, // a mirror's glass
        Sliced    = 1 << 16, // only what lies between two planes
    }

    /// <summary>How light plays on each kind of surface. Highlight: strength and tightness towards the sun, strength of the
    /// one from behind. Wrap: how far sunlight reaches round, for red, green and blue. Woven things also have folds so deep
    /// (metres), a glow in their own colour where light falls straight on them, and soft down that shows at their outline.</summary>
    readonly record struct Finish(float Highlight, float Tightness, float Behind, Vector3 Wrap, Vector3 Rim, float Skin = 0, float Open = 0, float Folds = 0, float Glow = 0, float Down = 0);

    static readonly Vector3 evenly = new(0.35f), rim = new(0.13f, 0.115f, 0.15f);

    static readonly Dictionary<string, Finish> finishes = new()
    {
        ["skin"]  = new(0.055f, 30, 0.07f, new(0.75f, 0.55f, 0.50f), new(0.10f, 0.06f, 0.06f), Skin: 1),
        ["cloth"] = new(0.06f,  24, 0.10f, evenly, rim * 0.6f),
        ["hair"]  = new(0.00f,  40, 0.10f, evenly, rim * 0.3f),
        ["eye"]   = new(0.05f,  90, 0.00f, evenly, new(0.02f), Open: 0.5f),
        ["metal"] = new(0.30f,  40, 0.60f, evenly, rim * 1.5f),
        ["plain"] = new(0.05f,  24, 0.10f, evenly, rim * 0.7f),

        ["satin"]   = new(0.26f,  38, 0.20f, evenly,     rim,         Folds: 0.0006f, Glow: 0.60f),
        ["cotton"]  = new(0.020f, 10, 0.06f, new(0.45f), rim * 0.35f, Folds: 0.0030f, Down: 0.35f),
        ["denim"]   = new(0.022f,  9, 0.04f, new(0.25f), rim * 0.25f, Folds: 0.0034f, Down: 0.15f),
        ["knit"]    = new(0.015f,  8, 0.04f, new(0.50f), rim * 0.35f, Folds: 0.0034f, Down: 0.60f),
        ["terry"]   = new(0.010f,  8, 0.04f, new(0.60f), rim * 0.35f, Folds: 0.0004f, Down: 0.60f),
        ["leather"] = new(0.16f,  26, 0.14f, new(0.30f), rim * 0.60f, Folds: 0.0010f),
        ["net"]     = new(0.010f,  8, 0.00f, new(0.95f), rim * 0.10f, Down: 0.10f),
    };

    public readonly int Version;
    public readonly Feature Features;
    public readonly int Queue;
    public readonly bool Blended, TwoSided, Glows, Hidden, Polished, Fades, IsNet;
    public readonly Texture? Main, First, Second, Evening, Reflection;
    public readonly Vector2 Wet;
    public readonly bool Turns;

    /// <summary>Four numbers each; the shader has a name for every one.</summary>
    public readonly Vector4 Color, Shine, Wrap, Rim, Hair, Layers, Dissolve, Cloth, Growing, Gloss;

    /// <summary>Whether it has any of these. Asked a dozen times for each thing that is drawn; HasFlag would make garbage until it has been
    /// compiled for good.</summary>
    public bool Has(Feature any) => (Features & any) != 0;

    public SurfaceLook(Material material)
    {
        Version = material.Version;
        Main = material.GetTexture("_MainTex");
        Color = material.Color.Vector;
        Hidden = Color.W <= 0 && material.Kind is not ("baked" or "outdoors");
        Polished = material.GetNumber("_Mirror") > 0;
        Queue = material.Queue ?? (Polished ? DrawList.Blended : Color.W < 1 || material.Glows ? 3000 : 2000);
        Blended = Queue >= DrawList.Blended || material.GetNumber("_ALPHATEST_ON") > 0;
        Fades = material.Queue is null && !Polished && !material.Glows && Color.W is > 0 and < 1;
        (TwoSided, Glows) = (material.TwoSided || material.Kind == "lash", material.Glows);

        Reflection = material.GetTexture("_Ref");
        if (Reflection != null) Features |= Feature.Mirroring;

        if (material.Kind is "unlit" or "baked" or "lash" or "outdoors" or "sea")
        {
            Features |= Feature.Flat;
            Shine = new(material.Kind == "lash" ? 0.8f : 1, material.Kind is "unlit" or "lash" || material.Glows ? 0 : 1, 0, material.GetNumber("_Mirror"));
            if (material.Kind is "outdoors" or "sea") Features |= Feature.Outdoors;
            if (material.Kind == "sea") Features |= Feature.Sea;
            Evening = material.GetTexture("_EveningTex");
            Turns = material.GetNumber("_Turns") > 0;
        }
        else
        {
            var finish = FinishOf(material);
            if (material.Kind == "eye") Color *= new Vector4(1.05f, 1.086f, 1.04f, 1);
            Shine = new(material.GetNumber("_Highlight", finish.Highlight), material.GetNumber("_Tightness", finish.Tightness), finish.Behind, 0);
            if (material.Kind == "skin") Glow(ref Color, ref Shine);
            if (material.Kind == "hair")
            {
                Features |= Feature.Strands;
                Wet = new(material.GetNumber("_Wet"), material.GetNumber("_Running"));
            }
            Wrap = new(finish.Wrap, finish.Skin);
            // Down takes the place of the hard white seam of light.
            Rim = new(finish.Rim * (1 - finish.Down / 2), finish.Open);
            if (finish.Folds > 0 || finish.Down > 0) Features |= Feature.Woven;
            if (material.GetNumber("_Relief") > 0) Features |= Feature.Relief;
            Cloth = new(finish.Folds, finish.Glow, finish.Down, material.GetNumber("_Relief"));
            IsNet = material.Kind == "net";
            if (Engine.Gloss.Of(material.GetNumber("_Stones") > 0 ? "stones" : material.Kind) is { } gloss)
            {
                Features |= Feature.Glossy;
                Gloss = gloss;
            }
        }

        First = material.GetTexture("_LayerTex1") ?? material.GetTexture("_DetailTex1");
        Second = material.GetTexture("_LayerTex2");
        var secondByFirst = Second is null;
        Second ??= material.GetTexture("_DetailTex2");
        if (First is not null || Second is not null)
        {
            Features |= Feature.Layers;
            Layers = new(First is null ? 0 : material.GetNumber("_DetailTex1Factor", 1), Second is null ? 0 : 1, secondByFirst ? 0 : 1, 0);
        }

        if (material.Has("_Hue"))
        {
            Features |= Feature.Hair;
            Hair = Dye(material);
        }

        var (cut, reverted) = (material.GetNumber("_Cutoff"), material.GetNumber("_Revert") > 0.5f);
        if (reverted ? cut < 1 : cut > 0)
        {
            Features |= Feature.Dissolves;
            Dissolve = new(Math.Clamp(cut, 0, 1), reverted ? 1 : 0, material.GetNumber("_FrontFrom"), material.GetNumber("_FrontOver"));
            Hidden |= reverted ? cut <= 0 : cut >= 1;
        }

        if (material.GetNumber("_Grown") > 0)
        {
            Features |= Feature.Growing;
            Growing = new(material.GetNumber("_Grown"), material.GetNumber("_Leaving") > 0 ? -1 : 1, material.GetNumber("_Billow"), 0);
        }
    }

    static readonly HashSet<string> unknown = [];

    static Finish FinishOf(Material material)
    {
        if (finishes.TryGetValue(material.Kind, out var finish)) return finish;
        if (Engine.Gloss.Of(material.Kind) is null && unknown.Add(material.Kind)) Log.Error($"Nobody knows how \"{material.Kind}\" looks, the kind of {material}: it is shown as plain.");
        return finishes["plain"];
    }

    /// <summary>Light comes out of skin warmer than it went in; on tans that would be orange. Dark skin throws back more of it.</summary>
    static void Glow(ref Vector4 color, ref Vector4 shine)
    {
        static float Soft(float at) => Math.Clamp(at, 0, 1) is var t ? t * t * (3 - 2 * t) : 0;
        var tan = Soft((0.70f - color.Z / Math.Max(color.X, 0.01f)) / 0.32f);
        var dark = Soft((0.85f - color.X) / 0.47f);
        var light = Vector3.Lerp(new(1, 0.91f, 0.84f), new(1, 1.05f, 1.18f), tan) * (Vector3.One + new Vector3(0.75f, 0.50f, 0.26f) * dark);
        color *= new Vector4(Vector3.SquareRoot(light), 1);
        shine.X *= 1 + 0.35f * dark;
    }

    // The ordinary brown hair has about these; the dye changes them and the strands keep their differences.
    const float UsualSaturation = 0.87f, UsualLight = 0.6f;

    /// <summary>The colour of dyed hair with its darkness in it, squared as the shader counts.</summary>
    static Vector4 Dye(Material material)
    {
        var saturation = Math.Clamp(UsualSaturation * material.GetNumber("_SaturRatio", 1) + material.GetNumber("_SaturAdd"), 0, 1);
        if (material.GetNumber("_SaturMin") is < 1 and var least) saturation = Math.Max(saturation, least);
        var light = Math.Max(0.009f, Math.Min(material.GetNumber("_LightMax", 1), UsualLight * material.GetNumber("_LightRatio", 1) + material.GetNumber("_LightAdd")));
        light /= 1 + 1.4f * light;
        var hue = material.GetColor("_Hue").Vector;
        var shade = Vector4.Lerp(Vector4.One, hue * hue, saturation);
        return new(shade.X * light, shade.Y * light, shade.Z * light, 1);
    }
}
