namespace Engine;

/// <summary>The root of a piece of interface: 768 units high and as wide as the window allows. It stands in the world at 100 units
/// to a metre and is seen by its camera alone. Things in space below it (sparks, a medal) are drawn in its order too.</summary>
public sealed class Canvas : Component, IDrawsBelow
{
    public const float UsualHeight = 768, UnitsPerMetre = 100;

    /// <summary>No narrower than this; a window that is higher than wide gets a higher canvas.</summary>
    const float LeastWidth = 1024;

    static readonly List<Canvas> all = [];

    static Canvas() => Stage.ReadInput += FitAll;

    /// <summary>All canvases that are switched on; later ones lie over earlier ones of the same camera.</summary>
    public static IReadOnlyList<Canvas> All => all;

    /// <summary>How many of the window's pixels a unit is.</summary>
    public static float PixelsPerUnit => Window.Size.Y / HeightFor(Window.Size.X / Window.Size.Y);

    static float HeightFor(float aspect) => Math.Max(UsualHeight, LeastWidth / aspect);

    /// <summary>The camera that shows it.</summary>
    public Camera Camera = null!;

    /// <summary>It can be touched even while the touch lock is held.</summary>
    public bool AboveLock;

    /// <summary>A canvas together with its camera, which draws over all cameras of less depth.</summary>
    public static SceneObject Build(string name, float depth, params ReadOnlySpan<SceneObject> children)
    {
        var camera = new SceneObject(name + " Camera").At(0, 0, -10 * UnitsPerMetre);
        camera.Add<Camera>(eye =>
        {
            eye.Depth = depth;
            eye.Background = null;
            eye.Layers = 0;
            eye.HalfHeight = UsualHeight / UnitsPerMetre / 2;
            eye.Near = 0.1f;
            eye.Far = 20;
        });
        var root = new SceneObject(name, camera) { LocalScale = new(1 / UnitsPerMetre) };
        root.Add<Canvas>(canvas => canvas.Camera = camera.Get<Camera>()!).Fit();
        return root.Add(children);
    }

    /// <summary>Where a thing in any canvas lies, in this one's own space.</summary>
    public Box BoundsOf(Rectangle thing) => BoundsOf(thing.Bounds, thing.Object);

    public Box BoundsOf(Box part, SceneObject thing)
    {
        Matrix4x4.Invert(Object.World, out var back);
        var way = thing.World * back;
        return FlatView.Around(part, new(way.M11, way.M12, way.M21, way.M22, way.M41, way.M42));
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        Fit();
    }

    protected override void OnDisabled() => all.Remove(this);

    static void FitAll() => Stage.TryAll(all, static canvas => canvas.Fit(), "while it fits the window");

    void Fit()
    {
        if (Camera == null) return;
        var height = HeightFor(Camera.Aspect);
        Camera.HalfHeight = height / UnitsPerMetre / 2;
        var rectangle = Object.Rectangle ?? Object.Add<Rectangle>();
        var size = new Vector2(height * Camera.Aspect, height);
        if (rectangle.Size != size) rectangle.Size = size;
    }
}
