using SkiaSharp;

namespace Studio.Brush;

public static class Picture
{
    /// <summary>Two pixels for each canvas unit.</summary>
    public const int Scale = 2;

    /// <summary>A transparent picture of the given size in canvas units. Trimmed, it is cut to what was drawn.</summary>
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

    /// <summary>A picture drawn round its middle, the point 0, 0. It is cut by the same amount on opposite sides, so the middle stays the middle:
    /// a sign put on a button by its middle sits right, whatever its shadow.</summary>
    public static SKBitmap Centred(float size, Action<SKCanvas> draw) => Centred(size, size, draw);

    public static SKBitmap Centred(float width, float height, Action<SKCanvas> draw)
    {
        using var whole = Draw(width, height, canvas =>
        {
            canvas.Translate(width / 2, height / 2);
            draw(canvas);
        });
        var (drawn, middleX, middleY) = (Drawn(whole), whole.Width / 2, whole.Height / 2);
        var x = Math.Max(middleX - drawn.Left, drawn.Right - middleX);
        var y = Math.Max(middleY - drawn.Top, drawn.Bottom - middleY);
        return Cut(whole, new(middleX - x, middleY - y, middleX + x, middleY + y));
    }

    /// <summary>Cuts transparent surroundings off.</summary>
    public static SKBitmap Trim(SKBitmap picture) => Cut(picture, Drawn(picture));

    static SKBitmap Cut(SKBitmap picture, SKRectI to)
    {
        using var part = new SKBitmap();
        picture.ExtractSubset(part, to);
        return part.Copy();
    }

    static SKRectI Drawn(SKBitmap picture)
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
        return new(left, top, right, bottom);
    }
}
