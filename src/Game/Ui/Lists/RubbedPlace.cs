namespace Game;

/// <summary>When a finger rubs her before it has taken a tool, it gets the one that belongs there. A quick tap doesn't count.</summary>
public sealed class RubbedPlace : Component
{
    /// <summary>What counts as rubbing: a way of so many of the interface's units, or so many seconds at rest.</summary>
    const float Way = 10, Rest = 0.25f;

    /// <summary>Which tool a finger at this place of the screen calls, if any.</summary>
    public Func<Vector2, HandTool?> Tool = _ => null;

    Vector2? began;
    float rests;

    protected override void OnUpdate()
    {
        if (Input.Touches.Count != 1 || HandTool.AtWork != null || Input.Touches[0] is not { Phase: not TouchPhase.Ended } touch)
        {
            began = null;
            return;
        }
        if (touch.Phase == TouchPhase.Begun) (began, rests) = (!TouchLock.Closed && HandTool.MeansHer(HitTest.At(touch.Position)) ? touch.Position : null, 0);
        rests += Clock.Delta;
        if (began is not { } from || rests < Rest && Vector2.Distance(from, touch.Position) < Way * Canvas.PixelsPerUnit) return;
        // One that is just flying home comes when it is there.
        if (Tool(from) is not { } tool || tool.ComeTo(touch)) began = null;
    }
}
