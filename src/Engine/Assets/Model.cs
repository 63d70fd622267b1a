/*
 * Keeps a model's skeleton, surfaces and meshes, and turns them into a Brotli-packed stream and
 * back. Save writes a mark, the skeleton, the surfaces, the meshes and, if some mesh has a Cover,
 * a last section for those; Read takes the same values in the same order. Nothing in the stream
 * names a field, so a change to one method needs its twin in the other. Lists go through the
 * generic Write and Read, item by item, or through WriteRaw and ReadRaw as whole blocks of bytes.
 */
using System.IO.Compression;

namespace Engine;

/// <summary>A joint of a skeleton. At rest no bone is turned, so the place at rest says everything.</summary>
public sealed record Bone(string Name, int Parent, Vector3 Place);

/// <summary>What a surface looks like, by name: the kind of light on it, its pictures and colours.</summary>
public sealed record SurfaceData(string Name, string Kind, Color Color, string? Picture = null)
{
    /// <summary>
    /// Records compare dictionaries by reference: two surfaces with the same entries in separate
    /// dictionaries are not equal, and a copy made by "with" shares them.
    /// </summary>
    public Dictionary<string, string> Pictures { get; init; } = [];
    public Dictionary<string, float> Numbers { get; init; } = [];
    public Dictionary<string, Color> Colors { get; init; } = [];
}

/// <summary>A file of the studio: meshes with their materials and, for a body, the skeleton.</summary>
public sealed class Model : EngineObject
{
    /// <summary>
    /// Parent is an index into this array, or -1 for a bone without one, and parents stand before
    /// their children.
    /// </summary>
    public Bone[] Skeleton = [];
    public Mesh[] Meshes = [];
    public SurfaceData[] Surfaces = [];

    /// <summary>
    /// Save leaves this out and Read leaves it empty; the looks travel as Surfaces.
    /// </summary>
    internal readonly Dictionary<string, Material> Materials = [];

    /// <summary>
    /// Read compares this first text exactly, so a new layout needs a new mark, or older files
    /// would be misread.
    /// </summary>
    const string Mark = "model 2";

    public void Save(Stream to)
    {
        // The caller's stream stays open. The packer holds bytes back until it is closed, so the
        // data is complete only once Save has returned.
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
            // Lists that may be null are written as empty, and OrNone makes them null again. An
            // empty array therefore also comes back as null.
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
        // This byte is 1 and tells Read that covers follow. Read then walks the meshes in the same
        // order, so a mesh without a cover must still write its false.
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
        // Unlike Save, this closes the caller's stream too, even after an exception.
        using var file = new BinaryReader(new BrotliStream(from, CompressionMode.Decompress));
        if (file.ReadString() != Mark) throw new InvalidDataException("it is no model of this version");
        var model = new Model
        {
            Skeleton = Read(file, () => new Bone(file.ReadString(), file.ReadInt32(), ReadVector(file))),
            Surfaces = Read(file, () => new SurfaceData(file.ReadString(), file.ReadString(), Color.Unpack(file.ReadUInt32()), file.ReadString() is { Length: > 0 } path ? path : null)
            {
                // ToDictionary throws if a broken file holds a key twice.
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
        // At the end of the stream ReadByte gives -1, where ReadBoolean would throw, so a file
        // without covers passes here.
        if (file.BaseStream.ReadByte() == 1)
            foreach (var mesh in model.Meshes)
                if (file.ReadBoolean()) mesh.Cover = new(file.ReadInt32(), ReadVector(file), file.ReadSingle(), file.ReadInt32(), file.ReadInt32(), file.ReadInt32(), file.ReadRaw<byte>());
        // Bone 0 must have parent -1, bone 3 may have -1 to 2. That also rules out circles.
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
        // ReadLength counts 8 bytes an item here, so 33554432 items, which make 256 << 20 bytes,
        // are already refused, as is a negative count.
        var list = new T[file.ReadLength()];
        for (var i = 0; i < list.Length; i++) list[i] = one();
        return list;
    }
}
