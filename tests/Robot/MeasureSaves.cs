using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Robot;

/// <summary>How often a second a large record can be saved, beside the bare statement on an open file.</summary>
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
            // Never the same twice: what is there already isn't written again.
            var number = 0;
            string Data(int size) => RecordJson.To(new Writer.Number { number = ++number, ballast = new string('x', size) });
            // Each save puts a new file in the place of the old one: the bare statement needs one of its own.
            Save("progressState", 0);
            var copy = Path.Combine(folder, "bare.db");
            File.Copy(Path.Combine(folder, "DB", "game.db"), copy);
            using var open = new SqliteConnection($"Data Source={copy};Pooling=False");
            open.Open();
            using var bare = open.CreateCommand();
            bare.CommandText = "UPDATE state SET state_data = $1, state_sync = 1 WHERE state_id = 'progressState'";
            var value = bare.Parameters.AddWithValue("$1", "");
            var saves = PerSecond(
                () => Save("progressState", Size),
                () => { value.Value = Data(Size); bare.ExecuteNonQuery(); },
                () => Save("matchState", 0));
            void Save(string state, int size)
            {
                store.UpdateState(state, Data(size));
                store.Terminate();
            }
            Console.WriteLine($"saves a second of {Size / 1000} kB: {saves[0]:0}, bare SQLite {saves[1]:0}; of a small record: {saves[2]:0}");
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>In turns, so that whatever else keeps the disk busy slows all of them alike.</summary>
    static double[] PerSecond(params Action[] saves)
    {
        const int Rounds = 100;
        var spent = new TimeSpan[saves.Length];
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < saves.Length; i++)
            {
                var start = Stopwatch.GetTimestamp();
                saves[i]();
                spent[i] += Stopwatch.GetElapsedTime(start);
            }
        return [.. spent.Select(time => Rounds / time.TotalSeconds)];
    }
}
