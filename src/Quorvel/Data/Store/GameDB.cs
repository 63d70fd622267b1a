using Microsoft.Data.Sqlite;
using SQLitePCL;
using Task = System.Threading.Tasks.Task;

namespace Quorvel;

/// <summary>The saved game. She plays with a copy in memory, which no other program can hold and no full disk can refuse. When a frame
/// in which something was saved is over, the whole copy takes the place of the file: what was saved together is there
/// together, whenever the game ends. A refused file is written again until the disk takes it.</summary>
public sealed partial class GameDB(string dataFolder, string shippedFile) : IGameDB
{
    const int Pause = 500, LastPause = 20, Patience = 10_000;

    readonly System.Threading.Lock _dbAccessLock = new();
    readonly string dbStreamingAsset = shippedFile;
    readonly SqliteConnection _dbcon = new("Data Source=:memory:");
    string dbPath = Path.Combine(dataFolder, "DB", "game.db");
    string lastStatement = "", lastCause = "";

    bool changed, wasStored;
    Task writing = Task.CompletedTask;
    long nextTry;

    /// <summary>Moves her saved game into a fresh copy at each start, as an update of the game does.</summary>
    public bool ForceReset { get; init; }

    /// <summary>Statements go into the log; the values beside them never do.</summary>
    public bool DebugQueries { get; init; }

    /// <summary>Since when the disk refuses what she has won, in milliseconds of the computer's clock; 0 while all is well.</summary>
    public long RefusedSince { get; private set; }

    public GameDB() : this(Files.Data, Path.Combine(Files.Content, "DB", "game.db")) { }

    // ------------------------------------------------------------------ to the disk

    /// <summary>Called after each frame. Never waits for the disk.</summary>
    public void Store() => Store(Pause);

    void Store(int pause)
    {
        lock (_dbAccessLock)
        {
            if (!writing.IsCompleted) return;
            if (writing.Exception?.InnerException is { } fault)
            {
                (writing, changed, nextTry) = (Task.CompletedTask, true, Environment.TickCount64 + pause);
                if (RefusedSince == 0) RefusedSince = Environment.TickCount64;
                Complain($"GameDB - the saved game can't be written and is tried again: {fault.Message}", fault.Message);
            }
            if (!changed || NeedsUpdate || Environment.TickCount64 < nextTry) return;
            var bytes = Copy();
            changed = false;
            writing = Task.Run(() => Write(bytes));
        }
    }

    /// <summary>On a full disk it takes the room that all other files must leave free, then that of files which the game can do without, and at last
    /// that of yesterday's copy: if it is enough, and unless this is the only whole one.</summary>
    void Write(byte[] bytes)
    {
        MakeFolder(dbPath);
        // Room for the next versions of the file, which grows while she plays.
        Files.KeptFree = bytes.Length * 3L / 2;
        var isWhole = damaged == null && IsThere(dbPath);
        if (damaged != null) KeepDamaged();
        if (!FindsRoom(bytes))
        {
            Files.ClearTemporary();
            if (!FindsRoom(bytes))
            {
                if (isWhole && Files.FitsWithoutYesterdays(dbPath, bytes.Length)) File.Delete(Files.Yesterdays(dbPath));
                Files.Write(dbPath, bytes, comesFirst: true);
            }
        }
        damaged = null;
        (RefusedSince, wasStored, lastCause) = (0, true, "");
    }

    /// <summary>Whether the disk has taken the file; false when it is full.</summary>
    bool FindsRoom(byte[] bytes)
    {
        try
        {
            Files.Write(dbPath, bytes, comesFirst: true);
            return true;
        }
        catch (IOException fault) when (Files.FoundNoRoom(fault)) { return false; }
    }

    unsafe byte[] Copy()
    {
        var start = raw.sqlite3_serialize(_dbcon.Handle, "main", out var size, 0);
        try { return new ReadOnlySpan<byte>((void*)start, (int)size).ToArray(); }
        finally { raw.sqlite3_free(start); }
    }

    /// <summary>Called last, when the game ends: comes back when everything is on the disk. Where nothing could ever be saved it doesn't
    /// wait.</summary>
    public void Terminate()
    {
        CoreLogger.LogDebug("GameDB.Terminate()");
        var end = Environment.TickCount64 + Patience;
        do
        {
            Store(LastPause);
            try { writing.Wait(); }
            catch (AggregateException) { System.Threading.Thread.Sleep(LastPause); }
        }
        while ((changed || writing.IsFaulted) && wasStored && Environment.TickCount64 < end);
    }

    // ------------------------------------------------------------------ in memory

    static SqliteConnection ConnectDB(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        var store = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            store.Open();
            return store;
        }
        catch { store.Dispose(); throw; }
    }

    /// <summary>Opens what could be read of a damaged file, as if it were a whole one.</summary>
    static unsafe SqliteConnection ConnectDB(byte[] bytes)
    {
        const int FreeOnClose = 1, Resizable = 2;
        var store = new SqliteConnection("Data Source=:memory:");
        store.Open();
        var place = raw.sqlite3_malloc64(bytes.Length);
        bytes.CopyTo(new Span<byte>((void*)place, bytes.Length));
        raw.sqlite3_deserialize(store.Handle, "main", place, bytes.Length, bytes.Length, FreeOnClose | Resizable);
        return store;
    }

    /// <summary>Does all of the work or none of it.</summary>
    T Run<T>(T failed, Func<T> work)
    {
        lock (_dbAccessLock)
            try
            {
                using var whole = _dbcon.BeginTransaction(deferred: true);
                var answer = work();
                whole.Commit();
                return answer;
            }
            catch (Exception fault)
            {
                Complain($"GameDB Query failed with message: {fault.Message}\n{lastStatement}", fault.Message);
                return failed;
            }
    }

    int Execute(string statement, params ReadOnlySpan<object?> values)
    {
        lastStatement = statement;
        var rows = _dbcon.Execute(statement, values);
        changed |= rows > 0;
        if (DebugQueries) CoreLogger.LogNotice($"GameDB Activated query (affected {rows} rows):\n{statement}");
        return rows;
    }

    List<T> Select<T>(Func<SqliteDataReader, T> read, string statement, params ReadOnlySpan<object?> values)
    {
        lastStatement = statement;
        if (DebugQueries) CoreLogger.LogNotice($"GameDB Activating query: {statement}");
        return _dbcon.Select(read, statement, values);
    }

    /// <summary>Once for each cause: a full disk would otherwise fill the log too.</summary>
    void Complain(string text, string cause)
    {
        if (cause == lastCause) return;
        lastCause = cause;
        CoreLogger.LogError(text);
    }
}
