using SkiaSharp;

namespace Studio.Brush;

/// <summary>Makes picture files small without a visible change.</summary>
public static class Packing
{
    public static byte[] Png(SKBitmap picture)
    {
        using var straight = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var drawn = picture.PeekPixels()!;
        drawn.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        Calm(straight.GetPixelSpan());
        using var ready = straight.PeekPixels()!;
        using var data = ready.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9))!;
        return data.ToArray();
    }

    /// <summary>A nearly transparent pixel could have many colours that all look the same, and gets a random one of them.
    /// Where its neighbour's colour, or at the edge of a shadow plum, looks the same it takes that: such files halve.</summary>
    static void Calm(Span<byte> pixels)
    {
        ReadOnlySpan<byte> plum = [Palette.Plum.Red, Palette.Plum.Green, Palette.Plum.Blue];
        for (var i = 4; i < pixels.Length; i += 4)
        {
            int cover = pixels[i + 3];
            if (cover is 0 or 255) continue;
            var pixel = pixels.Slice(i, 3);
            var other = pixels[i - 1] == 0 ? plum : pixels.Slice(i - 4, 3);
            if (Alike(pixel, other, cover)) other.CopyTo(pixel);
        }
    }

    static bool Alike(ReadOnlySpan<byte> pixel, ReadOnlySpan<byte> other, int cover)
    {
        for (var channel = 0; channel < 3; channel++)
            if (Math.Abs(pixel[channel] - other[channel]) * cover > 255) return false;
        return true;
    }
}
