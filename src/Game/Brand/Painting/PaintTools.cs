namespace Game;

/// <summary>Whether a pattern is spread over the whole canvas or over each stamp of the brush.</summary>
public enum FillMode { CanvasArea, BrushArea }

/// <summary>Where paint may lie: one opacity for each pixel, the bottom row first. Without a picture it lies everywhere.</summary>
public class VimoMakeupMask
{
    public VimoMakeupMask(Picture? picture)
    {
        (MaskWidth, MaskHeight) = picture is null ? (1, 1) : (picture.Width, picture.Height);
        MaskAlphas = picture is null ? [255] : Array.ConvertAll(picture.Pixels, pixel => (byte)(pixel >> 24));
    }

    public VimoMakeupMask(byte[] alphas, int width)
    {
        MaskAlphas = alphas;
        MaskWidth = width;
        MaskHeight = alphas.Length / width;
    }

    public int MaskWidth { get; }
    public int MaskHeight { get; }
    public byte[] MaskAlphas { get; }
}

/// <summary>A mask that is stamped along the finger's way. Sizes and spacings count in pixels of what is painted on.</summary>
public sealed class VimoMakeupBrush : VimoMakeupMask
{
    static readonly Color grey = Color.FromBytes(128, 128, 128);

    Vector2 size, spacing;

    public VimoMakeupBrush(Picture? picture) : base(picture) => Take(new(MaskWidth, MaskHeight), grey, null);
    public VimoMakeupBrush(Picture? picture, Vector2 size, Color mixColor, Vector2? maxSpacing = null) : base(picture) => Take(size, mixColor, maxSpacing);
    public VimoMakeupBrush(byte[] alphas, int width, Vector2 size, Color mixColor, Vector2? maxSpacing = null) : base(alphas, width) => Take(size, mixColor, maxSpacing);

    void Take(Vector2 wanted, Color mixColor, Vector2? maxSpacing)
    {
        spacing = maxSpacing ?? wanted / 2;
        Size = wanted;
        MixColor = mixColor;
    }

    public Color MixColor { get; set; }
    public Vector2 Extents => size / 2;

    public Vector2 Size
    {
        get => size;
        set
        {
            size = Vector2.Max(value, Vector2.One);
            PointMaxSpacing = spacing;
        }
    }

    public void SetSize(float side) => Size = new(side);

    /// <summary>The longest way between two stamps: close enough that a stroke has no gaps, far enough that it doesn't take for ever.</summary>
    public Vector2 PointMaxSpacing
    {
        get => spacing;
        set => spacing = Vector2.Max(Vector2.Clamp(value, size / 8, size), Vector2.One);
    }
}

/// <summary>The colours that come out of the brush, spread over the whole canvas or over each stamp.</summary>
public sealed class VimoMakeupPattern(Picture? picture, FillMode fillMode)
{
    public int MaskWidth { get; } = picture?.Width ?? 1;
    public int MaskHeight { get; } = picture?.Height ?? 1;
    public uint[] PatternPixels { get; } = picture?.Pixels ?? [uint.MaxValue];
    public FillMode PatternFillMode { get; set; } = fillMode;
}
