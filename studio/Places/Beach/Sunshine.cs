using System.Threading.Tasks;
using Engine;

namespace Studio.Places;

/// <summary>Bakes the light of a place outdoors into its vertices, twice: a warm late sun under a cool sky, and an evening with lanterns.
/// Warm light also comes up from the sand; without it every side in the shade would be mud.</summary>
sealed class Sunshine
{
    /// <summary>The light at one time of the day. It adds up in squares of what is shown. Shade is never grey; aside is a little more for what
    /// doesn't look up.</summary>
    public sealed record Hour(Vector3 Sun, Vector3 SunColor, Vector3 SkyLow, Vector3 SkyHigh, Vector3 Below, Vector3 Shade, float Aside);

    public static readonly Hour
        Day     = new(Vector3.Normalize(new(-.80f, .50f, .33f)),  new(1.30f, 1.03f, .69f),         new(.56f, .52f, .56f), new(.40f, .47f, .68f), new(.78f, .62f, .47f), new(.27f, .20f, .25f), 1),
        Evening = new(Vector3.Normalize(new(-.80f, .216f, .33f)), new Vector3(1, .48f, .36f) * .34f, new(.40f, .24f, .40f), new(.15f, .16f, .42f), new(.34f, .20f, .30f), new(.05f, .03f, .08f), .45f);

    static readonly Vector3 lantern = new(1, .62f, .30f);

    /// <summary>Lanterns and the broad pools over the mats.</summary>
    public (Vector3 At, float Reach, float Strength)[] Lamps = [];

    const int SkyRays = 40, SunRays = 5;

    readonly Rays rays;
    readonly Vector3[] met;

    public Sunshine(IEnumerable<Mason> around)
    {
        var all = around.Where(mason => !mason.Thin && mason.Surface is "near" or "far" or "leaves" or "near leaves").SelectMany(mason => mason.Corners.Chunk(3).Select(t => (mason, t))).ToArray();
        rays = new(all.Select(one => (one.mason.Places[one.t[0]], one.mason.Places[one.t[1]], one.mason.Places[one.t[2]])));
        met = [.. all.Select(one => one.mason.Colors[one.t[0]]).Select(colour => colour * colour)];
    }

    /// <summary>How much of the sun is seen: its edge is soft.</summary>
    public float Sunny(Vector3 place, Hour hour)
    {
        var side = Vector3.Normalize(Vector3.Cross(hour.Sun, Vector3.UnitY));
        var up = Vector3.Cross(side, hour.Sun);
        var seen = 0;
        for (var i = 0; i < SunRays; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (SunRays - 1));
            var off = i == SunRays - 1 ? Vector3.Zero : (side * sin + up * cos) * .035f;
            if (rays.Meet(place, Vector3.Normalize(hour.Sun + off)).Hit < 0) seen++;
        }
        return (float)seen / SunRays;
    }

    /// <summary>Light from everywhere else, by day and in the evening.</summary>
    public (Vector3 Day, Vector3 Evening) Around(Vector3 place, Vector3 normal, int count = SkyRays)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var ahead = Vector3.Cross(side, normal);
        Vector3 day = default, evening = default;
        for (var i = 0; i < count; i++)
        {
            var (height, (sin, cos)) = (MathF.Sqrt(1 - (i + .5f) / count), MathF.SinCos(i * 2.39996323f));
            var wide = MathF.Sqrt(1 - height * height);
            var way = side * (cos * wide) + normal * height + ahead * (sin * wide);
            var (hit, far) = rays.Meet(place, way);
            var near = .35f + .65f * MathF.Min(far, 1);
            day += Seen(Day);
            evening += Seen(Evening);

            Vector3 Seen(Hour hour) => hit >= 0 ? met[hit] * hour.Below * near : way.Y < 0 ? hour.Below : Vector3.Lerp(hour.SkyLow, hour.SkyHigh, way.Y);
        }
        return (day / count, evening / count);
    }

    public Vector3 Lanterns(Vector3 place, Vector3 normal)
    {
        var light = 0f;
        foreach (var (at, reach, strength) in Lamps)
            if (Vector3.Distance(place, at) / reach is < 1 and var away)
                light += strength * (1 - away * away) * (1 - away * away) * (.45f + .55f * MathF.Max(Vector3.Dot(normal, Vector3.Normalize(at - place)), 0));
        return lantern * light;
    }

    (Vector3 Day, Vector3 Evening) At(Vector3 place, Vector3 normal, float clearance, bool leaf, Vector3 aside)
    {
        var from = place + normal * clearance;
        var (day, evening) = Around(from, normal);
        var flat = 1 - MathF.Max(normal.Y, 0);
        return (day + Sun(Day), evening + Sun(Evening) + Lanterns(place, normal));

        Vector3 Sun(Hour hour)
        {
            var towards = Vector3.Dot(normal, hour.Sun);
            var sunny = towards > 0 ? Sunny(from, hour) : 0;
            var seen = towards * sunny;
            // Light comes through leaves and cloth.
            if (leaf) seen = MathF.Max(seen, .38f + .42f * MathF.Abs(towards));
            return hour.SunColor * seen + aside * (flat * hour.Aside) + hour.Shade * ((1 - flat) * (1 - sunny));
        }
    }

    /// <summary>What is very bright keeps its colour instead of turning white.</summary>
    public static Vector3 Shown(Vector3 colour, Vector3 light)
    {
        colour *= Vector3.SquareRoot(light);
        var most = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
        return most > .88f ? colour * ((.88f + .12f * (1 - MathF.Exp((.88f - most) / .12f))) / most) : colour;
    }

    public Mesh Bake(Mason mason)
    {
        var (colors, second) = (new uint[mason.Places.Count], new Vector2[mason.Places.Count]);
        var leaf = mason.Surface is "leaves" or "near leaves";
        var aside = mason.Surface == "near" ? new Vector3(.26f, .20f, .18f) : new Vector3(.17f, .12f, .09f);
        aside += new Vector3(mason.Bright);
        Parallel.For(0, colors.Length, i =>
        {
            Vector3 day = mason.Colors[i], evening = day;
            if (!mason.Shining[i] && mason.Surface is not ("sand" or "glow" or "shade"))
            {
                var (sunny, dark) = At(mason.Places[i], mason.Normals[i], mason.Clearance, leaf, aside);
                (day, evening) = (Shown(day, sunny), Shown(evening, dark));
            }
            evening = mason.Evenings[i] ?? evening;
            colors[i] = new Color(day.X, day.Y, day.Z, mason.Covers[i]).Packed;
            second[i] = new(new Color(evening.X, evening.Y, evening.Z, 0).Packed & 0xFFFFFF, mason.Loose[i]);
        });
        return new()
        {
            Name = mason.Name,
            Positions = [.. mason.Places.Select(place => new Vector3(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3)))],
            // Nobody looks at them any more; only people and things that are lit anew need them.
            Normals = new Vector3[colors.Length],
            Uv = [.. mason.Uv.Select(uv => mason.Pictured ? uv : default)],
            Uv2 = second,
            Colors = colors,
            Indices = [.. mason.Corners],
            Parts = [new(mason.Surface, [(0, mason.Corners.Count)])],
        };
    }
}
