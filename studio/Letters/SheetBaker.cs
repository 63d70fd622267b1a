/*
 * Bakes signs of one font into a single sheet of distances, with the place and measures of each.
 * Signs chooses what to bake; Bake measures the outlines in parallel, packs them on shelves,
 * copies them into the sheet and, for the Latin font, adds the kerning that HarfBuzz reports. The
 * array `drawn` keeps the order of the list of signs throughout, so one index joins a sign, its
 * measures and its pixels.
 */
using System.Threading.Tasks;
using Engine;
using HarfBuzzSharp;
using SkiaSharp;

namespace Studio.Letters;

/// <summary>Turns signs of one font into a sheet.</summary>
static class SheetBaker
{
    /// <summary>Of the wanted signs those that the font has, and the `shaped` ones, which it only makes out of a text, such as joined
    /// letters.</summary>
    public static List<int> Signs(Font font, IEnumerable<int> wanted, IReadOnlyDictionary<int, string>? shaped = null)
    {
        // Glyph 0 is the font's mark for a missing sign. Shaped signs are added without that test;
        // none may also be among the wanted ones that were kept, since the dictionary at the end
        // of Bake throws on a double key.
        using var typeface = font.Open();
        using var outlines = new SKFont(typeface);
        return [.. wanted.Distinct().Order().Where(sign => outlines.GetGlyph(sign) != 0), .. shaped?.Keys.Order() ?? Enumerable.Empty<int>()];
    }

    /// <summary>`size` is the text size in pixels; outlines and glows may reach a fifth of it.
    /// Rare signs are stored smaller and in coarser steps: half the bytes, and still smooth.</summary>
    public static GlyphSheet Bake(Font font, List<int> signs, bool rare = false, IReadOnlyDictionary<int, string>? shaped = null)
    {
        var size = rare ? 32 : 48;
        // 10 pixels at size 48 and about 6.7 at 32: the same share of the text size.
        var spread = size * 10f / 48;
        using var typeface = font.Open();
        // At a text size of UnitsPerEm the outlines come in the font's own units, and `scale`
        // takes them to pixels: 48 / 1000 = 0.048 for 1000 units and a font scale of 1.
        using var outlines = new SKFont(typeface, typeface.UnitsPerEm) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        var scale = size * font.Scale / typeface.UnitsPerEm;

        var drawn = new (Glyph Glyph, byte[] Distances)[signs.Count];
        // A turn writes only its own place in `drawn`, so it doesn't matter which ends first.
        Parallel.For(0, signs.Count, at =>
        {
            var (path, advance) = shaped?.GetValueOrDefault(signs[at]) is { } text ? font.Shape(text) : One(outlines, signs[at]);
            // From font units to parts of the text size: 600 of 1000 units become 0.6 when the
            // font's scale is 1.
            advance *= scale / size;
            var outline = path == null ? null : new Outline(path, scale);
            if (outline == null || outline.Empty)
            {
                // A space has an advance but no lines. With no columns and rows it passes through
                // packing and copying without taking room.
                drawn[at] = (new Glyph(advance, 0, 0, 0, 0, 0, 0, 0, 0), []);
                return;
            }
            // Room for the spread on both sides, widened to whole pixels. From 2.3 to 20.1 with a
            // spread of 10, left is -8 and the right end 31, so there are 39 columns.
            int left = (int)MathF.Floor(outline.Low.X - spread), bottom = (int)MathF.Floor(outline.Low.Y - spread);
            int columns = (int)MathF.Ceiling(outline.High.X + spread) - left, rows = (int)MathF.Ceiling(outline.High.Y + spread) - bottom;
            drawn[at] = (new Glyph(advance, (float)left / size, (float)bottom / size, (float)columns / size, (float)rows / size, 0, 0, (ushort)columns, (ushort)rows),
                outline.Distances(left, bottom, columns, rows, spread, font.Bolder * size));
        });

        // Shelves: the tallest signs first, so that little room is lost above the others.
        var area = drawn.Sum(sign => sign.Distances.Length);
        // A roughly square sheet, its width a power of two: an area of 50000 has the root 223,
        // which becomes 256.
        var width = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Math.Sqrt(area));
        int x = 0, y = 0, shelf = 0;
        // Signs of equal height go by their number, so the layout doesn't hang on the order of the
        // list.
        foreach (var at in Enumerable.Range(0, signs.Count).OrderByDescending(at => drawn[at].Glyph.Rows).ThenBy(at => signs[at]))
        {
            var glyph = drawn[at].Glyph;
            // What would pass the right edge opens a new shelf above the tallest sign of the last:
            // at width 256, x = 230 and 39 columns it moves to x = 0.
            if (x + glyph.Columns > width) (x, y, shelf) = (0, y + shelf, 0);
            drawn[at].Glyph = glyph with { X = (ushort)x, Y = (ushort)y };
            x += glyph.Columns;
            shelf = Math.Max(shelf, glyph.Rows);
        }
        var height = y + shelf;

        var steps = rare ? 3 : 1;
        var sheet = new byte[width * height];
        foreach (var (glyph, distances) in drawn)
            for (var row = 0; row < glyph.Rows; row++)
                distances.AsSpan(row * glyph.Columns, glyph.Columns).CopyTo(sheet.AsSpan((glyph.Y + row) * width + glyph.X));

        // Rounds down to a multiple of `steps`: with 3, 200 becomes 198 and 255 stays, which
        // leaves 86 different values. With 1 nothing changes.
        for (var at = 0; at < sheet.Length; at++) sheet[at] = (byte)(sheet[at] / steps * steps);

        // Kerning shapes every ordered pair, so 300 signs mean 90000 shapings; hence only Latin
        // letters and the two curly quotes are tried.
        return new()
        {
            Spread = spread / size,
            Width = width,
            Height = height,
            Distances = sheet,
            Glyphs = signs.Select((sign, at) => (sign, drawn[at].Glyph)).ToDictionary(),
            Kerning = font == Font.Latin ? Kerning(font, [.. signs.Where(sign => sign is < 0x180 or 0x2018 or 0x2019)]) : [],
        };
    }

    static (SKPath? Outline, float Advance) One(SKFont outlines, int sign)
    {
        var glyph = outlines.GetGlyph(sign);
        ReadOnlySpan<ushort> one = [glyph];
        return (outlines.GetGlyphPath(glyph), outlines.GetGlyphWidths(one)[0]);
    }

    /// <summary>Pairs such as "AV" that stand closer together than their widths say.</summary>
    static Dictionary<(int, int), float> Kerning(Font font, List<int> signs)
    {
        using var blob = Blob.FromFile(font.FontFile);
        using var face = new Face(blob, 0);
        using var shaper = new HarfBuzzSharp.Font(face);
        using var buffer = new HarfBuzzSharp.Buffer();
        // Shapes a text and adds up its advances. The buffer is used again and must be emptied
        // first. Ligatures are off so that a pair such as "fi" stays two glyphs and differs from
        // its single widths only by spacing.
        float Width(ReadOnlySpan<int> text)
        {
            buffer.ClearContents();
            buffer.AddCodepoints(text);
            buffer.GuessSegmentProperties();
            shaper.Shape(buffer, new Feature(new Tag('l', 'i', 'g', 'a'), 0));
            return buffer.GlyphPositions.Sum(glyph => glyph.XAdvance);
        }

        var alone = signs.ToDictionary(sign => sign, sign => Width([sign]));
        var pairs = new Dictionary<(int, int), float>();
        // Say A and V are 700 units wide and "AV" 1330, of 1000 to the em: -70 / 1000 = -0.07 is
        // kept at a font scale of 1. A difference of 10 units gives 0.01 and is dropped as too
        // small. The order counts: (A, V) and (V, A) are separate keys.
        foreach (var first in signs)
            foreach (var second in signs)
                if ((Width([first, second]) - alone[first] - alone[second]) * font.Scale / face.UnitsPerEm is var by && MathF.Abs(by) > 0.012f)
                    pairs.Add((first, second), by);
        return pairs;
    }
}
