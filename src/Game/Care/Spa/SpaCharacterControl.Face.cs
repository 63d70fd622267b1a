namespace Game;

// What lies on her skin, and what is laid on it.
public sealed partial class SpaCharacterControl
{
    const int Sheet = 512, RosyLayer = 308;

    /// <summary>Her skin as it shines by itself, and wet.</summary>
    const float Dry = 0.055f, Wet = 0.19f;

    static readonly Color plain = Color.FromBytes(128, 128, 128);
    static readonly VimoMakeupMask m_WhiteMask = new(null);

    float wetness;

    /// <summary>A layer for each treatment, with colours of its own whatever that of her skin; and above it foam and cream.</summary>
    public VimoMakeupPaintKit MainPaintKit { get; private set; } = null!;
    public VimoMakeupPaintKit DetailPaintKit { get; private set; } = null!;

    /// <summary>A brush that is soft at its edge, and a thinner one for wiping, so that water needs a moment.</summary>
    VimoMakeupBrush m_RoundBrush = null!, eraser = null!;

    /// <summary>Foam or cream that closes or goes by itself.</summary>
    Routine? closing;

    void InitSpaPaintTextures()
    {
        var skin = Head.Material!;
        skin.Set("_DetailTex1Factor", 1);
        m_RoundBrush = new(ResourceManager.Load<Picture>("brush/brush"));
        eraser = Thinned(m_RoundBrush, 0.4f);
        DetailPaintKit = new(skin, "_DetailTex2", Sheet, Sheet, Color.Clear) { CurrentPaintMask = m_WhiteMask, CurrentPattern = new(null, FillMode.CanvasArea) };
        MainPaintKit = new(skin, "_DetailTex1", Sheet, Sheet, Color.Clear) { CurrentPaintMask = m_WhiteMask };
        PaintPimples(SpaCategory.Pimple, "Spa/pimple_001");
        PaintPimples(SpaCategory.PimpleSwab, "Spa/pimple_002");
        foreach (var step in SpaCategoryExtensions.All)
            if (step.GetMaskName() != "") Lay(MainPaintKit, step.GetPaintLayer(), step.GetMaskName());
    }

    void PaintPimples(SpaCategory layer, string picture)
    {
        if (ResourceManager.Load<Picture>(picture) is not { } pimple) return;
        const float side = 17;
        MainPaintKit.SetCurrentCanvasLayer(layer.GetPaintLayer());
        MainPaintKit.CurrentPattern = new(pimple, FillMode.BrushArea);
        foreach (var place in SpaData.m_PimplePos)
        {
            // The picture of the forehead is pressed flat.
            MainPaintKit.CurrentBrush = new(pimple, place.Y > 0.5f ? new(1.3f * side, 0.78f * side) : new(side), plain);
            MainPaintKit.Paint(place);
            MainPaintKit.PaintEnd();
        }
    }

    /// <summary>Paints a whole picture onto a layer at once, or a part of its thickness. Only what it covers is touched.</summary>
    static void Lay(VimoMakeupPaintKit kit, int layer, string path, float part = 1, bool erase = false)
    {
        if (kit.Canvas is not { } canvas || ResourceManager.Load<Picture>(path) is not { } picture) return;
        kit.IsEraseMode = erase;
        kit.SetCurrentCanvasLayer(layer);
        kit.CurrentPattern = new(picture, FillMode.CanvasArea);
        kit.CurrentBrush = Thinned(new(picture, new(canvas.Width, canvas.Height), plain), part);
        kit.Paint(new(0.5f));
        kit.PaintEnd();
        kit.IsEraseMode = false;
    }

    static VimoMakeupBrush Thinned(VimoMakeupBrush brush, float part) =>
        part >= 1 ? brush : new(Array.ConvertAll(brush.MaskAlphas, alpha => (byte)MathF.Ceiling(alpha * part)), brush.MaskWidth, brush.Size, plain);

    // ------------------------------------------------------------------ what a treatment takes away

    /// <summary>Lets what a treatment takes away fade from her skin. Once the treatment is done its layer is empty and stays so.</summary>
    public void EraseTextures(SpaCategory step, float seconds = 0.5f)
    {
        if (!finishList.Contains(step) && step.GetMaskName() != "") StartRoutine(Fade(MainPaintKit, step.GetPaintLayer(), step.GetMaskName(), seconds, erase: true));
    }

    static IEnumerator Fade(VimoMakeupPaintKit kit, int layer, string path, float seconds, bool erase)
    {
        var steps = Math.Max((int)(seconds * 11), 1);
        for (var i = 0; i < steps; i++)
        {
            Lay(kit, layer, path, 1f / steps, erase);
            yield return Wait.Seconds(seconds / steps);
        }
    }

    /// <summary>Wipes something off her skin at one place, for a single touch of a tool.</summary>
    public void Wipe(SpaCategory layer, Vector2 uv)
    {
        const float size = 32;
        MainPaintKit.IsEraseMode = true;
        MainPaintKit.SetCurrentCanvasLayer(layer.GetPaintLayer());
        MainPaintKit.CurrentPattern = new(null, FillMode.CanvasArea);
        MainPaintKit.CurrentBrush = m_RoundBrush;
        m_RoundBrush.SetSize(size);
        MainPaintKit.Paint(uv);
        MainPaintKit.PaintEnd();
        MainPaintKit.IsEraseMode = false;
    }

    /// <summary>Adds so much pink to her cheeks, as if fresh from the bath.</summary>
    public void Blush(float part) => Lay(MainPaintKit, RosyLayer, "Spa/rosy", part);

    // ------------------------------------------------------------------ foam and cream

    /// <summary>Gets foam or cream ready to be rubbed on, so wide and so thickly.</summary>
    public void TakeUp(SpaCategory step, string path, float size, float thickness)
    {
        DetailPaintKit.IsEraseMode = false;
        DetailPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        DetailPaintKit.CurrentPattern = new(ResourceManager.Load<Picture>(path), FillMode.CanvasArea);
        DetailPaintKit.CurrentBrush = Thinned(m_RoundBrush, thickness);
        DetailPaintKit.CurrentBrush.SetSize(size);
    }

    /// <summary>Spreads foam or cream by itself wherever it is still missing.</summary>
    public void SpreadAll(SpaCategory step, string path) => Change(Fade(DetailPaintKit, step.GetPaintLayer(), path, 0.4f, erase: false));

    /// <summary>Takes off what the water has left.</summary>
    public void RinseOff(SpaCategory step, string path) => Change(Fade(DetailPaintKit, step.GetPaintLayer(), path, 0.3f, erase: true));

    /// <summary>Whether foam, cream or a dab of gel is on her face.</summary>
    public bool HasSomethingOn => Array.Exists(DetailPaintKit.Canvas!.Pixels, pixel => pixel >> 24 > 60) || Array.Exists(patches, patch => patch != null);

    /// <summary>Takes everything off her face.</summary>
    public void ResetDetail()
    {
        ClearPatches();
        closing?.Stop();
        DetailPaintKit.Reset();
    }

    void Change(IEnumerator fade)
    {
        closing?.Stop();
        closing = StartRoutine(fade);
    }

    /// <summary>Water washes foam or cream off at one place, so wide.</summary>
    public void Rinse(SpaCategory step, Vector2 uv, float size)
    {
        DetailPaintKit.IsEraseMode = true;
        DetailPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        DetailPaintKit.CurrentBrush = eraser;
        eraser.SetSize(size);
        DetailPaintKit.Paint(uv);
        DetailPaintKit.PaintEnd();
        DetailPaintKit.IsEraseMode = false;
    }

    public void Moisten(float by) => wetness = Math.Clamp(wetness + by, 0, 1);

    protected override void OnUpdate()
    {
        if (wetness <= 0) return;
        wetness = Math.Max(wetness - Clock.Delta * 0.22f, 0);
        Head.Material!.Set("_Highlight", float.Lerp(Dry, Wet, wetness));
    }
}
