using Engine;
using SkiaSharp;
using Studio.People;
using Studio.Toys;

namespace Studio.Wardrobe;

/// Each thing to wear is photographed alone, as if somebody stood in it.
static class Icons
{
    const int Pixels = 260;

    public static SKBitmap Photograph(Model model, View view)
    {
        var toy = new Toy().Seat(model, Sitting.Pose.Standing(Skeleton.Bones, view.Arms));
        if (view.Single) toy.Triangles.RemoveAll(triangle => triangle.A.Place.X > 0);
        var lens = new Lens(default, view.Turn, view.Tilt, 2000);
        float left = float.MaxValue, low = left, right = -left, high = -left;
        foreach (var triangle in toy.Triangles)
            foreach (var corner in (ReadOnlySpan<Toy.Corner>)[triangle.A, triangle.B, triangle.C])
            {
                float x = Vector3.Dot(corner.Place, lens.Right), y = Vector3.Dot(corner.Place, lens.Up);
                (left, right, low, high) = (MathF.Min(left, x), MathF.Max(right, x), MathF.Min(low, y), MathF.Max(high, y));
            }
        // Square, with a little air on all sides.
        var half = MathF.Max(right - left, high - low) / 2 * 1.06f;
        float middleX = (left + right) / 2, middleY = (low + high) / 2;
        using var photo = Photo.Take(toy, lens, Lights.Day, new SKRect(middleX - half, middleY + half, middleX + half, middleY - half), Pixels / (half * 2), 28);
        return Outlined(photo);
    }

    /// A soft line round it: white things must not vanish on a light panel.
    static SKBitmap Outlined(SKBitmap photo)
    {
        var icon = new SKBitmap(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(icon);
        using var line = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 1, 1.6f, 1.6f, new SKColor(0x7A3F2A78)) };
        canvas.Clear();
        canvas.DrawBitmap(photo, 0, 0, SKSamplingOptions.Default, line);
        return icon;
    }
}

/// From where a thing looks best, how far its sleeves hang down, and whether one of a pair is enough.
sealed record View(float Turn = 24, float Tilt = 8, float Arms = 52, bool Single = false);
