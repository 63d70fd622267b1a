/*
 * Draws the pictures that are laid over a nail and saves them as PNG: polishes, stickers,
 * patterns, rhinestones, and the soft dot of the nail brush. Make walks the tables Polishes,
 * Stickers, Patterns and Settings, and an entry's place in its table becomes the number in its
 * file name. Nail prepares a canvas in nail units for the painted ones; small motifs are repeated
 * over it by Strewn or set once by Big. Polishes and stickers fill the whole ground, while
 * patterns leave it clear. Stones uses no canvas but writes the direction of each facet, its hue
 * and its cover pixel by pixel.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Nails;

/// <summary>Everything that lies on a nail. All pictures are laid out by the nail itself: x and y count its half widths from the middle of
/// the cuticle, so they fit every finger, and grow with its shape.</summary>
static class NailPaints
{
    /// <summary>
    /// Parts of the picture's width and height: half a nail takes .41 of the width, and the cuticle
    /// lies .04 of the height above the lower edge. NailShapes.Plate has the same numbers in its
    /// texture coordinates (.41, .04, and .205 = .41 / 2, as a picture is twice as high as wide),
    /// so a change here must be made there too.
    /// </summary>
    const float Half = .41f, Foot = .04f;

    /// <summary>What is painted on is so wide that three strokes of the brush cover a nail.</summary>
    const int Sheet = 144;

    [Makes("nails/paints")]
    static void Make(Output to)
    {
        // File names count from 1, and a new entry in the middle of a table renumbers all that
        // follow. Polishes[0] is not read, because Bare() is drawn at 0; it only keeps the numbers
        // in step. NailShapes puts that first picture, nailcolor_001, on the nails it saves.
        for (var i = 0; i < Polishes.Length; i++) to.Png($"nail/nailcolor/nailcolor_{i + 1:D3}", i == 0 ? Bare() : Polish(Polishes[i]));
        for (var i = 0; i < Stickers.Length; i++) to.Png($"nail/sticker/sticker_{i + 1:D3}", Sticker(Stickers[i]));
        // At 384 pixels across, half a nail is 157 pixels instead of the 59 of a polish, which
        // keeps thin lines and small forms sharp.
        for (var i = 0; i < Patterns.Length; i++) to.Png($"nail/pattern/pattern_{i + 1:D3}", Nail(384, Patterns[i]));
        for (var i = 0; i < Settings.Length; i++) to.Png($"nail/rhinestones/rhinestones_{i + 1:D3}", Stones(Settings[i]));
        to.Png("brush/nail_brush", Picture.Draw(32, 32, canvas => canvas.Fill(Shape.Circle(16, 16, 16), Effects.Glow(new(16, 16), 16, Palette.White, Palette.White, Palette.White, Palette.White.Fade(0)))));
    }

    /// <summary>
    /// Gives draw a canvas with its origin in the middle of the cuticle, half a nail's width as the
    /// unit and y up towards the tip. At a width of 144 the origin is pixel (72, 276.5) and a unit
    /// is 59 pixels, so x is seen from -1.22 to 1.22 and y from -.20 to 4.68. The canvas is
    /// disposed here; the bitmap goes to the caller.
    /// </summary>
    static SKBitmap Nail(int width, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, width * 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        // The shift is in pixels, so it must come before the scale, which would otherwise multiply
        // it. The negative scale turns y upwards.
        canvas.Translate(width / 2f, width * 2 * (1 - Foot));
        canvas.Scale(width * Half, -width * Half);
        draw(canvas);
        return picture;
    }

    /// <summary>
    /// Goes past what the picture shows on every side, so a fill leaves no bare rim. The one path
    /// is shared by all grounds and must not be changed or disposed.
    /// </summary>
    static readonly SKPath everywhere = Shape.Box(-1.5f, -.3f, 3, 5.3f);

    /// <summary>
    /// The white starts at y 2.02, but the oval cut from it reaches 1.75 + .42 = 2.17 in the middle
    /// and only about 2.08 at x = 1, so its border bows towards the tip. The gradient must come
    /// first, since the other two lie on it.
    /// </summary>
    static SKBitmap Bare() => Nail(Sheet, canvas =>
    {
        canvas.Fill(everywhere, Effects.Gradient(new(0, 0), new(0, 2), new(0xFFF9C0BA), new(0xFFF4AAA8)));
        canvas.Fill(Shape.Oval(0, .02f, .56f, .42f), new SKColor(0xFFFCE3DC).Fade(.9f), .05f);
        // Beyond the finger it is white.
        canvas.Fill(Shape.Box(-1.5f, 2.02f, 3, 3).Cut(Shape.Oval(0, 1.75f, 1.6f, .42f)), new SKColor(0xFFFFF8F2), .03f);
    });

    // ------------------------------------------------------------------ polish

    //                       at the cuticle, at the tip   flakes
    static readonly (uint Colour, uint Tip, bool Glitters)[] Polishes =
    [
        default,
        (0xFFFF5C93, 0xFFFF3D80, false),
        (0xFFFF8059, 0xFFFF6A45, false),
        (0xFFE8264F, 0xFFD81545, false),
        (0xFFFFA9CF, 0xFFFF4F9E, true),
        (0xFFFFB648, 0xFFFF8A2A, true),
        (0xFFFFDC55, 0xFFFFCB2E, false),
        (0xFF74DDB2, 0xFF3FC79A, false),
        (0xFF55CBEA, 0xFF1FA6D6, true),
        (0xFF6E9BFF, 0xFF4A78F2, false),
        (0xFFB890FF, 0xFF8E5BF0, true),
        (0xFFFFF4F8, 0xFFF3E4F6, false),
    ];

    static SKBitmap Polish((uint Colour, uint Tip, bool Glitters) paint) => Nail(Sheet, canvas =>
    {
        canvas.Fill(everywhere, Effects.Gradient(new(0, .2f), new(0, 3), new(paint.Colour), new(paint.Tip)));
        if (!paint.Glitters) return;
        // Thicker towards the tip. Flakes may only brighten: dark ones look like pepper.
        var dice = new Dice($"nails/glitter {paint.Colour}");
        // These are throws, not flakes: many are dropped below.
        for (var i = 0; i < 2600; i++)
        {
            var (x, y) = (dice.Between(-1.2f, 1.2f), dice.Between(0, 4.6f));
            // With Next running from 0 to 1, a throw is kept with a chance of .10 at the cuticle,
            // .55 at y = 1, and surely from y = 2 on. A dropped throw takes no size or opacity
            // from the dice, so changing this test moves all later flakes as well.
            if (dice.Next() > .10f + .45f * y) continue;
            canvas.Fill(Shape.Circle(x, y, dice.Between(.008f, .020f)), Palette.White.Fade(dice.Between(.45f, .95f)));
        }
    });

    // ------------------------------------------------------------------ stickers: small pictures on a ground of their own

    static readonly (uint Ground, float Size, Action<SKCanvas, int> Draw)[] Stickers =
    [
        (0xFFFFE3EE, .40f, (canvas, i) => canvas.Fill(Heart(.9f), i % 3 == 0 ? Palette.Pink : i % 3 == 1 ? new(0xFFFF8FB8) : Palette.Red)),
        (0xFFCFF3E4, .42f, (canvas, i) => Berry(canvas)),
        (0xFF8A6AE8, .40f, (canvas, i) => canvas.Fill(Shape.Star(0, 0, .9f), i % 2 == 0 ? Palette.Sun : Palette.White)),
        (0xFFBFE6FF, .46f, (canvas, i) => Cloud(canvas)),
        (0xFFFFF0B0, .42f, (canvas, i) => Flower(canvas, i % 2 == 0 ? Palette.Pink : Palette.Coral, Palette.White)),
        (0xFFFFD3C4, .44f, (canvas, i) => Cherry(canvas)),
        (0xFFE6DAFF, .46f, (canvas, i) => Butterfly(canvas, i % 2 == 0 ? Palette.Violet : Palette.Sky, Palette.Sun)),
        (0xFFFFFFFF, .42f, (canvas, i) => Melon(canvas)),
        (0xFFFFB7D0, .42f, (canvas, i) => Paw(canvas, Palette.White)),
        (0xFF3D4FA8, .44f, (canvas, i) => { if (i % 2 == 0) Moon(canvas); else canvas.Fill(Shape.Star(0, 0, .55f), Palette.Sun); }),
        (0xFF9BE8E0, .42f, (canvas, i) => Ice(canvas, i)),
        (0xFFFFF6EC, .36f, (canvas, i) => canvas.Fill(Shape.Circle(0, 0, .8f), new[] { Palette.Pink, Palette.Sun, Palette.Sky, Palette.Green, Palette.Violet }[i % 5])),
    ];

    static SKBitmap Sticker((uint Ground, float Size, Action<SKCanvas, int> Draw) one) => Nail(Sheet, canvas =>
    {
        canvas.Fill(everywhere, new SKColor(one.Ground));
        // Size sets both how large a motif is and how far apart the motifs stand, so changing it
        // keeps their density.
        Strewn(canvas, one.Size, 1.25f, (at, i) => one.Draw(at, i));
    });

    /// <summary>Rows set off by half, every form turned a little.</summary>
    static void Strewn(SKCanvas canvas, float size, float apart, Action<SKCanvas, int> draw)
    {
        // Counts through all rows, five to a row. A motif that chooses by i % 2 therefore
        // alternates along and across, i % 3 gives slanting lines, and i % 5 gives each column one
        // colour.
        var number = 0;
        // Ten rows suffice for the smallest size in use: with .36 and 1.2 they are .454 apart and
        // the last lies at 4.50, near the upper edge at 4.68. A smaller size would need more rows,
        // or the tip stays empty.
        for (var row = 0; row < 10; row++)
            for (var column = -2; column <= 2; column++)
            {
                canvas.Save();
                // For size .40 and apart 1.25 the columns are .95 and the rows .525 apart, and odd
                // rows move .475 to the right.
                canvas.Translate((column + (row % 2 == 0 ? 0 : .5f)) * size * apart * 1.9f, .42f + row * size * apart * 1.05f);
                // Gives whole degrees from -20 to 20 without dice, so it is the same in every run:
                // number 0 turns by -20, 1 by 6, 2 by -9.
                canvas.RotateDegrees((number * 67 % 41) - 20);
                // Motifs are drawn about 1 unit to each side of their own middle; at size .40 that
                // unit becomes .248 of half a nail.
                canvas.Scale(size * .62f);
                draw(canvas, number++);
                canvas.Restore();
            }
    }

    // Drawn with y up, as the nail lies.
    static SKPath Heart(float size) => Shape.Heart(0, 0, size * 1.8f).Scale(1, -1);

    static void Berry(SKCanvas canvas)
    {
        // The point at y -1 looks to the cuticle; the leaves go on afterwards, over the broad end.
        canvas.Fill(Shape.Path("M0 -1 C-1.1 -.3 -1 .7 -.3 .7 L.3 .7 C1 .7 1.1 -.3 0 -1 Z"), Palette.Red);
        canvas.Fill(Shape.Star(0, .72f, .5f, 5, .4f), Palette.Green);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.3f, .25f), (.3f, .25f), (0, -.1f), (-.25f, -.4f), (.25f, -.4f)]) canvas.Fill(Shape.Oval(x, y, .07f, .11f), Palette.Sun);
    }

    static void Cherry(SKCanvas canvas)
    {
        // The stalks come first so that the fruits cover their lower ends.
        canvas.Line(Shape.Path("M-.5 -.3 Q-.2 .6 .35 .95 M.5 -.35 Q.5 .4 .35 .95"), Palette.Green, .13f);
        foreach (var x in (ReadOnlySpan<float>)[-.5f, .5f])
        {
            canvas.Fill(Shape.Circle(x, -.45f, .46f), Palette.Red);
            canvas.Fill(Shape.Circle(x - .14f, -.3f, .12f), Palette.White.Fade(.85f));
        }
    }

    static void Cloud(SKCanvas canvas)
    {
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-.5f, -.1f, .42f), (0, .15f, .58f), (.52f, -.08f, .44f)]) canvas.Fill(Shape.Circle(x, y, size), Palette.White);
        // The lower edge at -.52 meets the lowest points of the outer puffs (-.1 - .42 and -.08 -
        // .44), which makes the underside flat.
        canvas.Fill(Shape.Box(-.7f, -.52f, 1.4f, .5f, .2f), Palette.White);
    }

    static void Flower(SKCanvas canvas, SKColor petals, SKColor middle)
    {
        // Sine goes to x and cosine to y, so the first petal points to the tip and the others
        // follow every 72 degrees. The pattern "is var" matches every time; it only names the two
        // results inside one expression.
        for (var i = 0; i < 5; i++) if (MathF.SinCos(i * MathF.Tau / 5) is var (sin, cos)) canvas.Fill(Shape.Circle(sin * .55f, cos * .55f, .42f), petals);
        canvas.Fill(Shape.Circle(0, 0, .32f), middle);
    }

    static void Butterfly(SKCanvas canvas, SKColor wings, SKColor body)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * .55f, .38f, .52f, .46f), wings);
            canvas.Fill(Shape.Oval(side * .45f, -.4f, .38f, .38f), wings.Lighter(.3f));
            canvas.Fill(Shape.Circle(side * .58f, .4f, .17f), Palette.White.Fade(.8f));
        }
        canvas.Fill(Shape.Oval(0, 0, .12f, .72f), body);
    }

    static void Melon(SKCanvas canvas)
    {
        // The half circle bows towards the cuticle, with its flat side up. The grown green form
        // shows as a rind around the red one.
        canvas.Fill(Shape.Path("M-1 .5 L1 .5 A1 1 0 0 0 -1 .5 Z").Grow(.1f), Palette.Green);
        canvas.Fill(Shape.Path("M-.8 .45 L.8 .45 A.8 .8 0 0 0 -.8 .45 Z"), Palette.Red);
        // The double minus adds: the middle seed lies at y .12, the outer ones at .12 + .35 * .3 =
        // .225, so the row follows the bow of the rind.
        foreach (var x in (ReadOnlySpan<float>)[-.35f, 0, .35f]) canvas.Fill(Shape.Oval(x, .12f - MathF.Abs(x) * -.3f, .06f, .11f), Palette.Plum);
    }

    static void Paw(SKCanvas canvas, SKColor colour)
    {
        canvas.Fill(Shape.Oval(0, -.28f, .52f, .42f), colour);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.62f, .18f), (-.23f, .55f), (.23f, .55f), (.62f, .18f)]) canvas.Fill(Shape.Oval(x, y, .18f, .23f), colour);
    }

    static void Moon(SKCanvas canvas) => canvas.Fill(Shape.Circle(0, 0, .8f).Cut(Shape.Circle(.38f, .2f, .68f)), Palette.Sun);

    static void Ice(SKCanvas canvas, int number)
    {
        canvas.Fill(Shape.Polygon(new(-.42f, 0), new(.42f, 0), new(0, -1.05f)), new SKColor(0xFFE9A864));
        canvas.Fill(Shape.Circle(0, .25f, .5f), number % 2 == 0 ? Palette.Pink : Palette.WarmWhite);
        canvas.Fill(Shape.Circle(0, .82f, .16f), Palette.Red);
    }

    // ------------------------------------------------------------------ patterns: the polish is seen between them

    static readonly SKColor white = new(0xFFFFFDF8);

    /// <summary>
    /// Each entry draws on a clear ground, and later strokes cover earlier ones. The diamonds use
    /// only even i and k, so their middles are .48 and .60 apart, just a diamond's width and
    /// height: they touch at the corners and leave equal diamonds of polish. The scales run from
    /// the top row down, so each row overlaps the one above it. The rainbow's rings are .19 apart
    /// but .2 wide, which closes the gaps between colours.
    /// </summary>
    static readonly Action<SKCanvas>[] Patterns =
    [
        canvas => Strewn(canvas, .44f, 1.2f, (at, i) => at.Fill(Heart(i % 3 == 2 ? .6f : 1), i % 3 == 2 ? white : new(0xFFF0336F))),
        canvas => Strewn(canvas, .52f, 1.2f, (at, i) => Flower(at, white, Palette.Sun)),
        canvas => Strewn(canvas, .44f, 1.2f, (at, i) => at.Fill(Shape.Star(0, 0, i % 3 == 2 ? .6f : 1), i % 3 == 2 ? white : Palette.Sun)),
        canvas => Strewn(canvas, .36f, 1.2f, (at, i) => at.Fill(Shape.Circle(0, 0, i % 3 == 2 ? .45f : .8f), white)),
        canvas => { for (var i = -2; i <= 2; i++) canvas.Fill(Shape.Box(i * .52f - .12f, -1, .24f, 7), white); },
        canvas => { for (var i = -3; i < 14; i++) canvas.Line(Shape.Path($"M-1.6 {Text(i * .42f - .8f)} L1.6 {Text(i * .42f + .8f)}"), white, .17f); },
        canvas => { for (var i = 0; i < 12; i++) canvas.Line(Wave(i * .42f), i % 2 == 0 ? white : Palette.Violet, .15f); },
        canvas => { for (var i = -4; i <= 4; i++) for (var k = 0; k < 16; k++) if (i % 2 == 0 && k % 2 == 0) canvas.Fill(Shape.Polygon(new(i * .24f, k * .30f - .3f), new(i * .24f + .24f, k * .30f), new(i * .24f, k * .30f + .3f), new(i * .24f - .24f, k * .30f)), white); },
        canvas => Tip(canvas, Shape.Box(-1.6f, 1.55f, 3.2f, 5).Cut(Shape.Oval(0, 1.50f, 1.7f, .36f)), white, Palette.Gold),
        canvas => Tip(canvas, Shape.Polygon(new(-1.3f, 2.1f), new(0, 1.1f), new(1.3f, 2.1f), new(1.3f, 6), new(-1.3f, 6)), Palette.Sun, white),
        canvas => Tip(canvas, Shape.Circle(0, -.25f, .92f), white, Palette.Gold),
        canvas => { for (var row = 16; row >= 0; row--) for (var i = -3; i <= 3; i++) { var at = Shape.Circle((i + row % 2 * .5f) * .44f, row * .3f, .25f); canvas.Fill(at, row % 3 == 0 ? new(0xFF7FD8E6) : row % 3 == 1 ? new(0xFFA9E8EF) : new(0xFFC7B2F8)); canvas.Line(at, white, .035f); } },
        canvas => Strewn(canvas, .40f, 1.08f, (at, i) => { at.Line(Shape.Path("M-.6 .3 A.7 .7 0 1 1 .5 .5"), new(0xFF6B3A2E), .36f); at.Fill(Shape.Circle(0, 0, .42f), new(0xFFE9A05A)); }),
        canvas => Big(canvas, at => Butterfly(at, Palette.Violet, Palette.Sun)),
        canvas => Big(canvas, at => Bow(at, Palette.Pink)),
        canvas => { SKColor[] colours = [Palette.Violet, Palette.Sky, Palette.Green, Palette.Sun, Palette.Coral, Palette.Pink]; for (var i = 0; i < 6; i++) canvas.Line(Shape.Circle(0, .1f, .62f + i * .19f), colours[i], .2f); },
    ];

    /// <summary>
    /// Path text needs a decimal point. In a culture with a decimal comma, .42 would become "0,42",
    /// which a path reads as two numbers.
    /// </summary>
    static string Text(float number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Each t mirrors the bend before it, so crests and hollows alternate. Six pieces of .5 lead
    /// from x -1.5 to 1.5, past both edges of the picture.
    /// </summary>
    static SKPath Wave(float high) => Shape.Path($"M-1.5 {Text(high)} q.25 .3 .5 0 t.5 0 t.5 0 t.5 0 t.5 0 t.5 0");

    static void Tip(SKCanvas canvas, SKPath form, SKColor colour, SKColor edge)
    {
        canvas.Fill(form, colour);
        // The line is centred on the outline, so half its width lies outside the form. It comes
        // second, or the fill would hide its inner half.
        canvas.Line(form, edge, .075f);
    }

    /// <summary>
    /// Sets one form, drawn in its own units, at y 1.15 and .68 as large. The dots come after
    /// Restore, so their places count in nail units and do not move with the form.
    /// </summary>
    static void Big(SKCanvas canvas, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(0, 1.15f);
        canvas.Scale(.68f);
        draw(canvas);
        canvas.Restore();
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-.55f, 2.15f, .07f), (.5f, 2.3f, .10f), (0, 2.55f, .06f), (.55f, .25f, .06f), (-.5f, .2f, .08f)]) canvas.Fill(Shape.Circle(x, y, size), white);
    }

    static void Bow(SKCanvas canvas, SKColor colour)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // One loop is drawn to the right and mirrored by a side of -1. The grown white copy
            // beneath it becomes the outline.
            var loop = Shape.Path("M0 0 C.3 .7 1.1 .9 1.15 .3 L1.15 -.3 C1.1 -.9 .3 -.7 0 0 Z").Scale(side, 1);
            canvas.Fill(loop.Grow(.09f), white);
            canvas.Fill(loop, colour);
        }
        canvas.Fill(Shape.Circle(0, 0, .3f), white);
        canvas.Fill(Shape.Circle(0, 0, .22f), Palette.Sun);
    }

    // ------------------------------------------------------------------ stones

    const float Clear = 0, Pink = .92f, Blue = .55f, Green = .38f, Yellow = .14f, Lilac = .75f;

    // Where each stone sits, how large it is, and its place in the rainbow.
    static readonly (float X, float Y, float Size, float Hue)[][] Settings =
    [
        [(0, .62f, .30f, Clear), (-.36f, .95f, .15f, Pink), (.36f, .95f, .15f, Pink), (0, 1.20f, .19f, Blue), (0, 1.55f, .13f, Clear)],
        Row(9, i => (Bend(i, 9) * .78f, .42f - .22f * Bend(i, 9) * -Bend(i, 9), .115f, Clear)),
        Row(8, i => (0, .30f + i * .26f, .125f, i % 2 == 0 ? Clear : Pink)),
        [(0, .95f, .34f, Pink), .. Ring(0, .95f, .56f, 10, .11f, Clear)],
        Row(14, i => MathF.SinCos(i * MathF.Tau / 14) is var (sin, cos) ? (.50f * sin * sin * sin * 1.15f, 1.05f + .036f * (13 * cos - 5 * MathF.Cos(i * MathF.Tau / 7) - 2 * MathF.Cos(i * MathF.Tau * 3 / 14)), .105f, Pink) : default),
        [.. Row(9, i => (Bend(i, 9) * .80f, 1.45f - .18f * Bend(i, 9) * Bend(i, 9), .115f, Blue)), .. Row(7, i => (Bend(i, 7) * .62f, 1.18f - .14f * Bend(i, 7) * Bend(i, 7), .095f, Clear))],
        [(-.45f, .5f, .17f, Lilac), (.30f, .85f, .22f, Blue), (-.25f, 1.25f, .14f, Clear), (.45f, 1.5f, .12f, Pink), (-.05f, 1.8f, .17f, Lilac), (.1f, .35f, .10f, Clear)],
        [(0, 1, .17f, Yellow), .. Ring(0, 1, .34f, 6, .185f, Pink)],
        Row(6, i => (0, .35f + i * .30f, .15f, new[] { Lilac, Blue, Green, Yellow, .06f, Pink }[i])),
        [(0, .50f, .27f, Blue), (0, .98f, .20f, Blue), (0, 1.34f, .15f, Clear), (0, 1.62f, .11f, Blue), (.42f, .62f, .12f, Clear), (-.42f, .62f, .12f, Clear)],
        [.. Row(7, i => (Bend(i, 7) * .80f, .65f, .12f, Clear)), .. Row(7, i => (Bend(i, 7) * .80f, 1.45f, .12f, Yellow))],
        [.. Ring(-.12f, .95f, .46f, 9, .12f, Green), (.40f, 1.62f, .14f, Clear), (.58f, 1.30f, .10f, Clear), (-.12f, .95f, .20f, Clear)],
    ];

    /// <summary>
    /// Spreads i evenly from -1 to 1: of 9 stones, number 0 gets -1, 4 gets 0 and 8 gets 1. Its
    /// square bends a row into an arc. The count must be at least 2, as 1 would divide zero by
    /// zero.
    /// </summary>
    static float Bend(int i, int count) => i * 2f / (count - 1) - 1;
    /// <summary>
    /// Calls one with 0 to count - 1; an entry that picks hues from a list needs as many hues as
    /// stones. The heart of 14 in Settings is such a row: its notch, at i = 0, lies at y 1.05 +
    /// .036 * 6 = 1.27 and its point, at i = 7, at 1.05 - .036 * 16 = .47.
    /// </summary>
    static (float, float, float, float)[] Row(int count, Func<int, (float, float, float, float)> one) => [.. Enumerable.Range(0, count).Select(one)];
    /// <summary>
    /// Starts at the side towards the tip and goes round evenly. The default is not reached, since
    /// the pattern matches every time.
    /// </summary>
    static (float, float, float, float)[] Ring(float x, float y, float radius, int count, float size, float hue) =>
        Row(count, i => MathF.SinCos(i * MathF.Tau / count) is var (sin, cos) ? (x + sin * radius, y + cos * radius, size, hue) : default);

    /// <summary>Red and green say where a facet looks, blue its colour.</summary>
    static SKBitmap Stones((float X, float Y, float Size, float Hue)[] stones)
    {
        const int width = 384;
        // Colours here are numbers, not light. Premultiplied alpha would scale them by the cover
        // and bend the directions at a stone's rim.
        var picture = new SKBitmap(new SKImageInfo(width, width * 2, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        foreach (var (x, y, size, hue) in stones)
        {
            // Turns nail units into pixels, with y downwards again. A stone at (0, .62) of size
            // .30 has its middle at (192, 639.7) and a radius of 47.2.
            var (left, low, reach) = (width / 2f + x * width * Half, width * 2 * (1 - Foot) - y * width * Half, size * width * Half);
            for (var row = (int)(low - reach) - 1; row <= low + reach + 1; row++)
                for (var column = (int)(left - reach) - 1; column <= left + reach + 1; column++)
                {
                    var off = new Vector2(column + .5f - left, low - row - .5f) / reach;
                    var far = off.Length();
                    // Falls from 1 to 0 over one pixel around the rim and is .5 right on it, which
                    // smooths the edge. This is why the loops go a pixel further than the radius.
                    var cover = Math.Clamp((1 - far) * reach + .5f, 0, 1);
                    if (cover <= 0 || column < 0 || row < 0 || column >= width || row >= width * 2) continue;
                    // A flat table, two rings of eight facets, and a rim.
                    var outer = far > .74f;
                    var slice = MathF.PI / 4;
                    // Snaps the angle to the middle of its facet, so a whole facet gets one
                    // direction. The inner ring has its middles at 22.5, 67.5 and so on, the outer
                    // at 0, 45 and so on: a pixel at 30 degrees gets 22.5 inside and 45 outside.
                    var angle = (MathF.Floor(MathF.Atan2(off.Y, off.X) / slice + (outer ? .5f : 0)) + (outer ? 0 : .5f)) * slice;
                    var tilt = far < .50f ? 0 : outer ? .82f : .52f;
                    var lean = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * tilt;
                    // No lean is stored as 127, and the steepest, .82, as 231 or 23. The pixel is
                    // replaced, not blended, so where stones overlap the later one in the list
                    // counts.
                    picture.SetPixel(column, row, new((byte)(127.5f + 127 * lean.X), (byte)(127.5f + 127 * lean.Y), (byte)(hue * 255), (byte)(cover * 255)));
                }
        }
        return picture;
    }
}
