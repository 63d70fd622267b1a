using Microsoft.Data.Sqlite;

namespace Quorvel;

// Whatever is found in the player's folder when the game starts, afterwards there is a saved game of this version with
// everything in it that could be read.
public sealed partial class GameDB
{
    /// <summary>A damaged file, and where it is to be kept before it is replaced.</summary>
    (string File, string Copy)? damaged;

    /// <summary>False as long as the saved game is there but can't be read, because another program holds it. Then the start is to be
    /// tried again: she must never begin anew because of that.</summary>
    public bool IsReady { get; private set; }

    /// <summary>True when a later version of the game has built the saved game otherwise. It stays as it is, and nothing new is kept.</summary>
    public bool NeedsUpdate { get; private set; }

    public void InitDB()
    {
        lock (_dbAccessLock)
            try
            {
                Prepare();
                SetupDbConnectionAndStatus();
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
            {
                Complain($"GameDB - init failed:{fault.Message} The saved game stays as it is.", fault.Message);
            }
    }

    /// <summary>For developers who change what is shipped: plays on the shipped file itself.</summary>
    public void InitLocalDB()
    {
        Debugger.Assert(ApplicationInfo.IsDevelopment, "Local db can only be used in Plexo Editor");
        dbPath = dbStreamingAsset;
        Take(dbPath);
        SetupDbConnectionAndStatus();
    }

    /// <summary>Uploads that the last run began, and the server hasn't confirmed, are sent again.</summary>
    void SetupDbConnectionAndStatus()
    {
        IsReady = true;
        SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    void Prepare()
    {
        _dbcon.Open();
        var shipped = ShippedVersion();
        CoreLogger.LogDebug(shipped > 0 ? $"GameDB Found streaming asset: {dbStreamingAsset} version={shipped}" : $"GameDB Not found streaing asset:{dbStreamingAsset}");
        wasStored = IsThere(dbPath);
        TakeUp(dbPath, shipped);
    }

    int ShippedVersion() => File.Exists(dbStreamingAsset) ? CheckDBVersion(dbStreamingAsset, SqliteOpenMode.ReadOnly) : 0;

    /// <summary>Goes on with a player's file, whatever version of the game wrote it. Without one she begins anew.</summary>
    void TakeUp(string file, int shipped)
    {
        if (!IsThere(file))
        {
            CoreLogger.LogDebug($"GameDB Not found db:{file}");
            TakeShipped(shipped);
            if (CopyYesterdays(file)) CoreLogger.LogError("GameDB - the saved game is gone; yesterday's goes on.");
            CoreLogger.LogDebug("GameDB No local DB copy over the source db");
            return;
        }
        var version = CheckDBVersion(file);
        CoreLogger.LogDebug($"GameDB Found db: {file} vesion ={version}");
        if (IsTooNew(file, version))
        {
            CoreLogger.LogError("GameDB - the saved game needs a later version of the game. It stays as it is; nothing new is kept.");
            TakeShipped(shipped);
            (NeedsUpdate, wasStored, RefusedSince) = (true, false, Environment.TickCount64);
            return;
        }
        if (ForceReset) CoreLogger.LogDebug("GameDB Forcing database reset by local config setting");
        if (version > 0) Files.KeepYesterdays(file);
        if (version == 0 || version > 0 && version < Math.Max(shipped, Schema.Version) || ForceReset) TableCopyFlow(file, shipped, isDamaged: version == 0);
        else Take(file);
    }

    /// <summary>A file that can't be looked at counts as there.</summary>
    static bool IsThere(string file)
    {
        try
        {
            File.GetAttributes(file);
            return true;
        }
        catch (Exception fault) when (fault is FileNotFoundException or DirectoryNotFoundException) { return false; }
    }

    void Take(string file)
    {
        using var store = ConnectDB(file, SqliteOpenMode.ReadOnly);
        store.BackupDatabase(_dbcon);
    }

    /// <summary>Begins with the shipped saved game, as a new player does.</summary>
    void TakeShipped(int version)
    {
        changed = true;
        if (version > 0) Take(dbStreamingAsset);
        else
        {
            CoreLogger.LogError($"GameDB - {dbStreamingAsset} is missing or broken; the game makes its own.");
            using var fresh = Schema.Create(":memory:");
            fresh.BackupDatabase(_dbcon);
        }
    }

    /// <summary>Nobody else who uses this computer can open it: her secret for the game server lies in there.</summary>
    internal static void MakeFolder(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>0 when the file is no saved game or a damaged one. Throws when it can't be looked at just now.</summary>
    static int CheckDBVersion(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        Files.Read(file, out var isWhole);
        if (!isWhole) return 0;
        try
        {
            using var store = ConnectDB(file, mode);
            using var still = store.BeginTransaction(deferred: true);
            // The check passes by a last page that is only half there.
            if (store.Select(row => row.GetString(0), "PRAGMA quick_check(1)") is not ["ok"] || new FileInfo(file).Length % 4096 != 0) return 0;
            var version = store.Select(row => row.GetInt32(0), "SELECT db_version_version FROM db_version").FirstOrDefault();
            if (version > Schema.Version) return version;
            if (version == Schema.Version && !HasAllPlaces(store)) return 0;
            // The database's own check only looks at its pages, so the records on them are read too.
            return store.Select(row => row.GetString(0), "SELECT state_data FROM state").TrueForAll(RecordJson.IsWhole) ? version : 0;
        }
        catch (Exception fault) when (IsDamage(fault))
        {
            CoreLogger.LogDebug($"GameDB CheckDBVersion - no db, assuming version 0.\n{fault.Message}");
            return 0;
        }
    }

    /// <summary>Each record needs its column and its row: without them it could never be saved again.</summary>
    static bool HasAllPlaces(SqliteConnection store)
    {
        Schema.Check(store);
        return !Schema.States.Except(store.Select(row => row.GetString(0), "SELECT state_id FROM state")).Any();
    }

    static bool IsTooNew(string file, int version)
    {
        if (version <= Schema.Version) return false;
        using var store = ConnectDB(file, SqliteOpenMode.ReadOnly);
        try { return !HasAllPlaces(store); }
        catch (SqliteException fault) when (IsDamage(fault)) { return true; }
    }

    /// <summary>A missing table, a broken page, no database at all, an end that comes too soon, or something else where a text should be.</summary>
    static bool IsDamage(Exception fault) => fault is InvalidCastException or InvalidOperationException
        or SqliteException { SqliteErrorCode: 1 or 11 or 18 or 26 } or SqliteException { SqliteExtendedErrorCode: 522 };

    // ------------------------------------------------------------------ into a new file

    /// <summary>Makes the new tables, and copies the player's own rows into them.</summary>
    void TableCopyFlow(string file, int shipped, bool isDamaged)
    {
        CoreLogger.LogDebug("GameDB Found newer version of database in assest, storing current state and updating new configs");
        TakeShipped(shipped);
        // Today's records, as far as they can be read, come before yesterday's.
        if (isDamaged) CopyYesterdays(file);
        CopyRows(file, isDamaged);
        if (isDamaged)
        {
            damaged = (file, FreeName(file + ".broken"));
            CoreLogger.LogError($"GameDB - the saved game was damaged. It is kept as {Path.GetFileName(damaged?.Copy)}; what could be read of it goes on.");
        }
        CoreLogger.LogNotice($"GameDB - DB UPDATE DONE to Version {shipped}");
    }

    void KeepDamaged()
    {
        var (file, copy) = damaged!.Value;
        try { if (!File.Exists(copy)) Files.Write(copy, Files.Read(file, out _)); }
        catch (IOException fault) when (Files.FoundNoRoom(fault)) { CoreLogger.LogWarning("GameDB - the disk has no room for the damaged file."); }
        // The old file's unfinished journal must not be applied to the new file.
        File.Delete(file + "-journal");
    }

    static string FreeName(string file)
    {
        var free = file;
        for (var i = 2; File.Exists(free); i++) free = $"{file}{i}";
        return free;
    }

    bool CopyYesterdays(string file)
    {
        var copy = Files.Yesterdays(file);
        if (!File.Exists(copy)) return false;
        CopyRows(copy, isDamaged: true);
        return true;
    }

    void CopyRows(string from, bool isDamaged)
    {
        var bytes = Files.Read(from, out var isWhole);
        using var old = isWhole ? ConnectDB(from) : ConnectDB(bytes);
        // Lets a file be read that was cut off.
        if (!TryRead(() => old.Execute("PRAGMA writable_schema = ON"))) return;
        using var all = _dbcon.BeginTransaction();
        var isSynced = CopyAgreed(old, isDamaged);
        foreach (var table in Schema.Shared.Prepend("state"))
            foreach (var (id, data, sync) in Rows(old, table))
                // Records from the server come again, unless it knows that they have been seen; records that
                // were made here exist nowhere else.
                if (table == "state" || isSynced || sync != (int)SyncStatus.Updated) CopyRow(table, id, data, sync);
        all.Commit();
    }

    /// <summary>The rest of a broken record only counts where there is no whole one.</summary>
    void CopyRow(string table, string id, string data, int sync)
    {
        var isWhole = RecordJson.IsWhole(data);
        var where = isWhole ? "" : $"WHERE {table}_data = '{{}}'";
        _dbcon.Execute($"INSERT INTO {table} VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET {table}_data = $2, {table}_sync = $3 {where}", id, isWhole ? data : RecordJson.Mend(data), sync);
    }

    /// <summary>How far the talk with the server has come and what was agreed hold only together. From a damaged file comes neither:
    /// then the server tells everything again, and nothing counts as agreed.</summary>
    bool CopyAgreed(SqliteConnection old, bool isDamaged)
    {
        List<(string Name, string Text, long Saved)> agreed = [];
        List<(string Key, string? Value)> info = [];
        TryRead(() => info = old.Select(row => (row.GetString(0), row.IsDBNull(1) ? null : row.GetString(1)), "SELECT * FROM sync_info"));
        var isWhole = TryRead(() => agreed = old.Select(row => (row.GetString(0), row.GetString(1), row.GetInt64(2)), "SELECT * FROM agreed")) && !isDamaged && agreed.Count > 0;
        if (isWhole)
        {
            foreach (var (name, text, saved) in agreed) _dbcon.Execute("INSERT OR REPLACE INTO agreed VALUES ($1, $2, $3)", name, text, saved);
            // The new tables know nothing yet of what the server has configured: it must tell all of it again.
            foreach (var (key, value) in info)
                if (key != "lastConfigUpdate") _dbcon.Execute("INSERT OR REPLACE INTO sync_info VALUES ($1, $2)", key, value);
        }
        else if (info.Find(entry => entry.Key == "playerId").Value is { Length: > 0 } player)
        {
            _dbcon.Execute("INSERT OR REPLACE INTO sync_info VALUES ('playerId', $1)", player);
            foreach (var state in Schema.States) _dbcon.Execute("INSERT OR REPLACE INTO agreed VALUES ($1, '', 0)", state);
        }
        return isWhole;
    }

    /// <summary>From both ends, then by name: a damaged page hides neither what lies before nor what lies behind it.</summary>
    static IEnumerable<(string Id, string Data, int Sync)> Rows(SqliteConnection store, string table)
    {
        var found = new Dictionary<string, (string, string, int)>();
        if (Collect("ORDER BY 1") || Collect("ORDER BY 1 DESC") || table != "state") return found.Values;
        foreach (var state in Schema.States) Collect("WHERE state_id = $1", state);
        return found.Values;

        bool Collect(string which, params string[] values) => TryRead(() =>
        {
            // Columns are read by their order: in a damaged file one may have another name.
            using var command = store.Command($"SELECT * FROM {table} {which}", values);
            using var reader = command.ExecuteReader();
            while (reader.Read())
                // A row without any data costs the others nothing.
                if (!reader.IsDBNull(1)) found.TryAdd(reader.GetString(0), (reader.GetString(0), reader.GetString(1), reader.IsDBNull(2) ? 0 : reader.GetInt32(2)));
        });
    }

    /// <summary>False when the row is broken. Any other fault, a busy disk perhaps, ends the whole work: good rows must not be left out.</summary>
    static bool TryRead(Action read)
    {
        try { read(); return true; }
        catch (Exception fault) when (IsDamage(fault)) { return false; }
    }
}
