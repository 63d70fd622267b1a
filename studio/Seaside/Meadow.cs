/*
 * Paints the meadow with the path on which the seven gifts lie. Make first photographs three
 * plants and a cloud from toys, then paints sky, hills, grass, path and plants over one another
 * inside a rounded frame. The places of the gifts are the path's only guide, so moving one bends
 * the path with it.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;
using Studio.Town;

namespace Studio.Seaside;

/// <summary>Where the path of seven gifts winds along.</summary>
static class Meadow
{
    public const float Wide = 880, High = 410;

    /// <summary>Where the gifts lie: from the middle, y up. The game's page knows the same places.</summary>
    static readonly (float X, float Y)[] places = [(-352, -92), (-235, -142), (-118, -100), (0, -42), (118, -84), (235, -142), (352, -84)];

    /// <summary>
    /// The job's name differs from that of its picture, DailySignIn/meadow. A word found in a job's
    /// name makes that job; only other words are looked up among the things.
    /// </summary>
    [Makes("seaside/meadow")]
    static void Make(Output to)
    {
        using var blossom = Grown(toy => toy.Tree(new Dice("meadow 1"), blossom: true));
        using var tree = Grown(toy => toy.Tree(new Dice("meadow 2")));
        using var pine = Grown(toy => toy.Pine(new Dice("meadow 3")));
        using var cloud = Photo.Take(new Toy().Cloud(new Dice("meadow cloud"), 130), Map.FromAbove, Lights.Day, new SKRect(-80, 70, 80, -30), 1.5f, 32);
        to.Png("DailySignIn/meadow", Picture.Centred(Wide, High, canvas =>
        {
            // Hills and path reach beyond the frame on purpose; the clip trims them to its round
            // corners.
            var frame = Shape.Box(-Wide / 2, -High / 2, Wide, High, 26);
            canvas.Inside(frame, () =>
            {
                canvas.Fill(frame, new SKColor(0xFF6FC9F7), new SKColor(0xFFC4EAF7), new SKColor(0xFFEFF8E0), new SKColor(0xFFEFF8E0));
                canvas.DrawBitmap(cloud, SKRect.Create(-330, -152, 160, 100), SKSamplingOptions.Default);
                canvas.DrawBitmap(cloud, SKRect.Create(214, -140, 130, 81), SKSamplingOptions.Default);
                canvas.Fill(Shape.Path("M-450 -30 C-380 -96 -260 -106 -130 -50 C-20 -112 130 -118 250 -52 C320 -100 420 -92 450 -60 V220 H-450 Z"), new SKColor(0xFFB9E59B), new SKColor(0xFF9BD67C));
                canvas.Fill(Shape.Path("M-450 10 C-330 -40 -190 -36 -60 -14 C90 -44 260 -42 450 0 V220 H-450 Z"), new SKColor(0xFF9DDA6E), new SKColor(0xFF7FC94F), new SKColor(0xFF66B845));
                Grass(canvas);
                Path(canvas);
                foreach (var (picture, x, y, size) in (ReadOnlySpan<(SKBitmap, float, float, float)>)
                         [(blossom, -398, 28, 1.05f), (tree, -262, 44, 0.9f), (pine, 196, 34, 0.95f), (blossom, 408, 12, 0.95f), (pine, -180, 0, 0.55f), (tree, 292, 0, 0.6f)])
                    canvas.DrawBitmap(picture, SKRect.Create(x - 100 * size, y - 140 * size, 200 * size, 200 * size), new SKSamplingOptions(SKCubicResampler.Mitchell));
                canvas.Rim(frame, 0, 6, new SKColor(0xFF3E7A3A).Fade(0.3f), 8);
            });
        }));
    }

    static SKBitmap Grown(Action<Toy> plant)
    {
        var toy = new Toy();
        plant(toy.At(0, 0, 0, size: 1.35f));
        // The view is 200 by 200 with the plant's foot 100 from the left and 140 from the top.
        // Make relies on this: the tree at (-262, 44) with size 0.9 is drawn from (-352, -82), 180
        // wide, and its foot comes out at (-262, 44).
        return Photo.Take(toy.Lawn(), Map.FromAbove, Lights.Day, new SKRect(-100, 140, 100, -60), 2, 32);
    }

    static void Path(SKCanvas canvas)
    {
        var line = $"M-480 70 C-440 70 -400 {-places[0].Y} {places[0].X} {-places[0].Y}";
        for (var i = 0; i < places.Length; i++)
        {
            // After the last gift the path goes on to x 480, beyond the frame's edge at 440.
            var (from, to) = (places[i], i + 1 < places.Length ? places[i + 1] : (X: 480, Y: -60));
            // Y is turned round, as places count upwards and the canvas downwards. Both handles
            // are level with their gift, so the pieces join without a kink. The first piece reads
            // C-297 92 -290 142 -235 142.
            line += $" C{from.X + 55} {-from.Y} {to.X - 55} {-to.Y} {to.X} {-to.Y}";
        }
        var way = Shape.Path(line);
        // From wide to narrow: each line leaves 4 of the one before it showing on either side.
        canvas.Line(way, new SKColor(0xFF4E9A3C).Fade(0.45f), 66, 5);
        canvas.Line(way, new SKColor(0xFFE3BF86), 58);
        canvas.Line(way, new SKColor(0xFFFBE5B8), 50);
        // Stones are thrown over the whole meadow, and the clip, 42 wide, keeps those on the path,
        // 4 from its light edge.
        var (edge, dice) = (way.Line(42), new Dice("meadow path"));
        canvas.Inside(edge, () =>
        {
            for (var i = 0; i < 420; i++) canvas.Fill(Shape.Box(dice.Between(-450, 450), dice.Between(0, 200), dice.Between(7, 15), dice.Between(4, 7), 2.5f), new SKColor(0xFFEFCB93).Fade(dice.Between(0.3f, 0.8f)));
        });
    }

    static void Grass(SKCanvas canvas)
    {
        var dice = new Dice("meadow grass");
        for (var i = 0; i < 260; i++)
        {
            var (x, y) = (dice.Between(-440, 440), dice.Between(-4, 205));
            // Perspective: about 0.57 at the far end, 1.52 at the near one.
            var size = 0.5f + (y + 20) / 220;
            canvas.Line(Shape.Path($"M{x - 4 * size} {y} q1 {-6 * size} {-2 * size} {-9 * size} M{x} {y} v{-11 * size} M{x + 4 * size} {y} q-1 {-6 * size} {2 * size} {-9 * size}"), new SKColor(0xFF4FA43B).Fade(0.55f), 1.6f * size);
        }
        for (var i = 0; i < 110; i++)
        {
            var (x, y) = (dice.Between(-440, 440), dice.Between(0, 205));
            var size = 0.5f + (y + 20) / 240;
            var colour = dice.Of(Palette.White, Palette.White, new SKColor(0xFFFFA6C6), new SKColor(0xFFFFB98A));
            for (var petal = 0; petal < 5; petal++)
            {
                // 1.257 is a fifth of a full turn in radians, so five petals close the ring.
                var (sin, cos) = MathF.SinCos(petal * 1.257f);
                canvas.Fill(Shape.Circle(x + cos * 2.4f * size, y + sin * 2.4f * size, 1.9f * size), colour);
            }
            canvas.Fill(Shape.Circle(x, y, 1.5f * size), Palette.Sun);
        }
    }
}
