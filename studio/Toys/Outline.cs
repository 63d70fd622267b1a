/*
 * Cuts a path's contours into closed rings of short edges, then searches them all for the point
 * nearest to a given one, counting crossings to tell inside from outside.
 */
using SkiaSharp;

namespace Studio.Toys;

/// <summary>A drawn path as short straight edges, and how far a point lies from it.</summary>
static class Outline
{
    public static (Vector2 From, Vector2 To)[] Edges(SKPath path)
    {
        var edges = new List<(Vector2, Vector2)>();
        using var measure = new SKPathMeasure(path, forceClosed: true, resScale: 4);
        do
        {
            // A contour 30 long gets 20 edges; a tiny one still gets 3, the fewest that enclose an
            // area.
            var count = Math.Max(3, (int)(measure.Length / 1.5f));
            var points = Enumerable.Range(0, count).Select(i => measure.GetPosition(measure.Length * i / count)).Select(p => new Vector2(p.X, p.Y)).ToArray();
            for (var i = 0; i < count; i++) edges.Add((points[i], points[(i + 1) % count]));
        }
        while (measure.NextContour());
        return [.. edges];
    }

    public static (Vector2 Nearest, bool Inside) Nearest((Vector2 From, Vector2 To)[] edges, Vector2 point)
    {
        var best = float.MaxValue;
        var nearest = point;
        var inside = false;
        foreach (var (from, to) in edges)
        {
            var along = to - from;
            var on = from + along * Math.Clamp(Vector2.Dot(point - from, along) / MathF.Max(along.LengthSquared(), 1e-9f), 0, 1);
            var distance = Vector2.DistanceSquared(on, point);
            if (distance < best) (best, nearest) = (distance, on);
            // A ray to the right flips the answer at each crossing, so a hole counts as outside.
            // Level edges fail the first test, so along.Y is never zero in the division.
            if (from.Y > point.Y != to.Y > point.Y && point.X < from.X + along.X * (point.Y - from.Y) / along.Y) inside = !inside;
        }
        return (nearest, inside);
    }
}
