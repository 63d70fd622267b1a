namespace Quorvel;

/// <summary>Takes pictures of what cameras see.</summary>
public static class VimoShot
{
    /// <summary>A part of what a camera sees, in its pixels, larger or smaller if wanted. With fixAlpha there is nothing behind what
    /// it sees, and glass stays glass. An antiAliasing above 1 smooths edges that the camera leaves rough. Null without a
    /// camera, or when the format isn't supported.</summary>
    public static Picture? CaptureScreen(Box captureRect, Camera? camera = null, float scaleFactor = 1, TextureFormat format = TextureFormat.RGB24,
        int antiAliasing = 1, bool fixAlpha = false)
    {
        if (camera == null) camera = Camera.Main;
        if (camera == null)
        {
            Log.Error("VimoShot->CaptureScreenshot: NO available camera!");
            return null;
        }
        if (format is TextureFormat.Alpha8 or TextureFormat.RGB565)
        {
            Log.Error($"VimoShot->CaptureScreenshot: texture format [{format}] NOT supported!");
            return null;
        }
        var (part, size) = (VimoMath.Round(VimoMath.Scale(captureRect, scaleFactor)), VimoMath.Round(camera.Area.Size * scaleFactor));
        var (background, smooth) = (camera.Background, camera.Smooth);
        if (fixAlpha) camera.Background = Color.Clear;
        camera.Smooth |= antiAliasing > 1;
        try
        {
            var picture = camera.TakePicture((int)size.X, (int)size.Y).Cut((int)part.Min.X, (int)part.Min.Y, (int)part.Size.X, (int)part.Size.Y);
            return format == TextureFormat.RGB24 ? picture.WithoutCover() : picture;
        }
        finally { (camera.Background, camera.Smooth) = (background, smooth); }
    }

    /// <summary>The same picture without transparency.</summary>
    internal static Picture WithoutCover(this Picture picture)
    {
        foreach (ref var pixel in picture.Pixels.AsSpan()) pixel |= 0xFF000000;
        return picture;
    }
}
