using SkiaSharp;

namespace Studio.Places;

/// <summary>Builds one mesh of a place out of simple solids. Each helper knows where outside is and turns its triangles itself.</summary>
sealed class Mason(string name, string surface = "near")
{
    public readonly string Name = name, Surface = surface;
    public readonly List<Vector3> Places = [], Normals = [], Colors = [];
    public readonly List<Vector2> Uv = [];
    public readonly List<float> Covers = [];

    /// <summary>Panes and lamps: they give light instead of getting it.</summary>
    public readonly List<bool> Shining = [];
    public readonly List<int> Corners = [];

    /// <summary>Outdoors: the colour in the evening of what doesn't get its light from the sky, and how far it sways, or stands aside of its
    /// own feet.</summary>
    public readonly List<Vector3?> Evenings = [];
    public readonly List<float> Loose = [];
    public Vector3? Evening;
    public float Sways;

    /// <summary>Outdoors: has a picture on it; and gets so much more light on its sides.</summary>
    public bool Pictured;
    public float Bright;

    /// <summary>Its shadow would be a blot between the corners of what lies below.</summary>
    public bool Thin;

    /// <summary>Where the next things stand.</summary>
    public Matrix4x4 At = Matrix4x4.Identity;
    public Vector3 Color = Vector3.One;
    public float Cover = 1;
    public bool Shines;

    /// <summary>Big walls are lit as seen from so far in front of them: corners behind columns would smear over metres.</summary>
    public float Clearance = .012f;

    public Mason Paint(SKColor colour, bool shines = false)
    {
        (Color, Shines, Evening) = (colour.Vector(), shines, null);
        return this;
    }

    /// <summary>Gives its own light, another one by day than in the evening.</summary>
    public Mason Paint(SKColor day, SKColor evening)
    {
        Paint(day, shines: true);
        Evening = evening.Vector();
        return this;
    }

    public Mason Stand(float x, float y, float z, float turn = 0) => Stand(new(x, y, z), turn);

    public Mason Stand(Vector3 place, float turn)
    {
        At = Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(place);
        return this;
    }

    public int Add(Vector3 place, Vector3 normal, Vector2 uv = default)
    {
        Places.Add(Vector3.Transform(place, At));
        Normals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, At)));
        Uv.Add(uv);
        Colors.Add(Color);
        Covers.Add(Cover);
        Shining.Add(Shines);
        Evenings.Add(Evening);
        Loose.Add(Sways);
        return Places.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        var across = Vector3.Cross(Places[b] - Places[a], Places[c] - Places[a]);
        if (across.LengthSquared() < 1e-14f) return;
        Corners.AddRange(Vector3.Dot(across, Normals[a] + Normals[b] + Normals[c]) >= 0 ? [a, b, c] : [a, c, b]);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A bent sheet; "outside" says on which side of it the viewers are.</summary>
    public void Sheet(int across, int up, Func<float, float, Vector3> place, Func<Vector3, Vector3> outside, Func<float, float, Vector2>? uv = null, Action<float, float>? paint = null)
    {
        var first = Places.Count;
        for (var j = 0; j <= up; j++)
            for (var i = 0; i <= across; i++)
            {
                float u = (float)i / across, v = (float)j / up;
                const float step = .002f;
                var at = place(u, v);
                var normal = Vector3.Cross(place(u + step, v) - place(u - step, v), place(u, v + step) - place(u, v - step));
                var wanted = outside(at);
                if (normal.LengthSquared() < 1e-16f) normal = wanted;
                paint?.Invoke(u, v);
                Add(at, Vector3.Dot(normal, wanted) < 0 ? -normal : normal, uv?.Invoke(u, v) ?? new(u, v));
            }
        for (var j = 0; j < up; j++)
            for (var i = 0; i < across; i++)
                if (first + j * (across + 1) + i is var a) Quad(a, a + 1, a + across + 2, a + across + 1);
    }

    /// <summary>A flat rectangle from a corner along two edges.</summary>
    public void Flat(Vector3 corner, Vector3 along, Vector3 up, Vector3 outside, float cell = 100, Vector2? uv = null) =>
        Sheet(Math.Max(1, (int)MathF.Round(along.Length() / cell)), Math.Max(1, (int)MathF.Round(up.Length() / cell)), (u, v) => corner + along * u + up * v, _ => outside, uv is { } size ? (u, v) => new(u * size.X, v * size.Y) : null);

    /// <summary>A box whose edges are broken, so light runs softly round them.</summary>
    public void Box(Vector3 middle, Vector3 size, float edge = .02f)
    {
        var half = size / 2;
        edge = MathF.Min(edge, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * .9f);
        var first = Places.Count;
        for (var axis = 0; axis < 3; axis++)
            for (var s = 0; s < 8; s++)
            {
                var sign = new Vector3((s & 1) * 2 - 1, (s >> 1 & 1) * 2 - 1, (s >> 2) * 2 - 1);
                var outwards = Vector3.Zero;
                outwards[axis] = sign[axis];
                Add(middle + sign * (half - new Vector3(edge)) + outwards * edge, outwards, new(s & 1, s >> 1 & 1));
            }
        int V(int axis, int s) => first + axis * 8 + s;
        for (var axis = 0; axis < 3; axis++)
        {
            int a = 1 << axis, b = 1 << (axis + 1) % 3, c = 1 << (axis + 2) % 3;
            for (var side = 0; side <= a; side += a) Quad(V(axis, side), V(axis, side | b), V(axis, side | b | c), V(axis, side | c));
            for (var s = 0; s < 4; s++)
            {
                var corner = (s & 1) * a | (s >> 1) * b;
                Quad(V(axis, corner), V(axis, corner | c), V((axis + 1) % 3, corner | c), V((axis + 1) % 3, corner));
            }
        }
        for (var s = 0; s < 8; s++) Triangle(V(0, s), V(1, s), V(2, s));
    }

    /// <summary>Turned on a lathe: radius and height from the bottom up.</summary>
    public void Turned(Vector3 foot, int sides, params (float Radius, float Height)[] profile) =>
        Sheet(sides, profile.Length - 1, (u, v) =>
        {
            var at = Math.Clamp(v, 0, 1) * (profile.Length - 1);
            var i = Math.Min((int)at, profile.Length - 2);
            var (radius, height) = (float.Lerp(profile[i].Radius, profile[i + 1].Radius, at - i), float.Lerp(profile[i].Height, profile[i + 1].Height, at - i));
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return foot + new Vector3(cos * radius, height, sin * radius);
        }, at => at - foot - new Vector3(0, (profile[0].Height + profile[^1].Height) / 2, 0));

    public void Ball(Vector3 middle, Vector3 radius, int sides = 10, int rings = 7) =>
        Sheet(sides, rings, (u, v) =>
        {
            var ((sin, cos), (high, wide)) = (MathF.SinCos(u * MathF.Tau), MathF.SinCos((v - .5f) * MathF.PI));
            return middle + radius * new Vector3(cos * wide, high, sin * wide);
        }, at => at - middle);

    public void Rod(Vector3 from, Vector3 to, float radius, int sides = 6) => Rope([from, to], radius, sides);

    public void Rope(ReadOnlySpan<Vector3> points, float radius, int sides = 4)
    {
        var first = Places.Count;
        for (var i = 0; i < points.Length; i++)
        {
            var along = Vector3.Normalize(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            var side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(side, along);
            for (var k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
                var normal = side * cos + up * sin;
                Add(points[i] + normal * radius, normal);
            }
        }
        for (var i = 0; i < points.Length - 1; i++)
            for (var k = 0; k < sides; k++)
                if (first + i * (sides + 1) + k is var a) Quad(a, a + 1, a + sides + 2, a + sides + 1);
    }

    /// <summary>A flat shape round its middle, standing on z = depth and looking along +z; with a thickness it has a side too.</summary>
    public void Plate(Vector2[] outline, Vector3 at, float thick = 0, Func<Vector2, Vector3>? shade = null)
    {
        var own = Color;
        if (shade != null) Color = shade(Vector2.Zero);
        var middle = Add(at, Vector3.UnitZ, new(.5f));
        var ring = outline.Select(p =>
        {
            if (shade != null) Color = shade(p);
            return Add(at + new Vector3(p, 0), Vector3.UnitZ);
        }).ToArray();
        for (var i = 0; i < ring.Length; i++) Triangle(middle, ring[i], ring[(i + 1) % ring.Length]);
        Color = own;
        if (thick > 0) Rim(outline, outline, at, at - new Vector3(0, 0, thick));
    }

    /// <summary>What joins two outlines: a frame's face, a plate's side.</summary>
    public void Rim(Vector2[] one, Vector2[] other, Vector3 at, Vector3 otherAt)
    {
        for (var i = 0; i < one.Length; i++)
        {
            var k = (i + 1) % one.Length;
            Vector3 a = at + new Vector3(one[i], 0), b = at + new Vector3(one[k], 0), c = otherAt + new Vector3(other[k], 0), d = otherAt + new Vector3(other[i], 0);
            var normal = Vector3.Cross(b - a, d - a);
            if (normal.LengthSquared() < 1e-14f) continue;
            if (at.Z == otherAt.Z ? normal.Z < 0 : Vector3.Dot(normal, new Vector3(one[i] + one[k], 0)) < 0) normal = -normal;
            Quad(Add(a, normal), Add(b, normal), Add(c, normal), Add(d, normal));
        }
    }

    public void Frame(Vector2[] outline, float wide, Vector3 at, float thick)
    {
        Vector2[] outer = [.. outline.Select(p => p + Vector2.Normalize(p) * wide)];
        Rim(outline, outer, at, at);
        Rim(outer, outer, at, at - new Vector3(0, 0, thick));
    }
}

static class SolidColours
{
    public static Vector3 Vector(this SKColor colour) => new Vector3(colour.Red, colour.Green, colour.Blue) / 255;
}
