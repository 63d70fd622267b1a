namespace Game;

/// <summary>Asks whether cards may come between two rooms. Both answers look the same, and who closes the question has given none.</summary>
public sealed class ConsentForm : CommonGenericPopup
{
    [Template("ConsentForms_PopUp")]
    static SceneObject Template() => Kit.Popup<ConsentForm>("ConsentForms_PopUp", "txt_cards_question", Hue.Violet, 700, 440).Holding(
        Kit.Icon("UI/postcard", 220).Bounces().At(-206, 40),
        Kit.Lines("txt_cards_what", 28, 370, 170, words => words.Align = new(0, 0.5f)).At(122, 48),
        Kit.Words("txt_cards_later", 22, 600, 34, words => words.Color = Kit.SoftInk).At(0, -76),
        Kit.SideButton("txt_cards_yes", "ConsentAccept", width: 280).At(-152, -146),
        Kit.SideButton("txt_cards_no", "ConsentDecline", width: 280).At(152, -146),
        LegalLinks.PrivacyPolicy().At(0, -196));

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "ConsentAccept") OnClickConsentAccept();
        else if (key == "ConsentDecline") OnClickConsentDecline();
    }

    public void OnClickConsentAccept() => Answer(QVPPrivacySettings.ConsentType.PA);
    public void OnClickConsentDecline() => Answer(QVPPrivacySettings.ConsentType.NPA);

    void Answer(QVPPrivacySettings.ConsentType consent)
    {
        QVPPrivacySettings.CustomConsentSetConsent(consent);
        CloseBtnClick();
    }
}

/// <summary>Waits from the start on for the word whether somebody has to be asked, and is gone when it has come.</summary>
public sealed class ConsentData : Component
{
    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        QVPPrivacySettings.OnRemoteConsentModeReadyEvent += OnConsentFormReady;
    }

    protected override void OnDestroyed() => QVPPrivacySettings.OnRemoteConsentModeReadyEvent -= OnConsentFormReady;

    public void TestConsentFormReady() => OnConsentFormReady(QVPPrivacySettings.ConsentFormType.ANY);

    void OnConsentFormReady(QVPPrivacySettings.ConsentFormType form)
    {
        QVPPrivacySettings.OnRemoteConsentModeReadyEvent -= OnConsentFormReady;
        if (form != QVPPrivacySettings.ConsentFormType.NONE) VimoMainController.ShowPopup("ConsentForms_PopUp", IModalMaskType.NonMasked);
        Object.Destroy();
    }
}
