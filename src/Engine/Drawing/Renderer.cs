namespace Engine;

/// <summary>Draws what each camera sees: first the things in space, then the interface.</summary>
public static unsafe class Renderer
{
    static readonly DrawList near = new(), far = new();

    /// <summary>Where a room would fill more pixels of the window than these it is drawn smaller and stretched; what lies over it stays
    /// sharp.</summary>
    public static int MostPixels = int.MaxValue;

    /// <summary>Pixels of a moving picture from which on several samples for each are too dear.</summary>
    const int Large = 400_000;

    /// <summary>How many levels of detail fewer than would look best.</summary>
    public static int Coarseness;

    /// <summary>The nearest person throws a shadow on herself.</summary>
    public static bool OwnShadows = true;

    /// <summary>Frames go on without being drawn: to measure the rest alone.</summary>
    public static bool Pause;

    /// <summary>Waits until everything so far is really drawn.</summary>
    public static void Finish() { if (Window.IsOpen) GL.Finish(); }

    internal static void TryDraw(Camera camera) => Try(camera, static camera => Draw(camera, mayRest: true));
    internal static void Try(Camera camera, Action<Camera> draw) => Stage.Try(camera, draw, "while it draws");

    /// <summary>The ways in which what a camera sees becomes its picture.</summary>
    enum Way
    {
        /// <summary>Nothing is in space.</summary>
        Empty,

        /// <summary>Straight to where it is wanted; edges stay rough.</summary>
        Plain,

        /// <summary>On a sheet of its own first, whose edges are softened on the way.</summary>
        Softened,

        /// <summary>With several samples a pixel: small figures have limbs as thin as a pixel, and single pictures may take their time.</summary>
        Sampled,
    }

    static Way Choose(Camera camera, bool anything, bool solid, bool mayRest)
    {
        if (!anything) return Way.Empty;
        if (!camera.Smooth || !solid) return Way.Plain;
        if (camera.Background is not { } color) return Way.Sampled;
        var seenThrough = color.A < 1 && camera.Target != null;
        var large = mayRest && Card.Place.Width * Card.Place.Height > Large;
        return seenThrough && !large ? Way.Sampled : Way.Softened;
    }

    /// <summary>Draws what a camera sees. In a single picture everything must be as it is now; in a row of them the far layer may rest.</summary>
    internal static void Draw(Camera camera, bool mayRest = false)
    {
        var place = Card.Part.Of(camera);
        if (place.Width <= 0 || place.Height <= 0) return;
        using var _ = Card.On(camera.Target != null ? camera.Target.Sheet.Name : 0, place);
        var sharpness = camera.Sharpness;
        if (camera is { Target: null, Background: not null, HalfHeight: null }) sharpness = Math.Min(sharpness, MathF.Sqrt(MostPixels / ((float)place.Width * place.Height)));
        if (sharpness < 1)
        {
            RenderTarget.Fit(ref camera.Small, Math.Max(1, (int)(place.Width * sharpness)), Math.Max(1, (int)(place.Height * sharpness)));
            using (camera.Small.DrawHere()) DrawSpace(camera, mayRest);
            Card.Copy(camera.Small.Sheet.Name, camera.Small.Whole, Card.Sheet, place);
        }
        else DrawSpace(camera, mayRest);
        FlatRenderer.Draw(camera);
        Filter.Draw(camera);
    }

    static void DrawSpace(Camera camera, bool mayRest)
    {
        var place = Card.Place;
        var backdrop = Backdrop.For(camera);
        Collect(camera);
        OwnShadow.Cast(camera, near.Solid && camera.OwnShadow);
        var behind = far.Count > 0 ? camera.Behind.Draw(camera, far, backdrop, mayRest) : null;
        var sharpBehind = behind != null && !StageLight.For(camera).SoftFar;

        switch (Choose(camera, anything: near.Count > 0 || behind != null || backdrop != null, solid: near.Solid || sharpBehind, mayRest))
        {
            case Way.Empty:
                Clear(camera, keep: camera.Background is null);
                break;

            case Way.Plain:
                Clear(camera, keep: camera.Background is null);
                DrawNear(camera, backdrop, behind);
                break;

            case Way.Softened:
                var seenThrough = camera.Background is { A: < 1 } && camera.Target != null;
                RenderTarget.Fit(ref camera.Rough, place.Width, place.Height);
                using (camera.Rough.DrawHere())
                {
                    Clear(camera, marked: seenThrough);
                    DrawNear(camera, backdrop, behind, marked: seenThrough || sharpBehind);
                }
                SoftEdges.Draw(camera.Rough, seenThrough);
                break;

            case Way.Sampled:
                var samples = Smoothing.Of(place.Width, place.Height);
                using (samples.DrawHere())
                {
                    Clear(camera);
                    DrawNear(camera, backdrop, behind);
                }
                if (camera.Background != null) samples.CopyTo(Card.Sheet, place);
                else Show(samples.Resolve(), Mix.Interface);
                break;
        }
    }

    /// <summary>Whether it sees anything but interface.</summary>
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

    /// <summary>Draws what lies behind, then the near things. Unless it is marked, what lies behind leaves the picture's alpha alone, so that near
    /// things can be told from it.</summary>
    static void DrawNear(Camera camera, Backdrop? backdrop, RenderTarget? behind, bool marked = true)
    {
        var mix = Mix.Whole with { Alpha = marked };
        if (behind != null) Show(behind.Handle, mix);
        else if (backdrop != null) backdrop.Draw(camera, mix);
        Surface.StartPass(camera);
        near.Draw(camera);
    }

    /// <summary>A picture as large as the place on which the card draws.</summary>
    static void Show(uint picture, Mix mix)
    {
        Card.Use(mix);
        Screen.Program("copy");
        GL.ActiveTexture(GL.Texture0);
        GL.BindTexture(GL.Texture2D, picture);
        Screen.Fill();
    }

    internal static void Clear(Camera camera, bool keep = false, bool marked = true)
    {
        // The window itself can't be seen through.
        var color = camera.Background ?? Color.Clear;
        if (camera is { Background: not null, Target: null }) color = color.WithAlpha(1);
        Card.Clear(keep ? null : new Color(color.R * color.A, color.G * color.A, color.B * color.A, marked ? color.A : 0));
    }

    internal static void ReadWindow(Picture picture)
    {
        using var _ = Card.On(Display.Sheet, new(picture.Width, picture.Height));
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
        Card.Forget();
    }
}
