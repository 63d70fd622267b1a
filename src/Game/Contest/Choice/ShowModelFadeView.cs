namespace Game;

/// <summary>Lets a piece of the hall come or go along an edge with sparks, which moves up or outwards. The old piece ends where the new one
/// begins, so that there is never a hole between them.</summary>
public sealed class ShowModelFadeView : VimoShowModelFadeView
{
    /// <summary>Where that edge begins and how far it goes, in metres: up from a height or, if negative, outwards from the middle.</summary>
    public float FrontFrom, FrontOver;

    /// <summary>The sparks on the edge along which the piece comes or goes.</summary>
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
