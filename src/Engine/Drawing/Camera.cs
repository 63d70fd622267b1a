namespace Engine;

/// <summary>Looks along its object's +z. All conversions work without a window too. Screen points are pixels from the lower
/// left corner of what it draws on; their z is the distance in front of the camera.</summary>
public sealed class Camera : Component
{
    /// <summary>The tag of the camera that shows the game's world.</summary>
    public const string MainTag = "MainCamera";

    static readonly List<Camera> all = [];

    /// <summary>All cameras that are switched on, in the order in which they draw.</summary>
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

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView = 60;

    /// <summary>The field of view that shows so much height at a distance.</summary>
    public static float FieldFor(float height, float distance) => float.RadiansToDegrees(2 * MathF.Atan(height / 2 / distance));

    /// <summary>A lens before it: a part of that angle. Films change it without knowing the scene's.</summary>
    public float Lens = 1;

    /// <summary>Instead of the field of view: a picture without perspective, as high as twice this.</summary>
    public float? HalfHeight;

    public float Near = 0.1f, Far = 300;

    /// <summary>A plane in the world: what lies behind it is left out. Its normal, and how far the world's middle lies before it.</summary>
    public Vector4? Cut;

    /// <summary>Part of a thing, by its middle and radius, that sparks never hide.</summary>
    public (SceneObject Thing, Vector3 Middle, float Radius)? Clear;

    /// <summary>One bit for each layer that it sees.</summary>
    public uint Layers = uint.MaxValue;

    /// <summary>Left, bottom, width and height as parts of what it draws on; may lie partly outside.</summary>
    public Vector4 Viewport = new(0, 0, 1, 1);

    /// <summary>What the picture starts from; without one it draws over what is there.</summary>
    public Color? Background = new Color(0.82f, 0.78f, 0.88f);

    /// <summary>Without one it draws into the window.</summary>
    public RenderTarget? Target;

    /// <summary>True when its target is only shown by the window's interface. Then the camera rests while that is hidden or out of the
    /// picture.</summary>
    public bool ForInterface;

    /// <summary>Smooth edges of everything in space.</summary>
    public bool Smooth = true;

    /// <summary>The nearest person throws a shadow on herself. To be switched off where several girls stand side by side, or one of
    /// them would look different.</summary>
    public bool OwnShadow = true;

    /// <summary>True when it may draw only every second picture.</summary>
    public bool Seldom;

    /// <summary>Below 1 things in space are drawn that much smaller and stretched: softer, and far cheaper.</summary>
    public float Sharpness = 1;

    /// <summary>Higher ones draw later, over the others.</summary>
    public float Depth
    {
        get;
        set { field = value; Sort(); }
    }

    /// <summary>Sees the same way as another one; its place, target and order stay its own.</summary>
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

    /// <summary>Where its picture is drawn before the edges are softened.</summary>
    internal RenderTarget Rough = new(1, 1);

    /// <summary>Where it is drawn while it isn't sharp.</summary>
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

    /// <summary>Called before each photograph: a picture that isn't drawn for the window.</summary>
    public static event Action<Camera>? Photographs;

    /// <summary>Draws at once, even while it is switched off. Without a window nothing happens.</summary>
    public void Render()
    {
        Photographs?.Invoke(this);
        if (Window.IsOpen) Renderer.Draw(this);
    }

    /// <summary>A picture of what it sees, of any size, whatever it draws on otherwise.</summary>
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

    /// <summary>A square picture by a camera that is there only for it: so many metres high where it looks at, and clear where nothing is.</summary>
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

    /// <summary>What it draws on.</summary>
    public Vector2 SurfaceSize => Alive(Target) ? new(Target.Width, Target.Height) : Window.Size;

    /// <summary>Its part of that: the lower left corner and the size.</summary>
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

    /// <summary>Whether a ball may be in the picture.</summary>
    internal bool MaySee(Vector3 middle, float reach)
    {
        var at = Vector3.Transform(middle, seen);
        if (at.Z < Near - reach || at.Z > Far + reach) return false;
        if (HalfHeight is { } half) return MathF.Abs(at.Y) < half + reach && MathF.Abs(at.X) < half * Aspect + reach;
        float up = Slope, side = Slope * Aspect;
        return MathF.Abs(at.Y) - up * at.Z < reach * MathF.Sqrt(1 + up * up) && MathF.Abs(at.X) - side * at.Z < reach * MathF.Sqrt(1 + side * side);
    }

    // ------------------------------------------------------------------ conversions

    /// <summary>From the world into the camera's own space: x to the right, y up, z to the front.</summary>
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

    /// <summary>From the camera's space to the screen, depth from -1 to 1. Here the left-handed world meets the right-handed screen.</summary>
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

    /// <summary>Lays the near end of what is seen into the plane; the far one leans with it, but the picture stays as it is.</summary>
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

    /// <summary>Half the width and height of what it sees at a distance.</summary>
    Vector2 Extent(float distance)
    {
        var half = HalfHeight ?? Slope * distance;
        return new(half * Aspect, half);
    }

    /// <summary>The middle of the picture as far away as a place, and how far up and down it reaches there.</summary>
    internal (Vector3 Middle, float Reach) SeenAround(Vector3 place)
    {
        var distance = Math.Max(Vector3.Transform(place, View).Z, Near);
        return (Object.Position + Object.Forward * distance, Extent(distance).Y);
    }

    /// <summary>Pixels that a metre takes up at a place.</summary>
    public float PixelsPerMetre(Vector3 place) =>
        Area.Size.Y / 2 / (HalfHeight ?? Slope * Math.Max(Vector3.Transform(place, View).Z, Near));

    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var (corner, size) = Area;
        var extent = Extent(seen.Z);
        // Exactly beside the camera there is no point on the screen; anywhere far outside will do.
        if (extent.Y == 0) extent = new(1e-6f);
        var part = seen.AsVector2() / extent;
        var point = corner + (part + Vector2.One) / 2 * size;
        return new(point, seen.Z);
    }

    public Vector3 ToWorld(Vector3 screen) => Object.Position + Vector3.Transform(Seen(screen.AsVector2(), screen.Z), Object.Rotation);

    /// <summary>From the camera through a point of the screen.</summary>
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
