namespace Quorvel;

/// <summary>A command whose lines in the log carry its own name.</summary>
public abstract class GameCommand : Command
{
    protected GameCommand() => Tag = GetType().Name;

    public string Tag { get; }
    [Inject] protected ILogger logger { get; set; } = null!;
}
