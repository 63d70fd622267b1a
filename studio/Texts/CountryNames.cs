using System.Text.Json;
using Studio.Flags;
using Studio.Letters;

namespace Studio.Texts;

/// What the countries are called in the game's languages, from the common table of such names. English ones are our own.
static class CountryNames
{
    static readonly NpmPackage table = new("cldr-localenames-full", "48.2.0");

    /// In the order of the game's languages, without English.
    static readonly string[] columns = ["zh-Hans", "ja", "ko", "zh-Hant", "ru", "fr", "it", "de", "es", "pt"];

    /// Where the table's name is longer than a line on the leaderboard, or there are two to choose from.
    static readonly Dictionary<(string Language, string Code), string> ours = new()
    {
        [("ja", "VC")] = "セントビンセント",
        [("ru", "CF")] = "ЦАР",
        [("ru", "FM")] = "Микронезия",
        [("fr", "US")] = "États-Unis",
    };

    public static string Licence => File.ReadAllText(table.Find("LICENSE"));

    /// The key is txt_country_ and the country's code, as its flag is called.
    public static IEnumerable<(string Key, string[] Texts)> Read()
    {
        var languages = columns.Select(Names).ToArray();
        return GameFlags.Countries.Select(country => ($"txt_country_{country.Code}", (string[])[country.Name, .. languages.Select(names => names(country.Code.ToUpperInvariant()))]));
    }

    static Func<string, string> Names(string language)
    {
        using var file = JsonDocument.Parse(File.ReadAllBytes(table.Find($"main/{language}/territories.json")));
        var names = file.RootElement.GetProperty("main").GetProperty(language).GetProperty("localeDisplayNames").GetProperty("territories")
            .EnumerateObject().ToDictionary(name => name.Name, name => name.Value.GetString()!);
        return code => ours.GetValueOrDefault((language, code)) ?? names.GetValueOrDefault(code + "-alt-short") ?? (code is "CD" or "CG" ? names.GetValueOrDefault(code + "-alt-variant") : null) ?? names[code];
    }
}
