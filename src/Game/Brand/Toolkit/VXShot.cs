namespace Game;

/// Pictures that the game takes of itself, and those it keeps.
public static class VXShot
{
    /// A part of what the camera sees, in pixels from the lower left. One that begins in the corner shows the whole view in
    /// its own size.
    public static Picture GetScreenShotWithRect(int x, int y, int width, int height, Camera? camera = null)
    {
        camera ??= Camera.Main!;
        if (x == 0 && y == 0) return camera.TakePicture(width, height);
        var size = camera.Area.Size;
        var whole = camera.TakePicture((int)size.X, (int)size.Y);
        var part = new Picture(width, height);
        for (var row = 0; row < height; row++)
            for (var column = 0; column < width; column++)
                if (x + column < whole.Width && y + row < whole.Height) part[column, row] = whole[x + column, y + row];
        return part;
    }

    /// Names are plain ones: nothing outside the player's folder can be reached.
    public static string GetTexturePersistentDataPath(string name) => Path.Combine(Files.Data, Path.GetFileName(name.Replace('\\', '/')) + ".png");

    public static bool SaveTextureToPersistentDataPath(Picture texture, string name)
    {
        try
        {
            Files.Write(GetTexturePersistentDataPath(name), texture.ToPng());
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {name} can't be saved: {fault.Message}");
            return false;
        }
    }

    /// Null when there is none or it is broken.
    public static Picture? Load(string filePath)
    {
        if (!File.Exists(filePath)) return null;
        try { return Picture.FromFile(File.ReadAllBytes(filePath)); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The picture {Path.GetFileName(filePath)} can't be read: {fault.Message}");
            return null;
        }
    }
}
