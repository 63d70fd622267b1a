namespace Game;

/// <summary>What becomes of a pixel under the brush.</summary>
public delegate uint PaintPixelDelegate(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor);

/// <summary>Paints on a copy of a material's picture, which hangs in its place as long as the kit is used.</summary>
public abstract class PaintKitBase
{
    readonly string property;
    Vector2 last;
    bool painting;

    /// <summary>Paints on what the material shows now.</summary>
    protected PaintKitBase(Material? material, string property)
    {
        this.property = property == "" ? "_MainTex" : property;
        PaintPixelFunc = PaintPixel;
        TargetMaterial = material;
        if (material == null || !material.Has(this.property)) Log.Error($"{GetType().Name}->InitMaterial: target material or property not found !");
        else if (material.GetTexture(this.property) is not Picture picture) Log.Error($"{GetType().Name}->InitTarget: target texture not found ! = {this.property}");
        else Hang(picture.Copy());
    }

    /// <summary>Paints on a new sheet.</summary>
    protected PaintKitBase(Material material, string property, int width, int height, Color color)
    {
        this.property = property == "" ? "_MainTex" : property;
        PaintPixelFunc = PaintPixel;
        TargetMaterial = material;
        Hang(new(width, height, color));
    }

    public Material? TargetMaterial { get; private set; }
    public Picture? Canvas { get; private set; }
    public VimoMakeupBrush? CurrentBrush { get; set; }
    public VimoMakeupPattern? CurrentPattern { get; set; }
    public VimoMakeupMask? CurrentPaintMask { get; set; }
    public bool IsEraseMode { get; set; }
    public PaintPixelDelegate PaintPixelFunc { get; set; }

    public virtual bool CanPaint => Canvas != null && CurrentBrush != null && CurrentPattern != null && CurrentPaintMask != null;

    protected void Hang(Picture canvas)
    {
        CleanTexture();
        TargetMaterial!.Set(property, Canvas = canvas);
    }

    /// <summary>Goes on with another picture, on another material if need be.</summary>
    protected void Hang(Material material, Picture? picture)
    {
        CleanTexture();
        TargetMaterial = material;
        if (picture == null) Log.Error($"{GetType().Name}->InitTarget: target texture not found !");
        else Hang(picture.Copy());
    }

    public void CleanTexture()
    {
        Canvas = null;
        PaintEnd();
    }

    // ------------------------------------------------------------------ a stroke

    /// <summary>Paints at a texture coordinate. The brush comes there from the last one in small steps, unless it has jumped.</summary>
    public void Paint(Vector2 uv)
    {
        if (!CanPaint)
        {
            PaintEnd();
            return;
        }
        var (brush, size) = (CurrentBrush!, new Vector2(Canvas!.Width, Canvas.Height));
        var place = uv * size;
        if (!painting)
        {
            last = place;
            painting = true;
        }
        var way = place - last;
        if (MathF.Abs(way.X) < size.X / 4 && MathF.Abs(way.Y) < size.Y / 4)
        {
            var steps = Vector2.Abs(way) / brush.PointMaxSpacing;
            var count = (int)MathF.Ceiling(Math.Max(steps.X, steps.Y));
            for (var i = 1; i < count; i++) Tap(last - brush.Extents + way / count * i);
        }
        Tap(place - brush.Extents);
        Canvas.Apply();
        last = place;
    }

    public void PaintEnd() => painting = false;

    /// <summary>Paints the whole picture at once.</summary>
    public void PaintAll()
    {
        if (CurrentBrush is not { } brush || Canvas is not { } canvas) return;
        CurrentBrush = new(null, new(canvas.Width, canvas.Height), brush.MixColor);
        PaintEnd();
        Paint(new(0.5f));
        PaintEnd();
        CurrentBrush = brush;
    }

    // One stamp. Brush, mask and pattern may be of any size: each is stretched over its area.
    void Tap(Vector2 corner)
    {
        var brush = CurrentBrush!;
        var mask = CurrentPaintMask!;
        var pattern = CurrentPattern!;
        var canvas = Canvas!;
        int left = (int)corner.X, bottom = (int)corner.Y, wide = (int)brush.Size.X, high = (int)brush.Size.Y;
        int x0 = Math.Max(left, 0), x1 = Math.Min(left + wide, canvas.Width), y0 = Math.Max(bottom, 0), y1 = Math.Min(bottom + high, canvas.Height);
        var rule = IsEraseMode ? ErasePixel : PaintPixelFunc;
        var mix = brush.MixColor.Packed;
        var byStamp = pattern.PatternFillMode == FillMode.BrushArea;
        for (var y = y0; y < y1; y++)
        {
            var brushRow = Sample(y - bottom, high, brush.MaskHeight) * brush.MaskWidth;
            var maskRow = Sample(y, canvas.Height, mask.MaskHeight) * mask.MaskWidth;
            var patternRow = (byStamp ? Sample(y - bottom, high, pattern.MaskHeight) : Sample(y, canvas.Height, pattern.MaskHeight)) * pattern.MaskWidth;
            for (var x = x0; x < x1; x++)
            {
                // Most of a stamp as large as a face touches nothing.
                var touch = brush.MaskAlphas[brushRow + Sample(x - left, wide, brush.MaskWidth)];
                if (touch == 0) continue;
                UpdateTargetPixel(y * canvas.Width + x, rule, mask.MaskAlphas[maskRow + Sample(x, canvas.Width, mask.MaskWidth)], touch, mix,
                    pattern.PatternPixels[patternRow + (byStamp ? Sample(x - left, wide, pattern.MaskWidth) : Sample(x, canvas.Width, pattern.MaskWidth))]);
            }
        }
    }

    // What lies under a pixel's middle. In whole numbers it can't step outside.
    protected static int Sample(int at, int of, int size) => (int)((2L * at + 1) * size / (2L * of));

    protected abstract void UpdateTargetPixel(int index, PaintPixelDelegate rule, byte maskAlpha, byte brushAlpha, uint mixColor, uint patternColor);

    // ------------------------------------------------------------------ what becomes of a pixel

    protected abstract uint PaintPixel(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor);

    static uint ErasePixel(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor) =>
        maskAlpha == 0 || brushAlpha == 0 ? layerColor : With(layerColor, Math.Max(Alpha(layerColor) - brushAlpha, 0));

    protected static int Alpha(uint color) => (int)(color >> 24);
    protected static uint With(uint color, int alpha) => color & 0xFFFFFF | (uint)alpha << 24;

    /// <summary>Mixes a colour into the pattern's: dark ones multiply, light ones lighten, grey leaves it as it is. The result has no
    /// opacity.</summary>
    protected static uint Overlay(uint pattern, uint mix)
    {
        uint color = 0;
        for (var shift = 0; shift < 24; shift += 8)
        {
            int p = (int)(pattern >> shift & 255), m = (int)(mix >> shift & 255);
            color |= (uint)(p < 128 ? 2 * p * m / 255 : 255 - 2 * (255 - p) * (255 - m) / 255) << shift;
        }
        return color;
    }
}
