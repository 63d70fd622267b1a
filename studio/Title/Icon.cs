using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

static class Icon
{
    /// The program's picture in the window bar: 256 pixels, clear even at 32.
    [Makes("title/icon")]
    static void Make(Output to)
    {
        var icon = new Toy();
        icon.At(0, 0, -30).Cushion(Shape.Box(-62, -62, 124, 124, 34), 8, 8, Mascots.Rim, 120);
        icon.At(0, 0, -20).Cushion(Shape.Box(-55, -55, 110, 110, 28), 6, 6, Mascots.Bright(0xFFFF5C96), 120);
        icon.Ribbon(17, 0, Stuff.Plastic(new(0xFFB5E4FF)), Mascots.Bright(0xFF45BDFF), new(-52, -12, -7), new(-40, -40, -6), new(-4, -46, -5), new(34, -38, -5), new(44, -12, -4), new(20, 4, -4));
        icon.At(1, 7, 12, lean: 12, size: 0.86f).Mascot();
        using var picture = Photo.Take(icon, new Lens(default, 0, 0, 500), Lights.Day, new SKRect(-64, 64, 64, -64), 2, 128);
        to.Png("UI/icon", picture);
        Windows(picture);
    }

    /// The same beside the program's name in the folders of Windows: one file with a picture for each size.
    static void Windows(SKBitmap picture)
    {
        int[] sizes = [256, 64, 48, 32, 16];
        var pictures = sizes.Select(size => Packing.Png(picture.Resize(new SKImageInfo(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)))).ToList();
        using var file = new BinaryWriter(File.Create(Path.Combine(Output.Home, "src", "Game", "icon.ico")));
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
}
