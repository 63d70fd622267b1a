namespace Game;

/// <summary>Lashes are too thin to be hit. The brush paints those next to it, from the root to the tip, and on both eyes at once.</summary>
sealed class LashBrush(SkinnedRenderer lashes, IVimoMakeupData data) : VimoMakeupControlPaint(lashes, "", data, useUv2: false, VXPaintMode.NonMixOrigin)
{
    /// <summary>How far from the lashes the brush still works, in metres, and its longest way from one touch to the next, as a part of the
    /// lid.</summary>
    const float Reach = 0.045f, Jump = 0.5f;

    float? last;

    protected override bool Meets(Camera eye, Vector2 screen, out Hit hit)
    {
        hit = default;
        if (!PosedMesh.Of(Renderer, out var posed)) return false;
        var (found, nearest) = (false, Reach * eye.PixelsPerMetre(posed.Middle));
        for (var i = 0; i < posed.Places.Length; i++)
        {
            var far = Vector2.Distance(eye.ToScreen(posed.Places[i]).AsVector2(), screen);
            if (far >= nearest) continue;
            (found, nearest) = (true, far);
            hit = new Hit { Uv = posed.Mesh.Uv[i] };
        }
        return found;
    }

    /// <summary>A brush without a soft edge, or a lash would be painted by half.</summary>
    protected override VimoMakeupBrush BrushFor(VimoMakeupCategoryPaintData_PaintTexture how) => new(null, how.BrushSize, Color.FromBytes(128, 128, 128));

    protected override void PaintAt(Hit hit)
    {
        if (PaintKit.CurrentBrush is not { } brush || PaintKit.Canvas is not { } canvas) return;
        var (to, wide, high) = (hit.Uv.X, brush.Size.X / canvas.Width, brush.Size.Y / canvas.Height);
        var from = last is { } before && MathF.Abs(before - to) < Jump ? before : to;
        var steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(to - from) / wide * 2));
        for (var i = 1; i <= steps; i++)
            for (var up = high / 2; up < 1 + high / 2; up += high)
            {
                PaintKit.Paint(new(float.Lerp(from, to, i / (float)steps), up));
                PaintKit.PaintEnd();
            }
        last = to;
    }

    public override bool OnPaintEnd()
    {
        last = null;
        return base.OnPaintEnd();
    }
}
