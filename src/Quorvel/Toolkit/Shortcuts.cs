namespace Quorvel;

/// <summary>How the cells of a grid stand. The padding is left, bottom, right and top.</summary>
public record struct GridInfo(Vector4 padding, Vector2 cellSize, Vector2 spacing);

public static class VXGridExtensions
{
    public static void SetInfo(this Grid grid, GridInfo info)
    {
        grid.Padding = info.padding;
        grid.Cell = info.cellSize;
        grid.Spacing = info.spacing;
    }
}

/// <summary>Puts a picture into the shade.</summary>
public static class VXDark
{
    public static void SetImage(Graphic? image, float value = 150)
    {
        if (image != null) image.Color = VXTool.Color255To1(value, value, value).WithAlpha(image.Alpha);
    }

    public static void SetImage(SceneObject? thing, float value = 150)
    {
        if (thing != null) SetImage(thing.Get<Graphic>(), value);
    }
}

/// <summary>The game is played by touch alone: no key ever counts.</summary>
public static class VXInput
{
    public static bool GetKeyDown(Key keyCode) => false;
    public static bool Test() => false;
}

/// <summary>A colour as records keep it.</summary>
public sealed class SimpleColor
{
    public float r, g, b, a;

    public SimpleColor() { }
    public SimpleColor(float r = 1, float g = 1, float b = 1, float a = 1)
    {
        this.r = r;
        this.g = g;
        this.b = b;
        this.a = a;
    }

    public Color ToPlexoColor() => new(r, g, b, a);
    public static Color GetPlexoColor(SimpleColor color) => color.ToPlexoColor();
    public static SimpleColor GetSimpleColor(Color color) => new(color.R, color.G, color.B, color.A);
}

public static class ScriptableObjectUtility
{
    /// <summary>Only the studio makes assets.</summary>
    public static void CreateAsset<T>(string fileName) { }
}
