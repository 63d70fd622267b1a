using System.Buffers.Binary;

namespace Engine;

/// A recorded sound, still packed. Its length is known without unpacking it.
public sealed class SoundClip : EngineObject
{
    public SoundClip(byte[] ogg)
    {
        Bytes = ogg;
        Length = Measure(ogg);
    }

    public byte[] Bytes { get; }
    public float Length { get; }

    // The last page of the file counts the samples, the first says how many a second has.
    static float Measure(ReadOnlySpan<byte> ogg)
    {
        var head = ogg.IndexOf("\u0001vorbis"u8);
        var last = ogg.LastIndexOf("OggS"u8);
        if (!ogg.StartsWith("OggS"u8) || head < 0 || last + 14 > ogg.Length) throw new InvalidDataException("it is no Ogg Vorbis file");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(ogg[(head + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(ogg[(last + 6)..]);
        return rate > 0 && samples > 0 ? (float)((double)samples / rate) : throw new InvalidDataException("it says that it has no length");
    }
}
