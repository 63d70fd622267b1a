namespace Engine;

/// The size of an object of the interface, and how it hangs on the rectangle above it. The object's local position is
/// the place of its pivot, seen from the pivot above; the anchored position is the same place, seen from the anchors.
/// Either can be written, the other follows. Canvas units, y up.
public sealed class Rectangle : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), extraSize, size;

    // The place of the anchors, seen from the parent's pivot.
    Vector2 anchors;

    /// Parts of the width and height above: the corners that its own corners keep their distance to.
    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Follow(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Follow(); } }

    /// The part of itself that is meant by its position; it turns and grows around it.
    public Vector2 Pivot { get => pivot; set { if (pivot == value) return; pivot = value; Follow(moved: true); } }

    /// What the size has beyond the room between the anchors; with both anchors in one place that is all of it.
    public Vector2 ExtraSize { get => extraSize; set { extraSize = value; Follow(); } }

    public Vector2 Size { get => size; set => ExtraSize = value - Above.Size * (anchorMax - anchorMin); }
    public float Width { get => size.X; set => Size = size with { X = value }; }
    public float Height { get => size.Y; set => Size = size with { Y = value }; }

    public Vector2 AnchoredPosition
    {
        get => new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - anchors;
        set => Object.LocalPosition = new(anchors + value, Object.LocalPosition.Z);
    }

    /// From the lower anchor to its own lower left corner.
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - extraSize * pivot;
        set
        {
            var grown = OffsetMin - value;
            ExtraSize += grown;
            AnchoredPosition -= grown * (Vector2.One - pivot);
        }
    }

    /// From the upper anchor to its own upper right corner.
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + extraSize * (Vector2.One - pivot);
        set
        {
            var grown = value - OffsetMax;
            ExtraSize += grown;
            AnchoredPosition += grown * pivot;
        }
    }

    /// In its object's own space.
    public Box Bounds => new(-pivot * size, (Vector2.One - pivot) * size);

    /// Rises when the size changes.
    public int SizeVersion { get; private set; }

    /// Puts both anchors at one place: (0, 0.5) is the middle of the left edge.
    public Rectangle PinTo(float x, float y)
    {
        anchorMin = anchorMax = new(x, y);
        Follow();
        return this;
    }

    /// Makes it as large as its parent, less the margins.
    public Rectangle Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        Follow();
        OffsetMin = new(left, bottom);
        OffsetMax = new(-right, -top);
        return this;
    }

    Box Above => Object.Parent?.Rectangle is { } above ? above.Bounds : default;

    /// Called when the rectangle is added to its object. That may have a parent already, and stays where it is.
    internal void Arrive()
    {
        if (Object.Parent != null) anchors = Above.At(anchorMin);
        Follow(moved: true);
    }

    internal void MeasureLike(Rectangle other)
    {
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        pivot = other.pivot;
        extraSize = other.extraSize;
        Follow(moved: true);
    }

    /// Takes its place again after the rectangle above or its own rules have changed.
    internal void Follow(bool moved = false)
    {
        var above = Above;
        var now = above.At(anchorMin + (anchorMax - anchorMin) * pivot);
        if (now != anchors)
        {
            Object.LocalPosition += new Vector3(now - anchors, 0);
            anchors = now;
        }
        var grown = above.Size * (anchorMax - anchorMin) + extraSize;
        if (grown != size)
        {
            size = grown;
            SizeVersion++;
            moved = true;
        }
        if (!moved) return;
        foreach (var child in Object.ChildSpan) child.Rectangle?.Follow();
    }
}
