namespace Engine;

/// <summary>What the card draws on instead of the window: a texture, with distances.</summary>
sealed unsafe class Sheet : Upload
{
    readonly uint depth;
    public uint Name { get; } = GL.Make(GL.GenFramebuffers);
    public uint Texture { get; } = GL.Make(GL.GenTextures);

    // Its picture can't be sent again like a file's, so the sheet stays as long as its render target is referred to.
    readonly WeakReference<RenderTarget> owner;
    protected override bool Wanted => owner.TryGetTarget(out _);

    public Sheet(RenderTarget target)
    {
        owner = new(target);
        var (width, height) = (target.Width, target.Height);
        MakeTexture(Texture, width, height);
        depth = GL.Make(GL.GenRenderbuffers);
        GL.BindRenderbuffer(GL.Renderbuffer, depth);
        GL.RenderbufferStorageMultisample(GL.Renderbuffer, 0, GL.DepthComponent24, width, height);
        using var here = Card.On(Name, new(width, height));
        GL.FramebufferTexture2D(GL.Framebuffer, GL.ColorAttachment0, GL.Texture2D, Texture, 0);
        GL.FramebufferRenderbuffer(GL.Framebuffer, GL.DepthAttachment, GL.Renderbuffer, depth);
        Card.Clear(default(Color));
    }

    internal static void MakeTexture(uint name, int width, int height)
    {
        GL.BindTexture(GL.Texture2D, name);
        GL.TexImage2D(GL.Texture2D, 0, (int)GL.Rgba8, width, height, 0, GL.Rgba, GL.UnsignedByte, null);
        GL.Sample(GL.ClampToEdge, GL.Linear);
    }

    protected override void Free()
    {
        GL.Free(GL.DeleteFramebuffers, Name);
        GL.Free(GL.DeleteTextures, Texture);
        GL.Free(GL.DeleteRenderbuffers, depth);
    }
}
