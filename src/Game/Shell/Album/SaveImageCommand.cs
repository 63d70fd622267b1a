namespace Game;

/// A picture of the game is to be the player's own: its file, and who wants to know whether it worked.
public sealed class SaveImageSignal : Signal<string, Action<bool>>;

/// Brings it into the folder where the player keeps her pictures. The game's own file goes once that has worked.
public sealed class SaveImageCommand(string ImagePath, Action<bool> endAction, VimoPluginManager plugins) : Command
{
    public const string Failed = "txt_prompt_info_share_photo_album_failed";

    /// What the photographer's files begin with.
    public const string Chosen = Files.ForAlbum;

    /// In her album all are called like the game, which every language does alike.
    const string Name = "Starleap";

    public override void Execute()
    {
        Retain();
        // It goes on when the popup that wanted it has gone.
        plugins.StartRoutine(Save());
    }

    IEnumerator Save()
    {
        var granted = false;
        yield return plugins.RequestPermission(VimoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE, GameLocalization.Get("txt_permission_rationale_save_to_gallery"), answer => granted = answer);
        var saved = granted && BringToAlbum(ImagePath);
        VimoNative.ShowPrompt(GameLocalization.Get(saved ? "txt_prompt_info_share_photo_album_succeed" : Failed));
        Release();
        endAction?.Invoke(saved);
    }

    /// Only pictures that the game has made itself leave its folder. Nothing that lies in the album is written over.
    static bool BringToAlbum(string path)
    {
        path = Path.GetFullPath(path, Files.Data);
        if (!path.StartsWith(Files.Data + Path.DirectorySeparatorChar, StringComparison.Ordinal)) return false;
        try
        {
            var bytes = File.ReadAllBytes(path);
            Directory.CreateDirectory(Files.Pictures);
            Write(NewFile(Path.GetExtension(path)), bytes);
            File.Delete(path);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {Path.GetFileName(path)} can't be brought into the album: {fault.Message}");
            return false;
        }
    }

    /// Half a picture doesn't stay in the album.
    static void Write(FileStream album, byte[] bytes)
    {
        try
        {
            using (album)
            {
                album.Write(bytes);
                // The game's own copy is about to go.
                album.Flush(flushToDisk: true);
            }
        }
        catch (IOException)
        {
            File.Delete(album.Name);
            throw;
        }
    }

    /// "Starleap", "Starleap 2", "Starleap 3" and so on: the first that isn't there yet.
    static FileStream NewFile(string ending)
    {
        for (var number = 1; ; number++)
        {
            var file = Path.Combine(Files.Pictures, number == 1 ? Name + ending : $"{Name} {number}{ending}");
            if (File.Exists(file)) continue;
            try { return new(file, FileMode.CreateNew, FileAccess.Write); }
            // Another program has taken that name meanwhile; the next number is tried.
            catch (IOException) when (File.Exists(file)) { }
        }
    }
}
