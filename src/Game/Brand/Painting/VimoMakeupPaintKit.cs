namespace Game;

/// <summary>Whether the picture below is seen between the paint.</summary>
public enum VXPaintMode { MixOrigin, NonMixOrigin }

/// <summary>Paint of one kind, which can be wiped off without the others.</summary>
public sealed class VimoMakeupCanvasLayer(int id, int pixelCount)
{
    public int LayerId => id;
    public uint[] LayerPixels { get; } = new uint[pixelCount];
    public bool IsEmpty => !LayerPixels.AsSpan().ContainsAnyExcept(0u);

    public Picture ToPicture(int width)
    {
        var picture = new Picture(width, LayerPixels.Length / width);
        LayerPixels.CopyTo(picture.Pixels, 0);
        return picture;
    }
}

/// <summary>Paints in layers over a picture: make-up, hair colours, creams. Higher numbers lie above lower ones.</summary>
public sealed class VimoMakeupPaintKit : PaintKitBase
{
    readonly SortedList<int, VimoMakeupCanvasLayer> layers = [];
    uint[] origin = [];

    // What can be seen of each layer at the pixel that is being mixed.
    (uint Color, int Share)[] seen = new (uint, int)[1];

    public VimoMakeupPaintKit(Material? material, string property = "") : base(material, property) => TakeOrigin();
    public VimoMakeupPaintKit(SceneObject thing, string property = "") : this(thing.Get<MeshRenderer>()?.Material, property) { }
    public VimoMakeupPaintKit(Material material, string property, int width, int height, Color color) : base(material, property, width, height, color) => TakeOrigin();

    void TakeOrigin() => origin = Canvas is { } canvas ? [.. canvas.Pixels] : [];

    VXPaintMode m_MixMode;
    public void SetMixMode(VXPaintMode mode) => m_MixMode = mode;

    public VimoMakeupCanvasLayer? CurrentCanvasLayer { get; private set; }
    public override bool CanPaint => base.CanPaint && CurrentCanvasLayer != null;

    public void SetCurrentCanvasLayer(int id)
    {
        if (!layers.TryGetValue(id, out var layer))
        {
            layers.Add(id, layer = new(id, origin.Length));
            seen = new (uint, int)[layers.Count + 1];
        }
        CurrentCanvasLayer = layer;
    }

    // ------------------------------------------------------------------ kept paint

    public IEnumerable<VimoMakeupCanvasLayer> Layers => layers.Values;

    /// <summary>True if no paint can be seen: it shows the picture that lay there before.</summary>
    public bool IsBare => Canvas is not { } canvas || canvas.Pixels.AsSpan().SequenceEqual(origin);

    /// <summary>Goes on with what was painted before. It looks as it does, but each layer can be wiped off again, down to the bare picture.</summary>
    public void TakeUp(Picture? bare, IEnumerable<(int Id, Picture Paint)> kept)
    {
        if (Canvas == null) return;
        if (bare != null && bare.Pixels.Length == origin.Length) bare.Pixels.CopyTo(origin, 0);
        else Array.Clear(origin);
        var current = CurrentCanvasLayer;
        foreach (var (id, paint) in kept)
        {
            if (paint.Pixels.Length != origin.Length) continue;
            SetCurrentCanvasLayer(id);
            paint.Pixels.CopyTo(CurrentCanvasLayer!.LayerPixels, 0);
        }
        CurrentCanvasLayer = current;
    }

    // ------------------------------------------------------------------ wiping

    public void ResetCurrentLayer()
    {
        if (CurrentCanvasLayer is { } layer) ResetLayer(layer.LayerId);
    }

    /// <summary>Whether there is paint on this part of a layer. Several kinds of make-up may share a layer, each with its own part of the
    /// face.</summary>
    public bool HasPaint(int id, VimoMakeupMask within)
    {
        if (Canvas == null || !layers.TryGetValue(id, out var layer) || layer.IsEmpty) return false;
        for (var i = 0; i < origin.Length; i++)
            if (layer.LayerPixels[i] != 0 && Lies(i, within)) return true;
        return false;
    }

    /// <summary>Whether the chosen pattern lies on nearly all of its place, so that another stroke would hardly be seen.</summary>
    public bool IsCovered
    {
        get
        {
            const int every = 4, faint = 24, alike = 48;
            const float nearly = 0.9f;
            if (!CanPaint) return false;
            var (pattern, canvas, all, done) = (CurrentPattern!, Canvas!, 0, 0);
            for (var y = 0; y < canvas.Height; y += every)
                for (var x = 0; x < canvas.Width; x += every)
                {
                    var (index, row) = (y * canvas.Width + x, Sample(y, canvas.Height, pattern.MaskHeight));
                    var wanted = pattern.PatternPixels[row * pattern.MaskWidth + Sample(x, canvas.Width, pattern.MaskWidth)];
                    if (Alpha(wanted) < faint || !Lies(index, CurrentPaintMask!)) continue;
                    all++;
                    if (IsLike(CurrentCanvasLayer!.LayerPixels[index], wanted)) done++;
                }
            return done > all * nearly;

            static bool IsLike(uint paint, uint wanted) =>
                Alpha(paint) * 2 > Alpha(wanted) && Off(paint, wanted, 0) < alike && Off(paint, wanted, 8) < alike && Off(paint, wanted, 16) < alike;

            static int Off(uint paint, uint wanted, int shift) => Math.Abs((int)(paint >> shift & 255) - (int)(wanted >> shift & 255));
        }
    }

    public void ResetLayer(int id, VimoMakeupMask? within = null)
    {
        if (Canvas == null || !layers.TryGetValue(id, out var layer)) return;
        for (var i = 0; i < origin.Length; i++)
            if (within == null || Lies(i, within)) layer.LayerPixels[i] = 0;
        for (var i = 0; i < origin.Length; i++) UpdateTargetPixel(i, withOrigin: true);
        Canvas.Apply();
    }

    bool Lies(int index, VimoMakeupMask mask) =>
        mask.MaskAlphas[Sample(index / Canvas!.Width, Canvas.Height, mask.MaskHeight) * mask.MaskWidth + Sample(index % Canvas.Width, Canvas.Width, mask.MaskWidth)] > 0;

    public void Reset()
    {
        foreach (var layer in layers.Values) Array.Clear(layer.LayerPixels);
        if (Canvas == null) return;
        origin.CopyTo(Canvas.Pixels, 0);
        Canvas.Apply();
    }

    /// <summary>Makes what is seen now the bare picture, so that it can't be wiped off any more.</summary>
    public void ApplyToTarget()
    {
        TakeOrigin();
        Reset();
    }

    /// <summary>Starts afresh over another picture.</summary>
    public void ResetByTexture(Picture picture)
    {
        Hang(picture.Copy());
        if (picture.Pixels.Length != origin.Length)
        {
            layers.Clear();
            CurrentCanvasLayer = null;
        }
        ApplyToTarget();
    }

    // ------------------------------------------------------------------ painting

    protected override void UpdateTargetPixel(int index, PaintPixelDelegate rule, byte maskAlpha, byte brushAlpha, uint mixColor, uint patternColor)
    {
        ref var pixel = ref CurrentCanvasLayer!.LayerPixels[index];
        pixel = rule(pixel, maskAlpha, brushAlpha, mixColor, patternColor);
        UpdateTargetPixel(index, m_MixMode == VXPaintMode.MixOrigin);
    }

    // It grows thicker with each stamp, up to what the pattern allows.
    protected override uint PaintPixel(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor) =>
        maskAlpha == 0 || brushAlpha == 0 ? layerColor
        : With(Overlay(patternColor, brushMixColor), Math.Min(Alpha(layerColor) + brushAlpha, CurrentPattern!.PatternFillMode == FillMode.BrushArea ? 255 : Alpha(patternColor)));

    // From the top down, until nothing shines through any more.
    void UpdateTargetPixel(int index, bool withOrigin)
    {
        int count = 0, total = 0;
        for (var i = layers.Count - 1; i >= 0 && total < 255; i--) See(layers.GetValueAtIndex(i).LayerPixels[index]);
        if (withOrigin && total < 255) See(origin[index]);
        else withOrigin = false;

        Canvas!.Pixels[index] = total > 0 ? With(Channel(0) | Channel(8) | Channel(16), total) : withOrigin ? origin[index] : 0;

        void See(uint color)
        {
            var share = Math.Min(Alpha(color), 255 - total);
            seen[count++] = (color, share);
            total += share;
        }

        uint Channel(int shift)
        {
            var sum = 0;
            for (var i = 0; i < count; i++) sum += (int)(seen[i].Color >> shift & 255) * seen[i].Share * 255 / total;
            return (uint)Math.Min(sum / 255, 255) << shift;
        }
    }
}
