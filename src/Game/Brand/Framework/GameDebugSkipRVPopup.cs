/*
 * Builds a modal panel with two buttons and passes the choice to onButtonClicked as true or false.
 * The template puts the buttons and the show-or-hide tween into the fields, OnStart ties both
 * clicks to Answer, and Answer hides the panel, calls the handler and only then closes the modal.
 */
namespace Game;

/// <summary>Asks whoever builds the game whether the little stage can be left out.</summary>
public sealed class GameDebugSkipRVPopup : GameView
{
    public const string RVConfigPopupAssetPath = "DebugSkipRVPopup";

    public VimoUINormalButton m_YesButton = null!, m_NoButton = null!;
    public VimoTweenShowOrHide m_Entity = null!;

    /// <summary>Hears the answer, once.</summary>
    public Action<bool> onButtonClicked = delegate { };

    [Template(RVConfigPopupAssetPath)]
    static SceneObject Template() => new SceneObject(RVConfigPopupAssetPath).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<GameDebugSkipRVPopup>(popup =>
        popup.Object.Add(Kit.Panel(Hue.Violet, 460, 300).Add(
                Kit.Words("Skip the video?", 36, 400, 50).At(0, 80),
                Kit.GoButton("txt_yes", "SkipVideo").Is(out popup.m_YesButton),
                Kit.SideButton("txt_no", "WatchVideo").At(0, -90).Is(out popup.m_NoButton))
            .With<VimoTweenScale>(tween => tween.scaleRange = new(Vector3.Zero, Vector3.One))
            .With<VimoTweenShowOrHide>(all => all.showAutomatically = true).Is(out popup.m_Entity)));

    protected override void OnStart()
    {
        m_YesButton.OnClickEvent += _ => Answer(true);
        m_NoButton.OnClickEvent += _ => Answer(false);
    }

    void Answer(bool yes)
    {
        // A click that comes while the panel doesn't count as shown is dropped, and the handler
        // isn't called.
        if (!m_Entity.IsShowed) return;
        m_Entity.Hide();
        onButtonClicked(yes);
        Get<AppModalView>()?.Close();
    }
}
