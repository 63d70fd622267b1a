using System.Buffers.Binary;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

static class Icon
{
    /// <summary>The program's picture in the window bar: 256 pixels, clear even at 32.</summary>
    [Makes("title/icon")]
    static void Make(Output to)
    {
        var icon = new Toy();
        icon.At(0, 0, -30).Cushion(Shape.Box(-62, -62, 124, 124, 34), 8, 8, Mascots.Rim, 120);
        icon.At(0, 0, -20).Cushion(Shape.Box(-55, -55, 110, 110, 28), 6, 6, Mascots.Bright(0xFFFF5C96), 120);
        icon.Ribbon(17, 0, Stuff.Plastic(new(0xFFB5E4FF)), Mascots.Bright(0xFF45BDFF), new(-52, -12, -7), new(-40, -40, -6), new(-4, -46, -5), new(34, -38, -5), new(44, -12, -4), new(20, 4, -4));
        icon.At(1, 7, 12, lean: 12, size: 0.86f).Mascot();
        using var picture = Take(icon, 64, 256, 128);
        to.Png("UI/icon", picture);
        Windows(picture);
        // A Mac's icons stand further apart.
        using var large = Take(icon, 77, 1024, 64);
        Mac(large);
    }

    static SKBitmap Take(Toy icon, float half, int size, int samples) =>
        Photo.Take(icon, new Lens(default, 0, 0, 500), Lights.Day, new SKRect(-half, half, half, -half), size / half / 2, samples);

    static byte[] Png(SKBitmap picture, int size)
    {
        using var smaller = picture.Resize(new SKImageInfo(size, size), Effects.Smooth);
        return Packing.Png(smaller);
    }

    static string Beside(string file) => Path.Combine(Output.Home, "src", "Game", file);

    /// <summary>The program's picture beside its name in the folders of Windows: one file with a picture for each size.</summary>
    static void Windows(SKBitmap picture)
    {
        int[] sizes = [256, 64, 48, 32, 16];
        var pictures = sizes.Select(size => Png(picture, size)).ToList();
        using var file = new BinaryWriter(File.Create(Beside("icon.ico")));
        foreach (var word in (ReadOnlySpan<ushort>)[0, 1, (ushort)sizes.Length]) file.Write(word);
        var start = 6 + 16 * sizes.Length;
        for (var i = 0; i < sizes.Length; i++)
        {
            // 256 is written as 0; then neither palette nor more than one plane, 32 bits a pixel.
            file.Write([(byte)sizes[i], (byte)sizes[i], 0, 0, 1, 0, 32, 0]);
            file.Write(pictures[i].Length);
            file.Write(start);
            start += pictures[i].Length;
        }
        foreach (var png in pictures) file.Write(png);
    }

    /// <summary>The program's picture for the folders of a Mac: name, length and picture, size by size. Where the screen is twice as fine, other
    /// names hold the same sizes.</summary>
    static void Mac(SKBitmap picture)
    {
        (string Name, int Size)[] kinds = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic13", 256), ("ic08", 256), ("ic14", 512), ("ic09", 512), ("ic10", 1024)];
        var parts = kinds.SelectMany(kind => Part(kind.Name, Png(picture, kind.Size))).ToArray();
        File.WriteAllBytes(Beside("icon.icns"), Part("icns", parts));

        static byte[] Part(string name, byte[] inside)
        {
            var length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, 8 + inside.Length);
            return [.. System.Text.Encoding.ASCII.GetBytes(name), .. length, .. inside];
        }
    }
}
