/*
 * Asks for a rating with three buttons and a checkbox, and reports the answer to the rating
 * service. `Template` builds the popup and ties each button to one result; every button ends in
 * `Answer`, which reports first and then closes the popup.
 */
namespace Game;

/// The framework's own question, in plain words: now, later, or never again.
public sealed class RateUsView : MainView
{
    public Toggle NeverShowToggle = null!;

    [Inject] IRateUsService rateUsService { get; set; } = null!;
    [Inject] RateUsStateModel rateUsModel { get; set; } = null!;

    protected override void OnStart() => rateUsModel.LastDisplayed = DateTime.Now;

    void Answer(RateUsDialogResult result)
    {
        // Choosing `Rate` rules out further asking whatever the checkbox says; `Later` and `Close`
        // do so only if it is ticked.
        rateUsService.DialogResultEvent(result, neverShow: result == RateUsDialogResult.Rate || NeverShowToggle.On, userAction: false);
        Get<CommonGenericPopup>()!.CloseBtnClick();
    }

    [Template("GamePopups/RateUsModal")]
    static SceneObject Template()
    {
        var tick = Kit.Picture("UI/checkbox_on");
        var never = Kit.Picture("UI/checkbox", more: box => box.Touchable = true).Add(tick).With<Toggle>(toggle => toggle.Mark = tick).At(-150, -34);
        SceneObject rate = Kit.GoButton("txt_ok", "Rate").At(126, -112), later = Kit.SideButton("txt_later", "RateLater").At(-126, -112);
        var popup = Kit.Popup("RateUsModal", "txt_rate_title", Hue.Gold, 560, 380, closes: false).Holding(
            Kit.Stars(5, 5, 58).At(0, 62), never, Kit.Words("txt_rate_never", 26, 280, 44, words => words.Align = new(0, 0.5f)).At(24, -34), rate, later,
            Kit.RoundButton("close", "RateClose").At(276, 174)).With<RateUsView>(view => view.NeverShowToggle = never.Get<Toggle>()!);
        // The names must match those given to the buttons above. Each pass has its own `result`,
        // so the lambdas can capture it directly.
        foreach (var (button, result) in (ReadOnlySpan<(string, RateUsDialogResult)>)[("Rate", RateUsDialogResult.Rate), ("RateLater", RateUsDialogResult.Later), ("RateClose", RateUsDialogResult.Close)])
            popup.Find(button)!.WhenClicked(() => popup.Get<RateUsView>()!.Answer(result));
        return popup;
    }
}
