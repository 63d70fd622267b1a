/*
 * Kills a process while it is saving, then opens its store to see what is left. The writer is a
 * second program that announces each number before and after saving it, and KillWriter returns the
 * last number of either kind. Those two are the bounds for what the store may hold, and the states
 * written together must agree on one number. The moment of the kill is random, so more rounds, set
 * by the variable KILLS, find more.
 */
using System.Diagnostics;
using Robot;

namespace Tests.Data;

public sealed class KillTests : StoreTest
{
    static readonly int rounds = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "5");

    [Fact]
    public void Killed_at_any_moment_it_remembers_the_old_value_or_the_new_one()
    {
        var random = new Random();
        for (var round = 0; round < rounds; round++)
        {
            var (saving, saved) = KillWriter(random.Next(1, 120));
            var store = Start();
            // What was saved together is there together.
            var number = Assert.Single(Writer.States.Select(state => RecordJson.From<Writer.Number>(Raw(store, state)).number).Distinct());
            // What was announced as saved must be there, and nothing later than what was being
            // saved. Max keeps the upper bound from falling below the lower one.
            Assert.InRange(number, saved, Math.Max(saving, saved));
            Assert.Empty(Errors);
            Assert.Empty(Directory.GetFiles(Path.Combine(Folder, "DB"), "*.broken*"));
            // The next round's writer opens the same folder, so this store has to let go of it
            // first.
            store.Terminate();
        }
    }

    /// <summary>Lets it save a few times, then kills it so many milliseconds later.</summary>
    (int Saving, int Saved) KillWriter(int milliseconds)
    {
        var writer = Path.Combine(AppContext.BaseDirectory, "Robot.dll");
        using var process = Process.Start(new ProcessStartInfo("dotnet", [writer, "write", Folder, Shipped]) { RedirectStandardOutput = true })!;
        var (saving, saved) = (0, 0);
        // These two reads block until the writer is at work, so the milliseconds count from there
        // and not from the start of the process.
        Hear(process.StandardOutput.ReadLine());
        Hear(process.StandardOutput.ReadLine());
        System.Threading.Thread.Sleep(milliseconds);
        // Lines written before the kill can still be read from the pipe, and the last of them set
        // the bounds, so it is read to its end.
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line) Hear(line);
        process.WaitForExit();
        return (saving, saved);

        void Hear(string? line)
        {
            if (line?.Split(' ') is not [var what, var number]) { Assert.Fail($"The writer says: {line}"); return; }
            if (what == "saving") saving = int.Parse(number);
            else saved = int.Parse(number);
        }
    }

    static string Raw(GameDB store, string state)
    {
        // Marks it as sent, which a restart takes back.
        var all = new Dictionary<string, string>();
        store.GetOutdatedData(all);
        // Raw is called once for each state. Reading marks the data as in progress, so it is set
        // back to outdated, or the next call would find nothing.
        store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
        return all[state];
    }
}
