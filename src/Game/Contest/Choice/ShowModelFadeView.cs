namespace Game;

/// Lets a piece of the hall come or go, with sparks on its edge. The old and the new one share one front, so that there is never
/// a hole between them: from bottom to top or outwards, as the piece is made, else the other way round.
public sealed class ShowModelFadeView : VimoShowModelFadeView
{
    /// Where the front begins and how far it goes: up from a height in metres; negative ones lead outwards from the middle.
    public float FrontFrom, FrontOver;

    /// The sparks that go with the front.
    public SceneObject? m_EffectObj { get => effectObj; set => effectObj = value; }

    protected override Ease Pace => Ease.InOutSine;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var material in mats)
        {
            material.Set("_FrontFrom", FrontFrom);
            material.Set("_FrontOver", FrontOver);
        }
    }

    public override void Open()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        base.Open();
    }
}
