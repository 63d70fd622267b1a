/*
 * Holds two tasks that run as coroutines: one starts a list of tasks in turn, the other only lets
 * time and frames pass. Each routine tells its ending itself and calls InvokeDone(Cancelled) in a
 * finally, which matters only if the routine was broken off before that. Handle does either task
 * at once, without a coroutine.
 */
namespace Quorvel;

/// <summary>One task after the other, whatever their endings. Its time-out counts real time.</summary>
public sealed class SerializedTask(ICoroutineFactory coroutineFactory, IEnumerable<ITask> tasks) : BaseTask
{
    double deadline = double.MaxValue;
    bool cancelled;

    public override string Name { get; set; } = "serialized task";

    public override ITask Start(float timeout)
    {
        if (State.IsRunning()) return this;
        State = TaskState.Started;
        StartTime = (float)Clock.RealTime;
        if (timeout > 0) deadline = Clock.RealTime + timeout;
        coroutineFactory.StartCoroutine(Controller);
        return this;
    }

    public override void Cancel() => cancelled = true;

    IEnumerator Controller()
    {
        try
        {
            foreach (var task in tasks)
            {
                var done = false;
                // The time-out of -1 means the child has none of its own. Its ending is ignored,
                // so a failed child doesn't stop the list.
                task.Start(_ => done = true, -1);
                while (!done)
                {
                    if (cancelled || Clock.RealTime > deadline)
                    {
                        // Only the running child is cancelled, and later ones are never started.
                        // The ending is told without waiting for the child's own.
                        task.Cancel();
                        InvokeDone(cancelled ? TaskEnding.Cancelled : TaskEnding.Timeout);
                        yield break;
                    }
                    yield return null;
                }
                // Each child therefore costs at least one frame: three that end within their Start
                // take three frames.
                yield return null;
            }
            InvokeDone(TaskEnding.Done);
        }
        finally
        {
            // Broken off, or gone with the object that ran it.
            InvokeDone(TaskEnding.Cancelled);
        }
    }

    public override TaskEnding Handle()
    {
        State = TaskState.Started;
        foreach (var task in tasks) task.Handle();
        InvokeDone(TaskEnding.Done);
        return Ending;
    }
}

/// <summary>Some seconds of game time, then some frames. Can't be called off.</summary>
public sealed class WaitTask(ICoroutineFactory coroutineFactory, float time, int frames) : BaseTask
{
    /// <summary>
    /// A time of 0 would divide by zero, so it counts as complete. The cap holds 1 while the extra
    /// frames pass. With time 4, one second after the start gives 0.25.
    /// </summary>
    public override float Progress => time <= 0 ? 1 : Math.Min(1, ((float)Clock.RealTime - StartTime) / time);

    public override ITask Start(float timeout)
    {
        if (State.IsRunning()) return this;
        State = TaskState.Started;
        StartTime = (float)Clock.RealTime;
        coroutineFactory.StartCoroutine(Waiting);
        return this;
    }

    public override void Cancel() { }

    IEnumerator Waiting()
    {
        try
        {
            if (time > 0) yield return Wait.Seconds(time);
            // With time and frames both 0 nothing is yielded, and the task ends in its first step.
            for (var i = 0; i < frames; i++) yield return null;
            InvokeDone(TaskEnding.Done);
        }
        finally
        {
            InvokeDone(TaskEnding.Cancelled);
        }
    }

    public override TaskEnding Handle()
    {
        State = TaskState.Started;
        InvokeDone(TaskEnding.Done);
        return TaskEnding.Done;
    }
}
