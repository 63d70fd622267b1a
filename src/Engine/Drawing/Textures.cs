/*
 * Makes small white pictures once, for all to share; the soft ones come from a function that Paint
 * asks for each pixel's cover.
 */
namespace Engine;

/// <summary>Pictures that everything may use.</summary>
public static class Textures
{
    public static readonly Picture White = new(1, 1, Color.White) { Name = "white" };

    internal static readonly Picture Clear = new(1, 1) { Name = "clear" };

    /// <summary>Soft and round.</summary>
    public static readonly Picture Dot = Paint(64, 64, (x, y) => Math.Clamp(1 - MathF.Sqrt(x * x + y * y), 0, 1));

    /// <summary>Solid along its middle, soft to both sides.</summary>
    internal static readonly Picture Streak = Paint(4, 32, (_, y) => 1 - y * y);

    static Picture Paint(int width, int height, Func<float, float, float> cover)
    {
        var picture = new Picture(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Asks at the pixel's centre, within -1 to 1: of 64 columns the first lies at
                // -0.984.
                var c = cover((x + 0.5f) / width * 2 - 1, (y + 0.5f) / height * 2 - 1);
                // Eases both ends so that no edge shows: 0.25 becomes 0.156, 0.5 stays. Cover must
                // lie in 0 to 1.
                picture[x, y] = Color.White.WithAlpha(c * c * (3 - 2 * c)).Packed;
            }
        return picture;
    }
}
