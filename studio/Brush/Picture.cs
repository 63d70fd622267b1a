using SkiaSharp;

namespace Studio.Brush;

public static class Picture
{
    /// Two pixels for each canvas unit.
    public const int Scale = 2;

    /// A transparent picture of the given size in canvas units. Trimmed, it is cut to what was drawn.
    public static SKBitmap Draw(float width, float height, Action<SKCanvas> draw, bool trim = false)
    {
        var picture = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(width * Scale), (int)MathF.Ceiling(height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            canvas.Scale(Scale);
            draw(canvas);
        }
        return trim ? Trim(picture) : picture;
    }

    /// Cuts transparent surroundings off.
    public static SKBitmap Trim(SKBitmap picture)
    {
        int left = picture.Width, top = picture.Height, right = 0, bottom = 0;
        var pixels = picture.GetPixelSpan();
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
            {
                if (pixels[y * picture.RowBytes + x * 4 + 3] < 2) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y + 1));
            }
        if (right == 0) throw new InvalidOperationException("Nothing was drawn.");

        using var part = new SKBitmap();
        picture.ExtractSubset(part, new(left, top, right, bottom));
        return part.Copy();
    }
}
