namespace Game;

/// <summary>A tool that has to be held for a while: a bar below it fills.</summary>
public abstract class SpaFillingButton : SpaDragButton
{
    const float EachSecond = 0.4f;

    protected float m_Amount;
    ProgressBar m_Progress = null!;

    protected override void OnWake()
    {
        base.OnWake();
        var bar = Kit.Bar(120, Hue.Sky).At(0, -92);
        m_Progress = bar.Get<ProgressBar>()!;
        bar.Active = false;
        m_DragTrans.Add(bar);
    }

    protected override void Begin() => Fill(0);

    void Fill(float amount)
    {
        m_Progress.Object.Active = true;
        m_Progress.Value = m_Amount = Math.Min(amount, 1);
    }

    /// <summary>Fills the bar a little; false when it is full. It counts once a frame at most, however quick the finger is.</summary>
    protected bool Fills()
    {
        if (filledAt == Clock.Frame || m_Amount >= 1) return false;
        filledAt = Clock.Frame;
        Fill(m_Amount + Clock.Delta * EachSecond);
        return true;
    }

    int filledAt;

    protected override void End()
    {
        m_Progress.Object.Active = false;
        if (m_Amount >= 1) Report();
    }
}

/// <summary>The steam: a pot full of it, which must reach her face.</summary>
public sealed class SpaSteamButton : SpaFillingButton
{
    protected override void Miss() => Data.m_Particle.HideSteam();

    protected override void Work(Vector2 screen)
    {
        Hum(true);
        Data.m_Particle.ShowSteam(screen);
        if (!Her.IsTouchFace(screen) || !Fills()) return;
        Her.Moisten(Clock.Delta * 0.6f);
        Her.Soft.Feel("open", 26);
        if (m_Amount < 1) return;
        Her.EraseTextures(m_category, 1.4f);
        Her.PlayFaceEffect();
        PutBack();
    }

    protected override void End()
    {
        Data.m_Particle.HideSteam();
        Her.Soft.Feel("open", 0);
        base.End();
    }
}

/// <summary>The perfume: petals fly out of the bottle, and her cheeks grow rosy.</summary>
public sealed class SpaPerfumeButton : SpaFillingButton
{
    protected override void Miss() => Data.m_Particle.HidePerfume();

    const int Breaths = 12;

    int breathed;

    protected override void Work(Vector2 screen)
    {
        Hum(true);
        Data.m_Particle.ShowPerfume(screen);
        if (!Fills()) return;
        for (; breathed < (int)(m_Amount * Breaths); breathed++) Her.Blush(1f / Breaths);
        if (m_Amount < 1) return;
        Her.PlayFaceEffect();
        PutBack();
    }

    protected override void End()
    {
        Data.m_Particle.HidePerfume();
        if (m_Amount >= 1) Her.Character.Animation.Play(SpaData.CA_Face_Perfume);
        base.End();
    }
}
