namespace Game;

/// <summary>What a camera of its own sees, shown in the interface as sharp as the screen is.</summary>
public sealed class LivePicture : Component
{
    public Camera Eye = null!;

    /// <summary>How many times finer than the screen it is drawn: for small figures, whose limbs are only a pixel thin.</summary>
    public float Finer = 1;

    /// <summary>The least scale for which it is drawn: for what is small only until it has grown.</summary>
    public float Least;

    // How much the objects above enlarge or shrink it. Taken over only when that has come to rest: a popup that grows needs no new
    // picture in each frame.
    float scale = 1, lastScale;

    /// <summary>A picture of what the camera on `eye` sees. Fingers go through it.</summary>
    public static SceneObject Build(SceneObject eye, float width, float height) => new SceneObject("LivePicture")
        .With<Rectangle>(part => part.Size = new(width, height)).With<RawImage>(image => image.Touchable = false)
        .With<LivePicture>(picture => picture.Eye = eye.Get<Camera>()!);

    /// <summary>The place in space that a point of the window shows, so far from the camera.</summary>
    public Vector3 Behind(Vector2 point, float distance)
    {
        if (Object.GetAbove<Canvas>() is not { } canvas) return default;
        var seen = new FlatView(canvas.Camera).BoundsOf(Object.Rectangle!);
        return seen.Empty ? default : Eye.ToWorld(new((point - seen.Min) / seen.Size * Eye.SurfaceSize, distance));
    }

    static readonly List<LivePicture> shown = [];
    public static IReadOnlyList<LivePicture> Shown => shown;

    protected override void OnEnabled()
    {
        shown.Add(this);
        Fit();
        Eye.Enabled = true;
    }

    protected override void OnLateUpdate() => Fit();

    protected override void OnDisabled()
    {
        shown.Remove(this);
        if (Eye == null) return;
        Eye.Enabled = false;
        Eye.Target?.Release();
        // The next one to use this camera begins anew.
        (Eye.Target, Eye.ForInterface) = (null, false);
    }

    void Fit()
    {
        if (Object.GetAbove<Canvas>() is not { } canvas) return;
        Eye.ForInterface = canvas.Camera.Target == null;
        var now = Object.WorldScale.Y / canvas.Object.WorldScale.Y;
        if (now == lastScale && now > 0) scale = now;
        lastScale = now;
        var size = Object.Rectangle!.Size * canvas.Camera.SurfaceSize.Y / canvas.Object.Rectangle!.Height * Math.Max(scale, Least) * Finer;
        int width = Math.Max((int)MathF.Round(size.X), 1), height = Math.Max((int)MathF.Round(size.Y), 1);
        if (Eye.Target is { } target && target.Width == width && target.Height == height) return;
        Eye.Target?.Release();
        Get<RawImage>()!.Texture = Eye.Target = new RenderTarget(width, height);
    }
}
