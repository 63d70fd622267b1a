namespace Quorvel;

public enum TaskState { Ready, Started, Paused, Done }
public enum TaskEnding { Cancelled, Timeout, Done, Exception }

public static class TaskStateExtensions
{
    public static bool IsRunning(this TaskState state) => state is TaskState.Started or TaskState.Paused;
    public static bool IsDone(this TaskState state) => state == TaskState.Done;
}

public static class TaskEndingExtensions
{
    public static bool IsOk(this TaskEnding ending) => ending == TaskEnding.Done;
}

public interface IProgress
{
    /// From 0 to 1, where the task knows it.
    float Progress { get; }
}

/// Work over many frames. However it goes, it tells exactly one ending for each start.
public interface ITask : IProgress
{
    TaskState State { get; }

    /// The handler stays subscribed. What the time-out means, the class says.
    ITask Start(Action<TaskEnding> resultHandler, float timeout);
    ITask Start(float timeout);
    event Action<TaskEnding> Done;
    void Cancel();
    void Cancel(Action<TaskEnding> resultHandler);

    /// Does all of it at once, without waiting for frames.
    TaskEnding Handle();

    float StartTime { get; }
    string Name { get; set; }
}

public interface ITask<out T> : ITask
{
    T? Result { get; }
    event Action<T> ResultSet;
}
