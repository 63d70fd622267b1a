/*
 * Blends two colours by product or by hue; methods taking just two colours fit BlendAlgorithm,
 * which VimoTexture runs on each pixel.
 */
namespace Quorvel;

public static partial class VimoColorBlend
{
    public delegate Color BlendAlgorithm(Color a, Color b);

    public static Color Multiply(Color colorA, Color colorB) => colorA * colorB;
    public static Color Multiply_NoAlpha(Color colorA, Color colorB) => (colorA * colorB).WithAlpha(colorA.A);

    /// <summary>The first colour with the hue of the second.</summary>
    public static Color ReplaceHue(Color colorA, Color colorB) => ReplaceHue(colorA, VimoColorConvert.Rgb2Hsl(colorB).X);
    /// <summary>
    /// A grey colorB has hue 0 in Rgb2Hsl, so the result turns towards red.
    /// </summary>
    public static Color ReplaceHue(Color colorA, Color colorB, Vector3 saturationFix, Vector3 lightFix) =>
        ReplaceHue(colorA, VimoColorConvert.Rgb2Hsl(colorB).X, saturationFix, lightFix);
}
