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
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException or NotSupportedException)
            {
                var isThere = File.Exists(dbPath);
                Complain($"GameDB - init failed:{fault.Message} {(isThere ? "The saved game stays as it is." : "Nothing can be saved; she can only play.")}", fault.Message);
                if (!isThere) (dbPath, mode) = (dbStreamingAsset, SqliteOpenMode.ReadOnly);
            }
            SetupDbConnectionAndStatus();
        }
    }

    /// For developers who change what is shipped.
    public void InitLocalDB()
    {
        Debugger.Assert(ApplicationInfo.IsDevelopment, "Local db can only be used in Plexo Editor");
        dbPath = dbStreamingAsset;
        SetupDbConnectionAndStatus();
    }

    /// Uploads that the last run began and nobody confirmed are to be sent again.
    void SetupDbConnectionAndStatus()
    {
        if (mode != SqliteOpenMode.ReadOnly) SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    void Prepare()
    {
        var folder = Path.GetDirectoryName(dbPath)!;
        // The server's token lies in there.
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        using var alone = WaitForOthers(Path.Combine(folder, "starting"));
        var shipped = File.Exists(dbStreamingAsset) ? CheckDBVersion(dbStreamingAsset, SqliteOpenMode.ReadOnly) : 0;
        CoreLogger.LogDebug(shipped > 0 ? $"GameDB Found streaming asset: {dbStreamingAsset} version={shipped}" : $"GameDB Not found streaing asset:{dbStreamingAsset}");
        if (!File.Exists(dbPath))
        {
            CoreLogger.LogDebug($"GameDB Not found db:{dbPath}");
            if (shipped == 0) throw new NotSupportedException("GameDB.DownloadDefaultDB() - not supported.");
            Files.Write(dbPath, File.ReadAllBytes(dbStreamingAsset));
            CoreLogger.LogDebug("GameDB No local DB copy over the source db");
            return;
        }
        var version = CheckDBVersion(dbPath);
        CoreLogger.LogDebug($"GameDB Found db: {dbPath} vesion ={version}");
        if (ForceReset) CoreLogger.LogDebug("GameDB Forcing database reset by local config setting");
        if (shipped > 0 && (version == 0 || version > 0 && version < shipped || ForceReset)) TableCopyFlow(damaged: version == 0);
    }

    /// Two clicks start two games; the second looks at the saved game when the first has it ready.
    static FileStream WaitForOthers(string file)
    {
        for (var attempt = 1; ; attempt++)
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (attempt < 40) { System.Threading.Thread.Sleep(50); }
    }

    /// 0 when the file is no saved game or a damaged one. Throws when it can't be looked at just now.
    static int CheckDBVersion(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        try
        {
            using var store = ConnectDB(file, mode);
            using var still = store.BeginTransaction(deferred: true);
            // The check passes by a last page that is only half there.
            if (store.Select(row => row.GetString(0), "PRAGMA quick_check(1)") is not ["ok"] || new FileInfo(file).Length % 4096 != 0) return 0;
            var version = store.Select(row => row.GetInt32(0), "SELECT db_version_version FROM db_version").FirstOrDefault();
            // Without its place a record could never be saved again.
            var isWhole = version != Schema.Version || !Schema.States.Except(store.Select(row => row.GetString(0), "SELECT state_id FROM state")).Any();
            return isWhole ? version : 0;
        }
        catch (Exception fault) when (IsDamage(fault))
        {
            CoreLogger.LogDebug($"GameDB CheckDBVersion - no db, assuming version 0.\n{fault.Message}");
            return 0;
        }
    }

    /// A missing table, a broken page, no database at all, an end that comes too soon, or something else where a text should be.
    static bool IsDamage(Exception fault) => fault is InvalidCastException or InvalidOperationException
        or SqliteException { SqliteErrorCode: 1 or 11 or 18 or 26 } or SqliteException { SqliteExtendedErrorCode: 522 };

    // ------------------------------------------------------------------ into a new file

    /// The new tables, with the player's own rows in them.
    void TableCopyFlow(bool damaged)
    {
        CoreLogger.LogDebug("GameDB Found newer version of database in assest, storing current state and updating new configs");
        var work = Path.Combine(Path.GetDirectoryName(dbPath)!, "tempDBCopy.db");
        try
        {
            File.Delete(work + "-journal");
            Files.Write(work, File.ReadAllBytes(dbStreamingAsset));
            CopyRows(dbPath, work);
            if (damaged) KeepAside();
            File.Move(work, dbPath, overwrite: true);
        }
        finally { File.Delete(work); }
        CoreLogger.LogNotice($"GameDB - DB UPDATE DONE to Version {CheckDBVersion(dbPath)}");
    }

    void KeepAside()
    {
        var aside = FreeName(dbPath + ".broken");
        Files.Write(aside, File.ReadAllBytes(dbPath));
        // What it left unfinished must not be taken for a part of the new file.
        File.Delete(dbPath + "-journal");
        CoreLogger.LogError($"GameDB - the saved game was damaged. It is kept as {Path.GetFileName(aside)}; what could be read of it goes on.");
    }

    static string FreeName(string file)
    {
        var free = file;
        for (var i = 2; File.Exists(free); i++) free = $"{file}{i}";
        return free;
    }

    static void CopyRows(string from, string to)
    {
        using var old = ConnectDB(from);
        // Also reads a file that is shorter than it says.
        if (!TryRead(() => old.Execute("PRAGMA writable_schema = ON"))) return;
        using var now = ConnectDB(to);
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
