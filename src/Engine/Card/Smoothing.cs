namespace Engine;

/// <summary>Where things in space are drawn with four samples a pixel before they go to where they are wanted. It is dear, so only
/// small and single pictures that can be seen through get it.</summary>
sealed unsafe class Smoothing : Upload
{
    static readonly List<Smoothing> all = [];

    readonly int width, height;
    readonly uint samples = GL.Make(GL.GenFramebuffers), color = GL.Make(GL.GenRenderbuffers), depth = GL.Make(GL.GenRenderbuffers);
    uint plain, texture;

    /// <summary>There is one for each size, kept as long as it is used.</summary>
    public static Smoothing Of(int width, int height)
    {
        foreach (var one in all)
            if (one.width == width && one.height == height && !one.Freed)
            {
                one.Touch();
                return one;
            }
        // A window that is being resized wants another size in every frame: together they would fill the graphics card.
        foreach (var one in all)
            if (one.Unused(frames: 1)) one.Drop();
        all.RemoveAll(static one => one.Freed);
        var made = new Smoothing(width, height);
        all.Add(made);
        return made;
    }

    Smoothing(int width, int height)
    {
        (this.width, this.height) = (width, height);
        using var _ = DrawHere();
        // Some virtual machines refuse several samples: rough edges are better than an empty picture.
        if (!Prepare(4) && !Prepare(0)) Log.Error("The graphics driver can't draw small pictures.");
    }

    bool Prepare(int count)
    {
        Store(color, GL.Rgba8, GL.ColorAttachment0);
        Store(depth, GL.DepthComponent24, GL.DepthAttachment);
        return GL.CheckFramebufferStatus(GL.Framebuffer) == GL.FramebufferComplete;

        void Store(uint buffer, uint format, uint use)
        {
            GL.BindRenderbuffer(GL.Renderbuffer, buffer);
            GL.RenderbufferStorageMultisample(GL.Renderbuffer, count, format, width, height);
            GL.FramebufferRenderbuffer(GL.Framebuffer, use, GL.Renderbuffer, buffer);
        }
    }

    /// <summary>Until the end of the "using" the card draws here.</summary>
    public Card.Stay DrawHere() => Card.On(samples, new(width, height));

    /// <summary>Copies the softened picture straight onto another sheet than the window; what lies outside is left out.</summary>
    public void CopyTo(uint sheet, Card.Part place) => Card.Copy(samples, new(width, height), sheet, place);

    /// <summary>The softened picture, as a texture.</summary>
    public uint Resolve()
    {
        if (plain == 0)
        {
            (plain, texture) = (GL.Make(GL.GenFramebuffers), GL.Make(GL.GenTextures));
            Sheet.MakeTexture(texture, width, height);
            using var _ = Card.On(plain, new(width, height));
            GL.FramebufferTexture2D(GL.Framebuffer, GL.ColorAttachment0, GL.Texture2D, texture, 0);
        }
        CopyTo(plain, new(width, height));
        return texture;
    }

    protected override void Free()
    {
        GL.Free(GL.DeleteFramebuffers, samples);
        GL.Free(GL.DeleteRenderbuffers, color);
        GL.Free(GL.DeleteRenderbuffers, depth);
        if (plain == 0) return;
        GL.Free(GL.DeleteFramebuffers, plain);
        GL.Free(GL.DeleteTextures, texture);
    }
}
