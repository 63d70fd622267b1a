/*
 * Keeps the player's records, the server's configuration and the sync keys as rows of SQLite
 * tables, mostly as JSON text. Statements are built from the table's name, which also forms its
 * column names, as in state_id, state_data and state_sync, and they go through Run. A local change
 * marks its row Outdated, GetOutdatedData hands such rows out and marks them InProgress, and
 * SyncState or SyncSharedState stores a row as Updated. SetSyncStatus moves rows from one mark to
 * another, which brings back those whose upload did not succeed.
 */
using System.Text.Json;

namespace Quorvel;

public sealed partial class GameDB
{
    // ------------------------------------------------------------------ states

    public T? LoadState<T>() where T : class, IStateData, new()
    {
        var name = new T().GetStateName();
        var rows = Run(null, () => Select(row => row.IsDBNull(0) ? "" : row.GetString(0), "SELECT state_data FROM state WHERE state_id = $1", name));
        // Matches exactly one row. A row whose data is NULL arrives here as "" and gives an empty
        // record, while a missing row gives null, which StateModel.Load replaces with a new record
        // and reports as false.
        if (rows is [var json]) return Read<T>(name, json);
        CoreLogger.LogError($"GameDB failed loading state: {name}");
        return null;
    }

    T Read<T>(string name, string json) where T : class, new()
    {
        // A row without text is a record not yet filled, not a broken one, so nothing is logged or
        // kept aside.
        if (json == "") return new();
        try { return RecordJson.From<T>(json); }
        catch (JsonException fault)
        {
            var rescued = RecordJson.Rescue<T>(json);
            // KeepAside does its work while this message is put together: it writes the old text
            // to a file and then replaces the row. Without this line neither would happen.
            CoreLogger.LogError($"GameDB - {name} is broken: {fault.Message} What can be read is kept, the old text lies in {KeepAside(name, json, rescued)}.");
            return rescued;
        }
    }

    /// <summary>A broken text is kept beside the saved game, once: what could be read of it takes its place.</summary>
    string KeepAside(string name, string json, object rescued)
    {
        // For a record named X this gives X.broken, then X.broken2 when the first is taken, so an
        // earlier copy is not overwritten.
        var file = FreeName(Path.Combine(Path.GetDirectoryName(dbPath)!, name + ".broken"));
        try { Files.Write(file, json); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return $"no file ({fault.Message})"; }
        // Comes only after the old text is on disk. When the file can't be written, the method has
        // already returned and the row still holds the broken text.
        UpdateState(name, RecordJson.To(rescued));
        return Path.GetFileName(file);
    }

    /// <summary>
    /// Also turns a row that is InProgress back to Outdated, so a change made during an upload is
    /// sent with the next one.
    /// </summary>
    public bool UpdateState(string stateId, string data) => SaveState(stateId, data, SyncStatus.Outdated);
    public bool SyncState(string stateId, string data) => SaveState(stateId, data, SyncStatus.Updated);

    /// <summary>
    /// Only updates, never inserts: the row for a state must exist already, which HasAllPlaces
    /// checks at the start.
    /// </summary>
    bool SaveState(string stateId, string data, SyncStatus status)
    {
        var rows = Run(-1, () =>
        {
            NoteTime(stateId);
            return Execute("UPDATE state SET state_data = $2, state_sync = $3 WHERE state_id = $1", stateId, data, (int)status);
        });
        // Zero means that no row has this id. The -1 handed to Run is kept apart from it, so this
        // message stays true; both make the method return false.
        if (rows == 0) CoreLogger.LogError($"GameDB - there is no place for {stateId}; it is not kept.");
        return rows > 0;
    }

    public bool SetStateDataAsOutdated()
    {
        CoreLogger.LogDebug("GameDB - set all updated states as outdated to force sync of all states");
        // Rows that are InProgress keep their mark, and the shared tables aren't touched. Zero
        // marked rows still count as success.
        return Run(-1, () => Mark("state", SyncStatus.Updated, SyncStatus.Outdated)) >= 0;
    }

    // ------------------------------------------------------------------ configurations

    /// <summary>One broken row leaves the whole table empty: half a catalogue would be worse than the defaults.</summary>
    public List<T> LoadConfig<T>() where T : class, IConfigData, new()
    {
        var table = new T().GetTableName();
        var texts = Run([], () => Select(row => row.GetString(0), $"SELECT {table}_data FROM {Known(Schema.Configs, table)}"));
        if (DebugQueries) CoreLogger.LogNotice($"GameDB LoadConfig (got {texts.Count} records): {lastStatement}");
        try { return texts.ConvertAll(RecordJson.From<T>); }
        catch (JsonException fault)
        {
            CoreLogger.LogError($"{typeof(T).Name}:GameDB Loading config item failed by model exception:\nException message: {fault.Message}");
            return [];
        }
    }

    public bool SaveConfig(string table, string id, string data)
    {
        // The name becomes part of the SQL text, so only listed tables may reach Put. An unlisted
        // one is skipped here with a warning, where Known would throw.
        if (Schema.Configs.Contains(table)) return Run(false, () => Put(table, id, data));
        CoreLogger.LogWarning($"GameDB - Skipping save of non existing config table: {table}");
        return false;
    }

    /// <summary>
    /// Gives a new list, so a caller who changes it leaves Schema.Configs as it was.
    /// </summary>
    public List<string> GetAllConfigTableNames() => [.. Schema.Configs];

    // ------------------------------------------------------------------ shared states

    public List<T> LoadSharedState<T>() where T : class, ISharedData, new()
    {
        var table = new T().GetTableName();
        // The doubled braces stand for '{}', so a row without data is read as an empty record. The
        // id is fetched only to name a skipped row in the log.
        var texts = Run([], () => Select(row => (Id: row.GetString(0), Data: row.GetString(1)), $"SELECT {table}_id, IFNULL({table}_data, '{{}}') FROM {Known(Schema.Shared, table)}"));
        if (DebugQueries) CoreLogger.LogNotice($"GameDB LoadSharedState (got {texts.Count} records): {lastStatement}");
        var rows = new List<T>();
        // Each row has its own try: of three rows with a broken second one, two are returned, and
        // the broken one stays in the table.
        foreach (var (id, data) in texts)
            try { rows.Add(RecordJson.From<T>(data)); }
            catch (JsonException fault) { CoreLogger.LogError($"GameDB Loading shared item failed by  exception:\nException message: {fault.Message}\nSkipped item: {id}"); }
        return rows;
    }

    public bool UpdateSharedState<T>(T row) where T : class, ISharedData => SaveSharedState(row, SyncStatus.Outdated);
    public bool SyncSharedState<T>(T row) where T : class, ISharedData => SaveSharedState(row, SyncStatus.Updated);

    bool SaveSharedState(ISharedData row, SyncStatus status) => Run(false, () =>
    {
        var table = Known(Schema.Shared, row.GetTableName());
        NoteTime($"{table}/{row.GetId()}");
        // Put leaves the sync column alone, so the mark is set by a second statement, and only
        // when Put has succeeded.
        return Put(table, row.GetId(), RecordJson.To(row)) && Execute($"UPDATE {table} SET {table}_sync = $2 WHERE {table}_id = $1", row.GetId(), (int)status) > 0;
    });

    /// <summary>For rows from the server. Whether a row still has to be sent doesn't change.</summary>
    public bool SaveSharedState(string table, string id, string data) => Schema.Shared.Contains(table) && Run(false, () => Put(table, id, data));

    public bool DeleteSharedState<T>(T row) where T : class, ISharedData => Run(false, () => Delete(Known(Schema.Shared, row.GetTableName()), row.GetId()) > 0);

    public bool ClearSharedStateData<T>() where T : class, ISharedData, new()
    {
        var table = new T().GetTableName();
        var rows = Run(-1, () => Execute($"DELETE FROM {Known(Schema.Shared, table)}"));
        if (rows >= 0) CoreLogger.LogDebug($"Clear shared table \"{table}\" - {rows} rows");
        // Clearing a table that is already empty gives 0 and counts as success.
        return rows >= 0;
    }

    // ------------------------------------------------------------------ the server's side

    public string LoadSyncInfo(string key)
    {
        var values = Run([], () => Select(row => row.IsDBNull(0) ? "" : row.GetString(0), "SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", key));
        if (values is [var value]) return value;
        CoreLogger.LogError($"Missing key in sync_info table :{key}");
        return "";
    }

    /// <summary>
    /// False when the key has no row yet; it isn't added.
    /// </summary>
    public bool SaveSyncInfo(string key, string value) => Run(false, () => Execute("UPDATE sync_info SET sync_info_value = $2 WHERE sync_info_key = $1", key, value) > 0);

    /// <summary>For all the player's rows. After an upload that failed: from in progress back to outdated, or they would never be sent.</summary>
    public int SetSyncStatus(SyncStatus old, SyncStatus now) => Run(0, () => Schema.Shared.Prepend("state").Sum(table => Mark(table, old, now)));

    public SyncUpdates GetOutdatedData() => Run(new SyncUpdates(), () =>
    {
        // Taking rows also marks them InProgress. A caller who can't send them must call
        // SetSyncStatus, or the next call won't find them.
        var changes = new SyncUpdates { playerData = new(TakeOutdated("state")) };
        foreach (var table in Schema.Shared)
            if (TakeOutdated(table) is { Count: > 0 } rows) changes.listStateData[table] = [.. rows.Select(row => row.Value)];
        return changes;
    });

    /// <summary>Nothing is taken when the dictionary already holds one of them.</summary>
    public int GetOutdatedData(Dictionary<string, string> outdatedStates)
    {
        var rows = Run([], () =>
        {
            var rows = TakeOutdated("state");
            // Checks all keys before the loop below adds the first, so the dictionary receives
            // either every row or none.
            return rows.Exists(row => outdatedStates.ContainsKey(row.Key)) ? throw new ArgumentException("A state would be sent twice.") : rows;
        });
        foreach (var (id, data) in rows) outdatedStates.Add(id, data);
        return rows.Count;
    }

    /// <summary>What is sent isn't logged: it tells who she and her friends are.</summary>
    List<KeyValuePair<string, string>> TakeOutdated(string table)
    {
        var rows = Select(row => KeyValuePair.Create(row.GetString(0), row.GetString(1)), $"SELECT {table}_id, {table}_data FROM {table} WHERE {table}_sync = $1", (int)SyncStatus.Outdated);
        foreach (var (id, data) in rows) CoreLogger.LogDebug($"GameDB Syncing {(table == "state" ? "state" : "shared")} to server: id={id} data={data.Length} letters");
        // Marks whatever is Outdated now, not just the rows read above. Both steps must therefore
        // stay within one Run: a change saved between them would be marked InProgress without
        // having been sent.
        if (rows.Count > 0) Mark(table, SyncStatus.Outdated, SyncStatus.InProgress);
        return rows;
    }

    // ------------------------------------------------------------------ shared by all tables

    int Mark(string table, SyncStatus old, SyncStatus now) => Execute($"UPDATE {table} SET {table}_sync = $2 WHERE {table}_sync = $1", (int)old, (int)now);
    int Delete(string table, string id) => Execute($"DELETE FROM {table} WHERE {table}_id = $1", id);

    /// <summary>
    /// Updates first, because replacing the whole row would lose its sync mark. A new row names
    /// only id and data, so its mark is the column's default.
    /// </summary>
    bool Put(string table, string id, string data)
    {
        if (Execute($"UPDATE {table} SET {table}_data = $2 WHERE {table}_id = $1", id, data) > 0) return true;
        if (DebugQueries) CoreLogger.LogNotice("GameDB Update failed (new id), inserting new row");
        return Execute($"INSERT INTO {table} ({table}_id, {table}_data) VALUES ($1, $2)", id, data) > 0;
    }

    /// <summary>
    /// SQL can't take a table name as a parameter, so names are written into the statement and must
    /// be on the given list. A configuration table asked for among the shared ones throws as well.
    /// </summary>
    static string Known(string[] names, string table) =>
        names.Contains(table) ? table : throw new ArgumentException($"The saved game has no table \"{table}\" of this kind.");
}
