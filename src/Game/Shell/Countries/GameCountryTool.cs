namespace Game;

/// <summary>Where the family's computer is at home.</summary>
public sealed class GameCountryTool
{
    public static GameCountryTool Instance { get; } = new();

    /// <summary>The country's code in two small letters. Whoever lives where there is no team gets that of the menus' language.</summary>
    public string GetCountrySimpleName() => RegionOf([.. ComputerLanguage.GetHome(), .. ComputerLanguage.GetCurrentLanguage()]);

    /// <summary>The first country with a team that these languages name, like "de_AT.UTF-8" or "zh-Hans-CN". Not every language names one.</summary>
    public static string RegionOf(params IEnumerable<string> languages) =>
        languages.SelectMany(Regions).Select(code => code.ToLowerInvariant()).FirstOrDefault(code => CountryJsonData.Instance.IndexOf("Flags/" + code) != null) ?? "us";

    /// <summary>A Mac in Ukraine whose family chose American English says "en_US@rg=uazzzz".</summary>
    static IEnumerable<string> Regions(string language)
    {
        const string apart = "rg=";
        var at = language.IndexOf(apart, StringComparison.Ordinal);
        if (at >= 0) yield return string.Concat(language.Skip(at + apart.Length).Take(2));
        foreach (var part in language.Split('.', '@')[0].Split('_', '-').Skip(1))
            if (part.Length == 2) yield return part;
    }
}
