/*
 * Builds what is worn on the head as nets laid on points that Hair.On or HeadShape gives. Arc and
 * Round return paths running from 0 to 1; Band makes a tube along such a path, and tiara, wreath,
 * ears and visor sample the same kind of path for the feet of their parts. FromHead supplies the
 * direction away from the head, by which pieces are turned and lifted. Nets are tied to "Head",
 * and pieces of different cloth stay separate nets so that each can have its own surface.
 */
using Engine;
using Studio.People;
using Studio.Shapes;
using static Studio.Wardrobe.Sewn;

namespace Studio.Wardrobe;

/// <summary>What is worn on the head, laid on combed hair.</summary>
static class Headgear
{
    // Over combed hair.
    const float Hair = 20;

    /// <summary>From ear to ear over the top of her head, so far in front of it.</summary>
    public static Func<float, Vector3> Arc(float lean, float low = 2, float above = Hair) => Tube.Path([.. Enumerable.Range(0, 13).Select(i =>
    {
        // Thirteen samples run from low to 180 - low degrees. With low = 2 they begin at 2, pass
        // the top with 90 at i = 6 and end at 178; with 14 they span 14 to 166.
        var up = low + (180 - 2 * low) * i / 12f;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(up));
        var way = Vector3.Normalize(new(cos, sin, MathF.Tan(float.DegreesToRadians(lean)) * sin));
        // The path lies closer at its ends than on top. At 2 degrees the factor is about .48, and
        // from about 36 degrees on, where sin * 1.7 reaches 1, the full height above the head is
        // used.
        return People.Hair.On(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), float.RadiansToDegrees(MathF.Asin(way.Y)), above * (.45f + .55f * MathF.Min(1, sin * 1.7f)));
    })]);

    /// <summary>All round the head at a height over the eyes, higher in front than behind or the other way round.</summary>
    static Func<float, Vector3> Round(float front, float behind, float above = Hair) => at =>
        People.Hair.On(at * 360 - 180, (front + behind) / 2 + (front - behind) / 2 * MathF.Cos(at * MathF.Tau - MathF.PI), above);

    static Vector3 FromHead(Vector3 at) => Vector3.Normalize(at - HeadShape.Middle);

    /// <summary>
    /// A path whose two ends are exactly equal counts as a closed ring and keeps its full width. An
    /// open one narrows towards both ends: the factor is .55 at the very end and reaches 1 at .075
    /// of the way in.
    /// </summary>
    public static Net Band(Func<float, Vector3> path, float wide, float thick, int rings = 40) => Tube.Along(path, at => new Vector2(wide, thick) / 2 * (path(0) == path(1) ? 1 : MathF.Min(1, .55f + 6 * MathF.Min(at, 1 - at))), FromHead, 8, rings).On("Head");

    // What is worn at her side may look forward, so that one sees it from in front.
    static Vector3 Outwards(Vector3 at, float facing) => Vector3.Normalize(FromHead(at) + Vector3.UnitZ * facing);

    public static Net Blossom(Vector3 at, float size, int petals = 5, float facing = 0)
    {
        var out_ = Outwards(at, facing);
        // The cross product with the Y axis shrinks to nothing when the blossom points straight up
        // or down, so beyond .9 the X axis takes its place.
        var side = Vector3.Normalize(Vector3.Cross(out_, MathF.Abs(out_.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(side, out_);
        var net = new Net();
        for (var i = 0; i < petals; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / petals);
            // Petals sit .62 of the size from the middle with a radius of .42, so the blossom
            // reaches 1.04 times its size. With five petals neighbours are about .73 apart, less
            // than two radii, and so they overlap. The loop below then leaves 38 % of their depth.
            net.With(Blob(at + (side * sin + up * cos) * size * .62f, new(size * .42f), around: 10));
        }
        // Petals are flat.
        for (var i = 0; i < net.Places.Count; i++) net.Places[i] -= out_ * (Vector3.Dot(net.Places[i] - at, out_) * .62f);
        return net.On("Head");
    }

    /// <summary>
    /// Reaches .56 of the size outwards, while flattened petals of the same size reach only about
    /// .16, so it stands out of the blossom. Give it the same place and facing as its blossom.
    /// </summary>
    public static Net Heart(Vector3 at, float size, float facing = 0) => Blob(at + Outwards(at, facing) * size * .2f, new(size * .36f), around: 10).On("Head");

    // In front of where an eye is seen.
    static Vector3 Eye(int side)
    {
        var way = HeadShape.Direction(HeadShape.Eye * new Vector2(side, 1));
        return HeadShape.Middle + way * HeadShape.Reach(way) + new Vector3(0, -.001f, .0120f);
    }

    /// <summary>
    /// Power shapes the outline of the panes: 2 gives an ellipse, more gives squarer corners. Wide
    /// and high are measured from the middle of a pane to its edge, not across the whole of it.
    /// </summary>
    public static (Net, SurfaceData)[] Spectacles(string frame, string glass, float wide, float high, float power, float thick = .0020f)
    {
        var frames = new Net();
        var panes = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var middle = Eye(side);
            // The slope changes sign with the side, so the outer edge of either pane lies further
            // back than the inner one, following the curve of the face.
            var across = Vector3.Normalize(new Vector3(1, 0, -side * .28f));
            frames.With(Ring(middle, across, Vector3.UnitY, wide, high, thick, 32, 6, power));
            var pane = new Net();
            // Flat ones would mirror a lamp all at once, one after the other as she turns her head.
            const int corners = 28, rings = 4;
            var ahead = Vector3.Normalize(Vector3.Cross(across, Vector3.UnitY));
            for (var i = 0; i <= rings * corners; i++)
            {
                // Vertex 0 is the centre, 1 to 28 make the first ring with part .25, and 85 to 112
                // the rim with part 1. The faces below count on this numbering.
                var part = MathF.Ceiling((float)i / corners) / rings;
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                // Distance to the outline in this direction. With power 4 it is 1 straight up or
                // sideways and about 1.19 at 45 degrees, which pushes the corners out.
                var far = part * MathF.Pow(MathF.Pow(MathF.Abs(sin), power) + MathF.Pow(MathF.Abs(cos), power), -1 / power);
                pane.Uv.Add(default);
                // The bulge is .26 of the width at the centre and falls to zero at the rim, so the
                // pane still meets its frame.
                pane.Add(middle + across * (sin * far * wide) + Vector3.UnitY * (cos * far * high) + ahead * (.26f * wide * (1 - part * part)));
            }
            for (var i = 1; i <= corners; i++)
            {
                // Closes the ring: after corner 28 comes corner 1 again, never the centre 0.
                var next = i % corners + 1;
                // Triangles fan out from the centre to the first ring; the rings further out are
                // joined by quads.
                pane.Face(0, 0, next, i);
                for (var ring = 1; ring < rings; ring++) pane.Face(0, i + (ring - 1) * corners, next + (ring - 1) * corners, next + ring * corners, i + ring * corners);
            }
            panes.With(pane);
            var corner = middle + across * (side * wide) + new Vector3(0, high * .25f, 0);
            frames.With(Tube.Along(Tube.Path(corner, People.Hair.On(side * 62, 3, 10), People.Hair.On(side * 84, 3, 12), People.Hair.On(side * 96, 0, 8)), _ => new(thick * .9f, thick * .7f), FromHead, 6, 12).Closed());
        }
        // Starts at the inner edge of the pane on the positive X side. The slope must match that
        // of across above, or the bridge would miss the frame; its other end is the same point
        // mirrored in X.
        var bridge = Eye(1) - Vector3.Normalize(new Vector3(1, 0, -.28f)) * wide;
        frames.With(Tube.Along(Tube.Path(bridge, new(0, bridge.Y + .005f, bridge.Z + .003f), bridge with { X = -bridge.X }), _ => new(thick * .9f), _ => Vector3.UnitZ, 6, 8).Closed());
        return [(frames.On("Head"), Cloth("frame", frame, .4f)), (panes.On("Head"), new SurfaceData("pane", "cloth", Color.Hex(glass)) { Numbers = { ["_Highlight"] = .8f, ["_Tightness"] = 60, ["twoSided"] = 1 } })];
    }

    public static (Net, SurfaceData)[] Ribbon(string color, string knot)
    {
        var at = People.Hair.On(34, 50, Hair + 4);
        var out_ = FromHead(at);
        // The added share of Y tilts the bow, so that one loop sits a little higher than the
        // other.
        var side = Vector3.Normalize(Vector3.Cross(out_, Vector3.UnitY) + Vector3.UnitY * .25f);
        var up = Vector3.Normalize(Vector3.Cross(side, out_));
        var net = new Net();
        foreach (var way in (int[])[-1, 1])
        {
            // Two full loops and two short ends.
            net.With(Tube.Along(Tube.Path(at, at + side * (way * .020f) + up * .008f + out_ * .006f, at + side * (way * .046f) + up * .012f + out_ * .002f), t => new Vector2(.0060f + .0200f * MathF.Sin(t * 2.3f), .0045f + .0085f * MathF.Sin(t * 2.6f)), _ => out_, 20, 18).Closed());
            // The ends hang down against up and widen from .0040 to .0110 while staying thin.
            net.With(Tube.Along(Tube.Path(at, at + side * (way * .016f) - up * .020f, at + side * (way * .026f) - up * .040f), t => new Vector2(.0040f + .0070f * t, .0018f), _ => out_, 8, 8).Closed());
        }
        return [(net.On("Head"), Cloth("bow", color, .2f)), (Blob(at + out_ * .007f, new(.0115f), around: 16).On("Head"), Cloth("knot", knot, .2f))];
    }

    public static Net Hoops()
    {
        var net = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var lobe = People.Hair.On(side * 88, -13, 4);
            // The ring's centre hangs .0135 under the lobe with a radius of .0115, so its top at
            // .0020 is hidden in the stud and its bottom at .0250 in the lower ball. Change one of
            // these numbers and the others must follow.
            net.With(Blob(lobe, new(.0036f), around: 12)).With(Ring(lobe - new Vector3(0, .0135f, 0), Vector3.UnitZ, Vector3.UnitY, .0115f, .0115f, .0022f, 28, 8)).With(Blob(lobe - new Vector3(0, .0262f, 0), new(.0046f), around: 12));
        }
        return net.On("Head");
    }

    public static Net Tiara()
    {
        // Jewels lays its stones along the same arc and with the same spacing of .030; change both
        // together or the stones leave their spikes.
        var band = Arc(38, 14);
        var net = Band(band, .0080f, .0070f, 48);
        for (var i = -6; i <= 6; i++)
        {
            var foot = band(.5f + i * .030f);
            // A bell curve: the middle spike is .050 high, the outermost ones at i = -6 and 6
            // about .011.
            var high = .042f * MathF.Exp(-i * i / 14f) + .008f;
            var out_ = FromHead(foot);
            var up = Vector3.Normalize(out_ + Vector3.UnitY * .4f);
            // Each spike is tied to the head before it joins, because Band has already tied the
            // net it joins and nothing is tied afterwards.
            net.With(Tube.Along(Tube.Path(foot, foot + up * high * .5f, foot + up * high), at => new Vector2(.0062f * (1 - at * .75f), .0032f), _ => Vector3.UnitZ, 8, 5).Closed().On("Head"));
        }
        return net;
    }

    public static Net Jewels()
    {
        var band = Arc(38, 14);
        var net = new Net();
        // Steps of two set seven stones, one at every other spike and one in the middle.
        for (var i = -6; i <= 6; i += 2)
        {
            var foot = band(.5f + i * .030f);
            // The middle stone is larger and its centre stands .013 off the band's path, the
            // others .007.
            net.With(Blob(foot + FromHead(foot) * (.003f + (i == 0 ? .010f : .004f)), new(i == 0 ? .0084f : .0056f), around: 12));
        }
        return net.On("Head");
    }

    public static IEnumerable<(Net, SurfaceData)> Wreath()
    {
        // The height is 38 degrees in front, at .5 of the way, and 24 behind, at 0 and 1. Visor
        // uses the same kind of path.
        var path = Round(38, 24, 23);
        yield return (Band(path, .0120f, .0090f, 60), Cloth("leaves", "#5DB56A"));
        foreach (var (color, first) in ((string, int)[])[("#FF8AB8", 0), ("#FFFFFF", 1), ("#FFD45E", 2)])
        {
            var net = new Net();
            // Eighteen places go round the wreath, and each colour takes every third from its own
            // start, so the three colours alternate with six blossoms each.
            for (var i = first; i < 18; i += 3) net.With(Blossom(path(i / 18f) + FromHead(path(i / 18f)) * .003f, .0205f));
            yield return (net, Cloth("blossoms " + first, color));
        }
    }

    public static Net CatEars(float size)
    {
        var net = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var foot = Arc(2)(.5f + side * .16f);
            var up = Vector3.Normalize(FromHead(foot) + Vector3.UnitY * .5f);
            // The thickness of an ear does not shrink with size, so a small pair at the same foot
            // would have its front level with that of a full one. Moving it forward lets it show
            // in front.
            var front = Vector3.UnitZ * (size < 1 ? .0046f : 0);
            net.With(Tube.Along(Tube.Path(foot + front - up * .004f, foot + front + up * .024f * size, foot + front + up * .054f * size), at => new Vector2(.0260f * size * (1.02f - at), .0050f * (1.05f - at)), _ => Vector3.UnitZ, 10, 8).Closed());
        }
        return net.On("Head");
    }

    /// <summary>
    /// Three calls of Turban, one for each value, make the whole towel. Hem is the lowest three
    /// rows, Fold the even folds and the twisted point, Between the odd folds.
    /// </summary>
    public enum Towel { Hem, Fold, Between }

    /// <summary>A towel wound round wet hair: eight folds run up into one point, which is turned like soft ice. Its hem is sewn on, and
    /// every other fold is paler.</summary>
    public static Net Turban(Towel part)
    {
        // Ninety-six columns make twelve for each fold; around must stay divisible by folds, or
        // the colours would change beside the creases.
        const int around = 96, rows = 22, hemmed = 3, folds = 8;
        // Degrees by which a fold has gone round on its way up.
        const float winding = 75;
        // Degrees away from the front, each with the height of the towel's edge there: 47 over the
        // forehead, falling to -42 at the back.
        var rim = new Profile([0, 47], [16, 46], [34, 40], [52, 27], [66, 12], [78, -6], [95, -14], [130, -34], [180, -42]);
        var net = new Net();
        var grid = new int[rows + 1][];
        for (var row = 0; row <= rows; row++)
            grid[row] = [.. Enumerable.Range(0, row == rows ? 1 : around).Select(i =>
            {
                // Rows up to hemmed do not wind, so the last row has turned by 75 * 19 / 22, about
                // 65 degrees. The edge is the same left and right, hence 200 degrees is looked up
                // as 160.
                float share = (float)row / rows, turn = (i * 360f / around + winding * MathF.Max(0, row - hemmed) / rows) % 360, low = rim[MathF.Abs(turn > 180 ? 360 - turn : turn)];
                // Turned in at the edge, then fold over fold towards the point.
                var fold = 10 * MathF.Sqrt(MathF.Abs(MathF.Sin(i * MathF.PI * folds / around))) * MathF.Min(1, MathF.Max(0, row - hemmed) * .3f);
                // Row 0 lies at -1, under the hair's surface, which hides the edge; the hem then
                // stands at 10 and 14. Folds begin above the hem and have their full depth from
                // row 7.
                var thick = row == 0 ? -1 : row == 1 ? 10 : row <= hemmed ? 14 : 13 + 19 * MathF.Sin(MathF.Pow(share, .8f) * MathF.PI * .62f) + fold;
                net.Uv.Add(default);
                return net.Add(People.Hair.On(turn, low + (90 - low) * MathF.Max(0, share - .02f), thick));
            })];
        // All vertices are made for each part, but only its own rows get faces. The parts
        // therefore meet exactly at row hemmed.
        for (var row = part == Towel.Hem ? 0 : hemmed; row < (part == Towel.Hem ? hemmed : rows); row++)
            for (var i = 0; i < around; i++)
            {
                if (part != Towel.Hem && i * folds / around % 2 == 0 != (part == Towel.Fold)) continue;
                // The remainder joins the last column to the first, and in the top row, which has
                // a single vertex, it leads every column to that one.
                int At(int r, int k) => grid[r][k % grid[r].Length];
                // At the top two corners are the same vertex; dropping the double turns the quad
                // into a triangle.
                net.Face(0, [.. new[] { At(row, i), At(row, i + 1), At(row + 1, i + 1), At(row + 1, i) }.Distinct()]);
            }
        net.Outwards(at => Vector3.Distance(at, HeadShape.Middle));
        if (part != Towel.Fold) return net.On("Head");
        var foot = People.Hair.On(0, 90, 20);
        var path = Tube.Path([.. Enumerable.Range(0, 30).Select(i =>
        {
            // The point is a spiral of 2.35 turns whose radius shrinks from .040 to nothing while
            // it climbs .084.
            var (t, turn) = (i / 29f, i / 29f * 2.35f * MathF.Tau);
            return foot + new Vector3(MathF.Cos(turn) * .040f * (1 - t), .084f * MathF.Pow(t, .85f), MathF.Sin(turn) * .040f * (1 - t));
        })]);
        return net.With(Tube.Along(path, at => new Vector2(.0275f * (1 - .74f * at)), _ => Vector3.UnitY, 12, 64).Closed()).On("Head");
    }

    /// <summary>A band with a brim against the sun, open on top so that every haircut fits, and high enough for her brows: without them she
    /// scowls.</summary>
    public static (Net, SurfaceData)[] Visor(string color, string brim)
    {
        var path = Round(42, 2, 23);
        var net = new Net();
        const int across = 24, deep = 6;
        // Two sheets, the upper one first and the lower one .0028 beneath it, give the brim its
        // thickness.
        var sides = new int[2][,];
        for (var side = 0; side < 2; side++)
        {
            sides[side] = new int[across + 1, deep + 1];
            for (var i = 0; i <= across; i++)
                for (var k = 0; k <= deep; k++)
                {
                    var turn = ((float)i / across - .5f) * 2;
                    var foot = path(.5f + turn * .21f);
                    // Half an ellipse seen from above: .062 deep in the middle and nothing at both
                    // ends, where it runs into the band. The ends lie .21 of the way round from
                    // the front, about 76 degrees.
                    var far = .062f * MathF.Sqrt(MathF.Max(0, 1 - turn * turn)) * k / deep;
                    var way = Vector3.Normalize(FromHead(foot) with { Y = 0 } + Vector3.UnitZ * .8f);
                    net.Uv.Add(default);
                    sides[side][i, k] = net.Add(foot + way * far - Vector3.UnitY * (.004f + far * .06f + turn * turn * far * .2f + side * .0028f));
                }
            net.Faced(sides[side], 0);
            // Both sheets have equally many faces, so the second half is the lower sheet. It is
            // turned over to look down; this must happen before the rim's faces are added.
            if (side == 1) for (var f = net.Faces.Count / 2; f < net.Faces.Count; f++) Array.Reverse(net.Faces[f]);
        }
        for (var i = 0; i < across; i++) net.Face(0, sides[0][i + 1, deep], sides[0][i, deep], sides[1][i, deep], sides[1][i + 1, deep]);
        // Faces are turned together if the middle of the upper sheet looks down, which keeps the
        // two sheets and the rim consistent with each other.
        if (net.Normals()[sides[0][across / 2, 2]].Y < 0) foreach (var face in net.Faces) Array.Reverse(face);
        return [(Band(path, .0240f, .0060f, 64), Cloth("band", color)), (net.On("Head"), Cloth("brim", brim))];
    }
}
