/*
 * Shows a row of five stars, takes one tap as the answer and plays a short thanks. `Template`
 * builds the parts and stores them in the popup's fields; `Init` then puts them in their starting
 * state and hooks each star to `Judge`. A tap on a star has two effects: under the button name
 * `RateNow` the result goes to the rating service, while `Judge` locks the row and starts `Thank`.
 * The closing button appears only when that routine has run to its end. The number of marks steers
 * nothing but the animation.
 */
using System.Globalization;

namespace Game;

/// <summary>Today she is the judge, and the game waits for its marks. Whatever she gives, the star bows and thanks her. What she says is kept
/// nowhere, only that she was asked.</summary>
public sealed class GameRateUsPopup : VimoGenericPopupBase
{
    const float Wide = 720, High = 560, Between = 0.07f, Bow = 24;
    const int Most = 5;

    public SceneObject m_AskTrue = null!, before = null!, after = null!, emblem = null!, board = null!, thanks = null!;
    public SceneObject[] stars = [];

    /// <summary>
    /// Written only through `askStatus`, so that it agrees with the tick; `CloseBtnClick` hands it
    /// on as `neverShow`.
    /// </summary>
    bool mAskStatus;

    [Inject] IRateUsService rateUsService { get; set; } = null!;
    [Inject] RateUsStateModel rateUsModel { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    // ------------------------------------------------------------------ how it looks

    [Template(QVPScreens.Review)]
    static SceneObject Template() => Kit.Popup<GameRateUsPopup>(QVPScreens.Review, "txt_rate_title", Hue.Gold, Wide, High, closes: false, more: popup =>
    {
        var mark = Kit.Picture("UI/panel_violet", 108, 116, 28).Add(Kit.Label("", Hue.Violet, 78, 90, 90));
        var stick = Kit.Picture("UI/white", 16, 70, more: stick => stick.Color = Color.Hex("#D9A066")).At(0, -82);

        popup.stars = new SceneObject[Most];
        for (var i = 0; i < Most; i++)
        {
            // Centres the row on its middle star: i = 0 stands at -216, i = 2 at 0 and i = 4 at
            // 216.
            popup.stars[i] = Kit.Icon("UI/star_empty", 92).Pressable("RateNow").At((i - 2) * 108, -78);
            popup.stars[i].Name = $"Star_{i + 1}";
        }
        popup.stars[Most / 2].Calls();
        var ask = new SceneObject("Ask",
            Kit.Picture("UI/checkbox").Add(Kit.Picture("UI/checkbox_on").Is(out popup.m_AskTrue)),
            Kit.Words("txt_rate_never", 26, 290, 44, words => words.Align = new(0, 0.5f)).At(180, 0));
        ask.With<Image>(touch => (touch.Alpha, touch.Rectangle.Size) = (0, new(80, 60))).Pressable("AskMe").With<Flips>().At(-272, 0);

        popup.Object.Holding([
            Kit.Picture("Curtain/emblem", 270, 270).At(0, 92).Is(out popup.emblem),
            new SceneObject("Board", stick, mark).At(270, 60).Is(out popup.board),
            Kit.Bubble("txt_rate_thanks", 220, 82, size: 30).At(150, 178).Is(out popup.thanks),
            .. popup.stars,
            new SceneObject("Before", ask, Kit.SideButton("txt_later", "Later").At(180, 0)).At(0, -200).Is(out popup.before),
            new SceneObject("After", Kit.GoButton("txt_done", VimoUIButtonID.Popup_Close, sign: "check").Calls()).At(0, -200).Is(out popup.after)]);
    });

    /// <summary>True if she doesn't want to be asked again.</summary>
    public bool askStatus
    {
        get => mAskStatus;
        set => m_AskTrue.Active = mAskStatus = value;
    }

    protected override void Init()
    {
        VimoNative.EndPrompt();
        askStatus = false;
        after.Active = false;
        // Shrunk to nothing rather than switched off, because `Thank` grows both back to 1.
        board.LocalScale = thanks.LocalScale = Vector3.Zero;
        rateUsModel.LastDisplayed = DateTime.Now;
        (rateUsService as RateUsService)?.NoteDisplayed();
        emblem.MoveY(emblem.LocalPosition.Y + 14, 0.34f).With(Ease.OutQuad).InRealTime().BackAndForth();
        for (var i = 0; i < Most; i++)
        {
            // Each star needs its own copy: the lambdas would share `i`, which is 5 after the
            // loop, so each tap would give 6 marks.
            var marks = i + 1;
            stars[i].WhenClicked(() => Judge(marks));
        }
    }

    // ------------------------------------------------------------------ her answer

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "Later") CloseBtnClick();
        else if (key == "AskMe") askStatus = !askStatus;
        else if (key == "RateNow")
        {
            if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_17a_Rate_Now_Clicked");
            // Who has answered isn't asked again, also when the popup closes.
            askStatus = true;
            rateUsService.DialogResultEvent(RateUsDialogResult.Rate, neverShow: true, userAction: false);
        }
    }

    public override void CloseBtnClick()
    {
        // Once the popup is leaving, a further call reports nothing. After a tap on a star
        // `mAskStatus` is already true, so the `Close` that follows a `Rate` carries the same
        // `neverShow`.
        if (!Leaving) rateUsService.DialogResultEvent(RateUsDialogResult.Close, neverShow: mAskStatus, userAction: false);
        base.CloseBtnClick();
    }

    /// <summary>Takes her mark. There is only one: a judge's mark stands.</summary>
    void Judge(int marks)
    {
        // The stars stay in view but take no more taps; a second one would run `Thank` again over
        // the first.
        foreach (var star in stars) star.Get<VimoUINormalButton>()!.Enabled = star.Get<Image>()!.Touchable = false;
        before.Active = false;
        // Room for the mark and the thanks.
        emblem.MoveX(-40, 0.35f).With(Ease.InOutSine).InRealTime();
        StartRoutine(Thank(marks));
    }

    IEnumerator Thank(int marks)
    {
        // Fills from the left: 3 marks cover stars 0 to 2. They start 0.07 s apart and grow for
        // 0.3 s, so their growth overlaps.
        for (var i = 0; i < marks; i++)
        {
            var star = Kit.Icon("UI/star", 104);
            stars[i].Add(star);
            star.GrowFrom(0, 0.3f).With(Ease.OutBack).InRealTime();
            VimoAudio.PlaySound("sound_effect/gift_star_1");
            yield return Wait.RealSeconds(Between);
        }
        // Set while the board is still at scale zero, so the number is already there when it grows
        // into view.
        board.GetBelow<Text>()!.Content = marks.ToString(CultureInfo.InvariantCulture);
        board.LocalAngles = new(0, 0, -30);
        board.TurnTo(new(0, 0, -6), 0.35f).With(Ease.OutBack).InRealTime();
        yield return board.ScaleTo(1, 0.35f).With(Ease.OutBack).InRealTime();
        // The same bow for one star as for five.
        VimoAudio.PlaySound("sound_effect/gift_star_3");
        emblem.TurnTo(new(0, 0, -Bow), 0.3f).With(Ease.InOutSine).InRealTime().BackAndForth(2);
        yield return thanks.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(0.4f);
        // `Judge` has hidden `before` with its later button, so between the tap and this line
        // neither group of buttons is shown.
        after.Active = true;
    }
}
