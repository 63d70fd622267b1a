using Microsoft.Data.Sqlite;

namespace Quorvel;

// Whatever stands in the player's folder when the game starts: afterwards there is a saved game of this version with
// everything in it that could be read. The old file is replaced in one step, so that there always is one.
public sealed partial class GameDB
{
    public void InitDB()
    {
        lock (_dbAccessLock)
        {
            try { Prepare(); }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
            {
                Complain($"The saved game can't be brought up to date and stays as it is: {fault.Message}");
                // Nothing can be kept, but she can play.
                if (!File.Exists(dbPath)) dbPath = shippedFile;
            }
            // Uploads that the last run began and nobody confirmed.
            if (dbPath != shippedFile) SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
        }
    }

    void Prepare()
    {
        var folder = Path.GetDirectoryName(dbPath)!;
        // The server's token lies in there.
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        if (!File.Exists(dbPath))
        {
            Files.Write(dbPath, Shipped());
            return;
        }
        var version = CheckDBVersion(dbPath);
        if (version == 0) KeepAside();
        if (version == 0 || version > 0 && version < CheckDBVersion(shippedFile) || ForceReset) MoveIntoShippedCopy();
    }

    byte[] Shipped() => File.ReadAllBytes(shippedFile);

    /// 0 when the file is no saved game or a damaged one. Throws when it can't be looked at just now.
    static int CheckDBVersion(string file)
    {
        try
        {
            using var store = Open(file);
            if (store.Select(row => row.GetString(0), "PRAGMA quick_check(1)") is not ["ok"]) return 0;
            return store.Select(row => row.GetInt32(0), "SELECT db_version_version FROM db_version").FirstOrDefault();
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is NoTable or Corrupt or NoDatabase) { return 0; }
        catch (InvalidOperationException) { return 0; }
    }

    const int NoTable = 1;

    void KeepAside()
    {
        var aside = FreeName(dbPath + ".broken");
        File.Copy(dbPath, aside);
        CoreLogger.LogError(nameof(GameDB), $"The saved game is damaged. It is kept as {Path.GetFileName(aside)}; what can be read of it goes on.");
    }

    static string FreeName(string file)
    {
        var free = file;
        for (var i = 2; File.Exists(free); i++) free = $"{file}{i}";
        return free;
    }

    // ------------------------------------------------------------------ into a new file

    /// The new tables, with the player's own rows in them.
    void MoveIntoShippedCopy()
    {
        var work = Path.Combine(Path.GetDirectoryName(dbPath)!, "tempDBCopy.db");
        File.Delete(work + "-journal");
        Files.Write(work, Shipped());
        using (var old = OpenDamaged(dbPath))
        using (var now = Open(work))
        using (var all = now.BeginTransaction())
        {
            foreach (var (id, data, sync) in Rows(old, "state"))
                now.Execute("INSERT OR REPLACE INTO state VALUES ($1, $2, $3)", id, data, sync);
            // What came from the server comes again; what was made here exists nowhere else.
            foreach (var table in Schema.Shared)
                foreach (var (id, data, sync) in Rows(old, table))
                    if (sync != (int)SyncStatus.Updated) now.Execute($"INSERT OR REPLACE INTO {table} VALUES ($1, $2, $3)", id, data, sync);
            all.Commit();
        }
        // Left behind only by a damaged file; it must not be taken for a part of the new one.
        File.Delete(dbPath + "-journal");
        File.Move(work, dbPath, overwrite: true);
        CoreLogger.LogNotice(nameof(GameDB), $"The saved game now has version {CheckDBVersion(dbPath)}.");
    }

    /// Also opens a file that is shorter than it says.
    static SqliteConnection OpenDamaged(string file)
    {
        var store = Open(file);
        store.Execute("PRAGMA writable_schema = ON");
        return store;
    }

    /// From both ends, then by name: a damaged page hides neither what lies before nor what lies behind it.
    static List<(string Id, string Data, int Sync)> Rows(SqliteConnection store, string table)
    {
        var found = new Dictionary<string, (string, string, int)>();
        if (Collect("ORDER BY rowid")) return [.. found.Values];
        Collect("ORDER BY rowid DESC");
        if (table == "state") foreach (var state in Schema.States) Collect("WHERE state_id = $1", state);
        return [.. found.Values];

        bool Collect(string which, params string[] values)
        {
            try
            {
                using var command = store.Command($"SELECT {table}_id, {table}_data, IFNULL({table}_sync, 0) FROM {table} {which}", values);
                using var reader = command.ExecuteReader();
                while (reader.Read()) found.TryAdd(reader.GetString(0), (reader.GetString(0), reader.GetString(1), reader.GetInt32(2)));
                return true;
            }
            catch (Exception fault) when (fault is SqliteException or InvalidCastException or InvalidOperationException) { return false; }
        }
    }
}
