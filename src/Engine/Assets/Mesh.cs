namespace Engine;

/// <summary>Triangles that share a material, from fine to coarse: each level is another range of the same indices.</summary>
public sealed record MeshPart(string Material, (int Start, int Count)[] Levels);

/// <summary>A form that a mesh can take on, from 0 to 100: only the vertices that move. Its name may tie it to another one:
/// "blink half" comes and goes on the way to "blink"; "eye big, not blink" gives way to it.</summary>
public sealed record MeshShape(string Name, int[] Vertices, Vector3[] Offsets, Vector3[] NormalOffsets);

/// <summary>A mesh as the studio bakes it: ready to draw, plain arrays.</summary>
public sealed class Mesh : EngineObject
{
    public required Vector3[] Positions;
    public required Vector3[] Normals;
    public required Vector2[] Uv;
    public Vector2[]? Uv2;

    /// <summary>A colour for each vertex (r, g, b, a), multiplied into the surface: tints, or light baked into a place.</summary>
    public uint[]? Colors;

    /// <summary>How open the place is to the sky: 255 open, 0 hidden.</summary>
    public byte[]? Occlusion;

    /// <summary>Four bones and four weights (together 255) a vertex; bones count in BoneNames.</summary>
    public byte[]? Joints, Weights;
    public string[] BoneNames = [];

    /// <summary>Where each of BoneNames stands at rest.</summary>
    public Vector3[] BonePlaces = [];

    /// <summary>Three a triangle. Seen from outside they run clockwise: Cross(b - a, c - a) points outwards.</summary>
    public required int[] Indices;
    public required MeshPart[] Parts;
    public MeshShape[] Shapes = [];

    /// <summary>For a garment: the space in which it hides what is worn below it.</summary>
    public Cover? Cover;

    public bool Skinned => Joints != null;

    /// <summary>All lists fit together. Only such a mesh may go to the graphics card, which checks nothing.</summary>
    public bool Sound => Cover?.Sound != false
        && Fits(Normals, 1) && Fits(Uv, 1) && Fits(Uv2, 1) && Fits(Colors, 1) && Fits(Occlusion, 1)
        && BonesFit && Array.TrueForAll(Indices, IsVertex) && Array.TrueForAll(Parts, Fits) && Array.TrueForAll(Shapes, Fits);

    bool BonesFit => Fits(Joints, 4) && Fits(Weights, 4) && (Joints == null) == (Weights == null)
        && BonePlaces.Length == BoneNames.Length && (Joints == null || Array.TrueForAll(Joints, joint => joint < BoneNames.Length));

    bool IsVertex(int index) => (uint)index < Positions.Length;

    bool Fits<T>(T[]? list, int each) => list == null || list.Length == Positions.Length * each;

    bool Fits(MeshPart part) => part.Levels.Length > 0
        && Array.TrueForAll(part.Levels, level => level.Start >= 0 && level.Count >= 0 && (long)level.Start + level.Count <= Indices.Length);

    bool Fits(MeshShape shape) => shape.Offsets.Length == shape.Vertices.Length && Array.TrueForAll(shape.Vertices, IsVertex)
        && (shape.NormalOffsets.Length == 0 || shape.NormalOffsets.Length == shape.Vertices.Length);

    /// <summary>The same mesh without the triangles whose corners are all hidden, its vertices moved.</summary>
    internal Mesh Without(bool[] gone, Vector3[] places)
    {
        var left = new List<int>(Indices.Length);
        MeshPart[] parts = Array.ConvertAll(Parts, part => part with
        {
            Levels = Array.ConvertAll(part.Levels, level =>
            {
                var start = left.Count;
                for (var i = level.Start; i < level.Start + level.Count; i += 3)
                    if (!(gone[Indices[i]] && gone[Indices[i + 1]] && gone[Indices[i + 2]])) left.AddRange(Indices.AsSpan(i, 3));
                return (start, left.Count - start);
            }),
        });
        return new()
        {
            Name = Name, Positions = places, Normals = Normals, Uv = Uv, Uv2 = Uv2, Colors = Colors, Occlusion = Occlusion, Joints = Joints, Weights = Weights,
            BoneNames = BoneNames, BonePlaces = BonePlaces, Indices = [.. left], Parts = parts, Shapes = Shapes, Cover = Cover, whole = this,
        };
    }

    /// <summary>How far up on her a garment begins and ends, as Surface.Grown counts: from the feet up, and out along the sleeves.</summary>
    public (float From, float To) Course => (Positions.Min(Surface.Grown), Positions.Max(Surface.Grown));

    /// <summary>The mesh from which this one was cut; itself when nothing is missing.</summary>
    public Mesh Whole => whole ?? this;
    Mesh? whole;

    /// <summary>What the renderer keeps for this mesh.</summary>
    internal object? Upload;

    /// <summary>The middle of all vertices and how far they reach from there.</summary>
    internal (Vector3 Middle, float Reach) Extent => extent ??= Measure();
    (Vector3, float)? extent;

    (Vector3, float) Measure()
    {
        if (Positions.Length == 0) return default;
        Vector3 low = Positions[0], high = low;
        foreach (var place in Positions)
        {
            low = Vector3.Min(low, place);
            high = Vector3.Max(high, place);
        }
        return ((low + high) / 2, Vector3.Distance(low, high) / 2);
    }

    /// <summary>-1 when it has none of that name.</summary>
    public int Shape(string name)
    {
        for (var i = 0; i < Shapes.Length; i++)
            if (Shapes[i].Name is var own && own.StartsWith(name, StringComparison.Ordinal) && (own.Length == name.Length || own.AsSpan(name.Length).StartsWith(", not "))) return i;
        return -1;
    }

    /// <summary>For each shape: to which it is half of the way, and to which it gives way; -1: to none.</summary>
    internal (int Half, int Not)[] Ties => ties ??= Array.ConvertAll(Shapes, shape => (
        shape.Name.EndsWith(" half", StringComparison.Ordinal) ? Shape(shape.Name[..^5]) : -1,
        shape.Name.IndexOf(", not ", StringComparison.Ordinal) is > 0 and var at ? Shape(shape.Name[(at + 6)..]) : -1));
    (int, int)[]? ties;
}
