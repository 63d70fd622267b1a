namespace Engine;

/// <summary>Shows a texture as it is: a picture made by the game, or what a camera draws.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture;

    /// <summary>The part of the texture that is shown, from (0, 0) at its lower left to (1, 1).</summary>
    public Box Part = Box.Unit;

    /// <summary>How far its corners are rounded off.</summary>
    public float Round;

    public override void Paint(Quads quads)
    {
        if (Texture == null) return;
        if (Round <= 0) quads.AddWithEdge(Texture, Rectangle.Bounds, Part, this);
        else PaintRound(quads, Texture, Rectangle.Bounds);
    }

    /// <summary>Paints a round picture in rows, which grow shorter towards the upper and the lower edge.</summary>
    void PaintRound(Quads quads, Texture texture, Box at)
    {
        const int steps = 7;
        var before = Row(0);
        quads.AddEdge(texture, at, Part, before.Left, before.Right, this);
        for (var i = 1; i < 2 * steps; i++)
        {
            var now = Row(i);
            quads.Add(texture, quads.Point(at.At(before.Left)), Part.At(before.Left), quads.Point(at.At(before.Right)), Part.At(before.Right),
                quads.Point(at.At(now.Right)), Part.At(now.Right), quads.Point(at.At(now.Left)), Part.At(now.Left), Color, Look);
            quads.AddEdge(texture, at, Part, before.Left, now.Left, this);
            quads.AddEdge(texture, at, Part, before.Right, now.Right, this);
            before = now;
        }
        quads.AddEdge(texture, at, Part, before.Left, before.Right, this);

        (Vector2 Left, Vector2 Right) Row(int i)
        {
            var (sin, cos) = MathF.SinCos(Math.Min(i, 2 * steps - 1 - i) * MathF.PI / 2 / (steps - 1));
            var left = new Vector2(1 - sin, 1 - cos) * Round / at.Size;
            if (i >= steps) left.Y = 1 - left.Y;
            return (left, left with { X = 1 - left.X });
        }
    }
}
