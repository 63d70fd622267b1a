namespace Engine;

/// <summary>A picture as the interface uses it: its size in canvas units, and the borders that keep their size when it is stretched.</summary>
public sealed class Sprite(Picture picture, Vector2 size, Vector4 border = default) : EngineObject
{
    public Picture Picture => picture;
    public Vector2 Size => size;

    /// <summary>Left, bottom, right, top, in canvas units.</summary>
    public Vector4 Border => border;

    public static Sprite From(Picture picture) => new(picture, new Vector2(picture.Width, picture.Height) / 2) { Name = picture.Name };
}
