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
    /// <summary>From 0 to 1, where the task knows it.</summary>
    float Progress { get; }
}

/// <summary>Work over many frames. However it goes, it tells exactly one ending for each start.</summary>
public interface ITask : IProgress
{
    TaskState State { get; }

    /// <summary>The handler stays subscribed. What the time-out means, the class says.</summary>
    ITask Start(Action<TaskEnding> resultHandler, float timeout);
    ITask Start(float timeout);
    event Action<TaskEnding> Done;
    void Cancel();
    void Cancel(Action<TaskEnding> resultHandler);

    /// <summary>Does all of it at once, without waiting for frames.</summary>
    TaskEnding Handle();

    float StartTime { get; }
    string Name { get; set; }
}

public interface ITask<out T> : ITask
{
    T? Result { get; }
    event Action<T> ResultSet;
}
