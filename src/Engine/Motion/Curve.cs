/*
 * Finds a point on a Catmull-Rom spline, where each span between neighbours takes an equal share
 * of t, however long it is.
 */
namespace Engine;

public static class Curve
{
    /// <summary>Through all points, t from 0 to 1 over the whole.</summary>
    public static Vector3 Through(ReadOnlySpan<Vector3> points, float t)
    {
        if (points.Length == 0) return default;
        if (t <= 0) return points[0];
        if (t >= 1) return points[^1];
        var at = t * (points.Length - 1);
        var i = (int)at;
        var f = at - i;
        var (a, b) = (points[i], points[i + 1]);
        // A missing neighbour is mirrored: with a at 1 and b at 3, before becomes -1.
        var before = i > 0 ? points[i - 1] : a * 2 - b;
        var after = i + 2 < points.Length ? points[i + 2] : b * 2 - a;
        return 0.5f * (2 * a + (b - before) * f + (2 * before - 5 * a + 4 * b - after) * f * f + (3 * a - before - 3 * b + after) * f * f * f);
    }
}
