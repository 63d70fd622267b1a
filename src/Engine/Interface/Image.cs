namespace Engine;

public enum ImageFill
{
    /// Stretched; a sprite with borders keeps them, and its middle alone grows.
    Whole,
    /// The sprite again and again at its own size.
    Tiled,
    /// Only a part, from the left, the right, below or above.
    FromLeft, FromRight, FromBottom, FromTop,
    /// Only a part, like a clock's face from its top.
    Round,
}

/// A sprite. Without one it is a plain area of its colour.
public sealed class Image : Graphic
{
    public Sprite? Sprite;
    public ImageFill Fill;

    /// From 0 to 1, for the fills that show a part.
    public float Amount = 1;
    public bool Clockwise = true;

    /// How far the sprite reaches beyond the rectangle on all sides, with its rim and its shadow.
    public float Bleed;

    /// Draws it longer or flatter round its middle, while it moves; the rectangle and what lies on it stay.
    public Vector2 Stretch = Vector2.One;

    /// How many times as large as the rectangle its sprite is, also at rest.
    public Vector2 Scale = Vector2.One;

    /// A colour for its upper edge alone, which goes over into Color at the lower one.
    public Color? Above;

    /// As large as fits into the rectangle without changing its shape.
    public bool KeepsAspect;

    /// Gives the rectangle the sprite's own size. Where the sprite is missing there is a rectangle all the same.
    public Image TakeNativeSize()
    {
        var place = Rectangle;
        if (Sprite != null) place.Size = Sprite.Size;
        return this;
    }

    public override void Paint(Quads quads) => ImagePainter.Paint(this, quads);
}
