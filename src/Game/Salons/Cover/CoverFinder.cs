/*
 * Lays a viewfinder over the screen for the photograph of a cover. Build makes two transparent
 * shades, anchored to the left and right edge, and a frame with a picture in each corner, and
 * leaves them in the component's fields. From then on each late update fits the frame to the
 * largest area of the cover's shape and gives the shades what is left at the sides, tinted from
 * the wall's present colours.
 */
namespace Game;

/// <summary>What the photographer sees through: white corners round the photograph, and a shade on what won't be on it.</summary>
public sealed class CoverFinder : Component
{
    public SceneObject Left = null!, Right = null!, Frame = null!;
    public CSCoverControl Wall = null!;

    public static SceneObject Build(CSCoverControl wall)
    {
        SceneObject Shade(float side) => new SceneObject("Shade").With<Image>(image =>
        {
            image.Touchable = false;
            image.Alpha = 0;
            image.Rectangle.AnchorMin = new(side, 0);
            image.Rectangle.AnchorMax = new(side, 1);
            image.Rectangle.Pivot = new(side, 0.5f);
        });
        var frame = new SceneObject("Frame").With<Rectangle>();
        foreach (var (x, y, turned) in (ReadOnlySpan<(int, int, float)>)[(0, 1, 0), (1, 1, -90), (1, 0, 180), (0, 0, 90)])
        {
            var corner = Kit.Picture("UI/finder_corner").At(x == 0 ? 34 : -34, y == 0 ? 34 : -34);
            corner.LocalAngles = new(0, 0, turned);
            frame.Add(Kit.Corner(x, y, corner));
        }
        return new SceneObject("Finder").With<Rectangle>(part => part.Fill()).With<CoverFinder>(finder =>
        {
            finder.Wall = wall;
            finder.Object.Add(Shade(0).Is(out finder.Left), Shade(1).Is(out finder.Right), frame.Is(out finder.Frame));
        });
    }

    protected override void OnLateUpdate()
    {
        var screen = Object.Rectangle!.Size;
        var width = Math.Min(screen.X, screen.Y * CoverPage.Ratio);
        Frame.Rectangle!.Size = new(width, width / CoverPage.Ratio);
        foreach (var shade in (ReadOnlySpan<SceneObject>)[Left, Right])
        {
            // On a screen of 1280 by 1000 the frame is 798.7 wide, so each shade gets 240.65. In a
            // window narrower than the cover's shape both shades have no width.
            shade.Rectangle!.ExtraSize = new((screen.X - width) / 2, 0);
            shade.Get<Image>()!.Color = Color.Lerp(Wall.Colors.Deep, Color.Hex("#3A1D5E"), 0.7f).WithAlpha(0.17f);
        }
    }
}
