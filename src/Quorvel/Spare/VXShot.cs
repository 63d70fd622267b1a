namespace Quorvel;

public static partial class VXShot
{
    /// <summary>All that the main camera sees, so many times as large.</summary>
    public static Picture? GetScreenShot(float ratio) =>
        Camera.Main is { } camera ? camera.TakePicture((int)(Window.Size.X * ratio), (int)(Window.Size.Y * ratio)).WithoutCover() : null;

    /// <summary>An upright band from the middle of the screen, as wide as that many units of the interface.</summary>
    public static Picture? GetScreenShotWithWidth(float width, Camera? camera = null)
    {
        var (screen, band) = (Window.Size, Window.Size.Y / Canvas.UsualHeight * width);
        return GetScreenShotWithRectaa((screen.X - band) / 2, 0, (int)band, screen.Y, camera);
    }

    /// <summary>A part of the whole screen, with smooth edges.</summary>
    public static Picture? GetScreenShotWithRectaa(float x, float y, float width, float height, Camera? camera = null)
    {
        if (camera == null) camera = Camera.Main;
        if (camera == null) return null;
        var smooth = camera.Smooth;
        camera.Smooth = true;
        try { return camera.TakePicture((int)Window.Size.X, (int)Window.Size.Y).Cut((int)x, (int)y, (int)width, (int)height).WithoutCover(); }
        finally { camera.Smooth = smooth; }
    }

    /// <summary>What several cameras see, the later over the earlier. Missing cameras are left out.</summary>
    public static Picture CaptureCameras(float x, float y, float width, float height, params IEnumerable<Camera?> cameras)
    {
        var sheet = new RenderTarget((int)Window.Size.X, (int)Window.Size.Y);
        foreach (var camera in cameras)
        {
            if (camera == null) continue;
            var before = camera.Target;
            camera.Target = sheet;
            try { camera.Render(); }
            finally { camera.Target = before; }
        }
        var picture = sheet.Read().Cut((int)x, (int)y, (int)width, (int)height).WithoutCover();
        sheet.Release();
        return picture;
    }

    /// <summary>Another size of a picture, mixed from its four nearest pixels.</summary>
    public static Picture ScaleTexture(Picture source, int targetWidth, int targetHeight)
    {
        var scaled = new Picture(targetWidth, targetHeight);
        for (var row = 0; row < targetHeight; row++)
            for (var column = 0; column < targetWidth; column++)
                scaled[column, row] = source.At(new Vector2((float)column / targetWidth, (float)row / targetHeight)).Packed;
        return scaled;
    }

    static Color At(this Picture picture, Vector2 part)
    {
        var place = Vector2.Max(part * new Vector2(picture.Width, picture.Height) - new Vector2(0.5f), Vector2.Zero);
        var (x, y) = ((int)place.X, (int)place.Y);
        var (right, above) = (Math.Min(x + 1, picture.Width - 1), Math.Min(y + 1, picture.Height - 1));
        return Color.Lerp(
            Color.Lerp(Color.Unpack(picture[x, y]), Color.Unpack(picture[right, y]), place.X - x),
            Color.Lerp(Color.Unpack(picture[x, above]), Color.Unpack(picture[right, above]), place.X - x), place.Y - y);
    }
}
