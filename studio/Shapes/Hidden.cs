using System.Threading.Tasks;

namespace Studio.Shapes;

/// <summary>Finds what can be seen of a net from outside: it is looked at from many sides, and each picture tells which face lies in front.</summary>
public static class Hidden
{
    const int Sides = 160;

    /// <summary>What never shows so many pixels in one picture counts as hidden.</summary>
    const int Speck = 3;

    /// <summary>Leaves out the faces that others hide; the first ones stay in any case. A pixel's edge is in metres.</summary>
    public static void Drop(Net net, int first, float pixel)
    {
        var seen = new bool[net.Faces.Count];
        Parallel.For(0, Sides, side =>
        {
            // Hardly anybody looks up from far below.
            var high = 1 - 1.5f * (side + .5f) / Sides;
            var (sin, cos) = MathF.SinCos(side * 2.39996f);
            var flat = MathF.Sqrt(1 - high * high);
            Look(net, new(cos * flat, high, sin * flat), pixel, seen);
        });
        int[] kept = [.. Enumerable.Range(0, seen.Length).Where(f => f < first || seen[f])];
        (net.Faces, net.Parts) = ([.. kept.Select(f => net.Faces[f])], [.. kept.Select(f => net.Parts[f])]);
    }

    static void Look(Net net, Vector3 from, float pixel, bool[] seen)
    {
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(from.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, from));
        var up = Vector3.Cross(from, right);
        Vector3[] places = [.. net.Places.Select(at => new Vector3(Vector3.Dot(at, right) / pixel, Vector3.Dot(at, up) / pixel, Vector3.Dot(at, from)))];
        var low = places.Aggregate(Vector3.Min);
        var size = places.Aggregate(Vector3.Max) - low;
        int wide = (int)size.X + 2, tall = (int)size.Y + 2;
        var (depths, faces) = (new float[wide * tall], new int[wide * tall]);
        Array.Fill(faces, -1);
        for (var f = 0; f < net.Faces.Count; f++)
            for (var i = 2; i < net.Faces[f].Length; i++)
                Draw(f, places[net.Faces[f][0]] - low, places[net.Faces[f][i - 1]] - low, places[net.Faces[f][i]] - low);
        var shown = new int[seen.Length];
        foreach (var f in faces) if (f >= 0 && ++shown[f] == Speck) seen[f] = true;

        void Draw(int face, Vector3 a, Vector3 b, Vector3 c)
        {
            float Side(Vector3 from, Vector3 to, float x, float y) => (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);
            var area = Side(a, b, c.X, c.Y);
            if (area == 0) return;
            Vector3 least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
            for (var y = (int)MathF.Ceiling(least.Y); y <= most.Y; y++)
                for (var x = (int)MathF.Ceiling(least.X); x <= most.X; x++)
                {
                    float toA = Side(b, c, x, y) / area, toB = Side(c, a, x, y) / area, toC = 1 - toA - toB;
                    if (toA < 0 || toB < 0 || toC < 0) continue;
                    var depth = a.Z * toA + b.Z * toB + c.Z * toC;
                    var at = y * wide + x;
                    if (faces[at] < 0 || depth > depths[at]) (depths[at], faces[at]) = (depth, face);
                }
        }
    }
}
