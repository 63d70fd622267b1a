using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Three steps before a curtain with stars, and what is hung round necks there.</summary>
static class Podium
{
    public static IEnumerable<Mason> Make()
    {
        var steps = new Mason("podium");
        (float X, float High, SKColor Colour, string Number)[] all =
        [
            (0, .591f, Palette.Sun, "M-8 -13 L2 -20 L2 20"), (1, .418f, new(0xFFB9B4F0), "M-12 -9 C-11 -24 13 -24 12 -8 C11 4 -12 12 -13 20 L14 20"),
            (-1, .28f, Palette.Bronze.Lighter(.1f), "M-12 -14 C-8 -24 13 -22 11 -10 C10 -2 2 -1 -3 -1 C4 -1 14 1 13 10 C12 23 -9 23 -13 13"),
        ];
        foreach (var (x, high, colour, number) in all)
        {
            steps.Paint(Palette.WarmWhite).Box(new(x, high / 2 - .03f, 0), new(.985f, high - .06f, .92f), .02f);
            steps.Paint(colour).Box(new(x, high - .035f, 0), new(.995f, .07f, .96f), .03f);
            // Bulbs in a row under the board that she stands on.
            steps.Paint(colour.Darker(.3f)).Box(new(x, high - .105f, .45f), new(.985f, .07f, .04f), .012f);
            for (var i = -4; i <= 4; i++) steps.Paint(new(0xFFFFF3B0), shines: true).Ball(new(x + i * .108f, high - .105f, .472f), new(.021f), 8, 5);
            Number(steps, number, new(x, high, .496f), colour);
        }
        Carpet(steps);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            Gym.Flowers(steps, new(side * 2.05f, .02f, .25f), 1.05f, near: true);
            steps.Paint(Palette.Violet.Lighter(.3f)).Box(new(side * 2.9f, .1f, -1.2f), new(.26f, .2f, .26f), .04f);
            Ornaments.Bunch(steps, new(side * 2.9f, .2f, -1.2f), side > 0 ? 1 : 3);
        }
        yield return steps;

        yield return Curtain();
        yield return Stars();
        yield return Glows();
    }

    /// <summary>Lighter towards the steps, with a golden bow before them. It is woven finely enough for the shadows of what stands on it.</summary>
    static void Carpet(Mason to)
    {
        // The bow ends behind the flowers.
        const float wide = 11, deep = 6, ring = 2.62f, bow = 240 * MathF.PI / 180;
        Vector3 near = new SKColor(0xFF9A62E6).Vector(), far = new SKColor(0xFF38207C).Vector();
        to.Sheet(60, 40, (u, v) => new((u - .5f) * wide, .024f, .5f + (v - .5f) * deep), _ => Vector3.UnitY, paint: (u, v) =>
            to.Color = Vector3.Lerp(near, far, Math.Clamp((new Vector2((u - .5f) * wide, .5f + (v - .5f) * deep).Length() - 1) / 2.6f, 0, 1)));
        to.Paint(Palette.Gold).Sheet(64, 1, (u, v) => MathF.SinCos((u - .5f) * bow) is var (sin, cos) ? new Vector3(sin, 0, cos) * (ring + v * .05f) + new Vector3(0, .028f, 0) : default, _ => Vector3.UnitY);
    }

    /// <summary>Night with a warm heart: the colours stay as they are painted, no daylight falls on them.</summary>
    static Mason Curtain()
    {
        const float wide = 15, high = 7.4f;
        Vector3 dark = new SKColor(0xFF2A1258).Vector(), light = new SKColor(0xFF5F2DB4).Vector(), gold = new SKColor(0xFF8A5BE0).Vector();
        var curtain = new Mason("curtain", "night");
        curtain.Shines = true;
        curtain.Sheet(260, 8, (u, v) => new((u - .5f) * wide, v * high, -2.6f + .13f * Fold(u * wide) + .05f * MathF.Sin(u * 37 + 1) * (1 - v)), _ => Vector3.UnitZ, paint: (u, v) =>
        {
            var aside = MathF.Abs(u - .5f) * wide;
            var warm = MathF.Exp(-aside * aside / 5);
            curtain.Color = Vector3.Lerp(dark, light, warm) * (.87f + .25f * Fold(u * wide + .12f)) * (1 - .35f * Math.Clamp((aside - 2) / 4, 0, 1));
        });
        // Where it meets the floor.
        curtain.Color = gold * .6f;
        curtain.Box(new(0, .05f, -2.42f), new(wide, .1f, .05f), .02f);
        return curtain;

        static float Fold(float x) => MathF.Sin(x * 8.4f + .6f * MathF.Sin(x * 1.7f));
    }

    /// <summary>An arch of stars over all three. The one in the middle shines between the hands of whoever has won.</summary>
    static readonly (float X, float Y, float Size)[] arch =
    [
        (   0, 2.60f, .26f),
        ( .74f, 2.60f, .12f),
        (1.36f, 2.30f, .27f),
        (1.94f, 1.66f, .17f),
        (2.50f, 2.62f, .24f),
        (3.30f, 1.90f, .30f),
        (3.50f, 3.30f, .22f),
        (1.10f, 3.52f, .20f),
        (2.10f, 3.90f, .28f),
        (   0, 4.20f, .32f),
    ];

    static IEnumerable<(Vector3 At, float Size)> EachStar() =>
        arch.SelectMany(star => (star.X == 0 ? (float[])[0] : [-star.X, star.X]).Select(x => (new Vector3(x, star.Y, -2.3f), star.Size)));

    static Mason Stars()
    {
        var stars = new Mason("stars", "night") { Shines = true, Color = new(1, .60f, .10f) };
        foreach (var (at, size) in EachStar())
            stars.Plate(Outlines.Star(size), at, .05f, p => Vector3.Lerp(new(1, 1, .60f), new(1, .80f, .10f), MathF.Min(p.Length() / size, 1)));
        return stars;
    }

    static Mason Glows()
    {
        var glows = new Mason("star light", "glow");
        foreach (var (at, size) in EachStar()) Ornaments.Glow(glows, at with { Z = -2.36f }, size * 5, new(1, .72f, .30f), .34f, upright: true);
        return glows;
    }

    /// <summary>On a badge that hangs from a step's upper edge: names stand before its foot.</summary>
    public static void Number(Mason to, string path, Vector3 edge, SKColor colour)
    {
        var radius = .034f + .194f * edge.Y;
        var at = edge + new Vector3(0, .005f - radius, 0);
        to.Paint(Palette.WarmWhite).Plate(Outlines.Circle(radius), at, .03f);
        to.Paint(colour).Plate(Outlines.Circle(radius * .88f), at with { Z = at.Z + .002f });
        Digit(to.Paint(Palette.White), path, at with { Z = at.Z + .004f }, radius * .0285f);
    }

    /// <summary>Whoever looks at a front has +x to the left. A line drawn with a thick round pen, as a flat band.</summary>
    static void Digit(Mason to, string path, Vector3 at, float scale)
    {
        using var measure = new SKPathMeasure(Shape.Path(path));
        var points = Enumerable.Range(0, 25).Select(i => measure.GetPosition(measure.Length * i / 24f)).Select(p => new Vector2(-p.X, -p.Y)).ToArray();
        for (var i = 0; i < 25; i++)
        {
            to.Plate(Outlines.Circle(4 * scale, 10), at + new Vector3(points[i] * scale, 0));
            if (i == 24) break;
            var side = Vector2.Normalize(points[i + 1] - points[i]) is var d ? new Vector2(-d.Y, d.X) * 4 : default;
            to.Flat(at + new Vector3((points[i] - side) * scale, 0), new((points[i + 1] - points[i]) * scale, 0), new(side * 2 * scale, 0), Vector3.UnitZ);
        }
    }

    /// <summary>A medal on its ribbon; the middle is where the neck is.</summary>
    public static Mason Medal(int rank)
    {
        var medal = new Mason("medal");
        SKColor metal = rank switch { 1 => Palette.Gold, 2 => Palette.Silver, _ => Palette.Bronze };
        var ribbon = rank switch { 1 => Palette.Violet, 2 => Palette.Sky, _ => Palette.Teal };
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var path = Shapes.Tube.Path(new(0, .035f, -.052f), new(side * .05f, .028f, -.02f), new(side * .052f, .0f, .045f), new(side * .028f, -.08f, .094f), new(0, -.155f, .108f));
            foreach (var outside in (ReadOnlySpan<float>)[-1, 1])
                // White at both edges: it is seen on cloth of any colour.
                foreach (var (from, colour) in (ReadOnlySpan<(float, SKColor)>)[(-.5f, Palette.White), (-.17f, ribbon), (.17f, Palette.White)])
                    medal.Paint(colour).Sheet(14, 1, (u, v) => path(u) + new Vector3(side * .018f, .011f, 0) * (from + v * (MathF.Abs(from) < .2f && from < 0 ? .34f : .33f)), at => new Vector3(at.X, .02f, at.Z + .02f) * outside);
        }
        medal.At = Matrix4x4.CreateTranslation(0, -.194f, .112f);
        medal.Paint(metal.Darker(.12f)).Plate(Outlines.Circle(.045f, 36), default, .008f);
        medal.Paint(metal).Plate(Outlines.Circle(.039f, 36), new(0, 0, .001f), 0, p => p == default ? Vector3.One : new Vector3(metal.Red, metal.Green, metal.Blue) / 255);
        medal.Paint(Palette.WarmWhite).Plate(Outlines.Star(.026f), new(0, 0, .002f));
        return medal;
    }
}
