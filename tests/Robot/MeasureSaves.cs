using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Quorvel;

namespace Robot;

/// How often a second a large record can be saved, beside the bare statement on an open file.
static class MeasureSaves
{
    const int Size = 200_000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("starleap").FullName;
        try
        {
            var store = new GameDB(folder, Path.Combine(Files.Content, "DB", "game.db"));
            store.InitDB();
            var data = RecordJson.To(new Writer.Number { ballast = new string('x', Size) });
            using var open = new SqliteConnection($"Data Source={Path.Combine(folder, "DB", "game.db")};Pooling=False");
            open.Open();
            using var bare = open.CreateCommand();
            bare.CommandText = "UPDATE state SET state_data = $1, state_sync = 1 WHERE state_id = 'progressState'";
            bare.Parameters.AddWithValue("$1", data);
            Console.WriteLine($"saves a second of {Size / 1000} kB: {PerSecond(() => store.UpdateState("progressState", data)):0}, bare SQLite {PerSecond(() => bare.ExecuteNonQuery()):0}; "
                + $"of a small record: {PerSecond(() => store.UpdateState("matchState", "{}")):0}");
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static double PerSecond(Action save)
    {
        save();
        var (start, count) = (Stopwatch.GetTimestamp(), 0);
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < 1) { save(); count++; }
        return count / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
