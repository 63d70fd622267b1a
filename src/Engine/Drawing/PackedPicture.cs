using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Pictures as families download them: to the pixel the same as PNG files and a fifth smaller.
/// Each row says how its numbers are guessed from their neighbours; only what the guess misses is stored.</summary>
public static class PackedPicture
{
    /// <summary>Mark, width and height; all numbers begin with their lowest byte.</summary>
    public const int Head = 12;
    public static ReadOnlySpan<byte> Mark => "pix1"u8;

    internal static bool Is(ReadOnlySpan<byte> file) => file.Length > Head && file.StartsWith(Mark);

    internal static (int Width, int Height) Size(ReadOnlySpan<byte> file)
    {
        var (width, height) = (BinaryPrimitives.ReadInt32LittleEndian(file[4..]), BinaryPrimitives.ReadInt32LittleEndian(file[8..]));
        // One wrong byte would ask for gigabytes.
        return width > 0 && height > 0 && (long)width * height <= 64 << 20 ? (width, height) : throw new InvalidDataException("its head is damaged");
    }

    // ------------------------------------------------------------------ guesses

    public const int Kinds = 6;

    /// <summary>From the numbers to the left, below, and below on the left.</summary>
    public static byte Guess(int kind, int left, int below, int corner)
    {
        switch (kind)
        {
            case 0: return 0;
            case 1: return (byte)left;
            case 2: return (byte)below;
            case 3: return (byte)((left + below) / 2);
            case 4:
                int byLeft = Math.Abs(below - corner), byBelow = Math.Abs(left - corner), byCorner = Math.Abs(left + below - 2 * corner);
                return (byte)(byLeft <= byBelow && byLeft <= byCorner ? left : byBelow <= byCorner ? below : corner);
            default: return (byte)Math.Clamp(left + below - corner, Math.Min(left, below), Math.Max(left, below));
        }
    }

    // ------------------------------------------------------------------ reading

    internal static (int, int, uint[]) Read(byte[] file)
    {
        var (width, height) = Size(file);
        var pixels = new uint[width * height];
        var bytes = MemoryMarshal.AsBytes(pixels.AsSpan());
        using var packed = new BrotliStream(new MemoryStream(file, Head, file.Length - Head), CompressionMode.Decompress);
        var kinds = new byte[height];
        var length = width * 4;
        ReadOnlySpan<byte> below = new byte[length];
        try
        {
            packed.ReadExactly(kinds);
            packed.ReadExactly(bytes);
        }
        catch (Exception fault) when (fault is EndOfStreamException or InvalidOperationException) { throw new InvalidDataException("it can't be decoded"); }
        for (var y = 0; y < height; y++)
        {
            var row = bytes.Slice(y * length, length);
            Restore(kinds[y], row, below);
            below = row;
        }
        return (width, height, pixels);
    }

    static void Restore(int kind, Span<byte> row, ReadOnlySpan<byte> below)
    {
        if (kind == 0) return;
        for (var i = 0; i < 4; i++) row[i] += Guess(kind, 0, below[i], 0);
        switch (kind)
        {
            // The kind stands in each loop, so that none is asked for with each number.
            case 1: for (var i = 4; i < row.Length; i++) row[i] += row[i - 4]; break;
            case 2: for (var i = 4; i < row.Length; i++) row[i] += below[i]; break;
            case 3: for (var i = 4; i < row.Length; i++) row[i] += Guess(3, row[i - 4], below[i], 0); break;
            case 4: for (var i = 4; i < row.Length; i++) row[i] += Guess(4, row[i - 4], below[i], below[i - 4]); break;
            case 5: for (var i = 4; i < row.Length; i++) row[i] += Guess(5, row[i - 4], below[i], below[i - 4]); break;
            default: throw new InvalidDataException("it can't be decoded");
        }
    }
}
