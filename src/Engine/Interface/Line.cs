/*
 * Lays children out one after another, to the right or downwards, with one calculation for both:
 * Row and Column only give a unit vector, and Line multiplies by it, or by its complement, to pick
 * the axis it means.
 */
namespace Engine;

/// <summary>Children of any size beside each other.</summary>
public sealed class Row : Line
{
    private protected override Vector2 Along => Vector2.UnitX;
}

/// <summary>Children of any size below each other.</summary>
public sealed class Column : Line
{
    private protected override Vector2 Along => Vector2.UnitY;
}

public abstract class Line : Layout
{
    private protected abstract Vector2 Along { get; }

    private protected override int Mark(Rectangle child) => HashCode.Combine(child.Id, child.SizeVersion);

    private protected override void Place(Rectangle own, List<Rectangle> children)
    {
        var across = Vector2.One - Along;
        Vector2 length = default, width = default;
        foreach (var child in children)
        {
            length += (child.Size + Spacing) * Along;
            width = Vector2.Max(width, child.Size * across);
        }
        // The loop counts a gap after the last child too: widths 10 and 20 with spacing 5 give 40,
        // then 35.
        if (children.Count > 0) length -= Spacing * Along;
        if (Fits) own.Size = own.Size * across + length + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W) * Along;

        var at = Start(own, length + width);
        foreach (var child in children)
        {
            // Align.Y counts from the bottom but the offset goes down from the top: in a row 50
            // high, a child of 30 with Align.Y 0.5 is lowered by 10.
            var spare = (width - child.Size * across) * new Vector2(Align.X, 1 - Align.Y);
            Put(child, at + new Vector2(spare.X, -spare.Y - child.Size.Y));
            at += (child.Size + Spacing) * Along * new Vector2(1, -1);
        }
    }
}
