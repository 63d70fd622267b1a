namespace Game;

/// <summary>The colours of a cover. They come from what she wears, so that she stands out from any wall.</summary>
public sealed record CoverColors(Color Light, Color Ground, Color Deep, Color Strong, Color Ink, Color Title)
{
    static readonly Tone[] grounds =
    [
        new(0.80f, 0.115f, 5),    // pink
        new(0.83f, 0.105f, 42),   // coral
        new(0.90f, 0.125f, 92),   // sun
        new(0.87f, 0.095f, 168),  // mint
        new(0.81f, 0.095f, 232),  // sky
        new(0.76f, 0.105f, 302),  // lilac
    ];

    const int Sun = 2, Mint = 3;

    static readonly Color gold = Color.Hex("#FFC62E");

    /// <summary>Colours for a cover beside clothes of this hue: neither the same colour again nor its harsh opposite. Choice 0 suits them
    /// best.</summary>
    public static CoverColors Beside(float hue, int choice)
    {
        var allowed = Enumerable.Range(0, grounds.Length).Where(i => Tone.Apart(grounds[i].Hue, hue) is >= 58 and <= 152)
            .OrderBy(i => MathF.Abs(Tone.Apart(grounds[i].Hue, hue) - 105)).ToList();
        var chosen = allowed[choice % allowed.Count];
        var ground = grounds[chosen];
        var warm = chosen is Sun or Mint;
        var strong = StrongOf(hue);
        return new(
            Light: (ground with { Light = ground.Light + 0.13f, Strength = ground.Strength * 0.42f }).Color,
            Ground: ground.Color,
            Deep: new Tone(ground.Light - (warm ? 0.07f : 0.13f), ground.Strength * 1.32f, ground.Hue - (chosen == Sun ? 22 : 14)).Color,
            Strong: strong,
            Ink: new Tone(0.32f, 0.12f, hue).Color,
            Title: warm ? BehindHer(strong) : Color.White);
    }

    /// <summary>The colours of an evening, which suit any clothes.</summary>
    public static CoverColors AtNight(float hue)
    {
        var night = Tone.Apart(hue, 295) < 25 ? 245f : 295;
        return new(
            Light: new Tone(0.84f, 0.11f, night).Color,
            Ground: new Tone(0.42f, 0.15f, night).Color,
            Deep: new Tone(0.27f, 0.12f, night).Color,
            Strong: StrongOf(hue),
            Ink: Color.White,
            Title: gold);
    }

    /// <summary>The colour of letters behind her head: darker than what she wears, or a bow of the same colour would be lost in them.</summary>
    public static Color BehindHer(Color strong) => new Tone(0.5f, 0.19f, Tone.Of(strong).Hue).Color;

    /// <summary>The strong colour of this hue. Dark yellow would be mustard, so it turns to orange.</summary>
    static Color StrongOf(float hue) => Tone.Apart(hue, 92) < 28 ? new Tone(0.71f, 0.18f, 52).Color : new Tone(0.63f, 0.225f, hue).Color;

    /// <summary>The colour that is seen most in a picture of clothes. Greys don't count, nor does skin that shows between them.</summary>
    public static float? HueOf(Picture clothes)
    {
        const int bins = 24;
        var found = new float[bins];
        foreach (var pixel in clothes.Pixels)
        {
            if (pixel >> 24 < 200) continue;
            var tone = Tone.Of(Color.Unpack(pixel));
            if (tone.Strength < 0.05f || tone.Strength < 0.12f && tone.Hue is > 20 and < 80) continue;
            found[(int)(tone.Hue / 360 * bins) % bins] += tone.Strength;
        }
        float Around(int bin) => found[bin] + 0.6f * (found[(bin + 1) % bins] + found[(bin + bins - 1) % bins]);
        var best = Enumerable.Range(0, bins).MaxBy(Around);
        return found[best] > 0 ? (best + 0.5f) * 360 / bins : null;
    }
}
