namespace Engine;

/// A surface that a camera draws on instead of the window, to be shown as a texture or read back as a picture.
/// Without a window it stays empty.
public sealed class RenderTarget(int width, int height, bool smooth = true) : Texture
{
    Sheet? surface;

    public override int Width => width;
    public override int Height => height;
    public bool Smooth => smooth;

    internal Sheet Surface
    {
        get
        {
            if (surface is not { Freed: false }) surface = new Sheet(this);
            surface.Touch();
            return surface;
        }
    }

    /// Nothing, as long as nobody has drawn into it: a surface made in the middle of another picture would swallow its rest.
    internal override uint Handle => surface is { Freed: false } ? Surface.Texture : Textures.Clear.Handle;

    /// Gives its memory back at once; drawing into it again takes new.
    public void Release() => surface?.Drop();

    internal unsafe void StartDrawing()
    {
        GL.BindFramebuffer(GL.Framebuffer, Surface.Name);
        GL.Viewport(0, 0, Width, Height);
    }

    /// Another one in its place when it has the wrong size.
    internal static void Fit(ref RenderTarget target, int width, int height)
    {
        if (target.Width == width && target.Height == height) return;
        target.Release();
        target = new(width, height);
    }

    /// What a part of another surface shows, stretched to its own size.
    internal unsafe void CopyFrom(uint from, int x, int y, int width, int height)
    {
        var own = Surface.Name;
        GL.BindFramebuffer(GL.ReadFramebuffer, from);
        GL.BindFramebuffer(GL.DrawFramebuffer, own);
        GL.BlitFramebuffer(x, y, x + width, y + height, 0, 0, Width, Height, GL.ColorBufferBit, GL.Linear);
    }

    /// What was drawn last, as a picture of its own.
    public unsafe Picture Read()
    {
        var picture = new Picture(width, height);
        if (!Window.IsOpen) return picture;
        GL.BindFramebuffer(GL.Framebuffer, Surface.Name);
        ReadInto(picture);
        UndoCover(picture.Pixels);
        return picture;
    }

    internal static unsafe void ReadInto(Picture picture)
    {
        GL.PixelStorei(GL.PackAlignment, 4);
        fixed (uint* start = picture.Pixels) GL.ReadPixels(0, 0, picture.Width, picture.Height, GL.Rgba, GL.UnsignedByte, start);
        picture.Apply();
    }

    // Colours come back as they were before their cover was multiplied in.
    static void UndoCover(uint[] pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            var alpha = pixel >> 24;
            if (alpha is 0 or 255) continue;
            pixels[i] = alpha << 24 | Undo(pixel >> 16 & 255, alpha) << 16 | Undo(pixel >> 8 & 255, alpha) << 8 | Undo(pixel & 255, alpha);
        }
    }

    static uint Undo(uint mixed, uint alpha) => Math.Min(255, (mixed * 255 + alpha / 2) / alpha);

    internal static unsafe void MakeTexture(uint name, int width, int height)
    {
        GL.BindTexture(GL.Texture2D, name);
        GL.TexImage2D(GL.Texture2D, 0, (int)GL.Rgba8, width, height, 0, GL.Rgba, GL.UnsignedByte, null);
        GL.TexParameteri(GL.Texture2D, GL.TextureWrapS, (int)GL.ClampToEdge);
        GL.TexParameteri(GL.Texture2D, GL.TextureWrapT, (int)GL.ClampToEdge);
        GL.TexParameteri(GL.Texture2D, GL.TextureMinFilter, (int)GL.Linear);
        GL.TexParameteri(GL.Texture2D, GL.TextureMagFilter, (int)GL.Linear);
    }

    /// A texture to draw into, with depth.
    internal sealed unsafe class Sheet : Upload
    {
        readonly uint depth;
        public uint Name { get; } = GL.Make(GL.GenFramebuffers);
        public uint Texture { get; } = GL.Make(GL.GenTextures);

        // Nobody could draw it again, so it stays as long as somebody holds its owner.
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
            GL.BindFramebuffer(GL.Framebuffer, Name);
            GL.FramebufferTexture2D(GL.Framebuffer, GL.ColorAttachment0, GL.Texture2D, Texture, 0);
            GL.FramebufferRenderbuffer(GL.Framebuffer, GL.DepthAttachment, GL.Renderbuffer, depth);
            GL.ColorMask(1, 1, 1, 1);
            GL.DepthMask(1);
            GL.Disable(GL.ScissorTest);
            GL.ClearColor(0, 0, 0, 0);
            GL.Clear(GL.ColorBufferBit | GL.DepthBufferBit);
        }

        protected override void Free()
        {
            GL.Free(GL.DeleteFramebuffers, Name);
            GL.Free(GL.DeleteTextures, Texture);
            GL.Free(GL.DeleteRenderbuffers, depth);
        }
    }
}
