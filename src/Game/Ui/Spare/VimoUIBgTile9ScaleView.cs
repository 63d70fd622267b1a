namespace Game;

/// <summary>A panel of any size from the pictures of one corner, its upper edge, its left edge and its middle, which are turned over
/// for the other sides. What is stretched elsewhere is repeated here: for borders with a pattern.</summary>
public sealed class VimoUIBgTile9ScaleView : Component
{
    public enum Part { TL, TM, TR, ML, MM, MR, BL, BM, BR }

    // So much the edges lie over the corners, that no gap shows.
    const float Seam = 2;

    public Sprite ImgCorner = null!, ImgHorizontal = null!, ImgVertical = null!;

    /// <summary>The picture of the panel's middle. Without it the panel is open.</summary>
    public Sprite? ImgCenter;

    public readonly Dictionary<Part, SceneObject> Parts = [];

    Vector2 totalSize;

    protected override void OnLateUpdate()
    {
        if (totalSize != Object.Rectangle!.Size) DrawBg();
    }

    public void DrawBg()
    {
        if (Get<Image>() is { } standIn) standIn.Enabled = false;
        totalSize = Object.Rectangle!.Size;
        foreach (var part in Parts.Values) part.Destroy();
        Parts.Clear();

        var corner = ImgCorner.Size;
        var (free, at) = (totalSize - 2 * corner, (totalSize - corner) / 2);
        foreach (var part in Enum.GetValues<Part>())
        {
            // From the upper left: -1, 0 or 1 to the right and down.
            var (x, y) = ((int)part % 3 - 1, (int)part / 3 - 1);
            var picture = x != 0 && y != 0 ? ImgCorner : x == 0 && y == 0 ? ImgCenter : x == 0 ? ImgHorizontal : ImgVertical;
            if (picture == null || x == 0 && free.X <= 0 || y == 0 && free.Y <= 0) continue;
            var made = new SceneObject(part.ToString()).With<Image>(image =>
            {
                (image.Sprite, image.Touchable) = (picture, false);
                image.Fill = x != 0 && y != 0 ? ImageFill.Whole : ImageFill.Tiled;
                image.Rectangle.Size = new(x == 0 ? free.X + Seam : corner.X, y == 0 ? free.Y + Seam : corner.Y);
            }).At(x * at.X, -y * at.Y);
            made.LocalScale = new(x > 0 ? -1 : 1, y > 0 ? -1 : 1, 1);
            Object.Add(Parts[part] = made);
            made.SiblingIndex = Parts.Count - 1;
        }
    }
}
