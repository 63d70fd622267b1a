/*
 * Checks how texts are read, chosen and shown in the languages of the game. The first tests load
 * small tables of their own into VimoLocalization; others go through the real texts, the locale
 * names of a computer, and numbers and names. The language is static, so tests that choose one by
 * VimoLanguageSetting put English back at the end.
 */
using Game;

namespace Tests.Ui;

public sealed class LanguageTests : GameTest
{
    /// <summary>
    /// Holds the awkward cases of such a table: a short row, commas, quotes and a line break inside
    /// quotes, a row without a key, an empty line and empty cells. Four quotes enclose it because
    /// three in a row occur inside.
    /// </summary>
    const string Table = """"
        KEY,language_en,language_fr,language_de
        txt_a,Hello,Bonjour,Hallo
        txt_a Mobile,Hi,Salut,
        txt_b,Only
        txt_c,"One, ""two""",,"Eins
        zwei"
        txt_d,First\nsecond,,Erst
        ,nobody
        txt_e,{0} of {1},{0} sur {1},{2}

        txt_f,"","",

        """";

    /// <summary>
    /// An empty or missing cell falls back to English, and an empty English one to the key itself.
    /// The "Mobile" row wins over the plain one even then: in German txt_a is "Hi" from that row's
    /// English, not "Hallo". The header is found like any other row.
    /// </summary>
    [Theory]
    [InlineData("language_fr", "KEY", "language_fr")]
    [InlineData("language_fr", "txt_a", "Salut")]
    [InlineData("language_de", "txt_a", "Hi")]
    [InlineData("language_fr", "txt_b", "Only")]
    [InlineData("language_fr", "txt_c", "One, \"two\"")]
    [InlineData("language_de", "txt_c", "Eins\nzwei")]
    [InlineData("language_en", "txt_d", "First\nsecond")]
    [InlineData("language_en", "txt_f", "txt_f")]
    [InlineData("language_en", "txt_x", "txt_x")]
    [InlineData("language_xx", "txt_d", "First\nsecond")]
    public void A_text_is_said_in_her_language_or_else_in_English(string language, string key, string text)
    {
        // Both kinds of line ends must give the same texts, also for the line break inside the
        // quotes.
        foreach (var lines in new[] { Table, Table.Replace("\n", "\r\n") })
        {
            Assert.True(VimoLocalization.LoadCSV(lines));
            VimoLocalization.SetLanguage(language);
            Assert.Equal(text, GameLocalization.Get(key));
        }
    }

    [Fact]
    public void Gaps_are_filled_and_a_broken_text_is_shown_as_it_is()
    {
        VimoLocalization.LoadCSV(Table);
        VimoLocalization.SetLanguage("language_fr");
        Assert.Equal("3 sur 5", GameLocalization.Format("txt_e", 3, 5));
        VimoLocalization.SetLanguage("language_de");
        // The text asks for a third value and gets two, so it comes back unfilled instead of
        // failing.
        Assert.Equal("{2}", GameLocalization.Format("txt_e", 3, 5));
    }

    [Fact]
    public void A_file_of_one_language_serves_when_there_is_no_table()
    {
        // The first "=" divides key from text and later ones belong to the text; spaces around it
        // are dropped and \n becomes a line break. An empty text counts as missing, so its key is
        // returned.
        VimoLocalization.LoadList("language_fr", "// greetings\ntxt_a = Bon=jour\\nmonde\ntxt_b =\nnothing\n");
        Assert.Equal(("Bon=jour\nmonde", "txt_b", "nothing"), (VimoLocalization.Get("txt_a"), VimoLocalization.Get("txt_b"), VimoLocalization.Get("nothing")));
        Assert.False(VimoLocalization.Exists("txt_b"));
    }

    /// <summary>Who adds a text and forgets to bake its letters learns it here.</summary>
    [Fact]
    public void Every_text_of_the_game_can_be_drawn()
    {
        var missing = new SortedSet<string>();
        foreach (var language in Enum.GetValues<VimoLanguage>())
        {
            // The letters go with the language, so it has to be set before they are asked.
            VimoLanguageSetting.SetLanguage(language);
            // Runes and not chars, so that a sign made of two chars is looked up as one. A line
            // break needs no letter.
            foreach (var sign in VimoLocalization.Keys.SelectMany(key => VimoLocalization.Get(key).EnumerateRunes()).Distinct())
                if (sign.Value != '\n' && !Text.Letters.Knows(sign.Value)) missing.Add($"{sign} ({language})");
        }
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
        Assert.True(missing.Count == 0, $"'studio/make texts' was forgotten: no letters for {string.Join(", ", missing)}");
    }

    /// <summary>
    /// The whole language code counts: "kok" is not Korean. For Chinese the script decides before
    /// the region, so zh-Hans-HK is simplified though zh_HK is traditional. What the game does not
    /// speak becomes English.
    /// </summary>
    [Theory]
    [InlineData("fr_FR.UTF-8", VimoLanguage.French)]
    [InlineData("zh_CN.UTF-8", VimoLanguage.ChineseSimplified)]
    [InlineData("zh-Hant-TW", VimoLanguage.ChineseTraditional)]
    [InlineData("zh_HK", VimoLanguage.ChineseTraditional)]
    [InlineData("zh_SG", VimoLanguage.ChineseSimplified)]
    [InlineData("zh-Hans-HK", VimoLanguage.ChineseSimplified)]
    [InlineData("kok_IN", VimoLanguage.English)]
    [InlineData("pt_BR", VimoLanguage.Portuguese)]
    [InlineData("ko", VimoLanguage.Korean)]
    [InlineData("C.UTF-8", VimoLanguage.English)]
    [InlineData("nl_NL", VimoLanguage.English)]
    [InlineData("", VimoLanguage.English)]
    public void The_game_speaks_the_computers_language(string locale, VimoLanguage language) => Assert.Equal(language, VimoLanguageSetting.LanguageOf(locale));

    /// <summary>
    /// LANGUAGE comes first and is a list: in "ca:es" the first is not spoken, so it is Spanish. If
    /// it is empty or missing, LC_ALL and LC_MESSAGES go before LANG.
    /// </summary>
    [Theory]
    [InlineData("LANG=en_US.UTF-8 LANGUAGE=de", VimoLanguage.German)]
    [InlineData("LANG=de_DE.UTF-8 LANGUAGE=en_GB:de", VimoLanguage.English)]
    [InlineData("LANG=ca_ES.UTF-8 LANGUAGE=ca:es", VimoLanguage.Spanish)]
    [InlineData("LANG=en_US.UTF-8 LC_MESSAGES=fr_FR.UTF-8 LANGUAGE=", VimoLanguage.French)]
    [InlineData("LANG=it_IT LC_ALL=ja_JP.UTF-8", VimoLanguage.Japanese)]
    public void The_familys_languages_are_asked_in_their_order(string variables, VimoLanguage language)
    {
        var set = variables.Split(' ').Select(one => one.Split('=')).ToDictionary(one => one[0], one => one[1]);
        // The dictionary takes the place of the environment and gives null for a variable that is
        // not set.
        Assert.Equal(language, VimoLanguageSetting.LanguageOf(ComputerLanguage.Read(set.GetValueOrDefault)));
    }

    [Theory]
    [InlineData(VimoLanguage.English, "12,345", "9.50", "Sarina")]
    [InlineData(VimoLanguage.German, "12.345", "9,50", "Sarina")]
    [InlineData(VimoLanguage.Russia, "12\u00A0345", "9,50", "Сарина")]
    public void Numbers_and_names_are_written_as_her_language_does(VimoLanguage language, string fans, string mark, string rival)
    {
        VimoLanguageSetting.SetLanguage(language);
        // "Wuschel" is no name with a spelling of its own and must stay the same in all three
        // languages.
        Assert.Equal((fans, mark, rival, "Wuschel"), (Kit.Amount(12345), Kit.Mark(9.5f), GirlNames.Spoken("Sarine"), GirlNames.Spoken("Wuschel")));
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
    }

    [Fact]
    public void All_words_on_the_screen_follow_a_choice_which_is_remembered()
    {
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
        var words = Kit.Words("txt_settings").Enter(Ui);
        // Is no key of the table, so a change of language must leave it alone.
        var plain = Kit.Words("12 480").Enter(Ui);
        Assert.Equal("Settings", words.Get<Text>()!.Content);
        var updates = 0;
        Get<VimoLanguageUpdateSingal>().AddListener(() => updates++);
        Get<VimoLanguageSetSingal>().Dispatch(VimoLanguage.Russia);
        // Choosing the same language again must not send another update; the count stays at 1.
        Get<VimoLanguageSetSingal>().Dispatch(VimoLanguage.Russia);
        Assert.Equal(("Настройки", "12 480", 1), (words.Get<Text>()!.Content, plain.Get<Text>()!.Content, updates));
        Assert.Equal("cyrillic", Text.Letters.Script);
        Assert.Equal("Russia", Preferences.GetText(VimoLanguageSetting.SAVEKEY));
        // The new start has to read Russian back from the preferences.
        Restart();
        Assert.Equal(VimoLanguage.Russia, VimoLanguageSetting.Language);
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
    }
}
