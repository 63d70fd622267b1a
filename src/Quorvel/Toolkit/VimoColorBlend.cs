namespace Quorvel;

/// <summary>Ways to mix two colours.</summary>
public static partial class VimoColorBlend
{
    /// <summary>Another hue (from 0 to 1) for hair and cloth. A fix is a threshold, a factor and an offset: pale colours are made
    /// fuller below the first threshold, bright ones darker above the second.</summary>
    public static Color ReplaceHue(Color color, float hue, Vector3 saturationFix = default, Vector3? lightFix = null)
    {
        var value = Math.Max(color.R, Math.Max(color.G, color.B));
        var saturation = value == 0 ? 0 : 1 - Math.Min(color.R, Math.Min(color.G, color.B)) / value;
        if (saturation < saturationFix.X) saturation = saturationFix.Z + saturationFix.Y * saturation;
        if (lightFix is { } light && value > light.X) value = light.Z + light.Y * value;
        return new(Channel(5), Channel(3), Channel(1));

        // Each colour is full for a third of the circle, and rises and falls for a sixth beside it.
        float Channel(int start)
        {
            var at = (start + hue * 6) % 6;
            return value * (1 - saturation * Math.Clamp(Math.Min(at, 4 - at), 0, 1));
        }
    }
}
