using System.Buffers.Binary;

namespace Engine;

/// <summary>A recorded sound, still packed. Its length is known without unpacking it.</summary>
public sealed class SoundClip : EngineObject
{
    public SoundClip(byte[] ogg)
    {
        Check(ogg);
        Bytes = ogg;
        Length = Measure(ogg);
    }

    public byte[] Bytes { get; }
    public float Length { get; }

    /// <summary>Each page carries a check sum. The decoder must never see a damaged one: it would take the whole game down with it.</summary>
    static void Check(ReadOnlySpan<byte> ogg)
    {
        while (ogg.Length > 0)
        {
            if (ogg.Length < HeadLength || !ogg.StartsWith("OggS"u8)) throw new InvalidDataException("it is no Ogg file");
            var length = HeadLength + ogg[HeadLength - 1];
            foreach (var piece in ogg[HeadLength..Math.Min(length, ogg.Length)]) length += piece;
            if (length > ogg.Length) throw new InvalidDataException("its end is missing");
            var sum = Sum(Sum(Sum(0, ogg[..SumAt]), "\0\0\0\0"u8), ogg[(SumAt + 4)..length]);
            if (sum != BinaryPrimitives.ReadUInt32LittleEndian(ogg[SumAt..])) throw new InvalidDataException("it is damaged");
            ogg = ogg[length..];
        }
    }

    const int HeadLength = 27, SumAt = 22;

    static readonly uint[] steps = [.. Enumerable.Range(0, 256).Select(first =>
    {
        var sum = (uint)first << 24;
        for (var bit = 0; bit < 8; bit++) sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        return sum;
    })];

    static uint Sum(uint sum, ReadOnlySpan<byte> bytes)
    {
        foreach (var next in bytes) sum = sum << 8 ^ steps[sum >> 24 ^ next];
        return sum;
    }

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
