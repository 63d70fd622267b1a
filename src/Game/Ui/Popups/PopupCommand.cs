namespace Game;

/// <summary>Opens one certain popup in the place of whatever shows.</summary>
public abstract class PopupCommand(IModalityManager modalityManager, string path) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug(GetType().Name, nameof(Execute));
        modalityManager.Add(new AppModalHandle(path), isOverriding: true, isStacking: false);
    }
}
