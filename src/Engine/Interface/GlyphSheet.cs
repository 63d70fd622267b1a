using System.IO.Compression;

namespace Engine;

/// <summary>One sign: where it stands on the line, measured in text sizes with y up from the line's foot, and where its picture
/// lies in the sheet, in pixels from the lower left corner. Picture and box reach beyond the ink by the sheet's spread.</summary>
public readonly record struct Glyph(float Advance, float Left, float Bottom, float Width, float Height, ushort X, ushort Y, ushort Columns, ushort Rows);

/// <summary>The signs of one script as pictures of distances: plain data that a texture can be made from.
/// A pixel is 0.5 on the sign's edge, 1 when it lies `Spread` inside and 0 when it lies `Spread` outside.</summary>
public sealed class GlyphSheet
{
    /// <summary>How far the distances reach on either side of an edge, in text sizes: the widest outline or glow.</summary>
    public required float Spread { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>One byte a pixel, lowest row first.</summary>
    public required byte[] Distances { get; init; }
    public required IReadOnlyDictionary<int, Glyph> Glyphs { get; init; }
    public required IReadOnlyDictionary<(int, int), float> Kerning { get; init; }

    /// <summary>How far inside the sign's edge a place lies, in text sizes like the place itself, which counts from the pen.</summary>
    public float Inside(Glyph glyph, Vector2 place)
    {
        var (column, row) = ((place.X - glyph.Left) / glyph.Width * glyph.Columns - 0.5f, (place.Y - glyph.Bottom) / glyph.Height * glyph.Rows - 0.5f);
        var (left, low) = ((int)MathF.Floor(column), (int)MathF.Floor(row));
        float At(int x, int y) => x < 0 || y < 0 || x >= glyph.Columns || y >= glyph.Rows ? 0 : Distances[(glyph.Y + y) * Width + glyph.X + x];
        float Between(float from, float to, float part) => from + (to - from) * part;
        var value = Between(Between(At(left, low), At(left + 1, low), column - left), Between(At(left, low + 1), At(left + 1, low + 1), column - left), row - low);
        return (value / 255 - 0.5f) * 2 * Spread;
    }

    public static GlyphSheet Read(byte[] file)
    {
        using var packed = new MemoryStream(file);
        using var reader = new BinaryReader(new BrotliStream(packed, CompressionMode.Decompress));
        var spread = reader.ReadSingle();
        int width = reader.ReadUInt16(), height = reader.ReadUInt16();

        var glyphs = new Dictionary<int, Glyph>();
        for (var left = reader.ReadInt32(); left > 0; left--)
            glyphs.Add(reader.ReadInt32(), new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(),
                reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16()));

        var kerning = new Dictionary<(int, int), float>();
        for (var left = reader.ReadInt32(); left > 0; left--)
            kerning.Add((reader.ReadInt32(), reader.ReadInt32()), reader.ReadSingle());

        var distances = new byte[width * height];
        reader.BaseStream.ReadExactly(distances);
        for (var at = 0; at < distances.Length; at++) distances[at] += Guess(distances, at, width);
        return new() { Spread = spread, Width = width, Height = height, Distances = distances, Glyphs = glyphs, Kerning = kerning };
    }

    public byte[] Write()
    {
        using var packed = new MemoryStream();
        using (var writer = new BinaryWriter(new BrotliStream(packed, CompressionLevel.SmallestSize)))
        {
            writer.Write(Spread);
            writer.Write((ushort)Width);
            writer.Write((ushort)Height);

            writer.Write(Glyphs.Count);
            foreach (var (sign, glyph) in Glyphs)
            {
                writer.Write(sign);
                foreach (var length in (ReadOnlySpan<float>)[glyph.Advance, glyph.Left, glyph.Bottom, glyph.Width, glyph.Height]) writer.Write(length);
                foreach (var pixels in (ReadOnlySpan<ushort>)[glyph.X, glyph.Y, glyph.Columns, glyph.Rows]) writer.Write(pixels);
            }

            writer.Write(Kerning.Count);
            foreach (var ((first, second), by) in Kerning)
            {
                writer.Write(first);
                writer.Write(second);
                writer.Write(by);
            }

            var errors = new byte[Distances.Length];
            for (var at = 0; at < errors.Length; at++) errors[at] = (byte)(Distances[at] - Guess(Distances, at, Width));
            writer.Write(errors);
        }
        return packed.ToArray();
    }

    /// <summary>Distances rise and fall evenly, so three neighbours nearly always tell the fourth. Only the error is stored.</summary>
    static byte Guess(byte[] distances, int at, int width)
    {
        var left = at % width == 0 ? 0 : distances[at - 1];
        var below = at < width ? 0 : distances[at - width];
        var corner = at % width == 0 || at < width ? 0 : distances[at - width - 1];
        return (byte)Math.Clamp(left + below - corner, Math.Min(left, below), Math.Max(left, below));
    }
}
