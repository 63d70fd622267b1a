namespace Game;

/// <summary>A rival comes in the colours of her country: read from its flag, and laid over whatever suit she wears.</summary>
public static class TeamColors
{
    const float Alike = 0.30f, Apart = 0.45f, LeastShare = 0.035f;

    /// <summary>How much of her skin one sees through mesh.</summary>
    const float Sheer = 0.35f;

    static readonly Color gold = Color.Hex("#FFC94A"), night = Color.Hex("#2A1848"), navy = Color.Hex("#26346E"), white = Color.Hex("#F1EEF8");

    /// <summary>The colours of each flag, the strongest first.</summary>
    static readonly Dictionary<string, Color[]> flags = [];

    static TeamColors() => Stage.Emptied += flags.Clear;

    /// <summary>A country's colours for the suit, its pattern and its edges.</summary>
    public static (Color Suit, Color Pattern, Color Edge) Of(string flag)
    {
        var colors = ColorsOf(flag);
        if (colors.Length == 0) return (Color.Hex("#6A2BD9"), gold, Color.White);
        var suit = colors[0];
        var others = Array.FindAll(colors, color => Distance(color, suit) > Apart);
        var pattern = others.Length > 0 ? others[0] : gold;
        var edge = others.Length > 1 ? others[1] : Distance(suit, gold) > Apart ? gold : night;
        // So much white would look like underwear.
        if (IsWhite(pattern)) (pattern, edge) = (Mix(suit, night, 0.45f), pattern);
        return (IsWhite(suit) ? Mix(pattern, night, 0.2f) : suit, pattern, edge);
    }

    static Color[] ColorsOf(string flag)
    {
        if (flags.TryGetValue(flag, out var colors)) return colors;
        return flags[flag] = ResourceManager.Load<Picture>(flag) is not { } picture ? []
            : [.. ColorsIn(picture.Copy()).OrderByDescending(one => MathF.Sqrt(one.Share) * (0.25f + Purity(one.Color))).Select(one => one.Color)];
    }

    /// <summary>The flag's next colour that is neither white nor like the suit. Many flags have none: dark blue goes with them all.</summary>
    static Color Other(string flag, Color suit) => ColorsOf(flag).Where(color => !IsWhite(color) && Distance(color, suit) > Apart).Append(navy).First();

    /// <summary>Whether the suits of two countries look alike from afar.</summary>
    public static bool AreAlike(string flag, string other) => Distance(Of(flag).Suit, Of(other).Suit) < Apart;

    public static void Dye(VimoRoleEntity girl, string flag)
    {
        var colors = Of(flag);
        Dye("dress", colors);
        // Sleeves of fine mesh let her skin show through.
        foreach (var mesh in girl.Dress.GetDressItemsByCategory("dress").SelectMany(set => set.ItemRenderers).SelectMany(renderer => renderer.Materials).Where(material => material.Name == "leotards mesh"))
            (mesh.MainTexture, mesh.Color) = (null, Mix(colors.Suit, mesh.Color, Sheer));
        // What she wears over the suit and on her feet came by chance. In another colour of her flag, and dull, it goes with the suit.
        var other = Other(flag, colors.Suit);
        Dye("bottom", (other, Deeper(other, 0.5f), Color.White), dull: true);
        // Long legs end in white. Below a skirt socks are as the skirt is.
        var onFeet = girl.Dress.GetDressItemsByCategory("bottom").Exists(set => set.ItemHolder.id.StartsWith("tight", StringComparison.Ordinal)) ? white : other;
        Dye("sock", (onFeet, colors.Suit, colors.Suit), dull: true);

        void Dye(string kind, (Color Suit, Color Pattern, Color Edge) tones, bool dull = false)
        {
            foreach (var shared in girl.Dress.GetDressItemsByCategory(kind).SelectMany(set => set.ItemRenderers).SelectMany(renderer => renderer.Materials)
                         .Where(material => material.Name is "cloth" or "tulle").GroupBy(material => material.MainTexture))
                if (shared.Key is Picture cloth && Dyed(cloth, tones, dull ? 0 : 0.35f) is var dyed)
                    foreach (var material in shared)
                    {
                        material.MainTexture = dyed;
                        if (!dull) continue;
                        material.Set("_Highlight", 0.03f);
                        material.Set("_Tightness", 14);
                    }
        }
    }

    /// <summary>What is most of the cloth becomes the first colour, what differs most from it the second; stones and white lines become the
    /// edge's, with so much white.</summary>
    static Picture Dyed(Picture cloth, (Color Suit, Color Pattern, Color Edge) colors, float white)
    {
        var result = cloth.Copy();
        var own = ColorsIn(result).Where(one => !IsWhite(one.Color)).OrderByDescending(one => one.Share).ToList();
        var first = own.Count > 0 ? own[0].Color : Color.White;
        var second = own.Count > 1 ? own.Skip(1).MaxBy(one => Distance(one.Color, first) * MathF.Sqrt(one.Share)).Color : Color.White;
        // So many shades are enough, and each is worked out once.
        var table = new uint[1 << 15];
        var pixels = result.Pixels;
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            var shade = pixel >> 3 & 0x1F | (pixel >> 11 & 0x1F) << 5 | (pixel >> 19 & 0x1F) << 10;
            if (table[shade] == 0) table[shade] = Shade(new((shade & 31) / 31f, (shade >> 5 & 31) / 31f, (shade >> 10) / 31f)).Packed | 0xFF000000;
            // Its alpha is how high the cloth lies.
            pixels[i] = table[shade] & 0xFFFFFF | pixel & 0xFF000000;
        }
        return result;

        Color Shade(Color was)
        {
            if (IsWhite(was)) return Mix(colors.Edge, Color.White, white);
            float toFirst = Distance(was, first), toSecond = Distance(was, second);
            var share = Math.Clamp((toFirst / MathF.Max(toFirst + toSecond, 0.001f) - 0.32f) / 0.36f, 0, 1);
            return Mix(colors.Suit, colors.Pattern, share * share * (3 - 2 * share));
        }
    }

    /// <summary>The few colours of a picture, each with its share. Similar ones count as one.</summary>
    static List<(Color Color, float Share)> ColorsIn(Picture picture)
    {
        const int samples = 48;
        var found = new List<(Color Color, float Count)>();
        var all = 0f;
        for (var y = 0; y < samples; y++)
            for (var x = 0; x < samples; x++)
            {
                var pixel = picture[(2 * x + 1) * picture.Width / (2 * samples), (2 * y + 1) * picture.Height / (2 * samples)];
                if (pixel >> 24 == 0) continue;
                all++;
                var color = new Color((pixel & 255) / 255f, (pixel >> 8 & 255) / 255f, (pixel >> 16 & 255) / 255f);
                var like = found.FindIndex(one => Distance(one.Color, color) < Alike);
                if (like < 0) found.Add((color, 1));
                else found[like] = (Mix(found[like].Color, color, 1 / (found[like].Count + 1)), found[like].Count + 1);
            }
        return [.. found.Where(one => one.Count >= LeastShare * all).Select(one => (one.Color, one.Count / all)).DefaultIfEmpty((Color.White, 1))];
    }

    static float Distance(Color a, Color b) => new Vector3(a.R - b.R, a.G - b.G, a.B - b.B).Length();
    static float Purity(Color color) => MathF.Max(color.R, MathF.Max(color.G, color.B)) - MathF.Min(color.R, MathF.Min(color.G, color.B));
    static bool IsWhite(Color color) => MathF.Min(color.R, MathF.Min(color.G, color.B)) > 0.80f;

    /// <summary>Darker and purer: with night over it yellow would turn to mud.</summary>
    static Color Deeper(Color color, float by)
    {
        float Channel(float value) => MathF.Pow(value, 1 + 2 * by) * (1 - 0.35f * by);
        return new(Channel(color.R), Channel(color.G), Channel(color.B));
    }

    static Color Mix(Color a, Color b, float share) => new(float.Lerp(a.R, b.R, share), float.Lerp(a.G, b.G, share), float.Lerp(a.B, b.B, share));
}
