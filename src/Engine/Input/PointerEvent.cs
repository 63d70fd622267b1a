namespace Engine;

/// <summary>The finger on the interface. The same object tells a whole press from beginning to end, so a listener copies what
/// it wants to keep. Screen places are pixels from the lower left corner.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last call.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Where the finger was put down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>Where the finger was when it began to drag. A slow frame sees it much later, when it may have turned already.</summary>
    public Vector2 Left { get; internal set; }

    /// <summary>The place in the world, on the canvas that was touched.</summary>
    public Vector3 World { get; internal set; }

    /// <summary>The object under the finger. The component that listens may stand above it in the tree.</summary>
    public SceneObject? Target { get; internal set; }

    public bool Dragging { get; internal set; }

    /// <summary>The finger is still down: the press ended because its object was switched off, or the pointers were.</summary>
    public bool Cut { get; internal set; }

    /// <summary>True at the end of a drag that was so short and quick that it was meant as a tap, which follows.</summary>
    public bool Slipped { get; internal set; }
}

/// <summary>For components. The nearest object from the touched one upwards that has such a component gets the call.</summary>
public interface IPressHandler
{
    void OnPressed(PointerEvent pointer);

    /// <summary>Always follows a press, wherever the finger is by then.</summary>
    void OnReleased(PointerEvent pointer);
}

public interface IClickHandler
{
    /// <summary>Pressed and released on the same thing, also by a finger that slipped.</summary>
    void OnClicked(PointerEvent pointer);
}

public interface IDragHandler
{
    /// <summary>False lets those above have the drag.</summary>
    bool TakesDrags => true;

    /// <summary>A finger is down that may begin a drag.</summary>
    void OnTouched(PointerEvent pointer) { }

    void OnDragBegun(PointerEvent pointer);
    void OnDragged(PointerEvent pointer);

    /// <summary>Always follows the beginning.</summary>
    void OnDragEnded(PointerEvent pointer);
}

/// <summary>Only a mouse can stand on something without pressing it.</summary>
public interface IHoverHandler
{
    void OnHovered(PointerEvent pointer);
}

public interface IWheelHandler
{
    void OnWheel(PointerEvent pointer, Vector2 notches);
}
