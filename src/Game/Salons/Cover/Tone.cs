namespace Game;

/// <summary>A colour as the eye counts it: how light it is, how strong, and its place in the rainbow, in degrees.</summary>
public readonly record struct Tone(float Light, float Strength, float Hue)
{
    /// <summary>The colour for the screen. Where it can't show one so strong, it is as strong as it can be.</summary>
    public Color Color
    {
        get
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Hue));
            for (var strength = Strength; ; strength -= 0.005f)
            {
                var light = Mixed(Light, Math.Max(strength, 0) * cos, Math.Max(strength, 0) * sin);
                if (strength > 0 && (Math.Min(light.X, Math.Min(light.Y, light.Z)) < -0.001f || Math.Max(light.X, Math.Max(light.Y, light.Z)) > 1.001f)) continue;
                return new(Shown(light.X), Shown(light.Y), Shown(light.Z));
            }
        }
    }

    public static Tone Of(Color color)
    {
        var (r, g, b) = (Lit(color.R), Lit(color.G), Lit(color.B));
        var l = MathF.Cbrt(0.4122215f * r + 0.5363325f * g + 0.0514460f * b);
        var m = MathF.Cbrt(0.2119035f * r + 0.6806995f * g + 0.1073970f * b);
        var s = MathF.Cbrt(0.0883025f * r + 0.2817188f * g + 0.6299787f * b);
        var (x, y) = (1.9779985f * l - 2.4285922f * m + 0.4505937f * s, 0.0259040f * l + 0.7827718f * m - 0.8086758f * s);
        return new(0.2104543f * l + 0.7936178f * m - 0.0040720f * s, MathF.Sqrt(x * x + y * y), (float.RadiansToDegrees(MathF.Atan2(y, x)) + 360) % 360);
    }

    static Vector3 Mixed(float light, float x, float y)
    {
        static float Cube(float value) => value * value * value;
        var l = Cube(light + 0.3963378f * x + 0.2158038f * y);
        var m = Cube(light - 0.1055613f * x - 0.0638542f * y);
        var s = Cube(light - 0.0894842f * x - 1.2914855f * y);
        return new(4.0767417f * l - 3.3077116f * m + 0.2309699f * s, -1.2684380f * l + 2.6097574f * m - 0.3413194f * s, -0.0041961f * l - 0.7034186f * m + 1.7076147f * s);
    }

    static float Lit(float shown) => shown <= 0.04045f ? shown / 12.92f : MathF.Pow((shown + 0.055f) / 1.055f, 2.4f);
    static float Shown(float lit) => Math.Clamp(lit <= 0.0031308f ? lit * 12.92f : 1.055f * MathF.Pow(lit, 1 / 2.4f) - 0.055f, 0, 1);

    /// <summary>How far two hues are apart, the short way round.</summary>
    public static float Apart(float one, float other) => MathF.Abs(MathF.IEEERemainder(one - other, 360));
}
