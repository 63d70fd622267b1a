using Raylib_cs;

namespace Engine;

/// <summary>Pixels that can be read, painted on and drawn. Row 0 is the bottom row. Nothing is decoded before the pixels are asked for,
/// and nothing goes to the graphics card before it is drawn.</summary>
public sealed class Picture : Texture
{
    byte[]? file;
    uint[]? pixels;

    public Picture(int width, int height, Color? fill = null)
    {
        (Width, Height) = (width, height);
        pixels = new uint[width * height];
        if (fill is { } color) pixels.AsSpan().Fill(color.Packed);
    }

    Picture(int width, int height, uint[] pixels) => (Width, Height, this.pixels) = (width, height, pixels);
    Picture(byte[] file, int width, int height) => (this.file, Width, Height) = (file, width, height);

    public override int Width { get; }
    public override int Height { get; }

    /// <summary>Four bytes a pixel (r, g, b, a; not premultiplied), the bottom row first. After a change call Apply.</summary>
    public uint[] Pixels
    {
        get
        {
            pixels ??= Decode();
            file = null;
            return pixels;
        }
    }

    /// <summary>For the graphics card alone: a picture that isn't painted on stays packed, since the card has it from then on.</summary>
    internal uint[] PixelsToSend => pixels ?? Decode();

    public ref uint this[int x, int y] => ref Pixels[y * Width + x];

    /// <summary>Rises when the pixels have changed and must be sent again.</summary>
    public int Version { get; private set; }
    public void Apply() => Version++;

    /// <summary>What the renderer keeps for this picture.</summary>
    internal object? Upload;
    internal override uint Handle => PictureUpload.Of(this);

    internal override void Bind(int unit, bool inSpace = false)
    {
        base.Bind(unit);
        ((PictureUpload)Upload!).MixSteps(!inSpace);
    }

    /// <summary>Gives its memory on the graphics card back at once; drawing it again takes new.</summary>
    public void Release() => (Upload as PictureUpload)?.Drop();

    /// <summary>Beyond its edges it starts again instead of going on with the edge. To be set before it is first drawn.</summary>
    public bool Repeats { get; set; }

    /// <summary>Pieces to sew from, with one colour around them that must never be seen. To be set before it is first drawn.</summary>
    public bool IsPattern { get; set; }

    /// <summary>To read or paint on. The picture itself stays packed if it is.</summary>
    public Picture Copy()
    {
        var own = PixelsToSend;
        return new(Width, Height, ReferenceEquals(own, pixels) ? [.. own] : own) { Name = Name, IsPattern = IsPattern };
    }

    /// <summary>A piece of it, from its lower left corner; beyond the edges there is nothing.</summary>
    public Picture Cut(int x, int y, int width, int height)
    {
        var piece = new Picture(width, height);
        var (left, right) = (Math.Max(x, 0), Math.Min(x + width, Width));
        for (var row = Math.Max(y, 0); row < Math.Min(y + height, Height) && left < right; row++)
            Pixels.AsSpan(row * Width + left, right - left).CopyTo(piece.Pixels.AsSpan((row - y) * width + left - x));
        return piece;
    }

    /// <summary>From the bytes of a PNG file (or another kind that the decoder knows). Throws when it is none.</summary>
    public static Picture FromFile(byte[] bytes)
    {
        if (PackedPicture.Is(bytes))
        {
            var size = PackedPicture.Size(bytes);
            return new(bytes, size.Width, size.Height);
        }
        if (bytes.Length > 33 && bytes.AsSpan(1, 3).SequenceEqual("PNG"u8))
        {
            // One wrong byte in its size would ask for gigabytes.
            if (CheckSum(bytes.AsSpan(12, 17)) != (uint)ReadBigEndian(bytes, 29)) throw new InvalidDataException("its head is damaged");
            return new(bytes, ReadBigEndian(bytes, 16), ReadBigEndian(bytes, 20));
        }
        if (PhotographSize(bytes) is { } seen) return new(bytes, seen.Width, seen.Height);
        var (width, height, found) = DecodeAny(bytes);
        return new(width, height, found);
    }

    /// <summary>Whether all of it can be shown. Takes as long as showing it.</summary>
    public static bool IsWhole(byte[] bytes)
    {
        try
        {
            var head = FromFile(bytes);
            var (width, height, _) = DecodeAny(bytes);
            return (width, height) == (head.Width, head.Height);
        }
        catch (InvalidDataException) { return false; }
    }

    /// <summary>JPEG files tell their size in one of their first parts.</summary>
    static (int Width, int Height)? PhotographSize(ReadOnlySpan<byte> bytes)
    {
        if (!bytes.StartsWith<byte>([0xFF, 0xD8])) return null;
        for (var part = 2; part + 8 < bytes.Length && bytes[part] == 0xFF; part += 2 + Short(bytes, part + 2))
            if (bytes[part + 1] is >= 0xC0 and <= 0xC2)
                return (Short(bytes, part + 7), Short(bytes, part + 5)) is var (width, height) && width > 0 && height > 0 && (long)width * height <= 64 << 20 ? (width, height) : null;
        return null;
        static int Short(ReadOnlySpan<byte> bytes, int at) => bytes[at] << 8 | bytes[at + 1];
    }

    /// <summary>The check sum that PNG files carry behind each of their parts.</summary>
    static uint CheckSum(ReadOnlySpan<byte> part)
    {
        var sum = ~0u;
        foreach (var next in part)
        {
            sum ^= next;
            for (var bit = 0; bit < 8; bit++) sum = sum >> 1 ^ (0xEDB88320 & 0 - (sum & 1));
        }
        return ~sum;
    }

    static int ReadBigEndian(byte[] bytes, int at) => System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(at));

    uint[] Decode()
    {
        try
        {
            var (width, height, found) = DecodeAny(file!);
            if (width == Width && height == Height) return found;
            throw new InvalidDataException("its size is not what its head says");
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"Picture {Name} is broken: {fault.Message}");
            return pixels = new uint[Width * Height];
        }
    }

    static unsafe (int, int, uint[]) DecodeAny(byte[] bytes)
    {
        if (PackedPicture.Is(bytes)) return PackedPicture.Read(bytes);
        var kind = bytes.Length > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8 ? ".jpg"u8 : ".png"u8;
        fixed (byte* start = bytes)
        fixed (byte* ending = kind)
        {
            var image = Raylib.LoadImageFromMemory((sbyte*)ending, start, bytes.Length);
            if (image.Data == null) throw new InvalidDataException("it can't be decoded");
            try
            {
                Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
                var result = new uint[image.Width * image.Height];
                for (var y = 0; y < image.Height; y++)
                    new ReadOnlySpan<uint>((uint*)image.Data + y * image.Width, image.Width).CopyTo(result.AsSpan((image.Height - 1 - y) * image.Width));
                return (image.Width, image.Height, result);
            }
            finally
            {
                Raylib.UnloadImage(image);
            }
        }
    }

    /// <summary>A normal PNG file, top row first.</summary>
    public unsafe byte[] ToPng()
    {
        var flipped = new uint[Width * Height];
        for (var y = 0; y < Height; y++) Pixels.AsSpan(y * Width, Width).CopyTo(flipped.AsSpan((Height - 1 - y) * Width));
        fixed (uint* start = flipped)
        {
            var image = new Raylib_cs.Image { Data = start, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var size = 0;
            fixed (byte* ending = ".png"u8)
            {
                var bytes = (byte*)Raylib.ExportImageToMemory(image, (sbyte*)ending, &size);
                var result = new ReadOnlySpan<byte>(bytes, size).ToArray();
                Raylib.MemFree(bytes);
                return result;
            }
        }
    }
}
