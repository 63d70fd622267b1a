// One brush serves all: mixing colours and following the finger are the same for it.
global using VimoMakeupControlPaintBlendColor = Game.VimoMakeupControlPaint;
global using VimoMakeupControlPaintModified = Game.VimoMakeupControlPaint;

namespace Game;

/// <summary>Brings make-up onto one part of a face, where the finger touches it.</summary>
public abstract class VimoMakeupControlExecutorBase
{
    /// <summary>Parts of the window's height. A finger that has come farther since the last picture is looked for on the way, too.</summary>
    const float Stride = 0.025f;
    const int MostStrides = 40;

    /// <summary>A stroke that is no longer is a mere dab.</summary>
    const float Dab = 0.08f;

    readonly MeshCollider collider;
    readonly bool owned;
    Vector2? last;
    bool painted;
    float way;

    protected VimoMakeupControlExecutorBase(SkinnedRenderer renderer)
    {
        Renderer = renderer;
        owned = renderer.Get<MeshCollider>() == null;
        collider = renderer.Object.GetOrAdd<MeshCollider>();
    }

    protected SkinnedRenderer Renderer { get; }
    public VimoMakeupItemData? ItemData { get; private set; }

    public void OnCategoryItemChanged(VimoMakeupItemData item)
    {
        if (ItemData == item) return;
        SwitchItem(ItemData, item);
        ItemData = item;
    }

    protected virtual void SwitchItem(VimoMakeupItemData? before, VimoMakeupItemData now) { }

    /// <summary>Paints all of its place at once, without a finger.</summary>
    public abstract void PaintDirectly();

    protected abstract void PaintAt(Hit hit);

    /// <summary>The last stroke was a mere tap.</summary>
    public bool OnlyDabbed { get; private set; }

    /// <summary>Paints where the finger is, and on its way since the last time. True if any of that lies on her.</summary>
    public bool OnPaint(Vector2 screen)
    {
        if (Camera.Main is not { } eye) return false;
        var from = last ?? screen;
        last = screen;
        way += Vector2.Distance(from, screen) / Window.Size.Y;
        var strides = Math.Clamp((int)MathF.Ceiling(Vector2.Distance(from, screen) / (Stride * Window.Size.Y)), 1, MostStrides);
        var touched = false;
        for (var i = 1; i <= strides; i++)
        {
            if (!Meets(eye, Vector2.Lerp(from, screen, i / (float)strides), out var hit)) continue;
            PaintAt(hit);
            touched = true;
        }
        painted |= touched;
        return touched;
    }

    /// <summary>Finds where a point of the window lies on her. False when it is beside her.</summary>
    protected virtual bool Meets(Camera eye, Vector2 screen, out Hit hit) => collider.Find(eye.RayThrough(screen), out hit);

    /// <summary>Ends a stroke. True if anything was painted with it.</summary>
    public virtual bool OnPaintEnd()
    {
        var result = painted;
        (OnlyDabbed, way) = (way < Dab, 0);
        painted = false;
        last = null;
        return result;
    }

    public abstract void Wipe(VimoMakeupCategoryData category);

    public void Clear()
    {
        if (owned && collider != null) collider.Destroy();
    }
}

/// <summary>Paints with a brush, in layers, as most make-up is put on.</summary>
public class VimoMakeupControlPaint : VimoMakeupControlExecutorBase
{
    /// <summary>Brushes are measured on a sheet of the usual size.</summary>
    const int UsualSheet = 512;

    /// <summary>The size of a sheet of paint. The whole head needs a larger one than the eyes alone.</summary>
    public static int SheetSize(bool eyes) => eyes ? UsualSheet : 2 * UsualSheet;

    readonly IVimoMakeupData data;
    readonly bool useUv2;

    public VimoMakeupControlPaint(SkinnedRenderer renderer, string property, IVimoMakeupData data, bool useUv2, VXPaintMode mode) : base(renderer)
    {
        this.data = data;
        this.useUv2 = useUv2;
        var material = renderer.Material!;
        // A layer on which nothing was ever painted has no picture yet.
        PaintKit = property == "" || material.GetTexture(property) is Picture ? new(material, property) : new(material, property, SheetSize(eyes: useUv2), SheetSize(eyes: useUv2), Color.Clear);
        PaintKit.SetMixMode(mode);
        PaintKit.PaintPixelFunc = RubbedIn.PaintPixel;
    }

    public VimoMakeupPaintKit PaintKit { get; }

    protected override void SwitchItem(VimoMakeupItemData? before, VimoMakeupItemData now)
    {
        if (data.GetCategoryData(now.Category)?.PaintData is not VimoMakeupCategoryPaintData_PaintTexture how) return;
        if (before?.Category != now.Category)
        {
            PaintKit.CurrentBrush = BrushFor(how);
            PaintKit.CurrentPaintMask = MaskOf(how);
            PaintKit.SetCurrentCanvasLayer(how.paintLayerId);
        }
        if (before?.m_TexturePath != now.m_TexturePath) PaintKit.CurrentPattern = new(ResourceManager.Load<Picture>(now.m_TexturePath), FillMode.CanvasArea);
    }

    protected virtual VimoMakeupBrush BrushFor(VimoMakeupCategoryPaintData_PaintTexture how)
    {
        var mask = new VimoMakeupMask(ResourceManager.Load<Picture>(how.paintBrushPath));
        var size = how.BrushSize * PaintKit.Canvas!.Width / UsualSheet;
        // The layer round the eyes shows twice as much from side to side; her finger is round.
        if (useUv2) size.Y *= 2;
        // The softer its touch, the closer they lie.
        return new(Array.ConvertAll(mask.MaskAlphas, alpha => (byte)(alpha * how.Strength)), mask.MaskWidth, size, Color.FromBytes(128, 128, 128), size / (how.Strength < 1 ? 8 : 2));
    }

    public override void PaintDirectly()
    {
        PaintKit.PaintAll();
        if (Hiding is { } how) PaintKit.ResetLayer(how.paintLayerId, MaskOf(how));
    }

    protected override void PaintAt(Hit hit)
    {
        var place = useUv2 ? hit.Uv2 : hit.Uv;
        PaintKit.Paint(place);
        MakeRoom(place);
    }

    /// <summary>The kind of paint that would hide what is painted now.</summary>
    VimoMakeupCategoryPaintData_PaintTexture? Hiding => ItemData?.HiddenBy is { } kind ? data.GetCategoryData(kind)?.PaintData as VimoMakeupCategoryPaintData_PaintTexture : null;

    /// <summary>Wipes off what would hide the new paint, on this side of her face only.</summary>
    void MakeRoom(Vector2 place)
    {
        if (Hiding is not { } how) return;
        var (mask, left) = (MaskOf(how), place.X < 0.5f);
        var (column, row) = ((int)(place.X * mask.MaskWidth), (int)(place.Y * mask.MaskHeight));
        if (mask.MaskAlphas.ElementAtOrDefault(row * mask.MaskWidth + column) == 0) return;
        var side = new VimoMakeupMask([.. mask.MaskAlphas.Select((alpha, i) => i % mask.MaskWidth < mask.MaskWidth / 2 == left ? alpha : (byte)0)], mask.MaskWidth);
        if (PaintKit.HasPaint(how.paintLayerId, side)) PaintKit.ResetLayer(how.paintLayerId, side);
    }

    public override bool OnPaintEnd()
    {
        PaintKit.PaintEnd();
        return base.OnPaintEnd();
    }

    public override void Wipe(VimoMakeupCategoryData category)
    {
        if (category.PaintData is VimoMakeupCategoryPaintData_PaintTexture how) PaintKit.ResetLayer(how.paintLayerId, MaskOf(how));
    }

    /// <summary>Where such paint can lie.</summary>
    static VimoMakeupMask MaskOf(VimoMakeupCategoryPaintData_PaintTexture how) => new(how.paintMaskPath == "" ? null : ResourceManager.Load<Picture>(how.paintMaskPath));

    public bool HasPaint(VimoMakeupCategoryPaintData_PaintTexture how) => PaintKit.HasPaint(how.paintLayerId, MaskOf(how));
}

/// <summary>Changes brows or eyes at a touch, by another picture.</summary>
public sealed class VimoMakeupControlChange(SkinnedRenderer renderer, string property) : VimoMakeupControlExecutorBase(renderer)
{
    readonly string property = property == "" ? "_MainTex" : property;
    readonly Texture? origin = renderer.Material!.GetTexture(property == "" ? "_MainTex" : property);

    public override void PaintDirectly()
    {
        if (ItemData != null && ResourceManager.Load<Picture>(ItemData.m_TexturePath) is { } picture) Renderer.Material!.Set(property, picture);
    }

    protected override void PaintAt(Hit hit) => PaintDirectly();
    public override void Wipe(VimoMakeupCategoryData category) => Renderer.Material!.Set(property, origin);
}
