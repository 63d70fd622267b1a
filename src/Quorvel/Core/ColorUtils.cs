/*
 * Converts colours between channels from 0 to 1, bytes, hex text, and hue, saturation and value.
 */
namespace Quorvel;

public static partial class ColorUtils
{
    /// <summary>"FF0000", without a sign in front.</summary>
    public static string ColorToHex(Color color, bool alpha) =>
        $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{(alpha ? Byte(color.A).ToString("X2") : "")}";

    /// <summary>
    /// Clamps first, so 1.2 gives 255 and not an overflowed byte; 0.5 gives 127.5 and so 128.
    /// </summary>
    static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255, MidpointRounding.ToEven);

    public static Color FromArgb(int alpha, int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, alpha / 255f);

    /// <summary>
    /// Hue is in degrees, the other two run from 0 to 1. Hue 30 at full strength lies halfway
    /// through sector 0 and gives 255, 128, 0; 360 wraps round to red.
    /// </summary>
    public static Color ColorFromHSV(double hue, double saturation, double value)
    {
        var sector = checked((int)Math.Floor(hue / 60)) % 6;
        var f = hue / 60 - Math.Floor(hue / 60);
        value *= 255;
        var v = checked((int)Math.Round(value));
        var p = checked((int)Math.Round(value * (1 - saturation)));
        var q = checked((int)Math.Round(value * (1 - f * saturation)));
        var t = checked((int)Math.Round(value * (1 - (1 - f) * saturation)));
        return sector switch
        {
            0 => FromArgb(255, v, t, p),
            1 => FromArgb(255, q, v, p),
            2 => FromArgb(255, p, v, t),
            3 => FromArgb(255, p, q, v),
            4 => FromArgb(255, t, p, v),
            _ => FromArgb(255, v, p, q),
        };
    }
}
