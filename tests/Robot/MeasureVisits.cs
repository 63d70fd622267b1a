/*
 * Enters the same rooms over and over in one process and prints a row of memory and resource
 * figures per round, so that what visits leave behind shows as growth down the columns. Run drives
 * the rounds, Visit goes into one room and keeps the slowest entry in longest, and Tell prints
 * that with the rest and sets it back to zero.
 */
using System.Diagnostics;

namespace Robot;

/// <summary>What the game holds when she goes into the same rooms again and again.</summary>
static class MeasureVisits
{
    const int Rounds = 10;

    /// <summary>visits [SCENE ...]: each of them ten times, with the town between them.</summary>
    public static int Run(Options options)
    {
        using var data = options.UseData();
        Game.Program.Prepare();
        if (Window.Open("visits", wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        string[] scenes = options.Words.Count > 0 ? [.. options.Words] : ["Gym"];
        Console.WriteLine($"{"round",-8} {"process MB",11} {"heap MB",8} {"in use MB",10} {"resources",10} {"switch s",9} {"cleaning ms",12}");
        Measure.Enter("Map", Step);
        // Eleven rows for ten rounds: row 0 comes before any visit and is the one to compare with,
        // and the last pass only prints.
        for (var round = 0; round <= Rounds; round++)
        {
            Tell(round);
            if (round == Rounds) break;
            foreach (var scene in scenes)
            {
                Visit(scene);
                Visit("Map");
            }
        }
        Window.Close();
        return 0;
    }

    static double longest;

    static void Visit(string scene)
    {
        var start = Stopwatch.GetTimestamp();
        if (!Measure.Enter(scene, Step)) throw new StuckException($"{scene} can't be entered.");
        longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalSeconds);
        for (var i = 0; i < 20; i++) Step();
    }

    static void Step() => Window.Frame();

    static void Tell(int round)
    {
        using var process = Process.GetCurrentProcess();
        // Describes the last collection before this point, so it doesn't yet show what the
        // cleaning below frees.
        var heap = GC.GetGCMemoryInfo();
        var start = Stopwatch.GetTimestamp();
        Resources.UnloadUnused();
        var cleaning = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Console.WriteLine($"{round,-8} {process.WorkingSet64 >> 20,11} {heap.TotalCommittedBytes >> 20,8} {GC.GetTotalMemory(true) >> 20,10} {Resources.Count,10} {longest,9:0.00} {cleaning,12:0}");
        longest = 0;
    }
}
