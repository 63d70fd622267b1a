/*
 * Checks how a home country is worked out from language names and environment variables, and what
 * follows from it in the country data, the sorted list and the score board. The choice of a
 * country is played through Choose, which opens the real popup, brings the wanted line into view
 * and presses a button. Record then holds her own country and Board the others, so a change of
 * country has to move lines and scores between the two without losing or doubling one.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class CountryTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();
    static GameCountryScoreStateModel Board => Get<GameCountryScoreStateModel>();

    /// <summary>
    /// A region given by rg goes before the one in the name: "en_US@rg=uazzzz" gives ua, the first
    /// two letters of the value. The script in "zh-Hans-CN" is passed over, and where no country of
    /// two letters is found, as in "ja" or "und-001", the answer is us.
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", "at")]
    [InlineData("zh-Hans-CN", "cn")]
    [InlineData("pt-BR", "br")]
    [InlineData("sr_RS@latin", "rs")]
    [InlineData("en_US@rg=uazzzz", "ua")]
    [InlineData("en_GB@calendar=gregorian;rg=dezzzz", "de")]
    [InlineData("und-XK", "xk")]
    [InlineData("und-001", "us")]
    [InlineData("ja", "us")]
    [InlineData("C.UTF-8", "us")]
    [InlineData("", "us")]
    public void A_computer_is_at_home_in_the_country_of_its_language(string language, string country) =>
        Assert.Equal(country, GameCountryTool.RegionOf(language));

    /// <summary>Menus speak few languages, families live in many countries.</summary>
    [Theory]
    [InlineData("LANGUAGE=ru_RU LANG=ru_RU.UTF-8 LC_TIME=uk_UA.UTF-8", "ua")]
    [InlineData("LANGUAGE=ru LANG=uk_UA.UTF-8", "ua")]
    [InlineData("LANG=en_US.UTF-8 LC_ADDRESS=de_DE.UTF-8 LC_TIME=en_DK.UTF-8", "de")]
    [InlineData("LC_ALL=fr_CH.UTF-8 LC_TIME=fr_FR.UTF-8", "ch")]
    [InlineData("LC_ALL=C.UTF-8 LANGUAGE=zh_HK", "hk")]
    [InlineData("LANG=da_GL.UTF-8 LANGUAGE=da_DK", "dk")]
    [InlineData("LANG=C", "us")]
    public void Her_first_flag_is_that_of_her_home(string variables, string country)
    {
        // Variables that aren't in the line are read as null, as if they weren't set.
        var set = variables.Split(' ').Select(one => one.Split('=')).ToDictionary(one => one[0], one => one[1]);
        // What tells of her home comes before what tells of her language. LC_ADDRESS=de_DE wins
        // over LC_TIME=en_DK and LANG=en_US, and LC_ALL over LC_TIME. A value without a usable
        // country doesn't end the search: with LC_ALL=C the answer comes from LANGUAGE=zh_HK.
        Assert.Equal(country, GameCountryTool.RegionOf([.. ComputerLanguage.ReadHome(set.GetValueOrDefault), .. ComputerLanguage.Read(set.GetValueOrDefault)]));
    }

    [Fact]
    public void Countries_are_found_by_their_capital_letters()
    {
        Assert.Equal(249, ISO3166.Collection.Select(country => country.NumericCode).Distinct().Count());
        Assert.Equal(new("Germany", "DE", "DEU", 276), ISO3166.FromAlpha2("DE"));
        Assert.Null(ISO3166.FromAlpha2("de"));
    }

    [Theory]
    [InlineData("Flags/ru", "Flags/il")]
    [InlineData("Flags/gb", "Flags/gb")]
    public void The_best_come_from_famous_countries_and_one_from_hers(string own, string last)
    {
        Record.CountryIconName = own;
        CountryJsonData.Instance.InitSpecialCountry();
        var drawn = Enumerable.Range(0, 15).Select(_ => CountryJsonData.Instance.GetSpecialCountry()).ToList();
        // Fifteen draws are more than there are icons. The minus one takes away the empty string
        // that comes once the eleven are used up, and the expected last icon has to be drawn
        // exactly once, even where it is her own flag.
        Assert.Equal((11, 1), (drawn.Distinct().Count() - 1, drawn.Count(icon => icon == last)));
        Assert.Equal("", CountryJsonData.Instance.GetSpecialCountry());
    }

    [Fact]
    public void Every_language_lists_every_country_once()
    {
        foreach (var language in Enum.GetValues<VimoLanguage>())
        {
            VimoLanguageSetting.SetLanguage(language);
            // Sorted, the order has to be 0, 1, 2 and so on up to the last index, so a missing
            // country fails as well as a doubled one.
            Assert.Equal(Enumerable.Range(0, CountryJsonData.Read().Length), CountryJsonData.Instance.InOrder().Order());
        }
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
    }

    /// <summary>The first time even closing decides; later only the button does, and the two countries change places.</summary>
    [Fact]
    public void Her_choice_fills_the_board_and_a_later_one_changes_it()
    {
        Choose("fr", "Popup_Close");
        Assert.Equal((false, "France", "Flags/fr", 193), (Record.FirstChooseCountry, Record.CountryName, Record.CountryIconName, Board.CountryDataList.Count));

        var germany = Board.GetCountryData("Flags/de")!;
        // A score that is easy to know again. When she moves to Germany, France has to take over
        // this line's 777.
        germany.score = 777;
        Choose("de", "Popup_Close");
        Assert.Equal("Flags/fr", Record.CountryIconName);
        Choose("de", "SelectOk");
        Assert.Equal(("Germany", "Flags/de"), (Record.CountryName, Record.CountryIconName));
        Assert.Null(Board.GetCountryData("Flags/de"));
        Assert.Equal(("France", 777), (Board.GetCountryData("Flags/fr")!.countryName, Board.GetCountryData("Flags/fr")!.score));

        // Hong Kong has no line that Germany could take. The last country makes room, and is back when she leaves Hong Kong.
        Record.CountryScore = 320;
        // Has to be read before Hong Kong is chosen, for afterwards this country is no longer on
        // the board.
        var last = Board.CountryDataList.MinBy(country => country.score)!.countrySimpleName;
        Choose("hk", "SelectOk");
        // Germany comes back with the 320 points that were hers, and the board still has 193
        // different countries.
        Assert.Equal((320, 193), (Board.GetCountryData("Flags/de")!.score, Board.CountryDataList.DistinctBy(country => country.countrySimpleName).Count()));
        // The sort keeps the order of equal scores, so ties can't make this fail.
        Assert.Equal(Board.CountryDataList.OrderByDescending(country => country.score), Board.CountryDataList);
        Assert.Null(Board.GetCountryData(last));
        Choose("xk", "SelectOk");
        Choose("de", "SelectOk");
        Assert.Equal((193, 320), (Board.CountryDataList.DistinctBy(country => country.countrySimpleName).Count(), Board.GetCountryData(last)!.score));
        Assert.All(["hk", "xk", "de"], code => Assert.Null(Board.GetCountryData("Flags/" + code)));
    }

    static void Choose(string code, string button)
    {
        VimoMainController.ShowPopup(nameof(SelectCountryPopup));
        Seconds(1.5f);
        var list = Scenes.FindPart<SelectCountryPopup>()!.list;
        // IndexOf gives the country's index in the data, and its place in InOrder tells which line
        // of the list to follow. This has to come before the search below, which passes over
        // inactive buttons.
        list.Arrange(follow: list.Lines[CountryJsonData.Instance.InOrder().ToList().IndexOf(CountryJsonData.Instance.IndexOf("Flags/" + code)!.Value)]);
        Steps(2);
        list.Object.Find(code, inactive: false)!.Get<VimoUINormalButton>()!.OnButtonClick();
        Scenes.FindPart<SelectCountryPopup>()!.Object.Find(button)!.Get<VimoUINormalButton>()!.OnButtonClick();
        Seconds(1);
        Assert.False(VimoMainController.isPopupShowing);
    }
}
