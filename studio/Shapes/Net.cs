using System.Threading.Tasks;

namespace Studio.Shapes;

/// <summary>A surface of polygons, mostly with four corners, as the studio works on it: it can be refined, smoothed, laid onto
/// a body and cut along a curve. What hangs on its vertices comes along.</summary>
public sealed class Net
{
    public List<Vector3> Places = [];

    /// <summary>How strongly each bone carries a vertex; all of them together 1.</summary>
    public List<float[]> Grip = [];

    /// <summary>Where a vertex lies in the picture; empty until somebody needs it.</summary>
    public List<Vector2> Uv = [];

    /// <summary>Corners run so that Cross(b - a, c - a) points outwards.</summary>
    public List<int[]> Faces = [];

    /// <summary>Which part of the whole each face belongs to.</summary>
    public List<int> Parts = [];

    public int Add(Vector3 place)
    {
        Places.Add(place);
        return Places.Count - 1;
    }

    public void Face(int part, params int[] corners)
    {
        Faces.Add(corners);
        Parts.Add(part);
    }

    // ------------------------------------------------------------------ growing: tubes out of rectangles of points

    /// <summary>The border of a rectangle of grid points, once round.</summary>
    public static int[] Ring(int[,] grid, int left, int low, int wide, int high)
    {
        var ring = new List<int>();
        for (var a = 0; a < wide; a++) ring.Add(grid[left + a, low]);
        for (var b = 0; b < high; b++) ring.Add(grid[left + wide, low + b]);
        for (var a = wide; a > 0; a--) ring.Add(grid[left + a, low + high]);
        for (var b = high; b > 0; b--) ring.Add(grid[left, low + b]);
        return [.. ring];
    }

    /// <summary>Fills a ring with a grid of points; faces come later, where they are wanted.</summary>
    public int[,] Fill(int[] ring, int wide, int high)
    {
        var grid = new int[wide + 1, high + 1];
        for (var i = 0; i < ring.Length; i++)
        {
            var (a, b) = i < wide ? (i, 0) : i < wide + high ? (wide, i - wide) : i < 2 * wide + high ? (2 * wide + high - i, high) : (0, 2 * (wide + high) - i);
            grid[a, b] = ring[i];
        }
        for (var a = 1; a < wide; a++)
            for (var b = 1; b < high; b++)
            {
                float u = (float)a / wide, v = (float)b / high;
                Vector3 P(int x, int y) => Places[grid[x, y]];
                grid[a, b] = Add(Vector3.Lerp(P(a, 0), P(a, high), v) + Vector3.Lerp(P(0, b), P(wide, b), u)
                    - Vector3.Lerp(Vector3.Lerp(P(0, 0), P(wide, 0), u), Vector3.Lerp(P(0, high), P(wide, high), u), v));
            }
        return grid;
    }

    public void Faced(int[,] grid, int part, Func<int, int, bool>? unless = null)
    {
        for (var a = 0; a < grid.GetLength(0) - 1; a++)
            for (var b = 0; b < grid.GetLength(1) - 1; b++)
                if (unless?.Invoke(a, b) != true) Face(part, grid[a, b], grid[a + 1, b], grid[a + 1, b + 1], grid[a, b + 1]);
    }

    /// <summary>Lengthens a ring ring by ring; returns all of them, the first included. Faces may be left out for holes.</summary>
    public int[][] Grow(int[] ring, int part, IEnumerable<Func<int, Vector3>> rings, Func<int, int, bool>? unless = null)
    {
        var all = new List<int[]> { ring };
        foreach (var place in rings)
        {
            var (last, next) = (all[^1], Enumerable.Range(0, ring.Length).Select(i => Add(place(i))).ToArray());
            for (var i = 0; i < next.Length; i++)
            {
                var after = (i + 1) % next.Length;
                if (unless?.Invoke(all.Count - 1, i) != true) Face(part, last[i], last[after], next[after], next[i]);
            }
            all.Add(next);
        }
        return [.. all];
    }

    // ------------------------------------------------------------------ shaping

    /// <summary>Turns every face so that it looks out of the body.</summary>
    public Net Outwards(Solid body)
    {
        Parallel.For(0, Faces.Count, f =>
        {
            var face = Faces[f];
            var middle = face.Aggregate(Vector3.Zero, (sum, corner) => sum + Places[corner]) / face.Length;
            if (Vector3.Dot(Across(face), body.Slope(middle)) < 0) Array.Reverse(face);
        });
        return this;
    }

    /// <summary>For a closed net whose faces already agree: if they all look inwards, turns them.</summary>
    public Net Closed()
    {
        double volume = 0;
        foreach (var face in Faces)
            for (var i = 2; i < face.Length; i++) volume += Vector3.Dot(Places[face[0]], Vector3.Cross(Places[face[i - 1]], Places[face[i]]));
        if (volume < 0) foreach (var face in Faces) Array.Reverse(face);
        return this;
    }

    /// <summary>As long as twice the face's area, square to it.</summary>
    Vector3 Across(int[] face)
    {
        var sum = Vector3.Zero;
        for (var i = 2; i < face.Length; i++) sum += Vector3.Cross(Places[face[i - 1]] - Places[face[0]], Places[face[i]] - Places[face[0]]);
        return sum;
    }

    public int[][] Neighbours()
    {
        var near = new SortedSet<int>[Places.Count];
        for (var i = 0; i < near.Length; i++) near[i] = [];
        foreach (var face in Faces)
            for (var i = 0; i < face.Length; i++)
            {
                var (a, b) = (face[i], face[(i + 1) % face.Length]);
                near[a].Add(b);
                near[b].Add(a);
            }
        return Array.ConvertAll(near, set => set.ToArray());
    }

    /// <summary>Evens the net out while it stays on the body. The pull says how far each vertex goes to its neighbours' middle.</summary>
    public Net Relax(int rounds, Func<int, float> pull, Solid? onto = null)
    {
        var near = Neighbours();
        float[] pulls = [.. Enumerable.Range(0, Places.Count).Select(pull)];
        var next = Places.ToArray();
        for (var round = 0; round < rounds; round++)
        {
            Parallel.For(0, next.Length, i =>
            {
                if (pulls[i] == 0 || near[i].Length == 0) return;
                var middle = Vector3.Zero;
                foreach (var other in near[i]) middle += Places[other];
                next[i] = Vector3.Lerp(Places[i], middle / near[i].Length, pulls[i]);
                if (onto != null) next[i] = onto.Onto(next[i], 1);
            });
            Places = [.. next];
        }
        return this;
    }

    public Net Onto(Solid body, int steps = 6)
    {
        var all = Places.ToArray();
        Parallel.For(0, all.Length, i => all[i] = body.Onto(all[i], steps));
        Places = [.. all];
        return this;
    }

    public Net SmoothGrip(int rounds, Func<int, float> pull)
    {
        var near = Neighbours();
        for (var round = 0; round < rounds; round++)
        {
            var next = new float[Grip.Count][];
            Parallel.For(0, next.Length, i =>
            {
                var share = pull(i);
                var sum = new float[Grip[i].Length];
                foreach (var other in near[i])
                    for (var b = 0; b < sum.Length; b++) sum[b] += Grip[other][b];
                for (var b = 0; b < sum.Length; b++) sum[b] = float.Lerp(Grip[i][b], near[i].Length == 0 ? Grip[i][b] : sum[b] / near[i].Length, share);
                next[i] = sum;
            });
            Grip = [.. next];
        }
        return this;
    }

    /// <summary>Each face becomes as many as it has corners.</summary>
    public Net Refined()
    {
        var finer = new Net { Places = [.. Places], Grip = [.. Grip], Uv = [.. Uv] };
        var middles = new Dictionary<(int, int), int>();
        for (var f = 0; f < Faces.Count; f++)
        {
            var face = Faces[f];
            var middle = finer.Mixed(face, null);
            int Half(int a, int b)
            {
                var edge = a < b ? (a, b) : (b, a);
                return middles.TryGetValue(edge, out var known) ? known : middles[edge] = finer.Mixed([a, b], null);
            }
            for (var i = 0; i < face.Length; i++)
                finer.Face(Parts[f], face[i], Half(face[i], face[(i + 1) % face.Length]), middle, Half(face[(i + face.Length - 1) % face.Length], face[i]));
        }
        return finer;
    }

    /// <summary>A new vertex between others.</summary>
    int Mixed(int[] of, float[]? shares)
    {
        float Share(int i) => shares?[i] ?? 1f / of.Length;
        var place = Vector3.Zero;
        for (var i = 0; i < of.Length; i++) place += Places[of[i]] * Share(i);
        if (Grip.Count > 0)
        {
            var grip = new float[Grip[of[0]].Length];
            for (var i = 0; i < of.Length; i++)
                for (var b = 0; b < grip.Length; b++) grip[b] += Grip[of[i]][b] * Share(i);
            Grip.Add(grip);
        }
        if (Uv.Count > 0)
        {
            var uv = Vector2.Zero;
            for (var i = 0; i < of.Length; i++) uv += Uv[of[i]] * Share(i);
            Uv.Add(uv);
        }
        return Add(place);
    }

    // ------------------------------------------------------------------ cutting

    /// <summary>Cuts all faces along the curve where the function is 0. Faces where it is positive go to the part that "inside"
    /// names (-1 leaves them as they are), the others stay. The cut points lie on the curve and on the body.</summary>
    public Net Split(Func<Vector3, float> curve, Solid? onto = null, int inside = -1, Func<int, bool>? only = null)
    {
        var cut = new Net { Places = [.. Places], Grip = [.. Grip], Uv = [.. Uv] };
        float[] values = [.. Places.Select(curve)];

        // A vertex close to the curve moves onto it: no slivers.
        foreach (var face in Faces)
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length];
                if (values[a] * values[b] >= 0) continue;
                var share = values[a] / (values[a] - values[b]);
                foreach (var (at, other, part) in ((int, int, float)[])[(a, b, share), (b, a, 1 - share)])
                    if (part < .22f && values[at] != 0)
                    {
                        cut.Places[at] = OnCurve(Vector3.Lerp(Places[at], Places[other], part));
                        values[at] = 0;
                        break;
                    }
            }

        var points = new Dictionary<(int, int), int>();
        for (var f = 0; f < Faces.Count; f++)
        {
            var face = Faces[f];
            if (only?.Invoke(Parts[f]) == false) { cut.Face(Parts[f], face); continue; }
            List<int> within = [], without = [];
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length];
                if (values[a] >= 0) within.Add(a);
                if (values[a] <= 0) without.Add(a);
                if (values[a] * values[b] >= 0) continue;
                var edge = a < b ? (a, b) : (b, a);
                if (!points.TryGetValue(edge, out var point))
                {
                    var share = values[edge.Item1] / (values[edge.Item1] - values[edge.Item2]);
                    points[edge] = point = cut.Mixed([edge.Item1, edge.Item2], [1 - share, share]);
                    cut.Places[point] = OnCurve(cut.Places[point]);
                }
                within.Add(point);
                without.Add(point);
            }
            if (within.Count > 2 && within.Any(i => i >= values.Length || values[i] > 0)) cut.Face(inside < 0 ? Parts[f] : inside, [.. within]);
            if (without.Count > 2 && without.Any(i => i >= values.Length || values[i] < 0)
                && !(within.Count > 2 && without.All(i => i < values.Length && values[i] == 0))) cut.Face(Parts[f], [.. without]);
        }
        return cut;

        Vector3 OnCurve(Vector3 at)
        {
            for (var i = 0; i < 5; i++)
            {
                const float step = 2e-4f;
                var value = curve(at);
                var slope = new Vector3(curve(at + Vector3.UnitX * step) - value, curve(at + Vector3.UnitY * step) - value, curve(at + Vector3.UnitZ * step) - value) / step;
                if (onto != null)
                {
                    var normal = Vector3.Normalize(onto.Slope(at));
                    slope -= normal * Vector3.Dot(normal, slope);
                }
                var move = slope * (value / MathF.Max(slope.LengthSquared(), .05f));
                at -= move.Length() > .004f ? Vector3.Normalize(move) * .004f : move;
                if (onto != null) at = onto.Onto(at, 1);
            }
            return at;
        }
    }

    /// <summary>Only the faces wanted, and only the vertices they use.</summary>
    public Net Only(Func<int, bool> wanted)
    {
        var part = new Net();
        var names = new Dictionary<int, int>();
        for (var f = 0; f < Faces.Count; f++)
        {
            if (!wanted(f)) continue;
            part.Face(Parts[f], Array.ConvertAll(Faces[f], corner =>
            {
                if (names.TryGetValue(corner, out var known)) return known;
                if (Grip.Count > 0) part.Grip.Add(Grip[corner]);
                if (Uv.Count > 0) part.Uv.Add(Uv[corner]);
                return names[corner] = part.Add(Places[corner]);
            }));
        }
        return part;
    }

    public Net OnlyParts(params int[] parts) => Only(f => parts.Contains(Parts[f]));

    /// <summary>Puts another net beside this one.</summary>
    public Net With(Net other)
    {
        var first = Places.Count;
        Places.AddRange(other.Places);
        Grip.AddRange(other.Grip);
        Uv.AddRange(other.Uv);
        for (var f = 0; f < other.Faces.Count; f++) Face(other.Parts[f], Array.ConvertAll(other.Faces[f], corner => corner + first));
        return this;
    }

    /// <summary>Vertices at the same place share their normal, also across the seams of a picture.</summary>
    public Vector3[] Normals()
    {
        var sums = new Dictionary<Vector3, Vector3>();
        foreach (var face in Faces)
        {
            var across = Across(face);
            foreach (var corner in face) sums[Places[corner]] = sums.GetValueOrDefault(Places[corner]) + across;
        }
        return [.. Places.Select(place => sums.TryGetValue(place, out var sum) && sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : Vector3.UnitY)];
    }
}
