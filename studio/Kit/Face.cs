using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>Colours and brows that the character creator offers, in the order of the stored numbers.</summary>
public static class Face
{
    public static readonly SKColor[] Skins =
        [new(255, 240, 232), new(255, 229, 213), new(252, 213, 188), new(236, 182, 151), new(229, 167, 136), new(206, 127, 88), new(146, 84, 53), new(103, 69, 56)];

    /// <summary>The lower, lighter half of each iris.</summary>
    public static readonly SKColor[] Irises =
    [
        new(0xFF57B8E8), new(0xFF3F7FD9), new(0xFF4FBF8B), new(0xFF8FBF4A), new(0xFFB07A45), new(0xFF7A4A2E),
        new(0xFF8E7BE0), new(0xFFB36AD0), new(0xFF8A9BB5), new(0xFFE0A53C), new(0xFF2FB5AE), new(0xFFE0719A),
    ];

    /// <summary>Eight forms, each in a dark and a light shade: thickness, arch, and how much higher the outer end lies.</summary>
    static readonly (float Thick, float Arch, float Lift)[] brows =
        [(1, 1, 0), (0.6f, 1, 0), (1.45f, 0.8f, 0), (1, 0.25f, 0), (1, 1.7f, 0.1f), (1, 0.7f, 0.55f), (0.9f, 1, -0.45f), (1.2f, 1.3f, 0.35f)];

    public const int BrowCount = 16;

    public static SKColor BrowColour(int index) => index % 2 == 0 ? new SKColor(0xFF6E3B25) : new SKColor(0xFFB07A4C);

    /// <summary>The brow over the eye on the right of the picture, its middle at 0, 0; 100 units wide.</summary>
    public static SKPath Brow(int index)
    {
        var (thick, arch, lift) = brows[index / 2];
        var (half, end) = (thick * 7, 6 - lift * 18);
        return Shape.Path(
            $"M-46 {-half * 0.9f} C-22 {-14 * arch - half} 14 {-18 * arch - half + end * 0.4f} 50 {4 + end} C18 {-12 * arch + half * 0.5f + end * 0.4f} -18 {-8 * arch + half} -45 {1 + half} C-53 {half * 0.8f} -53 {-half * 0.5f} -46 {-half * 0.9f} Z").Grow(1.5f);
    }
}
