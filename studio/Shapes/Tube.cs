namespace Studio.Shapes;

/// <summary>Tubes along a path: strands of hair, piping, laces, ribbons.</summary>
public static class Tube
{
    /// <summary>A smooth path through the points, even in length; 0 is its start, 1 its end.</summary>
    public static Func<float, Vector3> Path(params Vector3[] points)
    {
        const int fine = 24;
        var samples = new List<Vector3>();
        for (var i = 0; i < points.Length - 1; i++)
            for (var k = 0; k < fine; k++) samples.Add(Piece(i, (float)k / fine));
        samples.Add(points[^1]);
        var lengths = new float[samples.Count];
        for (var i = 1; i < lengths.Length; i++) lengths[i] = lengths[i - 1] + Vector3.Distance(samples[i - 1], samples[i]);
        return at =>
        {
            var length = Math.Clamp(at, 0, 1) * lengths[^1];
            var i = Array.BinarySearch(lengths, length);
            if (i < 0) i = ~i;
            i = Math.Clamp(i, 1, lengths.Length - 1);
            var step = lengths[i] - lengths[i - 1];
            return Vector3.Lerp(samples[i - 1], samples[i], step > 0 ? (length - lengths[i - 1]) / step : 0);
        };

        Vector3 Piece(int i, float t)
        {
            Vector3 b = points[i], c = points[i + 1];
            Vector3 a = i > 0 ? points[i - 1] : b + (b - c), d = i + 2 < points.Length ? points[i + 2] : c + (c - b);
            return Between(a, b, c, d, t);
        }
    }

    /// <summary>A smooth way from the second point to the third; the outer ones say where it comes from and where it goes.</summary>
    public static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    /// <summary>A closed tube. Its size (half the width, half the thickness) may change along the way; "up" is the side on which
    /// it is thin. Texture coordinates: across and back again, and along. More "crowded" than 1, the rings gather at the end.</summary>
    public static Net Along(Func<float, Vector3> path, Func<float, Vector2> size, Func<Vector3, Vector3> up, int sides, int rings, int part = 0, float crowded = 1)
    {
        var net = new Net();
        float At(int ring) => 1 - MathF.Pow(1 - (float)ring / rings, crowded);
        Func<int, Vector3> Ring(float at)
        {
            var middle = path(at);
            var along = Vector3.Normalize(path(at + .01f) - path(at - .01f));
            var high = up(middle);
            high = Vector3.Normalize(high - along * Vector3.Dot(high, along));
            var across = Vector3.Cross(high, along);
            var half = size(at);
            return i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                return middle + across * (cos * half.X) + high * (sin * half.Y);
            };
        }
        var first = Ring(0);
        var start = Enumerable.Range(0, sides).Select(i => net.Add(first(i))).ToArray();
        var all = net.Grow(start, part, Enumerable.Range(1, rings).Select(r => Ring(At(r))));
        net.Face(part, [.. start.Reverse()]);
        net.Face(part, all[^1]);
        for (var r = 0; r <= rings; r++)
            for (var i = 0; i < sides; i++) net.Uv.Add(new(MathF.Abs(2f * i / sides - 1), 1 - At(r)));
        return net;
    }
}
