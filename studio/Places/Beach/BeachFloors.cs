/*
 * Builds the beach's mat, the boards round it and its painted shadows as Mason parts. Planks takes
 * no colour set, so it stands apart; Make picks a set by index and yields floor, carpet, judges,
 * apparatus and shadows in turn. Make is an iterator, so nothing is built, and a wrong index does
 * not throw, until the caller starts to enumerate.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>The four floors with their apparatus, brighter than those of the hall: they lie in the sun.</summary>
static class BeachFloors
{
    static readonly Gym.Colours[] all =
    [
        new(new(0xFF2FB6C8), new(0xFFFF8F78), .08f, .17f),
        new(new(0xFFA084EA), new(0xFFFFCB5E), .08f, .17f),
        new(new(0xFFFF8DB2), new(0xFF55C3EC), .08f, .17f),
        new(new(0xFF2BBB97), new(0xFFFFB648), .08f, .17f),
    ];

    /// <summary>
    /// Kept by hand: it must equal the number of entries in the array above, which Make indexes
    /// from 0.
    /// </summary>
    public const int Count = 4;

    /// <summary>What carries the mat whichever she chooses.</summary>
    public static Mason Planks()
    {
        var planks = new Mason("planks", "near").Stand(10.4f, 0, 1.2f);
        const int boards = 46;
        const float half = 8.3f;
        for (var i = 0; i < boards; i++)
        {
            // A board is 16.6 / 46 = .361 wide. If its middle lies within 6.8 it reaches at most
            // 6.98, short of the cut at 7.01. So board 4, with its middle at -6.68, is split in
            // two, while board 3, at -7.04, runs through.
            var (left, each, tone) = (-half + i * 2 * half / boards, 2 * half / boards, new Dice($"beach/plank {i}").Between(-.1f, .1f));
            var wood = new SKColor(0xFFE8AE72);
            planks.Paint(tone > 0 ? wood.Lighter(tone * 2) : wood.Darker(-tone));
            // Under the mat nobody sees them.
            foreach (var (from, to) in MathF.Abs(left + each / 2) > 6.8f ? (ReadOnlySpan<(float, float)>)[(-half, half)] : [(-half, -7.01f), (7.01f, half)])
            {
                planks.Flat(new(left + .012f, .115f, from), new(each - .024f, 0, 0), new(0, 0, to - from), Vector3.UnitY, 1.4f);
                // The outer ends get a face, the cuts at 7.01 none. Comparing floats exactly works
                // because from and to carry the constant half itself.
                foreach (var (end, side) in (ReadOnlySpan<(float, float)>)[(from, -1), (to, 1)])
                    if (MathF.Abs(end) == half) planks.Flat(new(left + .012f, -.02f, end), new(each - .024f, 0, 0), new(0, .135f, 0), Vector3.UnitZ * side);
            }
        }
        planks.Paint(new(0xFFC98A55));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) planks.Flat(new(side * half, -.02f, -half), new(0, 0, half * 2), new(0, .135f, 0), Vector3.UnitX * side, 1.4f);
        return planks;
    }

    public static IEnumerable<Mason> Make(int set)
    {
        var colours = all[set];
        var floor = Gym.Floor(colours);
        floor.Paint(Palette.WarmWhite);
        // A sun whose rays are blunt drops: long ones look like splinters from below.
        Gym.Ring(floor, 1.5f, .13f, .149f);
        // The pattern matches at any angle and merely names sine and cosine. The factor in x makes
        // one end blunt: half the width is .060 at 60 degrees but .083 at 120.
        Vector2[] drop = [.. Enumerable.Range(0, 18).Select(i => MathF.SinCos(i * MathF.Tau / 18) is var (sin, cos) ? new Vector2(.075f * sin * (1.1f - .35f * cos), .22f * cos) : default)];
        for (var i = 0; i < 20; i++) if (MathF.SinCos(i * MathF.Tau / 20) is var (sin, cos)) Gym.Lying(floor, drop, new(sin * 2.05f, .149f, cos * 2.05f), i * MathF.Tau / 20 + MathF.PI);
        // Waves along its edges.
        for (var side = 0; side < 4; side++)
        {
            floor.Stand(10.4f, 0, 1.2f, side * 90);
            // One formula for the edge at z = 5.75 serves four sides, as Stand is given a further
            // quarter turn each time. 44 radians are almost exactly 7 waves, so a strip ends in
            // the phase it began with.
            floor.Sheet(72, 1, (u, v) => new((u - .5f) * 10.4f, .149f, 5.75f + .15f * MathF.Sin(u * 44) + (v - .5f) * .09f), _ => Vector3.UnitY);
        }
        yield return floor;

        var carpet = new Mason("carpet", "near").Stand(0, Gym.Low, 0);
        carpet.Paint(colours.Mat.Lighter(.62f)).Sheet(48, 3, (u, v) => MathF.SinCos(u * MathF.Tau) is var (sin, cos) ? new Vector3(cos * 3.1f * v, .006f, sin * 3.1f * v) : default, _ => Vector3.UnitY);
        carpet.Paint(colours.Border);
        Gym.Ring(carpet, 2.95f, .17f, .010f);
        carpet.Paint(colours.Mat);
        Gym.Ring(carpet, 1.6f, .12f, .010f);
        yield return carpet;

        yield return Gym.Judges();
        foreach (var part in Gym.Apparatus(colours))
        {
            // Rods begin within the balls at their ends, where it is dark.
            part.Thin = part.Name is "low" or "high" or "posts low" or "posts high" or "beam" or "beam legs";
            // The beam counts as thin but keeps the clearance it came with. Parts are matched by
            // exact name, so one renamed in Gym would lose these settings without an error.
            if (part.Thin && part.Name != "beam") part.Clearance = .08f;
            yield return part;
        }
        yield return Shadows();
    }

    /// <summary>The painted shadows of thin things: baked into the corners of the mat they would be blots.</summary>
    static Mason Shadows()
    {
        var shade = new Mason("thin shadows", "shade");
        shade.Paint(new(0xFF0D295C), new SKColor(0xFF0D1240));
        void Thrown(Matrix4x4 space, Vector3 from, Vector3 to, float wide, float ground)
        {
            // Slides the point along the sun's direction until p.Y - Sun.Y * (p.Y - ground) /
            // Sun.Y = ground; Sun.Y must not be 0.
            Vector3 Falls(Vector3 at) => Vector3.Transform(at, space) is var p ? p - Sunshine.Day.Sun * ((p.Y - ground) / Sunshine.Day.Sun.Y) : default;
            var (a, b) = (Falls(from), Falls(to));
            var side = Vector3.Normalize(Vector3.Cross(b - a, Vector3.UnitY)) * wide;
            // Cover is .26 along the middle line and 0 at both long edges, so the strip fades
            // sideways. The lift of .004 keeps it from flickering against the ground.
            shade.Sheet(2, 1, (u, v) => Vector3.Lerp(a, b, v) + side * (u - .5f) + new Vector3(0, .004f, 0), _ => Vector3.UnitY, paint: (u, _) => shade.Cover = MathF.Abs(u - .5f) < .1f ? .26f : 0);
        }
        // These measures are written out in the apparatus's own space and must follow any change
        // to the bars or beam in Gym.
        foreach (var (z, high) in (ReadOnlySpan<(float, float)>)[(-.8f, 1.45f), (.8f, 2.2f)])
        {
            var bars = Gym.Own["low"];
            Thrown(bars, new(-1.22f, high, z), new(1.22f, high, z), .13f, .140f);
            foreach (var x in (ReadOnlySpan<float>)[-1.22f, 1.22f]) Thrown(bars, new(x, .03f, z), new(x, high, z), .17f, .140f);
        }
        var beam = Gym.Own["beam"];
        Thrown(beam, new(-2.5f, .86f, 0), new(2.5f, .86f, 0), .34f, .149f);
        foreach (var x in (ReadOnlySpan<float>)[-1.75f, 1.75f]) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Thrown(beam, new(x, 0, side * .46f), new(x, .76f, side * .05f), .13f, .149f);
        return shade;
    }
}
