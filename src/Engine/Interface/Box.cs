namespace Engine;

/// <summary>A piece of a plane, from its lower left to its upper right corner.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public static readonly Box Unit = new(Vector2.Zero, Vector2.One);

    public Vector2 Size => Max - Min;
    public Vector2 Center => (Min + Max) / 2;
    public bool Empty => Max.X <= Min.X || Max.Y <= Min.Y;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;
    public Box And(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>The point at these parts of its width and height.</summary>
    public Vector2 At(Vector2 part) => Min + (Max - Min) * part;
    public Box Inside(Vector4 border) => new(Min + new Vector2(border.X, border.Y), Max - new Vector2(border.Z, border.W));
}
