namespace Engine;

/// Draws what each camera sees: first the things in space, then the interface.
public static unsafe class Renderer
{
    static readonly DrawList near = new(), far = new();

    /// Without it edges are rough and everything is quicker: for tests and slow machines.
    public static bool SmoothEdges = true;

    /// Pixels of a moving picture from which on several samples for each are too dear.
    const int Large = 400_000;

    /// How many levels of detail fewer than would look best.
    public static int Coarseness;

    /// The nearest person throws a shadow on herself.
    public static bool OwnShadows = true;

    /// Frames go on without being drawn: to measure the rest alone.
    public static bool Pause;

    /// Waits until everything so far is really drawn.
    public static void Finish() { if (Window.IsOpen) GL.Finish(); }

    internal static void TryDraw(Camera camera) => Try(camera, static camera => Draw(camera, mayRest: true));
    internal static void Try(Camera camera, Action<Camera> draw) => Stage.Try(camera, draw, "while it draws");

    /// Who is asked for a single picture wants everything in it as it is now; else the far layer may rest.
    internal static void Draw(Camera camera, bool mayRest = false)
    {
        var (corner, size) = camera.Area;
        int x = (int)MathF.Round(corner.X), y = (int)MathF.Round(corner.Y), width = (int)MathF.Round(size.X), height = (int)MathF.Round(size.Y);
        if (width <= 0 || height <= 0) return;
        var surface = camera.Target != null ? camera.Target.Surface.Name : 0;
        var backdrop = Backdrop.For(camera);
        Collect(camera);
        OwnShadow.Cast(camera, near.Solid);

        var behind = far.Count > 0 ? camera.Behind.Draw(camera, far, backdrop, width, height, mayRest) : null;
        var sharpBehind = behind != null && !StageLight.Current.SoftFar;

        if (near.Count == 0 && behind == null && backdrop == null)
        {
            GL.BindFramebuffer(GL.Framebuffer, surface);
            Clear(camera, x, y, width, height, keep: camera.Background is null);
        }
        else if (!camera.Smooth || !SmoothEdges || !(near.Solid || sharpBehind))
        {
            GL.BindFramebuffer(GL.Framebuffer, surface);
            Clear(camera, x, y, width, height, keep: camera.Background is null);
            GL.Viewport(x, y, width, height);
            DrawNear(camera, backdrop, behind);
        }
        else if (camera.Background is { } color && (color.A >= 1 || camera.Target == null || mayRest && width * height > Large))
        {
            var seeThrough = color.A < 1 && camera.Target != null;
            RenderTarget.Fit(ref camera.Sheet, width, height);
            camera.Sheet.StartDrawing();
            Clear(camera, 0, 0, width, height, marked: seeThrough);
            DrawNear(camera, backdrop, behind, marked: seeThrough || sharpBehind);
            GL.BindFramebuffer(GL.Framebuffer, surface);
            GL.Viewport(x, y, width, height);
            SoftEdges.Draw(camera.Sheet, seeThrough);
        }
        else
        {
            // Small figures have limbs as thin as a pixel, and single pictures may take their time.
            var smooth = Smoothing.Of(width, height);
            smooth.Bind();
            Clear(camera, 0, 0, width, height);
            DrawNear(camera, backdrop, behind);
            if (camera.Background != null) smooth.CopyTo(surface, x, y);
            else
            {
                var picture = smooth.Resolve();
                GL.BindFramebuffer(GL.Framebuffer, surface);
                GL.Viewport(x, y, width, height);
                FlatState();
                Show(picture);
            }
        }

        GL.Viewport(x, y, width, height);
        FlatState();
        FlatRenderer.Draw(camera);
        Filter.Draw(camera, surface, x, y, width, height);
    }

    /// Anything but interface.
    internal static bool SeesSpace(Camera camera)
    {
        if (Backdrop.For(camera) != null || camera.Get<IFilter>() != null) return true;
        foreach (var visual in Visual.All)
            if (IsInSpace(visual, camera)) return true;
        return false;
    }

    static bool IsInSpace(Visual visual, Camera camera) => visual.Running && camera.Sees(visual.Object) && visual.Object.GetAbove<IDrawsBelow>() == null;

    static void Collect(Camera camera)
    {
        near.Clear();
        far.Clear();
        camera.PrepareToSee();
        foreach (var visual in Visual.All)
            if (IsInSpace(visual, camera))
                try { visual.Offer(camera, visual is MeshRenderer { Far: true } ? far : near); }
                catch (Exception fault) { Stage.Blame(visual, "while it is looked at", fault); }
        near.Sort();
        far.Sort();
    }

    /// Unless it is marked, what lies behind leaves the picture's alpha alone, so that near things can be told from it.
    static void DrawNear(Camera camera, Backdrop? backdrop, RenderTarget? behind, bool marked = true)
    {
        Behind();
        if (!marked) GL.ColorMask(1, 1, 1, 0);
        if (behind != null) Show(behind.Handle);
        else backdrop?.Draw(camera);
        GL.ColorMask(1, 1, 1, 1);
        Surface.StartPass(camera);
        near.Draw(camera);
    }

    internal static void Behind()
    {
        FlatState();
        GL.Disable(GL.Blend);
    }

    static void Show(uint picture)
    {
        var program = Screen.Program("copy");
        GL.ActiveTexture(GL.Texture0);
        GL.BindTexture(GL.Texture2D, picture);
        Screen.Fill();
    }

    internal static void Clear(Camera camera, int x, int y, int width, int height, bool keep = false, bool marked = true)
    {
        GL.Enable(GL.ScissorTest);
        GL.Scissor(x, y, width, height);
        GL.ColorMask(1, 1, 1, 1);
        GL.DepthMask(1);
        // The window itself can't be seen through.
        var color = camera.Background ?? Color.Clear;
        if (camera is { Background: not null, Target: null }) color = color.WithAlpha(1);
        GL.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, marked ? color.A : 0);
        GL.Clear(GL.DepthBufferBit | (keep ? 0 : GL.ColorBufferBit));
        GL.Disable(GL.ScissorTest);
    }

    /// How the interface draws.
    internal static void FlatState()
    {
        GL.Disable(GL.DepthTest);
        GL.Disable(GL.CullFace);
        GL.Disable(GL.ScissorTest);
        GL.DepthMask(0);
        GL.ColorMask(1, 1, 1, 1);
        GL.Enable(GL.Blend);
        GL.BlendFunc(GL.One, GL.OneMinusSrcAlpha);
    }

    internal static void ReadWindow(Picture picture)
    {
        GL.BindFramebuffer(GL.Framebuffer, Display.Surface);
        RenderTarget.ReadInto(picture);
        foreach (ref var pixel in picture.Pixels.AsSpan()) pixel |= 0xFF000000;
    }

    internal static void Free()
    {
        Upload.DropAll();
        Display.Forget();
        Surface.Free();
        Screen.Free();
        SpaceQuads.Free();
        OwnShadow.Free();
        FlatRenderer.Free();
    }
}
