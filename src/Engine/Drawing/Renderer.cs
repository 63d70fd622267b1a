namespace Engine;

/// Draws what each camera sees: first the things in space, then, in DrawFlat, the interface.
public static unsafe class Renderer
{
    /// Called for every camera after its things in space, with its area bound and FlatState set: no depth, no culling,
    /// premultiplied colours laid over each other. Nothing has to be put back. Each room adds itself once.
    public static event Action<Camera>? DrawFlat;

    internal static void DrawAll()
    {
        Upload.Sweep();
        GL.BindFramebuffer(GL.Framebuffer, 0);
        GL.ColorMask(1, 1, 1, 1);
        GL.Disable(GL.ScissorTest);
        GL.ClearColor(0, 0, 0, 1);
        GL.Clear(GL.ColorBufferBit);
        for (var i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i] is { Running: true } camera) Draw(camera);
        GL.BindFramebuffer(GL.Framebuffer, 0);
    }

    internal static void Draw(Camera camera)
    {
        var surface = camera.Target != null ? camera.Target.Surface.Name : 0;
        GL.BindFramebuffer(GL.Framebuffer, surface);
        SetArea(camera);
        Clear(camera);
        FlatState();
        DrawFlat?.Invoke(camera);
        GL.Disable(GL.ScissorTest);
    }

    static void SetArea(Camera camera)
    {
        var (corner, size) = camera.Area;
        int x = (int)MathF.Round(corner.X), y = (int)MathF.Round(corner.Y), width = (int)MathF.Round(size.X), height = (int)MathF.Round(size.Y);
        GL.Viewport(x, y, width, height);
        GL.Scissor(x, y, width, height);
    }

    static void Clear(Camera camera)
    {
        GL.Enable(GL.ScissorTest);
        GL.ColorMask(1, 1, 1, 1);
        GL.DepthMask(1);
        if (camera.Background is { } color)
        {
            if (camera.Target == null) color = color.WithAlpha(1);
            GL.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        }
        GL.Clear(GL.DepthBufferBit | (camera.Background is null ? 0 : GL.ColorBufferBit));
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
        GL.BindFramebuffer(GL.Framebuffer, 0);
        RenderTarget.ReadInto(picture);
        foreach (ref var pixel in picture.Pixels.AsSpan()) pixel |= 0xFF000000;
    }

    internal static void Free() => Upload.DropAll();
}
