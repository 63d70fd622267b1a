using Game;
using Tests.Ui;

namespace Tests.Rankings;

public sealed class RankPopupTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();

    static RankPopupControl Open()
    {
        var popup = RankPopupControl.CreateRankPopup(false);
        Seconds(1);
        return popup;
    }

    static bool SeesHerself(RankPopupControl popup) => popup.m_List.Lines.OfType<RankLine>().Single(line => line.IsMy).View is { } view && HitTest.PlaceOf(view) != null;

    [Theory]
    [InlineData(120, 120, 194)]
    [InlineData(61, 1, 1)]
    [InlineData(1, 88, 100)]
    public void She_finds_herself_at_once_on_every_board(int gymnast, int popular, int country)
    {
        Get<GameGlobalData>().isSkipStory = true;
        (Record.CharacterGymnastLastIndex, Record.CharacterPopularLastIndex, Record.CountryLastIndex) = (gymnast, popular, country);
        var popup = Open();
        foreach (var (tab, lines) in ((RankButtonCategory, int)[])[(RankButtonCategory.Gymnast, 0), (RankButtonCategory.Popular, 120), (RankButtonCategory.Country, 194)])
        {
            Get<RankCategoryButtonClickSignal>().Dispatch(tab);
            Steps(2);
            Assert.True(SeesHerself(popup), $"{tab}");
            if (lines > 0) Assert.Equal(Enumerable.Range(1, lines), popup.m_List.Lines.Cast<RankLine>().Select(line => line.Number));
            Assert.InRange(popup.m_List.Lines.Count(line => line.View != null), 6, 12);
        }
    }

    [Fact]
    public void A_climb_is_shown_once_and_ends_at_a_new_gym_level()
    {
        Record.CharacterGymnastLastIndex = 21;
        Record.PlayerLevelScore = 9.64f;
        var popup = Open();
        Assert.True(TouchLock.Closed);
        PressBack();
        Seconds(2);
        Assert.Equal(20, Record.CharacterGymnastLastIndex);
        Assert.Equal(20, popup.m_List.Lines.OfType<RankLine>().Single(line => line.IsMy).Number);
        var better = Scenes.FindParts<GameLevelUpPopup>().Single();
        Assert.Equal(10, better.Level);
        better.CloseBtnClick();
        Seconds(1);
        Assert.False(TouchLock.Closed);

        PressBack();
        Seconds(1);
        Assert.Null(RankPopupControl.m_RankCtrl);
        Assert.Equal((false, 0, false), (Get<GameGlobalData>().isRankOpen, Get<GameGlobalData>().curMapPopupStatus, TouchLock.Closed));
        Open();
        Assert.False(TouchLock.Closed);
        Assert.Empty(Scenes.FindParts<GameLevelUpPopup>());
    }

    [Fact]
    public void The_mentor_speaks_once_after_a_contest()
    {
        Record.ShowCompleteTimes = 2;
        Open();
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
        Open();
        Assert.Empty(Scenes.FindParts<VimoStoryDialogItemControl>());
    }
}
