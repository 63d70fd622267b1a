global using VimoOptionalLanguage = Game.VimoOptionalProperty<Game.VimoLanguage>;

using Quorvel;

namespace Game;

/// The saved game holds these names.
public enum VimoLanguage { English, ChineseSimplified, Japanese, Korean, ChineseTraditional, Russia, French, Italien, German, Spanish, Portuguese }

/// The language that she has chosen, or else that of her computer.
public static class VimoLanguageSetting
{
    public const string SAVEKEY = "VimoLanguageSetting_SAVEKEY";

    /// What computers call it, the name in the table of texts, and the letters that it is written with.
    static readonly (VimoLanguage Language, string[] Locales, string Name, string Script)[] all =
    [
        (VimoLanguage.English,            [],                        "language_en",      "latin"),
        (VimoLanguage.ChineseSimplified,  ["zh_CN", "zh_Hans"],      "language_zh_hans", "chinese_simplified"),
        (VimoLanguage.Japanese,           ["ja"],                    "language_ja",      "japanese"),
        (VimoLanguage.Korean,             ["ko"],                    "language_ko",      "korean"),
        (VimoLanguage.ChineseTraditional, ["zh_TW", "zh_HK", "zh_Hant"], "language_zh_hant", "chinese_traditional"),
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

    public static VimoLanguage GetDeviceLanguage() => LanguageOf(ComputerLanguage.Ask());

    public static VimoLanguage LanguageOf(string locale) =>
        Array.Find(all, row => row.Locales.Any(start => locale.Replace('-', '_').StartsWith(start, StringComparison.OrdinalIgnoreCase))).Language;

    /// Once. Only a choice is remembered, so that the game follows the computer when that changes.
    public static void LoadLanguage()
    {
        if (loaded) return;
        Apply(Enum.TryParse<VimoLanguage>(Preferences.GetText(SAVEKEY), out var chosen) && Enum.IsDefined(chosen) ? chosen : GetDeviceLanguage());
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
