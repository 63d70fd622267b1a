namespace Engine;

public enum Look
{
    Plain,
    /// <summary>Without its colours, for what can't be had yet.</summary>
    Grey,
    /// <summary>Adds its light to what is behind.</summary>
    Glow,
}

/// <summary>Something that is seen in the interface. It fills the rectangle of its object, over what is above it in the tree.</summary>
public abstract class Graphic : Component
{
    public Color Color = Color.White;
    public Look Look;

    /// <summary>A finger stops at it, whether or not a component above it in the tree listens; even while it is transparent.</summary>
    public bool Touchable = true;

    /// <summary>How far beyond its edges a finger still finds it.</summary>
    public float Reach;

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    public Rectangle Rectangle => Object.Rectangle ?? Object.Add<Rectangle>();

    protected override void OnWake() => _ = Rectangle;

    /// <summary>True when a finger at that place, in its own units, finds it.</summary>
    public virtual bool Covers(Vector2 place) => Rectangle.Bounds.Inside(new(-Reach)).Contains(place);

    /// <summary>What a finger at that place of the window touches with it: itself, unless it only stands for others.</summary>
    public virtual Graphic? StandsFor(Vector2 position) => this;

    public abstract void Paint(Quads quads);

    int lastPlace;

    /// <summary>True when it hasn't moved since it was drawn last.</summary>
    internal bool StandsStill()
    {
        var still = lastPlace == Object.PlaceVersion;
        lastPlace = Object.PlaceVersion;
        return still;
    }
}
