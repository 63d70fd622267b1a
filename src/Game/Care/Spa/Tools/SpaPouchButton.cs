namespace Game;

/// <summary>A cold stone roller for what a short night leaves under her eyes.</summary>
public sealed class SpaPouchButton : SpaDragButton
{
    const float SquaredReach = 0.0005f;

    /// <summary>The same reach on the screen, in the interface's units.</summary>
    const float ReachOnScreen = 10;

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
        if (Data.m_PouchData.IsAllFinished) return;
        // Her shut lid lies over one of the places: a stone on it would touch only the lid.
        var place = Missing.Where(place => Vector2.Distance(Her.Seen(place), screen) < ReachOnScreen * Canvas.PixelsPerUnit).Append(hit.Uv).First();
        Her.Wipe(m_category, place);
        if (Data.m_PouchData.Reach(place, SquaredReach))
        {
            Reached();
            Data.m_Particle.ShowPimple(screen);
            VimoAudio.PlaySound("sound_effect/button_click_03");
            Her.ShowPouchGuide();
        }
        if (!Data.m_PouchData.IsAllFinished) return;
        Her.EraseTextures(m_category);
        Her.PlayFaceEffect();
        PutBack();
    }

    protected override void End()
    {
        Her.HidePouchGuide();
        Her.Soft.Feel("browKind", 0);
        if (Data.m_PouchData.IsAllFinished) Report();
    }
}
