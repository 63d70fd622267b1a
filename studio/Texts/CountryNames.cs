/*
 * Makes one table row per country: a key, the English name, then one name for each entry of
 * columns. Read loads the language tables through Names, which hands back a lookup for each, and
 * asks these for the countries of GameFlags; entries in ours go before the package's names.
 * GameTexts.Read appends the rows to its own and finds a language by its place in the row, so
 * columns must keep the order of GameTexts.Languages.
 */
using System.Text.Json;
using Studio.Flags;
using Studio.Letters;

namespace Studio.Texts;

/// <summary>What the countries are called in the game's languages, from the common table of such names. English ones are our own.</summary>
static class CountryNames
{
    static readonly NpmPackage table = new("cldr-localenames-full", "48.2.0");

    /// <summary>In the order of the game's languages, without English.</summary>
    static readonly string[] columns = ["zh-Hans", "ja", "ko", "zh-Hant", "ru", "fr", "it", "de", "es", "pt"];

    /// <summary>Where the usual name is longer than a line on the leaderboard, or nobody says it.</summary>
    static readonly Dictionary<(string Language, string Code), string> ours = new()
    {
        [("en", "RU")] = "Russia",
        [("en", "VC")] = "Saint Vincent",
        [("ja", "CF")] = "中央アフリカ",
        [("ja", "GB")] = "イギリス",
        [("ja", "KN")] = "セントクリストファー",
        [("ja", "MM")] = "ミャンマー",
        [("ja", "VC")] = "セントビンセント",
        [("ko", "AU")] = "호주",
        [("ko", "CF")] = "중앙아프리카",
        [("ko", "VC")] = "세인트빈센트",
        [("ru", "CD")] = "ДР Конго",
        [("ru", "CF")] = "ЦАР",
        [("ru", "CG")] = "Конго",
        [("ru", "DO")] = "Доминикана",
        [("ru", "FM")] = "Микронезия",
        [("ru", "GB")] = "Великобритания",
        [("ru", "KP")] = "Северная Корея",
        [("ru", "KR")] = "Южная Корея",
        [("ru", "MH")] = "Маршалловы острова",
        [("ru", "MM")] = "Мьянма",
        [("ru", "SB")] = "Соломоновы острова",
        [("ru", "SC")] = "Сейшелы",
        [("ru", "VC")] = "Сент-Винсент",
        [("ru", "ZA")] = "ЮАР",
        [("fr", "CF")] = "Centrafrique",
        [("fr", "CG")] = "Congo",
        [("fr", "GB")] = "Royaume-Uni",
        [("fr", "KN")] = "Saint-Kitts-et-Nevis",
        [("fr", "MM")] = "Birmanie",
        [("fr", "MU")] = "Île Maurice",
        [("fr", "US")] = "États-Unis",
        [("fr", "VC")] = "Saint-Vincent",
        [("it", "CD")] = "RD Congo",
        [("it", "CF")] = "Centrafrica",
        [("it", "CG")] = "Congo",
        [("it", "GB")] = "Regno Unito",
        [("it", "MM")] = "Birmania",
        [("it", "US")] = "Stati Uniti",
        [("de", "AE")] = "Arabische Emirate",
        [("de", "BN")] = "Brunei",
        [("de", "CD")] = "DR Kongo",
        [("de", "CF")] = "Zentralafrika",
        [("de", "CG")] = "Kongo",
        [("de", "CI")] = "Elfenbeinküste",
        [("de", "GB")] = "Großbritannien",
        [("de", "MD")] = "Moldau",
        [("de", "VC")] = "St. Vincent",
        [("es", "AE")] = "Emiratos Árabes",
        [("es", "CD")] = "RD Congo",
        [("es", "CF")] = "Centroáfrica",
        [("es", "CG")] = "Congo",
        [("es", "CI")] = "Costa de Marfil",
        [("es", "GB")] = "Reino Unido",
        [("es", "MM")] = "Birmania",
        [("es", "TL")] = "Timor Oriental",
        [("es", "VC")] = "San Vicente",
        [("es", "US")] = "Estados Unidos",
        [("pt", "AE")] = "Emirados Árabes",
        [("pt", "CD")] = "RD Congo",
        [("pt", "MM")] = "Mianmar",
        [("pt", "US")] = "Estados Unidos",
    };

    public static string Licence => File.ReadAllText(table.Find("LICENSE"));

    /// <summary>The key is txt_country_ and the country's code, as its flag is called.</summary>
    public static IEnumerable<(string Key, string[] Texts)> Read()
    {
        // ToArray reads and parses the files once, when Read is called. Left lazy, the query would
        // run again for each country and parse them all each time.
        var languages = columns.Select(Names).ToArray();
        // Lookups want the code in capitals, while the key keeps it as it is: vc gives
        // txt_country_vc, then Saint Vincent from ours, then the other languages. A country
        // without an English entry in ours takes its own Name.
        return GameFlags.Countries.Select(country => ($"txt_country_{country.Code}", (string[])[ours.GetValueOrDefault(("en", country.Code.ToUpperInvariant())) ?? country.Name, .. languages.Select(names => names(country.Code.ToUpperInvariant()))]));
    }

    static Func<string, string> Names(string language)
    {
        // The document is closed when Names returns, so the names are copied into a dictionary
        // that the returned function keeps.
        using var file = JsonDocument.Parse(File.ReadAllBytes(table.Find($"main/{language}/territories.json")));
        var names = file.RootElement.GetProperty("main").GetProperty(language).GetProperty("localeDisplayNames").GetProperty("territories")
            .EnumerateObject().ToDictionary(name => name.Name, name => name.Value.GetString()!);
        // The first hit wins: ours, the short form, the variant (for CD and CG only), then the
        // plain name. Japanese CF stops at ours; Japanese CD is not there and goes on to the
        // package. The plain name is fetched by index, so a code the package lacks throws instead
        // of leaving an empty cell.
        return code => ours.GetValueOrDefault((language, code)) ?? names.GetValueOrDefault(code + "-alt-short") ?? (code is "CD" or "CG" ? names.GetValueOrDefault(code + "-alt-variant") : null) ?? names[code];
    }
}
