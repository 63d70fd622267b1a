namespace Game;

/// <summary>Colour on her hair: with a brush where the finger is, or all of it at once. Under the paint her hair keeps its light and dark
/// strands.</summary>
public sealed class HairPaintColorControl : VimoMakeupControlExecutorBase
{
    const float BrushSize = 100, BrushSharpness = 2.31f;

    // As parts of the hair's texture. Within its lane a stroke stays in its strand, down to the tip, though the finger trembles. When the
    // place jumps further than this, the finger has come to another strand, and a new stroke begins.
    const float Lane = 0.06f, Jump = 0.12f;

    // Heights in the hair's texture: where the strands begin, where the cap begins, and the crown on the cap.
    const float Roots = 0.33f, Cap = 0.50f, Crown = 0.93f;

    const float Darkest = 0.26f;
    static readonly Color black = Color.Hex("#3E323B");

    readonly VimoMakeupPaintKit kit;
    readonly MeshCollider[] hiding;
    HairPaintingData? color;
    Vector2? last;

    public HairPaintColorControl(SkinnedRenderer hair, VimoRoleEntity girl) : base(hair)
    {
        var mask = new VimoMakeupMask(ResourceManager.Load<Picture>("test/hair_brush_01"));
        var sharp = Array.ConvertAll(mask.MaskAlphas, alpha => (byte)Math.Min(alpha * BrushSharpness, 255));
        kit = new(hair.Material)
        {
            CurrentBrush = new(sharp, mask.MaskWidth, new(BrushSize), Color.FromBytes(128, 128, 128), new Vector2(BrushSize / 4)),
            CurrentPaintMask = new(null),
        };
        kit.SetCurrentCanvasLayer(0);
        // Her head and shoulders are in the way of what lies behind them.
        SkinnedRenderer?[] parts = [girl.Body.GetRenderer(VimoRoleRendererID.Head), girl.Body.GetRenderer(VimoRoleRendererID.Body)];
        hiding = [.. parts.OfType<SkinnedRenderer>().Select(part => part.Object.GetOrAdd<MeshCollider>())];
    }

    public HairPaintingData? PaintData => color;

    /// <summary>Chooses the colour to paint with. What was painted before keeps its own.</summary>
    public void SetPaintData(HairPaintingData data)
    {
        if (data == color) return;
        color = data;
        kit.ApplyToTarget();
        kit.CurrentPattern = new(Dyed(data), FillMode.CanvasArea);
    }

    /// <summary>The dye picture in that colour, worked out once and not at every touch.</summary>
    static Picture? Dyed(HairPaintingData data)
    {
        if (ResourceManager.Load<Picture>("role/hair/common/texture/hair_dye")?.Copy() is not { } dyed) return null;
        // Along a strand the colour hardly changes, so it is worked out again only when it does.
        uint[] before = new uint[dyed.Width], after = new uint[dyed.Width];
        for (var i = 0; i < dyed.Pixels.Length; i++)
        {
            ref var pixel = ref dyed.Pixels[i];
            var x = i % dyed.Width;
            if (pixel != before[x])
            {
                before[x] = pixel;
                after[x] = Dyed(Color.Unpack(pixel), data).Packed;
            }
            pixel = after[x];
        }
        return dyed;
    }

    static Color Dyed(Color hair, HairPaintingData data)
    {
        var dyed = HairColorData.Dye(hair, data);
        if (Math.Max(dyed.R, Math.Max(dyed.G, dyed.B)) > Darkest) return dyed.WithAlpha(hair.A);
        // In black, no strands could be seen, and fair hair would make it dusty: such dyes get a soft black of their own.
        return new(black.R * hair.R, black.G * hair.R, black.B * hair.R);
    }

    // ------------------------------------------------------------------ the brush

    protected override bool Meets(Camera eye, Vector2 screen, out Hit hit)
    {
        if (base.Meets(eye, screen, out hit))
        {
            var (ray, reach) = (eye.RayThrough(screen), hit.Distance);
            if (!Array.Exists(hiding, part => part != null && part.Find(ray, out _, reach))) return true;
        }
        Lift();
        return false;
    }

    protected override void PaintAt(Hit hit)
    {
        var place = hit.Uv;
        if (last is { } before)
        {
            var way = place - before;
            if (Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) > Jump) Lift();
            else place.X = before.X + way.X - Math.Clamp(way.X, -Lane, Lane);
        }
        last = place;
        if (place.Y is > Roots and < Cap)
        {
            // Hair that is combed over the crown belongs to the strand that begins below the crown.
            kit.PaintEnd();
            kit.Paint(place with { Y = Crown });
            kit.PaintEnd();
        }
        kit.Paint(place);
    }

    void Lift()
    {
        kit.PaintEnd();
        last = null;
    }

    public override bool OnPaintEnd()
    {
        Lift();
        return base.OnPaintEnd();
    }

    /// <summary>Paints all of her hair at once.</summary>
    public override void PaintDirectly() => kit.PaintAll();

    public override void Wipe(VimoMakeupCategoryData category) => kit.Reset();
}
