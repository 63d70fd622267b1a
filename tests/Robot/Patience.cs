using System.Diagnostics;
using Thread = System.Threading.Thread;

namespace Robot;

/// <summary>Waits for what has a time of its own: a server, another game, the disk. None of them is quicker because the game runs faster.</summary>
static class Patience
{
    /// <summary>Only who hangs for good takes so long, however busy the computer is.</summary>
    const int Minutes = 5;

    /// <summary>The game goes on meanwhile.</summary>
    public static void Until(Func<bool> condition, Func<string> what, Action? step = null)
    {
        for (var time = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (time.Elapsed.TotalMinutes > Minutes) throw new StuckException($"After {Minutes} minutes of the real clock still not: {what()}. What is: {Player.Offers()}.");
            (step ?? OneFrame)();
        }
    }

    static void OneFrame() => Stage.Step();
}
