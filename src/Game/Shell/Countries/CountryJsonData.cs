namespace Game;

/// <summary>The countries that she can compete for, and the one that she does.</summary>
public sealed class CountryJsonData
{
    /// <summary>How many countries stand on the leaderboards: the first ones of the list. She can compete for the others, too.</summary>
    public const int CountryRankItemCount = 194;

    public static CountryJsonData Instance { get; } = new();

    readonly (string Name, string Icon)[] countries = Read();

    /// <summary>Throws when the file can't be read; there is no game without it.</summary>
    internal static (string Name, string Icon)[] Read() =>
        [.. RecordJson.From<List<Dictionary<string, string>>>(Resources.Load<TextAsset>("countryjson")!.Text).Select(country => (country["en"], "Flags/" + country["code"].ToLowerInvariant()))];

    static GameRecordStateModel Record => VimoRoot.GetInstance<GameRecordStateModel>();

    public string GetCountryName(int i) => countries[i].Name;
    public string GetCountryIcon(int i) => countries[i].Icon;

    /// <summary>The country's name in the player's language. The English name is the one that is kept and compared.</summary>
    public static string Spoken(string icon) => GameLocalization.Get(TextOf(icon));
    internal static string TextOf(string icon) => icon.Replace("Flags/", "txt_country_");

    public string GetRandomCountryIcon() => GetCountryIcon(Chance.Index(CountryRankItemCount));

    public string GetRecordCountryName() => Record.CountryName;
    public string GetRecordCountryIcon() => Record.CountryIconName;
    public void SetRecordCountryName(string name) => Record.CountryName = name;
    public void SetRecordCountryIcon(string icon) => Record.CountryIconName = icon;

    /// <summary>Its place in the list, or null.</summary>
    public int? IndexOf(string icon) => Array.FindIndex(countries, country => country.Icon == icon) is >= 0 and var index ? index : null;

    /// <summary>The countries' places in the list, in the order of their names in the player's language.</summary>
    public IEnumerable<int> InOrder() => GameLocalization.Get("txt_country_order").Split(' ').Select(code => IndexOf("Flags/" + code)).OfType<int>();

    // ------------------------------------------------------------------ where the best come from

    /// <summary>Countries known for their gymnasts. From some of them two of the best come.</summary>
    public static readonly string[] Famous = [.. ((string[])["us", "us", "ru", "ru", "br", "br", "ca", "cn", "fr", "de", "jp", "ro", "hu", "bg"]).Select(code => "Flags/" + code)];

    /// <summary>One more of the best comes from her own country, if that isn't famous anyway. Empty before she has chosen it.</summary>
    public static string OneMore => Famous.Contains(Record.CountryIconName) ? "Flags/il" : Record.CountryIconName;

    readonly List<string> specialCountryList = [];

    /// <summary>Fills the list for `GetSpecialCountry`.</summary>
    public void InitSpecialCountry()
    {
        specialCountryList.Clear();
        specialCountryList.AddRange([.. Famous, OneMore]);
    }

    /// <summary>Draws one of the countries known for their gymnasts. When all have been drawn, it returns an empty text.</summary>
    public string GetSpecialCountry()
    {
        if (specialCountryList.Count == 0) return "";
        var drawn = Chance.Index(specialCountryList.Count);
        var icon = specialCountryList[drawn];
        specialCountryList.RemoveAt(drawn);
        return icon;
    }
}
