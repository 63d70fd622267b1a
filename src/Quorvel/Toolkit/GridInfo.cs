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
