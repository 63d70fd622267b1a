/*
 * Asks a grown-up two questions, about age and about cards, in rows that each hold two controls on
 * the same spot. The template builds all four and hands them to the popup's fields; enabling the
 * popup then shows one per row, depending on what has been answered. A click only opens the
 * matching dialog, so the rows change when OnEnabled runs again.
 */
using Quorvel;

namespace Game;

/// Behind a small line at the foot of the settings. Nothing here can do harm, and a small child never needs it.
public sealed class GrownUpsPopup : CommonGenericPopup
{
    const float Wide = 660, High = 430;

    public SceneObject askAge = null!, ageKept = null!, askCards = null!, changeCards = null!;

    [Template("GamePopups/GrownUps")]
    static SceneObject Template()
    {
        // Made ahead of the popup, since its fields and the rows must hold the same objects.
        var askAge = Kit.SideButton("txt_answer", "AskAge", ButtonSize.Small).At(178, 0);
        var ageKept = Kit.Icon("UI/badge_check", 54).At(178, 0);
        var askCards = Kit.SideButton("txt_answer", "AskCards", ButtonSize.Small).At(178, 0);
        var changeCards = Kit.SideButton("txt_change", "PrivacySettings", ButtonSize.Small).At(178, 0);
        // High leaves out the legal links: their height is added here and half of it lifts the
        // content, so change both together.
        return Kit.Popup<GrownUpsPopup>("GrownUps", "txt_grownups", Hue.Violet, Wide, High + LegalLinks.Height, more: popup =>
        {
            popup.askAge = askAge;
            popup.ageKept = ageKept;
            popup.askCards = askCards;
            popup.changeCards = changeCards;
        }).Holding(new SceneObject("All",
            Kit.Icon("UI/computer", 92).At(-234, 96),
            Kit.Lines("txt_grownups_stays", 28, 440, 84, words => words.Align = new(0, 0.5f)).At(46, 96),
            Line("UI/cake", "txt_age_question").Add(askAge, ageKept).At(0, -14),
            Line("UI/postcard", "txt_cards_question").Add(askCards, changeCards).At(0, -126),
            LegalLinks.PrivacyPolicy().At(-140, -204), LegalLinks.TermsOfUse().At(140, -204)).At(0, 6 + LegalLinks.Height / 2));
    }

    /// <summary>
    /// The words are 250 wide around -46, so they end at 79, short of the controls at 178.
    /// </summary>
    static SceneObject Line(string picture, string text) =>
        Kit.Picture("UI/panel_inner", 580, 98).Add(Kit.Icon(picture, 92).At(-230, 2), Kit.Words(text, 29, 250, 60, words => words.Align = new(0, 0.5f)).At(-46, 0));

    /// Also when one of the questions has been answered over it.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A known age leaves only a badge, while answered cards can still be changed.
        var known = VimoGcGpgsService.instance.AgeGateAgeSelected;
        (askAge.Active, ageKept.Active) = (!known, known);
        (askCards.Active, changeCards.Active) = (!QVPPrivacySettings.Answered, QVPPrivacySettings.Answered);
    }

    /// <summary>
    /// Keys must match those given to the buttons in Template; another key does nothing.
    /// </summary>
    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "AskAge") VimoGcGpgsService.instance.ShowAgeGatePopup();
        else if (key == "AskCards") VimoMainController.ShowPopup("ConsentForms_PopUp", IModalMaskType.NonMasked);
        else if (key == "PrivacySettings") QVPPrivacySettings.ShowPrivacySettings();
    }
}
