using Microsoft.Data.Sqlite;

namespace Quorvel;

/// The saved game: one SQLite file in the player's folder. Each call opens it, does one thing, and closes it again, so
/// that a game that ends at any moment leaves the old or the new value of each record.
public sealed partial class GameDB(string dataFolder, string shippedFile) : IGameDB
{
    const int Attempts = 3;

    readonly System.Threading.Lock _dbAccessLock = new();
    readonly HashSet<string> _listStateTables = [.. Schema.Shared];
    readonly string dbStreamingAsset = shippedFile;
    string dbPath = Path.Combine(dataFolder, "DB", "game.db");
    SqliteOpenMode mode = SqliteOpenMode.ReadWrite;
    SqliteConnection _dbcon = null!;
    string lastStatement = "", lastCause = "";

    /// Into a fresh copy at each start, as after an update of the game.
    public bool ForceReset { get; init; }

    /// Statements go into the log; the values beside them never do.
    public bool DebugQueries { get; init; }

    public GameDB() : this(Files.Data, Path.Combine(Files.Content, "DB", "game.db")) { }

    /// Nothing stays open between two calls; whoever is in the middle of one ends it first.
    public void Terminate() { lock (_dbAccessLock) CoreLogger.LogDebug("GameDB.Terminate()"); }

    static SqliteConnection ConnectDB(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        var store = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            store.Open();
            // SQLite asks again within milliseconds, so that two games that run at once both get their turn.
            store.Execute("PRAGMA busy_timeout = 1000");
            return store;
        }
        catch { store.Dispose(); throw; }
    }

    /// All of the work is done or none of it. Somebody else may hold the file for a moment, a backup perhaps.
    T Run<T>(T failed, Func<T> work)
    {
        lock (_dbAccessLock)
            for (var attempt = 1; ; attempt++)
                try
                {
                    using (_dbcon = ConnectDB(dbPath, mode))
                    using (var whole = _dbcon.BeginTransaction(deferred: true))
                    {
                        var answer = work();
                        whole.Commit();
                        return answer;
                    }
                }
                catch (SqliteException) when (attempt < Attempts) { }
                catch (Exception fault)
                {
                    var end = attempt == Attempts ? $"\nGameDB Failed to perform query {Attempts} times. Canceling query." : "";
                    Complain($"GameDB Query failed with message: {fault.Message}\n{lastStatement}{end}", fault.Message);
                    return failed;
                }
    }

    int Execute(string statement, params ReadOnlySpan<object?> values)
    {
        lastStatement = statement;
        var rows = _dbcon.Execute(statement, values);
        if (DebugQueries) CoreLogger.LogNotice($"GameDB Activated query (affected {rows} rows):\n{statement}");
        return rows;
    }

    List<T> Select<T>(Func<SqliteDataReader, T> read, string statement, params ReadOnlySpan<object?> values)
    {
        lastStatement = statement;
        if (DebugQueries) CoreLogger.LogNotice($"GameDB Activating query: {statement}");
        return _dbcon.Select(read, statement, values);
    }

    /// Once for each cause: a full disk would otherwise fill the log too.
    void Complain(string text, string cause)
    {
        if (cause == lastCause) return;
        lastCause = cause;
        CoreLogger.LogError(text);
    }
}
