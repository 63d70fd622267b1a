using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>What lies about on the boards between the apparatus: mats, balls and hoops, and on the mats friends who wait for their turn.</summary>
static class Waiting
{
    /// <summary>The middle of each heap of mats, well away from where anybody runs, and where it looks.</summary>
    static readonly (float X, float Z, float Turn)[] places = [(18.4f, -9.4f, -15), (2.6f, -11.6f, -25), (-1.2f, 8.6f, 60), (-5.6f, -5.4f, 50), (18.9f, 11.8f, -70), (-8.7f, -15, 90), (10.6f, 18.9f, 170), (4.4f, -22.9f, 15)];

    /// <summary>How many of the last ones watch from so near that the cameras of a show would run into them: the game brings them only while
    /// no show is on.</summary>
    const int CloseBy = 3;

    static string Name(int i) => i >= places.Length - CloseBy ? "close by" : $"waiting {i}";

    // Beside the mats.
    static readonly (float X, float Z, float Size)[] balls = [(-2.1f, .3f, .46f), (-1.75f, 1.25f, .30f), (2.2f, -.5f, .38f)];
    static readonly (float X, float Z)[] hoops = [(1.6f, 1.5f), (2.15f, 1.9f)];

    const float Wide = 2.8f, Deep = 1.5f, High = .36f;

    static Matrix4x4 At((float X, float Z, float Turn) place) => Matrix4x4.CreateRotationY(float.DegreesToRadians(place.Turn)) * Matrix4x4.CreateTranslation(place.X, 0, place.Z);

    static SKColor Colour(int i) => Ornaments.Colours[i % 5].Lighter(.30f);

    public static IEnumerable<Mason> Things()
    {
        foreach (var (i, place) in places.Index())
        {
            var things = new Mason(Name(i), "far") { At = At(place) };
            for (var mat = 0; mat < 2; mat++) things.Paint(Colour(i + mat * 2)).Box(new(mat * .06f, High * (mat + .5f) / 2, mat * -.04f), new(Wide, High / 2 - .01f, Deep), .05f);
            foreach (var (k, (x, z, size)) in balls.Index())
                things.Paint(Colour(i + k + 1)).Ball(new(x, size, z), new(size), 18, 12);
            foreach (var (k, (x, z)) in hoops.Index())
                things.Paint(Colour(i + k + 3)).Rope([.. Enumerable.Range(0, 25).Select(part => MathF.SinCos(part * MathF.Tau / 24) is var (sin, cos) ? new Vector3(x + sin * .55f, .03f + k * .05f, z + cos * .55f) : default)], .035f, 6);
            yield return things;
        }
    }

    /// <summary>What darkens the boards below all that stands on them: their own light has too few points for anything so small.</summary>
    public static IEnumerable<Mason> Shadows()
    {
        // Away from the windows, and just above the boards.
        var aside = Matrix4x4.CreateTranslation(.137f, .01f, -.028f);
        foreach (var (i, place) in places.Index())
        {
            var below = new Mason(Name(i), "shade") { At = At(place) * aside, Shines = true };
            Shadow(below, default, new(Wide, Deep), .8f);
            foreach (var (x, z, size) in balls) Shadow(below, new(x, z), new(size * .6f), .7f);
            yield return below;
        }
        var table = new Mason("below the table", "shade") { At = Matrix4x4.CreateTranslation(Gym.Jury) * aside, Shines = true };
        Shadow(table, new(0, .07f), new(3.66f, .6f), .9f);
        foreach (var x in (ReadOnlySpan<float>)[-3.3f, 3.3f]) Shadow(table, new(x, .1f), new(.3f), .6f);
        yield return table;
    }

    /// <summary>A round soft spot, pulled apart over the foot of a thing; beyond that it reaches so far.</summary>
    static void Shadow(Mason to, Vector2 middle, Vector2 foot, float reach)
    {
        // The middle third of the sheet lies under the foot.
        static float Under(float along) => Math.Clamp(3 * along - 1, 0, 1);
        static float Beyond(float along) => 3 * along - 1 - Under(along);
        to.Sheet(3, 3, (u, v) => new(middle.X + (Under(u) - .5f) * foot.X + Beyond(u) * reach, 0, middle.Y + (Under(v) - .5f) * foot.Y + Beyond(v) * reach), _ => Vector3.UnitY,
            (u, v) => new Vector2(1 + Beyond(u), 1 + Beyond(v)) / 2);
    }

    /// <summary>Painted like those in the stands.</summary>
    public static IEnumerable<Mason> Friends()
    {
        foreach (var (i, place) in places.Index())
        {
            var friends = new Mason(Name(i), "audience") { At = At(place), Clearance = .6f };
            for (var k = 0; k < 3; k++) Audience.Card(friends, girls[(i * 3 + k) % girls.Length], new((k - 1) * .86f, High - .04f, k % 2 * .18f - .1f), Vector3.UnitZ, 1.1f);
            yield return friends;
        }
    }

    /// <summary>Which of the painted people are children.</summary>
    static readonly int[] girls = [.. Enumerable.Range(0, Town.Spectators.Columns * Town.Spectators.Lines).Where(i => i % 3 < 2)];
}
