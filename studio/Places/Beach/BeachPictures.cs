/*
 * Makes the beach's textures as bitmaps, which the caller then owns. Clouds and Paint draw shapes
 * on a canvas, while Waves and Sand compute pixel by pixel through Fill, which runs rows in
 * parallel. Sand takes the unlit colours from Paint, works out the sky's light on a coarse grid,
 * and only then lights the picture twice, for day and for evening. Chance comes from named Dice,
 * used outside the parallel loops.
 */
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Waves, clouds, and the sand as seen from above, with the shadows that fall on it.</summary>
static class BeachPictures
{
    /// <summary>Red: long bent crests. Green: sparks. It repeats on all sides.</summary>
    public static SKBitmap Waves()
    {
        const int size = 256;
        var dice = new Dice("beach/sparks");
        // ToArray draws the sparks here, once. Left lazy, the query would roll the dice again for
        // each pixel, and from several threads at a time.
        var sparks = Enumerable.Range(0, 90).Select(_ => (X: dice.Between(0, size), Y: dice.Between(0, size), Wide: dice.Between(2.4f, 6), High: dice.Between(1.1f, 2.2f))).ToArray();
        return Fill(size, size, (x, y) =>
        {
            // One turn of u and v spans the picture, and the sines below take them in whole
            // multiples; that is what makes the edges meet.
            var (u, v) = (MathF.Tau * x / size, MathF.Tau * y / size);
            static float Crest(float at) => 1 - MathF.Abs(MathF.Sin(at)) is var c ? c * MathF.Sqrt(c) : 0;
            var bend = 1.1f * MathF.Sin(u + v) + .7f * MathF.Sin(2 * u - v + 1) + .45f * MathF.Sin(3 * u + 2 * v + 2);
            var other = 1.3f * MathF.Sin(u - v + 3) + .6f * MathF.Sin(3 * u + v) + .4f * MathF.Sin(4 * u - 3 * v + 1);
            // Runs from 0 to 1 and decides which crests prevail: at 1 the first weigh .72 and the
            // second .14, at 0 they weigh .25 and .55.
            var here = .5f + .5f * MathF.Sin(2 * u + v + MathF.Sin(2 * v - u));
            var red = .20f + .72f * Crest(3 * v + bend) * (.35f + .65f * here) + .55f * Crest(5 * v + other) * (1 - .75f * here);
            var green = 0f;
            foreach (var spark in sparks)
            {
                // The remainder is the shortest way round the tile: from a spark at 4 to x = 250
                // it is -10, not 246, so sparks carry on over the edges.
                var (dx, dy) = (MathF.IEEERemainder(x - spark.X, size) / spark.Wide, MathF.IEEERemainder(y - spark.Y, size) / spark.High);
                green = MathF.Max(green, MathF.Exp(-dx * dx - dy * dy));
            }
            return new(red, green, 0);
        });
    }

    public static SKBitmap Clouds() => Picture.Draw(160, 240, canvas =>
    {
        for (var kind = 0; kind < 3; kind++)
        {
            var dice = new Dice($"beach/cloud {kind}");
            var cloud = Shape.Box(18, kind * 80 + 50, 124, 20, 10);
            for (var i = 0; i < 17; i++)
            {
                var along = (i + .5f) / 17;
                // Puffs grow from about 11 at the ends to at most 28 in the middle. The Max below
                // keeps small ones from sinking under the base line at 60; the highest top is 60 -
                // 22.6 - 23.8, about 14, so a cloud stays within its band of 80.
                var most = 11 + 17 * MathF.Sin(along * MathF.PI) * (.65f + .35f * MathF.Sin(along * 9 + kind * 2));
                cloud = cloud.Join(Shape.Circle(22 + along * 116, kind * 80 + 60 - MathF.Max(most * dice.Between(.25f, .95f) - 4, 0), most * dice.Between(.6f, .85f)));
            }
            // A flat foot.
            cloud = cloud.Cut(Shape.Box(0, kind * 80 + 68, 160, 30));
            canvas.Fill(cloud, Palette.White, new SKColor(0xFFFFF9F6), new SKColor(0xFFE3D5F0));
            canvas.Inside(cloud, () => canvas.Fill(Shape.Oval(80, kind * 80 + 74, 70, 15), new SKColor(0xFFD3BFE6).Fade(.6f), 7));
        }
    });

    /// <summary>By day with the sun's shadows; in the evening with the light of the lanterns.</summary>
    public static (SKBitmap Day, SKBitmap Evening) Sand(Sunshine light)
    {
        const int size = 1024, grid = 128;
        using var painted = Paint();
        // Copied to an array because a lambda cannot capture a span. It is read below as 1024 by
        // 1024 pixels with red in the lowest byte, so Picture.Draw must give two pixels per unit
        // each way for the 512 that Paint asks for.
        var colours = MemoryMarshal.Cast<byte, uint>(painted.GetPixelSpan()).ToArray();
        static Vector3 Place(float x, float y, int of) => Shore.On(Shore.Middle + new Vector2(x / of * 2 - 1, 1 - y / of * 2) * Shore.Pictured, .02f);
        var sky = new (Vector3 Day, Vector3 Evening)[grid * grid];
        // Sampled at 128 by 128 cell centres, day and evening together, instead of for each pixel.
        // It must be complete before Light runs, as Sky reads it.
        Parallel.For(0, sky.Length, i => sky[i] = light.Around(Place(i % grid + .5f, i / grid + .5f, grid), Vector3.UnitY, 48));

        return (Light(size, evening: false), Light(size / 2, evening: true));

        SKBitmap Light(int own, bool evening)
        {
            var hour = evening ? Sunshine.Evening : Sunshine.Day;
            return Fill(own, own, (x, y) =>
            {
                var place = Place(x + .5f, y + .5f, own);
                // 1 by day and 2 in the evening, when each pixel averages four: x = 10, y = 3
                // takes columns 20 and 21 of rows 6 and 7.
                var each = size / own;
                Vector3 colour = default;
                for (var i = 0; i < each * each; i++)
                {
                    var pixel = colours[(y * each + i / each) * size + x * each + i % each];
                    colour += new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / 255 / (each * each);
                }
                var (azimuth, radius) = Shore.Of(new(place.X, place.Z));
                // More than 3 beyond the shoreline the paint is returned unlit, which spares the
                // shadow test.
                if (radius > Shore.Line(azimuth) + 3) return colour;
                var sunny = light.Sunny(place, hour);
                // Sun and Shade share the place between them: with sunny at .25 it gets a quarter
                // of the sun and three quarters of Shade. Sun.Y is the slant of the light on level
                // ground.
                var shine = Sky((x + .5f) / own, (y + .5f) / own, evening) + hour.SunColor * (sunny * hour.Sun.Y) + hour.Shade * (1 - sunny);
                if (evening) shine += light.Lanterns(place, Vector3.UnitY);
                return Sunshine.Shown(colour, shine);
            });
        }

        // Blends the four nearest grid samples. They sit at cell centres, hence the -.5: x = .5
        // gives 63.5, halfway between 63 and 64. The upper clamp keeps i + 1 and k + 1 at 127 or
        // less.
        Vector3 Sky(float x, float y, bool evening)
        {
            (x, y) = (Math.Clamp(x * grid - .5f, 0, grid - 1.001f), Math.Clamp(y * grid - .5f, 0, grid - 1.001f));
            var (i, k) = ((int)x, (int)y);
            Vector3 At(int i, int k) => evening ? sky[k * grid + i].Evening : sky[k * grid + i].Day;
            return Vector3.Lerp(Vector3.Lerp(At(i, k), At(i + 1, k), x - i), Vector3.Lerp(At(i, k + 1), At(i + 1, k + 1), x - i), y - k);
        }
    }

    /// <summary>Its colours without any light: ripples, ways of planks, footprints, and where it is wet.</summary>
    static SKBitmap Paint() => Picture.Draw(512, 512, canvas =>
    {
        // In metres, as on the plan.
        const float scale = 512 / (Shore.Pictured * 2);
        // After these three calls shapes are given in plan metres, with Shore.Middle at the
        // picture's centre. The negative scale turns y upwards, as Place in Sand does; the two
        // must agree or the light would not fit the paint.
        canvas.Translate(256, 256);
        canvas.Scale(scale, -scale);
        canvas.Translate(-Shore.Middle.X, -Shore.Middle.Y);
        var (sand, dice) = (new SKColor(0xFFFFE2AF), new Dice("beach/sand"));
        canvas.Fill(Shape.Box(-50, -50, 110, 110), sand);

        for (var i = 0; i < 420; i++)
        {
            var (x, y, wide, tone) = (dice.Between(-37, 40), dice.Between(-40, 36), dice.Between(2, 7), dice.Next());
            // Invariant formatting keeps decimal points from becoming commas, which would break
            // the path. The same dice later places the footprints, so one more or one fewer draw
            // here moves them all.
            canvas.Line(Shape.Path(FormattableString.Invariant($"M{x} {y} q{wide / 4} {dice.Between(-.5f, .5f)} {wide / 2} 0 t{wide / 2} {dice.Between(-.3f, .3f)}")), (tone > .5f ? sand.Lighter(.5f) : sand.Darker(.12f)).Fade(.35f), dice.Between(.1f, .35f), .08f);
        }

        // The sea has been here.
        SKPath Along(float inwards) => Shape.Polygon([.. Enumerable.Range(0, 180).Select(i => Shore.At(i * 2, MathF.Min(Shore.Line(i * 2), 70) - inwards - .35f * MathF.Sin(i * .9f))).Select(p => new SKPoint(p.X, p.Y))]);
        // Cutting the inner outline from a large box leaves the seaward side. The darker band
        // comes second and, with the same wobble, stays 1 further out, so a damp rim shows.
        canvas.Fill(Shape.Box(-60, -60, 130, 130).Cut(Along(2.1f)), new SKColor(0xFFE9C898).Fade(.75f), .5f);
        canvas.Fill(Shape.Box(-60, -60, 130, 130).Cut(Along(1.1f)), new SKColor(0xFFD6B38F).Fade(.9f), .25f);

        foreach (var (from, to) in (ReadOnlySpan<(SKPoint, SKPoint)>)[(new(4.8f, -7.2f), new(4.8f, -15)), (new(2, 4.6f), new(-1.4f, 19)), (new(-3.4f, .6f), new(-9.8f, .6f)), (new(5.15f, -21), new(5.15f, -36))]) Way(canvas, from, to);

        for (var i = 0; i < 15; i++)
        {
            var (x, y, way) = (dice.Between(-18, 20), dice.Between(-20, 18), dice.Between(0, 6.3f));
            for (var step = 0; step < 34; step++)
            {
                way += dice.Between(-.12f, .12f);
                (x, y) = (x + .42f * MathF.Cos(way), y + .42f * MathF.Sin(way));
                var aside = step % 2 == 0 ? .11f : -.11f;
                canvas.Save();
                // Shifts the print .11 to the left or right of the heading by turns. Without Save
                // and Restore the shifts and turns would pile up.
                canvas.Translate(x - aside * MathF.Sin(way), y + aside * MathF.Cos(way));
                canvas.RotateRadians(way);
                canvas.Fill(Shape.Oval(0, 0, .11f, .055f), sand.Darker(.2f).Fade(.8f));
                canvas.Restore();
            }
        }
    });

    /// <summary>Planks of 34 cm, laid across.</summary>
    static void Way(SKCanvas canvas, SKPoint from, SKPoint to)
    {
        const float plank = .34f, half = .85f;
        var length = SKPoint.Distance(from, to);
        canvas.Save();
        canvas.Translate(from.X, from.Y);
        canvas.RotateRadians(MathF.Atan2(to.Y - from.Y, to.X - from.X));
        canvas.Fill(Shape.Box(-.05f, -half - .08f, length + .1f, half * 2 + .16f, .1f), new SKColor(0xFF9A6B45).Fade(.5f), .08f);
        // Whole planks only: a way of 7.8 gets 22, covering 7.48, and the darker bed shows in the
        // rest and in the gaps of .05.
        for (var i = 0; i < (int)(length / plank); i++)
        {
            var tone = new Dice($"beach/way {i} {from.X}").Between(0, .2f);
            canvas.Fill(Shape.Box(i * plank + .02f, -half, plank - .05f, half * 2, .03f), new SKColor(0xFFDCA468).Lighter(tone));
        }
        canvas.Restore();
    }

    /// <summary>
    /// Calls colour from several threads, so it must not change shared state. Each pixel has its
    /// own slot in the array, so no lock is needed. Alpha is 1, which makes premultiplied and plain
    /// colours the same.
    /// </summary>
    static SKBitmap Fill(int width, int height, Func<int, int, Vector3> colour)
    {
        var pixels = new uint[width * height];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
                if (colour(x, y) is var c) pixels[y * width + x] = new Engine.Color(c.X, c.Y, c.Z, 1).Packed;
        });
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        MemoryMarshal.AsBytes<uint>(pixels).CopyTo(picture.GetPixelSpan());
        return picture;
    }
}
