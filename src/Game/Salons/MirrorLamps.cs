namespace Game;

/// <summary>Lamps along the left and the upper edge make the screen look like a mirror. None is drawn over her head. After each choice a light runs
/// round them.</summary>
public sealed class MirrorLamps : Graphic
{
    const float Apart = 92, Edge = 17, Size = 19, Glow = 58, LampsPerSecond = 26;

    public SceneObject? Head;

    Picture? lamp, glow;
    float run = float.MaxValue;

    public static SceneObject Build() => new SceneObject("MirrorLamps").With<Rectangle>(part => part.Fill()).With<MirrorLamps>(lamps => lamps.Touchable = false);

    public void Run() => run = 0;

    protected override void OnWake()
    {
        base.OnWake();
        (lamp, glow) = (Resources.Load<Picture>("UI/circle"), Resources.Load<Picture>("UI/glow"));
    }

    protected override void OnUpdate() => run += Clock.Delta * LampsPerSecond;

    public override void Paint(Quads quads)
    {
        if (lamp == null || glow == null) return;
        var screen = Rectangle.Bounds;
        var corner = new Vector2(screen.Min.X + Edge, screen.Max.Y - Edge);
        int left = (int)(screen.Size.Y / Apart), above = (int)(screen.Size.X / Apart);
        var (middle, reach) = HerHead();
        // From the lower left up, round the corner and to the right.
        for (var i = 0; i <= left + above; i++)
        {
            var place = corner + (i < left ? new Vector2(0, -(left - i) * Apart) : new((i - left) * Apart, 0));
            if (Vector2.Distance(place, middle) < reach) continue;
            var near = MathF.Max(0, 1 - MathF.Abs(i - run) / 3);
            Add(quads, glow, place, Glow * (1 + near), Color.White.WithAlpha(0.5f + 0.5f * near));
            Add(quads, lamp, place, Size * (1 + 0.3f * near), Color.White);
        }
    }

    /// <summary>Where her head with her hair is, in the units of this object.</summary>
    (Vector2 Middle, float Reach) HerHead()
    {
        const float aboveJoint = 0.11f, radius = 0.21f;
        if (Head is not { Destroyed: false } head || Camera.Main is not { } eye || Object.GetAbove<Canvas>() is not { } here) return default;
        Vector2 Seen(float up) => Object.ToLocal(here.Camera.ToWorld(eye.ToScreen(head.Position + eye.Object.Up * up))).AsVector2();
        var middle = Seen(aboveJoint);
        return (middle, Vector2.Distance(middle, Seen(aboveJoint + radius)));
    }

    void Add(Quads quads, Picture picture, Vector2 middle, float size, Color color)
    {
        Vector2 x = new(size / 2, 0), y = new(0, size / 2);
        quads.Add(picture, quads.Point(middle - x - y), new(0, 0), quads.Point(middle + x - y), new(1, 0), quads.Point(middle + x + y), new(1, 1), quads.Point(middle - x + y), new(0, 1), color, Look);
    }
}
