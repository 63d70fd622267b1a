using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The colours of a girl who is as small as a sign.</summary>
readonly record struct Child(SKColor Skin, SKColor Hair);

/// <summary>Colours and brows that the character creator offers, in the order of the stored numbers.</summary>
public static class Face
{
    public static readonly SKColor[] Skins =
        [new(255, 240, 232), new(255, 229, 213), new(252, 213, 188), new(236, 182, 151), new(229, 167, 136), new(206, 127, 88), new(146, 84, 53), new(103, 69, 56)];

    /// <summary>Skin as it is painted. As light as on a body, which has its own shadows, the fair ones would look ill.</summary>
    public static SKColor Painted(int skin) =>
        Skins[skin].Mix(skin < 3 ? new SKColor(0xFFFFC9A0) : new SKColor(0xFF9A5430), skin switch { < 3 => 0.35f, > 5 => 0.4f, _ => 0 });

    /// <summary>One child with each skin, and with hair that goes well with it.</summary>
    internal static readonly Child[] Children =
        [.. ((uint[])[0xFF4A3A52, 0xFF8A5540, 0xFFE2A544, 0xFFA5572E, 0xFF3F2F45, 0xFF5A3028, 0xFF2E2030, 0xFF2C1B22]).Select((hair, skin) => new Child(Painted(skin), new(hair)))];

    /// <summary>A picture for each skin, with its number at the end: the game takes that of the player's girl.</summary>
    internal static void InEachSkin(this Output to, string path, Func<Child, SKBitmap> draw)
    {
        for (var skin = 0; skin < Children.Length; skin++) to.Png($"{path}_{skin}", draw(Children[skin]));
    }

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
