namespace Engine;

/// Looks along its object's +z. All conversions work without a window too. Screen points are pixels from the lower
/// left corner of what it draws on; their z is the distance in front of the camera.
public sealed class Camera : Component
{
    /// The tag of the camera that shows the game's world.
    public const string MainTag = "MainCamera";

    static readonly List<Camera> all = [];

    /// All cameras that are switched on, in the order in which they draw.
    public static IReadOnlyList<Camera> All => all;

    public static Camera? Main
    {
        get
        {
            foreach (var camera in all)
                if (camera.Running && camera.Object.Tag == MainTag) return camera;
            return null;
        }
    }

    /// Degrees from the lower to the upper edge.
    public float FieldOfView = 60;

    /// The field of view that shows so much height at a distance.
    public static float FieldFor(float height, float distance) => 2 * MathF.Atan(height / 2 / distance) * 180 / MathF.PI;

    /// A lens before it: a part of that angle. Films change it without knowing the scene's.
    public float Lens = 1;

    /// Instead of the field of view: a picture without perspective, as high as twice this.
    public float? HalfHeight;

    public float Near = 0.1f, Far = 300;

    /// A plane in the world: what lies behind it is left out. Its normal, and how far the world's middle lies before it.
    public Vector4? Cut;

    /// Part of a thing, by its middle and radius, that sparks never hide.
    public (SceneObject Thing, Vector3 Middle, float Radius)? Clear;

    /// One bit for each layer that it sees.
    public uint Layers = uint.MaxValue;

    /// Left, bottom, width and height as parts of what it draws on; may lie partly outside.
    public Vector4 Viewport = new(0, 0, 1, 1);

    /// What the picture starts from; without one it draws over what is there.
    public Color? Background = new Color(0.82f, 0.78f, 0.88f);

    /// Without one it draws into the window.
    public RenderTarget? Target;

    /// True when its target is only shown by the window's interface. Then the camera rests while that is hidden or out of the picture.
    public bool ForInterface;

    /// Smooth edges of everything in space.
    public bool Smooth = true;

    /// The nearest person throws a shadow on herself. To be switched off where several girls stand side by side, or one of
    /// them would look different.
    public bool OwnShadow = true;

    /// True when it may draw only every second picture.
    public bool Seldom;

    /// Below 1 things in space are drawn that much smaller and stretched: softer, and far cheaper.
    public float Sharpness = 1;

    /// Higher ones draw later, over the others.
    public float Depth
    {
        get;
        set { field = value; Sort(); }
    }

    /// Sees the same way as another one; its place, target and order stay its own.
    public void CopyFrom(Camera other)
    {
        FieldOfView = other.FieldOfView;
        Lens = other.Lens;
        HalfHeight = other.HalfHeight;
        Near = other.Near;
        Far = other.Far;
        Layers = other.Layers;
        Viewport = other.Viewport;
        Background = other.Background;
        Smooth = other.Smooth;
        OwnShadow = other.OwnShadow;
        Sharpness = other.Sharpness;
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        Sort();
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        Rough.Release();
        Small.Release();
        Behind.Release();
    }

    /// Where its picture is drawn before the edges are softened.
    internal RenderTarget Rough = new(1, 1);

    /// Where it is drawn while it isn't sharp.
    internal RenderTarget Small = new(1, 1);

    internal readonly FarLayer Behind = new();

    // Cameras of the same depth keep their order.
    static void Sort()
    {
        for (var i = 1; i < all.Count; i++)
            for (var j = i; j > 0 && all[j - 1].Depth > all[j].Depth; j--)
                (all[j - 1], all[j]) = (all[j], all[j - 1]);
    }

    internal Midway.Gaze Gaze;
    internal readonly Front Front = new();

    public bool Sees(SceneObject thing) => (Layers >> thing.Layer & 1) != 0;

    /// Called before each photograph: a picture that isn't drawn for the window.
    public static event Action<Camera>? Photographs;

    /// Draws at once, even while it is switched off. Without a window nothing happens.
    public void Render()
    {
        Photographs?.Invoke(this);
        if (Window.IsOpen) Renderer.Draw(this);
    }

    /// A picture of what it sees, of any size, whatever it draws on otherwise.
    public Picture TakePicture(int width, int height)
    {
        var (target, viewport) = (Target, Viewport);
        Target = new RenderTarget(width, height);
        Viewport = new(0, 0, 1, 1);
        try
        {
            Render();
            return Target.Read();
        }
        finally
        {
            Target.Release();
            (Target, Viewport) = (target, viewport);
        }
    }

    /// A square picture by a camera that is there only for it: so many metres high where it looks at, and clear where nothing is.
    public static Picture Photograph(Vector3 from, Vector3 at, float high, int pixels, uint layers = uint.MaxValue, Color background = default)
    {
        var stand = new SceneObject("Photographer") { LocalPosition = from }.With<Camera>(camera =>
        {
            camera.Enabled = false;
            camera.Background = background;
            camera.Layers = layers;
            camera.FieldOfView = FieldFor(high, Vector3.Distance(from, at));
        }).Enter();
        stand.LookAt(at);
        var picture = stand.Get<Camera>()!.TakePicture(pixels, pixels);
        stand.Destroy();
        return picture;
    }

    // ------------------------------------------------------------------ pixels

    /// What it draws on.
    public Vector2 SurfaceSize => Alive(Target) ? new(Target.Width, Target.Height) : Window.Size;

    /// Its part of that: the lower left corner and the size.
    public (Vector2 Corner, Vector2 Size) Area
    {
        get
        {
            var surface = SurfaceSize;
            return (new Vector2(Viewport.X, Viewport.Y) * surface, new Vector2(Viewport.Z, Viewport.W) * surface);
        }
    }

    public float Aspect => Area.Size is { X: > 0, Y: > 0 } size ? size.X / size.Y : 1;

    Matrix4x4 seen;
    internal void PrepareToSee() => seen = View;

    /// Whether a ball may be in the picture.
    internal bool MaySee(Vector3 middle, float reach)
    {
        var at = Vector3.Transform(middle, seen);
        if (at.Z < Near - reach || at.Z > Far + reach) return false;
        if (HalfHeight is { } half) return MathF.Abs(at.Y) < half + reach && MathF.Abs(at.X) < half * Aspect + reach;
        float up = Slope, side = Slope * Aspect;
        return MathF.Abs(at.Y) - up * at.Z < reach * MathF.Sqrt(1 + up * up) && MathF.Abs(at.X) - side * at.Z < reach * MathF.Sqrt(1 + side * side);
    }

    // ------------------------------------------------------------------ conversions

    /// From the world into the camera's own space: x to the right, y up, z to the front.
    public Matrix4x4 View
    {
        get
        {
            var back = Quaternion.Conjugate(Object.Rotation);
            var view = Matrix4x4.CreateFromQuaternion(back);
            view.Translation = Vector3.Transform(-Object.Position, back);
            return view;
        }
    }

    /// From the camera's space to the screen, depth from -1 to 1. Here the left-handed world meets the right-handed screen.
    public Matrix4x4 Projection
    {
        get
        {
            var depth = Far - Near;
            if (HalfHeight is { } half)
                return new(1 / (half * Aspect), 0, 0, 0, 0, 1 / half, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1);
            var scale = 1 / Slope;
            var whole = new Matrix4x4(scale / Aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0);
            return Cut is { } plane ? CutOff(whole, plane) : whole;
        }
    }

    /// Lays the near end of what is seen into the plane; the far one leans with it, but the picture stays as it is.
    Matrix4x4 CutOff(Matrix4x4 whole, Vector4 plane)
    {
        Matrix4x4.Invert(View, out var back);
        var seen = Vector4.Transform(plane, Matrix4x4.Transpose(back));
        Matrix4x4.Invert(whole, out var open);
        var corner = Vector4.Transform(new Vector4(MathF.Sign(seen.X), MathF.Sign(seen.Y), 1, 1), open);
        seen *= 2 / Vector4.Dot(seen, corner);
        (whole.M13, whole.M23, whole.M33, whole.M43) = (seen.X - whole.M14, seen.Y - whole.M24, seen.Z - whole.M34, seen.W - whole.M44);
        return whole;
    }

    float Slope => MathF.Tan(float.DegreesToRadians(Math.Clamp(FieldOfView * Lens, 0.1f, 179)) / 2);

    /// Half the width and height of what it sees at a distance.
    Vector2 Extent(float distance)
    {
        var half = HalfHeight ?? Slope * distance;
        return new(half * Aspect, half);
    }

    /// The middle of the picture as far away as a place, and how far up and down it reaches there.
    internal (Vector3 Middle, float Reach) SeenAround(Vector3 place)
    {
        var distance = Math.Max(Vector3.Transform(place, View).Z, Near);
        return (Object.Position + Object.Forward * distance, Extent(distance).Y);
    }

    /// Pixels that a metre takes up at a place.
    public float PixelsPerMetre(Vector3 place) =>
        Area.Size.Y / 2 / (HalfHeight ?? Slope * Math.Max(Vector3.Transform(place, View).Z, Near));

    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var (corner, size) = Area;
        var extent = Extent(seen.Z);
        // Exactly beside the camera there is no point on the screen; anywhere far outside will do.
        if (extent.Y == 0) extent = new(1e-6f);
        var part = new Vector2(seen.X, seen.Y) / extent;
        var point = corner + (part + Vector2.One) / 2 * size;
        return new(point, seen.Z);
    }

    public Vector3 ToWorld(Vector3 screen) => Object.Position + Vector3.Transform(Seen(new(screen.X, screen.Y), screen.Z), Object.Rotation);

    /// From the camera through a point of the screen.
    public Ray RayThrough(Vector2 screen)
    {
        var near = Seen(screen, HalfHeight is null ? 1 : Near);
        return HalfHeight is null
            ? new(Object.Position, Vector3.Normalize(Vector3.Transform(near, Object.Rotation)))
            : new(Object.Position + Vector3.Transform(near, Object.Rotation), Object.Forward);
    }

    Vector3 Seen(Vector2 screen, float distance)
    {
        var (corner, size) = Area;
        var part = size is { X: > 0, Y: > 0 } ? (screen - corner) / size * 2 - Vector2.One : Vector2.Zero;
        return new(part * Extent(distance), distance);
    }
}
