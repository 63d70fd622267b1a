namespace Game;

/// Pictures that the game takes of itself, and those it keeps.
public static class VXShot
{
    /// A part of what the camera sees, in pixels from the lower left. One that begins in the corner shows the whole view in
    /// its own size. Null when nobody sees anything.
    public static Picture? GetScreenShotWithRect(float x, float y, float width, float height, Camera? camera = null)
    {
        if (camera == null) camera = Camera.Main;
        if (camera == null) return null;
        if (x == 0 && y == 0) return camera.TakePicture((int)width, (int)height);
        var view = camera.Area.Size;
        return camera.TakePicture((int)view.X, (int)view.Y).Cut((int)x, (int)y, (int)width, (int)height);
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

    /// What isn't there, or can't be deleted, is left.
    public static void Delete(string name)
    {
        try { File.Delete(GetTexturePersistentDataPath(name)); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {name} can't be deleted: {fault.Message}");
        }
    }

    /// One of the player's pictures. Null when there is none, it is broken or it lies anywhere else.
    public static Picture? Load(string filePath)
    {
        filePath = Path.GetFullPath(filePath, Files.Data);
        if (!filePath.StartsWith(Files.Data + Path.DirectorySeparatorChar, StringComparison.Ordinal) || !File.Exists(filePath)) return null;
        try { return Picture.FromFile(File.ReadAllBytes(filePath)); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The picture {Path.GetFileName(filePath)} can't be read: {fault.Message}");
            return null;
        }
    }
}
