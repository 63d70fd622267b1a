using System.IO.Compression;

namespace Engine;

/// A joint of a skeleton. At rest no bone is turned, so the place at rest says everything.
public sealed record Bone(string Name, int Parent, Vector3 Place);

/// Triangles that share a material, from fine to coarse: each level is another range of the same indices.
public sealed record MeshPart(string Material, (int Start, int Count)[] Levels);

/// A form that a mesh can take on, from 0 to 100: only the vertices that move.
public sealed record MeshShape(string Name, int[] Vertices, Vector3[] Offsets, Vector3[] NormalOffsets);

/// A mesh as the studio bakes it: ready to draw, plain arrays.
public sealed class Mesh : EngineObject
{
    public required Vector3[] Positions;
    public required Vector3[] Normals;
    public required Vector2[] Uv;
    public Vector2[]? Uv2;

    /// A colour for each vertex (r, g, b, a), multiplied into the surface: tints, or light baked into a place.
    public uint[]? Colors;

    /// How open the place is to the sky: 255 open, 0 hidden.
    public byte[]? Occlusion;

    /// Four bones and four weights (together 255) a vertex; bones count in BoneNames.
    public byte[]? Joints, Weights;
    public string[] BoneNames = [];

    /// Where each of BoneNames stands at rest.
    public Vector3[] BonePlaces = [];

    /// Three a triangle. Seen from outside they run clockwise: Cross(b - a, c - a) points outwards.
    public required int[] Indices;
    public required MeshPart[] Parts;
    public MeshShape[] Shapes = [];

    /// What a garment hides of whatever is worn below it.
    public Cover? Cover;

    public bool Skinned => Joints != null;
    /// All lists fit together. Whatever goes to the graphics card has to: there nobody looks after it.
    public bool Sound =>
        Cover?.Sound != false && Normals.Length == Positions.Length && Uv.Length == Positions.Length && Fits(Uv2, 1) && Fits(Colors, 1) && Fits(Occlusion, 1) && Fits(Joints, 4) && Fits(Weights, 4)
        && (Joints == null) == (Weights == null) && BonePlaces.Length == BoneNames.Length && (Joints == null || Array.TrueForAll(Joints, joint => joint < BoneNames.Length))
        && Array.TrueForAll(Indices, index => (uint)index < Positions.Length)
        && Array.TrueForAll(Parts, part => part.Levels.Length > 0 && Array.TrueForAll(part.Levels, level => level.Start >= 0 && level.Count >= 0 && (long)level.Start + level.Count <= Indices.Length))
        && Array.TrueForAll(Shapes, shape => shape.Offsets.Length == shape.Vertices.Length && (shape.NormalOffsets.Length == 0 || shape.NormalOffsets.Length == shape.Vertices.Length)
            && Array.TrueForAll(shape.Vertices, vertex => (uint)vertex < Positions.Length));

    bool Fits<T>(T[]? list, int each) => list == null || list.Length == Positions.Length * each;

    /// The same mesh without the triangles that lie wholly in hidden places; itself when there are none.
    public Mesh Without(Predicate<Vector3> hidden)
    {
        bool[] gone = Array.ConvertAll(Positions, at => hidden(at));
        if (!Array.Exists(gone, yes => yes)) return this;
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
            Name = Name, Positions = Positions, Normals = Normals, Uv = Uv, Uv2 = Uv2, Colors = Colors, Occlusion = Occlusion, Joints = Joints, Weights = Weights,
            BoneNames = BoneNames, BonePlaces = BonePlaces, Indices = [.. left], Parts = parts, Shapes = Shapes, Cover = Cover, whole = this,
        };
    }

    /// What it was cut from; itself when nothing is missing.
    internal Mesh Whole => whole ?? this;
    Mesh? whole;

    /// What the renderer keeps for this mesh.
    internal object? Upload;

    /// The middle of all vertices and how far they reach from there.
    internal (Vector3 Middle, float Reach) Extent => extent ??= Measure();
    (Vector3, float)? extent;

    (Vector3, float) Measure()
    {
        if (Positions.Length == 0) return default;
        Vector3 low = Positions[0], high = low;
        foreach (var place in Positions) (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        return ((low + high) / 2, Vector3.Distance(low, high) / 2);
    }

    /// -1 when it has none of that name.
    public int Shape(string name)
    {
        for (var i = 0; i < Shapes.Length; i++)
            if (Shapes[i].Name == name) return i;
        return -1;
    }
}

/// What a surface looks like, by name: the kind of light on it, its pictures and colours.
public sealed record SurfaceData(string Name, string Kind, Color Color, string? Picture = null)
{
    public Dictionary<string, string> Pictures { get; init; } = [];
    public Dictionary<string, float> Numbers { get; init; } = [];
    public Dictionary<string, Color> Colors { get; init; } = [];
}

/// A file of the studio: meshes with their materials and, for a body, the skeleton.
public sealed class Model : EngineObject
{
    public Bone[] Skeleton = [];
    public Mesh[] Meshes = [];
    public SurfaceData[] Surfaces = [];

    internal readonly Dictionary<string, Material> Materials = [];

    const string Mark = "model 2";

    public void Save(Stream to)
    {
        using var packed = new BrotliStream(to, CompressionLevel.Optimal, leaveOpen: true);
        using var file = new BinaryWriter(packed);
        file.Write(Mark);
        Write(file, Skeleton, bone => { file.Write(bone.Name); file.Write(bone.Parent); Write(file, bone.Place); });
        Write(file, Surfaces, surface =>
        {
            file.Write(surface.Name);
            file.Write(surface.Kind);
            file.Write(surface.Color.Packed);
            file.Write(surface.Picture ?? "");
            Write(file, [.. surface.Pictures], pair => { file.Write(pair.Key); file.Write(pair.Value); });
            Write(file, [.. surface.Numbers], pair => { file.Write(pair.Key); file.Write(pair.Value); });
            Write(file, [.. surface.Colors], pair => { file.Write(pair.Key); file.Write(pair.Value.Packed); });
        });
        Write(file, Meshes, mesh =>
        {
            file.Write(mesh.Name);
            file.WriteRaw(mesh.Positions);
            file.WriteRaw(mesh.Normals);
            file.WriteRaw(mesh.Uv);
            file.WriteRaw(mesh.Uv2 ?? []);
            file.WriteRaw(mesh.Colors ?? []);
            file.WriteRaw(mesh.Occlusion ?? []);
            file.WriteRaw(mesh.Joints ?? []);
            file.WriteRaw(mesh.Weights ?? []);
            Write(file, mesh.BoneNames, file.Write);
            file.WriteRaw(mesh.BonePlaces);
            file.WriteRaw(mesh.Indices);
            Write(file, mesh.Parts, part =>
            {
                file.Write(part.Material);
                Write(file, part.Levels, level => { file.Write(level.Start); file.Write(level.Count); });
            });
            Write(file, mesh.Shapes, shape =>
            {
                file.Write(shape.Name);
                file.WriteRaw(shape.Vertices);
                file.WriteRaw(shape.Offsets);
                file.WriteRaw(shape.NormalOffsets);
            });
        });
        // Only clothes have these; all other files end here.
        if (!Array.Exists(Meshes, mesh => mesh.Cover != null)) return;
        file.Write(true);
        foreach (var mesh in Meshes)
        {
            file.Write(mesh.Cover != null);
            if (mesh.Cover is not { } cover) continue;
            file.Write(cover.Layer);
            Write(file, cover.Low);
            file.Write(cover.Cell);
            foreach (var size in (ReadOnlySpan<int>)[cover.Across, cover.Up, cover.Deep]) file.Write(size);
            file.WriteRaw(cover.Cells);
        }
    }

    public static Model Read(Stream from)
    {
        using var file = new BinaryReader(new BrotliStream(from, CompressionMode.Decompress));
        if (file.ReadString() != Mark) throw new InvalidDataException("it is no model of this version");
        var model = new Model
        {
            Skeleton = Read(file, () => new Bone(file.ReadString(), file.ReadInt32(), ReadVector(file))),
            Surfaces = Read(file, () => new SurfaceData(file.ReadString(), file.ReadString(), Color.Unpack(file.ReadUInt32()), file.ReadString() is { Length: > 0 } path ? path : null)
            {
                Pictures = Read(file, () => KeyValuePair.Create(file.ReadString(), file.ReadString())).ToDictionary(),
                Numbers = Read(file, () => KeyValuePair.Create(file.ReadString(), file.ReadSingle())).ToDictionary(),
                Colors = Read(file, () => KeyValuePair.Create(file.ReadString(), Color.Unpack(file.ReadUInt32()))).ToDictionary(),
            }),
            Meshes = Read(file, () => new Mesh
            {
                Name = file.ReadString(),
                Positions = file.ReadRaw<Vector3>(),
                Normals = file.ReadRaw<Vector3>(),
                Uv = file.ReadRaw<Vector2>(),
                Uv2 = OrNone(file.ReadRaw<Vector2>()),
                Colors = OrNone(file.ReadRaw<uint>()),
                Occlusion = OrNone(file.ReadRaw<byte>()),
                Joints = OrNone(file.ReadRaw<byte>()),
                Weights = OrNone(file.ReadRaw<byte>()),
                BoneNames = Read(file, file.ReadString),
                BonePlaces = file.ReadRaw<Vector3>(),
                Indices = file.ReadRaw<int>(),
                Parts = Read(file, () => new MeshPart(file.ReadString(), Read(file, () => (file.ReadInt32(), file.ReadInt32())))),
                Shapes = Read(file, () => new MeshShape(file.ReadString(), file.ReadRaw<int>(), file.ReadRaw<Vector3>(), file.ReadRaw<Vector3>())),
            }),
        };
        if (file.BaseStream.ReadByte() == 1)
            foreach (var mesh in model.Meshes)
                if (file.ReadBoolean()) mesh.Cover = new(file.ReadInt32(), ReadVector(file), file.ReadSingle(), file.ReadInt32(), file.ReadInt32(), file.ReadInt32(), file.ReadRaw<byte>());
        if (!Array.TrueForAll(model.Meshes, mesh => mesh.Sound) || model.Skeleton.Where((bone, i) => bone.Parent < -1 || bone.Parent >= i).Any())
            throw new InvalidDataException("its parts don't fit together");
        return model;
    }

    static T[]? OrNone<T>(T[] array) => array.Length == 0 ? null : array;

    static void Write(BinaryWriter file, Vector3 value) { file.Write(value.X); file.Write(value.Y); file.Write(value.Z); }
    static Vector3 ReadVector(BinaryReader file) => new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle());

    static void Write<T>(BinaryWriter file, T[] list, Action<T> one)
    {
        file.Write(list.Length);
        foreach (var item in list) one(item);
    }

    static T[] Read<T>(BinaryReader file, Func<T> one)
    {
        var list = new T[file.ReadLength()];
        for (var i = 0; i < list.Length; i++) list[i] = one();
        return list;
    }
}
