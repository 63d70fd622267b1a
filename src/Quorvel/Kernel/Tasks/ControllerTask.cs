namespace Quorvel;

/// <summary>Its work is a routine of its own class, run by a task factory: the application's, unless another is given.</summary>
public abstract class ControllerTask(ITaskFactory taskFactory) : BaseTask
{
    protected float _timeout;

    protected ControllerTask() : this(GameApplication.Instance!.TaskFactory) { }

    public event Action? Starting;

    protected abstract IEnumerator Controller();

    public override ITask Start(float timeout)
    {
        if (State.IsRunning()) return this;
        _timeout = timeout;
        StartTime = (float)Clock.RealTime;
        State = TaskState.Started;
        Starting?.Invoke();
        taskFactory.FromEnumerableAction(Controller).Start(InvokeDone, timeout);
        return this;
    }

    public override TaskEnding Handle()
    {
        for (var steps = EnumerableAction.Flat(Controller()); steps.MoveNext();) { }
        InvokeDone(TaskEnding.Done);
        return Ending;
    }
}

/// <summary>Waits for something of the engine that can't be hurried or called off. It runs on the application, since a load may
/// outlive the scene that asked for it. Its time-out counts real time; 0 is over at once.</summary>
public sealed class AsyncOperationTask(Func<IWait> operationFactory, string name) : ControllerTask
{
    IWait? operation;

    public override string Name { get; set; } = name;

    public override void Cancel() { }

    protected override IEnumerator Controller()
    {
        operation ??= operationFactory();
        while (true)
        {
            if (_timeout >= 0 && Clock.RealTime - StartTime >= _timeout)
            {
                InvokeDone(TaskEnding.Timeout);
                yield break;
            }
            yield return null;
            if (operation.Over) yield break;
        }
    }

    /// <summary>No frame passes within this call, so an operation that isn't over by now can't end.</summary>
    public override TaskEnding Handle()
    {
        operation ??= operationFactory();
        if (operation.Over) return TaskEnding.Done;
        CoreLogger.LogError(LoggerModules.Tasks, $"{Name} can't be finished within one frame.");
        return TaskEnding.Exception;
    }
}
