using Quorvel;

namespace Game;

public static class VimoColorBlend
{
    /// Another hue (from 0 to 1) for hair and cloth. A fix is a threshold, a factor and an offset: pale colours are made
    /// fuller below the first threshold, bright ones darker above the second.
    public static Color ReplaceHue(Color color, float hue, Vector3 saturationFix = default, Vector3? lightFix = null)
    {
        ColorUtils.ColorToHSV(color, out _, out var saturation, out var value);
        if (saturation < saturationFix.X) saturation = saturationFix.Z + saturationFix.Y * saturation;
        if (lightFix is { } light && value > light.X) value = light.Z + light.Y * value;
        return ColorUtils.ColorFromHSV(hue * 360, saturation, value);
    }
}
