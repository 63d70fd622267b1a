/*
 * Paints a cake, a candle, a flame, a computer and a postcard, each by its own method round 0, 0.
 * All is the entry: it gives each method a centred canvas, wraps three of them in Sticker and
 * writes the files. Candle and flame are pictures of their own, so the cake is painted without
 * them. Cake builds its two storeys with Tier.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What is asked once, mostly of grown-ups: a cake with a place for each year, the computer on which it all stays, and a card.</summary>
static class GrownUps
{
    [Makes("ui/grown_ups")]
    static void All(Output to)
    {
        to.Png("UI/cake", Picture.Centred(320, 260, canvas => canvas.Sticker(() => Cake(canvas), 4.5f)));
        to.Png("UI/candle", Picture.Centred(60, canvas => Candle(canvas)));
        to.Png("UI/flame", Picture.Centred(60, canvas => Flame(canvas)));
        to.Png("UI/computer", Picture.Centred(130, canvas => canvas.Sticker(() => Computer(canvas), 3.5f)));
        to.Png("UI/postcard", Picture.Centred(170, canvas => canvas.Sticker(() => Postcard(canvas), 3.5f)));
    }

    static void Cake(SKCanvas canvas)
    {
        canvas.Puff(Shape.Oval(0, 74, 118, 20), Palette.Silver.Lighter(0.5f), 4);
        canvas.Fill(Shape.Oval(0, 70, 100, 13), Palette.Silver.Darker(0.06f));
        // This storey spans -1 to 69 and the upper one -55 to 3. The upper must be painted later,
        // as it stands on the icing of this one and covers 4 units of it.
        Tier(canvas, 0, 34, 176, 70, Palette.Pink);
        foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(-70, Palette.Sun), (-35, Palette.Sky), (0, Palette.Sun), (35, Palette.Sky), (70, Palette.Sun)])
            canvas.Puff(Shape.Circle(x, 56, 6), colour, 1.5f);
        Tier(canvas, 0, -26, 118, 58, Palette.Violet.Lighter(0.2f));
    }

    /// <summary>One storey with icing that has run down its side. The middle of its side is the place.</summary>
    static void Tier(SKCanvas canvas, float x, float y, float wide, float high, SKColor colour)
    {
        var (left, top) = (x - wide / 2, y - high / 2);
        canvas.Puff(Shape.Box(left, top, wide, high, 14), colour, 5);
        var icing = Shape.Oval(x, top + 4, wide / 2, 15).Join(Shape.Box(left, top + 2, wide, 12, 6));
        // Each drop takes a sixth of the width, less 1 unit at both sides: at 176 wide they start
        // 29.3 apart and are 27.3 wide. The corner radius is half of that, which makes the ends
        // round, and the lengths alternate between 34 and 24.
        const int drops = 6;
        for (var drop = 0; drop < drops; drop++)
            icing = icing.Join(Shape.Box(left + drop * wide / drops + 1, top, wide / drops - 2, drop % 2 == 0 ? 34 : 24, wide / drops / 2 - 1));
        canvas.Puff(icing, new SKColor(0xFFFFF3F8), 3.5f);
        canvas.Fill(Shape.Oval(x, top + 1, wide / 2 - 8, 9), Palette.White);
    }

    static void Candle(SKCanvas canvas)
    {
        var wax = Shape.Box(-4.5f, -18, 9, 36, 3);
        canvas.Puff(wax, Palette.Sky.Lighter(0.2f), 2);
        // The stripes run from -8 to 8, wider than the wax with its 4.5 to each side, so they need
        // the clip. Their middles lie at -15, -4, 7 and 18; of the last only the upper end shows.
        canvas.Inside(wax, () =>
        {
            for (var stripe = 0; stripe < 4; stripe++) canvas.Line(Shape.Path("M-8 4 L8 -4").Move(0, stripe * 11 - 15), Palette.White.Fade(0.9f), 3.5f);
        });
    }

    static void Flame(SKCanvas canvas)
    {
        var flame = Shape.Path("M0 -14 C10 -2 9 10 0 11 C-9 10 -10 -2 0 -14 Z");
        canvas.Fill(flame.Grow(4), Palette.Sun.Fade(0.5f), 4);
        canvas.Fill(flame, Palette.Sun, Palette.Gold, Palette.Coral);
        // Halved and moved down by 4, the core spans -3 to 9.5 and stays within the flame, which
        // ends at 11.
        canvas.Fill(flame.Scale(0.5f).Move(0, 4), Palette.WarmWhite);
    }

    static void Computer(SKCanvas canvas)
    {
        canvas.Puff(Shape.Box(-38, -32, 76, 52, 9), Palette.Violet, 3);
        canvas.Fill(Shape.Box(-31, -25, 62, 38, 5), Palette.Sky.Lighter(0.75f), Palette.Sky.Lighter(0.45f));
        canvas.Puff(Shape.Heart(0, -6, 24), Palette.Pink, 2);
        // Growing by 3 lifts the upper edge from 22 to 19, just over the screen's foot at 20, so
        // the two parts touch.
        canvas.Puff(Shape.Path("M-40 22 L40 22 L50 34 L-50 34 Z").Grow(3), Palette.Violet.Lighter(0.35f), 2.5f);
    }

    static void Postcard(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-6);
        var card = Shape.Box(-58, -38, 116, 76, 7);
        canvas.Fill(card, Palette.WarmWhite);
        // The stripes cover the whole card at first; the smaller box painted over them leaves 6
        // units of them at each edge. Both must stay inside the clip and in this order.
        canvas.Inside(card, () =>
        {
            // A striped edge says "post" at first sight.
            for (var stripe = -9; stripe < 10; stripe++) canvas.Line(Shape.Path("M-50 50 L50 -50").Move(stripe * 20, 0), stripe % 2 == 0 ? Palette.Pink : Palette.Violet, 6);
            canvas.Fill(Shape.Box(-52, -32, 104, 64, 4), Palette.WarmWhite);
        });
        canvas.Fill(Shape.Box(-46, -26, 50, 52, 4), Palette.Sky.Lighter(0.3f), Palette.Sky.Lighter(0.6f));
        canvas.Puff(Shape.Star(-21, 1, 20), Palette.Sun, 2);
        canvas.Puff(Shape.Box(28, -26, 18, 21, 2), Palette.Pink, 1.5f);
        foreach (var (line, length) in (ReadOnlySpan<(float, float)>)[(4, 34), (13, 34), (22, 22)]) canvas.Line(Shape.Path($"M13 0 L{13 + length - 2} 0").Move(0, line), Palette.Violet.Lighter(0.45f), 4);
        canvas.Restore();
    }
}
