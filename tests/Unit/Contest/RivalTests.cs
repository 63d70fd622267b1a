/*
 * Checks the rivals: how their list is made, saved and filled up, which flags they carry, and whom
 * the player meets. The list lies in GameVideoRecordModel as JSON texts, and Rivals turns a number
 * into one of them. Many tests set the seed of Chance and empty the list first, so that each round
 * draws new rivals but can be repeated. Podiums draws the opponents that the two podium tests
 * compare with the leaderboard.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class RivalTests : GameTest
{
    static GameVideoRecordModel Kept => Get<GameVideoRecordModel>();

    [Fact]
    public void A_saved_game_keeps_its_rivals_and_a_short_list_is_filled_up()
    {
        // Asked for before the list is read, so that the rivals are there by then. The JSON text
        // makes it possible to compare her after the restart.
        var third = RecordJson.To(Get<Rivals>().Of(3));
        var all = Kept.RankVideoList.ToList();
        Assert.Equal(120, all.Count);
        Assert.All(all.Select(RecordJson.From<GameVideoData>), rival =>
        {
            Assert.NotEqual(ContestType.Vault, rival.ContestType);
            Assert.NotEqual("", rival.countryFlagImage);
            // With nullable counts a rival without data fails the comparison instead of throwing.
            Assert.Equal<(int?, int?)>((5, 10), (rival.m_CurCharacterData?.m_CurPlayerDressData?.Count, rival.m_CurCharacterData?.m_CurPlayerMakeupData?.Count));
        });

        Restart();
        Assert.Equal(third, RecordJson.To(Get<Rivals>().Of(3)));
        Assert.Equal(all, Kept.RankVideoList);

        // Only ten are left. The next request after the restart must bring the number back to 120
        // and leave those ten in front.
        Kept.RankVideoList = all[..10];
        Restart();
        Get<Rivals>().Of(0);
        Assert.Equal((120, true), (Kept.RankVideoList.Count, Kept.RankVideoList.Take(10).SequenceEqual(all.Take(10))));
    }

    /// <summary>Where nearly everybody is dark, nobody is fair. The famous flags are those of the best, and one is left for the player's own.</summary>
    [Fact]
    public void Flags_come_by_chance_and_suit_whoever_wears_them()
    {
        for (var seed = 0; seed < 20; seed++)
        {
            Chance.Seed(seed);
            // Emptied after seeding, so that the 120 requests below get rivals drawn from this
            // seed.
            Kept.RankVideoList = [];
            Assert.DoesNotContain(Enumerable.Range(0, 120).Select(Get<Rivals>().Of), rival => Countrywomen.HaveDarkSkin(rival.countryFlagImage) && SkinOf(rival) < 4);
            Assert.Single(FlagsLeft());
        }
    }

    /// <summary>Her country, and which one joins the famous ones.</summary>
    [Theory]
    [InlineData("ng", "ng")]
    [InlineData("kr", "kr")]
    [InlineData("ve", "ve")]
    [InlineData("us", "il")]
    public void One_of_the_best_comes_from_the_country_that_the_player_chooses_first(string own, string joins)
    {
        for (var seed = 0; seed < 10; seed++)
        {
            Chance.Seed(seed);
            (Kept.RankVideoList, Get<GameCountryScoreStateModel>().CountryDataList, Get<GameRecordStateModel>().CountryIconName) = ([], [], "");
            // The rivals are met before a country is chosen, so the choice has to change a list
            // that already exists.
            Get<Rivals>().Meet();
            Choose(own);
            Assert.Equal(["Flags/" + joins], FlagsLeft());
            Assert.DoesNotContain(Enumerable.Range(0, 15).Select(Get<Rivals>().Of), rival => rival.countryFlagImage == "Flags/ng" && SkinOf(rival) < 5);

            // Only the first choice counts: a second country leaves the list as it is.
            var before = Kept.RankVideoList.ToList();
            Choose("mt");
            Assert.Equal(before, Kept.RankVideoList);
        }

        static void Choose(string code)
        {
            Get<GameRecordStateModel>().CountryIconName = "Flags/" + code;
            Get<ILeaderboards>().OnCountryChosen();
        }
    }

    static int SkinOf(GameVideoData rival) => rival.m_CurCharacterData!.m_CurRoleData!.skincolor;

    /// <summary>The flags of the best 15 without the famous ones.</summary>
    static List<string> FlagsLeft()
    {
        var famous = CountryJsonData.Famous.ToList();
        // Remove takes one entry out of the copy for each match, so a famous flag carried twice
        // shows up here the second time. One flag left of 15 means that 14 matched.
        return [.. Enumerable.Range(0, 15).Select(Get<Rivals>().FlagOf).Where(flag => !famous.Remove(flag))];
    }

    const string HerFlag = "Flags/fr";

    /// <summary>Her contests so far, her best mark before, and today's: the first contest, the next one, and later ones. On the podium hang three
    /// flags.</summary>
    [Theory]
    [InlineData( 0,    0, 7.6f)]
    [InlineData( 1, 7.6f, 7.88f)]
    [InlineData( 7, 8.1f, 8.3f)]
    [InlineData(25, 9.2f, 9.2f)]
    public void Nobody_whom_she_meets_has_a_namesake_there_or_beside_her_on_the_board(int shows, float before, float today)
    {
        var record = Get<GameRecordStateModel>();
        var board = Get<ILeaderboards>();
        var podiums = Podiums(shows, before);
        record.PlayerLevelScore = today;
        foreach (var podium in podiums)
        {
            int[] met = [.. podium, Opponents.ForFilm(podium)];
            // Union drops those around her who are also met, so a girl isn't taken for her own
            // namesake.
            string[] names = [.. met.Union(board.RivalsAround(0)).Select(board.NameOf)];
            Assert.Equal(3, met.Distinct().Count());
            Assert.Equal(names.Distinct(), names);
            // Two rivals and the player herself: no two of the three flags may be the same.
            Assert.Equal(3, podium.Select(Get<Rivals>().FlagOf).Append(HerFlag).Distinct().Count());
        }
    }

    /// <summary>The same, up to those who are nearly the first of all.</summary>
    [Theory]
    [InlineData( 0,     0, 7.6f)]
    [InlineData( 1,  7.6f, 7.88f)]
    [InlineData( 7,  8.1f, 8.3f)]
    [InlineData(33,  9.7f, 9.81f)]
    [InlineData(50, 9.92f, 9.92f)]
    public void Who_stands_highest_beside_her_is_above_her_on_the_board_too_and_the_other_one_below(int shows, float before, float today)
    {
        var podiums = Podiums(shows, before);
        // Set only after the podiums are drawn, as in a contest, where the opponents are chosen by
        // her earlier best.
        Get<GameRecordStateModel>().PlayerLevelScore = today;
        var board = Get<ILeaderboards>();
        board.OnContest();
        int PlaceOf(int rival) => 1 + board.Rivals.ToList().FindIndex(line => line.Number == rival);
        // The first of each pair must be strictly above her. The second may have the same number
        // as she has, since PlaceOf counts only the lines in board.Rivals.
        Assert.All(podiums, podium => Assert.True(PlaceOf(podium[0]) < board.GymnastPlace && board.GymnastPlace <= PlaceOf(podium[1])));
    }

    /// <summary>Those of a hundred contests, drawn before she competes.</summary>
    static List<int[]> Podiums(int shows, float best)
    {
        var record = Get<GameRecordStateModel>();
        (record.ShowCompleteTimes, record.PlayerLevelScore) = (shows, best);
        var podiums = new List<int[]>();
        for (var seed = 0; seed < 100; seed++)
        {
            // Seeds 0 to 99 give a hundred draws that are the same in each run.
            Chance.Seed(seed);
            podiums.Add(Opponents.ForPodium(HerFlag));
        }
        return podiums;
    }

    /// <summary>The board, the podium and a film show the same girl; only what she does is new.</summary>
    [Fact]
    public void A_rival_looks_the_same_in_her_film()
    {
        var rivals = Get<Rivals>();
        string LooksOf(GameVideoData who)
        {
            var girl = NewGirl();
            rivals.Dress(girl, who);
            // Her height scale and all her dress ids in one text, so that one comparison covers
            // both.
            return $"{girl.Object.LocalScale.Y} {string.Join(' ', girl.Dress.GetAllDressIds())}";
        }
        for (var number = 0; number < 12; number++)
        {
            var film = rivals.Film(number, ContestType.Vault);
            Assert.Equal(LooksOf(rivals.Of(number)), LooksOf(film));
            Assert.Equal((ContestType.Vault, rivals.FlagOf(number)), (film.ContestType, film.countryFlagImage));
        }
    }

    /// <summary>Her other computer may have met others.</summary>
    [Fact]
    public void Who_comes_with_another_saved_game_is_seen_at_once()
    {
        var rivals = Get<Rivals>();
        // Asked for once before the list is exchanged, so that anything remembered from the old
        // list would show up in the flag below.
        rivals.Of(1);
        Kept.RankVideoList = [.. Kept.RankVideoList.Select(_ => RecordJson.To(new GameVideoData { countryFlagImage = "Flags/fr" }))];
        Assert.Equal("Flags/fr", rivals.FlagOf(1));
    }
}
