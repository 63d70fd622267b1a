using System.Threading.Tasks;
using SkiaSharp;

namespace Studio.Toys;

/// <summary>Where the picture is taken from. From above a town all lines stay parallel, as on a map; in a room they meet far away.</summary>
public sealed record Lens(Vector3 Target, float Turn, float Tilt, float Distance, bool Room = false)
{
    public Vector3 Forward { get; } = Direction(Turn, Tilt);
    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Forward, Vector3.UnitY));
    public Vector3 Up => Vector3.Cross(Right, Forward);

    static Vector3 Direction(float turn, float tilt)
    {
        float a = float.DegreesToRadians(turn), b = float.DegreesToRadians(tilt);
        return new(-MathF.Sin(a) * MathF.Cos(b), -MathF.Sin(b), -MathF.Cos(a) * MathF.Cos(b));
    }

    /// <summary>x and y in units of the picture's plane through the target, y up.</summary>
    public (Vector3 From, Vector3 Direction) Ray(float x, float y)
    {
        var eye = Target - Forward * Distance;
        var point = Target + Right * x + Up * y;
        return Room ? (eye, Vector3.Normalize(point - eye)) : (point - Forward * Distance, Forward);
    }

    /// <summary>Where a point in a room appears in the picture: the way back.</summary>
    public Vector2 Seen(Vector3 point)
    {
        var way = point - (Target - Forward * Distance);
        return new Vector2(Vector3.Dot(way, Right), Vector3.Dot(way, Up)) * (Distance / Vector3.Dot(way, Forward));
    }
}

/// <summary>A small lamp without shadows: nothing of it comes further than its reach.</summary>
public readonly record struct Lamp(Vector3 At, Vector3 Light, float Reach)
{
    public Vector3 On(Vector3 place, Vector3 normal)
    {
        var way = At - place;
        var far = way.LengthSquared() / (Reach * Reach);
        if (far >= 1) return Vector3.Zero;
        return Light * ((1 - far) * (1 - far) * MathF.Max(0, 0.35f + 0.65f * Vector3.Dot(normal, way) / way.Length()));
    }
}

/// <summary>The lamps: one soft sun, a sky that lights from everywhere, and what the glossy toys mirror.</summary>
public sealed record Lights(Vector3 SunFrom, Vector3 Sun, float Softness, Func<Vector3, Vector3> Sky)
{
    public static readonly Lights Day = new(Vector3.Normalize(new(-0.55f, 1.05f, 0.75f)), new Vector3(1.0f, 0.88f, 0.70f) * 0.92f, 0.09f,
        way => Vector3.Lerp(new(0.46f, 0.37f, 0.42f), new(0.40f, 0.46f, 0.66f), Math.Clamp(way.Y * 1.2f, 0, 1)));

    public Lamp[] Lamps { get; init; } = [];

    /// <summary>How much of the lamps' light keeps its own colour, whatever it falls on: so grass turns golden, not lime.</summary>
    public float Gilds { get; init; }

    public Vector3 FromLamps(Vector3 place, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var lamp in Lamps) sum += lamp.On(place, normal);
        return sum;
    }

    /// <summary>Glossy toys show a big soft window in the sky, so bright: it tells the eye that they are smooth.</summary>
    public float Window { get; init; } = 4.5f;

    public Vector3 Mirrored(Vector3 way)
    {
        var window = Math.Clamp((Vector3.Dot(way, WindowFrom) - 0.80f) / 0.06f, 0, 1);
        return Sky(way) + new Vector3(window * window * (3 - 2 * window) * Window);
    }

    static readonly Vector3 WindowFrom = Vector3.Normalize(new(-0.45f, 0.95f, 0.45f));
}

/// <summary>Takes a picture of a toy: soft sun and sky, colours thrown from one thing on the next, gloss.</summary>
public static class Photo
{
    /// <summary>The picture shows the rectangle (units of the lens plane, y up) at so many pixels a unit.</summary>
    public static SKBitmap Take(Toy toy, Lens lens, Lights lights, SKRect view, float scale, int samples)
    {
        var tracer = new Tracer(toy);
        int width = (int)MathF.Round(view.Width * scale), height = (int)MathF.Round(MathF.Abs(view.Height) * scale);
        var film = new Film(width, height);
        var top = MathF.Max(view.Top, view.Bottom);
        Parallel.For(0, height, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) }, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var pixel = new Pixel();
                var dice = new Spread((uint)(y * width + x));
                for (var sample = 0; sample < samples; sample++)
                {
                    dice.Next();
                    var (from, way) = lens.Ray(view.Left + (x + dice[0]) / scale, top - (y + dice[1]) / scale);
                    Look(tracer, lights, from, way, dice, ref pixel);
                }
                film.Keep(x, y, pixel, samples);
            }
        });
        return film.Develop(lights);
    }

    static void Look(Tracer tracer, Lights lights, Vector3 from, Vector3 way, Spread dice, ref Pixel pixel)
    {
        if (tracer.Nearest(from, way) is not { } hit) return;
        var start = hit.Place + hit.Normal * 0.05f;
        var sun = Sunlight(tracer, lights, start, hit.Normal, dice[2], dice[3]);
        var bounce = Around(hit.Normal, dice[4], dice[5]);
        var lamps = lights.FromLamps(hit.Place, hit.Normal);
        var light = sun + Incoming(tracer, lights, start, bounce) + lamps * (1 - lights.Gilds);
        if (hit.Stuff.OnlyShadow)
        {
            pixel.Ground++;
            pixel.GroundLight += light;
            return;
        }
        pixel.Cover++;
        pixel.Light += light;
        pixel.Colour += hit.Colour;
        pixel.Normal += hit.Normal;
        pixel.Distance += hit.Distance;
        if (lights.Gilds > 0) pixel.Gloss += lamps * (lights.Gilds * Vector3.Dot(hit.Colour, new(0.25f, 0.6f, 0.15f)));
        if (hit.Stuff.Glow > 0) pixel.Gloss += hit.Stuff.Colour * hit.Stuff.Glow;
        if (hit.Stuff.Shine <= 0) return;

        var facing = MathF.Max(0, -Vector3.Dot(way, hit.Normal));
        var mirror = hit.Stuff.Shine + (1 - hit.Stuff.Shine) * MathF.Pow(1 - facing, 5) * 0.6f;
        var ray = Vector3.Reflect(way, hit.Normal);
        var blur = Around(ray, dice[6], dice[7]);
        var loose = Vector3.Normalize(Vector3.Lerp(ray, blur, hit.Stuff.Roughness));
        if (Vector3.Dot(loose, hit.Normal) > 0) pixel.Gloss += (tracer.Nearest(start, loose) == null ? lights.Mirrored(loose) : Incoming(tracer, lights, start, loose)) * mirror;
        if (sun != Vector3.Zero)
        {
            var sharp = 2 / MathF.Max(0.004f, hit.Stuff.Roughness * hit.Stuff.Roughness);
            pixel.Gloss += lights.Sun * (MathF.Pow(MathF.Max(0, Vector3.Dot(ray, lights.SunFrom)), sharp) * hit.Stuff.Shine * MathF.Min(9, sharp * 0.12f));
        }
    }

    static Vector3 Sunlight(Tracer tracer, Lights lights, Vector3 at, Vector3 normal, float a, float b)
    {
        var angle = a * MathF.Tau;
        var side = Vector3.Normalize(Vector3.Cross(lights.SunFrom, Vector3.UnitX));
        var other = Vector3.Cross(side, lights.SunFrom);
        var way = Vector3.Normalize(lights.SunFrom + (side * MathF.Cos(angle) + other * MathF.Sin(angle)) * (MathF.Sqrt(b) * lights.Softness));
        var slant = Vector3.Dot(way, normal);
        return slant <= 0 || tracer.Blocked(at, way) ? Vector3.Zero : lights.Sun * slant;
    }

    /// <summary>What comes from a direction: the sky, or the light that another surface throws back.</summary>
    static Vector3 Incoming(Tracer tracer, Lights lights, Vector3 at, Vector3 way)
    {
        if (tracer.Nearest(at, way) is not { } hit) return lights.Sky(way);
        var slant = Vector3.Dot(hit.Normal, lights.SunFrom);
        var sun = slant <= 0 || tracer.Blocked(hit.Place + hit.Normal * 0.05f, lights.SunFrom) ? Vector3.Zero : lights.Sun * slant;
        return hit.Colour * (sun + lights.Sky(hit.Normal) * 0.75f + new Vector3(MathF.Min(hit.Stuff.Glow, 3)));
    }

    /// <summary>A direction by chance, more often along the normal than across it, as light falls on a matt surface.</summary>
    static Vector3 Around(Vector3 normal, float a, float b)
    {
        float angle = a * MathF.Tau, height = 1 - 2 * b, ring = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        var way = normal + new Vector3(MathF.Cos(angle) * ring, MathF.Sin(angle) * ring, height) * 0.999f;
        return Vector3.Normalize(way);
    }

    /// <summary>Numbers between 0 and 1, evenly spread over a pixel's samples and the same at every run.</summary>
    sealed class Spread
    {
        const int Sides = 8;
        static readonly float[] Steps = [.. Enumerable.Range(1, Sides).Select(i => (float)Math.Pow(1 / 1.0850702, i))];
        readonly float[] values = new float[Sides];

        public Spread(uint seed)
        {
            for (var i = 0; i < Sides; i++)
            {
                seed = seed * 747796405 + 2891336453;
                var word = ((seed >> (int)((seed >> 28) + 4)) ^ seed) * 277803737;
                values[i] = ((word >> 22) ^ word) / 4294967296f;
            }
        }

        public float this[int side] => values[side];

        public void Next()
        {
            for (var i = 0; i < Sides; i++) values[i] = (values[i] + Steps[i]) % 1;
        }
    }
}

struct Pixel
{
    public float Cover, Ground, Distance;
    public Vector3 Light, GroundLight, Colour, Normal, Gloss;
}
