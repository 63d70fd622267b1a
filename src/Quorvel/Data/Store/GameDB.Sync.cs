using Microsoft.Data.Sqlite;

namespace Quorvel;

// What the talk with the server changes is there as a whole or not at all, whenever the game ends.
public sealed partial class GameDB
{
    /// <summary>The clock by which changes are dated. Tests set it, to live through weeks.</summary>
    public Func<DateTime> Now { get; init; } = () => DateTime.UtcNow;

    /// <summary>True when nothing waits for the disk any more. Only then may the server hear of a change.</summary>
    public bool IsStored
    {
        get { lock (_dbAccessLock) return !changed && writing.IsCompletedSuccessfully; }
    }

    public bool Exchange(Action<SyncBook> work) => Run(false, () =>
    {
        var (book, marks) = Read();
        var (records, agreed, info) = (new Dictionary<string, string>(book.Records), new Dictionary<string, string>(book.Agreed), new Dictionary<string, string>(book.Info));
        work(book);

        foreach (var (table, id, text) in book.Configs)
            if (Schema.Configs.Contains(table)) Put(table, id, text);
            else CoreLogger.LogWarning($"GameDB - Skipping save of non existing config table: {table}");
        foreach (var (name, text) in book.Agreed)
            if (agreed.GetValueOrDefault(name) != text) Execute("INSERT INTO agreed VALUES ($1, $2, 0) ON CONFLICT DO UPDATE SET agreed_data = $2", name, text);
        foreach (var (key, value) in book.Info)
            if (info.GetValueOrDefault(key) != value) Execute("INSERT OR REPLACE INTO sync_info VALUES ($1, $2)", key, value);
        foreach (var (name, text) in book.Records)
        {
            var (table, id) = Place(name);
            var mark = book.Agreed.GetValueOrDefault(name) == text ? SyncStatus.Updated : SyncStatus.Outdated;
            if (records.GetValueOrDefault(name) != text) Execute($"INSERT OR REPLACE INTO {table} VALUES ($1, $2, $3)", id, text, (int)mark);
            else if (marks[name] != mark && book.Agreed.ContainsKey(name)) Execute($"UPDATE {table} SET {table}_sync = $2 WHERE {table}_id = $1", id, (int)mark);
        }
        return true;
    });

    (SyncBook, Dictionary<string, SyncStatus>) Read()
    {
        var book = new SyncBook();
        var marks = new Dictionary<string, SyncStatus>();
        foreach (var table in Schema.Shared.Prepend("state"))
            foreach (var (id, data, mark) in Select(row => (row.GetString(0), row.GetString(1), row.GetInt32(2)), $"SELECT {table}_id, IFNULL({table}_data, '{{}}'), IFNULL({table}_sync, 0) FROM {table}"))
            {
                var name = table == "state" ? id : $"{table}/{id}";
                book.Records[name] = data;
                marks[name] = (SyncStatus)mark;
            }
        foreach (var (name, data, saved) in Select(row => (row.GetString(0), row.GetString(1), row.GetInt64(2)), "SELECT * FROM agreed"))
        {
            book.Agreed[name] = data;
            book.Saved[name] = saved;
        }
        foreach (var (key, value) in Select(row => (row.GetString(0), row.IsDBNull(1) ? "" : row.GetString(1)), "SELECT * FROM sync_info")) book.Info[key] = value;
        return (book, marks);
    }

    /// <summary>The table and the id that a record's name stands for. Only known tables are written, whatever the name says.</summary>
    static (string Table, string Id) Place(string name) =>
        name.IndexOf('/') is > 0 and var end ? (Known(Schema.Shared, name[..end]), name[(end + 1)..]) : ("state", name);

    /// <summary>Notes when a record was saved last; only for records on which this game and the server have agreed once.</summary>
    void NoteTime(string name) => Execute("UPDATE agreed SET agreed_saved = $2 WHERE agreed_id = $1", name, new DateTimeOffset(Now()).ToUnixTimeMilliseconds());

    // ------------------------------------------------------------------ another player

    /// <summary>The present game is put aside under her number, and the other's takes its place; who has none begins anew. False when the
    /// disk refuses; then the present one goes on.</summary>
    public bool SwitchPlayer(string from, string to)
    {
        lock (_dbAccessLock)
        {
            using var present = new SqliteConnection(_dbcon.ConnectionString);
            present.Open();
            _dbcon.BackupDatabase(present);
            try
            {
                MakeFolder(dbPath);
                if (IsThere(FileOf(to)) && IsTooNew(FileOf(to), CheckDBVersion(FileOf(to)))) throw new IOException("The other's game needs a later version.");
                Files.Write(FileOf(from), Copy());
                // The same number twice means: start a new game.
                if (from == to) TakeShipped(ShippedVersion());
                else TakeUp(FileOf(to), ShippedVersion());
                changed = true;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
            {
                // Half of the other's game may have come already.
                present.BackupDatabase(_dbcon);
                Complain($"GameDB - the player can't be switched: {fault.Message}", fault.Message);
                return false;
            }
        }
        return Exchange(book => book.Info["playerId"] = to);
    }

    string FileOf(string player) => Path.Combine(Path.GetDirectoryName(dbPath)!, $"player-{string.Concat(player.Where(char.IsAsciiLetterOrDigit))}.db");
}
