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
    }
}
