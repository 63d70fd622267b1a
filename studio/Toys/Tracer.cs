/*
 * Sorts a toy's triangles into a tree of boxes and asks it what a ray meets. The constructor
 * copies the triangles, lets Split divide them from the root down, then lays them out in leaf
 * order, so that a leaf is one unbroken run. Blocked and Nearest both go through Find, which walks
 * the nearer box first and skips boxes that begin behind the best hit so far. After construction
 * the arrays are only read.
 */
namespace Studio.Toys;

/// <summary>Finds what a ray of light meets: the triangles sorted into boxes within boxes.</summary>
public sealed class Tracer
{
    struct Node
    {
        public Vector3 Min, Max;
        /// <summary>
        /// With Count above 0 a leaf, and First is its first triangle. With Count 0 a branch, and
        /// First is one child while First + 1 is the other.
        /// </summary>
        public int First, Count;
    }

    public readonly record struct Hit(float Distance, Vector3 Place, Vector3 Normal, Vector2 Uv, Stuff Stuff)
    {
        public Vector3 Colour => Stuff.ColourAt(Place, Uv);
    }

    readonly Toy.Triangle[] triangles;
    /// <summary>
    /// Three entries for each triangle: corner A, then the edges from A to B and from A to C, ready
    /// for the test in Find.
    /// </summary>
    readonly Vector3[] corners;
    readonly Node[] nodes;
    int used = 1;

    public Tracer(Toy toy)
    {
        triangles = [.. toy.Triangles];
        // Each split leaves something on both sides, so n triangles make at most 2n - 1 nodes.
        nodes = new Node[Math.Max(2, triangles.Length * 2)];
        var middles = triangles.Select(t => (t.A.Place + t.B.Place + t.C.Place) / 3).ToArray();
        var order = Enumerable.Range(0, triangles.Length).ToArray();
        Split(0, 0, triangles.Length, order, middles);
        // Must come after Split, which reads the triangles in their first order through the
        // indices; corners in turn must follow the new order.
        triangles = [.. order.Select(i => triangles[i])];
        corners = [.. triangles.SelectMany(t => (Vector3[])[t.A.Place, t.B.Place - t.A.Place, t.C.Place - t.A.Place])];
    }

    void Split(int node, int first, int count, int[] order, Vector3[] middles)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), low = min, high = max;
        for (var i = first; i < first + count; i++)
        {
            ref readonly var t = ref triangles[order[i]];
            min = Vector3.Min(min, Vector3.Min(t.A.Place, Vector3.Min(t.B.Place, t.C.Place)));
            max = Vector3.Max(max, Vector3.Max(t.A.Place, Vector3.Max(t.B.Place, t.C.Place)));
            low = Vector3.Min(low, middles[order[i]]);
            high = Vector3.Max(high, middles[order[i]]);
        }
        nodes[node] = new() { Min = min, Max = max, First = first, Count = count };
        if (count <= 3) return;

        const int bins = 16;
        // The price of staying a leaf: triangles times half the box's surface. Ten triangles in a
        // box of 6 cost 60; two halves of five in boxes of 2.5 cost 25, so they are split. Where
        // no cut is cheaper, a leaf keeps more than three.
        var (bestCost, bestAxis, bestBin) = (count * Area(max - min), -1, 0);
        Span<int> counts = stackalloc int[bins];
        Span<Vector3> mins = stackalloc Vector3[bins], maxs = stackalloc Vector3[bins];
        Span<float> left = stackalloc float[bins];
        for (var axis = 0; axis < 3; axis++)
        {
            var width = high[axis] - low[axis];
            if (width < 1e-6f) continue;
            counts.Clear();
            mins.Fill(new(float.MaxValue));
            maxs.Fill(new(float.MinValue));
            for (var i = first; i < first + count; i++)
            {
                ref readonly var t = ref triangles[order[i]];
                var bin = Bin(middles[order[i]][axis], low[axis], width);
                counts[bin]++;
                mins[bin] = Vector3.Min(mins[bin], Vector3.Min(t.A.Place, Vector3.Min(t.B.Place, t.C.Place)));
                maxs[bin] = Vector3.Max(maxs[bin], Vector3.Max(t.A.Place, Vector3.Max(t.B.Place, t.C.Place)));
            }
            Vector3 a = new(float.MaxValue), b = new(float.MinValue);
            var sum = 0;
            for (var bin = 0; bin < bins - 1; bin++)
            {
                (a, b, sum) = (Vector3.Min(a, mins[bin]), Vector3.Max(b, maxs[bin]), sum + counts[bin]);
                // The price of all bins up to this one; the sweep from the right adds its own side
                // to left[bin - 1].
                left[bin] = sum == 0 ? float.MaxValue : sum * Area(b - a);
            }
            (a, b, sum) = (new(float.MaxValue), new(float.MinValue), 0);
            for (var bin = bins - 1; bin > 0; bin--)
            {
                (a, b, sum) = (Vector3.Min(a, mins[bin]), Vector3.Max(b, maxs[bin]), sum + counts[bin]);
                // A cut with all triangles on one side would hand a child the same work again
                // without end.
                if (sum == 0 || sum == count) continue;
                var cost = left[bin - 1] + sum * Area(b - a);
                if (cost < bestCost) (bestCost, bestAxis, bestBin) = (cost, axis, bin);
            }
        }
        if (bestAxis < 0) return;

        int i2 = first, j = first + count - 1;
        // Uses the same Bin as the counting, so both sides get the numbers that were priced.
        // Afterwards i2 is the first index of the right side.
        while (i2 <= j)
            if (Bin(middles[order[i2]][bestAxis], low[bestAxis], high[bestAxis] - low[bestAxis]) < bestBin) i2++;
            else (order[i2], order[j]) = (order[j--], order[i2]);
        // Both children are reserved together before going deeper, because Find takes the second
        // to be right behind the first.
        var child = used;
        used += 2;
        nodes[node].First = child;
        nodes[node].Count = 0;
        Split(child, first, i2 - first, order, middles);
        Split(child + 1, i2, first + count - i2, order, middles);

        static int Bin(float value, float low, float width) => Math.Clamp((int)((value - low) / width * bins), 0, bins - 1);
        static float Area(Vector3 size) => size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    /// <summary>
    /// Stops at the first hit found, near or far, with no upper limit on distance. Surfaces marked
    /// OnlyShadow count like the others.
    /// </summary>
    public bool Blocked(Vector3 from, Vector3 direction) => Find(from, direction, any: true, out _, out _, out _) >= 0;

    public Hit? Nearest(Vector3 from, Vector3 direction)
    {
        var found = Find(from, direction, any: false, out var distance, out var u, out var v);
        if (found < 0) return null;
        ref readonly var t = ref triangles[found];
        var flat = Vector3.Cross(corners[found * 3 + 1], corners[found * 3 + 2]);
        // Turned against the ray, and the blended normal then follows it, so the winding of a
        // triangle does not matter.
        if (Vector3.Dot(flat, direction) > 0) flat = -flat;
        var normal = t.A.Normal * (1 - u - v) + t.B.Normal * u + t.C.Normal * v;
        if (Vector3.Dot(normal, flat) < 0) normal = -normal;
        return new(distance, from + direction * distance, Vector3.Normalize(normal), t.Uv(u, v), t.Stuff);
    }

    [System.Runtime.CompilerServices.SkipLocalsInit]
    int Find(Vector3 from, Vector3 direction, bool any, out float distance, out float u, out float v)
    {
        (distance, u, v) = (float.MaxValue, 0, 0);
        var found = -1;
        var inverse = Vector3.One / direction;
        Span<(int Node, float Enter)> waiting = stackalloc (int, float)[96];
        var depth = 0;
        waiting[depth++] = (0, Enter(nodes[0], from, inverse));
        while (depth > 0)
        {
            var (at, enter) = waiting[--depth];
            // It was put aside before a nearer hit was found, perhaps. A missed box has
            // float.MaxValue and is skipped here too.
            if (enter >= distance) continue;
            while (nodes[at].Count == 0)
            {
                var near = nodes[at].First;
                var far = near + 1;
                float nearEnter = Enter(nodes[near], from, inverse), farEnter = Enter(nodes[far], from, inverse);
                if (nearEnter > farEnter) (near, far, nearEnter, farEnter) = (far, near, farEnter, nearEnter);
                // Each step down puts at most one box aside, so the depth of the tree bounds what
                // waiting must hold.
                if (farEnter < distance) waiting[depth++] = (far, farEnter);
                at = near;
                // Leaving here on a branch is harmless: its Count is 0, so the loop below does
                // nothing.
                if (nearEnter >= distance) break;
            }
            ref readonly var node = ref nodes[at];
            for (var i = node.First; i < node.First + node.Count; i++)
            {
                Vector3 ab = corners[i * 3 + 1], ac = corners[i * 3 + 2];
                var p = Vector3.Cross(direction, ac);
                var size = Vector3.Dot(ab, p);
                // The ray runs along the triangle's plane. Either sign is accepted otherwise, so
                // triangles are hit from both sides.
                if (MathF.Abs(size) < 1e-12f) continue;
                var s = (from - corners[i * 3]) / size;
                var x = Vector3.Dot(s, p);
                if (x is < 0 or > 1) continue;
                var q = Vector3.Cross(s, ab);
                var y = Vector3.Dot(direction, q);
                if (y < 0 || x + y > 1) continue;
                var t = Vector3.Dot(ac, q);
                // The lower limit lets a ray start on a surface without meeting it again. t counts
                // in lengths of direction, so it is a true distance only for a unit vector.
                if (t < 1e-3f || t >= distance) continue;
                // Holes in a print let the ray through, for Blocked as well. Asked last, so that
                // print runs only for hits that would otherwise count.
                if (triangles[i] is { Stuff.Print: { } print } printed && print(printed.Uv(x, y)).W < 0.5f) continue;
                (distance, u, v, found) = (t, x, y, i);
                if (any) return found;
            }
        }
        return found;
    }

    static float Enter(in Node node, Vector3 from, Vector3 inverse)
    {
        Vector3 a = (node.Min - from) * inverse, b = (node.Max - from) * inverse;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        // The ray is inside once it has entered all three pairs of planes, and out as soon as it
        // leaves one. A start within the box gives 0.
        var enter = MathF.Max(near.X, MathF.Max(near.Y, MathF.Max(near.Z, 0)));
        return enter <= MathF.Min(far.X, MathF.Min(far.Y, far.Z)) ? enter : float.MaxValue;
    }
}
