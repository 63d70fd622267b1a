/*
 * Makes the two pictures beneath her hand. Cushion computes its picture pixel by pixel: Look takes
 * the slope from High, adds pearls and lights the result, with the hand's shadow from Sunlit and
 * Open, which both ask HandForm.Skin. Room instead builds a scene from Toy parts, photographs it
 * at a slant and blurs it. The cushion is calculated in metres and the table in millimetres with z
 * turned round, so the cushion's place and size must agree in both.
 */
using System.Threading.Tasks;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Nails;

/// <summary>What her hand lies on, seen from above: a quilted cushion, and a table with bottles and roses that is out of focus.</summary>
static class Table
{
    // The places are those of the game's NailTable; metres.
    static readonly Vector3 cushion = new(.004f, HandForm.Cushion, .020f);
    /// <summary>
    /// The picture measures .280 by .300, and the cushion in it only .196 by .236; the rest stays
    /// clear.
    /// </summary>
    const float Wide = .280f, Deep = .300f, HalfWide = .098f, HalfDeep = .118f;

    static readonly Vector3 sun = Vector3.Normalize(new(-.62f, .80f, .42f));

    [Makes("nails/cushion", Round = 1)]
    static void Cushion(Output to)
    {
        const int width = 980;
        const float pixel = Wide / width;
        var height = (int)(Deep / pixel);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var pixels = new SKColor[width * height];
        // Rows may run at once because each writes only its own part of pixels. Look must
        // therefore not change anything shared.
        Parallel.For(0, height, row =>
        {
            for (var column = 0; column < width; column++)
            {
                var at = new Vector2((column + .5f) * pixel - Wide / 2, Deep / 2 - (row + .5f) * pixel);
                pixels[row * width + column] = Look(at);
            }
        });
        picture.Pixels = pixels;
        to.Png("nail/scene/cushion", picture);
    }

    /// <summary>0 in the middle, 1 at its edge.</summary>
    static float Far(Vector2 at) => MathF.Pow(MathF.Pow(MathF.Abs(at.X) / HalfWide, 4.5f) + MathF.Pow(MathF.Abs(at.Y) / HalfDeep, 4.5f), 1 / 4.5f);

    const float Apart = .0215f;

    /// <summary>Across the two directions in which it is quilted.</summary>
    static (float, float) Slant(Vector2 at) => ((at.X * .82f + at.Y * .57f) / Apart, (at.X * .82f - at.Y * .57f) / Apart);

    static float High(Vector2 at)
    {
        var (a, b) = Slant(at);
        float Seam(float t) => MathF.Abs(t - MathF.Round(t)) * Apart;
        // A narrow groove in a wide hollow: 3.4 mm deep on a seam, and twice that where two cross.
        float Sunk(float off) => .0022f * MathF.Exp(-off / .0028f) + .0012f * MathF.Exp(-off * off / (.009f * .009f));
        var edge = MathF.Max(Far(at) - .80f, 0) / .20f;
        // From .80 outwards the cushion falls off as a quarter ellipse, 30 mm down at its edge.
        // Max holds it there for points beyond.
        return -Sunk(Seam(a)) - Sunk(Seam(b)) - .030f * (1 - MathF.Sqrt(MathF.Max(1 - edge * edge, 0)));
    }

    static SKColor Look(Vector2 at)
    {
        var edge = Far(at);
        var cover = Math.Clamp((1 - edge) * HalfWide / .0006f, 0, 1);
        // Even a clear pixel keeps a lilac, so mixing it with its neighbours brings no black to
        // the rim.
        if (cover <= 0) return new(0x7F, 0x66, 0xB4, 0);
        const float step = .0004f;
        var normal = Vector3.Normalize(new(High(at - new Vector2(step, 0)) - High(at + new Vector2(step, 0)), 2 * step, High(at - new Vector2(0, step)) - High(at + new Vector2(0, step))));
        var colour = new Vector3(.749f, .651f, .933f);
        // Squaring turns the colour into roughly linear light, and the square root at the end
        // undoes it. Flat cloth out of the shadow gets .56 + .53 = 1.09 of light, so red goes
        // .749² * 1.09 * 1.10 = .673 and ends as 209.
        colour *= colour;

        // Pearls where two seams cross, but none under her hand.
        var (a, b) = Slant(at);
        // Undoes Slant for the nearest crossing: a + b = 1.64 x / Apart and a - b = 1.14 y /
        // Apart. Crossing (1, 0) lies at 13.1 and 18.9 mm.
        var (u, v) = ((MathF.Round(a) + MathF.Round(b)) * Apart / 1.64f, (MathF.Round(a) - MathF.Round(b)) * Apart / 1.14f);
        var place = new Vector3(u, 0, v) + cushion;
        var off = (at - new Vector2(u, v)) / .0023f;
        // Edge and hand are tested at the crossing, not at the pixel, so a pearl is there whole or
        // not at all.
        var pearl = off.Length() < 1.08f && Far(new(u, v)) < .88f && HandForm.Skin(place + new Vector3(0, .003f, 0)) > .0065f;
        var shine = 0f;
        if (pearl)
        {
            var rim = Math.Clamp((1.08f - off.Length()) / .12f, 0, 1);
            // The pearl reaches to 1.08 of its radius, where the root would be of a negative
            // number; .02 holds it above zero.
            normal = Vector3.Normalize(Vector3.Lerp(normal, new(off.X, MathF.Sqrt(MathF.Max(1 - off.LengthSquared(), .02f)), off.Y), rim));
            colour = Vector3.Lerp(colour, new(.90f, .86f, .90f), rim);
            shine = .8f * MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(sun + Vector3.UnitY)), 0), 60) * rim;
        }

        var above = new Vector3(at.X, 0, at.Y) + cushion + new Vector3(0, .0002f, 0);
        var light = MathF.Max((Vector3.Dot(normal, sun) + .35f) / 1.35f, 0) * .70f;
        var around = .33f + .20f * normal.Y;
        var shade = new Vector3(light) * Vector3.Lerp(new(.50f, .36f, .62f), Vector3.One, Sunlit(above)) + new Vector3(around) * Vector3.Lerp(new(.50f, .38f, .60f), Vector3.One, Open(above));
        var seen = Vector3.SquareRoot(Vector3.Min(colour * shade * 1.10f + new Vector3(shine), Vector3.One)) * 255;
        return new((byte)seen.X, (byte)seen.Y, (byte)seen.Z, (byte)(cover * 255));
    }

    /// <summary>Her hand's soft shadow.</summary>
    static float Sunlit(Vector3 from)
    {
        var open = 1f;
        // Walks from 2 to 60 mm towards the sun and keeps the smallest clearance. A ray that just
        // grazes the skin gives .5. The soft zone widens with distance: 1 mm to either side at the
        // first step, 13 mm at 50 mm.
        for (var way = .002f; way < .06f; way += .0025f) open = MathF.Min(open, .5f + HandForm.Skin(from + sun * way) / (.5f * way + .001f));
        return Motion.Curves.Soft(open, 0, 1);
    }

    static float Open(Vector3 from)
    {
        float hidden = 0;
        // Looks straight up at four heights; a height counts as hidden as far as the skin is
        // nearer than it. Skin right at all four points gives 4 * .24 = .96 hidden, leaving .04.
        foreach (var reach in (ReadOnlySpan<float>)[.004f, .009f, .018f, .030f]) hidden += Math.Clamp(1 - HandForm.Skin(from + new Vector3(0, reach, 0)) / reach, 0, 1.2f);
        return Math.Clamp(1 - hidden * .24f, 0, 1);
    }

    // ------------------------------------------------------------------ the table

    static readonly Stuff gold = Stuff.Metal(Palette.Gold), white = Stuff.Glossy(Palette.WarmWhite);

    [Makes("nails/table")]
    static void Room(Output to)
    {
        // Millimetres; what the game's eye sees as far away is up in the picture.
        const float wide = 900, deep = 640, down = 68;
        var table = new Toy();
        table.Flat(new(Stuff.Linear(new(0xFFF6E3E9)), .02f, .3f) { Paint = Marble }, new(-700, 0, 700), new(700, 0, 700), new(700, 0, -700), new(-700, 0, -700));
        table.At(4, 0, -20).Cushion(new SKPath(Shape.Box(-HalfWide * 1000, -HalfDeep * 1000, HalfWide * 2000, HalfDeep * 2000, 56)), 1, 1, white, 10);
        table.At(4, 0, -20).Box(HalfWide * 1960, 36, HalfDeep * 1960, 18, Stuff.Matt(new(0xFFAE92E0)));
        foreach (var (x, z, turn, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)
                 [
                     (-150, 108, 14, Palette.Teal), (-205, 60, -20, Palette.Pink), (-138, 165, -8, Palette.Sun), (160, 112, -16, Palette.Violet), (215, 70, 24, Palette.Sky),
                     (-245, 130, 10, Palette.Violet), (250, 140, -8, Palette.Pink), (205, -40, 20, Palette.Sun), (60, 205, 10, Palette.Coral), (-40, 180, -12, Palette.Sky),
                 ]) Bottle(table.At(x, 0, -z, turn), colour);
        foreach (var (x, z, size, colour) in (ReadOnlySpan<(float, float, float, uint)>)[(-148, 20, 1.15f, 0xFFFF8FA0), (-178, -28, .95f, 0xFFF25C86), (-135, -52, 1f, 0xFFFFE3DC), (165, -75, 1.1f, 0xFFFF9FB4)]) Rose(table.At(x, 0, -z, size: size), new(colour));
        // Two golden arcs bow towards the cushion: 130 mm from the middle at their nearest, 315 at
        // their ends.
        foreach (var side in (int[])[-1, 1]) table.Rod(1.6f, gold, [.. Enumerable.Range(0, 9).Select(i => MathF.SinCos((i - 4) * .30f) is var (sin, cos) ? new Vector3(side * (420 - cos * 290), 1, -sin * 290) : default)]);

        // Seen at 68 degrees, a depth of 640 shrinks to 593, so the frame must be that high to
        // hold it.
        var high = deep * MathF.Sin(float.DegreesToRadians(down));
        using var photo = Photo.Take(table, new(new(0, 0, -20), 0, down, 2000), Lights.Day, new(-wide / 2, high / 2, wide / 2, -high / 2), 1.1f, 40);
        // As a lens shows what lies behind the place at which it looks.
        using var soft = new SKBitmap(photo.Info);
        using (var canvas = new SKCanvas(soft))
        using (var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(2.6f, 2.6f, SKShaderTileMode.Clamp) })
        {
            // The blur acts on the whole layer when Restore is called, so that must happen before
            // the picture is saved. Clamp repeats the border pixels, or the edges would fade out.
            canvas.SaveLayer(blur);
            canvas.DrawBitmap(photo, SKRect.Create(photo.Width, photo.Height), new SKSamplingOptions(SKFilterMode.Linear));
            canvas.Restore();
        }
        to.Png("nail/scene/table", soft);
    }

    static Vector3 Marble(Vector3 at)
    {
        // The seventh power leaves thin veins: a sine of .8 gives only .21. The inner sine makes
        // them wander.
        var vein = MathF.Pow(MathF.Abs(MathF.Sin(at.X * .011f + at.Z * .017f + 1.3f * MathF.Sin(at.X * .009f - at.Z * .006f))), 7);
        return Vector3.Lerp(Stuff.Linear(new(0xFFFBECEF)), Stuff.Linear(new(0xFFF3CFDC)), vein * .8f);
    }

    static void Bottle(Toy toy, SKColor colour)
    {
        toy.Box(46, 42, 46, 13, Stuff.Glossy(colour));
        toy.At(0, 40, 0).Turned(2, white, (0, 0), (10, 0), (10, 6), (12, 6), (9.5f, 46), (0, 47));
        toy.At(0, 40, 0).Turned(1, gold, (0, 0), (12.6f, 0), (12.6f, 6), (0, 6));
    }

    static void Rose(Toy toy, SKColor colour)
    {
        for (var ring = 0; ring < 6; ring++)
        {
            // Both are copies made anew for each ring. The function below would otherwise hold the
            // loop's own ring, which goes on counting.
            var (from, number) = (3 + ring * 4.4f, ring);
            toy.Sheet(40, 6, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // Three whole waves to a turn, so the sheet meets itself at u = 0 and 1. Times v,
                // the ripple is nothing at the foot and 10 % at the rim.
                var wave = 1 + .10f * MathF.Sin(u * MathF.Tau * 3 + number * 2.1f) * v;
                var far = (from + v * v * 6) * wave;
                // Outer rings sit lower, 3.2 mm each, and are less darkened: .16 in the heart,
                // .035 outside.
                return new(cos * far, 26 - number * 3.2f + 9 * v - 8 * v * v, sin * far);
            }, Stuff.Matt(colour.Darker(.16f - ring * .025f)));
        }
    }
}
