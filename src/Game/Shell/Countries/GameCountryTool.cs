namespace Game;

/// Where the family's computer is at home.
public sealed class GameCountryTool
{
    public static GameCountryTool Instance { get; } = new();

    /// The country's code in two small letters.
    public string GetCountrySimpleName() => RegionOf(ComputerLanguage.GetCurrentLanguage());

    /// Of "de_AT.UTF-8" or "zh-Hans-CN". Not every language says where it is spoken; then the next one may.
    public static string RegionOf(params IEnumerable<string> languages) =>
        languages.SelectMany(language => language.Split('.', '@')[0].Split('_', '-').Skip(1)).FirstOrDefault(part => part.Length == 2)?.ToLowerInvariant() ?? "us";
}
