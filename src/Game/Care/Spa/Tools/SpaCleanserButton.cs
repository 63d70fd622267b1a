namespace Game;

/// <summary>The sponge with its foam, and the brush with its cream.</summary>
public sealed class SpaCleanserButton : SpaDragButton
{
    const float SquaredReach = 0.0036f, Patience = 3.5f;

    /// <summary>So many places may be left: foam lies wider than it counts, and a face that looks white is done.</summary>
    const int Forgiven = 2;

    /// <summary>The picture of what it spreads, how wide it does so on the sheet, and how thickly.</summary>
    public string canvasMask = "";
    public float Size, Thickness;

    float? since;

    SpaMaskControl? m_MaskControl => Object.GetAbove<SpaMaskControl>();

    protected override void Begin() => Her.TakeUp(m_category, canvasMask, Size, Thickness);

    protected override IEnumerable<Vector2> Missing => Data.m_PaintPosList;

    protected override void Touch(Hit hit, Vector2 screen)
    {
        Her.DetailPaintKit.Paint(hit.Uv);
        if (m_category == SpaCategory.Cleanser) Data.m_Particle.Keep(Data.m_Particle.Bubbles, screen);
        Her.Soft.Feel("cheekUp", hit.Uv.Y < 0.36f ? 55 : 10);
        var reached = SpaData.Reach(Data.m_PaintPosList, hit.Uv, SquaredReach);
        // Short strokes count like a long one.
        since ??= Clock.Time;
        if (Clock.Time > since + Patience) Her.ShowWhatIsMissing(Data.m_PaintPosList);
        if (!reached) return;
        Reached();
        if (Data.m_PaintPosList.Count > Forgiven) return;

        // What is missing closes by itself, so neither shower nor cucumber waits for it.
        Data.m_PaintPosList.Clear();
        Her.PlayFaceEffect();
        Her.EraseTextures(m_category);
        Her.SpreadAll(m_category, canvasMask);
        PutBack();
    }

    protected override void Miss()
    {
        Her.DetailPaintKit.PaintEnd();
        Data.m_Particle.Bubbles.Stop();
    }

    // Her eyes stay shut while cucumber lies on them.
    protected override bool OpensEyes => m_category != SpaCategory.Mask || !Data.InCucumberState;

    protected override void End()
    {
        Miss();
        Her.Soft.Feel("cheekUp", 0);
        Her.HideWhatIsMissing();
        if (Destroyed) return;
        if (m_MaskControl != null) m_MaskControl.CheckFaceFinished();
        else if (!HasMore)
        {
            m_PlantControl.Hide();
            m_PlantControl.nozzle.Show();
        }
    }
}
