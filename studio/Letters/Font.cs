using HarfBuzzSharp;
using SkiaSharp;
using Studio.Brush;

namespace Studio.Letters;

/// <summary>A font that letters are baked from. Beside the Latin one all of them shall look equally large and equally bold:
/// Scale is the size that does it, Bolder what every edge moves outwards, in text sizes.</summary>
sealed record Font(string Package, string Version, string File, float Scale, float Bolder = 0)
{
    public static readonly Font
        Latin = new("baloo-2", "0.4.2", "800ExtraBold/Baloo2_800ExtraBold.ttf", 1),
        Rounded = new("m-plus-rounded-1c", "0.4.4", "900Black/MPLUSRounded1c_900Black.ttf", 0.87f),
        Korean = new("jua", "0.4.1", "400Regular/Jua_400Regular.ttf", 0.92f, Bolder: 0.012f),
        Chinese = new("noto-sans-sc", "0.4.3", "900Black/NotoSansSC_900Black.ttf", 0.87f),
        // Taiwan writes some signs in other forms.
        Taiwanese = new("noto-sans-tc", "0.4.3", "900Black/NotoSansTC_900Black.ttf", 0.87f),
        Hebrew = new("fredoka", "0.4.1", "700Bold/Fredoka_700Bold.ttf", 1, Bolder: 0.01f),
        Arabic = new("baloo-bhaijaan-2", "0.4.2", "800ExtraBold/BalooBhaijaan2_800ExtraBold.ttf", 1),
        Emoji = new("noto-emoji", "0.4.7", "700Bold/NotoEmoji_700Bold.ttf", 0.8f),
        Kufi = new("reem-kufi", "0.4.2", "700Bold/ReemKufi_700Bold.ttf", 1),
        Thuluth = new("amiri", "0.4.1", "700Bold/Amiri_700Bold.ttf", 1);

    /// <summary>The package in which the font lies. It is only fetched when letters are baked: players get the pictures.</summary>
    NpmPackage Home => new($"@expo-google-fonts/{Package}", Version);

    public string FontFile => Home.Find(File);
    public string Licence => System.IO.File.ReadAllText(Home.Find("LICENSE_FONT"));

    public SKTypeface Open() => SKTypeface.FromFile(FontFile) ?? throw new FileNotFoundException($"No font in {FontFile}");

    /// <summary>A text as a shape, its letters joined as its script asks, filling the given box.</summary>
    public SKPath Write(string text, float middleX, float middleY, float width, float height)
    {
        var shape = Shape(text).Outline;
        var ink = shape.TightBounds;
        return shape.Move(-ink.MidX, -ink.MidY).Scale(width / ink.Width, height / ink.Height).Move(middleX, middleY);
    }

    /// <summary>A text as a shape in the font's own units, from the pen's first place to where the next text would begin.</summary>
    public (SKPath Outline, float Advance) Shape(string text)
    {
        using var typeface = Open();
        using var outlines = new SKFont(typeface, typeface.UnitsPerEm) { Hinting = SKFontHinting.None };
        using var face = new Face(Blob.FromFile(FontFile), 0);
        using var shaper = new HarfBuzzSharp.Font(face);
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);

        using var written = new SKPathBuilder();
        float pen = 0;
        foreach (var (glyph, place) in buffer.GlyphInfos.Zip(buffer.GlyphPositions))
        {
            using var outline = outlines.GetGlyphPath((ushort)glyph.Codepoint);
            if (outline != null) written.AddPath(outline.Move(pen + place.XOffset, -place.YOffset));
            pen += place.XAdvance;
        }
        return (written.Detach(), pen);
    }
}
