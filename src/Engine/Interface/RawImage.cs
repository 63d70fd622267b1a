namespace Engine;

/// Shows a texture as it is: a picture made by the game, or what a camera draws.
public sealed class RawImage : Graphic
{
    public Texture? Texture;

    /// The part of the texture that is shown, from (0, 0) at its lower left to (1, 1).
    public Box Part = Box.Unit;

    public override void Paint(Quads quads)
    {
        if (Texture != null) quads.AddWithEdge(Texture, Rectangle.Bounds, Part, this);
    }
}
