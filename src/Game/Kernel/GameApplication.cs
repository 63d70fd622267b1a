namespace Quorvel;

public sealed class GameApplication : TaskFactory
{
    public static new GameApplication? Instance => null;
    public ITaskFactory TaskFactory => this;
}
