namespace Game;

/// <summary>Ways through the air.</summary>
public static class VimoBezierPath
{
    /// <summary>A place on the curve from the second point to the last but one, for t from 0 to 1. The outer two points only bend it.</summary>
    public static Vector3 InterpPoint(IReadOnlyList<Vector3> points, float t)
    {
        var ways = points.Count - 3;
        var at = Math.Clamp(t, 0, 2) * ways;
        var i = Math.Min((int)at, ways - 1);
        var u = at - i;
        var (a, b, c, d) = (points[i], points[i + 1], points[i + 2], points[i + 3]);
        return 0.5f * ((-a + 3 * b - 3 * c + d) * (u * u * u) + (2 * a - 5 * b + 4 * c - d) * (u * u) + (c - a) * u + 2 * b);
    }

    /// <summary>How high something thrown at an angle is, x away from where it started.</summary>
    public static float ParabolicPointsByAngle(float speed, float angle, float x, float gravity)
    {
        if (speed == 0) return 0;
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(angle));
        return x * sine / cosine - gravity * x * x / (2 * speed * speed * cosine * cosine);
    }
}
