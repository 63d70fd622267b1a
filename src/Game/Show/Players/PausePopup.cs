/*
 * A popup that holds the game still from ShowPopup to ClosePopup, naming itself as the holder both
 * times. Its buttons either close it or lead to the map.
 */
using Quorvel;

namespace Game;

/// Holds her show, and everything that sounds, until she goes on or leaves for the town.
public sealed class PausePopup : CommonGenericPopup
{
    static PausePopup? open;

    [Template("Popup/PausePopup")]
    static SceneObject Build() => Kit.Popup<PausePopup>("PausePopup", "txt_pause", Hue.Violet, 520, 360).Holding(
        Kit.GoButton("txt_resume", VimoUIButtonID.Popup_Close, ButtonSize.Large, 300).At(0, 40),
        Kit.SideButton("txt_home", "homeBtn", width: 260).At(0, -90));

    /// Once at a time.
    public static void CreatePapupPopup()
    {
        if (open == null) open = VimoMainController.ShowPopup<PausePopup>("Popup/PausePopup", IModalMaskType.NonMasked);
    }

    public override void ShowPopup()
    {
        Standstill.Hold(this);
        base.ShowPopup();
    }

    public override void ClosePopup()
    {
        Standstill.Release(this);
        base.ClosePopup();
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        base.OnButtonClickWithButtonName(key);
        // The button for going on carries the common closing name, which is left to the base
        // class.
        if (key != "homeBtn") return;
        // Closes before the scene changes, so that the hold isn't meant to outlast the show.
        CloseBtnClick();
        VimoMainController.EnterScene(VimoSceneID.Map);
    }
}
