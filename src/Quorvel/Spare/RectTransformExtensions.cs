/*
 * Reads and changes a rectangle's size, pivot, anchors and local position, and hooks callbacks to
 * pointer events. The corner setters work out where the pivot must lie for a corner to land on the
 * given point, then go through SetLocalPosition. They use the pivot and size of that moment, so
 * set those first; a later change moves the corner away again.
 */
namespace Quorvel;

/// <summary>Sizes and corners of the interface's rectangles. A new size keeps the pivot where it is.</summary>
public static class RectTransformExtensions
{
    public static Vector2 GetSize(this Rectangle part) => part.Size;
    public static float GetWidth(this Rectangle part) => part.Width;
    public static float GetHeight(this Rectangle part) => part.Height;
    public static void SetSize(this Rectangle part, Vector2 newSize) => part.Size = newSize;
    public static void SetWidth(this Rectangle part, float width) => part.Width = width;
    public static void SetHeight(this Rectangle part, float height) => part.Height = height;

    public static void SetDefaultScale(this Rectangle part) => part.Object.LocalScale = Vector3.One;
    public static void SetPivotAndAnchors(this Rectangle part, Vector2 point)
    {
        part.Pivot = point;
        part.AnchorMin = point;
        part.AnchorMax = point;
    }
    public static void SetPivotX(this Rectangle part, float x) => part.Pivot = part.Pivot with { X = x };

    /// <summary>
    /// Replaces X and Y and keeps the depth.
    /// </summary>
    public static void SetLocalPosition(this Rectangle part, Vector2 place) => part.Object.LocalPosition = new(place, part.Object.LocalPosition.Z);
    /// <summary>
    /// With pivot (0.5, 0.5), size (100, 40) and corner (0, 0) the pivot goes to (50, 20).
    /// </summary>
    public static void SetLeftBottomPosition(this Rectangle part, Vector2 corner) => part.SetLocalPosition(corner + part.Pivot * part.Size);
    /// <summary>
    /// Y grows upwards, so the pivot lies below this corner: the same rectangle goes to (50, -20).
    /// </summary>
    public static void SetLeftTopPosition(this Rectangle part, Vector2 corner) => part.SetLocalPosition(corner + (part.Pivot - Vector2.UnitY) * part.Size);
    public static void SetRightBottomPosition(this Rectangle part, Vector2 corner) => part.SetLocalPosition(corner + (part.Pivot - Vector2.UnitX) * part.Size);
    public static void SetRightTopPosition(this Rectangle part, Vector2 corner) => part.SetLocalPosition(corner + (part.Pivot - Vector2.One) * part.Size);
}

public static class EventTriggerExtensions
{
    public static void AddTriggertListener(this PointerTrigger trigger, PointerCall eventType, Action<PointerEvent> callback) => trigger.On(eventType, callback);
}
