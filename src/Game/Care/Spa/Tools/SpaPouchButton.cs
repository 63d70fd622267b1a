namespace Game;

/// <summary>A cold stone roller for what a short night leaves under her eyes.</summary>
public sealed class SpaPouchButton : SpaDragButton
{
    const float SquaredReach = 0.0005f;

    bool m_Finished;

    protected override void OnStart()
    {
        base.OnStart();
        Data.m_PouchData.Clear();
    }

    protected override void Begin()
    {
        Her.ShowPouchGuide();
        Her.Soft.Feel("browKind", 70);
    }

    protected override IEnumerable<Vector2> Missing => Data.m_PouchData.Missing;

    protected override void Touch(Hit hit, Vector2 screen)
    {
        if (m_Finished) return;
        Her.Wipe(m_category, hit.Uv);
        if (Data.m_PouchData.Reach(hit.Uv, SquaredReach))
        {
            Reached();
            Data.m_Particle.ShowPimple(screen);
            VimoAudio.PlaySound("sound_effect/button_click_03");
            Her.ShowPouchGuide();
        }
        if (!Data.m_PouchData.IsAllFinished) return;
        m_Finished = true;
        Her.EraseTextures(m_category);
        Her.PlayFaceEffect();
        PutBack();
    }

    protected override void End()
    {
        Her.HidePouchGuide();
        Her.Soft.Feel("browKind", 0);
        if (m_Finished) Report();
    }
}
