/*
 * Checks the board of countries, which CountryScoreData fills and changes and
 * GameCountryScoreStateModel keeps. Her own country has no line on it, and its points are counted
 * apart. The tests choose her country first, then let contests or hours of absence hand out
 * points, and compare the sum of all lines before and after.
 */
using Game;
using Tests.Ui;

namespace Tests.Rankings;

public sealed class CountryBoardTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();
    static GameCountryScoreStateModel Board => Get<GameCountryScoreStateModel>();
    /// <summary>
    /// Leaves out her own country, as it has no line.
    /// </summary>
    static int Sum => Board.CountryDataList.Sum(country => country.score);

    /// <summary>
    /// The icon must be set before Init, which leaves that country out of the list.
    /// </summary>
    void Choose(string icon)
    {
        Record.CountryIconName = icon;
        CountryScoreData.Instance.Init();
    }

    /// <summary>The country she has chosen, and who then begins at the top and right after the famous ones.</summary>
    [Theory]
    [InlineData("Flags/us", "Flags/ru", "Flags/af")]
    [InlineData("Flags/ua", "Flags/us", "Flags/al")]
    [InlineData("Flags/hk", "Flags/us", "Flags/al")]
    public void All_countries_but_hers_have_a_line(string own, string first, string afterFamous)
    {
        Choose(own);
        var icons = Board.CountryDataList.Select(country => country.countrySimpleName).ToList();
        Assert.Equal((193, 193), (icons.Count, icons.Distinct().Count()));
        Assert.DoesNotContain(own, icons);
        Assert.Equal(first, icons[0]);
        // Counted from zero, so the twelfth to the fourteenth line.
        Assert.True(icons.IndexOf(afterFamous) is >= 11 and <= 13);
        Assert.Equal(RankData.Instance.GameCountryScores, Board.CountryDataList.Select(country => country.score));

        CountryScoreData.Instance.CheckLevel();
        Assert.Equal(9, CountryScoreData.Instance.curCountryIndex);
        Board.AddCountryData(first, 3);
        Choose("Flags/fr");
        // The 3 points added above are part of the 366: choosing another country doesn't reset the
        // board.
        Assert.Equal(366, Board.GetCountryData(first)!.score);
        Assert.Null(Board.GetCountryData("Flags/nowhere"));
    }

    [Fact]
    public void After_a_contest_the_others_win_points_too_but_not_those_of_the_podium()
    {
        Choose("Flags/ua");
        for (var seed = 0; seed < 30; seed++)
        {
            Chance.Seed(seed);
            // Taken anew for each seed, as the points of the earlier rounds stay on the board.
            var (sum, usa, brazil) = (Sum, Board.GetCountryData("Flags/us")!.score, Board.GetCountryData("Flags/br")!.score);
            // The podium is given by the names shown, not by the icons.
            CountryScoreData.Instance.DynamicCountryData(["USA", "Brazil"]);
            Assert.Equal((sum + 36, usa, brazil), (Sum, Board.GetCountryData("Flags/us")!.score, Board.GetCountryData("Flags/br")!.score));
            // Sorting keeps equals in their order, so this holds exactly when the list already
            // descends.
            Assert.Equal(Board.CountryDataList.OrderByDescending(country => country.score), Board.CountryDataList);
        }
        // With nobody left to win them, it ends all the same.
        CountryScoreData.Instance.DynamicCountryData([.. Board.CountryDataList.Select(country => country.countryName)]);
    }

    /// <summary>A rival may come from a country that has no line.</summary>
    [Fact]
    public void Whoever_stands_on_the_podium_wins_points_for_her_country()
    {
        Choose("Flags/ua");
        var boards = Get<ILeaderboards>();
        var (before, sum) = (Board.GetCountryData("Flags/br")!.score, Sum);
        Assert.Equal(("Brazil", before + 2), boards.AddCountryPoints("Flags/br", 2) is var line ? (line.countryName, line.score) : default);
        Assert.Equal(("Ukraine", 3), boards.AddCountryPoints("Flags/ua", 3) is var own ? (own.countryName, own.score) : default);
        // Only Brazil's 2 points reach the lines; Ukraine's 3 are returned but not listed.
        Assert.Equal(sum + 2, Sum);
    }

    [Theory]
    [InlineData(3.9, 0)]
    [InlineData(4.1, 36)]
    [InlineData(-100_000, 36)]
    public void They_win_points_while_the_game_is_away_for_hours(double hours, int points)
    {
        Choose("Flags/ua");
        var before = Sum;
        // Negative hours put the time far into the future, as after a changed clock; that must not
        // stop the points for good.
        Record.ChangeRankCountryTime = DateTime.Now.AddHours(-hours);
        Restart();
        _ = CountryScoreData.Instance;
        Assert.Equal(before + points, Sum);
        // The first start has renewed the time, so a second one right after it gives nothing more.
        Restart();
        _ = CountryScoreData.Instance;
        Assert.Equal(before + points, Sum);
    }
}
