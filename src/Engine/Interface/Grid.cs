/*
 * Works out the columns from the rule, then the rows and the size of the whole block, and puts
 * each child into its cell by its index. Every property calls Forget, so a change leads to a new
 * arrangement.
 */
namespace Engine;

public enum GridRule
{
    /// <summary>As many columns as there is room for.</summary>
    Flexible,
    FixedColumns,
    FixedRows,
}

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid : Layout
{
    public Vector2 Cell { get; set { field = value; Forget(); } } = new(100);
    public GridRule Rule { get; set { field = value; Forget(); } }

    /// <summary>Of columns or rows, for the fixed rules.</summary>
    public int Count { get; set { field = value; Forget(); } } = 1;

    private protected override void Place(Rectangle own, List<Rectangle> children)
    {
        // Width 320, cells of 100 and spacing 10 give 330 / 110 = 3 columns: the last one needs no
        // gap after it. The 0.001 keeps rounding from losing a column that just fits.
        var columns = Math.Max(1, Rule switch
        {
            GridRule.FixedColumns => Count,
            GridRule.FixedRows => (children.Count + Count - 1) / Math.Max(Count, 1),
            _ => (int)((own.Width - Padding.X - Padding.Z + Spacing.X + 0.001f) / (Cell.X + Spacing.X)),
        });
        var rows = (children.Count + columns - 1) / columns;
        var step = Cell + Spacing;
        var needed = new Vector2(Math.Min(columns, children.Count), rows) * step - (children.Count > 0 ? Spacing : Vector2.Zero);
        if (Fits)
        {
            if (Rule == GridRule.FixedRows) own.Width = needed.X + Padding.X + Padding.Z;
            else own.Height = needed.Y + Padding.Y + Padding.W;
        }

        var start = Start(own, needed);
        for (var i = 0; i < children.Count; i++)
        {
            // Size comes before Put, which reckons with it.
            children[i].PinTo(0, 1).Size = Cell;
            // Rows go down, and Put wants the lower left corner, hence one cell height less.
            Put(children[i], start + new Vector2(i % columns, -(i / columns)) * step - new Vector2(0, Cell.Y));
        }
    }
}
