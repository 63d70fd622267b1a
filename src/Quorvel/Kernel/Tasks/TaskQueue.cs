/*
 * Keeps entries in a locked queue and runs them in order on the component itself. ManualStart
 * launches Work, a routine that never ends by itself: it takes an entry, starts it, waits until
 * its state is Done and goes on to the next. The Enqueue methods and Parallelize wrap their work
 * in a QueueTask and add it through Append. HandleAll empties the same queue at once on the
 * caller's thread.
 */
using System.Threading;

namespace Quorvel;

/// <summary>Its entries run by themselves, one at a time. They may be added from any thread.</summary>
public interface ITaskQueue : ITaskFactory
{
    /// <summary>While it is off, no further entry starts.</summary>
    bool Active { get; set; }
    void Start();

    /// <summary>Does all waiting entries at once.</summary>
    void HandleAll();
    ITask Enqueue(Action action, string name);
    ITask Enqueue(Func<IEnumerator> actionFactory, string name);
    ITask Enqueue(IEnumerableAction action);

    /// <summary>An entry that waits for something that goes on elsewhere.</summary>
    ITask Parallelize(Func<bool> poller, float timeout, string name);
    int Count { get; }

    /// <summary>Sent in every frame in which the queue finds nothing to do.</summary>
    event Action QueueEmpty;
}

public class TaskQueue : TaskFactory, ITaskQueue
{
    sealed class QueueTask(ICoroutineFactory factory, IEnumerableAction action) : CoroutineTask(factory, action)
    {
        /// <summary>
        /// Kept with the entry because it is started later, when its turn comes. Below 0 means no
        /// limit.
        /// </summary>
        public float RequestedTimeout = -1;
    }

    readonly Queue<QueueTask> tasks = new();
    readonly Lock queueLock = new();
    QueueTask? current;
    bool running;

    public bool autoStart = true;
    public bool Active { get; set; } = true;
    public event Action? QueueEmpty;

    protected override void OnStart() => Start();

    public void Start()
    {
        if (autoStart) ManualStart();
    }

    public virtual void ManualStart()
    {
        // A second Work would take entries beside the first, and two would run at a time.
        if (running)
        {
            CoreLogger.LogNotice(Object.Name, "TaskQueue.ManualStart called when queue already handling!");
            return;
        }
        running = true;
        StartRoutine(Work());
    }

    IEnumerator Work()
    {
        while (true)
        {
            while (!Active) yield return null;
            // Next removes the entry from the queue, so from here on only current stands for it in
            // Count.
            if ((current = Next()) == null)
            {
                QueueEmpty?.Invoke();
                yield return null;
                continue;
            }
            Begin(current);
            while (!current.State.IsDone()) yield return null;
            // Without this, a finished entry would still be counted while Active is off. No frame
            // passes between two entries: the next one starts in this same step.
            current = null;
        }
    }

    void Begin(QueueTask task)
    {
        CoreLogger.LogInfo(Object.Name, $"starting task...{task.Name}");
        task.Start(ending => CoreLogger.LogInfo(Object.Name, $"done with task {task.Name}, result: {ending}, time: {task.DoneTime}"), task.RequestedTimeout);
    }

    QueueTask? Next()
    {
        // The lock covers only the removal. The entry runs outside it, so other threads can add
        // more meanwhile.
        lock (queueLock) return tasks.TryDequeue(out var task) ? task : null;
    }

    /// <summary>
    /// Ignores Active and leaves an entry that is already under way to Work. Entries added by those
    /// handled here are done too, since Next looks again each time.
    /// </summary>
    public void HandleAll()
    {
        while (Next() is { } task) task.Handle();
        QueueEmpty?.Invoke();
    }

    // ------------------------------------------------------------------ entries

    public ITask Enqueue(Action action, string name) => Enqueue(() => EnumerableAction.WrapAction(action), name);
    public ITask Enqueue(Func<IEnumerator> actionFactory, string name) => Enqueue(EnumerableAction.Create(actionFactory, 1, name));
    public ITask Enqueue(IEnumerableAction action) => Append(new(this, action));

    /// <summary>
    /// The poller is first asked when the entry's turn comes, and later entries wait until it says
    /// yes or the time-out passes. HandleAll ignores that time-out.
    /// </summary>
    public ITask Parallelize(Func<bool> poller, float timeout, string name) =>
        Append(new(this, EnumerableAction.Create(() => WaitOnCondition(poller), 1, name)) { RequestedTimeout = timeout });

    /// <summary>Unlike those of other factories it is queued at once.</summary>
    public override ITask FromPredicate(Func<bool> poller, string name) => Enqueue(EnumerableAction.Create(() => WaitOnCondition(poller), int.MaxValue, name));

    QueueTask Append(QueueTask task)
    {
        lock (queueLock) tasks.Enqueue(task);
        return task;
    }

    public int Count
    {
        // Two waiting entries and one under way give 3.
        get { lock (queueLock) return tasks.Count + (current == null ? 0 : 1); }
    }
}
