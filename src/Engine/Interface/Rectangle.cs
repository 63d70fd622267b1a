namespace Engine;

/// <summary>The size of an object of the interface, and how it hangs on the rectangle above it. The object's local position is
/// the place of its pivot, seen from the pivot above; the anchored position is the same place, seen from the anchors.
/// Either can be written, the other follows. Canvas units, y up.</summary>
public sealed class Rectangle : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), extraSize, size;

    // The place of the anchors, seen from the parent's pivot.
    Vector2 anchors;

    /// <summary>Parts of the width and height above: the corners that its own corners keep their distance to.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Follow(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Follow(); } }

    /// <summary>The part of itself that is meant by its position; it turns and grows around it.</summary>
    public Vector2 Pivot { get => pivot; set { if (pivot == value) return; pivot = value; Follow(moved: true); } }

    /// <summary>What the size has beyond the room between the anchors; with both anchors in one place that is all of it.</summary>
    public Vector2 ExtraSize { get => extraSize; set { extraSize = value; Follow(); } }

    public Vector2 Size { get => size; set => ExtraSize = value - Above.Size * (anchorMax - anchorMin); }
    public float Width { get => size.X; set => Size = size with { X = value }; }
    public float Height { get => size.Y; set => Size = size with { Y = value }; }

    public Vector2 AnchoredPosition
    {
        get => Object.LocalPosition.AsVector2() - anchors;
        set => Object.LocalPosition = new(anchors + value, Object.LocalPosition.Z);
    }

    /// <summary>From the lower anchor to its own lower left corner.</summary>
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

    /// <summary>From the upper anchor to its own upper right corner.</summary>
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

    /// <summary>In its object's own space.</summary>
    public Box Bounds => new(-pivot * size, (Vector2.One - pivot) * size);

    /// <summary>Rises when the size changes.</summary>
    public int SizeVersion { get; private set; }

    /// <summary>Puts both anchors at one place: (0, 0.5) is the middle of the left edge.</summary>
    public Rectangle PinTo(float x, float y)
    {
        anchorMin = anchorMax = new(x, y);
        Follow();
        return this;
    }

    /// <summary>Makes it as large as its parent, less the margins.</summary>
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

    /// <summary>Called when the rectangle is added to its object. That may have a parent already, and stays where it is.</summary>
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

    /// <summary>Takes its place again after the rectangle above or its own rules have changed.</summary>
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
