/*
 * Turns an editable net into the arrays of a finished mesh. The caller fills the public fields
 * first and then calls Bake, which copies places and normals, adds light, bones and shapes, makes
 * the levels, and finally drops unused vertices. Up to that last step every list is indexed by the
 * net's own vertex numbers; Compact renumbers them all together, so it has to come last. The
 * levels share one set of vertices and differ only in their ranges of indices.
 */
using System.Threading.Tasks;
using Engine;

namespace Studio.Shapes;

/// <summary>Makes a net into a mesh of the game: triangles, normals, the four strongest bones, shapes, coarser levels.</summary>
public sealed class Baker(string name, Net net)
{
    /// <summary>The material of each part of the net, in the order in which the game counts them.</summary>
    public (int Part, string Material)[] Materials = [(0, name)];

    /// <summary>What the columns of the net's grip stand for.</summary>
    public Bone[] Skeleton = [];

    /// <summary>
    /// Left null, the normals are worked out from the net. These three lists, where given, need one
    /// entry for each vertex of the net, in its order.
    /// </summary>
    public Vector3[]? Normals;
    public Vector2[]? Uv2;
    public uint[]? Colors;
    /// <summary>
    /// Gets a vertex's place and normal and answers from 0 to 1; anything beyond is clamped. It is
    /// called from several threads at once, so it must not change anything shared.
    /// </summary>
    public Func<Vector3, Vector3, float>? Openness;

    /// <summary>Each shape says where every vertex goes.</summary>
    public List<(string Name, Vector3[] Places)> Shapes = [];

    /// <summary>How many triangles each level has; the first is the finest.</summary>
    public int[] Levels = [int.MaxValue];

    /// <summary>What should keep its vertices longest; infinite: for ever.</summary>
    public Func<int, float> Worth = _ => 1;

    public Mesh Bake()
    {
        var places = net.Places.ToArray();
        var normals = Normals ?? net.Normals();
        var mesh = new Mesh
        {
            Name = name,
            Positions = places,
            Normals = normals,
            Uv = net.Uv.Count > 0 ? [.. net.Uv] : new Vector2[places.Length],
            Uv2 = Uv2,
            Colors = Colors,
            Indices = [],
            Parts = [],
        };
        if (Openness is { } open)
        {
            var light = new byte[places.Length];
            // The cast cuts off the fraction: 0.5 becomes 127, and only a full 1 gives 255.
            Parallel.For(0, light.Length, i => light[i] = (byte)(Math.Clamp(open(places[i], normals[i]), 0, 1) * 255));
            mesh.Occlusion = light;
        }
        if (net.Grip.Count > 0) Hold(mesh);
        // Shapes need the very normals the mesh carries, because their offsets are added to those.
        mesh.Shapes = [.. Shapes.Select(shape => Shape(shape.Name, shape.Places, normals))];
        Coarsen(mesh);
        return Compact(mesh);
    }

    /// <summary>
    /// Writes four joints and four weights for each vertex, and lists only those bones that hold
    /// something.
    /// </summary>
    void Hold(Mesh mesh)
    {
        // The mesh numbers its bones by their place in this list, not in Skeleton. Names and
        // places below follow the same order. Joints are stored as bytes, which leaves room for
        // 256 such bones.
        var used = Enumerable.Range(0, Skeleton.Length).Where(b => net.Grip.Exists(grip => grip[b] > 0)).ToList();
        var (joints, weights) = (new byte[net.Grip.Count * 4], new byte[net.Grip.Count * 4]);
        for (var i = 0; i < net.Grip.Count; i++)
        {
            var grip = net.Grip[i];
            var best = used.OrderByDescending(b => grip[b]).Take(4).Where(b => grip[b] > 0).ToArray();
            var sum = best.Sum(b => grip[b]);
            // Rounded weights may miss 255, so the strongest bone takes up the difference. Two
            // equal weights both round from 127.5 to 128, rest becomes -1, and the vertex gets 127
            // and 128. A vertex without any grip ends with the full 255 on joint 0.
            var rest = 255;
            for (var k = 0; k < best.Length; k++)
            {
                var weight = (int)MathF.Round(grip[best[k]] / sum * 255);
                joints[i * 4 + k] = (byte)used.IndexOf(best[k]);
                weights[i * 4 + k] = (byte)weight;
                rest -= weight;
            }
            weights[i * 4] = (byte)(weights[i * 4] + rest);
        }
        (mesh.Joints, mesh.Weights) = (joints, weights);
        mesh.BoneNames = [.. used.Select(b => Skeleton[b].Name)];
        mesh.BonePlaces = [.. used.Select(b => Rest(b))];
    }

    /// <summary>
    /// A bone's place is relative to its parent, so the sum up the chain gives its place in the
    /// model. A negative parent ends the chain.
    /// </summary>
    Vector3 Rest(int bone)
    {
        var sum = Vector3.Zero;
        for (; bone >= 0; bone = Skeleton[bone].Parent) sum += Skeleton[bone].Place;
        return sum;
    }

    MeshShape Shape(string shape, Vector3[] places, Vector3[] normals)
    {
        // Both sets of normals are worked out from the net in the same way, and only their
        // difference is used. So a shape that moves nothing changes nothing, even where the caller
        // gave other normals.
        var moved = new Net { Places = [.. places], Faces = net.Faces, Parts = net.Parts }.Normals();
        var before = new Net { Places = net.Places, Faces = net.Faces, Parts = net.Parts }.Normals();
        // Only changed vertices are kept. One that stays in place still counts if its normal turns
        // by more than about 1.8 degrees, as happens beside a moved neighbour.
        int[] vertices = [.. Enumerable.Range(0, places.Length).Where(i => Vector3.Distance(places[i], net.Places[i]) > 2e-5f || Vector3.Dot(moved[i], before[i]) < .9995f)];
        // The new normal is made one long before the old one is taken away, so the shape at full
        // strength gives a unit normal again.
        return new(shape, vertices, [.. vertices.Select(i => places[i] - net.Places[i])], [.. vertices.Select(i => Vector3.Normalize(normals[i] + moved[i] - before[i]) - normals[i])]);
    }

    void Coarsen(Mesh mesh)
    {
        var triangles = new List<(int A, int B, int C, int Part)>();
        for (var f = 0; f < net.Faces.Count; f++)
        {
            var face = net.Faces[f];
            // A quad is folded along its shorter diagonal.
            var turn = face.Length == 4 && Vector3.Distance(net.Places[face[0]], net.Places[face[2]]) > Vector3.Distance(net.Places[face[1]], net.Places[face[3]]) ? 1 : 0;
            // Faces are cut into a fan. For a quad a, b, c, d whose diagonal b-d is the shorter,
            // turn is 1 and the triangles are b, c, d and b, d, a.
            for (var i = 2; i < face.Length; i++) triangles.Add((face[turn], face[(i - 1 + turn) % face.Length], face[(i + turn) % face.Length], net.Parts[f]));
        }

        // Built only if some level asks for fewer triangles than there are, since preparing it
        // means costing every edge.
        var coarser = Levels.Any(level => level < triangles.Count)
            ? new Coarser(mesh.Positions, mesh.Normals, net.Grip.Count > 0 ? [.. net.Grip] : null, [.. Enumerable.Range(0, mesh.Positions.Length).Select(Worth)], triangles)
            : null;
        var indices = new List<int>();
        var levels = Materials.Select(_ => new List<(int, int)>()).ToArray();
        foreach (var level in Levels)
        {
            // The coarser goes on from where the last level left it and can't go back, so Levels
            // must run from fine to coarse.
            var now = level < triangles.Count && coarser != null ? coarser.Down(level) : triangles;
            for (var m = 0; m < Materials.Length; m++)
            {
                // Indices are grouped by level and within it by material, and each material
                // remembers where its run starts and how long it is. Triangles of a part without a
                // material are left out.
                var start = indices.Count;
                foreach (var (a, b, c, part) in now)
                    if (part == Materials[m].Part && HasSurface(a, b, c)) indices.AddRange([a, b, c]);
                levels[m].Add((start, indices.Count - start));
            }
        }
        mesh.Indices = [.. indices];
        mesh.Parts = [.. Materials.Select((material, m) => new MeshPart(material.Material, [.. levels[m]]))];
    }

    /// <summary>Where a tube ends in a point, two corners are one. Nobody sees such triangles, but a finger could meet them.</summary>
    bool HasSurface(int a, int b, int c) => Vector3.Cross(net.Places[b] - net.Places[a], net.Places[c] - net.Places[a]).Length() > 1e-10f;

    /// <summary>Vertices that even the finest level doesn't use are left out.</summary>
    static Mesh Compact(Mesh mesh)
    {
        var used = new bool[mesh.Positions.Length];
        foreach (var i in mesh.Indices) used[i] = true;
        if (Array.TrueForAll(used, yes => yes)) return mesh;
        int[] kept = [.. Enumerable.Range(0, used.Length).Where(i => used[i])];
        // Translates old numbers into new ones. If 0, 2 and 3 of four vertices are used, it holds
        // 0, 0, 1, 2; the entry of an unused vertex means nothing and is not looked up.
        var names = new int[used.Length];
        for (var i = 0; i < kept.Length; i++) names[kept[i]] = i;
        // The second argument is how many values belong to one vertex: four for joints and
        // weights.
        T[] Keep<T>(T[] all, int each = 1) => [.. kept.SelectMany(i => all.AsSpan(i * each, each).ToArray())];
        return new()
        {
            Name = mesh.Name,
            Positions = Keep(mesh.Positions),
            Normals = Keep(mesh.Normals),
            Uv = Keep(mesh.Uv),
            Uv2 = mesh.Uv2 is { } uv ? Keep(uv) : null,
            Colors = mesh.Colors is { } colors ? Keep(colors) : null,
            Occlusion = mesh.Occlusion is { } light ? Keep(light) : null,
            Joints = mesh.Joints is { } joints ? Keep(joints, 4) : null,
            Weights = mesh.Weights is { } weights ? Keep(weights, 4) : null,
            BoneNames = mesh.BoneNames,
            BonePlaces = mesh.BonePlaces,
            Indices = Array.ConvertAll(mesh.Indices, i => names[i]),
            Parts = mesh.Parts,
            Shapes = [.. mesh.Shapes.Select(shape =>
            {
                // These are positions in the shape's own lists, which hold only moved vertices, so
                // the same selection fits vertices, offsets and normal offsets.
                int[] moving = [.. Enumerable.Range(0, shape.Vertices.Length).Where(i => used[shape.Vertices[i]])];
                return new MeshShape(shape.Name, [.. moving.Select(i => names[shape.Vertices[i]])], [.. moving.Select(i => shape.Offsets[i])], [.. moving.Select(i => shape.NormalOffsets[i])]);
            })],
        };
    }
}
