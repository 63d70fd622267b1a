/*
 * Paints the beach and, as a picture of its own, the foam along the water's edge. Shore gives the
 * water line for both: Line and Below turn it into paths, and sea, sand and foam are placed by it,
 * so a change there moves them together. The bay can be laid end to end because Shore repeats
 * after Width and Everywhere draws a second time whatever crosses an end. Sand has to follow Sea,
 * since it covers the water below the shore.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Seaside;

/// <summary>The summer's beach: one painted bay, whose ends meet, for each of its weeks.</summary>
static class Bay
{
    public const float Width = 960, Height = 800, Horizon = 92;

    /// <summary>Pixels for a unit: the bay is large and soft, and needs no more.</summary>
    const float Scale = 1.5f;

    /// <summary>
    /// The wave's picture shows y 240 to 350 of the bay. Shore stays within 267 and 333, and foam
    /// lies from 20.5 above it to 11.5 below, so all bubbles fit.
    /// </summary>
    const float DampSand = 34, WaveTop = 240;

    /// <summary>How far down the water reaches.</summary>
    public static float Shore(float x)
    {
        // Both sines make whole turns over Width, so height and slope agree at the two ends:
        // Shore(0) and Shore(960) are both about 307.6. A factor that isn't whole would leave a
        // step there.
        var round = x / Width * MathF.Tau;
        return 300 + 24 * MathF.Sin(round) + 9 * MathF.Sin(2 * round + 1);
    }

    [Makes("seaside/bay")]
    static void Paint(Output to)
    {
        to.Png("Seaside/bay", Large(Width, Height, canvas =>
        {
            canvas.Fill(Shape.Box(0, 0, Width, Horizon + 2), new SKColor(0xFF6FC8F8), new SKColor(0xFFB9E6F8), new SKColor(0xFFFFE9CF));
            Sea(canvas);
            Sand(canvas);
        }));
        to.Png("Seaside/wave", Large(Width, 110, canvas =>
        {
            // With this shift the foam is drawn in the bay's own coordinates and can use Shore as
            // it is.
            canvas.Translate(0, -WaveTop);
            var edge = Line(0);
            canvas.Line(edge, Palette.White.Fade(0.55f), 22, 7);
            canvas.Line(edge, Palette.White, 7, 1);
            var dice = new Dice("seaside/foam");
            for (var i = 0; i < 150; i++)
            {
                var (x, up, size) = (dice.Between(0, Width), dice.Between(-16, 7), dice.Between(1.2f, 4.5f));
                Everywhere(x, size, at => canvas.Fill(Shape.Circle(at, Shore(x) + up, size), Palette.White.Fade(0.9f)));
            }
        }));
    }

    static SKBitmap Large(float width, float height, Action<SKCanvas> draw)
    {
        // Sizes are cut to whole pixels; 960 by 800 gives 1440 by 1200 without loss.
        var picture = new SKBitmap(new SKImageInfo((int)(width * Scale), (int)(height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        canvas.Scale(Scale);
        draw(canvas);
        return picture;
    }

    /// <summary>What reaches over one end goes on at the other.</summary>
    static void Everywhere(float x, float reach, Action<float> draw)
    {
        // Reach must be at least as far as the drawing extends from x. With x 950 and reach 50 it
        // is drawn at 950 and at -10. As draw may run twice, throws belong before the call, or the
        // two halves wouldn't match.
        draw(x);
        if (x < reach) draw(x + Width);
        if (x > Width - reach) draw(x - Width);
    }

    /// <summary>
    /// 101 points from x -20 to 980, so that the ends of lines and their blur lie outside the
    /// picture.
    /// </summary>
    static string Points(float down) => string.Join(" L", Enumerable.Range(-2, 101).Select(i => $"{i * 10} {Shore(i * 10) + down:0.0}"));

    static SKPath Line(float down) => Shape.Path("M" + Points(down));
    static SKPath Below(float down) => Shape.Path($"M{Points(down)} L{Width + 20} {Height + 20} L-20 {Height + 20} Z");

    static void Sea(SKCanvas canvas)
    {
        // Goes down to y 352, below the lowest shore at 333, so no gap opens above the sand.
        canvas.Fill(Shape.Box(0, Horizon, Width, 260), new SKColor(0xFF3C9BE4), new SKColor(0xFF2AA9E0), new SKColor(0xFF27BEDB), new SKColor(0xFF63DCD6));
        canvas.Fill(Shape.Box(-20, Horizon - 1, Width + 40, 5), Palette.White.Fade(0.35f), 2);
        var dice = new Dice("seaside/sea");
        for (var i = 0; i < 210; i++)
        {
            var depth = MathF.Pow(dice.Next(), 0.8f);
            var (x, y) = (dice.Between(0, Width), Horizon + 6 + depth * 215);
            var (length, bend) = (10 + depth * 52 * dice.Between(0.6f, 1.2f), (1 + depth * 4) * dice.Between(-1, 1));
            // Skipped only after all throws are taken, so that another limit here leaves the other
            // waves where they are.
            if (y > Shore(x) - 22) continue;
            Everywhere(x, length, at => canvas.Line(Shape.Path($"M{at - length / 2:0.0} {y:0.0} q{length / 4:0.0} {-bend:0.0} {length / 2:0.0} 0 t{length / 2:0.0} 0"), Palette.White.Fade(0.16f + 0.3f * depth), 1 + 1.3f * depth));
        }
    }

    static void Sand(SKCanvas canvas)
    {
        // Where the water is shallow the sand shines through.
        canvas.Fill(Below(-26), new SKColor(0xFFA9ECDD).Fade(0.8f), 12);
        var dry = Below(0);
        canvas.Fill(dry, Effects.Gradient(new(0, 290), new(0, Height), new SKColor(0xFFFBDDA5), new SKColor(0xFFFFE2A6), new SKColor(0xFFFFD893), new SKColor(0xFFF9C77F)));
        canvas.Inside(dry, () =>
        {
            // The middle lies 13 below the shore and the line is 34 wide: it would start 4 up in
            // the water, but the clip cuts it off at the shore.
            var damp = Line(DampSand / 2 - 4);
            canvas.Line(damp, new SKColor(0xFFDDB079).Fade(0.62f), DampSand, 8);
            canvas.Line(Line(DampSand + 6), Palette.White.Fade(0.35f), 3, 2);

            var dice = new Dice("seaside/sand");
            for (var i = 0; i < 70; i++)
            {
                var (x, y, length) = (dice.Between(0, Width), dice.Between(370, Height), dice.Between(50, 150));
                var colour = i % 2 == 0 ? new SKColor(0xFFE7AE66).Fade(0.35f) : Palette.White.Fade(0.28f);
                Everywhere(x, length, at => canvas.Line(Shape.Path($"M{at - length / 2:0.0} {y:0.0} q{length / 4:0.0} -7 {length / 2:0.0} 0 t{length / 2:0.0} 0"), colour, 4, 2.5f));
            }
            for (var i = 0; i < 900; i++)
            {
                var (x, y) = (dice.Between(0, Width), dice.Between(350, Height));
                // From 0.1 at y 350 to 1 at the lower edge, so nearer grains are larger.
                var near = (y - 300) / 500;
                var colour = i % 3 == 0 ? Palette.White.Fade(0.5f) : new SKColor(0xFFC98F4C).Fade(0.4f);
                Everywhere(x, 3, at => canvas.Fill(Shape.Oval(at, y, 0.7f + near, 0.6f + 0.7f * near), colour));
            }
            Treasures(canvas, dice);
        });
    }

    /// <summary>Shells, starfish and pebbles, as the water left them.</summary>
    static void Treasures(SKCanvas canvas, Dice dice)
    {
        SKColor[] colours = [new(0xFFFF9DB8), Palette.White, new(0xFFC9B6F5), new(0xFFFFB27D), Palette.White];
        for (var i = 0; i < 34; i++)
        {
            var (x, y, turn) = (dice.Between(0, Width), dice.Between(385, Height - 10), dice.Between(0, 360));
            var size = 5 + 4 * (y - 300) / 500;
            var colour = colours[i % colours.Length];
            var shape = (i % 4) switch
            {
                0 => Shape.Star(0, 0, size * 1.5f, inner: 0.5f, round: 0.3f),
                1 => Shape.Path("M0 7 L-8 -3 C-8 -9 -4 -9 -3 -7 C-2 -10 2 -10 3 -7 C4 -9 8 -9 8 -3 Z").Scale(size / 8),
                _ => Shape.Oval(0, 0, size * 0.7f, size * 0.55f),
            };
            Everywhere(x, 20, at =>
            {
                // Flattened after turning, so that everything lies on the same ground whichever
                // way it points, and moved last, so that flattening doesn't change y.
                var lying = shape.Turn(turn).Scale(1, 0.7f).Move(at, y);
                canvas.Fill(lying.Move(2, 3), new SKColor(0xFFB9793C).Fade(0.35f), 2);
                canvas.Puff(lying, colour, 1.5f);
            });
        }
    }
}
