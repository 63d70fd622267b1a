using SkiaSharp;

namespace Studio.Toys;

/// <summary>What a toy's surface is made of. Colours are linear light inside, so that light adds up as it does in nature.</summary>
public sealed record Stuff(Vector3 Colour, float Shine = 0.02f, float Roughness = 0.35f, float Glow = 0)
{
    /// <summary>How it glows when lamps are lit.</summary>
    public float ByNight { get; init; }

    /// <summary>Changes the colour from place to place (world position in, linear colour out).</summary>
    public Func<Vector3, Vector3>? Paint { get; init; }

    /// <summary>A picture on it: texture coordinates in, linear colour out. Where the colour's last number is below a half there is a hole.</summary>
    public Func<Vector2, Vector4>? Print { get; init; }

    /// <summary>Never seen itself: only darkens what lies under it, as a shadow in the finished sprite.</summary>
    public bool OnlyShadow { get; init; }

    public Vector3 ColourAt(Vector3 place, Vector2 uv) => Print is { } print ? print(uv).AsVector3() * Colour : Paint?.Invoke(place) ?? Colour;

    public static Stuff Matt(SKColor colour) => new(Linear(colour), 0);
    public static Stuff Plastic(SKColor colour) => new(Linear(colour), 0.035f, 0.2f);
    public static Stuff Glossy(SKColor colour) => new(Linear(colour), 0.07f, 0.05f);
    public static Stuff Metal(SKColor colour) => new(Linear(colour), 0.3f, 0.2f);
    public static Stuff Light(SKColor colour, float strength) => new(Linear(colour), 0, 1, strength);

    public static Vector3 Linear(SKColor colour) => new(Decode[colour.Red], Decode[colour.Green], Decode[colour.Blue]);

    static readonly float[] Decode = [.. Enumerable.Range(0, 256).Select(step => step / 255f)
        .Select(v => v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f))];
}
