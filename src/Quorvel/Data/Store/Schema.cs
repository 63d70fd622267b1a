using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Quorvel;

/// <summary>Marks a static method that gives rows of a configuration table: static IEnumerable&lt;IConfigData> Prizes().</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ShippedRowsAttribute : Attribute;

/// <summary>The tables of the saved game. Only names from here ever become part of a statement. After adding a name or a shipped row,
/// raise the version and run `studio/make db`; the player's own records move into the new file by themselves.</summary>
public static class Schema
{
    public const int Version = 7;

    public static readonly string[] States =
    [
        "settingsState", "currencyState", "inventoryState", "rewardState", "matchState", "progressState", "energyState",
        "rateUsState", "socialState", "teamState", "gameXKRState", "GameRecordState", "GameRoleState", "GameVideoState",
        "GameRankVideoState", "GameCountryScoreState", "GameCenterRecord", "CommonVideoState", "nailStateData",
        "vimoDressState", "vimoCurrencyState", "VimoRecordState"
    ];

    public static readonly string[] Configs =
    [
        "general_parameter_config", "text_config", "item_config", "item_group_config", "category_config", "collectible_config",
        "reward_config", "reward_item_config", "rank_config", "event_config", "achievement_config", "leaderboard_config", "rilk_config"
    ];

    public static readonly string[] Shared = ["level_state", "event_state", "request_state", "relationship_state", "relationship_score_state"];

    /// <summary>The player's own come first and all in few pages: of a damaged file more can be read.</summary>
    static readonly (string Name, string Columns)[] tables =
    [
        .. Shared.Prepend("state").Select(table => (table, $"{table}_id TEXT PRIMARY KEY, {table}_data TEXT, {table}_sync INTEGER")),
        ("agreed", "agreed_id TEXT PRIMARY KEY, agreed_data TEXT, agreed_saved INTEGER"),
        ("sync_info", "sync_info_key TEXT PRIMARY KEY, sync_info_value TEXT"),
        .. Configs.Select(table => (table, $"{table}_id TEXT PRIMARY KEY, {table}_data TEXT"))
    ];

    static readonly (string Key, string Value)[] syncInfo =
    [
        ("token", ""), ("playerId", ""), ("lastStateUpdate", ""), ("lastConfigUpdate", ""), ("lastSharedUpdate", ""),
        ("lastSharedStateUpdate", ""), ("maxProgress", "0"), ("createdDate", ""), ("configVersion", "")
    ];

    /// <summary>The saved game of a player who has never played.</summary>
    public static SqliteConnection Create(string file)
    {
        var store = new SqliteConnection($"Data Source={file};Pooling=False");
        store.Open();
        using var all = store.BeginTransaction();
        store.Execute("CREATE TABLE db_version (db_version_version INTEGER)");
        foreach (var (table, columns) in tables) store.Execute($"CREATE TABLE {table} ({columns}) WITHOUT ROWID");

        store.Execute("INSERT INTO db_version VALUES ($1)", Version);
        foreach (var (key, value) in syncInfo) store.Execute("INSERT INTO sync_info VALUES ($1, $2)", key, value);
        foreach (var state in States) store.Execute("INSERT INTO state VALUES ($1, '{}', 0)", state);
        foreach (var row in ShippedRows())
            store.Execute($"INSERT INTO {Configs.Single(name => name == row.GetTableName())} VALUES ($1, $2)", row.GetId(), RecordJson.To(row));
        all.Commit();
        return store;
    }

    /// <summary>Throws when a table or a column is missing, or has another name.</summary>
    internal static void Check(SqliteConnection store)
    {
        foreach (var (table, columns) in tables)
            store.Execute($"SELECT {string.Join(", ", columns.Split(", ").Select(column => column.Split(' ')[0]))} FROM {table} LIMIT 0");
    }

    static IEnumerable<IConfigData> ShippedRows() => KnownTypes.All.OrderBy(type => type.FullName, StringComparer.Ordinal)
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.IsDefined(typeof(ShippedRowsAttribute)))
        .SelectMany(method => method.CreateDelegate<Func<IEnumerable<IConfigData>>>()());
}

/// <summary>Statements with their values beside them, never inside: $1, $2, $3.</summary>
static class Statements
{
    public static int Execute(this SqliteConnection store, string statement, params ReadOnlySpan<object?> values)
    {
        using var command = store.Command(statement, values);
        return command.ExecuteNonQuery();
    }

    public static List<T> Select<T>(this SqliteConnection store, Func<SqliteDataReader, T> read, string statement, params ReadOnlySpan<object?> values)
    {
        using var command = store.Command(statement, values);
        using var reader = command.ExecuteReader();
        var found = new List<T>();
        while (reader.Read()) found.Add(read(reader));
        return found;
    }

    public static SqliteCommand Command(this SqliteConnection store, string statement, params ReadOnlySpan<object?> values)
    {
        var command = store.CreateCommand();
        command.CommandText = statement;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}
