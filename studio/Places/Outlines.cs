/*
 * Gives the corners of flat figures as arrays of points, running clockwise with y up and not
 * repeating the first corner at the end. Circle and Heart go through Round, which spreads its
 * steps evenly over one turn; Star, Arch and Box place their corners themselves.
 */
namespace Studio.Places;

/// <summary>Flat shapes round their middle, for panes, signs and inlays.</summary>
static class Outlines
{
    static Vector2[] Round(int corners, Func<float, Vector2> at) => [.. Enumerable.Range(0, corners).Select(i => at(i * MathF.Tau / corners))];
    static Vector2 Towards(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));

    public static Vector2[] Circle(float radius, int corners = 28) => Round(corners, angle => Towards(angle) * radius);

    /// <summary>
    /// Ten corners 36 degrees apart lie in turn at radius and .56 of it. Each of the five points
    /// becomes three corners, so 20 come out.
    /// </summary>
    public static Vector2[] Star(float radius)
    {
        var corners = new List<Vector2>();
        for (var i = 0; i < 10; i++)
        {
            Vector2 Corner(int k) => Towards(k * MathF.PI / 5) * (k % 2 == 0 ? radius : radius * .56f);
            // The points are blunt.
            if (i % 2 == 0) foreach (var (to, part) in ((int, float)[])[(i + 9, .13f), (i, 0), (i + 1, .13f)]) corners.Add(part == 0 ? Corner(i) * .95f : Vector2.Lerp(Corner(i), Corner(to % 10), part));
            else corners.Add(Corner(i));
        }
        return [.. corners];
    }

    /// <summary>
    /// Before scaling x runs from -16 to 16, so size is the full width.
    /// </summary>
    public static Vector2[] Heart(float size) => Round(32, t => new Vector2(16 * MathF.Pow(MathF.Sin(t), 3), 13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t) + 1.5f) * (size / 32));

    /// <summary>A window with a half circle on top.</summary>
    public static Vector2[] Arch(float wide, float high)
    {
        // top is the height of the half circle's centre: 2 wide and 3 high gives r 1 and top .5,
        // reaching 1.5.
        var (r, top) = (wide / 2, high / 2 - wide / 2);
        return [.. Enumerable.Range(0, 17).Select(i => new Vector2(-MathF.Cos(i * MathF.PI / 16) * r, top + MathF.Sin(i * MathF.PI / 16) * r)), new(r, -high / 2), new(0, -high / 2), new(-r, -high / 2)];
    }

    public static Vector2[] Box(float wide, float high, float round = .1f) =>
        [.. Enumerable.Range(0, 20).Select(i =>
        {
            // Five points to a corner, from the upper right: i = 7 is the lower right corner at
            // 135 degrees. round may be at most half the shorter side.
            var (corner, angle) = (i / 5, (i / 5 + i % 5 / 4f) * MathF.PI / 2);
            return new Vector2(corner < 2 ? wide / 2 - round : round - wide / 2, corner is 0 or 3 ? high / 2 - round : round - high / 2) + Towards(angle) * round;
        })];
}
