namespace Quorvel;

/// <summary>Runs actions at once or in a later frame.</summary>
public interface IDispatcher
{
    /// <summary>Runs the action after so many frames.</summary>
    void Post(Action action, int minFrameDelay);

    /// <summary>Runs it at once.</summary>
    void Send(Action action);
}

/// <summary>Starts routines that belong to one component.</summary>
public interface ICoroutineFactory
{
    Routine StartCoroutine(Func<IEnumerator> serialAction);
    Routine StartCoroutine(IEnumerableAction serialAction);

    /// <summary>Ends when both have ended.</summary>
    Routine Concat(Routine first, Routine second);

    /// <summary>Starts the task; the routine ends with it.</summary>
    Routine StartWait(ITask task);
    Routine StartWait(ITask task, float timeout);

    /// <summary>Waits for the end of a task without starting it.</summary>
    Routine Wait(ITask task);
    Routine Wait(ITask task, float timeout);
}

public class MonoDispatcher : Component, IDispatcher
{
    sealed class Entry(Action action, int delay)
    {
        public readonly Action Action = action;
        public int Delay = delay;
    }

    readonly Queue<Entry> news = new();
    readonly List<Entry> posted = [];

    /// <summary>How many new ones are taken up in a frame; negative means all.</summary>
    public int actionsPerIteration = -1;

    public void Post(Action action, int minFrameDelay) => news.Enqueue(new(action, minFrameDelay));
    public void Send(Action action) => action();

    protected override void OnWake() => StartDispatching();
    protected override void OnDestroyed() => CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Object.Name} going down");

    protected void StartDispatching() => StartRoutine(Loop());

    IEnumerator Loop()
    {
        CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Object.Name} starting up!");
        while (true)
        {
            for (var taken = 0; news.Count > 0 && taken != actionsPerIteration; taken++) posted.Add(news.Dequeue());
            var due = 0;
            for (var i = 0; i < posted.Count; i++)
                if (--posted[i].Delay <= 0)
                {
                    due++;
                    Run(posted[i].Action);
                }
            if (due > 0) posted.RemoveAll(entry => entry.Delay <= 0);
            yield return null;
        }
    }

    static void Run(Action action)
    {
        try { action(); }
        catch (Exception fault)
        {
            CoreLogger.LogError(LoggerModules.Tasks, $"Error in Dispatcher Action: {fault.Message}\n Stack Trace:{fault.StackTrace}");
        }
    }
}

public class CoroutineFactory : MonoDispatcher, ICoroutineFactory
{
    static CoroutineFactory? s_instance;

    /// <summary>The first that woke, or a new one for the whole run.</summary>
    public static CoroutineFactory Instance =>
        s_instance != null ? s_instance : s_instance = ComponentUtils.CreateComponentObject<CoroutineFactory>();

    /// <summary>Doesn't start the base's loop: no work is posted to a factory.</summary>
    protected override void OnWake()
    {
        if (s_instance == null) s_instance = this;
    }

    public Routine StartCoroutine(Func<IEnumerator> serialAction)
    {
        Debugger.Assert(serialAction != null, "serialAction parameter cannot be null!");
        return StartRoutine(serialAction());
    }

    public Routine StartCoroutine(IEnumerableAction serialAction) => StartCoroutine(serialAction.Run);

    public Routine Concat(Routine first, Routine second)
    {
        return StartRoutine(Both());
        IEnumerator Both()
        {
            yield return first;
            yield return second;
        }
    }

    public Routine StartWait(ITask task) => StartWait(task, -1);

    public Routine StartWait(ITask task, float timeout)
    {
        var done = false;
        var waiting = StartRoutine(WaitOnCondition(() => done));
        task.Start(_ => done = true, timeout);
        return waiting;
    }

    public Routine Wait(ITask task) => StartRoutine(WaitOnCondition(() => task.State.IsDone()));

    /// <summary>Waits no longer than so many seconds of real time.</summary>
    public Routine Wait(ITask task, float timeout)
    {
        var deadline = Clock.RealTime + timeout;
        return StartRoutine(WaitOnCondition(() => task.State.IsDone() || Clock.RealTime >= deadline));
    }

    protected static IEnumerator WaitOnCondition(Func<bool> poller) => EnumerableAction.WaitForPredicate(poller, -1);
}
