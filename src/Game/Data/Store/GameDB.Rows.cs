/*
 * Reads and writes the rows of the saved game: the player's states, the config tables, the shared
 * tables and the sync info. Each access goes through Run with a name for the work and a fallback
 * value. Own changes are marked Outdated; GetOutdatedData hands them out for upload and marks them
 * InProgress, and SetSyncStatus then moves them on according to the outcome. Shared tables take
 * part in this only after RegisterAndInitSharedState.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Quorvel;

public sealed partial class GameDB
{
    // ------------------------------------------------------------------ states

    public T LoadState<T>() where T : class, IStateData, new()
    {
        var name = new T().GetStateName();
        // An empty column is read as an empty text, from which Read makes a fresh record without
        // complaint; only a missing row is reported as an error.
        var rows = Run($"loading {name}", [], store => store.Select(row => row.IsDBNull(0) ? "" : row.GetString(0), "SELECT state_data FROM state WHERE state_id = $1", name));
        if (rows is [var json]) return Read<T>(name, json);
        CoreLogger.LogError(nameof(GameDB), $"There is no {name}; a fresh one is used.");
        return new();
    }

    /// A broken text is kept beside the saved game before anything new is written over it.
    T Read<T>(string name, string json) where T : class, new()
    {
        if (json == "") return new();
        try { return RecordJson.From<T>(json); }
        catch (JsonException fault)
        {
            // KeepAside is called from within the message, so whoever drops this line also loses
            // the copy of the old text. It has to come before the rescued record is returned,
            // since the next Save replaces the row.
            CoreLogger.LogError(nameof(GameDB), $"{name} is broken: {fault.Message} What can be read is kept, the old text lies in {KeepAside(name, json)}.");
            return RecordJson.Rescue<T>(json);
        }
    }

    string KeepAside(string name, string json)
    {
        // FreeName never picks an existing file: a second broken text of the same name goes to
        // name.broken2.
        var file = FreeName(Path.Combine(Path.GetDirectoryName(dbPath)!, name + ".broken"));
        // A copy that can't be written must not stop the loading, so the reason is returned in
        // place of the file name and ends up in the log.
        try { Files.Write(file, json); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return $"no file ({fault.Message})"; }
        return Path.GetFileName(file);
    }

    /// <summary>
    /// The player's own change, still to be uploaded. Saving during an upload turns the row from
    /// InProgress back to Outdated, so a confirmation that moves only InProgress rows on doesn't
    /// cover the newer text.
    /// </summary>
    public bool UpdateState(string stateId, string data) => SaveState(stateId, data, SyncStatus.Outdated);
    /// <summary>
    /// For data that the server already has: Updated keeps it out of the next upload.
    /// </summary>
    public bool SyncState(string stateId, string data) => SaveState(stateId, data, SyncStatus.Updated);

    bool SaveState(string stateId, string data, SyncStatus status)
    {
        // Only updates; a state without a row is not created. The fallback -1 differs from 0, so
        // the message below is kept for an UPDATE that found no row.
        var rows = Run($"saving {stateId}", -1, store => store.Execute("UPDATE state SET state_data = $2, state_sync = $3 WHERE state_id = $1", stateId, data, (int)status));
        if (rows == 0) CoreLogger.LogError(nameof(GameDB), $"There is no place for {stateId}; it is not kept.");
        return rows > 0;
    }

    /// <summary>
    /// Moves only rows that are Updated and leaves those in progress alone. Having none to move is
    /// a success too, hence &gt;= 0. Shared tables are not touched.
    /// </summary>
    public bool SetStateDataAsOutdated() => Run("marking all states", false, store =>
        store.Execute("UPDATE state SET state_sync = $2 WHERE state_sync = $1", (int)SyncStatus.Updated, (int)SyncStatus.Outdated) >= 0);

    // ------------------------------------------------------------------ configurations

    /// One broken row leaves the whole table empty: half a catalogue would be worse than the defaults.
    public List<T> LoadConfig<T>() where T : class, IConfigData, new()
    {
        var table = Known(Schema.Configs, new T().GetTableName());
        return Run($"loading {table}", [], store => store.Select(row => RecordJson.From<T>(row.GetString(0)), $"SELECT {table}_data FROM {table}"));
    }

    public bool SaveConfig(string table, string id, string data)
    {
        // An unknown table is skipped with a warning here, whereas LoadConfig throws for one. The
        // data is stored without being parsed, so a broken text shows only when the table is
        // loaded.
        if (Schema.Configs.Contains(table)) return Run($"saving {id} of {table}", false, store => Put(store, table, id, data));
        CoreLogger.LogWarning(nameof(GameDB), $"Skipping save of non existing config table: {table}");
        return false;
    }

    public List<string> GetAllConfigTableNames() => [.. Schema.Configs];

    // ------------------------------------------------------------------ shared states

    public bool RegisterAndInitSharedState(string table)
    {
        lock (_dbAccessLock)
        {
            // A second registration returns false and marks nothing, so it can't reset an upload
            // that is under way.
            if (!_listStateTables.Add(Known(Schema.Shared, table))) return false;
            // At the start SetSyncStatus reaches only tables registered by then, so each table
            // resets its own unfinished uploads when it joins.
            Run($"marking {table}", 0, store => Mark(store, table, SyncStatus.InProgress, SyncStatus.Outdated));
            return true;
        }
    }

    public List<T> LoadSharedState<T>() where T : class, ISharedData, new()
    {
        var table = Known(Schema.Shared, new T().GetTableName());
        var texts = Run($"loading {table}", [], store => store.Select(row => row.GetString(0), $"SELECT {table}_data FROM {table}"));
        var rows = new List<T>();
        // Parsed one by one after the reading, so a broken row costs only itself, unlike in
        // LoadConfig. It stays in the table.
        foreach (var text in texts)
            try { rows.Add(RecordJson.From<T>(text)); }
            catch (JsonException fault) { CoreLogger.LogError(nameof(GameDB), $"A row of {table} is broken and left out: {fault.Message}"); }
        return rows;
    }

    public bool UpdateSharedState<T>(T row) where T : class, ISharedData => SaveRow(row, SyncStatus.Outdated);
    public bool SyncSharedState<T>(T row) where T : class, ISharedData => SaveRow(row, SyncStatus.Updated);

    bool SaveRow(ISharedData row, SyncStatus status)
    {
        var table = Known(Schema.Shared, row.GetTableName());
        // Put doesn't touch the mark, so a second statement sets it, and only if Put has written
        // the row.
        return Run($"saving {row.GetId()} of {table}", false, store =>
            Put(store, table, row.GetId(), RecordJson.To(row)) && store.Execute($"UPDATE {table} SET {table}_sync = $2 WHERE {table}_id = $1", row.GetId(), (int)status) > 0);
    }

    /// From the server: the row keeps its mark.
    public bool SaveSharedState(string table, string id, string data) =>
        Schema.Shared.Contains(table) && Run($"saving {id} of {table}", false, store => Put(store, table, id, data));

    public bool DeleteSharedState<T>(T row) where T : class, ISharedData
    {
        var table = Known(Schema.Shared, row.GetTableName());
        // False if there was no such row. A deleted row leaves no trace for GetOutdatedData to
        // collect.
        return Run($"deleting {row.GetId()} of {table}", false, store => store.Execute($"DELETE FROM {table} WHERE {table}_id = $1", row.GetId()) > 0);
    }

    public bool ClearSharedStateData<T>() where T : class, ISharedData, new()
    {
        var table = Known(Schema.Shared, new T().GetTableName());
        // True for a table that was empty already, since 0 deleted rows count as success.
        return Run($"clearing {table}", false, store => store.Execute($"DELETE FROM {table}") >= 0);
    }

    // ------------------------------------------------------------------ the server's side

    public string LoadSyncInfo(string key)
    {
        // A key whose value is null gives an empty text quietly; a missing key gives the same but
        // is logged.
        var values = Run($"loading {key}", [], store => store.Select(row => row.IsDBNull(0) ? "" : row.GetString(0), "SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", key));
        if (values is [var value]) return value;
        CoreLogger.LogError(nameof(GameDB), $"Missing key in sync_info table :{key}");
        return "";
    }

    /// <summary>
    /// Changes only keys that the table already has; for others it returns false and adds nothing.
    /// </summary>
    public bool SaveSyncInfo(string key, string value) =>
        Run($"saving {key}", false, store => store.Execute("UPDATE sync_info SET sync_info_value = $2 WHERE sync_info_key = $1", key, value) > 0);

    /// For all the player's rows. After an upload that failed: from in progress back to outdated, or they would never be sent.
    public int SetSyncStatus(SyncStatus old, SyncStatus now) =>
        Run("marking rows", 0, store => _listStateTables.Prepend("state").Sum(table => Mark(store, table, old, now)));

    /// <summary>
    /// Collecting also marks: a second call finds only what was changed since. The caller must
    /// report the outcome through SetSyncStatus, or the rows stay InProgress until the next start.
    /// </summary>
    public SyncUpdates GetOutdatedData() => Run("collecting changes", new SyncUpdates(), store =>
    {
        var changes = new SyncUpdates { playerData = new(TakeOutdated(store, "state")) };
        // Tables without changes are left out altogether. The others contribute only their texts;
        // the ids are dropped.
        foreach (var table in _listStateTables)
            if (TakeOutdated(store, table) is { Count: > 0 } rows) changes.listStateData[table] = [.. rows.Select(row => row.Value)];
        return changes;
    });

    /// <summary>
    /// Only the states, without the shared tables. Entries already in the dictionary are kept or
    /// overwritten by id, and the result counts the rows fetched, not the entries.
    /// </summary>
    public int GetOutdatedData(Dictionary<string, string> outdatedStates)
    {
        var rows = Run("collecting changes", [], store => TakeOutdated(store, "state"));
        foreach (var (id, data) in rows) outdatedStates[id] = data;
        return rows.Count;
    }

    static List<KeyValuePair<string, string>> TakeOutdated(SqliteConnection store, string table)
    {
        // Has to be read before marking, because afterwards these rows look like any others in
        // progress. Nothing may be saved between the two steps, or a newer text would be marked as
        // on its way without being in the list.
        var rows = store.Select(row => KeyValuePair.Create(row.GetString(0), row.GetString(1)), $"SELECT {table}_id, {table}_data FROM {table} WHERE {table}_sync = $1", (int)SyncStatus.Outdated);
        Mark(store, table, SyncStatus.Outdated, SyncStatus.InProgress);
        return rows;
    }

    // ------------------------------------------------------------------ shared by all tables

    static int Mark(SqliteConnection store, string table, SyncStatus old, SyncStatus now) =>
        store.Execute($"UPDATE {table} SET {table}_sync = $2 WHERE {table}_sync = $1", (int)old, (int)now);

    /// <summary>
    /// Inserts the row or replaces its data. The sync column isn't named, so an existing row keeps
    /// its mark and a new one gets the default of the column.
    /// </summary>
    static bool Put(SqliteConnection store, string table, string id, string data) =>
        store.Execute($"INSERT INTO {table} ({table}_id, {table}_data) VALUES ($1, $2) ON CONFLICT ({table}_id) DO UPDATE SET {table}_data = $2", id, data) > 0;

    /// <summary>
    /// Table names are written into the SQL itself, where a parameter can't stand for them, so only
    /// names from the schema's list get through. Callers check before they enter Run, so the
    /// exception reaches whoever asked.
    /// </summary>
    static string Known(string[] names, string table) =>
        names.Contains(table) ? table : throw new ArgumentException($"The saved game has no table \"{table}\" of this kind.");
}
