global using VimoOptionalLanguage = Quorvel.VimoOptionalProperty<Game.VimoLanguage>;


namespace Game;

/// <summary>The languages that the game speaks. The saved game holds these names.</summary>
public enum VimoLanguage { English, ChineseSimplified, Japanese, Korean, ChineseTraditional, Russia, French, Italien, German, Spanish, Portuguese }

/// <summary>The language that she has chosen, or else that of her computer.</summary>
public static class VimoLanguageSetting
{
    public const string SAVEKEY = "VimoLanguageSetting_SAVEKEY";

    /// <summary>What computers call it, the name in the table of texts, and the letters that it is written with. The first row that
    /// fits counts: Chinese without a word about its letters is simplified.</summary>
    static readonly (VimoLanguage Language, string[] Locales, string Name, string Script)[] all =
    [
        (VimoLanguage.English,            ["en"],                    "language_en",      "latin"),
        (VimoLanguage.Japanese,           ["ja"],                    "language_ja",      "japanese"),
        (VimoLanguage.Korean,             ["ko"],                    "language_ko",      "korean"),
        (VimoLanguage.ChineseTraditional, ["zh_Hant", "zh_TW", "zh_HK", "zh_MO", "yue"], "language_zh_hant", "chinese_traditional"),
        (VimoLanguage.ChineseSimplified,  ["zh"],                    "language_zh_hans", "chinese_simplified"),
        (VimoLanguage.Russia,             ["ru"],                    "language_ru",      "cyrillic"),
        (VimoLanguage.French,             ["fr"],                    "language_fr",      "latin"),
        (VimoLanguage.Italien,            ["it"],                    "language_it",      "latin"),
        (VimoLanguage.German,             ["de"],                    "language_de",      "latin"),
        (VimoLanguage.Spanish,            ["es"],                    "language_es",      "latin"),
        (VimoLanguage.Portuguese,         ["pt"],                    "language_pt",      "latin"),
    ];

    static bool loaded;

    static VimoLanguageSetting() => Stage.Emptied += () => (loaded, Language) = (false, VimoLanguage.English);

    public static VimoLanguage Language { get; private set; }

    public static string GetLanguageName(VimoLanguage language) => Array.Find(all, row => row.Language == language).Name ?? all[0].Name;

    public static VimoLanguage GetDeviceLanguage() => LanguageOf(ComputerLanguage.GetCurrentLanguage());

    /// <summary>The first of the family's languages that the game speaks, or else English.</summary>
    public static VimoLanguage LanguageOf(params IEnumerable<string> locales) =>
        locales.SelectMany(locale => all.Where(row => row.Locales.Any(name => Begins(locale, name)))).FirstOrDefault().Language;

    /// <summary>Whether a locale begins with this name, in whole words: Konkani, "kok", isn't Korean.</summary>
    static bool Begins(string locale, string name) => $"{string.Join('_', locale.Split('-', '.', '@'))}_".StartsWith(name + "_", StringComparison.OrdinalIgnoreCase);

    /// <summary>Sets the language when the game starts. Only a choice is remembered, so that the game follows the computer when that
    /// changes.</summary>
    public static void LoadLanguage()
    {
        if (loaded) return;
        Apply(Enum.TryParse<VimoLanguage>(QVPlayerPrefs.GetValue(SAVEKEY, ""), out var chosen) && Enum.IsDefined(chosen) ? chosen : GetDeviceLanguage());
        loaded = VimoLocalization.IsDictionaryLoaded;
    }

    public static void SetLanguage(VimoLanguage language)
    {
        QVPlayerPrefs.SetValue(SAVEKEY, language.ToString());
        Apply(language);
    }

    static void Apply(VimoLanguage language)
    {
        Language = language;
        VimoLocalization.SetLanguage(GetLanguageName(language));
        Text.Letters.Script = Array.Find(all, row => row.Language == language).Script;
    }
}

public sealed class VimoLanguageSetSingal : Signal<VimoLanguage>;
public sealed class VimoLanguageUpdateSingal : Signal;

public sealed class VimoLanguageCommand(VimoLanguage languageType, VimoLanguageUpdateSingal updateSignal) : Command
{
    public override void Execute()
    {
        if (languageType == VimoLanguageSetting.Language) return;
        VimoLanguageSetting.SetLanguage(languageType);
        updateSignal.Dispatch();
    }
}
