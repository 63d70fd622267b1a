namespace Engine;

public enum Look
{
    Plain,
    /// Without its colours, for what can't be had yet.
    Grey,
    /// Adds its light to what is behind.
    Glow,
}

/// Something that is seen in the interface. It fills the rectangle of its object, over what is above it in the tree.
public abstract class Graphic : Component
{
    public Color Color = Color.White;
    public Look Look;

    /// A finger stops at it, whether or not a component above it in the tree listens; even while it is transparent.
    public bool Touchable = true;

    /// How far beyond its edges a finger still finds it.
    public float Reach;

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    public Rectangle Rectangle => Object.Rectangle ?? Object.Add<Rectangle>();

    protected override void OnWake() => _ = Rectangle;

    /// True when a finger at that place, in its own units, finds it.
    public virtual bool Covers(Vector2 place) => Rectangle.Bounds.Inside(new(-Reach)).Contains(place);

    public abstract void Paint(Quads quads);

    int lastPlace;

    /// True when it hasn't moved since it was drawn last.
    internal bool StandsStill()
    {
        var still = lastPlace == Object.PlaceVersion;
        lastPlace = Object.PlaceVersion;
        return still;
    }
}
