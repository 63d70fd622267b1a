using System.Diagnostics;
using System.Runtime;
using System.Threading;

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

    /// <summary>Plays, and throws the game out of a frame that doesn't end. So the log tells in which line it was.</summary>
    public static void Watch(Action play)
    {
        using var enough = new CancellationTokenSource();
        var frame = -1;
        using var watch = new Timer(_ =>
        {
            if (frame != (frame = Clock.Frame)) return;
            enough.CancelAfter(0);
            // Whoever waits for a lock can't be thrown out.
            Thread.Sleep(10_000);
            Console.WriteLine($"STUCK in {Scenes.Active.Name}: a frame doesn't end.");
            Environment.Exit(1);
        }, null, TimeSpan.Zero, TimeSpan.FromMinutes(Minutes));
#pragma warning disable SYSLIB0046 // Nobody plays on after that.
        try { ControlledExecution.Run(play, enough.Token); }
#pragma warning restore SYSLIB0046
        catch (OperationCanceledException) when (enough.IsCancellationRequested) { throw new StuckException($"After {Minutes} minutes of the real clock the frame hasn't ended."); }
    }
}
