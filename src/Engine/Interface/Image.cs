namespace Engine;

public enum ImageFill
{
    /// <summary>Stretched; a sprite with borders keeps them, and its middle alone grows.</summary>
    Whole,
    /// <summary>The sprite again and again at its own size.</summary>
    Tiled,
    /// <summary>Only a part, from the left, the right, below or above.</summary>
    FromLeft, FromRight, FromBottom, FromTop,
    /// <summary>Only a part, like a clock's face from its top.</summary>
    Round,
}

/// <summary>A sprite. Without one it is a plain area of its colour.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite;
    public ImageFill Fill;

    /// <summary>From 0 to 1, for the fills that show a part.</summary>
    public float Amount = 1;
    public bool Clockwise = true;

    /// <summary>How far the sprite reaches beyond the rectangle on all sides, with its rim and its shadow.</summary>
    public float Bleed;

    /// <summary>Draws it longer or flatter round its middle, while it moves; the rectangle and what lies on it stay.</summary>
    public Vector2 Stretch = Vector2.One;

    /// <summary>How many times as large as the rectangle its sprite is, also at rest.</summary>
    public Vector2 Scale = Vector2.One;

    /// <summary>A colour for its upper edge alone, which goes over into Color at the lower one.</summary>
    public Color? Above;

    /// <summary>A finger finds it only where its sprite is seen, not in its empty corners.</summary>
    public bool Shaped;

    /// <summary>How much of it is seen below its rectangle, where a finger finds it, too.</summary>
    public float Rim;

    /// <summary>As large as fits into the rectangle without changing its shape.</summary>
    public bool KeepsAspect;

    /// <summary>Gives the rectangle the sprite's own size. Where the sprite is missing there is a rectangle all the same.</summary>
    public Image TakeNativeSize()
    {
        var place = Rectangle;
        if (Sprite != null) place.Size = Sprite.Size;
        return this;
    }

    public override bool Covers(Vector2 place) => (base.Covers(place) || base.Covers(place + new Vector2(0, Rim))) && (!Shaped || IsSeen(place));

    bool IsSeen(Vector2 place)
    {
        if (Sprite is not { Destroyed: false, Picture: var picture }) return true;
        var part = (place - Rectangle.Bounds.Center) / (Rectangle.Size * Scale) + new Vector2(0.5f);
        return Box.Unit.Contains(part) && picture[(int)(part.X * picture.Width), (int)(part.Y * picture.Height)] >> 24 > 127;
    }

    public override void Paint(Quads quads) => ImagePainter.Paint(this, quads);
}
