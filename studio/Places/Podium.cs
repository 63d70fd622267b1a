using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// Three steps before a curtain with stars, and what is hung round necks there.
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
            steps.Paint(colour).Box(new(x, high - .035f, 0), new(.995f, .07f, .96f), .025f);
            var size = MathF.Min(high - .15f, .36f);
            steps.Plate(Outlines.Box(size, size, size * .2f), new(x, (high - .045f) / 2, .4625f), 0);
            Digit(steps.Paint(Palette.White), number, new(x, (high - .045f) / 2, .465f), size * .0165f);
        }
        steps.Paint(new(0xFFF9B4CC)).Box(new(0, .012f, .5f), new(6.4f, .024f, 4.4f), .01f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            Gym.Flowers(steps, new(side * 2.05f, .02f, .25f), 1.05f);
            steps.Paint(Palette.Violet.Lighter(.3f)).Box(new(side * 2.9f, .1f, -1.2f), new(.26f, .2f, .26f), .04f);
            Ornaments.Bunch(steps, new(side * 2.9f, .2f, -1.2f), side > 0 ? 1 : 3);
        }
        yield return steps;

        var curtain = new Mason("curtain", "far");
        curtain.Paint(new(0xFF9ADCE0)).Sheet(110, 5, (u, v) => new((u - .5f) * 11, v * 5.4f, -2.6f + .13f * MathF.Sin(u * 92) + .05f * MathF.Sin(u * 37 + 1) * (1 - v)), _ => Vector3.UnitZ);
        curtain.Sheet(110, 1, (u, v) => new((.5f - u) * 11, v * 5.4f, -2.85f + .13f * MathF.Sin(u * 92)), _ => -Vector3.UnitZ);
        curtain.Paint(Palette.White).Box(new(0, 5.45f, -2.6f), new(11.6f, .28f, .6f), .08f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) curtain.Box(new(side * 5.65f, 2.7f, -2.6f), new(.3f, 5.4f, .5f), .08f);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(0, 2.85f, .62f), (-1.55f, 2.45f, .34f), (1.55f, 2.45f, .34f), (-2.75f, 2.75f, .44f), (2.75f, 2.75f, .44f), (-4.1f, 2.2f, .34f), (4.1f, 2.2f, .34f), (0, 4.4f, .5f), (-2, 4.2f, .4f), (2, 4.2f, .4f)])
        {
            curtain.Paint(Palette.WarmWhite).Plate(Outlines.Star(size * 1.14f), new(x, y, -2.3f), .05f);
            curtain.Paint(Palette.Sun).Plate(Outlines.Star(size), new(x, y, -2.27f), .05f, p => p == default ? new(1, .94f, .66f) : new(1, .80f, .36f));
        }
        yield return curtain;
    }

    /// Whoever looks at a front has +x to the left. A line drawn with a thick round pen, as a flat band.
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

    /// A medal on its ribbon; the middle is where the neck is.
    public static Mason Medal(int rank)
    {
        var medal = new Mason("medal");
        SKColor metal = rank switch { 1 => Palette.Gold, 2 => Palette.Silver, _ => Palette.Bronze };
        var ribbon = rank switch { 1 => Palette.Pink, 2 => Palette.Sky, _ => Palette.Teal };
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var path = Shapes.Tube.Path(new(0, .035f, -.052f), new(side * .05f, .028f, -.02f), new(side * .052f, .0f, .045f), new(side * .028f, -.08f, .094f), new(0, -.155f, .108f));
            foreach (var outside in (ReadOnlySpan<float>)[-1, 1])
                medal.Paint(ribbon).Sheet(14, 1, (u, v) => path(u) + new Vector3(side * (v - .5f) * .016f, (v - .5f) * .010f, 0), at => new Vector3(at.X, .02f, at.Z + .02f) * outside);
        }
        medal.At = Matrix4x4.CreateTranslation(0, -.185f, .112f);
        medal.Paint(metal.Darker(.12f)).Plate(Outlines.Circle(.036f, 32), default, .007f);
        medal.Paint(metal).Plate(Outlines.Circle(.031f, 32), new(0, 0, .001f), 0, p => p == default ? Vector3.One : new Vector3(metal.Red, metal.Green, metal.Blue) / 255);
        medal.Paint(Palette.WarmWhite).Plate(Outlines.Star(.02f), new(0, 0, .002f));
        return medal;
    }
}
