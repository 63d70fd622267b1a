using Microsoft.Data.Sqlite;

namespace Quorvel;

/// The saved game: one SQLite file in the player's folder. Each call opens it, does one thing, and closes it again, so
/// that a game that ends at any moment leaves the old or the new value of each record.
public sealed partial class GameDB(string dataFolder, string shippedFile) : IGameDB
{
    readonly System.Threading.Lock _dbAccessLock = new();
    readonly HashSet<string> _listStateTables = [.. Schema.Shared];
    string dbPath = Path.Combine(dataFolder, "DB", "game.db");
    string lastCause = "";

    /// Into a fresh copy at each start, as after an update of the game.
    public bool ForceReset { get; init; }
    public bool DebugQueries { get; init; }

    public GameDB() : this(Files.Data, Path.Combine(Files.Content, "DB", "game.db")) { }

    /// Nothing stays open between two calls; whoever is in the middle of one ends it first.
    public void Terminate() { lock (_dbAccessLock) CoreLogger.LogDebug(nameof(GameDB), "closed"); }

    static SqliteConnection Open(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        var store = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false, DefaultTimeout = 1 }.ToString());
        try { store.Open(); return store; }
        catch { store.Dispose(); throw; }
    }

    T Run<T>(string what, T failed, Func<SqliteConnection, T> work)
    {
        lock (_dbAccessLock)
            for (var attempt = 1; ; attempt++)
                try
                {
                    using var store = Open(dbPath, dbPath == shippedFile ? SqliteOpenMode.ReadOnly : SqliteOpenMode.ReadWrite);
                    using var whole = store.BeginTransaction(deferred: true);
                    var answer = work(store);
                    whole.Commit();
                    if (DebugQueries) CoreLogger.LogNotice(nameof(GameDB), what);
                    return answer;
                }
                // Somebody else holds the file, a backup perhaps.
                catch (SqliteException fault) when (attempt < 3 && fault.SqliteErrorCode is Busy or Locked) { }
                catch (Exception fault)
                {
                    Complain(what, fault.Message);
                    return failed;
                }
    }

    const int Busy = 5, Locked = 6;

    /// Once for each cause: a full disk would otherwise fill the log too.
    void Complain(string what, string cause)
    {
        if (cause == lastCause) return;
        lastCause = cause;
        CoreLogger.LogError(nameof(GameDB), $"{what}: {cause}");
    }
}
