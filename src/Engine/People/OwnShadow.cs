namespace Engine;

/// <summary>The shadow that the person nearest to the camera throws on herself: her chin on her neck, a strand on her forehead.
/// Costs about a third of drawing her, so it can be done without.</summary>
static unsafe class OwnShadow
{
    const int Size = 768;
    const uint CompareMode = 0x884C, CompareFunction = 0x884D, CompareToTexture = 0x884E;

    static uint target, map;

    /// <summary>The skeleton of that person. All that hangs on these bones throws it.</summary>
    public static SceneObject? Person { get; private set; }

    /// <summary>From the world to the map: left to right, up, and away from the sun, each from 0 to 1.</summary>
    public static Matrix4x4 Place { get; private set; }

    public static void Cast(Camera camera, bool wanted)
    {
        Person = wanted ? Nearest(camera) : null;
        if (Person is null || !Renderer.OwnShadows) return;
        if (target == 0) Prepare();

        Vector3 low = new(float.MaxValue), high = -low;
        foreach (var one in Visual.All)
            if (Casts(one) is { } renderer)
            {
                var (middle, reach) = renderer.Reach;
                (low, high) = (Vector3.Min(low, middle - new Vector3(reach)), Vector3.Max(high, middle + new Vector3(reach)));
            }
        var light = StageLight.For(camera);
        var sun = light.Direction(light.Sun, camera);
        var (centre, half) = ((low + high) / 2, Vector3.Distance(low, high) / 2 / MathF.Sqrt(3) * 1.1f);
        // Close up only what is in the picture counts, so that the shadow of a strand stays fine.
        var seen = camera.SeenAround(centre);
        if (seen.Reach * 1.3f is var close && close < half) (centre, half) = (Vector3.Clamp(seen.Middle, low, high), Math.Max(close, 0.12f));
        var turn = Quaternion.Conjugate(Turn.Looking(-sun, Vector3.UnitY));
        var view = Matrix4x4.CreateFromQuaternion(turn);
        view.Translation = Vector3.Transform(-centre, turn);
        view *= Matrix4x4.CreateScale(1 / half, 1 / half, 0.5f / half);
        Place = view * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new(0.5f));

        using var here = Card.On(target, new(Size, Size));
        Card.Clear(null);
        // The map's border stays empty: whatever lies beyond it is lit.
        Card.Cut(new(1, 1, Size - 2, Size - 2));
        Surface.StartDepthPass(view);
        // Fingers are finer than the map's grain: their shadows would look scribbled.
        foreach (var one in Visual.All)
            if (Casts(one) is { } renderer && !(renderer.SharedMaterials is [var surface, ..] && surface.GetNumber("_Shadowless") > 0))
                Stage.Try(renderer, static renderer => renderer.DrawDepth(), "while it throws a shadow");
        Surface.EndDepthPass();
    }

    static SkinnedRenderer? Casts(Visual one) =>
        one is SkinnedRenderer { Running: true, Mesh: not null } renderer && ReferenceEquals(renderer.Skeleton, Person) ? renderer : null;

    static SceneObject? Nearest(Camera camera)
    {
        SceneObject? found = null;
        var most = 220f;
        foreach (var one in Visual.All)
        {
            if (one is not SkinnedRenderer { Running: true, Mesh: not null, Skeleton: { } skeleton } renderer || ReferenceEquals(skeleton, found) || !camera.Sees(one.Object)) continue;
            var (middle, reach) = renderer.Reach;
            if (!camera.MaySee(middle, reach)) continue;
            var size = camera.PixelsPerMetre(middle);
            if (size > most * 1.05f) (found, most) = (skeleton, size);
        }
        return found;
    }

    static void Prepare()
    {
        (target, map) = (GL.Make(GL.GenFramebuffers), GL.Make(GL.GenTextures));
        GL.BindTexture(GL.Texture2D, map);
        GL.TexImage2D(GL.Texture2D, 0, (int)GL.DepthComponent24, Size, Size, 0, GL.DepthComponent, GL.UnsignedInt, null);
        GL.Sample(GL.ClampToEdge, GL.Linear);
        GL.TexParameteri(GL.Texture2D, CompareMode, (int)CompareToTexture);
        GL.TexParameteri(GL.Texture2D, CompareFunction, (int)GL.LessOrEqual);
        using var here = Card.On(target, new(Size, Size));
        GL.FramebufferTexture2D(GL.Framebuffer, GL.DepthAttachment, GL.Texture2D, map, 0);
        GL.DrawBuffer(GL.Zero);
        GL.ReadBuffer(GL.Zero);
        if (GL.CheckFramebufferStatus(GL.Framebuffer) != GL.FramebufferComplete) Log.Error("The graphics driver can't draw shadows.");
    }

    public static void Bind(int unit)
    {
        GL.ActiveTexture(GL.Texture0 + (uint)unit);
        GL.BindTexture(GL.Texture2D, map);
        // The next texture to be made would take its place.
        GL.ActiveTexture(GL.Texture0);
    }

    public static void Free() => (target, Person) = (0, null);
}
