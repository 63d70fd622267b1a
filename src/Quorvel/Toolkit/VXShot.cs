namespace Quorvel;

/// <summary>Pictures that the game takes of itself, and those it keeps.</summary>
public static class VXShot
{
    /// <summary>A part of what the camera sees, in pixels from the lower left. One that begins in the corner shows the whole view in
    /// its own size. Null without a camera.</summary>
    public static Picture? GetScreenShotWithRect(float x, float y, float width, float height, Camera? camera = null)
    {
        if (camera == null) camera = Camera.Main;
        if (camera == null) return null;
        if (x == 0 && y == 0) return camera.TakePicture((int)width, (int)height);
        var view = camera.Area.Size;
        return camera.TakePicture((int)view.X, (int)view.Y).Cut((int)x, (int)y, (int)width, (int)height);
    }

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

    // ------------------------------------------------------------------ files

    /// <summary>Keeps a picture for a while only. Answers where it lies, or with nothing when there is no picture or no room.</summary>
    public static string SaveTexture(string fileName, Picture? texture)
    {
        if (texture == null) return "";
        var path = Path.Combine(Files.Temporary, Path.GetFileName(fileName.Replace('\\', '/')));
        return Write(path, texture) ? path : "";
    }

    public static string GetTexturePersistentDataPath(string name) => KeptPictures.PathOf(name);

    public static bool SaveTextureToPersistentDataPath(Picture texture, string name) => Write(GetTexturePersistentDataPath(name), texture);

    static bool Write(string path, Picture texture)
    {
        try
        {
            Files.Write(path, texture.ToPng());
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {Path.GetFileNameWithoutExtension(path)} can't be saved: {fault.Message}");
            return false;
        }
    }

    /// <summary>A file that another program holds is deleted later.</summary>
    public static void DeleteTextureInPersistentDataPath(string name) => KeptPictures.Keep(name, picture: null);

    /// <summary>One of the player's pictures. Null when there is none, it is broken or it lies anywhere else.</summary>
    public static Picture? Load(string filePath)
    {
        filePath = Path.GetFullPath(filePath, Files.Data);
        if (KeptPictures.IsWaiting(filePath, out var kept)) return kept;
        if (!filePath.StartsWith(Files.Data + Path.DirectorySeparatorChar, StringComparison.Ordinal) || !File.Exists(filePath)) return null;
        try { return Picture.FromFile(File.ReadAllBytes(filePath)); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The picture {Path.GetFileName(filePath)} can't be read: {fault.Message}");
            return null;
        }
    }
}
