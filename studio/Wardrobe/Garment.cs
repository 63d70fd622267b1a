using Engine;
using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// A piece of cloth cut from the body: where it is, how loosely it lies, what is printed on it.
sealed record Garment(Solid Cut, Solid Shape, Print Print) : IWorn
{
    /// Skin and clothes of lower layers disappear so deep inside its border.
    public float Hide { get; init; } = .014f;

    /// Suits and socks 1, shoes 2, trousers and skirts 3, shirts 4, jackets 5.
    public int Layer { get; init; } = 1;

    /// Loose cloth shows its thickness at the hems, tight cloth ends on the skin.
    public bool Loose { get; init; }

    /// Brings the skin's net to where the cloth will be, where that is far away.
    public Func<Vector3, Vector3>? Stretch { get; init; }

    /// Small things are looked at closely.
    public float Detail { get; init; } = 1;

    /// How many pixels its picture is wide.
    public int Pixels { get; init; } = 512;

    /// How long loose cloth is smoothed.
    public int Evening { get; init; } = 5;

    public float Shine { get; init; }

    /// Pieces of the pattern: front and back, unless a garment wants others.
    public Func<Vector3, int> Piece { get; init; } = at => at.Z > Side(at) ? 0 : 1;
    public Func<int, (Vector3 Right, Vector3 Out)> Seen { get; init; } = piece => piece % 2 == 0 ? (Vector3.UnitX, Vector3.UnitZ) : (-Vector3.UnitX, -Vector3.UnitZ);

    /// Where another colour begins that must keep its line from afar: positive on one side.
    public Solid? Seam { get; init; }

    /// What swings from the waist.
    public Flounce[] Flounces { get; init; } = [];

    /// What is sewn on: each net with its own surface.
    public (Net Net, SurfaceData Surface)[] Parts { get; init; } = [];

    const int Cloth = 20;

    // How much of each is left at four distances.
    static readonly (float Cloth, float Swing, float Hems, float Sewn)[] levels = [(.36f, 1, 1, 1), (.20f, .55f, .7f, 1), (.12f, .32f, .45f, .5f), (.07f, .18f, .25f, .25f)];

    public static float Side(Vector3 at) => at.Y > 1.0f && MathF.Abs(at.X) < .09f ? -.008f : -.003f;

    public Model Make(string id, string picture, Output to)
    {
        Solid skin = Fit.Skin;
        var body = BodyNet.At(1).Split(at => Cut(at), skin, Cloth).OnlyParts(Cloth);
        float[] edges = [.. body.Places.Select(at => Cut(at))];
        if (Stretch != null) body.Places = [.. body.Places.Select(Stretch)];
        body.Onto(Shape, 10);
        // Where cloth stands far off, the net was drawn out of shape.
        if (Loose) body.Relax(Evening, i => edges[i] > 1e-4f ? .5f : 0, Shape).Onto(Shape, 3);
        if (Seam is { } seam)
        {
            body = body.Split(at => seam(at), Shape, Cloth + 2);
            edges = [.. edges, .. body.Places.Skip(edges.Length).Select(at => Cut(at))];
        }
        var openness = new Dictionary<Vector3, float>();
        foreach (var flounce in Flounces)
        {
            var (swinging, hang) = flounce.Sew(Cloth + 1);
            body.With(swinging);
            edges = [.. edges, .. hang];
            for (var i = 0; i < swinging.Places.Count; i++) openness[swinging.Places[i]] = flounce.Openness(i);
        }
        var pattern = new Pattern(body, Piece, Seen);
        pattern.Net.Parts = [.. pattern.Net.Parts.Select(_ => Cloth)];
        using (var dyed = Dyeing.Paint(pattern, [.. pattern.Was.Select(i => edges[i])], Print, Pixels)) to.Png(picture, dyed);

        var net = pattern.Net;
        int Triangles() => net.Faces.Sum(face => face.Length - 2);
        var cloth = Triangles();
        var swing = Flounces.Sum(flounce => flounce.Triangles);
        cloth -= swing;
        var edge = net.Places.Count;
        var hem = Hems(body, pattern);
        var hems = Triangles() - cloth - swing;
        var surfaces = new List<SurfaceData> { new("cloth", "cloth", Color.White, picture) { Numbers = Numbers() } };
        var materials = new List<(int, string)> { (Cloth, "cloth") };
        foreach (var (part, surface) in Parts)
        {
            var number = Cloth + materials.Count;
            var own = new Net { Places = part.Places, Grip = part.Grip, Uv = part.Uv, Faces = part.Faces, Parts = [.. part.Faces.Select(_ => number)] };
            net.With(own);
            materials.Add((number, surface.Name));
            surfaces.Add(surface);
        }
        var sewn = Triangles() - cloth - hems - swing;
        var mesh = new Baker(id, net)
        {
            Materials = [.. materials],
            Skeleton = Skeleton.Bones,
            Openness = (at, normal) => openness.TryGetValue(at, out var known) ? known : .45f + .55f * Shape.Openness(at, normal),
            Worth = i => hem.Contains(i) ? i < edge ? float.PositiveInfinity : 30 : 1,
            Levels = [.. levels.Select(level => (int)(cloth * MathF.Min(1, level.Cloth * Detail) + swing * level.Swing + hems * level.Hems + sewn * level.Sewn))],
        }.Bake();
        mesh.Cover = Covered();
        return new Model { Meshes = [mesh], Surfaces = [.. surfaces] };
    }

    Dictionary<string, float> Numbers()
    {
        var numbers = new Dictionary<string, float>();
        if (Loose) numbers["twoSided"] = 1;
        if (Shine > 0) (numbers["_Highlight"], numbers["_Tightness"]) = (Shine, 38);
        return numbers;
    }

    /// No naked edge: loose cloth turns round and goes a little way up inside, tight cloth dives into the skin.
    HashSet<int> Hems(Net body, Pattern pattern)
    {
        var edges = new Dictionary<(int, int), int>();
        foreach (var face in body.Faces)
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length];
                edges[(Math.Min(a, b), Math.Max(a, b))] = edges.GetValueOrDefault((Math.Min(a, b), Math.Max(a, b))) + 1;
            }
        var net = pattern.Net;
        var normals = body.Normals();
        var ways = new Vector3[body.Places.Count];
        var open = new List<(int A, int B, int Part)>();
        for (var f = 0; f < net.Faces.Count; f++)
        {
            var face = net.Faces[f];
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length], wasA = pattern.Was[a], wasB = pattern.Was[b];
                if (edges[(Math.Min(wasA, wasB), Math.Max(wasA, wasB))] != 1) continue;
                open.Add((a, b, net.Parts[f]));
                var way = Vector3.Cross(body.Places[wasB] - body.Places[wasA], normals[wasA] + normals[wasB]);
                ways[wasA] += way;
                ways[wasB] += way;
            }
        }
        (float Out, float In)[] rings = Loose ? [(.0003f, .0016f), (-.008f, .0021f)] : [(0, .0034f)];
        var names = new Dictionary<int, int[]>();
        int[] Rings(int i)
        {
            if (names.TryGetValue(i, out var known)) return known;
            var (place, way, normal) = (net.Places[i], Vector3.Normalize(ways[pattern.Was[i]]), normals[pattern.Was[i]]);
            return names[i] = Array.ConvertAll(rings, ring =>
            {
                net.Grip.Add(net.Grip[i]);
                net.Uv.Add(net.Uv[i]);
                return net.Add(place + way * ring.Out - normal * ring.In);
            });
        }
        foreach (var (a, b, part) in open)
        {
            int[] ofA = [a, .. Rings(a)], ofB = [b, .. Rings(b)];
            for (var ring = 0; ring < rings.Length; ring++) net.Face(part, ofB[ring], ofA[ring], ofA[ring + 1], ofB[ring + 1]);
        }
        return [.. names.Keys, .. names.Values.SelectMany(ring => ring)];
    }

    /// Everything below the cloth that lies deeper than its hem shows.
    Cover Covered()
    {
        const float cell = .008f;
        Vector3 low = new(-.60f, -.024f, -.20f), high = new(.60f, 1.12f, .20f);
        Vector3 Middle(int x, int y, int z) => low + new Vector3(x + .5f, y + .5f, z + .5f) * cell;
        int across = (int)MathF.Ceiling((high.X - low.X) / cell), up = (int)MathF.Ceiling((high.Y - low.Y) / cell), deep = (int)MathF.Ceiling((high.Z - low.Z) / cell);
        var inside = new List<(int X, int Y, int Z)>();
        for (var z = 0; z < deep; z++)
            for (var y = 0; y < up; y++)
                for (var x = 0; x < across; x++)
                    if (Middle(x, y, z) is var at && Cut(at) > Hide && Shape(at) < .006f) inside.Add((x, y, z));
        if (inside.Count == 0) return new(Layer, default, cell, 0, 0, 0, []);
        int left = inside.Min(c => c.X), bottom = inside.Min(c => c.Y), back = inside.Min(c => c.Z);
        int wide = inside.Max(c => c.X) - left + 1, high_ = inside.Max(c => c.Y) - bottom + 1, thick = inside.Max(c => c.Z) - back + 1;
        var cells = new byte[(wide * high_ * thick + 7) / 8];
        foreach (var (x, y, z) in inside)
        {
            var index = ((z - back) * high_ + y - bottom) * wide + x - left;
            cells[index >> 3] |= (byte)(1 << (index & 7));
        }
        return new(Layer, low + new Vector3(left, bottom, back) * cell, cell, wide, high_, thick, cells);
    }
}
