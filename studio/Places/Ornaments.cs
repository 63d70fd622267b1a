/*
 * Builds the hall's hanging decoration for a numbered set, as a lazy row of masons: one for each
 * side, one for each rope across, and last the light they share. Make sets the frame and calls
 * Banners and String. String puts solid pieces in one mason, through Sign for stars, and light in
 * the other through Glow. Paint is called before the shape it colours, and At places what is added
 * after it.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>What hangs in the air and on the walls: pennants, stars, balloons or lanterns, and rows of small lights.</summary>
static class Ornaments
{
    public static readonly SKColor[] Colours = [Palette.Pink, Palette.Sun, Palette.Teal, Palette.Violet, Palette.Coral];

    /// <summary>
    /// The light is filled while the other masons are being taken, so it has to come last. Set 0
    /// hangs pennants, 1 stars, 2 balloons, any other number lanterns.
    /// </summary>
    public static IEnumerable<Mason> Make(int set)
    {
        var glows = new Mason("fairy lights", "glow");
        // Over the stands, all the way round.
        foreach (var (name, foot, turn, length) in Arena.Sides)
        {
            var things = new Mason($"ornaments {name}", "far").Stand(foot.X, 0, foot.Z, turn);
            Banners(things, set, length);
            // String writes the same points to both masons, so the light must take over this
            // side's frame or it would shine elsewhere.
            glows.At = things.At;
            var wide = length - 4;
            for (var i = 0; i < 7; i++) String(things, glows, set, new((i / 7f - .5f) * wide, 6.6f, 1.2f), new(((i + 1) / 7f - .5f) * wide, 6.6f, 1.2f), .9f, .62f);
            if (set == 2) for (var i = 0; i < 5; i++) Bunch(things, new((i / 4f - .5f) * (length - 16), 1, Arena.Stands - .1f), i);
            yield return things;
        }
        glows.At = Matrix4x4.Identity;
        foreach (var z in (float[])[-24, -12, 0, 12, 24])
        {
            var across = new Mason($"ornaments {z}", "far");
            String(across, glows, set, new(-24, 16.6f, z), new(27, 16.6f, z), 4.4f, 1.25f);
            yield return across;
        }
        yield return glows;
    }

    static void Banners(Mason to, int set, float length)
    {
        // Banners hang only where two bays meet: length 40 gives 5 bays and four banners, at x
        // -11.55, -3.85, 3.85 and 11.55.
        var bays = (int)(length / 7.7f);
        for (var i = 1; i < bays; i++)
        {
            var (x, colour) = ((i - bays / 2f) * 7.7f, Colours[(i + set * 2) % 5]);
            // The waves stay within .06 of z .72, so the figure at .84 hangs clear before the
            // cloth.
            to.Paint(colour.Lighter(.15f)).Sheet(6, 4, (u, v) => new((u - .5f) * 1.5f + x, 15.4f - v * (6.4f + .5f * MathF.Abs(u - .5f)), .72f + .06f * MathF.Sin(u * 9 + v * 3)), _ => Vector3.UnitZ);
            to.Paint(colour.Lighter(.6f)).Plate(set == 2 ? Outlines.Heart(.95f) : Outlines.Star(.5f), new(x, 13.2f, .84f));
            to.Paint(Palette.Gold).Rod(new(x - .9f, 15.45f, .72f), new(x + .9f, 15.45f, .72f), .06f);
        }
    }

    /// <summary>One sagging line from here to there with what belongs to the set on it.</summary>
    static void String(Mason to, Mason glows, int set, Vector3 from, Vector3 end, float sags, float size)
    {
        // 4t(1 - t) is 0 at both ends and 1 halfway, so sags is the drop in the middle.
        Vector3 At(float t) => Vector3.Lerp(from, end, t) - new Vector3(0, sags * 4 * t * (1 - t), 0);
        to.Paint(Palette.White).Rope([.. Enumerable.Range(0, 13).Select(i => At(i / 12f))], size * .025f, 3);
        var (length, along) = (Vector3.Distance(from, end), Vector3.Normalize(end - from));
        // A rope 51 long with size 1.25 takes 32 pennants in set 0 (51 / 1.5625), but 14 stars in
        // set 1 (51 / 3.625).
        var count = (int)(length / (size * set switch { 0 => 1.25f, 3 => 2.4f, _ => 2.9f }));
        for (var i = 0; i < count; i++)
        {
            var at = At((i + .5f) / count);
            var colour = Colours[i % 5];
            switch (set)
            {
                case 0:
                    to.Paint(colour);
                    var half = along * size * .42f;
                    foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    {
                        var outside = Vector3.Cross(along, Vector3.UnitY) * side;
                        to.Triangle(to.Add(at - half, outside), to.Add(at + half, outside), to.Add(at - new Vector3(0, size * 1.05f, 0), outside));
                    }
                    break;
                case 1:
                    var hangs = at - new Vector3(0, size * (.9f + .7f * (i % 2)), 0);
                    to.Paint(Palette.White).Rod(at, hangs, size * .02f, 3);
                    // The blunted tip reaches .59 of size above the star's middle, which lies .5
                    // below the thread's end, so the two join.
                    Sign(to.Paint(colour.Lighter(.1f)), Outlines.Star(size * .62f), hangs - new Vector3(0, size * .5f, 0), along, size * .14f);
                    break;
                case 2:
                    to.Paint(colour).Ball(at - new Vector3(0, size * .55f, 0), new Vector3(.46f, .56f, .46f) * size, size < 1 ? 6 : 10, size < 1 ? 4 : 7);
                    break;
                default:
                    to.Paint(colour.Lighter(.45f), shines: true).Ball(at - new Vector3(0, size * .6f, 0), new Vector3(.46f, .5f, .46f) * size, size < 1 ? 6 : 9, size < 1 ? 4 : 6);
                    if (size > 1) to.Paint(Palette.Gold).Box(at - new Vector3(0, size * .12f, 0), new Vector3(.36f, .1f, .36f) * size, .02f);
                    Glow(glows, at - new Vector3(0, size * .6f, 0), size * 1.5f, new(1, .84f, .62f), .30f);
                    break;
            }
        }
        if (size < 1) for (var i = 0; i <= 12; i++) Glow(glows, At(i / 12f) + new Vector3(0, -.05f, .25f), .42f, new(1, .88f, .62f), .55f, upright: true);
    }

    /// <summary>
    /// Two plates back to back, each half a thickness from the middle. along must be level and of
    /// length 1, or the axes built from it are skewed.
    /// </summary>
    static void Sign(Mason to, Vector2[] outline, Vector3 at, Vector3 along, float thick)
    {
        var before = to.At;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            var ahead = Vector3.Cross(along, Vector3.UnitY) * side;
            // The rows are the sign's x, y and z axes and its place; with before on the right, the
            // mason's own frame is applied after them.
            to.At = new Matrix4x4(along.X, along.Y, along.Z, 0, 0, 1, 0, 0, ahead.X, ahead.Y, ahead.Z, 0, at.X, at.Y, at.Z, 1) * before;
            to.Plate(outline, new(0, 0, thick / 2), side > 0 ? thick : 0);
        }
        to.At = before;
    }

    /// <summary>
    /// Balloons go round by 2.4 radians a step, at 1.35, 1.71 and 2.07 above foot in turn. seed
    /// turns the bunch and shifts its colours; a negative one would make the colour index negative.
    /// </summary>
    public static void Bunch(Mason to, Vector3 foot, int seed)
    {
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + seed);
            var at = foot + new Vector3(cos * .34f, 1.35f + i % 3 * .36f, sin * .24f);
            to.Paint(Palette.White).Rod(foot, at - new Vector3(0, .3f, 0), .008f, 3);
            Balloon(to.Paint(Colours[(i + seed) % 5].Lighter(.14f)), at, fine: to.Surface == "near");
        }
    }

    /// <summary>With a soft highlight, or it would look like a ball of wool.</summary>
    static void Balloon(Mason to, Vector3 middle, bool fine)
    {
        // Ball appends its points, so those from first on are this balloon's. The dot product is
        // cut off at 0 because the even power 14 would light the far side too.
        var (colour, first) = (to.Color, to.Places.Count);
        to.Ball(middle, new(.22f, .27f, .22f), fine ? 18 : 8, fine ? 12 : 5);
        for (var i = first; i < to.Places.Count; i++)
            to.Colors[i] = Vector3.Lerp(colour, Vector3.One, .75f * MathF.Pow(MathF.Max(Vector3.Dot(to.Normals[i], new(.42f, .62f, .66f)), 0), 14));
        to.Turned(middle - new Vector3(0, .295f, 0), 8, (.03f, 0), (.008f, .035f));
    }

    /// <summary>A soft disc of added light: three crossed ones look round from everywhere.</summary>
    public static void Glow(Mason to, Vector3 at, float size, Vector3 colour, float strength, bool upright = false)
    {
        (to.Color, to.Cover) = (colour, strength / (upright ? 1 : 2));
        // Two sheets at right angles share the strength, .30 becoming .15 each; upright leaves
        // one, along x, with all of it.
        foreach (var along in upright ? (ReadOnlySpan<Vector3>)[Vector3.UnitX] : [Vector3.UnitX, Vector3.UnitZ])
            to.Sheet(1, 1, (u, v) => at + along * ((u - .5f) * size) + new Vector3(0, (v - .5f) * size, 0), _ => Vector3.Cross(along, Vector3.UnitY));
    }
}
