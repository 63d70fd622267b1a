/*
 * Finds the nearest triangle on a ray through a tree of boxes. The constructor stores the
 * triangles and lets Split halve them again and again until at most four are left in a box. Meet
 * then walks the tree and tests only triangles whose boxes the ray can reach before its best hit
 * so far. Nothing changes after construction.
 */
namespace Studio.Places;

/// <summary>What a ray meets first among the triangles of a place.</summary>
sealed class Rays
{
    readonly Vector3[] a, ab, ac;
    /// <summary>
    /// Split sorts these numbers, not the triangles, so a hit is still the triangle's number in the
    /// order given.
    /// </summary>
    readonly int[] order;
    /// <summary>
    /// A leaf has Right -1 and its range in order; an inner box has Count 0, its left child at the
    /// next index and its right child at Right.
    /// </summary>
    readonly List<(Vector3 Low, Vector3 High, int First, int Count, int Right)> boxes = [];

    public Rays(IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> triangles)
    {
        var all = triangles.ToArray();
        a = [.. all.Select(one => one.A)];
        ab = [.. all.Select(one => one.B - one.A)];
        ac = [.. all.Select(one => one.C - one.A)];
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
        // The slot is taken before the children are made, which puts the left child at own + 1.
        // Ten triangles give seven boxes, with the root's right child at 4.
        var own = boxes.Count;
        boxes.Add((low, high, first, count, -1));
        if (count <= 4) return own;
        var size = highMiddle - lowMiddle;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        // Equal middles are ordered by number, so the result is the same every time. Halving by
        // count ends even if all middles coincide.
        Array.Sort(order, first, count, Comparer<int>.Create((x, y) => Middle(x)[axis] is var m && Middle(y)[axis] is var n && m != n ? m.CompareTo(n) : x.CompareTo(y)));
        Split(first, count / 2);
        var right = Split(first + count / 2, count - count / 2);
        boxes[own] = (low, high, first, 0, right);
        return own;
    }

    Vector3 Middle(int t) => a[t] + (ab[t] + ac[t]) / 3;

    /// <summary>The number of the triangle, -1 for none, and how far away it is.</summary>
    public (int Hit, float Distance) Meet(Vector3 from, Vector3 way)
    {
        // One box is taken and at most two added per level, and halving keeps the tree far less
        // than 64 levels deep.
        Span<int> waiting = stackalloc int[64];
        // Without triangles left starts at 0 and the answer is -1 with 1e9. Distances count in
        // lengths of way.
        var (left, best, hit, slope) = (Math.Min(boxes.Count, 1), 1e9f, -1, Vector3.One / way);
        waiting[0] = 0;
        while (left > 0)
        {
            var index = waiting[--left];
            var (low, high, first, count, right) = boxes[index];
            Vector3 one = (low - from) * slope, other = (high - from) * slope, near = Vector3.Min(one, other), far = Vector3.Max(one, other);
            var enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            // Skips a box that is missed, lies beyond the best hit or lies behind the start.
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
                // A ray almost parallel to the triangle would divide by nearly 0. Only the size of
                // det counts, so both faces can be hit.
                if (MathF.Abs(det) < 1e-9f) continue;
                var s = from - a[t];
                var u = Vector3.Dot(s, p) / det;
                if (u is < 0 or > 1) continue;
                var q = Vector3.Cross(s, ab[t]);
                var v = Vector3.Dot(way, q) / det;
                if (v < 0 || u + v > 1) continue;
                var distance = Vector3.Dot(ac[t], q) / det;
                // The small minimum keeps a ray that starts on a triangle from hitting it at once.
                if (distance > 1e-4f && distance < best) (best, hit) = (distance, t);
            }
        }
        return (hit, best);
    }
}
