namespace Engine;

/// Pictures that everything may use.
public static class Textures
{
    public static readonly Picture White = new(1, 1, Color.White) { Name = "white" };
}
