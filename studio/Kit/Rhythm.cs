/*
 * Draws the pictures for tapping to the beat: circles, closing rings, the plate below them, arrows
 * between a pair, and barbells for the grade. All goes through these groups in turn and hands each
 * drawing to the Output under a name in Gym/. The constants fit circle and ring to each other, and
 * Barbell paints the weights for the last group.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What is tapped in the gym: circles, and the ring that closes round them. At half its size the ring lies on the circle's
/// white rim: that is the beat.</summary>
static class Rhythm
{
    /// <summary>
    /// Half of Ring, 55.5, is the middle between Face and Rim, and half of Band then covers 51.75
    /// to 59.25, just inside the white. Change one of these four and the others must follow.
    /// </summary>
    const float Rim = 60, Face = 51, Ring = 111, Band = 15, Edge = 5.5f;

    [Makes("ui/rhythm")]
    static void All(Output to)
    {
        foreach (var (name, colour, sign) in (ReadOnlySpan<(string, SKColor, SKPath)>)
                 [
                     ("star", Palette.Pink, Shape.Star(0, 1, 31)),
                     ("first", Palette.Pink, Shape.Circle(0, 0, 13)),
                     ("second", Palette.Sky, Shape.Circle(-15, 0, 11.5f).Join(Shape.Circle(15, 0, 11.5f))),
                 ])
            to.Png("Gym/circle_" + name, Picture.Centred(160, canvas =>
            {
                canvas.Shadow(Shape.Circle(0, 0, Rim), 4, 4, 0.3f);
                canvas.Fill(Shape.Circle(0, 0, Rim), Palette.White);
                canvas.Puff(Shape.Circle(0, 0, Face), colour, 4);
                canvas.Inside(Shape.Circle(0, 0, Face), () => canvas.Fill(Shape.Oval(0, -34, 40, 24), Palette.White.Fade(0.28f), 5));
                canvas.Shadow(sign, 3, 2, 0.3f);
                canvas.Fill(sign, Palette.White, Palette.White, Palette.Cream);
            }));

        foreach (var (name, upper, lower) in (ReadOnlySpan<(string, SKColor, SKColor)>)
                 [("violet", new(0xFFA45CF0), new(0xFF7A35DA)), ("gold", new(0xFFFFE14A), new(0xFFFF9E0A)), ("grey", new(0xFFC4BCD4), new(0xFFA79DBD))])
            to.Png("Gym/ring_" + name, Picture.Centred(270, canvas =>
            {
                // Takes half the width to either side of the radius: 111 and 26 give a disc of 124
                // less one of 98. The band of 15 laid on it leaves 5.5 white on both sides.
                static SKPath Round(float radius, float wide) => Shape.Circle(0, 0, radius + wide / 2).Cut(Shape.Circle(0, 0, radius - wide / 2));
                canvas.Shadow(Round(Ring, Band + 2 * Edge), 3, 3, 0.2f);
                canvas.Fill(Round(Ring, Band + 2 * Edge), Palette.White);
                canvas.Fill(Round(Ring, Band), upper, lower);
            }));

        // Below the circle: pale while it waits, gold while a tap is worth most.
        to.Png("Gym/now", Picture.Centred(190, canvas =>
        {
            canvas.Fill(Shape.Circle(0, 0, 86), Palette.White);
            canvas.Fill(Shape.Circle(0, 0, 83), new SKColor(0xFFFFD84A), new SKColor(0xFFFFBE2E));
        }));
        to.Png("Gym/soon", Picture.Centred(190, canvas =>
        {
            canvas.Fill(Shape.Circle(0, 0, 84), Palette.White.Fade(0.26f));
            canvas.Line(Shape.Circle(0, 0, 83), Palette.White.Fade(0.75f), 2.4f);
        }));

        // From the first circle of a pair to the second one.
        foreach (var (name, colour) in (ReadOnlySpan<(string, SKColor)>)[("first", Palette.Pink), ("second", Palette.Sky)])
            to.Png("Gym/way_" + name, Picture.Centred(80, 60, canvas => canvas.Sticker(() =>
            {
                foreach (var x in (ReadOnlySpan<float>)[-10, 8]) canvas.Line(Shape.Path($"M{x - 5} -10 L{x + 5} 0 L{x - 5} 10"), colour, 6.5f);
            }, 3, shadow: false)));

        // One, two or three weights: how hard it is can be seen without reading.
        for (var weights = 1; weights <= 3; weights++)
            to.Png($"Gym/grade_{weights}", Picture.Centred(300, 190, canvas => canvas.Sticker(() => Barbell(canvas, weights))));
    }

    static void Barbell(SKCanvas canvas, int weights)
    {
        SKColor[] colours = [Palette.Green, Palette.Sun, Palette.Pink];
        // 79, 106 or 133 to each side, so the bar ends 17 to 19 beyond the last plate. A fourth
        // weight would reach 160, past half the picture's width of 300, and has no colour in the
        // list.
        var end = 52 + weights * 27;
        canvas.Puff(Shape.Box(-end, -7, end * 2, 14, 7), Palette.Steel.Lighter(0.35f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Counts outwards from the middle: three weights have half heights of 68, 55 and 42,
            // in pink, sun and green, so the outermost plate is the small green one at any grade.
            // The var pattern always matches and just names the height.
            for (var i = 0; i < weights; i++)
                if (42 + 13 * (weights - 1 - i) is var high) canvas.Puff(Shape.Box(side * (50 + i * 26) - 12, -high, 24, high * 2, 10), colours[weights - 1 - i], 4);
            canvas.Puff(Shape.Box(side * 32 - 5, -16, 10, 32, 4), Palette.Gold, 2);
        }
        canvas.Puff(Shape.Box(-20, -10, 40, 20, 8), Palette.Violet, 2);
    }
}
