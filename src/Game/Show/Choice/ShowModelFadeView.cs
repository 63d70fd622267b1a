namespace Game;

/// Lets a piece of the hall come or go, with sparks on its edge. The old and the new one share one front, so that there is never
/// a hole between them.
public sealed class ShowModelFadeView : Component
{
    const float FadeSeconds = 1;

    /// From bottom to top or outwards, as the piece is made; else the other way round.
    public bool isForwardDirection = true;

    /// Where the front begins and how far it goes: up from a height in metres; negative ones lead outwards from the middle.
    public float FrontFrom, FrontOver;

    /// The sparks, and the way that they take with the front.
    public SceneObject? m_EffectObj;
    public Vector3 initParticlePos, targetParticlePos;

    Material[] m_Mats = [];

    protected override void OnWake()
    {
        m_Mats = [.. Object.GetAll<MeshRenderer>(inactive: true).SelectMany(renderer => renderer.Materials)];
        foreach (var material in m_Mats)
        {
            material.Set("_FrontFrom", FrontFrom);
            material.Set("_FrontOver", FrontOver);
        }
    }

    public void Open()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        Fade(reverted: !isForwardDirection);
        if (m_EffectObj == null) return;
        var (from, to) = isForwardDirection ? (initParticlePos, targetParticlePos) : (targetParticlePos, initParticlePos);
        m_EffectObj.LocalPosition = from;
        m_EffectObj.MoveTo(to, FadeSeconds).With(Ease.InOutSine);
        foreach (var sparks in m_EffectObj.GetAll<Particles>()) sparks.Play();
    }

    public void Close() => Fade(reverted: isForwardDirection);

    /// What is reverted is whole at 1 and gone at 0. Both of an exchange have the same number at the same time.
    void Fade(bool reverted)
    {
        Tweens.Cancel(this);
        foreach (var material in m_Mats) material.Set("_Revert", reverted ? 1 : 0);
        var (from, to) = isForwardDirection ? (1, 0) : (0, 1);
        Cut(from);
        Tweens.Value(this, from, to, FadeSeconds, Cut).With(Ease.InOutSine);
    }

    void Cut(float at)
    {
        foreach (var material in m_Mats) material.Set("_Cutoff", at);
    }
}
