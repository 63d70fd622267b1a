using System.Threading.Tasks;
using Engine;

namespace Studio.Places;

/// Bakes the light of a place into its vertices: rays go out from each, those that meet a pane or a lamp bring its light,
/// the others the colour of what they meet, less of it where that is near.
sealed class Daylight
{
    const int Rays = 144;

    readonly Vector3[] a, ab, ac, light;
    readonly bool[] shines;
    readonly int[] order;
    readonly List<(Vector3 Low, Vector3 High, int First, int Count, int Right)> boxes = [];
    static readonly Vector3[] directions = [.. Enumerable.Range(0, Rays).Select(i =>
    {
        var (height, (sin, cos)) = (MathF.Sqrt(1 - (i + .5f) / Rays), MathF.SinCos(i * 2.39996323f));
        var wide = MathF.Sqrt(1 - height * height);
        return new Vector3(cos * wide, height, sin * wide);
    })];

    /// Soft circles of lamplight on what looks up.
    public (Vector3 Middle, float Radius, float Strength)[] Pools = [];

    /// How bright it is where nothing shines, and how strong panes are.
    public float Least = .16f, Panes = 2.2f;

    /// A little light from one side keeps round things round.
    static readonly Vector3 sun = Vector3.Normalize(new(-.35f, .8f, .5f));

    public Daylight(IEnumerable<Mason> around)
    {
        var all = around.Where(mason => mason.Surface != "glow").SelectMany(mason => mason.Corners.Chunk(3).Select(t => (mason, t))).ToArray();
        a = [.. all.Select(one => one.mason.Places[one.t[0]])];
        ab = [.. all.Select((one, i) => one.mason.Places[one.t[1]] - a[i])];
        ac = [.. all.Select((one, i) => one.mason.Places[one.t[2]] - a[i])];
        shines = [.. all.Select(one => one.mason.Shining[one.t[0]])];
        light = [.. all.Select(one => (one.mason.Colors[one.t[0]] + one.mason.Colors[one.t[1]] + one.mason.Colors[one.t[2]]) / 3).Select(colour => colour * colour)];
        order = [.. Enumerable.Range(0, a.Length)];
        if (a.Length > 0) Split(0, a.Length);
    }

    int Split(int first, int count)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue), lowMiddle = low, highMiddle = high;
        for (var i = first; i < first + count; i++)
        {
            var t = order[i];
            foreach (var corner in (ReadOnlySpan<Vector3>)[a[t], a[t] + ab[t], a[t] + ac[t]]) (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
            (lowMiddle, highMiddle) = (Vector3.Min(lowMiddle, Middle(t)), Vector3.Max(highMiddle, Middle(t)));
        }
        var own = boxes.Count;
        boxes.Add((low, high, first, count, -1));
        if (count <= 4) return own;
        var size = highMiddle - lowMiddle;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        Array.Sort(order, first, count, Comparer<int>.Create((x, y) => Middle(x)[axis] is var m && Middle(y)[axis] is var n && m != n ? m.CompareTo(n) : x.CompareTo(y)));
        Split(first, count / 2);
        var right = Split(first + count / 2, count - count / 2);
        boxes[own] = (low, high, first, 0, right);
        return own;
    }

    Vector3 Middle(int t) => a[t] + (ab[t] + ac[t]) / 3;

    Vector3 Seen(Vector3 from, Vector3 way)
    {
        Span<int> waiting = stackalloc int[64];
        var (left, best, hit, slope) = (Math.Min(boxes.Count, 1), 1e9f, -1, Vector3.One / way);
        waiting[0] = 0;
        while (left > 0)
        {
            var index = waiting[--left];
            var (low, high, first, count, right) = boxes[index];
            Vector3 one = (low - from) * slope, other = (high - from) * slope, near = Vector3.Min(one, other), far = Vector3.Max(one, other);
            var enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            if (enter > MathF.Min(far.X, MathF.Min(far.Y, far.Z)) || enter > best || MathF.Min(far.X, MathF.Min(far.Y, far.Z)) < 0) continue;
            if (right >= 0)
            {
                waiting[left++] = right;
                waiting[left++] = index + 1;
                continue;
            }
            for (var i = first; i < first + count; i++)
            {
                var t = order[i];
                var p = Vector3.Cross(way, ac[t]);
                var det = Vector3.Dot(ab[t], p);
                if (MathF.Abs(det) < 1e-9f) continue;
                var s = from - a[t];
                var u = Vector3.Dot(s, p) / det;
                if (u is < 0 or > 1) continue;
                var q = Vector3.Cross(s, ab[t]);
                var v = Vector3.Dot(way, q) / det;
                if (v < 0 || u + v > 1) continue;
                var distance = Vector3.Dot(ac[t], q) / det;
                if (distance > 1e-4f && distance < best) (best, hit) = (distance, t);
            }
        }
        return hit < 0 ? Vector3.Lerp(new(.52f, .46f, .54f), new(1.02f, 1, 1.02f), way.Y * .5f + .5f) : shines[hit] ? light[hit] * Panes : light[hit] * new Vector3(1.02f, .93f, .95f) * (.30f + .70f * MathF.Min(best, 1));
    }

    Vector3 At(Vector3 place, Vector3 normal, float clearance)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var (ahead, sum) = (Vector3.Cross(side, normal), Vector3.Zero);
        foreach (var way in directions) sum += Seen(place + normal * clearance, side * way.X + normal * way.Y + ahead * way.Z);
        var light = sum / Rays * .86f + new Vector3(Least + .26f * MathF.Max(Vector3.Dot(normal, sun), 0));
        foreach (var (middle, radius, strength) in Pools)
            if (Vector3.Distance(place, middle) / radius is < 1 and var away)
                light += new Vector3(1, .95f, .88f) * (strength * (.35f + .65f * MathF.Max(normal.Y, 0)) * (1 - away * away) * (1 - away * away));
        return light;
    }

    public Mesh Bake(Mason mason)
    {
        var colors = new uint[mason.Places.Count];
        Parallel.For(0, colors.Length, i =>
        {
            var colour = mason.Colors[i];
            if (!mason.Shining[i] && mason.Surface != "glow")
            {
                colour *= Vector3.SquareRoot(At(mason.Places[i], mason.Normals[i], mason.Clearance));
                // What is very bright keeps its colour instead of turning white.
                var most = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
                if (most > .85f) colour *= (.85f + .15f * (1 - MathF.Exp((.85f - most) / .15f))) / most;
            }
            colors[i] = new Color(colour.X, colour.Y, colour.Z, mason.Covers[i]).Packed;
        });
        return new()
        {
            Name = mason.Name,
            Positions = [.. mason.Places.Select(Rounded)],
            Normals = [.. mason.Normals.Select(normal => new Vector3(MathF.Round(normal.X, 2), MathF.Round(normal.Y, 2), MathF.Round(normal.Z, 2)))],
            Uv = [.. mason.Uv],
            Colors = colors,
            Indices = [.. mason.Corners],
            Parts = [new(mason.Surface, [(0, mason.Corners.Count)])],
        };
    }

    // Tenths of a millimetre pack far better than all digits.
    static Vector3 Rounded(Vector3 place) => new(MathF.Round(place.X, 4), MathF.Round(place.Y, 4), MathF.Round(place.Z, 4));
}
