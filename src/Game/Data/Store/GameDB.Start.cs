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
                if (File.Exists(dbPath)) Complain("The saved game can't be brought up to date and stays as it is", fault.Message);
                else
                {
                    Complain("Nothing can be saved; she can only play", fault.Message);
                    dbPath = shippedFile;
                }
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
            Files.Write(dbPath, File.ReadAllBytes(shippedFile));
            return;
        }
        var version = CheckDBVersion(dbPath);
        var isOld = version > 0 && version < CheckDBVersion(shippedFile, SqliteOpenMode.ReadOnly);
        if (version == 0 || isOld || ForceReset) MoveIntoShippedCopy(damaged: version == 0);
    }

    /// 0 when the file is no saved game or a damaged one. Throws when it can't be looked at just now.
    static int CheckDBVersion(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        try
        {
            using var store = Open(file, mode);
            // The check passes by a last page that is only half there.
            if (store.Select(row => row.GetString(0), "PRAGMA quick_check(1)") is not ["ok"] || new FileInfo(file).Length % 4096 != 0) return 0;
            return store.Select(row => row.GetInt32(0), "SELECT db_version_version FROM db_version").FirstOrDefault();
        }
        catch (Exception fault) when (IsDamage(fault)) { return 0; }
    }

    /// A missing table, a broken page, no database at all, an end that comes too soon, or something else where a text should be.
    static bool IsDamage(Exception fault) => fault is InvalidCastException or InvalidOperationException
        or SqliteException { SqliteErrorCode: 1 or 11 or 18 or 26 } or SqliteException { SqliteExtendedErrorCode: 522 };

    // ------------------------------------------------------------------ into a new file

    /// The new tables, with the player's own rows in them.
    void MoveIntoShippedCopy(bool damaged)
    {
        var work = Path.Combine(Path.GetDirectoryName(dbPath)!, "tempDBCopy.db");
        try
        {
            File.Delete(work + "-journal");
            Files.Write(work, File.ReadAllBytes(shippedFile));
            CopyRows(dbPath, work);
            if (damaged) KeepAside();
            File.Move(work, dbPath, overwrite: true);
        }
        finally { File.Delete(work); }
        CoreLogger.LogNotice(nameof(GameDB), $"The saved game now has version {CheckDBVersion(dbPath)}.");
    }

    void KeepAside()
    {
        var aside = FreeName(dbPath + ".broken");
        Files.Write(aside, File.ReadAllBytes(dbPath));
        // What it left unfinished must not be taken for a part of the new file.
        File.Delete(dbPath + "-journal");
        CoreLogger.LogError(nameof(GameDB), $"The saved game was damaged. It is kept as {Path.GetFileName(aside)}; what could be read of it goes on.");
    }

    static string FreeName(string file)
    {
        var free = file;
        for (var i = 2; File.Exists(free); i++) free = $"{file}{i}";
        return free;
    }

    static void CopyRows(string from, string to)
    {
        using var old = Open(from);
        // Also reads a file that is shorter than it says.
        if (!TryRead(() => old.Execute("PRAGMA writable_schema = ON"))) return;
        using var now = Open(to);
        using var all = now.BeginTransaction();
        foreach (var table in Schema.Shared.Prepend("state"))
            foreach (var (id, data, sync) in Rows(old, table))
                // What came from the server comes again; what was made here exists nowhere else.
                if (table == "state" || sync != (int)SyncStatus.Updated) now.Execute($"INSERT OR REPLACE INTO {table} VALUES ($1, $2, $3)", id, data, sync);
        all.Commit();
    }

    /// From both ends, then by name: a damaged page hides neither what lies before nor what lies behind it.
    static IEnumerable<(string Id, string Data, int Sync)> Rows(SqliteConnection store, string table)
    {
        var found = new Dictionary<string, (string, string, int)>();
        if (Collect($"ORDER BY {table}_id") || Collect($"ORDER BY {table}_id DESC") || table != "state") return found.Values;
        foreach (var state in Schema.States) Collect("WHERE state_id = $1", state);
        return found.Values;

        bool Collect(string which, params string[] values) => TryRead(() =>
        {
            using var command = store.Command($"SELECT {table}_id, {table}_data, IFNULL({table}_sync, 0) FROM {table} {which}", values);
            using var reader = command.ExecuteReader();
            while (reader.Read()) found.TryAdd(reader.GetString(0), (reader.GetString(0), reader.GetString(1), reader.GetInt32(2)));
        });
    }

    /// Whatever else goes wrong, a busy disk perhaps, ends the whole: rows that are there must not be left out.
    static bool TryRead(Action read)
    {
        try { read(); return true; }
        catch (Exception fault) when (IsDamage(fault)) { return false; }
    }
}
