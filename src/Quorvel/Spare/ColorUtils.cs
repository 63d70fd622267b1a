/*
 * Converts colours between channels from 0 to 1, whole numbers from 0 to 255, hex text, HSV and
 * greys. HSV, hue and Opposite work on the whole numbers from R, G, B and A, while the greys weigh
 * the fractions and cut only at the end.
 */
using System.Globalization;

namespace Quorvel;

/// <summary>Channels as whole numbers are cut, not rounded: the greys and hues of the game count on it.</summary>
public static partial class ColorUtils
{
    public static int R(this Color col) => (int)(col.R * 255);
    public static int G(this Color col) => (int)(col.G * 255);
    public static int B(this Color col) => (int)(col.B * 255);
    public static int A(this Color col) => (int)(col.A * 255);

    /// <summary>
    /// Takes RRGGBB or RRGGBBAA without a leading sign; without the last pair the colour is opaque.
    /// "FF8000" gives 1, 128/255 and 0. Other characters make Parse throw.
    /// </summary>
    public static Color HexToColor(string hex)
    {
        float Pair(int at) => byte.Parse(hex.Substring(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
        return new(Pair(0), Pair(2), Pair(4), hex.Length > 6 ? Pair(6) : 1);
    }

    /// <summary>Paints a whole picture in one colour. The caller applies the change.</summary>
    public static void SetTextureColor(Picture texture, Color color) => texture.Pixels.AsSpan().Fill(color.Packed);

    public static void ColorToHSV(Color color, out double hue, out double saturation, out double value)
    {
        int max = Math.Max(color.R(), Math.Max(color.G(), color.B())), min = Math.Min(color.R(), Math.Min(color.G(), color.B()));
        hue = GetHue(color);
        // Black has a max of 0 and would divide by zero.
        saturation = max == 0 ? 0 : 1d - (double)min / max;
        value = max / 255d;
    }

    /// <summary>Degrees; pure red is 360, greys are 0.</summary>
    public static float GetHue(this Color c)
    {
        int r = c.R(), g = c.G(), b = c.B();
        int max = (byte)Math.Max(r, Math.Max(g, b)), min = (byte)Math.Min(r, Math.Min(g, b));
        if (max == min) return 0;
        float range = max - min, red = (max - r) / range, green = (max - g) / range, blue = (max - b) / range;
        // Each strongest channel has its own base. Pure green gives 2 + 1 - 1 = 2, so 120 degrees.
        // For 255, 128, 0 the red case gives about 390, which the next line brings down to 30.
        var hue = 60 * (b == max ? 4 + green - red : g == max ? 2 + red - blue : 6 + blue - green);
        return hue > 360 ? hue - 360 : hue;
    }

    /// <summary>
    /// Squeezes brightness into 0.42 to 0.72, so black turns mid-grey; RGB2GRAYBlack gives 0.175 to
    /// 0.325. Both keep alpha.
    /// </summary>
    public static Color RGB2GRAY(this Color c) => Grey(c, 0.3f * Light(c) + 0.6f * 0.7f);
    public static Color RGB2GRAYBlack(this Color c) => Grey(c, (0.3f * Light(c) + 0.35f) * 0.5f);
    public static Color Opposite(this Color c) => FromArgb(c.A(), 255 - c.R(), 255 - c.G(), 255 - c.B());

    static float Light(Color c) => 0.3f * c.R + 0.59f * c.G + 0.11f * c.B;
    static Color Grey(Color c, float grey) => FromArgb(c.A(), (int)(grey * 255), (int)(grey * 255), (int)(grey * 255));
}

public static class ColorExtensions
{
    public static string ToHex(this Color color, bool alpha = false) => ColorUtils.ColorToHex(color, alpha);
}
