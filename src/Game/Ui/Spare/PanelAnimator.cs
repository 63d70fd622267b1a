namespace Game;

/// <summary>The movements of a panel. Each has a name by which it is called, and the panel says when it has arrived.</summary>
public sealed class PanelAnimator : Component
{
    readonly Dictionary<string, Func<SceneObject, Tween>> moves = [];
    Tween? running;

    public event Action<string> Arrived = delegate { };

    public PanelAnimator On(string trigger, Func<SceneObject, Tween> move)
    {
        moves[trigger] = move;
        return this;
    }

    /// <summary>Starts the movement of that name and cuts off the one before. Without such a movement the panel has arrived at once, so that nobody
    /// waits for it.</summary>
    public void SetTrigger(string trigger)
    {
        running?.Cancel();
        running = null;
        if (moves.TryGetValue(trigger, out var move)) running = move(Object).InRealTime().Then(() => Arrived(trigger));
        else
        {
            Log.Warning($"{Object.Name} has no movement \"{trigger}\".");
            Arrived(trigger);
        }
    }
}
