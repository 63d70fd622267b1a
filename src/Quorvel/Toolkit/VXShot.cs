namespace Quorvel;

/// <summary>Pictures that the game takes of itself, and those it keeps.</summary>
public static partial class VXShot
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
