/*
 * Shows the rating popup and passes her answer to the rate-us service. Template builds the popup
 * and leads its three buttons to Answer, which reports the result and then closes the popup.
 */
namespace Game;

/// <summary>The framework's own question, in plain words: now, later, or never again.</summary>
public sealed class RateUsView : MainView
{
    /// <summary>
    /// Filled by Template while it builds the popup; Answer relies on it.
    /// </summary>
    public Toggle NeverShowToggle = null!;

    [Inject] IRateUsService rateUsService { get; set; } = null!;
    [Inject] RateUsStateModel rateUsModel { get; set; } = null!;

    /// <summary>
    /// Counts from the moment the popup starts, whichever answer follows.
    /// </summary>
    protected override void OnStart() => rateUsModel.LastDisplayed = DateTime.Now;

    void Answer(RateUsDialogResult result)
    {
        // Rate rules out further questions by itself; Later and Close do so only with the toggle
        // on.
        rateUsService.DialogResultEvent(result, neverShow: result == RateUsDialogResult.Rate || NeverShowToggle.On, userAction: false);
        Get<CommonGenericPopup>()!.CloseBtnClick();
    }

    /// <summary>
    /// The round button goes through Answer too, so closing also reports a result and heeds the
    /// toggle.
    /// </summary>
    [Template("GamePopups/RateUsModal")]
    static SceneObject Template() => Kit.Popup("RateUsModal", "txt_rate_title", Hue.Gold, 560, 380, closes: false).With<RateUsView>(view => view.Object.Holding(
        Kit.Stars(5, 5, 58).At(0, 62),
        Kit.Picture("UI/checkbox", more: box => box.Touchable = true).With<Flips>().With<Toggle>(toggle => toggle.Object.Add(Kit.Picture("UI/checkbox_on").Is(out toggle.Mark))).At(-150, -34).Is(out view.NeverShowToggle),
        Kit.Words("txt_rate_never", 26, 280, 44, words => words.Align = new(0, 0.5f)).At(24, -34),
        Kit.GoButton("txt_ok", "Rate").At(126, -112).WhenClicked(() => view.Answer(RateUsDialogResult.Rate)),
        Kit.SideButton("txt_later", "RateLater").At(-126, -112).WhenClicked(() => view.Answer(RateUsDialogResult.Later)),
        Kit.RoundButton("close", "RateClose").At(276, 174).WhenClicked(() => view.Answer(RateUsDialogResult.Close))));
}
