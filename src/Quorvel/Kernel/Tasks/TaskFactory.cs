namespace Quorvel;

/// <summary>Makes tasks that are not started yet.</summary>
public interface ITaskFactory
{
    ITask FromPredicate(Func<bool> poller, string name);
    ITask FromAsyncOperation(Func<IWait> operationFactory);
    ITask FromAsyncOperation(IWait operation);

    /// <summary>A task without any work: it ends as soon as it is started.</summary>
    ITask NullTask { get; }
    ITask GetWaiter(float time, int frames);
    ITask Serialize(IEnumerable<ITask> tasks);
    ITask Parallelize(ICollection<ITask> tasks);
    ITask FromEnumerableAction(Func<IEnumerator> actionFactory);
    ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> action);
}

/// <summary>A component whose tasks run on itself: the application, the kernel's modules, task queues.</summary>
public abstract class TaskFactory : CoroutineFactory, ITaskFactory
{
    /// <summary>What a task does with a fault of its routine: tell it as an error, mention it, or let it through.</summary>
    public enum ExceptionHandling { ReportAsError, Ignore, Raise }

    public ExceptionHandling exceptionHandling;

    public virtual ITask FromPredicate(Func<bool> poller, string name) =>
        FromEnumerableAction(EnumerableAction.Create(() => WaitOnCondition(poller), int.MaxValue, name));

    public ITask FromAsyncOperation(Func<IWait> operationFactory) => new AsyncOperationTask(operationFactory, "");
    public ITask FromAsyncOperation(IWait operation) => FromAsyncOperation(() => operation);
    public ITask NullTask => FromPredicate(() => true, nameof(NullTask));
    public ITask GetWaiter(float time, int frames) => new WaitTask(this, time, frames);
    public ITask Serialize(IEnumerable<ITask> tasks) => new SerializedTask(this, tasks);

    public ITask Parallelize(ICollection<ITask> tasks) =>
        FromEnumerableAction(EnumerableAction.Create(() => StartParallelTasks(tasks), tasks.Count, $"parallelization of {tasks.Count} tasks"));

    public ITask FromEnumerableAction(Func<IEnumerator> actionFactory) => FromEnumerableAction(EnumerableAction.Create(actionFactory));
    public ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> action) => new CoroutineTask<T>(this, action) { ExceptionHandling = exceptionHandling };

    static IEnumerator StartParallelTasks(ICollection<ITask> tasks)
    {
        var (count, ended) = (tasks.Count, 0);
        foreach (var task in tasks) task.Start(_ => ended++, -1);
        while (ended < count) yield return null;
    }
}
