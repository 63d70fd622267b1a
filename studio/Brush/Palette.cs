using SkiaSharp;

namespace Studio.Brush;

/// <summary>The family's colours, and the two ways to shade them: everything lighter turns to warm white,
/// everything darker to a deeper neighbour (green to blue, yellow to orange). One common dark would make mud.</summary>
public static class Palette
{
    public static readonly SKColor
        Pink = new(0xFFFF5C93), Violet = new(0xFF9B6CF3), Sky = new(0xFF3FB2F7), Green = new(0xFF62CB3D),
        Sun = new(0xFFFFC62E), Gold = new(0xFFFFB01F), Teal = new(0xFF1FC2B7), Coral = new(0xFFFF8059), Red = new(0xFFFF5A5F),
        Ink = new(0xFF5A2A4E), SoftInk = new(0xFF9A6F86), Plum = new(0xFF5B1A52), Night = new(0xFF5B2AA8),
        Cream = new(0xFFFFF8EC), DeepCream = new(0xFFFFEFD8), Grey = new(0xFFDCD0CB),
        WarmWhite = new(0xFFFFFCEE), White = new(0xFFFFFFFF),
        Silver = new(0xFFC9CEDF), Bronze = new(0xFFE09A62), Wood = new(0xFFE8B274), Steel = new(0xFFB9A7D6);

    public static SKColor Of(Engine.Color colour) => new((byte)(colour.R * 255), (byte)(colour.G * 255), (byte)(colour.B * 255));

    public static SKColor Lighter(this SKColor colour, float amount) => colour.Mix(WarmWhite, amount);

    public static SKColor Darker(this SKColor colour, float amount)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        var turn = hue is > 70 and < 280 ? MathF.Sin(MathF.PI * (hue - 70) / 210) : -MathF.Sin(MathF.PI * ((hue + 80) % 360) / 150);
        var deep = SKColor.FromHsv((hue + 22 * turn + 360) % 360, MathF.Min(100, saturation * 1.15f + 8), value * 0.34f);
        return colour.Mix(deep, amount);
    }

    /// <summary>Amount 0 is this colour, 1 the other.</summary>
    public static SKColor Mix(this SKColor colour, SKColor other, float amount)
    {
        byte Between(byte a, byte b) => (byte)MathF.Round(a + (b - a) * amount);
        return new(Between(colour.Red, other.Red), Between(colour.Green, other.Green), Between(colour.Blue, other.Blue), Between(colour.Alpha, other.Alpha));
    }

    /// <summary>How much of the colour covers what lies below: 0 nothing, 1 all.</summary>
    public static SKColor Fade(this SKColor colour, float cover) => colour.WithAlpha((byte)MathF.Round(255 * Math.Clamp(cover, 0, 1)));
}
