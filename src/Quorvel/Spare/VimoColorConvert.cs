namespace Quorvel;

/// <summary>Hue as a part of the circle, how full a colour is, and how light: each from 0 to 1.</summary>
public static class VimoColorConvert
{
    public static Color Hsl2Rgb(Vector3 hsl) => Hsl2Rgb(hsl.X, hsl.Y, hsl.Z);

    public static Color Hsl2Rgb(float hue, float saturation, float lightness)
    {
        var half = saturation * Math.Min(lightness, 1 - lightness);
        return new(Channel(0), Channel(8), Channel(4));

        // Each channel is full for a third of the circle, a third of it away from the others.
        float Channel(int start)
        {
            var at = (start + hue * 12) % 12;
            return lightness - half * Math.Clamp(Math.Min(at - 3, 9 - at), -1, 1);
        }
    }

    public static Vector3 Rgb2Hsl(Color color)
    {
        var (high, low) = (Math.Max(color.R, Math.Max(color.G, color.B)), Math.Min(color.R, Math.Min(color.G, color.B)));
        var (span, lightness) = (high - low, (high + low) / 2);
        if (span == 0) return new(0, 0, lightness);
        var sixths = high == color.R ? (color.G - color.B) / span : high == color.G ? (color.B - color.R) / span + 2 : (color.R - color.G) / span + 4;
        return new((sixths / 6 + 1) % 1, span / (lightness < 0.5f ? high + low : 2 - high - low), lightness);
    }
}
