namespace Engine;

/// The finger on the interface. The same object tells a whole press from beginning to end, so a listener copies what
/// it wants to keep. Screen places are pixels from the lower left corner.
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }

    /// Since the last call.
    public Vector2 Movement { get; internal set; }

    /// Where the finger was put down.
    public Vector2 Start { get; internal set; }

    /// Where the finger was when it began to drag. A slow frame sees it much later, when it may have turned already.
    public Vector2 Left { get; internal set; }

    /// The place in the world, on the canvas that was touched.
    public Vector3 World { get; internal set; }

    /// The object under the finger. The component that listens may stand above it in the tree.
    public SceneObject? Target { get; internal set; }

    public bool Dragging { get; internal set; }

    /// The finger is still down: the press ended because its object was switched off, or the pointers were.
    public bool Cut { get; internal set; }
}

/// For components. The nearest object from the touched one upwards that has such a component gets the call.
public interface IPressHandler
{
    void OnPressed(PointerEvent pointer);

    /// Always follows a press, wherever the finger is by then.
    void OnReleased(PointerEvent pointer);
}

public interface IClickHandler
{
    /// Pressed and released on the same thing, without a drag.
    void OnClicked(PointerEvent pointer);
}

public interface IDragHandler
{
    /// False lets those above have the drag.
    bool TakesDrags => true;

    /// A finger is down that may begin a drag.
    void OnTouched(PointerEvent pointer) { }

    void OnDragBegun(PointerEvent pointer);
    void OnDragged(PointerEvent pointer);

    /// Always follows the beginning.
    void OnDragEnded(PointerEvent pointer);
}

/// Only a mouse can stand on something without pressing it.
public interface IHoverHandler
{
    void OnHovered(PointerEvent pointer);
}

public interface IWheelHandler
{
    void OnWheel(PointerEvent pointer, Vector2 notches);
}
