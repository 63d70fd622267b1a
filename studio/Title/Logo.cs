/*
 * Models the game's name as thick letters and photographs it once in Latin and once in Chinese
 * script. Build sets the Sweets in a row as flat outlines, joins them to find the middle and the
 * backing, then stacks rim, violet layer and letters from back to front; Leaper adds ribbon and
 * star. Shot turns the Toy into a trimmed picture with a shadow.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The game's name in thick sweets, and a star that leaps over it on a ribbon.</summary>
static class Logo
{
    /// <summary>
    /// Size multiplies the script's size, Lift raises the letter, and Space is the share of its
    /// measured width after which the next one starts: below 1 they move together.
    /// </summary>
    readonly record struct Sweet(char Letter, float Size, float Lift, float Lean, float Space);

    static readonly Sweet[] letters =
    [
        new('S', 1.16f, -12, -9, 0.97f), new('t', 1, 4, -5, 0.93f), new('a', 1, 12, -3, 0.95f), new('r', 1, 18, 1, 0.84f),
        new('l', 1, 17, -1, 0.97f), new('e', 1, 15, 3, 0.95f), new('a', 1, 7, 5, 0.96f), new('p', 1, -4, 9, 1),
    ];

    /// <summary>The star that hops: written alike all over China.</summary>
    static readonly Sweet[] chinese = [new('跳', 1, -4, -6, 0.98f), new('跳', 1, 14, 0, 0.98f), new('星', 1.08f, 2, 6, 1)];

    [Makes("title/logo")]
    static void Make(Output to)
    {
        using var logo = Shot(Build(letters, Font.Latin, 172));
        to.Png("Title/logo", logo);
        using var hops = Shot(Build(chinese, Font.Chinese with { File = "700Bold/NotoSansSC_700Bold.ttf" }, 204));
        to.Png("Title/logo_chinese", hops);
    }

    static Toy Build(Sweet[] letters, Font script, float size)
    {
        var toy = new Toy();
        using var typeface = script.Open();
        var places = new List<SKPath>();
        var x = 0f;
        foreach (var (letter, grown, lift, lean, space) in letters)
        {
            using var font = new SKFont(typeface, size * grown);
            var width = font.MeasureText(letter.ToString());
            var path = Shape.Text(letter.ToString(), typeface, size * grown);
            // The order matters: the outline is centred on x = 0 first, so that it turns about its
            // own middle, 45 above the baseline, and only then goes to its place. Lift is negated
            // because outlines count y downwards.
            places.Add(path.Move(-path.TightBounds.MidX, 0).Turn(lean, 0, -45).Move(x + width / 2, -lift));
            x += width * space;
        }
        var all = places.Aggregate((a, b) => a.Join(b));
        var word = toy.At(-all.TightBounds.MidX, -52, 0);
        // Letters of many strokes lie on tiles: their outlines are too fine to be followed.
        var fine = script != Font.Latin;
        var back = fine ? places.Select(Tile).Aggregate((a, b) => a.Join(b)) : all;
        // The backing grows by 21 here and by 11 in the violet layer, so about 10 units of rim
        // show all round.
        word.At(0, 0, -26).Cushion(Filled(back.Grow(21)), 9, 12, Mascots.Rim, 260);
        word.At(0, 0, -9).Cushion(Filled(back.Grow(11)), 6, 6, Stuff.Glossy(new(0xFF7A3FD6)), 260);
        // Dividing by 2f matters for odd counts: of three signs, 0 and 1 are below 1.5 and turn
        // yellow, the last pink. Eight letters split four and four.
        for (var i = 0; i < places.Count; i++)
            word.At(0, 0, 4).Cushion(places[i].Grow(1.5f), 12, 2, Mascots.Bright(i < places.Count / 2f ? 0xFFFFCE2E : 0xFFFF5C96), fine ? 190 : 110);
        Leaper(toy);
        return toy;
    }

    static SKPath Tile(SKPath letter)
    {
        var box = letter.TightBounds;
        return Shape.Box(box.Left + 6, box.Top + 6, box.Width - 12, box.Height - 12, 34);
    }

    static void Leaper(Toy toy)
    {
        toy.Ribbon(32, 0, Stuff.Plastic(new(0xFFB5E4FF)), Mascots.Bright(0xFF35B4FF),
            new(-352, 26, -56), new(-344, -44, -40), new(-262, -98, -34), new(-110, -100, -34), new(60, -92, -34), new(220, -116, -34), new(326, -92, -38), new(356, -6, -34), new(328, 74, -24), new(250, 100, -6));
        toy.At(232, 112, 22, lean: 14, size: 1.08f).Mascot(rim: 11);
        // The lean follows the place: x = 326 gives about 23, x = -318 about -23, so the sides
        // tilt opposite ways.
        foreach (var (x, y, size) in new[] { (326f, 150f, 13f), (140f, 146f, 11f), (-318f, 106f, 13f), (-284f, 128f, 8f) })
            toy.At(x, y, 0, lean: x / 14).Cushion(Shape.Star(0, 0, size, inner: 0.6f), size * 0.3f, 1, Stuff.Plastic(new(0xFFFFF3C0)), 30);
    }

    /// <summary>Small holes between the letters would look like dirt.</summary>
    static SKPath Filled(SKPath path) => path.Grow(16).Grow(-16);

    /// <summary>
    /// What reaches beyond 770 by 390 units is cut off. The shadow's offset and blur are multiplied
    /// by scale because they are measured in pixels here.
    /// </summary>
    static SKBitmap Shot(Toy toy)
    {
        const float width = 770, height = 390, scale = Picture.Scale;
        using var photo = Photo.Take(toy, new Lens(default, 0, 0, 1000), Lights.Day, new SKRect(-width / 2, height / 2, width / 2, -height / 2), scale, 48);
        var picture = new SKBitmap(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        using var shadow = SKImageFilter.CreateDropShadow(0, 7 * scale, 6 * scale, 6 * scale, Palette.Plum.Fade(0.4f));
        using var paint = new SKPaint { ImageFilter = shadow };
        canvas.DrawBitmap(photo, 0, 0, SKSamplingOptions.Default, paint);
        return Picture.Trim(picture);
    }
}
