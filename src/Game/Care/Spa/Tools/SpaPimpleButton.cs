namespace Game;

/// <summary>The swab leaves a dab of gel on each pimple, the pen a golden star. Both are needed, in any order.</summary>
public sealed class SpaPimpleButton : SpaDragButton
{
    const float SquaredReach = 0.001f;

    float brave;

    bool Swab => m_category == SpaCategory.PimpleSwab;

    /// <summary>One that has done its work leaves the finger to the other. When both have, each may be played with again.</summary>
    public override bool IsTouchEnabled => (HasMore || Her.PimplesDone) && base.IsTouchEnabled;

    /// <summary>Under a finger on the one that has done its work the other one wobbles.</summary>
    protected override void OnButtonPress(bool pressed)
    {
        base.OnButtonPress(pressed);
        if (pressed && !HasMore) m_PlantControl.Call();
    }

    protected override IEnumerable<Vector2> Missing => SpaData.m_PimplePos.Where((_, i) => !(Swab ? Her.ContainsPimpleSwab(i) : Her.ContainsPimpleZhen(i)));

    protected override void Begin() => Her.ShowPimpleGuide(m_category);

    protected override void Touch(Hit hit, Vector2 screen)
    {
        if (Her.PimplesDone) return;
        for (var i = 0; i < SpaData.m_PimplePos.Length; i++)
        {
            if (Swab ? Her.ContainsPimpleSwab(i) : Her.ContainsPimpleZhen(i)) continue;
            if (Vector2.DistanceSquared(SpaData.m_PimplePos[i], hit.Uv) >= SquaredReach) continue;
            Treat(i, screen);
            break;
        }
        if (!HasMore) PutBack();
    }

    void Treat(int index, Vector2 screen)
    {
        Her.Wipe(m_category, SpaData.m_PimplePos[index]);
        if (Swab) Her.AddPimpleSwab(index);
        else Her.AddPimple(index);
        Reached();
        Her.ShowPimpleGuide(m_category);
        Her.Patch(index, Swab ? "Spa/gel" : "Spa/star", Swab ? 0.020f : 0.027f);
        Data.m_Particle.ShowPimple(screen);
        VimoAudio.PlaySound(Swab ? "sound_effect/spa_04_cottonswabs" : "sound_effect/spa_03_acne");
        VimoAudio.PlaySound("sound_effect/button_click_03");
        // A little squeak, then she is calm again, eyes shut, and stays so for a while however quick the pen is.
        if (Swab || Clock.Time < brave) return;
        brave = Clock.Time + 2;
        Her.Character.Animation.Play(SpaData.CA_Face_Pain);
    }

    protected override void End()
    {
        Her.HidePimpleGuide();
        if (!Her.PimplesDone || Her.finishList.Contains(SpaCategory.Pimple)) return;
        Her.PlayFaceEffect();
        Her.Character.Say("salon_smile");
        Her.LetGoOfPatches();
        isCanDrag = false;
        if (!Destroyed) m_NextSingal.Dispatch(SpaCategory.Pimple);
    }
}
