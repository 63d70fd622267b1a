using System.Threading.Tasks;

namespace Studio.Shapes;

/// <summary>How far a point lies outside a body, in metres; negative inside. The surface is where it is 0.</summary>
public delegate float Solid(Vector3 at);

/// <summary>Bodies made of a few soft parts. A slope of about 1 near the surface is all that the tools below need.</summary>
public static class Solids
{
    /// <summary>Both together, with a joint rounded over a width.</summary>
    public static float Join(float a, float b, float soft)
    {
        var near = MathF.Max(soft - MathF.Abs(a - b), 0) / soft;
        return MathF.Min(a, b) - near * near * soft * .25f;
    }

    /// <summary>What the two have in common.</summary>
    public static float Meet(float a, float b, float soft) => -Join(-a, -b, soft);

    /// <summary>The first without the second.</summary>
    public static float Carve(float a, float b, float soft) => -Join(-a, b, soft);

    public static float Ball(Vector3 at, Vector3 middle, float radius) => Vector3.Distance(at, middle) - radius;

    /// <summary>An egg with three half axes.</summary>
    public static float Egg(Vector3 at, Vector3 middle, Vector3 sizes)
    {
        at -= middle;
        var scaled = (at / sizes).Length();
        var slope = (at / (sizes * sizes)).Length();
        return slope < 1e-6f ? -MathF.Min(sizes.X, MathF.Min(sizes.Y, sizes.Z)) : scaled * (scaled - 1) / slope;
    }

    /// <summary>Round at both ends, each with its own radius.</summary>
    public static float Rod(Vector3 at, Vector3 from, Vector3 to, float thick, float thin)
    {
        var along = to - from;
        var share = Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1);
        return Vector3.Distance(at, from + along * share) - float.Lerp(thick, thin, share);
    }

    const float Step = 2e-4f;

    /// <summary>Which way the distance grows, and how fast.</summary>
    public static Vector3 Slope(this Solid solid, Vector3 at)
    {
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = new(1, 1, 1);
        return (a * solid(at + a * Step) + b * solid(at + b * Step) + c * solid(at + c * Step) + d * solid(at + d * Step)) / (4 * Step);
    }

    /// <summary>The point of the surface (or of the shell so far outside it) that lies nearest, or close to that.</summary>
    public static Vector3 Onto(this Solid solid, Vector3 at, int steps = 6, float outside = 0)
    {
        for (var i = 0; i < steps; i++)
        {
            var off = solid(at) - outside;
            if (MathF.Abs(off) < 2e-6f) break;
            var slope = solid.Slope(at);
            var move = slope * (off / MathF.Max(slope.LengthSquared(), .05f));
            // A far point would shoot past the bend of the surface.
            at -= move.Length() > .02f ? Vector3.Normalize(move) * .02f : move;
        }
        return at;
    }

    /// <summary>How open a place of the surface is to the sky, 0 to 1: how much room the body leaves in front of it.</summary>
    public static float Openness(this Solid solid, Vector3 at, Vector3 normal)
    {
        float hidden = 0, weight = 0;
        foreach (var reach in (ReadOnlySpan<float>)[.006f, .014f, .03f, .06f, .11f])
        {
            hidden += Math.Clamp(1 - solid(at + normal * reach) / reach, 0, 1.3f);
            weight++;
        }
        return Math.Clamp(1 - hidden / weight, 0, 1);
    }

    /// <summary>The same body read from a grid of samples: much faster when it is asked often.</summary>
    public static Solid Sampled(this Solid solid, Vector3 low, Vector3 high, float step)
    {
        int across = Count(high.X - low.X), up = Count(high.Y - low.Y), deep = Count(high.Z - low.Z);
        var samples = new float[across * up * deep];
        Parallel.For(0, deep, z =>
        {
            for (var y = 0; y < up; y++)
                for (var x = 0; x < across; x++)
                    samples[(z * up + y) * across + x] = solid(low + new Vector3(x, y, z) * step);
        });
        return at =>
        {
            var inside = Vector3.Clamp(at, low, high - new Vector3(step * 1.01f));
            var cell = (inside - low) / step;
            int x = (int)cell.X, y = (int)cell.Y, z = (int)cell.Z;
            float u = cell.X - x, v = cell.Y - y, w = cell.Z - z;
            float Row(int i) => float.Lerp(samples[i], samples[i + 1], u);
            float Sheet(int i) => float.Lerp(Row(i), Row(i + across), v);
            var first = (z * up + y) * across + x;
            return float.Lerp(Sheet(first), Sheet(first + across * up), w) + Vector3.Distance(at, inside);
        };

        int Count(float length) => (int)MathF.Ceiling(length / step) + 2;
    }
}
