/*
 * Gathers coloured triangles into models made of boxes, balls, lathe work, rods, ribbons and
 * blown-up outlines. A Toy is a triangle list with a matrix; At and Stretched return a new Toy
 * with its own matrix over the same list, so whatever a part draws lands in the whole model. Round
 * shapes go through Sheet, which samples a function over a grid, while Box, Flat and Cushion work
 * out their own corners. The shapes end in Add, which stores places already moved by the matrix.
 */
using SkiaSharp;

namespace Studio.Toys;

/// <summary>A model built from rounded shapes. Parts made through At(...) stand in their own corner of the same model.</summary>
public sealed class Toy
{
    public readonly record struct Corner(Vector3 Place, Vector3 Normal, Vector2 Uv = default);
    public readonly record struct Triangle(Corner A, Corner B, Corner C, Stuff Stuff)
    {
        /// <summary>
        /// b weighs B, c weighs C and A takes the rest: with b = 0.2 and c = 0.3, A counts for 0.5.
        /// </summary>
        internal Vector2 Uv(float b, float c) => A.Uv * (1 - b - c) + B.Uv * b + C.Uv * c;
    }

    /// <summary>
    /// The same list in every Toy made through At or Stretched. Tracer copies it, so triangles
    /// added later stay unknown to a Tracer already built.
    /// </summary>
    public readonly List<Triangle> Triangles;
    readonly Matrix4x4 place;

    public Toy() : this([], Matrix4x4.Identity) { }
    Toy(List<Triangle> triangles, Matrix4x4 place) => (Triangles, this.place) = (triangles, place);

    /// <summary>Degrees; the turn is round the upright axis, the tilt towards the viewer, the lean to the side.</summary>
    public Toy At(float x, float y, float z, float turn = 0, float tilt = 0, float lean = 0, float size = 1) =>
        new(Triangles, Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateRotationZ(float.DegreesToRadians(lean)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(tilt)) * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn))
            * Matrix4x4.CreateTranslation(x, y, z) * place);

    /// <summary>
    /// The left matrix acts first, here as in At: a point is stretched along the part's own axes
    /// and only then goes through the parent's place.
    /// </summary>
    public Toy Stretched(float x, float y, float z) => new(Triangles, Matrix4x4.CreateScale(x, y, z) * place);

    public Vector3 World(Vector3 point) => Vector3.Transform(point, place);

    /// <summary>A surface over a grid; u and v run from 0 to 1, and dv x du points outwards. Everything round is made of these.</summary>
    public Toy Sheet(int across, int along, Func<float, float, Vector3> shape, Func<int, int, Stuff> stuff)
    {
        var points = new Vector3[across + 1, along + 1];
        var normals = new Vector3[across + 1, along + 1];
        for (var i = 0; i <= across; i++)
            for (var j = 0; j <= along; j++)
            {
                float u = i / (float)across, v = j / (float)along;
                // Half the width of the difference that gives the normal. u is not clamped, so
                // shape must also answer for u = -0.001 and 1.001; v stays between 0.001 and
                // 0.999.
                const float near = 1e-3f;
                points[i, j] = World(shape(u, v));
                // At a pole one of the two directions vanishes; a step inwards gives the right answer there.
                var inside = Math.Clamp(v, 2 * near, 1 - 2 * near);
                // Both directions go through the matrix before they are crossed, so the normal
                // stays upright on the surface even after an uneven Stretched.
                var du = Vector3.TransformNormal(shape(u + near, inside) - shape(u - near, inside), place);
                var dv = Vector3.TransformNormal(shape(u, inside + near) - shape(u, inside - near), place);
                normals[i, j] = Vector3.Normalize(Vector3.Cross(dv, du) * 1e6f);
            }
        for (var i = 0; i < across; i++)
            for (var j = 0; j < along; j++)
            {
                Corner At(int x, int y) => new(points[x, y], normals[x, y]);
                Quad(At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1), stuff(i, j));
            }
        return this;
    }

    public Toy Sheet(int across, int along, Func<float, float, Vector3> shape, Stuff stuff) => Sheet(across, along, shape, (_, _) => stuff);

    void Quad(Corner a, Corner b, Corner c, Corner d, Stuff stuff)
    {
        Add(a, b, c, stuff);
        Add(a, c, d, stuff);
    }

    void Add(Corner a, Corner b, Corner c, Stuff stuff)
    {
        // The cross product is twice the area as a length, so slivers up to 5e-7 in area are
        // dropped, such as the collapsed half of a quad at a pole. Places that are NaN fail the
        // comparison and are dropped too.
        if (Vector3.Cross(b.Place - a.Place, c.Place - a.Place).LengthSquared() > 1e-12f) Triangles.Add(new(a, b, c, stuff));
    }

    /// <summary>Flat piece with straight edges, corners in order.</summary>
    public Toy Flat(Stuff stuff, params Vector3[] corners)
    {
        var places = corners.Select(World).ToArray();
        var normal = Vector3.Normalize(Vector3.Cross(places[1] - places[0], places[2] - places[0]));
        // A fan from the first corner: five corners give three triangles. The outline must be
        // convex, or wholly visible from that corner, and its first three corners must not lie in
        // one line.
        for (var i = 2; i < places.Length; i++)
            Add(new(places[0], normal), new(places[i - 1], normal), new(places[i], normal), stuff);
        return this;
    }

    /// <summary>Box with rounded edges, standing on y = 0 at its middle.</summary>
    public Toy Box(float width, float height, float depth, float round, Stuff stuff)
    {
        var half = new Vector3(width, height, depth) / 2;
        // At half the shortest side the core has no thickness left on that axis; a larger radius
        // would turn it inside out.
        round = MathF.Min(round, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        var core = half - new Vector3(round);
        const int steps = 3;
        // Tangents, so that the angle goes in steps of 15 degrees: -1, -0.58, -0.27, 0 on Side -1,
        // then 0, 0.27, 0.58, 1 on Side 1. The two zeros share a normal but sit on opposite sides
        // of the core, which makes the flat middle of the face.
        var angles = Enumerable.Range(0, 2 * steps + 2).Select(i => i <= steps
            ? (Tan: MathF.Tan((i / (float)steps - 1) * MathF.PI / 4), Side: -1)
            : (Tan: MathF.Tan((i - steps - 1) / (float)steps * MathF.PI / 4), Side: 1)).ToArray();
        for (var face = 0; face < 6; face++)
        {
            float sign = face < 3 ? 1 : -1;
            // Passes the axes round in a circle, so one recipe serves all six faces. For the
            // opposite faces two axes change sign together, a half turn and not a mirror image, so
            // the winding is kept.
            Vector3 Turn(float a, float b, float c) => (face % 3) switch { 0 => new(a, b * sign, c * sign), 1 => new(c * sign, a, b * sign), _ => new(b * sign, c * sign, a) };
            Corner Point(int i, int j)
            {
                // The outermost tangent is 1, or 45 degrees, where the neighbouring face arrives
                // at the same place and normal, so no gap opens.
                var normal = Vector3.Normalize(Turn(angles[i].Tan, angles[j].Tan, 1));
                var corner = Turn(angles[i].Side, angles[j].Side, 1) * core;
                return new(World(corner + normal * round + new Vector3(0, half.Y, 0)), Vector3.Normalize(Vector3.TransformNormal(normal, place)));
            }
            for (var i = 0; i < angles.Length - 1; i++)
                for (var j = 0; j < angles.Length - 1; j++)
                    Quad(Point(i, j), Point(i + 1, j), Point(i + 1, j + 1), Point(i, j + 1), stuff);
        }
        return this;
    }

    /// <summary>
    /// v climbs from the lower pole to the upper and u goes from x towards z, which makes dv x du
    /// point outwards. flat scales the height alone.
    /// </summary>
    public Toy Ball(float x, float y, float z, float radius, Stuff stuff, float flat = 1, int detail = 20) =>
        Sheet(detail, detail / 2, (u, v) => new Vector3(x, y, z) + radius * new Vector3(
            MathF.Cos(u * MathF.Tau) * MathF.Sin(v * MathF.PI), -MathF.Cos(v * MathF.PI) * flat, MathF.Sin(u * MathF.Tau) * MathF.Sin(v * MathF.PI)), stuff);

    /// <summary>Turned on the lathe: (radius, height) from bottom to top, corners softened by the given amount.</summary>
    public Toy Turned(float soft, Stuff stuff, params (float Radius, float Height)[] profile) => Turned(soft, 40, _ => stuff, profile);

    public Toy Turned(float soft, int around, Func<int, Stuff> stuff, params (float Radius, float Height)[] profile)
    {
        var line = Soften(profile.Select(p => new Vector2(p.Radius, p.Height)).ToArray(), soft);
        return Sheet(around, line.Length - 1, (u, v) =>
        {
            var t = Math.Clamp(v * (line.Length - 1), 0, line.Length - 1);
            // Rows fall on the points of the softened line: three profile points become seven,
            // hence six rows. i stops one short, so that i + 1 still exists at v = 1.
            var i = Math.Min((int)t, line.Length - 2);
            var p = Vector2.Lerp(line[i], line[i + 1], t - i);
            return new Vector3(MathF.Cos(u * MathF.Tau) * p.X, p.Y, MathF.Sin(u * MathF.Tau) * p.X);
        }, (i, _) => stuff(i));
    }

    static Vector2[] Soften(Vector2[] line, float soft)
    {
        var result = new List<Vector2> { line[0] };
        for (var i = 1; i < line.Length - 1; i++)
        {
            Vector2 before = line[i - 1] - line[i], after = line[i + 1] - line[i];
            // Less than half the shorter neighbour, so the curves at both ends of a stretch cannot
            // overlap. Neighbouring points must differ, or there is no direction to normalise.
            var reach = MathF.Min(soft, MathF.Min(before.Length(), after.Length()) * 0.49f);
            Vector2 start = line[i] + Vector2.Normalize(before) * reach, end = line[i] + Vector2.Normalize(after) * reach;
            for (var step = 0; step <= 4; step++)
            {
                var t = step / 4f;
                result.Add(Vector2.Lerp(Vector2.Lerp(start, line[i], t), Vector2.Lerp(line[i], end, t), t));
            }
        }
        result.Add(line[^1]);
        return [.. result];
    }

    /// <summary>A round rod along a smooth line through the points.</summary>
    public Toy Rod(float radius, Stuff stuff, params Vector3[] points) => Rod(_ => radius, stuff, points);

    public Toy Rod(Func<float, float> radius, Stuff stuff, params Vector3[] points)
    {
        Vector3 Line(float t) => Along(points, t);
        // Across the direction in which the line reaches least, so that the rod never twists on its way.
        Vector3 reach = points.Aggregate(Vector3.Max) - points.Aggregate(Vector3.Min);
        // side is a cross product with this axis, so the line must nowhere run along it.
        var steady = reach.X <= reach.Y && reach.X <= reach.Z ? Vector3.UnitX : reach.Z <= reach.Y ? Vector3.UnitZ : Vector3.UnitY;
        var straight = points.Length == 2;
        var rings = straight ? 1 : 6 * (points.Length - 1);
        // Two half rings at each end close the rod like a capsule.
        const int cap = 3;
        return Sheet(12, rings + 2 * cap, (u, v) =>
        {
            var ring = v * (rings + 2 * cap);
            var t = Math.Clamp((ring - cap) / rings, 0, 1);
            var along = Vector3.Normalize(Line(MathF.Min(1, t + 0.01f)) - Line(MathF.Max(0, t - 0.01f)));
            var side = Vector3.Normalize(Vector3.Cross(along, steady));
            var other = Vector3.Cross(side, along);
            // Runs from -1 at the first tip to 0 along the rod and up to 1 at the far tip. At -2/3
            // the ring is half as wide and lies 0.87 of a radius before the start; at -1 it is a
            // point.
            var past = ring < cap ? ring / cap - 1 : ring > rings + cap ? (ring - rings - cap) / cap : 0;
            var r = radius(t);
            var width = r * MathF.Cos(past * MathF.PI / 2);
            return Line(t) + along * (r * MathF.Sin(past * MathF.PI / 2)) + (side * MathF.Cos(u * MathF.Tau) + other * MathF.Sin(u * MathF.Tau)) * width;
        }, stuff);
    }

    /// <summary>A flat band along a smooth line; turns says how often it winds round itself.</summary>
    public Toy Ribbon(float width, float turns, Stuff front, Stuff back, params Vector3[] points)
    {
        Vector3 Line(float t) => Along(points, t);
        // A triangle has one Stuff for both its faces, so front and back are two sheets, 0.8 apart
        // whatever the width.
        foreach (var (lift, stuff) in new[] { (0.4f, front), (-0.4f, back) })
            Sheet(points.Length * 14, 4, (u, v) =>
            {
                var along = Vector3.Normalize(Line(MathF.Min(1, u + 0.004f)) - Line(MathF.Max(0, u - 0.004f)));
                var side = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitZ));
                var (sin, cos) = MathF.SinCos(u * turns * MathF.Tau);
                var across = side * cos + Vector3.Cross(side, along) * sin;
                // The ends taper to a tenth of the width; it is full from u = 0.075 on, since
                // 0.075 * 12 + 0.1 = 1.
                return Line(u) + across * ((v - 0.5f) * width * MathF.Min(1, MathF.Min(u, 1 - u) * 12 + 0.1f)) + Vector3.Cross(along, across) * lift;
            }, stuff);
        return this;
    }

    /// <summary>A smooth line through all points; t runs from 0 to 1.</summary>
    static Vector3 Along(Vector3[] points, float t)
    {
        var s = Math.Clamp(t, 0, 1) * (points.Length - 1);
        // With four points and t = 0.5, s is 1.5: the stretch from point 1 to 2 is used at
        // fraction 0.5, with points 0 and 3 as neighbours. At the ends the end point stands in for
        // the missing neighbour.
        var i = Math.Min((int)s, points.Length - 2);
        Vector3 At(int k) => points[Math.Clamp(k, 0, points.Length - 1)];
        return Shapes.Tube.Between(At(i - 1), At(i), At(i + 1), At(i + 2), s - i);
    }

    public Toy Ring(float radius, float thick, Stuff stuff) =>
        Sheet(40, 12, (u, v) =>
        {
            float a = u * MathF.Tau, b = -v * MathF.Tau, r = radius + thick * MathF.Cos(b);
            return new Vector3(MathF.Cos(a) * r, MathF.Sin(b) * thick, MathF.Sin(a) * r);
        }, stuff);

    /// <summary>A drawn outline blown up like a cushion: facing +z, y up, centred on its own origin.</summary>
    public Toy Cushion(SKPath outline, float round, float thick, Stuff stuff, int detail = 70)
    {
        var edges = Outline.Edges(outline);
        var box = outline.TightBounds;
        var cell = MathF.Max(box.Width, box.Height) / detail;
        // Leaves a spare cell round the outline: 140 by 70 with detail 70 gives cells of 2, 73
        // columns and 38 rows.
        int columns = (int)(box.Width / cell) + 3, rows = (int)(box.Height / cell) + 3;
        var nodes = new (Vector2 Place, Vector2 Outwards, float Depth)[columns + 1, rows + 1];
        for (var i = 0; i <= columns; i++)
            for (var j = 0; j <= rows; j++)
            {
                var place = new Vector2(box.Left + (i - 1) * cell, box.Top + (j - 1) * cell);
                var (nearest, inside) = Outline.Nearest(edges, place);
                var depth = Vector2.Distance(nearest, place) * (inside ? 1 : -1);
                // depth is negative outside, so dividing by it makes this point out of the outline
                // from either side. On the edge itself there is no direction to find.
                var outwards = MathF.Abs(depth) < 1e-4f ? Vector2.Zero : (nearest - place) / depth;
                // Nodes outside are pulled onto the nearest edge point, so that cells across the
                // border end on the outline and not in steps.
                nodes[i, j] = (depth < 0 ? nearest : place, outwards, depth);
            }
        foreach (var side in (int[])[1, -1])
        {
            Corner Node(int i, int j)
            {
                var (place, outwards, depth) = nodes[i, j];
                // A quarter circle inwards from the edge: with round = 4, a depth of 2 gives slope
                // 0.5 and a rise of 3.46, and from depth 4 on the top is level.
                var slope = Math.Clamp(1 - depth / round, 0, 1);
                var height = round * MathF.Sqrt(1 - slope * slope) + thick / 2;
                // The small addition keeps the normal from vanishing on the edge, where the root
                // is 0 and outwards may be zero. y changes sign because the path counts it
                // downwards.
                var normal = new Vector3(outwards.X * slope, -outwards.Y * slope, side * (MathF.Sqrt(1 - slope * slope) + 1e-3f));
                return new(World(new(place.X, -place.Y, side * height)), Vector3.Normalize(Vector3.TransformNormal(normal, this.place)));
            }
            for (var i = 0; i < columns; i++)
                for (var j = 0; j < rows; j++)
                    if (nodes[i, j].Depth > 0 || nodes[i + 1, j].Depth > 0 || nodes[i, j + 1].Depth > 0 || nodes[i + 1, j + 1].Depth > 0)
                        Quad(Node(i, j), Node(i + 1, j), Node(i + 1, j + 1), Node(i, j + 1), stuff);
        }
        // Both faces begin thick / 2 away from the middle plane; this wall along the edges closes
        // the gap between them.
        if (thick > 0)
            foreach (var (from, to) in edges)
            {
                var normal = Vector3.Normalize(Vector3.TransformNormal(new(to.Y - from.Y, to.X - from.X, 0), this.place));
                Corner At(Vector2 p, int side) => new(World(new(p.X, -p.Y, side * thick / 2)), normal);
                Quad(At(from, 1), At(to, 1), At(to, -1), At(from, -1), stuff);
            }
        return this;
    }
}
