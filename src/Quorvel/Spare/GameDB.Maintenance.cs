/*
 * Lets developers read raw state rows, write them back, delete rows or whole tables, and raise the
 * database version. SQL can't take a table's name as a parameter, so it goes into the statement's
 * text; saving and deleting therefore compare it with the known tables before running anything.
 * Both kinds of deletion, for configs and for states, end in the private Delete.
 */
namespace Quorvel;

/// <summary>A row of the states as it is stored. With a new id it takes the place of the one under its original id.</summary>
public sealed class StateRawData(string id)
{
    public string ID = id, RawData = "{}";
    public SyncStatus Sync;
    /// <summary>
    /// Stays the same when ID is changed, so that SaveStateRawData can still find the stored row.
    /// </summary>
    public string OriginalId = id;

    public static string GetTableName() => "state";
    /// <summary>
    /// The copy's original id is the current ID, not the one this row was loaded under.
    /// </summary>
    public StateRawData Clone() => new(ID) { RawData = RawData, Sync = Sync };
}

// For developers who look into the saved game or change what is shipped.
public sealed partial class GameDB
{
    public static bool TableExists(string table) => table == "state" || Schema.Shared.Contains(table) || Schema.Configs.Contains(table);

    public bool DeleteConfig(string table, string id)
    {
        Debugger.Assert(ApplicationInfo.IsDevelopment, "DeleteConfig can only be used in Plexo Editor");
        return Delete(table, () => Delete(table, id), $"GameDB Delete failed ({id}), config already deleted or did not exist");
    }

    public bool DeleteAllConfigs(string table)
    {
        Debugger.Assert(ApplicationInfo.IsDevelopment, "DeleteAllConfigs can only be used in Plexo Editor");
        return Delete(table, () => Execute($"DELETE FROM {table}"), "GameDB Delete failed, table already empty");
    }

    /// <summary>
    /// The statement comes as a delegate so that it runs only after the table's name is checked.
    /// True means that at least one row went; an empty table gives false.
    /// </summary>
    bool Delete(string table, Func<int> delete, string otherwise)
    {
        if (!TableExists(table))
        {
            CoreLogger.LogWarning($"GameDB - Skipping delete from non existing config table: {table}");
            return false;
        }
        var deleted = Run(0, delete) > 0;
        if (!deleted) CoreLogger.LogDebug(otherwise);
        return deleted;
    }

    /// <summary>
    /// A missing sync status is read as 0.
    /// </summary>
    public List<StateRawData> LoadStateRawData() => Run([], () => Select(row => new StateRawData(row.GetString(0)) { RawData = row.GetString(1), Sync = (SyncStatus)row.GetInt32(2) },
        "SELECT state_id, state_data, IFNULL(state_sync, 0) FROM state"));

    public bool SaveStateRawData(string table, StateRawData row)
    {
        // The update looks for the original id and writes the new one. Only when it changes no row
        // does the insert run: a row loaded as "a" and renamed "b" replaces "a", or is added as
        // "b" if "a" is gone. Config tables are turned away here, though the delete methods accept
        // them.
        if (table == "state" || Schema.Shared.Contains(table))
            return Run(false, () => Execute($"UPDATE {table} SET {table}_id = $2, {table}_data = $3, {table}_sync = $4 WHERE {table}_id = $1", row.OriginalId, row.ID, row.RawData, (int)row.Sync) > 0
                || Execute($"INSERT INTO {table} VALUES ($1, $2, $3)", row.ID, row.RawData, (int)row.Sync) > 0);
        CoreLogger.LogWarning($"GameDB - Skipping save of non existing state table: {table}");
        return false;
    }

    public bool DeleteStateRawData(string table, string id) => DeleteConfig(table, id);
    public bool DeleteAllStateRawDatas(string table) => DeleteAllConfigs(table);

    public void IncrementLocalDBVersion()
    {
        Debugger.Assert(ApplicationInfo.IsDevelopment, "Local db can only be incremented in Plexo Editor");
        // The database adds 1 itself, so the old version needn't be read first.
        Run(0, () => Execute("UPDATE db_version SET db_version_version = db_version_version + 1"));
    }
}
