/*
 * Holds a colour as floats and turns it from and into bytes, hex text and a packed number. Only
 * Packed clamps, so mixing and multiplying may leave the range 0 to 1 on the way.
 */
using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and cover, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    /// <summary>
    /// Clear is white without cover, so a Lerp between White and Clear changes only the alpha.
    /// </summary>
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    /// <summary>"#F0408F" or "#F0408F80".</summary>
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        var value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        // Six digits lack the alpha, so they move up a byte and 255 fills the gap: F0408F becomes
        // F0408FFF, opaque.
        if (digits.Length == 6) value = value << 8 | 255;
        return FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Bytes in the order r, g, b, a as a little-endian number: the order of the pixels.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;
    public static Color Unpack(uint packed) => FromBytes((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
    /// <summary>
    /// The cast cuts off, so half is added to round: 0.5 gives 128.
    /// </summary>
    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public static Color Lerp(Color a, Color b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public Vector4 Vector => new(R, G, B, A);
}
