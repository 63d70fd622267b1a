/*
 * Builds a popup of two pages that take turns: the toggle for the cards with a button to forget,
 * and the question whether to forget. The template fills the public fields, and the names given to
 * its buttons come back as keys in OnButtonClickWithButtonName, which picks the handler. No answer
 * is kept here: QVPPrivacySettings holds it, and Refresh draws the toggle from there after each
 * change.
 */
namespace Game;

/// <summary>What was answered can be changed, and forgotten: the cards, and how old she is.</summary>
public sealed class PrivacySettings : CommonGenericPopup
{
    public Image consentToggle = null!;
    public SceneObject privacySettingsPopUp = null!, forgetMePopUp = null!;

    static Sprite? consentImgOn => Resources.Load<Sprite>("UI/toggle_on");
    static Sprite? consentImgOff => Resources.Load<Sprite>("UI/toggle_off");

    [Template("ConsentForms_PrivacySettings")]
    static SceneObject Template() => Kit.Popup<PrivacySettings>("ConsentForms_PrivacySettings", "txt_cards", Hue.Violet, 660, 320 + LegalLinks.Height, more: popup =>
    {
        var cards = Kit.Picture("UI/panel_inner", 560, 104).Pressable("ConsentToggle").With<Flips>().At(0, 40).Add(
            Kit.Icon("UI/postcard", 92).At(-220, 0),
            Kit.Words("txt_cards", 32, 300, 60, words => words.Align = new(0, 0.5f)),
            Kit.Picture("UI/toggle_off").At(222, 0).Is(out popup.consentToggle));
        cards.Name = "ConsentToggle";
        popup.Object.Holding(
            new SceneObject("Settings",
                cards,
                Kit.SideButton("txt_forget", "ForgetMe", width: 360).At(0, -74),
                LegalLinks.PrivacyPolicy().At(0, -136)).At(0, LegalLinks.Height / 2).Is(out popup.privacySettingsPopUp),
            new SceneObject("Forget",
                Kit.Lines("txt_forget_question", 28, 540, 110).At(0, 40),
                Kit.SideButton("txt_forget_yes", "ConfirmForget", width: 260).At(-144, -74),
                Kit.SideButton("txt_cancel", "CancelForget", width: 260).At(144, -74)) { Active = false }.Is(out popup.forgetMePopUp));
    });

    protected override void Init() => Refresh();

    /// <summary>Shows whether cards come. They also do when nobody has answered yet.</summary>
    void Refresh() => consentToggle.Sprite = QVPPrivacySettings.CardsWelcome ? consentImgOn : consentImgOff;

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "ConsentToggle") OnToggleClicked();
        else if (key == "ForgetMe") OnForgetMeClicked();
        else if (key == "CancelForget") OnCancelForgetClicked();
        else if (key == "ConfirmForget") OnConfirmForgetClicked();
    }

    public void OnToggleClicked()
    {
        // Turns round what the toggle shows: NPA while cards are welcome, otherwise PA. The first
        // press of somebody who never answered is therefore a no.
        QVPPrivacySettings.CustomConsentSetConsent(QVPPrivacySettings.CardsWelcome ? QVPPrivacySettings.ConsentType.NPA : QVPPrivacySettings.ConsentType.PA);
        Refresh();
    }

    public void OnForgetMeClicked() => ShowForget(true);
    public void OnCancelForgetClicked() => ShowForget(false);

    public void OnConfirmForgetClicked()
    {
        QVPPrivacySettings.ForgetUser();
        ShowForget(false);
        // Forgetting may change what CardsWelcome says, so the toggle is drawn anew.
        Refresh();
    }

    /// <summary>
    /// Both pages are set from one value, so they can't be seen together, nor both be missing.
    /// </summary>
    void ShowForget(bool asks) => (forgetMePopUp.Active, privacySettingsPopUp.Active) = (asks, !asks);
}
