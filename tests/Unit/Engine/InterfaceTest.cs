namespace Tests.Engine;

/// <summary>The window is 768 high here, so that a pixel is a canvas unit; places count from its middle.</summary>
public abstract class InterfaceTest : StageTest
{
    protected InterfaceTest() => Window.Size = new(1024, 768);

    protected static Vector2 Pixel(float x, float y) => new(512 + x, 384 + y);

    protected static SceneObject Area(string name, float width, float height, float x = 0, float y = 0) =>
        new SceneObject(name).At(x, y).With<Rectangle>(part => part.Size = new(width, height)).With<Image>();

    protected static void Tap(float x, float y)
    {
        Input.Press(Pixel(x, y));
        Input.Release();
        Steps(3);
    }
}
