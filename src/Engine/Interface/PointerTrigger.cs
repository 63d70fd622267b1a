/*
 * Passes pointer events on to the actions registered for their kind, in the order in which they
 * were added: On fills the list, the handler methods name the kind, and Tell picks the entries.
 */
namespace Engine;

/// <summary>
/// The drag calls must stay last, as TakesDrags counts everything from DragBegun on as a drag.
/// </summary>
public enum PointerCall { Pressed, Released, Clicked, DragBegun, Dragged, DragEnded }

/// <summary>Lets any object listen to the finger without a class of its own. It takes drags only when one of its entries is for drags.</summary>
public sealed class PointerTrigger : Component, IPressHandler, IClickHandler, IDragHandler
{
    public readonly List<(PointerCall Call, Action<PointerEvent> Action)> Entries = [];

    public PointerTrigger On(PointerCall call, Action<PointerEvent> action)
    {
        Entries.Add((call, action));
        return this;
    }

    void Tell(PointerCall call, PointerEvent pointer)
    {
        // Goes by index because an action may add entries meanwhile, at which foreach would throw;
        // a new entry for the same call still gets its turn.
        for (var i = 0; i < Entries.Count; i++)
            if (Entries[i].Call == call) Entries[i].Action(pointer);
    }

    bool IDragHandler.TakesDrags => Entries.Exists(static entry => entry.Call >= PointerCall.DragBegun);
    void IPressHandler.OnPressed(PointerEvent pointer) => Tell(PointerCall.Pressed, pointer);
    void IPressHandler.OnReleased(PointerEvent pointer) => Tell(PointerCall.Released, pointer);
    void IClickHandler.OnClicked(PointerEvent pointer) => Tell(PointerCall.Clicked, pointer);
    void IDragHandler.OnDragBegun(PointerEvent pointer) => Tell(PointerCall.DragBegun, pointer);
    void IDragHandler.OnDragged(PointerEvent pointer) => Tell(PointerCall.Dragged, pointer);
    void IDragHandler.OnDragEnded(PointerEvent pointer) => Tell(PointerCall.DragEnded, pointer);
}
