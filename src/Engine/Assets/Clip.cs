using System.IO.Compression;

namespace Engine;

/// <summary>How one node moves: a value a frame, or a single one if it rests; an empty list leaves the node as it is.</summary>
public sealed record Track(string Node, Vector3[] Places, Quaternion[] Turns, Vector3[] Scales);

/// <summary>How the weight of one shape of a mesh moves, 0 to 100 ("blink", "smile").</summary>
public sealed record ShapeTrack(string Shape, float[] Weights);

/// <summary>A recorded movement, thirty frames a second: of a body, a camera rig, a flag or a button.
/// Places are next to the parent, turns relative to the node at rest.</summary>
public sealed class Clip : EngineObject
{
    public const int FramesPerSecond = 30;

    public float Length;
    public bool Loop;
    public Track[] Tracks = [];
    public ShapeTrack[] Shapes = [];

    const string Mark = "clip 1";

    public void Save(Stream to)
    {
        using var packed = new BrotliStream(to, CompressionLevel.Optimal, leaveOpen: true);
        using var file = new BinaryWriter(packed);
        file.Write(Mark);
        file.Write(Length);
        file.Write(Loop);
        file.Write(Tracks.Length);
        foreach (var track in Tracks)
        {
            file.Write(track.Node);
            file.WriteRaw(track.Places);
            file.WriteRaw(Array.ConvertAll(track.Turns, Pack));
            file.WriteRaw(track.Scales);
        }
        file.Write(Shapes.Length);
        foreach (var track in Shapes)
        {
            file.Write(track.Shape);
            file.WriteRaw(track.Weights);
        }
    }

    public static Clip Read(Stream from)
    {
        using var file = new BinaryReader(new BrotliStream(from, CompressionMode.Decompress));
        if (file.ReadString() != Mark) throw new InvalidDataException("it is no clip of this version");
        var clip = new Clip { Length = file.ReadSingle(), Loop = file.ReadBoolean() };
        clip.Tracks = new Track[file.ReadLength()];
        for (var i = 0; i < clip.Tracks.Length; i++)
            clip.Tracks[i] = new(file.ReadString(), file.ReadRaw<Vector3>(), Array.ConvertAll(file.ReadRaw<ulong>(), Unpack), file.ReadRaw<Vector3>());
        clip.Shapes = new ShapeTrack[file.ReadLength()];
        for (var i = 0; i < clip.Shapes.Length; i++) clip.Shapes[i] = new(file.ReadString(), file.ReadRaw<float>());
        return clip;
    }

    static ulong Pack(Quaternion q)
    {
        static ulong Part(float value) => (ushort)(short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
        return Part(q.X) | Part(q.Y) << 16 | Part(q.Z) << 32 | Part(q.W) << 48;
    }

    static Quaternion Unpack(ulong packed)
    {
        static float Part(ulong bits) => (short)(ushort)bits / (float)short.MaxValue;
        return Quaternion.Normalize(new(Part(packed), Part(packed >> 16), Part(packed >> 32), Part(packed >> 48)));
    }
}
