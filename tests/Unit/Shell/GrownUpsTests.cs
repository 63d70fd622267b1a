/*
 * Checks the age wheel and what an age allows, the consent settings, the opening of web pages, and
 * how often she is asked to rate the game. The age tests open the wheel through VimoGcGpgsService,
 * press its buttons by name and compare the service's answers with what Kept finds in the saved
 * record. The rating tests never wait for real time to pass: they set the service's clock through
 * Now or move the saved day back.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>What is asked of grown-ups, and how seldom she herself is asked.</summary>
public sealed class GrownUpsTests : GameTest
{
    // ------------------------------------------------------------------ how old she is

    static GameAgeGateManagerView OpenWheel()
    {
        VimoGcGpgsService.instance.ShowAgeGatePopup();
        Seconds(1);
        return Scenes.FindPart<GameAgeGateManagerView>()!;
    }

    static void Tap(string button)
    {
        // Calls the button's handler directly, so it works even if something lies over the button.
        // Inactive things are left out, and a name that isn't found throws. The pause afterwards
        // gives the wheel or popup time to move.
        Scenes.AllRoots().SelectMany(root => root.Subtree(inactive: false)).First(thing => thing.Name == button).Get<VimoUINormalButton>()!.OnButtonClick();
        Seconds(1.5f);
    }

    /// <summary>
    /// Null means that nothing was saved, which a plain GetInt couldn't tell from a saved number.
    /// </summary>
    static int? Kept => Get<GameRecordStateModel>().HasKey("GameAgeGateAgeKey") ? Get<GameRecordStateModel>().GetInt("GameAgeGateAgeKey") : null;

    [Fact]
    public void The_wheel_goes_round_and_stands_at_an_age()
    {
        var wheel = OpenWheel();
        // -1 means that no age has been chosen. While the disabled button is shown, pressing OK
        // saves nothing.
        Assert.Equal((-1, true), (wheel.curAge, wheel.disableOkButton.Active));
        Tap("AgeGateOK");
        Assert.Null(Kept);
        Tap("AgeGateUp");
        Assert.Equal((7, 7, false), (wheel.curAge, wheel.cake.Years, wheel.disableOkButton.Active));
        for (var i = 0; i < 2; i++) Tap("AgeGateDown");
        Assert.Equal(6, wheel.curAge);
        // Before the first year comes the last.
        for (var i = 0; i < 6; i++) Tap("AgeGateDown");
        // The ages form a ring from 1 to 81: six steps down from 6 pass 5, 4, 3, 2 and 1 and end
        // at 81.
        Assert.Equal(81, wheel.curAge);
        // Two notches of the mouse's wheel, in pieces as a trackpad tells them, and both back at once.
        Input.Move(HitTest.PlaceOf(wheel.imageBgUI.Object)!.Value);
        for (var i = 0; i < 8; i++)
        {
            // Eight quarters make two notches, which lead from 81 over 1 to 2. The single turn by
            // 2 further down goes the same way back.
            Input.TurnWheel(new(0, -0.25f));
            Seconds(0.1f);
        }
        Seconds(1.5f);
        Assert.Equal(2, wheel.curAge);
        Input.TurnWheel(new(0, 2));
        Seconds(1.5f);
        Assert.Equal(81, wheel.curAge);
        Tap("AgeGateOK");
        Assert.Equal(81, Kept);
        Assert.True(VimoGcGpgsService.instance.IsGcGpgsReady);
    }

    /// <summary>
    /// An empty answer stands for the back key, which saves 13 but leaves 12 unsaved. Skipping
    /// saves 11 wherever the wheel stands, here at 40.
    /// </summary>
    [Theory]
    [InlineData("AgeGateOK", 12, 12, false)]
    [InlineData("AgeGateOK", 13, 13, true)]
    [InlineData("age_skip", 40, 11, false)]
    [InlineData("", 13, 13, true)]
    [InlineData("", 12, null, false)]
    public void From_thirteen_on_she_sees_her_achievements(string answer, int age, int? kept, bool allowed)
    {
        // Has to be on before the wheel opens, because the last check searches the whole log for
        // her age.
        NotesLog = true;
        var wheel = OpenWheel();
        var year = wheel.Object.Find($"Age_{age}")!;
        // Sends the signal of the year itself, so any age is reached in one move and not step by
        // step.
        year.Get<GameAgeGateDragView>()!.onClickSignal.Dispatch(year);
        Seconds(2);
        Assert.Equal(age, wheel.curAge);
        if (answer == "") PressBack();
        else Tap(answer);
        Seconds(1);
        Assert.Equal((kept, allowed, allowed), (Kept, VimoGcGpgsService.instance.IsGcGpgsAllowed, VimoGcGpgsService.instance.IsGcGpgsReady));
        // Nobody is told an age that she hasn't said.
        Assert.Equal(answer == "age_skip" ? null : kept, VimoGcGpgsService.instance.AgeSaid);
        Assert.Equal((false, false), (Stage.QuitWanted, VimoMainController.isPopupShowing));
        Assert.DoesNotContain(Notes, note => note.Contains($"Age={age}") || note.Contains("Age=11"));
    }

    /// <summary>A wrong answer can be put right, and what it allowed goes with it.</summary>
    [Fact]
    public void The_age_can_be_changed()
    {
        var popup = VimoMainController.ShowPopup<GrownUpsPopup>("GamePopups/GrownUps")!;
        Seconds(1);
        VimoGcGpgsService.instance.SetAgeGateAge(30);
        VimoGcGpgsService.instance.AuthenticateGcGpgs();
        Assert.True(VimoGcGpgsService.instance.IsGcGpgsReady);
        // The popup was opened before the age was set; off and on again, it appears anew with the
        // 30 in place.
        popup.Object.Active = false;
        popup.Object.Active = true;
        Tap("ChangeAge");
        Tap("AgeGateUp");
        Tap("AgeGateOK");
        // One press up on the fresh wheel gives 7. The label has to follow, and the service that
        // was ready at 30 must not be ready any more.
        Assert.Equal((7, "7", false), (Kept, popup.age.Content, VimoGcGpgsService.instance.IsGcGpgsReady));
    }

    // ------------------------------------------------------------------ cards and pages

    [Fact]
    public void Nobody_is_asked_for_consent_and_what_was_said_can_be_forgotten()
    {
        Assert.Null(Scenes.FindPart<ConsentData>());
        Assert.False(VimoMainController.isPopupShowing);
        Assert.False(QVPPrivacySettings.Answered);

        var settings = VimoMainController.ShowPopup<PrivacySettings>("ConsentForms_PrivacySettings")!;
        // The first toggle leads from no answer to NPA, the second to PA, and PA is what the
        // restart has to keep.
        foreach (var expected in (QVPPrivacySettings.ConsentType[])[QVPPrivacySettings.ConsentType.NPA, QVPPrivacySettings.ConsentType.PA])
        {
            settings.OnToggleClicked();
            Assert.Equal(expected, QVPPrivacySettings.CustomConsentGetConsent());
        }
        VimoGcGpgsService.instance.SetAgeGateAge(30);
        Restart();
        Assert.Equal((QVPPrivacySettings.ConsentType.PA, 30), (QVPPrivacySettings.CustomConsentGetConsent(), Kept));
        // The value isn't needed, only the reading of it: the service has to be there after the
        // restart when ForgetUser is to clear the age too.
        _ = VimoGcGpgsService.instance;
        QVPPrivacySettings.ForgetUser();
        Assert.Equal((QVPPrivacySettings.ConsentType.UNKNOWN, null), (QVPPrivacySettings.CustomConsentGetConsent(), Kept));
    }

    [Theory]
    [InlineData("https://example.org/privacy", true)]
    [InlineData("http://example.org", true)]
    [InlineData("", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("xterm", false)]
    public void Only_pages_of_the_web_are_opened(string address, bool opened)
    {
        var pages = new List<Uri>();
        // Takes the place of the real browser, so nothing opens, and the count shows whether a
        // refused address got this far.
        WebPage.Browser = pages.Add;
        Assert.Equal(opened, WebPage.Open(address));
        Assert.Equal(opened ? 1 : 0, pages.Count);
    }

    // ------------------------------------------------------------------ how she likes the game

    [Fact]
    public void She_is_asked_every_three_minutes_at_most_and_never_again_if_she_says_so()
    {
        var now = new DateTime(2027, 1, 2, 3, 4, 5);
        // Each service reads the shared variable anew, so moving now forward moves the time for
        // all of them, the older ones too.
        RateUsService Service() => new() { Now = () => now };
        var service = Service();
        Assert.True(service.ShouldShowRateUs());
        service.NoteDisplayed();
        now = now.AddMinutes(2.9);
        Assert.False(service.ShouldShowRateUs());
        // A fresh service stands for a new start of the game, so the time of the last question
        // can't be kept in the object alone.
        Assert.False(Service().ShouldShowRateUs());
        // 2.9 and 0.1 make exactly three minutes, and that is already enough.
        now = now.AddMinutes(0.1);
        Assert.True(service.ShouldShowRateUs());
        service.SetActive(false);
        Assert.True(service.NeverShow);
        service.SetActive(true);

        service.DialogResultEvent(RateUsDialogResult.Rate, neverShow: true, userAction: false);
        now = now.AddDays(400);
        Assert.False(service.ShouldShowRateUs());
        Assert.False(Service().ShouldShowRateUs());
        // An answer without neverShow lifts the earlier one, even for a service made afterwards.
        service.DialogResultEvent(RateUsDialogResult.Later, neverShow: false, userAction: false);
        Assert.True(Service().ShouldShowRateUs());
    }

    /// <summary>She is asked once a week at most. The tick and "Later" mean never; so does an answer.</summary>
    [Theory]
    [InlineData("Later", true)]
    [InlineData("AskMe Later", false)]
    [InlineData("AskMe AskMe Later", true)]
    [InlineData("Star_3 Popup_Close", false)]
    public void Her_answer_decides_whether_she_is_asked_again(string taps, bool again)
    {
        QVPRateUs.Popup();
        Seconds(1);
        // AskMe presses the tick, so twice sets it and takes it away again, and Later then leaves
        // the question open for next week.
        foreach (var tap in taps.Split(' ')) Tap(tap.Replace("AskMe", "Ask"));
        Seconds(2);
        Assert.False(VimoMainController.isPopupShowing);
        ((RateUsService)Get<IRateUsService>()).Now = () => DateTime.Now.AddMinutes(4);
        // The days add up, because each round moves the saved day back from where the last one
        // left it: 0, then 6, then 7 in all. The clock was set four minutes ahead so that the
        // three minutes between two questions don't get in the way.
        foreach (var (days, asked) in ((int, bool)[])[(0, false), (6, false), (1, again)])
        {
            QVPlayerPrefs.SetValue(QVPRateUs.NextTime, QVPlayerPrefs.GetValue(QVPRateUs.NextTime, 0) - days);
            QVPRateUs.Popup();
            Assert.Equal(asked, VimoMainController.isPopupShowing);
        }
    }
}
