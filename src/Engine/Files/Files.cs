namespace Engine;

/// <summary>The folders of the game, and the one safe way to write into them.</summary>
public static class Files
{
    /// <summary>What the game ships; never written.</summary>
    public static string Content { get; set; } = FindContent();

    /// <summary>What the game remembers. `./play --data DIR` puts it elsewhere.</summary>
    public static string Data { get; set => field = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)); } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Starleap");

    /// <summary>Where the player looks for her pictures. What lies there is hers: nothing is ever written over.</summary>
    public static string Pictures { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Starleap");

    public static string SavedGame => Path.Combine(Data, "DB", "game.db");

    /// <summary>The folder for files that may be deleted between two runs, and on a full disk at any time.</summary>
    public static string Temporary => Path.Combine(Data, "cache");

    /// <summary>Temporary files whose names begin like this are the player's: pictures that are still on their way into her album.</summary>
    public const string ForAlbum = "cover_";

    const string Next = ".new";

    /// <summary>Whether the last file that was refused found no room on the disk.</summary>
    public static bool DiskFull { get; private set; }

    /// <summary>Bytes of the disk that only files which come first may fill: the next saved game needs them.</summary>
    public static long KeptFree { get; set; }

    /// <summary>A reader finds either the old text or the new one, even after a power failure.</summary>
    public static void Write(string file, byte[] bytes, bool comesFirst = false) => Write([new(file, bytes)], comesFirst);
    public static void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Writes all files or none: as long as one is refused, none takes its place.</summary>
    public static void Write(IReadOnlyCollection<KeyValuePair<string, byte[]>> files, bool comesFirst = false)
    {
        try
        {
            foreach (var (file, bytes) in files)
            {
                var folder = Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!).FullName;
                if (!comesFirst && Disk.Ours.FreeIn(folder) - bytes.Length < KeptFree) throw new IOException("The disk only has room for the saved game.", NoRoom);
                Disk.Ours.Write(file + Next, bytes);
            }
            if (files.Count > 1)
                foreach (var (file, _) in files) CheckFree(file);
            foreach (var (file, _) in files) File.Move(file + Next, file, overwrite: true);
        }
        catch (Exception fault)
        {
            DiskFull = FoundNoRoom(fault);
            // On a full disk half a file would be in the way.
            foreach (var (file, _) in files)
                if (File.Exists(file + Next)) File.Delete(file + Next);
            throw;
        }
    }

    /// <summary>How the systems number a full disk: Linux and Mac, Windows.</summary>
    const int NoRoom = 28, NoRoomOnWindows = 112;

    public static bool FoundNoRoom(Exception fault) => fault is IOException && (fault.HResult & 0xFFFF) is NoRoom or NoRoomOnWindows;

    /// <summary>Asks beforehand: a file that another program holds would otherwise be refused only after others have been replaced.</summary>
    static void CheckFree(string file)
    {
        if (Path.Exists(file)) File.OpenHandle(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete).Dispose();
    }

    /// <summary>For a full disk: what the game can do without makes room for what it can't.</summary>
    public static void ClearTemporary()
    {
        if (!Directory.Exists(Temporary)) return;
        foreach (var file in Directory.GetFiles(Temporary, "*", SearchOption.AllDirectories))
            if (!Path.GetFileName(file).StartsWith(ForAlbum, StringComparison.Ordinal))
                try { File.Delete(file); }
                catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { Log.Info($"{Path.GetFileName(file)} stays: {fault.Message}"); }
    }

    /// <summary>Whether a file of so many bytes could be written if yesterday's copy of it weren't there.</summary>
    public static bool FitsWithoutYesterdays(string file, long length) =>
        new FileInfo(Yesterdays(file)) is { Exists: true } copy && length - copy.Length <= Disk.Ours.FreeIn(copy.DirectoryName!);

    // ------------------------------------------------------------------ a bad spot on the disk

    const int Block = 4096, Attempts = 3, Pause = 200;

    /// <summary>All of a file. Where the disk has a bad spot it refuses to read: there zeros stand instead, and the file isn't whole. A disk that
    /// is only away for a moment refuses everything, yesterday's copy and the saved game too; then this throws.</summary>
    public static byte[] Read(string file, out bool isWhole)
    {
        using var open = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[RandomAccess.GetLength(open)];
        var blocks = (bytes.Length + Block - 1) / Block;
        var refused = Enumerable.Range(0, blocks).Where(IsRefused).ToList();
        for (var attempt = 2; attempt <= Attempts && refused.Count > 0; attempt++)
        {
            System.Threading.Thread.Sleep(Pause);
            if (refused.Count == blocks && !Answers(Yesterdays(file)) && !Answers(SavedGame)) throw new IOException("The disk doesn't answer.");
            refused.RemoveAll(block => !IsRefused(block));
        }
        isWhole = refused.Count == 0;
        return bytes;

        bool IsRefused(int block)
        {
            var at = block * Block;
            var part = bytes.AsSpan(at, Math.Min(Block, bytes.Length - at));
            try { return Disk.Ours.Read(file, open, part, at) < part.Length; }
            catch (IOException fault) when (IsBadSpot(fault)) { return true; }
        }
    }

    /// <summary>Whether the disk gives anything of this file.</summary>
    static bool Answers(string file)
    {
        if (!File.Exists(file)) return false;
        using var open = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
        var block = new byte[Block];
        for (var at = 0L; at < RandomAccess.GetLength(open); at += Block)
            try { if (Disk.Ours.Read(file, open, block, at) > 0) return true; }
            catch (IOException fault) when (IsBadSpot(fault)) { }
        return false;
    }

    /// <summary>How the systems say that the disk itself can't read: Linux and Mac with one number, Windows with several. A file that another
    /// program holds has others.</summary>
    static bool IsBadSpot(IOException fault) => (fault.HResult & 0xFFFF) is var number && (OperatingSystem.IsWindows() ? number is 23 or 27 or 30 or 1117 or 1392 or 1393 : number == 5);

    // ------------------------------------------------------------------ yesterday's copy

    /// <summary>The path of yesterday's copy. It lies beside the file, for the day on which the file itself is gone or can't be read.</summary>
    public static string Yesterdays(string file) => file + ".yesterday";

    /// <summary>Keeps a copy of a file that has just been found whole, before anything new is written into it. Only the first time on each
    /// day.</summary>
    public static void KeepYesterdays(string file)
    {
        var copy = Yesterdays(file);
        try { if (!File.Exists(copy) || File.GetLastWriteTime(copy).Date != DateTime.Today) Write(copy, File.ReadAllBytes(file)); }
        // Where there is no room for yesterday's copy, the file alone is enough.
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { Log.Warning($"There is no second copy of {Path.GetFileName(file)}: {fault.Message}"); }
    }

    static string FindContent()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            // A Mac's programs keep such things apart.
            foreach (var place in (string[])["content", "Resources/content"])
                if (Directory.Exists(Path.Combine(folder, place))) return Path.Combine(folder, place);
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
