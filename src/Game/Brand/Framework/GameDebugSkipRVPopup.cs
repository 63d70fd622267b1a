namespace Game;

/// Asks whoever builds the game whether the video can be left out.
public sealed class GameDebugSkipRVPopup : GameView
{
    public const string RVConfigPopupAssetPath = "DebugSkipRVPopup";

    public VimoUINormalButton m_YesButton = null!, m_NoButton = null!;
    public VimoTweenShowOrHide m_Entity = null!;

    /// Hears the answer, once.
    public Action<bool> onButtonClicked = delegate { };

    [Template(RVConfigPopupAssetPath)]
    static SceneObject Template()
    {
        var (yes, no) = (Kit.GoButton("txt_yes", "SkipVideo"), Kit.SideButton("txt_no", "WatchVideo"));
        var panel = Kit.Panel(Hue.Violet, 460, 300).Add(Kit.Words("Skip the video?", 36, 400, 50).At(0, 80), yes.At(0, 0), no.At(0, -90))
            .With<VimoTweenScale>(tween => tween.scaleRange = new(Vector3.Zero, Vector3.One)).With<VimoTweenShowOrHide>(all => all.showAutomatically = true);
        return new SceneObject(RVConfigPopupAssetPath, panel).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<GameDebugSkipRVPopup>(popup =>
        {
            popup.m_YesButton = yes.Get<VimoUINormalButton>()!;
            popup.m_NoButton = no.Get<VimoUINormalButton>()!;
            popup.m_Entity = panel.Get<VimoTweenShowOrHide>()!;
        });
    }

    protected override void OnStart()
    {
        m_YesButton.OnClickEvent += _ => Answer(true);
        m_NoButton.OnClickEvent += _ => Answer(false);
    }

    void Answer(bool yes)
    {
        if (!m_Entity.IsShowed) return;
        m_Entity.Hide();
        onButtonClicked(yes);
        Get<AppModalView>()?.Close();
    }
}
