using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>What is seen through a window. By day each room has a sky of its own; evenings and nights are the same for all, as in the town.</summary>
sealed record Outside(string Name, SKColor Above, SKColor Below, SKColor Clouds, SKColor Sun)
{
    public static readonly Outside[] Hours =
    [
        new("", default, default, Palette.White, new(0xFFFFF0B0)),
        new("_evening", new(0xFF9C84E2), new(0xFFFFB07C), new(0xFFFFC2C4), new(0xFFFFC15E)),
        new("_night", new(0xFF22246C), new(0xFF5A4CA6), new(0xFF4E4C9C), new(0xFFFFF3CE)),
    ];

    public bool IsDay => Name == "";
    public bool IsNight => Name == "_night";

    /// <summary>A pane of sky between two heights, of the hour's colours or by day of the room's.</summary>
    public Stuff Sky(SKColor above, SKColor below, float low, float high, float glow)
    {
        Vector3 upper = Stuff.Linear(IsDay ? above : Above), lower = Stuff.Linear(IsDay ? below : Below);
        return new Stuff((lower + upper) / 2, 0, 1, IsNight ? 0 : glow) { Paint = at => Vector3.Lerp(lower, upper, Math.Clamp((at.Y - low) / (high - low), 0, 1)) };
    }
}
