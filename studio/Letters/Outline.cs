/*
 * Flattens a glyph's path into straight lines and measures a field of signed distances from them.
 * The constructor walks the path once; Curve and Line fill the list and widen Low and High, from
 * which a caller can choose the grid to pass to Distances. Distances first finds how near the
 * closest line is to each pixel, then counts crossings along the pixel's row to tell inside from
 * outside.
 */
using SkiaSharp;

namespace Studio.Letters;

/// <summary>The outline of a sign as short straight lines, in pixels with y up, and the true distances to it.</summary>
sealed class Outline
{
    readonly List<(Vector2 From, Vector2 To)> lines = [];

    /// <summary>
    /// Low and High start the wrong way round so that the first line sets both. While Empty is true
    /// they still hold these extremes and bound nothing, so ask Empty first.
    /// </summary>
    public Vector2 Low { get; private set; } = new(float.MaxValue);
    public Vector2 High { get; private set; } = new(float.MinValue);
    public bool Empty => lines.Count == 0;

    public Outline(SKPath drawn, float scale)
    {
        // Strokes of one sign may overlap; only what surrounds their union is an edge.
        using var path = drawn.Simplify() ?? new SKPath(drawn);
        using var steps = path.CreateRawIterator();
        var points = new SKPoint[4];
        // Skia's y grows downwards, hence the minus. At reads the shared array that the next step
        // overwrites, so the functions handed to Curve have to be used up before then; Curve calls
        // them at once.
        Vector2 At(int index) => new(points[index].X * scale, -points[index].Y * scale);
        Vector2 start = default, end = default;
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move:
                    start = end = At(0);
                    break;
                case SKPathVerb.Line:
                    Line(At(0), end = At(1));
                    break;
                case SKPathVerb.Quad:
                    // A quadratic curve has one control point. Passing it twice adds a stretch of
                    // length 0 to the estimate in Curve.
                    Curve(At(0), At(1), At(1), end = At(2), t => (1 - t) * (1 - t) * At(0) + 2 * t * (1 - t) * At(1) + t * t * At(2));
                    break;
                case SKPathVerb.Cubic:
                    Curve(At(0), At(1), At(2), end = At(3), t =>
                        (1 - t) * (1 - t) * (1 - t) * At(0) + 3 * t * (1 - t) * (1 - t) * At(1) + 3 * t * t * (1 - t) * At(2) + t * t * t * At(3));
                    break;
                case SKPathVerb.Close:
                    // The raw iterator draws no line back to the start. Without this one a row
                    // through the gap would meet an odd number of crossings and take outside for
                    // inside.
                    Line(end, start);
                    end = start;
                    break;
                default:
                    throw new NotSupportedException($"Fonts hold no {verb}.");
            }
    }

    void Curve(Vector2 from, Vector2 first, Vector2 second, Vector2 to, Func<float, Vector2> at)
    {
        var length = Vector2.Distance(from, first) + Vector2.Distance(first, second) + Vector2.Distance(second, to);
        // The way over the control points is at least as long as the curve, so this gives about
        // one piece a pixel: 10.3 makes 11, a tiny curve 2, a huge one 24.
        var pieces = Math.Clamp((int)MathF.Ceiling(length), 2, 24);
        for (var piece = 1; piece <= pieces; piece++)
            Line(at((piece - 1f) / pieces), at((float)piece / pieces));
    }

    void Line(Vector2 from, Vector2 to)
    {
        // A line without length would make Distances divide zero by zero.
        if (from == to) return;
        lines.Add((from, to));
        Low = Vector2.Min(Low, Vector2.Min(from, to));
        High = Vector2.Max(High, Vector2.Max(from, to));
    }

    /// <summary>One byte a pixel, lowest row first: half on the edge, full `spread` inside, nothing `spread` outside.</summary>
    public byte[] Distances(int left, int bottom, int columns, int rows, float spread, float bolder)
    {
        var nearest = new float[columns * rows];
        // A pixel outside and this far away ends at -reach + bolder = -spread, which is stored as
        // 0. Greater distances need no measuring, so each line visits only the pixels in its box
        // widened by reach.
        var reach = spread + bolder;
        Array.Fill(nearest, reach * reach);
        foreach (var (from, to) in lines)
        {
            var along = to - from;
            var low = Vector2.Min(from, to) - new Vector2(left + reach, bottom + reach);
            var high = Vector2.Max(from, to) - new Vector2(left - reach, bottom - reach);
            for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(rows - 1, (int)high.Y); y++)
                for (var x = Math.Max(0, (int)low.X); x <= Math.Min(columns - 1, (int)high.X); x++)
                {
                    var away = new Vector2(left + x + 0.5f, bottom + y + 0.5f) - from;
                    // Where on the line the nearest point lies, 0 at `from` and 1 at `to`;
                    // clamping keeps it from running past the ends.
                    var part = Math.Clamp(Vector2.Dot(away, along) / along.LengthSquared(), 0, 1);
                    nearest[y * columns + x] = Math.Min(nearest[y * columns + x], (away - part * along).LengthSquared());
                }
        }

        var distances = new byte[columns * rows];
        var crossings = new List<float>();
        for (var y = 0; y < rows; y++)
        {
            var height = bottom + y + 0.5f;
            crossings.Clear();
            // One end counts as low when it is at or below the row, the other must be above it. A
            // corner shared by two lines going up is thus counted once, and level lines never are,
            // which also keeps the divisor from being 0.
            foreach (var (from, to) in lines)
                if (from.Y <= height != to.Y <= height)
                    crossings.Add(from.X + (height - from.Y) / (to.Y - from.Y) * (to.X - from.X));
            crossings.Sort();
            // Crossings are sorted and x only grows, so `passed` never has to go back. An odd
            // count means that the pixel is inside.
            var passed = 0;
            for (var x = 0; x < columns; x++)
            {
                while (passed < crossings.Count && crossings[passed] <= left + x + 0.5f) passed++;
                var distance = MathF.Sqrt(nearest[y * columns + x]) * (passed % 2 == 1 ? 1 : -1) + bolder;
                // `bolder` has moved the edge outwards by that many pixels. With a spread of 10, a
                // distance of 0 gives 128, 5 gives 191 and -10 gives 0.
                distances[y * columns + x] = (byte)MathF.Round(255 * Math.Clamp(0.5f + distance / spread / 2, 0, 1));
            }
        }
        return distances;
    }
}
