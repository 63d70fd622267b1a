/*
 * Blocks touches round a rectangular hole with four clear images. Build only makes them; SetArea,
 * which can be called again, gives them place and size.
 */
namespace Game;

/// <summary>Lets fingers through at one free spot only.</summary>
public sealed class VXGuideArea : Component
{
    // Farther than any window reaches.
    const float Far = 4000;

    SceneObject Collider_Up = null!, Collider_Down = null!, Collider_Left = null!, Collider_Right = null!;

    public static SceneObject Build() => new SceneObject("Area").With<VXGuideArea>(area =>
    {
        SceneObject Side(string name) => new SceneObject(name).With<Image>(image => image.Color = Color.Clear);
        area.Object.Add(
            Side("Up").Is(out area.Collider_Up),
            Side("Down").Is(out area.Collider_Down),
            Side("Left").Is(out area.Collider_Left),
            Side("Right").Is(out area.Collider_Right));
    });

    /// <summary>The free spot, in the parent's space.</summary>
    public void SetArea(Vector3 position, Vector2 size)
    {
        Object.LocalPosition = position;
        // The middle of each side, so that its inner edge meets the hole: with a width of 200, x
        // is 2100 and Right spans 100 to 4100.
        var (x, y) = ((size.X + Far) / 2, (size.Y + Far) / 2);
        Place(Collider_Up, new(0, y), new(2 * Far, Far));
        Place(Collider_Down, new(0, -y), new(2 * Far, Far));
        // Only as high as the hole; Up and Down cover the rest.
        Place(Collider_Left, new(-x, 0), new(Far, size.Y));
        Place(Collider_Right, new(x, 0), new(Far, size.Y));
    }

    static void Place(SceneObject side, Vector2 place, Vector2 size)
    {
        side.LocalPosition = new(place, 0);
        side.Rectangle!.Size = size;
    }
}
