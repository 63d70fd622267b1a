namespace Engine;

/// <summary>How new pixels come onto what is there already. Each mix says everything, so that nothing is left over from the one before it.
/// Passes: how its distance must compare with what is there. Hides: what comes later has to be nearer than it. New, Old: what the
/// two colours are multiplied by before they are added. Backs: also what is seen from behind.</summary>
readonly record struct Mix(uint Passes, bool Hides, uint New, uint Old, bool Backs = true, bool Colors = true, bool Alpha = true)
{
    public static readonly Mix
        Interface    = new(GL.Always,      Hides: false, GL.One,      GL.OneMinusSrcAlpha),
        Light        = new(GL.Always,      Hides: false, GL.One,      GL.One),
        // In place of what is there; with distances too.
        Whole        = new(GL.Always,      Hides: false, GL.One,      GL.Zero),
        Fresh        = new(GL.Always,      Hides: true,  GL.One,      GL.Zero),
        SoftenEdges  = new(GL.Greater,     Hides: false, GL.One,      GL.Zero),

        // In space.
        Solid        = new(GL.LessOrEqual, Hides: true,  GL.One,      GL.Zero,             Backs: false),
        SeenThrough  = new(GL.LessOrEqual, Hides: false, GL.One,      GL.OneMinusSrcAlpha, Backs: false),
        Glowing      = new(GL.LessOrEqual, Hides: false, GL.One,      GL.One,              Backs: false),
        OnlyDistance = new(GL.LessOrEqual, Hides: true,  GL.One,      GL.Zero,             Colors: false, Alpha: false),
        Quads        = new(GL.LessOrEqual, Hides: false, GL.One,      GL.OneMinusSrcAlpha),
        OnGround     = new(GL.LessOrEqual, Hides: false, GL.DstColor, GL.Zero,             Alpha: false);
}

/// <summary>The state of the graphics card: where it draws, and how. It is set nowhere else, and code that draws elsewhere for a while
/// gives the place back.</summary>
static unsafe class Card
{
    /// <summary>A part of a sheet or of the window in pixels, counted from its lower left corner.</summary>
    public readonly record struct Part(int X, int Y, int Width, int Height)
    {
        public Part(int width, int height) : this(0, 0, width, height) { }

        public static Part Of(Camera camera)
        {
            var (corner, size) = camera.Area;
            return new((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        }
    }

    static Mix? mix;
    static Part? cut;

    /// <summary>Where it draws now: on which sheet, 0 is the window, and on which part of it.</summary>
    public static uint Sheet { get; private set; }
    public static Part Place { get; private set; }

    // ------------------------------------------------------------------ where

    /// <summary>The card draws on this part of a sheet until the end of the "using"; then again where it drew before.</summary>
    public static Stay On(uint sheet, Part place)
    {
        var before = new Stay(Sheet, Place, cut);
        Go(sheet, place, null);
        return before;
    }

    public readonly ref struct Stay(uint sheet, Part place, Part? cut)
    {
        public void Dispose() => Go(sheet, place, cut);
    }

    static void Go(uint sheet, Part place, Part? cut)
    {
        (Sheet, Place) = (sheet, place);
        GL.BindFramebuffer(GL.Framebuffer, sheet);
        GL.Viewport(place.X, place.Y, place.Width, place.Height);
        Cut(cut);
    }

    /// <summary>From now on nothing is drawn outside of this part; null ends that.</summary>
    public static void Cut(Part? to)
    {
        cut = to;
        Switch(GL.ScissorTest, to != null);
        if (to is { } part) GL.Scissor(part.X, part.Y, part.Width, part.Height);
    }

    /// <summary>Copies a part of one sheet onto another; stretched when the sizes differ.</summary>
    public static void Copy(uint from, Part part, uint to, Part onto)
    {
        using var _ = On(to, onto);
        GL.BindFramebuffer(GL.ReadFramebuffer, from);
        var same = (part.Width, part.Height) == (onto.Width, onto.Height);
        GL.BlitFramebuffer(part.X, part.Y, part.X + part.Width, part.Y + part.Height, onto.X, onto.Y, onto.X + onto.Width, onto.Y + onto.Height, GL.ColorBufferBit, same ? GL.Nearest : GL.Linear);
    }

    // ------------------------------------------------------------------ how

    public static void Use(Mix wanted)
    {
        if (mix == wanted) return;
        if (mix is null) GL.CullFaces(GL.Back);
        mix = wanted;
        // Without the test distances aren't written either.
        Switch(GL.DepthTest, wanted.Passes != GL.Always || wanted.Hides);
        GL.DepthFunc(wanted.Passes);
        GL.DepthMask(Bit(wanted.Hides));
        Switch(GL.Blend, wanted.Old != GL.Zero || wanted.New != GL.One);
        GL.BlendFunc(wanted.New, wanted.Old);
        Switch(GL.CullFace, !wanted.Backs);
        GL.ColorMask(Bit(wanted.Colors), Bit(wanted.Colors), Bit(wanted.Colors), Bit(wanted.Alpha));
    }

    /// <summary>Seen from outside our triangles run clockwise, unless something is turned inside out.</summary>
    public static void InsideOut(bool turned) => GL.FrontFace(turned ? GL.CounterClockwise : GL.Clockwise);

    /// <summary>Leaves out what lies outside of two planes, which the shader measures.</summary>
    public static void Slice(bool on)
    {
        Switch(GL.ClipDistance, on);
        Switch(GL.ClipDistance + 1, on);
    }

    /// <summary>Empties what it draws on. With a cut only that much of it, else the whole place.</summary>
    public static void Clear(Color? color, bool distances = true)
    {
        Use(Mix.Fresh);
        var before = cut;
        Cut(cut ?? Place);
        if (color is { } c) GL.ClearColor(c.R, c.G, c.B, c.A);
        GL.Clear((color is null ? 0 : GL.ColorBufferBit) | (distances ? GL.DepthBufferBit : 0));
        Cut(before);
    }

    /// <summary>The window is gone, and all that was set with it.</summary>
    public static void Forget()
    {
        mix = null;
        Sheet = 0;
        Place = default;
        cut = null;
    }

    static void Switch(uint what, bool on)
    {
        if (on) GL.Enable(what);
        else GL.Disable(what);
    }

    static byte Bit(bool on) => (byte)(on ? 1 : 0);
}
