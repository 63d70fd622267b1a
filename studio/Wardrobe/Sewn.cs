/*
 * Builds small nets by hand: flat pieces laid on a surface, cords, closed rings and eggs, and the
 * surfaces that colour them. Uv and Grip run in step with Places, one entry for each place. Patch
 * and Cord end in Held, which fills Grip from the nearest places of the body; Ring and Blob leave
 * that call to whoever uses them. Mirrored and Both carry Grip over to the other side when it is
 * there.
 */
using Engine;
using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>Small things that are put on a garment or straight onto her: badges, tubes, balls. Each knows what holds it.</summary>
static class Sewn
{
    /// <summary>A flat piece laid on a surface: its picture stands upright for who looks at it from outside.</summary>
    public static Net Patch(Solid on, Vector3 middle, Vector3 outwards, Vector3 up, float wide, float high, float proud)
    {
        const int cells = 8;
        var net = new Net();
        // With outwards +Z and up +Y this is -X, so u grows towards -X on her front. Up and
        // outwards must not be parallel, or there is nothing to normalize.
        var right = Vector3.Normalize(Vector3.Cross(up, -outwards));
        var grid = new int[cells + 1, cells + 1];
        for (var a = 0; a <= cells; a++)
            for (var b = 0; b <= cells; b++)
            {
                float u = (float)a / cells, v = (float)b / cells;
                // Each point starts .05 outside, walks in to the surface and is lifted by proud,
                // so the piece follows curves. The start has to lie outside the solid, since Ahead
                // doesn't move from a place within.
                grid[a, b] = net.Add(Ahead(on, middle + right * ((u - .5f) * wide) + up * ((v - .5f) * high) + outwards * .05f, -outwards) + outwards * proud);
                net.Uv.Add(new(u, v));
            }
        net.Faced(grid, 0);
        // One normal decides for the whole grid, so all its faces must wind the same way.
        if (Vector3.Dot(net.Normals()[0], outwards) < 0) foreach (var face in net.Faces) Array.Reverse(face);
        return net.Held();
    }

    /// <summary>
    /// Goes .8 of the distance left at each step. Straight at a flat wall from .05 there remain
    /// .01, .002, .0004 and so on, below 1e-5 after six steps. A walk that misses the solid ends
    /// after 40 steps wherever it is.
    /// </summary>
    static Vector3 Ahead(Solid on, Vector3 from, Vector3 way)
    {
        for (var i = 0; i < 40 && on(from) is > 1e-5f and var off; i++) from += way * (off * .8f);
        return from;
    }

    /// <summary>A flat ribbon or a cord along points that are pressed onto a surface.</summary>
    public static Net Cord(Solid on, float wide, float thick, int sides, int rings, float proud, params Vector3[] points)
    {
        var path = Tube.Path(points);
        Vector3 Pressed(float at)
        {
            var place = path(at);
            var off = on(place) - proud;
            // Pulls in what is inside or less than .030 off the raised surface; a point farther
            // out stays, so a cord can hang free.
            return off < .030f ? on.Onto(place, 4, proud) : place;
        }
        return Tube.Along(Pressed, _ => new(wide / 2, thick / 2), at => on.Slope(at), sides, rings).Closed().Held();
    }

    /// <summary>Round things: a path that closes, such as frames of glasses.</summary>
    public static Net Ring(Vector3 middle, Vector3 across, Vector3 up, float wide, float high, float thick, int rings = 24, int sides = 6, float power = 2)
    {
        var net = new Net();
        var all = new int[rings][];
        for (var r = 0; r < rings; r++)
        {
            Vector3 At(float angle)
            {
                var (sin, cos) = MathF.SinCos(angle);
                // Power 2 makes this 1, a plain ellipse. Power 4 gives 1.19 at 45 degrees and
                // still 1 on the axes, so higher powers push out the corners.
                var far = MathF.Pow(MathF.Pow(MathF.Abs(sin), power) + MathF.Pow(MathF.Abs(cos), power), -1 / power);
                return middle + across * (sin * far * wide) + up * (cos * far * high);
            }
            var turn = r * MathF.Tau / rings;
            var here = At(turn);
            // The direction of the path comes from two points just before and behind, which works
            // for any power.
            var along = Vector3.Normalize(At(turn + .01f) - At(turn - .01f));
            var side = Vector3.Normalize(Vector3.Cross(across, up));
            var out_ = Vector3.Cross(along, side);
            all[r] = [.. Enumerable.Range(0, sides).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                net.Uv.Add(new(.5f, .5f));
                return net.Add(here + (side * sin + out_ * cos) * thick);
            })];
        }
        for (var r = 0; r < rings; r++)
            for (var i = 0; i < sides; i++)
                net.Face(0, all[r][i], all[r][(i + 1) % sides], all[(r + 1) % rings][(i + 1) % sides], all[(r + 1) % rings][i]);
        return net.Closed();
    }

    /// <summary>An egg with three half axes, or any other solid that bulges round its middle.</summary>
    public static Net Blob(Vector3 middle, Vector3 sizes, Solid? onto = null, int around = 14)
    {
        var net = new Net();
        // An around of 14 gives 7 rows: two poles of one place each and six rings between them.
        // Below 4 only the poles would be left.
        var rows = around / 2;
        var grid = new int[rows + 1][];
        for (var r = 0; r <= rows; r++)
            grid[r] = [.. Enumerable.Range(0, r == 0 || r == rows ? 1 : around).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                var (wide, high) = MathF.SinCos(r * MathF.PI / rows);
                net.Uv.Add(new((float)i / around, (float)r / rows));
                return net.Add(middle + new Vector3(wide * sin, high, wide * cos) * sizes);
            })];
        for (var r = 0; r < rows; r++)
            for (var i = 0; i < around; i++)
            {
                int A(int row, int at) => grid[row][at % grid[row].Length];
                // At a pole both upper or both lower corners are the same place; Distinct turns
                // that quad into a triangle.
                int[] face = [.. new[] { A(r, i), A(r, i + 1), A(r + 1, i + 1), A(r + 1, i) }.Distinct()];
                net.Face(0, face);
            }
        if (onto != null) net.Onto(onto);
        return net.Closed();
    }

    /// <summary>Each vertex is held like the skin nearest to it.</summary>
    public static Net Held(this Net net)
    {
        var body = BodyNet.At(0);
        net.Grip = [.. net.Places.Select(at =>
        {
            var nearest = Enumerable.Range(0, body.Places.Count).OrderBy(i => Vector3.DistanceSquared(body.Places[i], at)).Take(4).ToArray();
            var grip = new float[Skeleton.Bones.Length];
            var sum = 0f;
            foreach (var i in nearest)
            {
                // The .002 keeps a place that touches the skin from dividing by zero: there the
                // share is 500, at .002 away 250. Dividing by the sum afterwards makes the four
                // shares add up to one.
                var share = 1 / (Vector3.Distance(body.Places[i], at) + .002f);
                sum += share;
                for (var b = 0; b < grip.Length; b++) grip[b] += body.Grip[i][b] * share;
            }
            for (var b = 0; b < grip.Length; b++) grip[b] /= sum;
            return grip;
        })];
        return net;
    }

    public static Net Mirrored(this Net net)
    {
        // Turning X round also turns the winding, so each face is reversed to keep facing
        // outwards.
        var other = new Net { Places = [.. net.Places.Select(at => at with { X = -at.X })], Uv = [.. net.Uv], Faces = [.. net.Faces.Select(face => face.Reverse().ToArray())], Parts = [.. net.Parts] };
        if (net.Grip.Count > 0)
            other.Grip = [.. net.Grip.Select(grip =>
            {
                // Weights move to the partner bone, or the mirrored piece would follow the limb on
                // the wrong side.
                var turned = new float[grip.Length];
                for (var b = 0; b < grip.Length; b++) if (grip[b] > 0) turned[Skeleton.Index(Skeleton.Mirrored(Skeleton.Bones[b].Name))] = grip[b];
                return turned;
            })];
        return other;
    }

    public static Net Both(this Net net) => new Net().With(net).With(net.Mirrored());

    public static SurfaceData Cloth(string name, string color, float shine = 0) => new(name, "cloth", Color.Hex(color)) { Numbers = shine > 0 ? new() { ["_Highlight"] = shine } : [] };
    public static SurfaceData Metal(string name, string color) => new(name, "metal", Color.Hex(color));
}
