/*
 * Drives a routine made by an action until it finishes, fails, times out or is called off, and
 * reports that through InvokeDone. Start hands Controller to the coroutine factory, which spreads
 * the steps over frames, while Handle runs them in one blocking loop. Both use Advance, which
 * creates the routine, steps it and catches its faults. InvokeDone can be called more than once in
 * a run, and the first ending is the one meant to count.
 */
namespace Quorvel;

/// <summary>Runs an action as a routine. Its time-out counts game time, and 0 or less means none.</summary>
public class CoroutineTask<T> : BaseTask, ITask<T>
{
    ICoroutineFactory? factory;
    IEnumerableAction<T>? action;
    int iterations;
    float deadline = float.MaxValue;
    bool cancelRequested;

    /// <summary>For classes that call Init later.</summary>
    protected CoroutineTask() { }
    public CoroutineTask(ICoroutineFactory coroutineFactory, IEnumerableAction<T> action) => Init(coroutineFactory, action);

    protected void Init(ICoroutineFactory coroutineFactory, IEnumerableAction<T> serialAction)
    {
        factory = coroutineFactory;
        action = serialAction;
        Name = serialAction.Name;
    }

    public TaskFactory.ExceptionHandling ExceptionHandling;

    public override string Name { get; set; } = "[Unknown]";
    public T? Result { get; protected set; }
    public event Action<T>? ResultSet;
    public float DoneTime { get; private set; }
    public float WorkTime => DoneTime - StartTime;
    public override float Progress => action?.EstimateProgress(iterations) ?? 0;
    public override string ToString() => $"[Task: Routine={action}, State={State}]";

    protected void InvokeResultSet() => ResultSet?.Invoke(Result!);

    public override ITask Start(float timeout)
    {
        if (State.IsRunning()) return this;
        // Set before the routine is handed over: after an earlier run State is still Done, and
        // Controller would stop at its first check.
        State = TaskState.Started;
        StartTime = Clock.Time;
        if (timeout > 0) deadline = StartTime + timeout;
        // Where nothing can run, nothing is to be waited for.
        if (factory!.StartCoroutine(Controller).Interrupted) InvokeDone(TaskEnding.Cancelled);
        return this;
    }

    /// <summary>Takes effect after the task's next step.</summary>
    public override void Cancel() => cancelRequested = true;

    protected override void InvokeDone(TaskEnding ending)
    {
        // Controller's finally calls this again after the real ending, so only the first call sets
        // the time. It comes before the base call because listeners read DoneTime.
        if (!State.IsDone()) DoneTime = Clock.Time;
        base.InvokeDone(ending);
    }

    IEnumerator Controller()
    {
        IEnumerator? steps = null;
        try
        {
            for (iterations = 1; Advance(ref steps);)
            {
                iterations++;
                // Looked at only between steps, so a long wait that the routine yields is not cut
                // short. A routine that finishes in the step that passes the deadline still ends
                // as Done, and a time-out wins over a cancel.
                if (Clock.Time > deadline) InvokeDone(TaskEnding.Timeout);
                else if (cancelRequested) InvokeDone(TaskEnding.Cancelled);
                if (State.IsDone()) yield break;
                yield return steps.Current;
            }
            // Also reached after a caught fault, when Advance has already told Exception and
            // returned false.
            InvokeDone(TaskEnding.Done);
        }
        finally
        {
            (steps as IDisposable)?.Dispose();
            // The routine went with the object that ran it. Its listeners must not wait for ever.
            InvokeDone(TaskEnding.Cancelled);
        }
    }

    bool Advance([System.Diagnostics.CodeAnalysis.NotNull] ref IEnumerator? steps)
    {
        try
        {
            // Run stays inside the try because it calls the action's factory at once, and that may
            // throw too.
            steps ??= action!.Run();
            return steps.MoveNext();
        }
        catch (Exception fault)
        {
            steps ??= EnumerableAction.NullAction();
            var line = iterations == 1
                ? $"exception raised by task [{Name}]: {fault.Message})\nStack:\n{fault.StackTrace}"
                : $"exception raised by task [{Name}] during iteration #{iterations}: {fault.Message}, {fault.StackTrace})";
            if (ExceptionHandling == TaskFactory.ExceptionHandling.ReportAsError) CoreLogger.LogError(LoggerModules.Tasks, line);
            if (ExceptionHandling == TaskFactory.ExceptionHandling.Ignore) CoreLogger.LogNotice(LoggerModules.Tasks, line);
            // Told before the rethrow, so listeners hear of the fault even when it is raised.
            InvokeDone(TaskEnding.Exception);
            if (ExceptionHandling == TaskFactory.ExceptionHandling.Raise) throw;
            return false;
        }
    }

    /// <summary>Measured in real time: that of the game stands still within a frame.</summary>
    public override TaskEnding Handle()
    {
        State = TaskState.Started;
        StartTime = (float)Clock.RealTime;
        IEnumerator? steps = null;
        // What the routine yields is dropped, so no wait takes time and neither deadline nor
        // cancel is looked at. A routine that polls a condition blocks the thread until it holds.
        for (iterations = 1; Advance(ref steps); iterations++) { }
        InvokeDone(TaskEnding.Done);
        DoneTime = (float)Clock.RealTime;
        return Ending;
    }
}

public class CoroutineTask(ICoroutineFactory coroutineFactory, IEnumerableAction action) : CoroutineTask<object?>(coroutineFactory, action);
