namespace Engine;

/// <summary>A story that goes on over many frames. Its first step runs inside the call that starts it; it ends with the component that
/// started it. An exception ends it alone, and routines that wait for it go on.</summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> steps = new();
    object? waitingFor;
    int waitingSince;
    bool stepping;

    internal Routine(EngineObject? owner, IEnumerator first)
    {
        Owner = owner;
        Name = first.GetType().Name;
        steps.Push(first);
    }

    public string Name { get; }
    public EngineObject? Owner { get; }
    public bool Ended { get; private set; }
    bool IWait.Over => Ended;

    /// <summary>True when it ended before its last step: stopped, failed, or gone with its owner.</summary>
    public bool Interrupted { get; private set; }

    public void Stop()
    {
        if (Ended) return;
        Interrupted = true;
        End();
    }

    void End()
    {
        Ended = true;
        if (!stepping) Close();
    }

    /// <summary>Leaves using and finally blocks on the way out, so that a stopped routine gives back what it held.</summary>
    void Close()
    {
        while (steps.TryPop(out var part))
            try { (part as IDisposable)?.Dispose(); }
            catch (Exception fault) { Log.Fault($"routine {Name}, while ending", fault); }
    }

    internal bool Rests => Owner is Component { Rests: true };

    internal bool WaitsForEndOfFrame => ReferenceEquals(waitingFor, Wait.EndOfFrame);

    internal bool Ready
    {
        get
        {
            if (waitingSince == Clock.Frame && !WaitsForEndOfFrame) return false;
            if (waitingFor is not IWait wait) return true;
            try
            {
                if (!wait.Over) return false;
            }
            catch (Exception fault)
            {
                Log.Fault($"routine {Name}, waiting", fault);
                Stop();
                return false;
            }
            if (wait is Routine { Interrupted: true } other) Log.Info($"Routine {Name} goes on: {other.Name}, which it waited for, was stopped.");
            return true;
        }
    }

    internal void Step()
    {
        stepping = true;
        try
        {
            while (!Ended)
            {
                var part = steps.Peek();
                if (!part.MoveNext())
                {
                    if (Ended) break;
                    (steps.Pop() as IDisposable)?.Dispose();
                    if (steps.Count == 0) { Ended = true; break; }
                    continue;
                }
                if (Ended) break;
                if (part.Current is IEnumerator inner) { steps.Push(inner); continue; }
                waitingFor = part.Current;
                waitingSince = Clock.Frame;
                if (waitingFor is Routine { Ended: true }) continue;
                break;
            }
        }
        catch (Exception fault)
        {
            Log.Fault($"routine {Name}", fault);
            Interrupted = true;
            Ended = true;
        }
        finally
        {
            stepping = false;
            if (Ended) Close();
        }
    }
}

/// <summary>Steps all routines in the order of their start.</summary>
public static class Routines
{
    static readonly List<Routine> running = [];

    /// <summary>Starts a routine. Without an owner it runs until its end, whatever scene comes.</summary>
    public static Routine Start(Component? owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner is not null && (owner.Destroyed || !owner.Object.ActiveInScene && !owner.Rests))
        {
            Log.Error($"Routine {routine.Name} can't start: {owner.Object.Name} is {(owner.Destroyed ? "destroyed" : "switched off")}.");
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        if (!routine.Rests) routine.Step();
        return routine;
    }

    public static void StopAllOf(EngineObject owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner, owner)) running[i].Stop();
    }

    internal static void Run(bool endOfFrame)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            // A routine whose owner has just been destroyed goes no further; it is stopped at the end of the frame.
            if (!routine.Ended && routine.Owner is not { Destroyed: true } && !routine.Rests && routine.WaitsForEndOfFrame == endOfFrame && routine.Ready) routine.Step();
        }
        running.RemoveAll(static routine => routine.Ended);
    }

    internal static void Reset()
    {
        foreach (var routine in running.ToArray()) routine.Stop();
        running.Clear();
    }
}
