namespace Game;

/// <summary>Asks for a picture to be saved where the player keeps hers: the picture's file, and who is told whether it worked.</summary>
public sealed class SaveImageSignal : Signal<string, Action<bool>>;

/// <summary>Copies a picture of the game into the player's own folder of pictures, and then deletes the game's file.</summary>
public sealed class SaveImageCommand(string ImagePath, Action<bool> endAction, VimoPluginManager plugins) : Command
{
    public const string Failed = "txt_prompt_info_share_photo_album_failed";
    const string Succeeded = "txt_prompt_info_share_photo_album_succeed";

    /// <summary>What all saved pictures are called: the game's name, which is the same in every language.</summary>
    const string Name = "Starleap";

    /// <summary>A file name made from the present second, or from a later one if that is taken.</summary>
    public static string FileFor(string kind)
    {
        for (var second = VXTool.GetTime(); ; second++)
            if (Path.Combine(Files.Temporary, $"{kind}{second}.png") is var file && !File.Exists(file)) return file;
    }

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
        VimoNative.ShowPrompt(GameLocalization.Get(saved ? Succeeded : Failed));
        Release();
        endAction?.Invoke(saved);
    }

    /// <summary>What she has saved, and the album couldn't take, gets there now. If it still can't, she isn't told once more.</summary>
    public static void BringWhatWaits()
    {
        if (!Directory.Exists(Files.Temporary)) return;
        if (Directory.GetFiles(Files.Temporary, Files.ForAlbum + "*.png").Count(BringToAlbum) > 0) VimoNative.ShowPrompt(GameLocalization.Get(Succeeded));
    }

    /// <summary>Only pictures that the game has made itself leave its folder. Nothing that lies in the album is written over.</summary>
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

    /// <summary>Half a picture doesn't stay in the album.</summary>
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

    /// <summary>"Starleap", "Starleap 2", "Starleap 3" and so on: the first that isn't there yet.</summary>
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
