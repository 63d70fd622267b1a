/*
 * Keeps a task's state, ending and Done event, and leaves the work to derived classes, which end
 * it through InvokeDone. The overloads with a handler subscribe it before they call the plain
 * form, so it also hears of an ending within that call.
 */
namespace Quorvel;

public abstract class BaseTask : ITask
{
    protected float _progress;
    protected TaskEnding Ending { get; private set; }

    public TaskState State { get; protected set; }
    public float StartTime { get; protected set; }
    public virtual string Name { get; set; } = "";
    public virtual float Progress => _progress;
    public event Action<TaskEnding>? Done;

    public ITask Start(Action<TaskEnding> resultHandler, float timeout)
    {
        Done += resultHandler;
        return Start(timeout);
    }

    public abstract ITask Start(float timeout);

    public void Cancel(Action<TaskEnding> resultHandler)
    {
        Done += resultHandler;
        Cancel();
    }

    public abstract void Cancel();
    public abstract TaskEnding Handle();

    /// <summary>The first ending counts.</summary>
    protected virtual void InvokeDone(TaskEnding ending)
    {
        // The state changes before Done is raised, so a handler that ends the task again is turned
        // away here.
        if (State.IsDone()) return;
        State = TaskState.Done;
        Ending = ending;
        Done?.Invoke(ending);
    }
}
