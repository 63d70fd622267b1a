namespace Game;

/// <summary>The page for grown-ups, behind a small line at the foot of the settings. Nothing here can do harm, and a small child never
/// needs it.</summary>
public sealed class GrownUpsPopup : CommonGenericPopup
{
    const float Wide = 660, High = 412, ServerHigh = 152;

    public SceneObject askAge = null!, changeAge = null!, askCards = null!, changeCards = null!;
    public Text age = null!;
    public Image serverToggle = null!;

    [Template("GamePopups/GrownUps")]
    static SceneObject Template()
    {
        var serverHigh = ConnectionHandler.Address == "" ? 0 : ServerHigh;
        return Kit.Popup<GrownUpsPopup>("GrownUps", "txt_grownups", Hue.Violet, Wide, High + serverHigh + LegalLinks.Height, more: popup =>
        {
            // With a server only these two answers stay on this computer, so the words that say it stand beside them.
            var stays = serverHigh > 0 ? "txt_grownups_stays" : "txt_grownups_free";
            var questions = Kit.Picture("UI/panel_inner", 580, 294).Add(
                Line("UI/cake", "txt_age").At(0, 88).Add(
                    Kit.Words("", 29, 60, 60).At(44, 0).Is(out popup.age),
                    Kit.SideButton("txt_answer", "AskAge", ButtonSize.Small).At(178, 0).Is(out popup.askAge),
                    Kit.SideButton("txt_change", "ChangeAge", ButtonSize.Small).At(178, 0).Is(out popup.changeAge)),
                Line("UI/postcard", "txt_cards_question").At(0, -8).Add(
                    Kit.SideButton("txt_answer", "AskCards", ButtonSize.Small).At(178, 0).Is(out popup.askCards),
                    Kit.SideButton("txt_change", "PrivacySettings", ButtonSize.Small).At(178, 0).Is(out popup.changeCards)),
                Kit.Icon("UI/computer", 62).At(-230, -98),
                Kit.Lines(stays, 24, 440, 66, words => words.Align = new(0, 0.5f)).At(49, -98));
            var all = new SceneObject("All",
                questions.At(0, -22),
                LegalLinks.PrivacyPolicy().At(-140, -204 - serverHigh),
                LegalLinks.TermsOfUse().At(140, -204 - serverHigh)).At(0, 6 + (serverHigh + LegalLinks.Height) / 2);
            var serverToggle = Kit.Picture("UI/toggle_off").At(222, 0).Is(out popup.serverToggle);
            if (serverHigh > 0) all.Add(Server(serverToggle).At(0, -258));
            popup.Object.Holding(all);
        });
    }

    /// <summary>Only where a server is set: what goes there, and where that is.</summary>
    static SceneObject Server(SceneObject toggle)
    {
        var question = GameLocalization.Format("txt_server_question", ConnectionHandler.Place);
        var row = Kit.Picture("UI/panel_inner", 580, 138).Add(Kit.Icon("Friends/post_box", 104).At(-230, 2), Kit.Lines(question, 24, 340, 118, words => words.Align = new(0, 0.5f)).At(-6, 0), toggle).Pressable("ServerToggle").With<Flips>();
        row.Name = "ServerToggle";
        return row;
    }

    static SceneObject Line(string picture, string text) =>
        new SceneObject("Line").Add(Kit.Icon(picture, 92).At(-230, 2), Kit.Words(text, 29, 250, 60, words => words.Align = new(0, 0.5f)).At(-46, 0));

    /// <summary>Shows what has been answered, also again when a popup over this one has gone in which somebody answered.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        var known = VimoGcGpgsService.instance.AgeGateAgeSelected;
        (askAge.Active, changeAge.Active) = (!known, known);
        age.Content = VimoGcGpgsService.instance.AgeSaid is { } years ? GameAgeGateManagerView.Say(years) : "";
        (askCards.Active, changeCards.Active) = (!QVPPrivacySettings.Answered, QVPPrivacySettings.Answered);
        ShowServer();
    }

    void ShowServer() => serverToggle.Sprite = Resources.Load<Sprite>(QVPPrivacySettings.ServerAllowed ? "UI/toggle_on" : "UI/toggle_off");

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key is "AskAge" or "ChangeAge") VimoGcGpgsService.instance.ShowAgeGatePopup(again: true);
        else if (key == "AskCards") VimoMainController.ShowPopup("ConsentForms_PopUp", IModalMaskType.NonMasked);
        else if (key == "PrivacySettings") QVPPrivacySettings.ShowPrivacySettings();
        else if (key == "ServerToggle") AnswerServer();
    }

    /// <summary>Changes whether the game may use its server. Anybody may say no, but a yes needs a grown-up.</summary>
    void AnswerServer()
    {
        if (QVPPrivacySettings.ServerAllowed) Allow(false);
        else GrownUpSum.Ask(() => Allow(true));
    }

    void Allow(bool allowed)
    {
        QVPPrivacySettings.ServerAllowed = allowed;
        ShowServer();
    }
}
