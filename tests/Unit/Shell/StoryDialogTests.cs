using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class StoryDialogTests : GameTest
{
    static SceneObject? Dialog => Scenes.FindParts<VimoStoryDialogItemControl>().SingleOrDefault()?.Object;

    /// <summary>Its own button leads on, also by the Enter key, and the house of which it speaks, also to the quick; a tap elsewhere, the back
    /// key and patience just end it.</summary>
    [Theory]
    [InlineData("StoryButton", true)]
    [InlineData("House", true)]
    [InlineData("House", true, 0.1f)]
    [InlineData("Ground", false)]
    [InlineData("Enter", true, 1.8f)]
    [InlineData("back", false)]
    [InlineData("", false)]
    public void Its_own_button_and_its_house_lead_on(string how, bool leads, float after = 0.9f)
    {
        var (ended, led) = (false, false);
        var house = Kit.Picture("UI/white", 100, 100).Pressable().At(-500, 250);
        house.Name = "House";
        Ui.Add(house);
        Routines.Start(null, Tell());
        Seconds(after);
        using (TouchLock.Hold(Ui))
        {
            if (how == "back") PressBack();
            else if (how == "Enter") Input.PressKey(Key.Enter);
            else if (how != "") Tap(Scenes.Find(how)!);
            Seconds(how == "" ? 6 : 1.3f);
        }
        Assert.Equal((true, leads), (ended, led));
        Assert.Null(Dialog);

        IEnumerator Tell()
        {
            var words = VimoStoryDialogDB.GeneralRight("Ava", "txt_story_2_2_player");
            (words.buttonEnable, words.about) = (true, [house]);
            yield return VimoStoryDialogManager.ShowDialog(words, () => led = true);
            ended = true;
        }
    }

    /// <summary>A hasty tap doesn't take it away, and who reads slowly has the time; a later tap beside it says no.</summary>
    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(2.5f, false)]
    public void An_offered_button_stays_for_a_while(float tapped, bool stays)
    {
        var led = false;
        var words = VimoStoryDialogDB.GeneralRight("Ava", "txt_story_2_2_player");
        words.OfferButton();
        Routines.Start(null, VimoStoryDialogManager.ShowDialog(words, () => led = true));
        Seconds(0.6f + tapped);
        Tap(Scenes.Find("Ground")!);
        Seconds(1);
        Assert.Equal(stays, Dialog != null);
        if (!stays) return;
        Seconds(10);
        Tap(Scenes.Find("StoryButton")!);
        Seconds(1);
        Assert.True(led);
    }

    /// <summary>So many units below her button, beside the words, and above it, on them: a child's finger means what lies next to it.</summary>
    [Theory]
    [InlineData(-60, true)]
    [InlineData(-90, false)]
    [InlineData(50, true)]
    [InlineData(90, false)]
    public void Who_misses_its_button_by_a_little_means_it(float above, bool leads)
    {
        var led = false;
        var words = VimoStoryDialogDB.GeneralLeft("judge_02", "txt_story_2_2_player");
        words.OfferButton();
        Routines.Start(null, VimoStoryDialogManager.ShowDialog(words, () => led = true));
        Seconds(3);
        Input.Press(HitTest.PlaceOf(Scenes.Find("StoryButton")!)!.Value + new Vector2(0, above) * Canvas.PixelsPerUnit);
        Steps(2);
        Input.Release();
        Seconds(1);
        Assert.Equal((leads, true), (led, Dialog == null));
    }

    /// <summary>Whoever waited goes on, nothing follows, and neither taps nor the back key are kept.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    public void All_fall_silent_when_the_scene_ends(float after)
    {
        var (ended, led, heard) = (false, false, false);
        var waiting = new Waiting { Heard = () => heard = true };
        Get<IBackButtonService>().AddListener(waiting);
        Routines.Start(null, Tell());
        Seconds(after);
        VimoSignals.VimoCloseAllStoryDialog.Dispatch();
        Assert.False(VimoStoryDialogManager.isUseMask);
        Seconds(1.5f);
        PressBack();
        Get<IBackButtonService>().RemoveListener(waiting);
        Assert.Equal((true, false, true), (ended, led, heard));
        Assert.Null(Dialog);

        IEnumerator Tell()
        {
            var words = VimoStoryDialogDB.GeneralLeft("judge_02", "One", "Two", "Three");
            words.buttonEnable = true;
            yield return VimoStoryDialogManager.ShowDialog(words, () => led = true);
            ended = true;
        }
    }

    [Fact]
    public void Who_speaks_for_somebody_who_has_gone_goes_too()
    {
        var teller = Ui.Add<Teller>();
        teller.StartRoutine(VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.GeneralLeft("judge_02", "One")));
        Seconds(0.8f);
        Assert.True(VimoStoryDialogManager.isUseMask);
        teller.Destroy();
        Steps(2);
        Assert.Null(Dialog);
        Assert.False(VimoStoryDialogManager.isUseMask);
    }

    /// <summary>The first has three lines, the second one: she is silent afterwards. Each tap ends one line.</summary>
    [Fact]
    public void Two_speak_in_turn()
    {
        var (said, ended) = (new List<string>(), false);
        Routines.Start(null, Talk());
        Seconds(0.8f);
        for (var line = 0; line < 4; line++)
        {
            Assert.False(ended);
            PressBack();
            // Long enough to have seen the next line.
            Seconds(1.8f);
        }
        Seconds(0.5f);
        Assert.True(ended);
        Assert.Equal(["A1", "B1", "A2", "-", "A3", "-"], said);
        Assert.Empty(Scenes.FindParts<VimoStoryDialogItemControl>());

        IEnumerator Talk()
        {
            yield return VimoStoryDialogManager.ShowChatDialog(VimoStoryDialogDB.GeneralLeft("judge_02", "A1", "A2", "A3"), VimoStoryDialogDB.GeneralRight("judge_04", "B1"),
                (line, words, _) => said.Add(line < words.contentTexts.Length ? words.contentTexts[line] : "-"));
            ended = true;
        }
    }

    sealed class Teller : Component;

    sealed class Waiting : IBackButtonListener
    {
        public required Action Heard;
        public void SubscribeToBackButtonEvent() { }
        public void UnSubscribeFromBackButtonEvent() { }

        public bool HandleBackButtonPress()
        {
            Heard();
            return true;
        }
    }
}
