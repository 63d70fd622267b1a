/*
 * Builds the gym hall's mats, table, flowers and apparatus as Masons, handed out one at a time by
 * iterators. Make softens a set's two colours into one Colours record, and every mat and apparatus
 * is painted from it. Most Masons are stood in the hall first, so their vertices come out in hall
 * space; those named in Own keep their own space and need its matrix to land on their mats. The
 * helpers draw with whatever At and Color the Mason holds at that moment: Lying and Flowers put At
 * back, but paint stays until the next Paint. Flat layers lie a few millimetres apart so that none
 * fights with the one below.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;

namespace Studio.Places;

/// <summary>The mat and the three apparatus, each in its own space as she uses it: she stands at the origin and looks along +z.
/// What lies flat is at least 12 cm wide: from ten metres away that is a pixel, and finer lines would break into dashes.</summary>
static class Gym
{
    /// <summary>The colours of a mat. Its panels are lighter by so much, in turn.</summary>
    public sealed record Colours(SKColor Mat, SKColor Border, float One = 0, float Other = .10f);

    /// <summary>
    /// Mat, lines and panels are drawn round the origin of the Mason's current At, with the
    /// underside near y = 0.
    /// </summary>
    static void Mat(Mason to, Vector2 size, float top, Colours colours, float panel = 2)
    {
        // The box is sunk by 4 mm, so its face ends at top - .004 and the panels at top cover it
        // cleanly.
        to.Paint(colours.Border).Box(new(0, top / 2 - .004f, 0), new(size.X, top, size.Y), .05f);
        var inner = size - new Vector2(1.1f);
        // The count is rounded and the panels then stretched to fit: 14 m leaves 12.9 m inside,
        // 12.9 / 2 gives 6 panels of 2.15 m.
        int across = (int)MathF.Round(inner.X / panel), along = (int)MathF.Round(inner.Y / panel);
        // Panels, a little lighter and darker in turn.
        for (var i = 0; i < across; i++)
            for (var k = 0; k < along; k++)
            {
                var each = new Vector2(inner.X / across, inner.Y / along);
                var corner = new Vector3(i * each.X - inner.X / 2, top, k * each.Y - inner.Y / 2);
                // Cells of half a metre give each panel corners inside it too; baked light is kept
                // only at corners, so larger cells would blur it.
                to.Paint(colours.Mat.Lighter((i + k) % 2 == 0 ? colours.One : colours.Other)).Flat(corner, new(each.X, 0, 0), new(0, 0, each.Y), Vector3.UnitY, .5f);
            }
        to.Paint(Palette.White);
        // The line reaches from 2 cm inside the panels' edge to 14 cm outside it, and so hides the
        // seam to the border.
        Line(to, inner / 2 + new Vector2(.06f), .16f, top + .002f);
    }

    /// <summary>
    /// The highest flat layer laid with this is at .013, which ends at -.001. A layer at .014 or
    /// more would come up to the ground's height.
    /// </summary>
    public const float Low = -.014f;

    /// <summary>
    /// Half is measured to the middle of the line, so the outer edge lies wide / 2 further out.
    /// </summary>
    static void Line(Mason to, Vector2 half, float wide, float height)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            to.Flat(new(-half.X, height, side * half.Y - wide / 2), new(half.X * 2, 0, 0), new(0, 0, wide), Vector3.UnitY, 1);
            to.Flat(new(side * half.X - wide / 2, height, -half.Y), new(wide, 0, 0), new(0, 0, half.Y * 2), Vector3.UnitY, 1);
        }
    }

    /// <summary>A ring lying on the floor.</summary>
    public static void Ring(Mason to, float radius, float wide, float height) =>
        to.Sheet(64, 1, (u, v) => MathF.SinCos(u * MathF.Tau) is var (sin, cos) ? new Vector3(cos * (radius + wide * v), height, sin * (radius + wide * v)) : default, _ => Vector3.UnitY);

    /// <summary>
    /// Turn is in radians here, while Stand takes degrees.
    /// </summary>
    public static void Lying(Mason to, Vector2[] outline, Vector3 at, float turn = 0)
    {
        var before = to.At;
        // Matrices apply from left to right: a plate that looks along +z is tipped to look up,
        // turned, moved to its spot, and only then put where the Mason stands.
        to.At = Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(at) * before;
        to.Plate(outline, Vector3.Zero);
        to.At = before;
    }

    public static IEnumerable<Mason> Make(int set)
    {
        var (_, _, _, mat, glow) = Stage.Sets[set];
        // Softer than on the card: nothing here may be stronger than what she wears.
        static SKColor Soft(SKColor colour, float by) => colour.Mix(new(0xFFD6C6EE), by);
        // The raw colours are replaced by these right after, so the carpet gets the same softened
        // tones as the mats.
        var colours = new Colours(Soft(mat, set == 2 ? .62f : .40f).Darker(.22f), Soft(glow, .30f));
        (mat, glow) = (colours.Mat, colours.Border);
        // Floor leaves At in the middle of the mat, so the ring and stars are measured from there.
        // Their .149 is 2 mm above the panels at .147.
        var floor = Floor(colours);
        floor.Paint(Palette.White);
        Ring(floor, 2.55f, .12f, .149f);
        for (var i = 0; i < 10; i++) if (MathF.SinCos(i * MathF.Tau / 10) is var (sin, cos)) Lying(floor, Outlines.Star(.17f), new(cos * 2.2f, .149f, sin * 2.2f), i);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)]) Lying(floor, Outlines.Star(.42f), new(x * 5.7f, .149f, z * 5.7f), x + z);
        yield return floor;

        // A round carpet where trainer and gymnast look round the hall. Whatever is flat lies a little too low: shadows are
        // drawn at the ground's height, and the boards below belong to the layer behind.
        var carpet = new Mason("carpet").Stand(0, Low, 0);
        // At v = 0 all corners of the disc fall together. Sheet then takes the given normal, and
        // Triangle drops the triangles without area.
        carpet.Paint(mat.Lighter(.22f)).Sheet(48, 4, (u, v) => MathF.SinCos(u * MathF.Tau) is var (sin, cos) ? new Vector3(cos * 3.2f * v, .006f, sin * 3.2f * v) : default, _ => Vector3.UnitY);
        carpet.Paint(Palette.White);
        Ring(carpet, 2.75f, .13f, .009f);
        carpet.Paint(glow.Lighter(.35f));
        // This ring runs from 3.10 to 3.26 and so covers the carpet's edge at 3.2.
        Ring(carpet, 3.1f, .16f, .010f);
        for (var i = 0; i < 12; i++) if (MathF.SinCos(i * MathF.Tau / 12) is var (sin, cos)) Lying(carpet, Outlines.Star(.15f), new(cos * 2.4f, .010f, sin * 2.4f), i);
        yield return carpet;

        yield return Judges();
        foreach (var part in Apparatus(colours)) yield return part;
    }

    public static Mason Floor(Colours colours)
    {
        var floor = new Mason("floor mat").Stand(10.4f, 0, 1.2f);
        Mat(floor, new(14, 14), .147f, colours);
        return floor;
    }

    /// <summary>
    /// Nothing is built until the result is walked through, and walking through it twice builds
    /// everything twice.
    /// </summary>
    public static IEnumerable<Mason> Apparatus(Colours colours) => Bars(colours).Concat(Beam(colours)).Concat(Vault(colours));

    /// <summary>Where the judges' table stands.</summary>
    public static readonly Vector3 Jury = new(10.4f, 0, -8.2f);

    public static Mason Judges()
    {
        var table = new Mason("judges' table").Stand(Jury, 0);
        table.Paint(Palette.White).Box(new(0, .76f, 0), new(3.7f, .07f, .85f), .025f);
        for (var i = 0; i < 3; i++)
        {
            // Places the three fronts at -1.22, 0 and 1.22; being 1.18 wide, they leave gaps of 4
            // cm.
            var x = (i - 1) * 1.22f;
            table.Paint(Ornaments.Colours[i].Lighter(.25f)).Box(new(x, .38f, .34f), new(1.18f, .7f, .05f), .02f);
            table.Box(new(x, .38f, -.2f), new(1.18f, .7f, .05f), .02f);
            table.Paint(Palette.White).Plate(Outlines.Star(.2f), new(x, .4f, .37f));
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Flowers(table, new(side * 3.3f, 0, .1f), 1);
        return table;
    }

    /// <summary>
    /// Everything grows with size from the foot; near doubles the sides and rings of pot, bush and
    /// leaves, but not of the blossoms.
    /// </summary>
    public static void Flowers(Mason to, Vector3 foot, float size, bool near = false)
    {
        var round = near ? 2 : 1;
        to.Paint(Palette.WarmWhite).Turned(foot, 18 * round, (0, .01f * size), (.20f * size, 0), (.27f * size, .38f * size), (.30f * size, .40f * size), (.30f * size, .45f * size), (.25f * size, .45f * size));
        // The bush also closes the pot: at the rim's height of .45 it is still about .28 wide,
        // more than the opening of .25.
        to.Paint(new(0xFF7CCB78)).Ball(foot + new Vector3(0, .50f * size, 0), new Vector3(.29f, .22f, .29f) * size, 14 * round, 8 * round);
        for (var i = 0; i < 26; i++)
        {
            // Heights climb evenly from .04 to .95 of a half ball while each step turns by about
            // 137 degrees, so neighbours never line up in columns.
            var (high, (sin, cos)) = (.02f + .95f * (i + .5f) / 26, MathF.SinCos(i * 2.39996f));
            var wide = MathF.Sqrt(1 - high * high);
            var outside = new Vector3(cos * wide, high, sin * wide);
            var at = foot + new Vector3(outside.X * .31f, .50f + high * .24f, outside.Z * .31f) * size;
            // Nine of the 26 become tufts of leaves, the other 17 blossoms.
            if (i % 3 == 1)
            {
                to.Paint(i % 2 == 0 ? new(0xFF62B868) : new(0xFF98DB86)).Ball(at - outside * (.03f * size), new Vector3(.085f) * size, 8 * round, 5 * round);
                continue;
            }
            // Five petals round a yellow middle, looking away from the bush.
            var before = to.At;
            // The small push keeps the cross product from being zero, and Normalize from giving
            // NaN, for a direction straight up.
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outside + new Vector3(.001f, 0, 0)));
            var up = Vector3.Cross(outside, side);
            // The rows are where x, y, z and the origin go, so a plate drawn flat at the origin
            // faces away from the bush.
            to.At = new Matrix4x4(side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, outside.X, outside.Y, outside.Z, 0, at.X, at.Y, at.Z, 1) * before;
            // Needs at least five entries in Ornaments.Colours.
            var colour = Ornaments.Colours[i % 5].Lighter(.35f);
            // The cosine repeats every 6 of the 30 points, which makes the five petals: the radius
            // is .088 at k = 0 and .036 at k = 3.
            to.Paint(colour).Plate([.. Enumerable.Range(0, 30).Select(k => MathF.SinCos(k * MathF.Tau / 30) is var (s, c) ? new Vector2(s, c) * ((.062f + .026f * MathF.Cos(k * MathF.Tau / 6)) * size) : default)], new(0, 0, .03f * size));
            to.Paint(Palette.Sun).Ball(new(0, 0, .035f * size), new Vector3(.024f, .024f, .014f) * size, 7, 4);
            to.At = before;
        }
    }

    static IEnumerable<Mason> Bars(Colours colours)
    {
        var border = colours.Border;
        var under = new Mason("unevenbar mat").Stand(9.6f, .143f, 13.453f, -90);
        // Takes the mat back down to the hall's floor while keeping place and turn. The origin at
        // .143 is then 3 mm above its panels, where her feet are.
        under.At = Matrix4x4.CreateTranslation(0, -.143f, 0) * under.At;
        Mat(under, new(5.6f, 11), .140f, colours, 1.6f);
        yield return under;

        // The names are also the keys in Own, so they have to change together.
        foreach (var (name, z, high) in ((string, float, float)[])[("low", -.8f, 1.45f), ("high", .8f, 2.2f)])
        {
            // Posts are fixed in the hall, with the same numbers as the matrices in Own; if only
            // one side changes, the rails leave their posts.
            var posts = new Mason($"posts {name}").Stand(9.6f, .143f, 13.453f, -90);
            foreach (var x in (ReadOnlySpan<float>)[-1.22f, 1.22f])
            {
                posts.Paint(border).Box(new(x, .03f, z), new(.34f, .06f, .46f), .025f);
                posts.Rod(new(x, .05f, z), new(x, high * .55f, z), .042f, 12);
                posts.Paint(Palette.White).Rod(new(x, high * .55f, z), new(x, high - .05f, z), .03f, 12);
                posts.Paint(border.Darker(.15f)).Ball(new(x, high * .55f, z), new(.052f, .04f, .052f), 12, 6);
                // The factors push the foot outwards on the side where the post already is: for x
                // = 1.22 and z = .8 it lands at 2.38 and 2.16, still on the mat.
                posts.Paint(Palette.Steel.Lighter(.4f)).Rod(new(x, high - .06f, z), new(x * 1.95f, .02f, z * 2.7f), .007f, 4);
            }
            yield return posts;
            // Without Stand the rail stays in the bars' own space.
            var rail = new Mason(name);
            rail.Paint(new(0xFFFFE0BE)).Rod(new(-1.2f, high, z), new(1.2f, high, z), .02f, 12);
            foreach (var x in (ReadOnlySpan<float>)[-1.22f, 1.22f]) rail.Paint(border).Ball(new(x, high, z), new(.05f, .055f, .05f), 12, 8);
            yield return rail;
        }
    }

    static IEnumerable<Mason> Beam(Colours colours)
    {
        var border = colours.Border;
        var under = new Mason("beam mat").Stand(5.15f, 0, -17.99f);
        Mat(under, new(11, 5.6f), .147f, colours, 1.6f);
        yield return under;
        var legs = new Mason("beam legs").Stand(5.15f, .15f, -17.99f);
        foreach (var x in (ReadOnlySpan<float>)[-1.75f, 1.75f])
        {
            legs.Paint(border).Box(new(x, .03f, 0), new(.16f, .06f, 1.1f), .025f);
            // The legs lean together and end at .76, just under the beam's underside at .764.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) legs.Rod(new(x, .05f, side * .46f), new(x, .76f, side * .05f), .03f, 10);
            legs.Paint(Palette.White).Rod(new(x, .36f, -.3f), new(x, .36f, .3f), .018f, 8);
        }
        yield return legs;
        var beam = new Mason("beam");
        beam.Paint(border.Lighter(.35f));
        beam.Box(new(0, .842f, 0), new(5, .156f, .106f), .016f);
        beam.Paint(new(0xFFFFE9D2)).Flat(new(-2.49f, .9215f, -.04f), new(4.98f, 0, 0), new(0, 0, .08f), Vector3.UnitY, .4f);
        // Reaches from .918 to .932, so it sinks 2 mm into the body, which ends at .92, and leaves
        // no gap.
        beam.Box(new(0, .925f, 0), new(5, .014f, .1f), .006f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) beam.Paint(border).Box(new(side * 2.515f, .85f, 0), new(.05f, .17f, .12f), .02f);
        yield return beam;
    }

    static IEnumerable<Mason> Vault(Colours colours)
    {
        var (mat, border) = (colours.Mat, colours.Border);
        // Everything of the vault shares one x axis: run-up to 12.4, board from 10.5 to 11.65,
        // table round 12.15, landing from 12.75.
        var run = new Mason("vault run").Stand(-12.1f, Low, -2.8f, 90);
        run.Paint(border).Flat(new(-1.2f, .006f, -.62f), new(13.6f, 0, 0), new(0, 0, 1.24f), Vector3.UnitY, .6f);
        run.Paint(mat.Lighter(colours.One)).Flat(new(-1.1f, .010f, -.52f), new(13.4f, 0, 0), new(0, 0, 1.04f), Vector3.UnitY, .6f);
        run.Paint(Palette.White);
        // A mark each metre; those at 0, 5 and 10 cross the whole width, the others are short
        // ticks at one edge.
        for (var i = 0; i < 12; i++) run.Flat(new(i, .013f, -.52f), new(.12f, 0, 0), new(0, 0, i % 5 == 0 ? 1.04f : .2f), Vector3.UnitY);
        // The landing mat is let into the floor: she comes down at its height.
        run.Paint(border).Flat(new(12.75f, .006f, -1.6f), new(5.2f, 0, 0), new(0, 0, 3.2f), Vector3.UnitY, .6f);
        // i % 3 is the column and i / 3, a whole number, the row. Alternating by i gives a
        // chequerboard only because the columns are odd in number. Steps 2 cm longer than the
        // panels let the border show between them.
        for (var i = 0; i < 6; i++) run.Paint(i % 2 == 0 ? mat.Lighter(colours.One) : mat.Lighter(colours.Other + .01f)).Flat(new(12.9f + i % 3 * 1.63f, .010f, -1.45f + i / 3 * 1.45f), new(1.61f, 0, 0), new(0, 0, 1.43f), Vector3.UnitY, .5f);
        run.Paint(Palette.White);
        // Line draws round the origin, so the origin is moved to the landing mat for this one
        // call.
        run.At = Matrix4x4.CreateTranslation(15.3f, 0, 0) * run.At;
        Line(run, new(2.2f, 1.25f), .12f, .013f);
        // Stand replaces At instead of adding to it, which undoes the shift; the numbers must
        // match those above.
        run.Stand(-12.1f, Low, -2.8f, 90);
        run.Paint(border).Box(new(12.15f, .04f, 0), new(1.1f, .08f, .8f), .03f);
        // The foot stays with the floor when the table moves. It reaches up to .67, and the
        // table's steel column starts at .6, so the two overlap.
        run.Paint(Palette.White).Box(new(12.15f, .36f, 0), new(.3f, .62f, .26f), .05f);
        yield return run;

        var board = new Mason("board");
        // Its top rises in a soft curve and is highest where she jumps off.
        static float Top(float x) => .045f + .125f * MathF.Sin(Math.Clamp((x - 10.5f) / 1.15f, 0, 1) * 1.45f);
        // Sheet also asks for points slightly beyond both ends to find normals; the clamp in Top
        // keeps the height steady there.
        board.Paint(border.Lighter(.15f)).Sheet(10, 3, (u, v) => new Vector3(10.5f + u * 1.15f, 0, (v - .5f) * .62f) is var p ? p with { Y = Top(p.X) } : default, _ => Vector3.UnitY);
        board.Paint(Palette.White).Sheet(6, 1, (u, v) => new Vector3(10.9f + u * .6f, 0, (v - .5f) * .42f) is var p ? p with { Y = Top(p.X) + .003f } : default, _ => Vector3.UnitY);
        board.Paint(new(0xFFE9B98C));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) board.Sheet(10, 1, (u, v) => new Vector3(10.5f + u * 1.15f, 0, side * .31f) is var p ? p with { Y = Top(p.X) - v * .035f } : default, _ => Vector3.UnitZ * side);
        // Closes the high end: Top gives .169 at 11.65, and the sides hang .035 below that, which
        // fits .135 to .17.
        board.Flat(new(11.65f, .135f, -.31f), new(0, 0, .62f), new(0, .035f, 0), Vector3.UnitX);
        board.Box(new(11.05f, .02f, 0), new(1.15f, .03f, .6f), .01f);
        // The rods follow the curve and stop 2 cm below it, so they don't come through the top.
        foreach (var x in (ReadOnlySpan<float>)[11.2f, 11.42f]) foreach (var z in (ReadOnlySpan<float>)[-.2f, 0, .2f]) board.Paint(Palette.Gold).Rod(new(x, .03f, z), new(x, Top(x) - .02f, z), .035f, 8);
        yield return board;

        var table = new Mason("table");
        // Like a tongue: round towards the run-up, sloping there, flat where the hands go.
        Vector3 Round(float u, float v)
        {
            // v goes from the underside to the top, u round it. Powers below 1 push sine and
            // cosine towards 1, which makes the shape boxy with round corners. Blunt keeps the
            // sign apart, since a negative number to such a power is NaN; the Max does the same
            // for a sine that rounds to just below zero at v = 1.
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            static float Blunt(float value, float power) => MathF.Sign(value) * MathF.Pow(MathF.Abs(value), power);
            var layer = Math.Clamp(v, 0, 1) * MathF.PI;
            var (wide, high) = (MathF.Pow(MathF.Max(MathF.Sin(layer), 0), .35f), -Blunt(MathF.Cos(layer), .45f));
            var x = Blunt(cos, .65f) * .56f * wide;
            // Beyond 10 cm towards the run-up the height falls with the square of the distance: at
            // x = -.56 by .46 * .46 * .7, about .15.
            return new(12.15f + x, .87f + high * .18f - (x < -.1f ? (x + .1f) * (x + .1f) * .7f : 0), Blunt(sin, .6f) * .475f * wide);
        }
        // Paint is called here just to read back the two tones as vectors. Sheet then sets one
        // before adding each corner, so the change falls between the rings at .60 and .65.
        var (upper, lower) = (table.Paint(border.Lighter(.34f)).Color, table.Paint(border).Color);
        table.Sheet(36, 20, Round, at => at - new Vector3(12.15f, .86f, 0), null, (_, v) => table.Color = v > .62f ? upper : lower);
        table.Paint(Palette.White);
        // The top is at .87 + .18 = 1.05, so the star lies 1.5 mm above it.
        Lying(table, Outlines.Star(.2f), new(12.2f, 1.0515f, 0), MathF.PI / 2);
        table.Paint(Palette.Steel.Lighter(.3f)).Rod(new(12.15f, .6f, 0), new(12.15f, .76f, 0), .1f, 12);
        yield return table;
    }

    /// <summary>Which parts belong to a thing that bends under her, and stand in its space instead of the hall's.</summary>
    public static readonly Dictionary<string, Matrix4x4> Own = new()
    {
        ["low"] = Placed(9.6f, .143f, 13.453f, -90), ["high"] = Placed(9.6f, .143f, 13.453f, -90), ["beam"] = Placed(5.15f, .15f, -17.99f, 0),
        ["board"] = Placed(-12.1f, 0, -2.8f, 90), ["table"] = Placed(-12.1f, 0, -2.8f, 90),
    };

    /// <summary>
    /// Turns, then moves, as Mason.Stand does, with the turn in degrees.
    /// </summary>
    static Matrix4x4 Placed(float x, float y, float z, float turn) => Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(x, y, z);
}
