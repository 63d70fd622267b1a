namespace Engine;

static unsafe class VeilPainter
{
    static RenderTarget half = new(1, 1), small = new(1, 1), other = new(1, 1);

    /// A quarter of the size is soft already, and sixteen times quicker to blur.
    public static Vector2 SizeFor(Vector2 area) => new((int)MathF.Round(area.X) / 4, (int)MathF.Round(area.Y) / 4);

    public static void Draw(Veil veil, Camera camera, IReadOnlyList<Box> places)
    {
        var (corner, size) = camera.Area;
        int x = (int)MathF.Round(corner.X), y = (int)MathF.Round(corner.Y), width = (int)MathF.Round(size.X), height = (int)MathF.Round(size.Y);
        if (width < 4 || height < 4) return;
        var surface = camera.Target != null ? camera.Target.Surface.Name : Display.Surface;
        var picture = veil.Picture ?? Soften(surface, x, y, width, height, veil.Color);
        if (veil.Seen >= 1 && camera.Target == null && veil.Picture == null)
        {
            veil.Picture = picture;
            small = new(1, 1);
        }

        GL.BindFramebuffer(GL.Framebuffer, surface);
        GL.Viewport(x, y, width, height);
        Renderer.FlatState();
        var program = Screen.Program("veil");
        program.Set("uSeen", veil.Seen);
        picture.Bind(0);
        for (var i = 0; i < places.Count; i++)
            if (FlatRenderer.Cut(new(corner, corner + size), places[i])) Screen.Fill();
    }

    static RenderTarget Soften(uint surface, int x, int y, int width, int height, Color shade)
    {
        var size = SizeFor(new(width, height));
        RenderTarget.Fit(ref half, width / 2, height / 2);
        RenderTarget.Fit(ref small, (int)size.X, (int)size.Y);
        RenderTarget.Fit(ref other, (int)size.X, (int)size.Y);
        GL.Disable(GL.ScissorTest);
        half.CopyFrom(surface, x, y, width, height);
        small.CopyFrom(half.Surface.Name, 0, 0, half.Width, half.Height);
        Blur(small, other, new(1f / small.Width, 0), Color.Clear);
        Blur(other, small, new(0, 1f / small.Height), shade);
        return small;
    }

    /// The last step turns the room into glass: its brightness alone chooses between a dark and a bright shade, because
    /// colours laid over each other make mud. A soft light stands in the middle.
    static void Blur(RenderTarget from, RenderTarget to, Vector2 step, Color shade)
    {
        GL.BindFramebuffer(GL.Framebuffer, to.Surface.Name);
        GL.Viewport(0, 0, to.Width, to.Height);
        GL.Disable(GL.Blend);
        var program = Screen.Program("veil-blur");
        program.Set("uStep", step);
        program.Set("uShape", new Vector2((float)to.Width / to.Height, 1));
        program.Set("uShade", shade.Vector);
        from.Bind(0);
        Screen.Fill();
    }
}
