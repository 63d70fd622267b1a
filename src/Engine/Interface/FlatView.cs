namespace Engine;

/// <summary>How a camera without perspective sees the flat things in front of it. Drawing and touching both count with it.</summary>
public readonly struct FlatView
{
    readonly Matrix4x4 toClip;
    readonly Vector2 corner, half;

    public FlatView(Camera camera)
    {
        toClip = camera.View * camera.Projection;
        (corner, half) = camera.Area;
        half /= 2;
    }

    /// <summary>Leads from a thing's own plane to pixels.</summary>
    public Matrix3x2 PlaceOf(SceneObject thing)
    {
        var all = thing.World * toClip;
        return new(all.M11 * half.X, all.M12 * half.Y, all.M21 * half.X, all.M22 * half.Y,
            (all.M41 + 1) * half.X + corner.X, (all.M42 + 1) * half.Y + corner.Y);
    }

    public Box BoundsOf(Rectangle rectangle) => Around(rectangle.Bounds, PlaceOf(rectangle.Object));

    /// <summary>The upright box around one that was turned.</summary>
    public static Box Around(Box box, in Matrix3x2 place)
    {
        Vector2 a = Vector2.Transform(box.Min, place), b = Vector2.Transform(box.Max, place),
            c = Vector2.Transform(new(box.Min.X, box.Max.Y), place), d = Vector2.Transform(new(box.Max.X, box.Min.Y), place);
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
