using SkiaSharp;

namespace Studio.Portraits;

/// <summary>How the hair frames the forehead.</summary>
enum Front { Parted, Swept, Fringe, Back, Wisps, Curls, Short }

/// <summary>What is seen of the hair behind and beside the head.</summary>
enum Rear { None, Tail, HighTail, Long, Waves, Bob, Bun, TwoBuns, Bunches, Braids, Plait, Afro, Puffs, CurlyLong, Scarf }

enum Smile { Closed, Open, Grin, Cheeky }

enum Dress { Leotard, HighNeck, VNeck, Jacket, Shirt, Hoodie, Blazer, Singlet }

[Flags]
enum Extra
{
    None = 0, Bow = 1, Band = 2, Flower = 4, Star = 8, Clips = 16, Freckles = 32, Glasses = 64, Studs = 128, Hoops = 256, Whistle = 512, Beads = 1024,
    Grown = 2048, Boy = 4096, Lipstick = 8192, Beauty = 16384,
}

/// <summary>Everything that tells one head from another. Skin and iris are numbers of the character creator.</summary>
sealed record Person(int Skin, SKColor Hair, Front Front, Rear Rear, int Iris, Smile Smile, Dress Dress, SKColor Cloth, SKColor Trim, Extra Extra = Extra.None, float Tilt = 0, float Round = 1, float Eyes = 1)
{
    public static readonly SKColor
        Black = new(0xFF3A2F45), Brown = new(0xFF7B4428), DarkBrown = new(0xFF4F2E2A), Chestnut = new(0xFFA5572E), Honey = new(0xFFC98645), Blonde = new(0xFFF2C35E),
        Pale = new(0xFFFBE3A6), Ginger = new(0xFFEB7F34), Copper = new(0xFFC94A2B), Lilac = new(0xFFB58AE6);
}
