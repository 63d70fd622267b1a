namespace Quorvel;

/// <summary>How a picture is to be kept. Here all have eight bits for each of red, green, blue and cover; one without cover hides what is
/// behind.</summary>
public enum TextureFormat { Alpha8, RGB24, RGB565, RGBA32, ARGB32, RGBAHalf, RGBAFloat }

/// <summary>Makes pictures of one colour, and paints on pictures.</summary>
public static class VimoTexture
{
    /// <summary>One colour all over. Null for formats that can't be painted.</summary>
    public static Picture? CreateColor32Texture(int width, int height, TextureFormat format, uint color32) =>
        Create(nameof(CreateColor32Texture), width, height, format, Color.Unpack(color32), TextureFormat.ARGB32);

    public static Picture? CreateColorTexture(int width, int height, TextureFormat format, Color color) =>
        Create(nameof(CreateColorTexture), width, height, format, format switch
        {
            TextureFormat.Alpha8 => Color.White.WithAlpha(color.A),
            TextureFormat.RGB24 => color.WithAlpha(1),
            _ => color,
        }, TextureFormat.Alpha8, TextureFormat.RGB24, TextureFormat.ARGB32);

    static Picture? Create(string caller, int width, int height, TextureFormat format, Color color, params ReadOnlySpan<TextureFormat> known)
    {
        if (known.Contains(format)) return new(width, height, color);
        Log.Error($"VimoTexture->{caller}: texture format [{format}] NOT supported.");
        return null;
    }

    /// <summary>Mixes a colour into every pixel. After the last mixing the caller sends the picture on by its Apply.</summary>
    public static void BlendTextureColor(Picture texture, Color color, VimoColorBlend.BlendAlgorithm blendFunc, float mixingFactor = 1)
    {
        foreach (ref var pixel in texture.Pixels.AsSpan())
        {
            var mixed = blendFunc(Color.Unpack(pixel), color);
            pixel = new Color(mixed.R * mixingFactor, mixed.G * mixingFactor, mixed.B * mixingFactor, mixed.A).Packed;
        }
    }

    public static void BlendTextureColorHSL(Picture texture, Vector3 hsl, VimoColorBlend.BlendAlgorithm blendFunc, float mixingFactor = 1) =>
        BlendTextureColor(texture, VimoColorConvert.Hsl2Rgb(hsl), blendFunc, mixingFactor);
}
