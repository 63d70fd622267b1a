/*
 * Opens the popup with the three boards and plays through what she sees there: her own line, her
 * climb since the last visit, the card of a new level, the mentor and the pointing hand. Her score
 * or fans in the record say where she stands now, and the Last indices say where she saw herself
 * last; a difference between them makes her climb. Tests therefore set both before opening. Lines
 * are read from popup.list, where only those near the visible part have a View.
 */
using Game;
using Tests.Ui;

namespace Tests.Rankings;

public sealed class RankPopupTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();

    /// <summary>
    /// The second lets the popup come in; a climb may still be running when this returns.
    /// </summary>
    static RankPopupControl Open()
    {
        var popup = RankPopupControl.CreateRankPopup(false);
        Seconds(1);
        return popup;
    }

    /// <summary>
    /// Fails if she has no line or more than one, so it also guards against a doubled line during a
    /// climb.
    /// </summary>
    static int HerNumber(RankPopupControl popup) => popup.list.Lines.OfType<RankLine>().Single(line => line.IsMy).Number;

    /// <summary>
    /// A View alone isn't enough, as it may lie outside the visible part; HitTest must find a place
    /// for it too.
    /// </summary>
    static bool SeesHerself(RankPopupControl popup) => popup.list.Lines.OfType<RankLine>().Single(line => line.IsMy).View is { } view && HitTest.PlaceOf(view) != null;

    [Theory]
    [InlineData(120, 120, 194)]
    [InlineData(61, 1, 1)]
    [InlineData(1, 88, 100)]
    public void She_finds_herself_at_once_on_every_board(int gymnast, int popular, int country)
    {
        Get<GameGlobalData>().isSkipStory = true;
        (Record.CharacterGymnastLastIndex, Record.CharacterPopularLastIndex, Record.CountryLastIndex) = (gymnast, popular, country);
        var popup = Open();
        // The number is how many lines a board must have. The gymnasts' board has 0, which skips
        // the check, because it leaves places out and has gates between them.
        foreach (var (tab, lines) in ((RankButtonCategory, int)[])[(RankButtonCategory.Gymnast, 0), (RankButtonCategory.Popular, 120), (RankButtonCategory.Country, 194)])
        {
            Get<RankCategoryButtonClickSignal>().Dispatch(tab);
            Steps(2);
            Assert.True(SeesHerself(popup), $"{tab}");
            // The cast fails on any other kind of line, so these boards hold nothing but places,
            // without a gap.
            if (lines > 0) Assert.Equal(Enumerable.Range(1, lines), popup.list.Lines.Cast<RankLine>().Select(line => line.Number));
            // Only the lines near the visible part are built, even where there are 194.
            Assert.InRange(popup.list.Lines.Count(line => line.View != null), 6, 12);
        }
    }

    /// <summary>She can be among those left out, in a section that is shut, or in view; and one that is open stays so.</summary>
    [Theory]
    [InlineData(108, "GYMDistanceItem")]
    [InlineData(108, "NextRival")]
    [InlineData(91, "NextRival")]
    [InlineData(31, "NextRival")]
    [InlineData(2, "NextRival")]
    public void A_tap_leads_to_whom_she_can_pass_next(int place, string tapped)
    {
        Get<GameGlobalData>().isSkipStory = true;
        // Gives her the score of the rival at this place, and the next line the same place as her
        // last one, so no climb comes between.
        Record.PlayerLevelScore = VideoData.Instance.ByScore[place - 1].LevelScore;
        Record.CharacterGymnastLastIndex = place;
        var popup = Open();
        Seconds(2);
        for (var twice = 0; twice < 2; twice++)
        {
            // The thing tapped may be gone after the first round, such as the line for places left
            // out once it is opened. Then the rest must still hold.
            if (popup.Object.Subtree(inactive: false).FirstOrDefault(thing => thing.Name == tapped) is { } button) Tap(button);
            Seconds(1);
            var rival = popup.list.Lines.OfType<GymnastLine>().Single(line => line.Number == place - 1);
            Assert.True(rival.View is { } view && HitTest.PlaceOf(view) != null);
            Assert.Equal(VideoData.Instance.ByScore[place - 2].videoDataIndex, rival.Rival);
        }
        // Opening a section must put its lines in their order, not at the end.
        Assert.Equal(popup.list.Lines.OfType<RankLine>().Select(line => line.Number).Order(), popup.list.Lines.OfType<RankLine>().Select(line => line.Number));
    }

    [Theory]
    [InlineData(RankButtonCategory.Gymnast)]
    [InlineData(RankButtonCategory.Country)]
    public void A_line_hops_under_a_finger(RankButtonCategory board)
    {
        Get<GameGlobalData>().isSkipStory = true;
        var popup = Open();
        Get<RankCategoryButtonClickSignal>().Dispatch(board);
        Seconds(1);
        // Takes a line that can be hit and isn't hers, the lowest of those in view.
        var line = popup.list.Lines.OfType<RankLine>().Last(line => !line.IsMy && line.View is { } view && HitTest.PlaceOf(view) != null);
        var height = line.View!.LocalPosition.Y;
        Tap(line.View!);
        Seconds(0.15f);
        // Caught in the middle of the hop; half a second later it must be back where it began.
        Assert.True(line.View!.LocalPosition.Y > height + 5);
        Seconds(0.5f);
        Assert.Equal(height, line.View!.LocalPosition.Y, 0.01);
    }

    /// <summary>Her last contest had taken her up.</summary>
    [Fact]
    public void Her_arrow_points_down_as_others_pass_her()
    {
        // This score is place 20. She saw herself at 18, so opening must replace the 1 that her
        // contest left.
        Record.PlayerLevelScore = 9.64f;
        (Record.CharacterGymnastLastIndex, Record.CharacterRankGymnastChange) = (18, 1);
        Open();
        Assert.Equal(-1, Record.CharacterRankGymnastChange);
    }

    [Fact]
    public void A_climb_is_shown_once_and_ends_at_a_new_gym_level()
    {
        // From 21 to 20 is one step only, but it crosses from level 9 to 10 and so brings the
        // card.
        Record.CharacterGymnastLastIndex = 21;
        Record.PlayerLevelScore = 9.64f;
        var popup = Open();
        Assert.True(TouchLock.Closed);
        // While the touch lock is closed, the back key must not close the popup or lose the climb.
        PressBack();
        Seconds(2);
        Assert.Equal(20, HerNumber(popup));
        var better = Scenes.FindParts<GameLevelUpPopup>().Single();
        Assert.Equal(10, better.Level);
        // Pressed before she can have read it, the key leaves it open.
        PressBack();
        Seconds(3);
        Assert.False(better.Destroyed);
        // Whoever leaves the game now sees all of it again.
        Assert.Equal(21, Record.CharacterGymnastLastIndex);
        PressBack();
        Seconds(2);
        // Her new place is kept only once the card is closed. Kept earlier, leaving the game in
        // between would cost her the card.
        Assert.Equal((20, false), (Record.CharacterGymnastLastIndex, TouchLock.Closed));

        PressBack();
        Seconds(1);
        Assert.Null(RankPopupControl.m_RankCtrl);
        Assert.Equal((false, 0, false), (Get<GameGlobalData>().isRankOpen, Get<GameGlobalData>().curMapPopupStatus, TouchLock.Closed));
        // Both places are now equal, so there is no climb, no lock and no card.
        Open();
        Assert.False(TouchLock.Closed);
        Assert.Empty(Scenes.FindParts<GameLevelUpPopup>());
    }

    /// <summary>The cup stands for better marks.</summary>
    [Fact]
    public void The_card_of_a_new_gym_level_shows_a_move_where_its_words_promise_one()
    {
        for (var level = 1; level < 12; level++)
        {
            var card = VimoMainController.ShowPopup<GameLevelUpPopup>(GameLevelUpPopup.Path)!;
            // Set after the card is made, so the steps that follow are needed before its picture
            // can be read.
            card.Level = level;
            Steps(2);
            var cup = card.Object.Find("trophy_gold")!.Get<Image>()!.Sprite == Resources.Load<Sprite>("UI/trophy_gold");
            // The text is numbered one higher than the level: level 1 reads
            // txt_rank_unlockgym_002. The level stands in both pairs only so that a failure names
            // it.
            Assert.Equal((level, !cup), (level, GameLocalization.Get($"txt_rank_unlockgym_{level + 1:000}").Contains("more move", StringComparison.Ordinal)));
            card.ClosePopup();
            Steps(2);
        }
    }

    /// <summary>Else she would climb there again each time, and jump about on another one.</summary>
    [Theory]
    [InlineData(RankButtonCategory.Gymnast)]
    [InlineData(RankButtonCategory.Country)]
    [InlineData(RankButtonCategory.Popular)]
    public void Each_board_remembers_her_climb_on_it(RankButtonCategory board)
    {
        Get<GameGlobalData>().isSkipStory = true;
        (Record.PlayerLevelScore, Record.CharacterFans) = (9.64f, VideoData.Instance.ByFans[60].fansNum);
        // Three different places, so a mix-up between boards shows. Their order must be that of
        // RankButtonCategory, whose value is used as the index below.
        int[] expected = [118, 117, 116];
        (Record.CharacterGymnastLastIndex, Record.CountryLastIndex, Record.CharacterPopularLastIndex) = (expected[0], expected[1], expected[2]);
        var popup = RankPopupControl.CreateRankPopup(false);
        // Two steps only, so that the board is changed before the first one's climb has run.
        Steps(2);
        Get<RankCategoryButtonClickSignal>().Dispatch(board);
        Seconds(15);
        // Her new level is shown.
        if (board == RankButtonCategory.Gymnast) PressBack();
        Seconds(1);
        // The place she has reached is read from the tab, and only this entry changes; the other
        // two boards must still hold their old places.
        expected[(int)board] = int.Parse(popup.tabs.Single(tab => tab.Category == board).number.Content);
        // She began at 116 or below, so a number under 100 proves that she did climb.
        Assert.True(expected[(int)board] < 100);
        foreach (var (i, place) in new[] { Record.CharacterGymnastLastIndex, Record.CountryLastIndex, Record.CharacterPopularLastIndex }.Index())
            Assert.True(place == expected[i], $"After her climb on {board} she stands at {place} instead of {expected[i]} on {(RankButtonCategory)i}.");
    }

    /// <summary>Past forty others, which takes nine seconds.</summary>
    [Fact]
    public void A_tap_brings_her_to_her_new_place()
    {
        Record.CharacterGymnastLastIndex = 61;
        Record.PlayerLevelScore = 9.64f;
        var popup = Open();
        Seconds(2.5f);
        Input.Press(new(640, 360));
        // The game must see the finger down for a step before it is lifted, or there is no tap.
        Steps(1);
        Input.Release();
        // This is 5.5 seconds after opening, too early for the climb to have ended by itself.
        Seconds(2);
        Assert.Equal(20, HerNumber(popup));
    }

    /// <summary>Whoever comes from a show has touched nothing for a while.</summary>
    [Fact]
    public void She_sees_whom_to_catch_before_a_hand_leads_her_out()
    {
        Get<GameGlobalData>().isSkipStory = true;
        // Uses up the hand's patience before the popup opens, so it would appear at once if
        // opening didn't start the wait anew.
        Seconds(PointingHand.Patience);
        var popup = RankPopupControl.CreateRankPopup(isAutoOpen: true);
        // Runs step by step until the next rival is shown, and no hand may appear in any of them.
        for (Steps(2); !popup.next.Object.Active; Steps(1)) Assert.False(GuideHand.AnyShown);
        Seconds(4);
        Assert.True(GuideHand.AnyShown);
    }

    [Fact]
    public void The_mentor_speaks_once_after_a_contest()
    {
        Record.ShowCompleteTimes = 2;
        Open();
        // Each press of the back key ends one of four lines, and never are two of them open
        // together.
        for (var line = 0; line < 4; line++)
        {
            Assert.Single(Scenes.FindParts<VimoStoryDialogItemControl>());
            PressBack();
            Seconds(1.5f);
        }
        Assert.Empty(Scenes.FindParts<VimoStoryDialogItemControl>());
        Assert.False(TouchLock.Closed);
        RankPopupControl.m_RankCtrl!.CloseBtnClick();
        Seconds(1);
        // The same contest must not make the mentor speak again when the popup is opened a second
        // time.
        Open();
        Assert.Empty(Scenes.FindParts<VimoStoryDialogItemControl>());
    }
}
