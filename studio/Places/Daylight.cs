using System.Threading.Tasks;
using Engine;

namespace Studio.Places;

/// <summary>Bakes the light of a place into its vertices: rays go out from each, those that meet a pane or a lamp bring its light,
/// the others the colour of what they meet, less of it where that is near.</summary>
sealed class Daylight
{
    const int Looks = 144;

    readonly Rays rays;
    readonly Vector3[] light;
    readonly bool[] shines;
    static readonly Vector3[] directions = [.. Enumerable.Range(0, Looks).Select(i =>
    {
        var (height, (sin, cos)) = (MathF.Sqrt(1 - (i + .5f) / Looks), MathF.SinCos(i * 2.39996323f));
        var wide = MathF.Sqrt(1 - height * height);
        return new Vector3(cos * wide, height, sin * wide);
    })];

    /// <summary>Soft circles of lamplight on what looks up.</summary>
    public (Vector3 Middle, float Radius, float Strength)[] Pools = [];

    /// <summary>How bright it is where nothing shines, and how strong panes are.</summary>
    public float Least = .16f, Panes = 2.2f;

    /// <summary>A little light from one side keeps round things round.</summary>
    static readonly Vector3 sun = Vector3.Normalize(new(-.35f, .8f, .5f));

    public Daylight(IEnumerable<Mason> around)
    {
        var all = around.Where(mason => mason.Surface != "glow").SelectMany(mason => mason.Corners.Chunk(3).Select(t => (mason, t))).ToArray();
        rays = new(all.Select(one => (one.mason.Places[one.t[0]], one.mason.Places[one.t[1]], one.mason.Places[one.t[2]])));
        shines = [.. all.Select(one => one.mason.Shining[one.t[0]])];
        light = [.. all.Select(one => (one.mason.Colors[one.t[0]] + one.mason.Colors[one.t[1]] + one.mason.Colors[one.t[2]]) / 3).Select(colour => colour * colour)];
    }

    Vector3 Seen(Vector3 from, Vector3 way)
    {
        var (hit, best) = rays.Meet(from, way);
        return hit < 0 ? Vector3.Lerp(new(.52f, .46f, .54f), new(1.02f, 1, 1.02f), way.Y * .5f + .5f) : shines[hit] ? light[hit] * Panes : light[hit] * new Vector3(1.02f, .93f, .95f) * (.30f + .70f * MathF.Min(best, 1));
    }

    Vector3 At(Vector3 place, Vector3 normal, float clearance)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var (ahead, sum) = (Vector3.Cross(side, normal), Vector3.Zero);
        foreach (var way in directions) sum += Seen(place + normal * clearance, side * way.X + normal * way.Y + ahead * way.Z);
        var light = sum / Looks * .86f + new Vector3(Least + .26f * MathF.Max(Vector3.Dot(normal, sun), 0));
        foreach (var (middle, radius, strength) in Pools)
            if (Vector3.Distance(place, middle) / radius is < 1 and var away)
                light += new Vector3(1, .95f, .88f) * (strength * (.35f + .65f * MathF.Max(normal.Y, 0)) * (1 - away * away) * (1 - away * away));
        return light;
    }

    public Mesh Bake(Mason mason)
    {
        var colors = new uint[mason.Places.Count];
        Parallel.For(0, colors.Length, i =>
        {
            var colour = mason.Colors[i];
            if (!mason.Shining[i] && mason.Surface != "glow")
            {
                colour *= Vector3.SquareRoot(At(mason.Places[i], mason.Normals[i], mason.Clearance));
                // What is very bright keeps its colour instead of turning white.
                var most = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
                if (most > .85f) colour *= (.85f + .15f * (1 - MathF.Exp((.85f - most) / .15f))) / most;
            }
            colors[i] = new Color(colour.X, colour.Y, colour.Z, mason.Covers[i]).Packed;
        });
        return new()
        {
            Name = mason.Name,
            Positions = [.. mason.Places.Select(Rounded)],
            Normals = [.. mason.Normals.Select(normal => new Vector3(MathF.Round(normal.X, 2), MathF.Round(normal.Y, 2), MathF.Round(normal.Z, 2)))],
            Uv = [.. mason.Uv],
            Uv2 = mason.Loose.Exists(loose => loose != 0) ? [.. mason.Loose.Select(loose => new Vector2(0, loose))] : null,
            Colors = colors,
            Indices = [.. mason.Corners],
            Parts = [new(mason.Surface, [(0, mason.Corners.Count)])],
        };
    }

    // Tenths of a millimetre pack far better than all digits.
    static Vector3 Rounded(Vector3 place) => new(MathF.Round(place.X, 4), MathF.Round(place.Y, 4), MathF.Round(place.Z, 4));
}
