/*
 * Checks which deeds earn achievements, at which count, and how the popup and the notes show them.
 * Deeds go in through GameCenterData, which counts them and reports progress to QVPSocial;
 * Achieved reads back whatever has reached 100. The table of deeds lets one theory drive five
 * kinds of achievement by name. The later tests cover leagues, a restart, the medals' popup and
 * the notes that appear on the screen.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>What she achieves, when it counts, and where it is told.</summary>
public sealed class AchievementTests : GameTest
{
    static GameCenterData Her => GameCenterData.Instance;

    /// <summary>
    /// The number makes each dress, cheek or move a different one. Gym and hair ignore it, because
    /// there each visit counts by itself.
    /// </summary>
    static readonly Dictionary<string, Action<int>> deeds = new()
    {
        ["fitnessfreak"]     = _ => Her.AddGymCompleteTimes(),
        ["hair_master"]      = _ => Her.SetHairMasterAchievements(),
        ["fashionista"]      = number => Her.SetFashionDesignerAchievements($"dress {number}", clothes: 84),
        ["makeovermagician"] = number => Her.SetMakeUpAchievements($"Cheek_{number}"),
        ["choreographystar"] = number => Her.SetDanceMovesAchievements($"move {number}"),
    };

    /// <summary>
    /// Names come in the order of the configuration, not in the order in which they were won, and
    /// without the prefix "achievement_".
    /// </summary>
    static string Achieved() => string.Join(' ', Get<AchievementsConfigModel>().GetAllConfigs().Where(row => QVPSocial.ProgressOf(row.achievementId) >= 100).Select(row => row.name["achievement_".Length..]));

    [Theory]
    [InlineData("fitnessfreak", 2, 5, 20)]
    [InlineData("hair_master", 2, 8, 16)]
    [InlineData("fashionista", 10, 50, 84)]
    [InlineData("makeovermagician", 10, 30, 80)]
    [InlineData("choreographystar", 3, 8, 14)]
    public void Each_star_comes_with_its_number(string name, params int[] numbers)
    {
        var (when, now) = (new List<(int, string)>(), 0);
        // The handler reads now at the moment of the event, so each star is listed with the count
        // that brought it.
        QVPSocial.Achieved += id => when.Add((now, id));
        // Inside the loop now runs from 1 to five past the last number, for example 1 to 25 for
        // the gym. The extra rounds show that nothing more is awarded.
        while (now++ < numbers[^1] + 5)
        {
            deeds[name](now);
            // The same thing again is no other thing; another visit is one.
            if (name is not ("fitnessfreak" or "hair_master")) deeds[name](now);
        }
        Assert.Equal([(numbers[0], $"starleap.{name}_i"), (numbers[1], $"starleap.{name}_ii"), (numbers[2], $"starleap.{name}_iii")], when);
    }

    /// <summary>Also by who has won nothing at the beach.</summary>
    [Theory]
    [InlineData(GameRoleID.Ava)]
    [InlineData(GameRoleID.Mary)]
    [InlineData(GameRoleID.Judi)]
    [InlineData(GameRoleID.Cate)]
    public void Every_star_can_be_won_with_what_there_is(GameRoleID girl)
    {
        var (live, makeup) = (Get<GameXKRStateModel>(), Get<IVimoMakeupData>());
        var wardrobe = Get<VimoAssetControl>().ConfigHolder!.GetRoleHolder(girl.ToString())!.DressHolder!.GetSceneHolder(VimoDressupData.SceneName);
        // Only items the game would show to this girl are put on, so a star whose number is beyond
        // them would be missing at the end.
        foreach (var item in VimoDressupData.Tabs.SelectMany(tab => VimoDressupUIControl.GetItemList(wardrobe, tab.CategoryID)).Where(item => live.CanShowItem(item.id)))
            Her.SetFashionDesignerAchievements(item.id, GameDressupSceneManage.ForEverybody(wardrobe));
        foreach (var item in makeup.GetCategoryList().SelectMany(tab => makeup.GetItemList(tab.Category)!).Where(item => live.CanShowItem(item.ID)))
            Her.SetMakeUpAchievements($"{item.Category}_{item.m_Index}");
        foreach (var move in Apparatus.All.SelectMany(apparatus => apparatus.Moves)) Her.SetDanceMovesAchievements(move.m_IconPath);
        // Twenty visits are enough for the highest numbers of both, 20 for the gym and 16 for
        // hair.
        for (var visit = 0; visit < 20; visit++)
        {
            Her.AddGymCompleteTimes();
            Her.SetHairMasterAchievements();
        }
        // One place from each of the three leagues.
        foreach (var place in (int[])[80, 60, 20]) Her.SetLeagueAchievements(place);
        Assert.Equal(AchievementKind.All.SelectMany(kind => kind.Steps).Order(), Achieved().Split(' ').Order());
    }

    /// <summary>She has worn more than is asked for by now, and puts on what she knows.</summary>
    [Fact]
    public void A_star_that_asks_for_less_than_before_comes_at_the_next_tap()
    {
        // The 89 dresses go straight into the record, past the method that awards stars. "dress 7"
        // is already among them, yet the call still compares the whole count, and 89 is enough for
        // all three stars.
        Get<GameCenterRecordModel>().FashionDesignerAchievementsList.AddRange(Enumerable.Range(1, 89).Select(number => $"dress {number}"));
        deeds["fashionista"](7);
        Assert.Equal("fashionista_i fashionista_ii fashionista_iii", Achieved());
    }

    [Theory]
    [InlineData("-1 81 200", "")]
    [InlineData("0", "super_star")]
    [InlineData("20 5", "super_star")]
    [InlineData("21", "shooting_star")]
    [InlineData("60 61", "risingstar shooting_star")]
    [InlineData("80", "risingstar")]
    public void Her_place_among_the_popular_counts_once_in_each_league(string places, string achieved)
    {
        // Places 0 to 20 bring super_star, 21 to 60 shooting_star and 61 to 80 risingstar; -1, 81
        // and 200 bring nothing. A second place in the same league adds nothing.
        foreach (var place in places.Split(' ')) Her.SetLeagueAchievements(int.Parse(place));
        Assert.Equal(achieved, Achieved());
    }

    [Fact]
    public void What_was_achieved_is_known_after_a_restart_and_the_best_score_stays()
    {
        Her.AddGymCompleteTimes();
        Her.SendLeaderBoard(500);
        Her.SendLeaderBoard(300);
        Restart();
        // The first star needs two visits, one before the restart and one after, so it appears
        // only if the count was saved.
        Her.AddGymCompleteTimes();
        Assert.Equal("fitnessfreak_i", Achieved());
        Assert.Equal(500, QVPSocial.ScoreOf(Get<LeaderboardConfigModel>().GetLeaderboardId("leaderboard_flipora")));
        // This call leaves the achievements as they were.
        VimoGcGpgsService.instance.SetAchievementProgressByName("Achievement_fitnessfreak_iii", 100);
        Assert.Equal("fitnessfreak_i", Achieved());
    }

    /// <summary>Whoever climbs quickly is never seen in the lower leagues.</summary>
    [Fact]
    public void Her_highest_star_brings_those_below_it()
    {
        Her.SetLeagueAchievements(1);
        VimoMainController.ShowPopup(nameof(AchievementsPopup));
        Steps(3);
        // Place 1 wins only the highest league, but the popup shows three stars. Only visible
        // images with the star's sprite are counted.
        var stars = Scenes.FindPart<AchievementsPopup>()!.m_Content.Subtree(inactive: false).Count(thing => thing.Get<Image>() is { Sprite: { } sprite } && sprite == Resources.Load<Sprite>("UI/star"));
        Assert.Equal(3, stars);
    }

    [Theory]
    [InlineData(500, 300, "500")]
    [InlineData(500, 1230, "1,230")]
    public void Her_medals_know_of_all_her_fans(int told, int now, string shown)
    {
        Her.SendLeaderBoard(told);
        // The popup shows the larger of the reported score and the present fans, with a comma for
        // thousands: 500 and 1230 give "1,230".
        Get<GameRecordStateModel>().CharacterFans = now;
        VimoMainController.ShowPopup(nameof(AchievementsPopup));
        Steps(3);
        Assert.Equal(shown, Scenes.FindPart<AchievementsPopup>()!.Fans.Content);
    }

    /// <summary>One after the other, and never over a popup.</summary>
    [Fact]
    public void Notes_wait_for_each_other_and_for_popups()
    {
        // Looks through all roots, since a note needn't belong to the active scene, and counts
        // only visible ones with a canvas of their own.
        static int Notes() => Scenes.AllRoots().SelectMany(root => root.Subtree(inactive: false)).Count(thing => thing.Name == "AchievementNote" && thing.Get<Canvas>() != null);
        var popup = VimoMainController.ShowPopup("GamePopups/SettingsModal");
        // Two rounds reach the first number of both kinds, which is 2, so two notes are waiting.
        for (var i = 0; i < 2; i++)
        {
            Her.AddGymCompleteTimes();
            Her.SetHairMasterAchievements();
        }
        Seconds(1);
        Assert.Equal(0, Notes());
        // Closing the popup lets the first note out. The second follows when that one has gone, so
        // there is one at 2 seconds, one at 6 and none at 10.
        popup.AppModalView!.Get<VimoGenericPopupBase>()!.CloseBtnClick();
        Seconds(2);
        Assert.Equal(1, Notes());
        Seconds(4);
        Assert.Equal(1, Notes());
        Seconds(4);
        Assert.Equal(0, Notes());
        Assert.Empty(Errors);
    }
}
