namespace Engine;

/// The folders of the game, and the one safe way to write into them.
public static class Files
{
    /// What the game ships; never written.
    public static string Content { get; set; } = FindContent();

    /// What the game remembers. `./play --data DIR` puts it elsewhere.
    public static string Data { get; set => field = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)); } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Starleap");

    /// Where the player looks for her pictures. What lies there is hers: nothing is ever written over.
    public static string Pictures { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Starleap");

    /// For files that may be deleted between two runs.
    public static string Temporary => Path.Combine(Data, "cache");

    const string Next = ".new";

    /// Whether the last file that was refused found no room on the disk.
    public static bool DiskFull { get; private set; }

    /// Bytes of the disk that only files which come first may fill: the next saved game needs them.
    public static long KeptFree { get; set; }

    /// A reader finds either the old text or the new one, even after a power failure.
    public static void Write(string file, byte[] bytes, bool comesFirst = false) => Write([new(file, bytes)], comesFirst);
    public static void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    /// Writes all files or none: as long as one is refused, none takes its place.
    public static void Write(IReadOnlyCollection<KeyValuePair<string, byte[]>> files, bool comesFirst = false)
    {
        try
        {
            foreach (var (file, bytes) in files)
            {
                var folder = Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!).FullName;
                if (!comesFirst && FreeIn(folder) - bytes.Length < KeptFree) throw new IOException("The disk only has room for the saved game.", NoRoom);
                using var stream = new FileStream(file + Next, FileMode.Create, FileAccess.Write);
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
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

    /// How the systems number a full disk: Linux and Mac, Windows.
    const int NoRoom = 28, NoRoomOnWindows = 112;

    public static bool FoundNoRoom(Exception fault) => fault is IOException && (fault.HResult & 0xFFFF) is NoRoom or NoRoomOnWindows;

    /// Endless where the system can't tell, as in a folder of another computer.
    static long FreeIn(string folder)
    {
        try { return new DriveInfo(folder).AvailableFreeSpace; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException) { return long.MaxValue; }
    }

    /// Asks beforehand: a file that another program holds would otherwise be refused only after others have been replaced.
    static void CheckFree(string file)
    {
        if (Path.Exists(file)) File.OpenHandle(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete).Dispose();
    }

    // ------------------------------------------------------------------ yesterday's copy

    /// Lies beside the file, for the day on which the file itself is gone or can't be read.
    public static string Yesterdays(string file) => file + ".yesterday";

    /// For a file that has just been found whole, before anything new is written into it. Only the first time on each day.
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
