/*
 * Reads the list of countries and checks codes, names, order and flags, since places in the list
 * and the spelling of names are relied upon elsewhere. A new country may only be added at the end,
 * and the list of latecomers here has to grow with it.
 */
using System.Text.Json;

namespace Tests.Studio;

public sealed class CountryTests
{
    /// <summary>The leaderboards count on the first 194, whoever joins later stands behind them. Their favourites are found by these names
    /// and codes.</summary>
    [Fact]
    public void Every_country_has_a_flag_and_the_favourites_their_names()
    {
        using var json = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Files.Content, "countryjson.json")));
        var countries = json.RootElement.EnumerateArray().Select(country => (Code: country.GetProperty("code").GetString()!, Name: country.GetProperty("en").GetString()!)).ToList();

        // Comparing the count with the distinct codes and names shows that neither occurs twice.
        Assert.Equal((countries.Count, countries.Count), (countries.DistinctBy(country => country.Code).Count(), countries.DistinctBy(country => country.Name).Count()));
        // This fixes the length too: 194 and four latecomers make 198.
        Assert.Equal(["HK", "XK", "PS", "PR"], countries.Skip(194).Select(country => country.Code));
        Assert.Equal(("US", "USA"), countries[0]);
        Assert.Superset(new HashSet<(string, string)>
        {
            ("US", "USA"), ("RU", "Russian Federation"), ("BR", "Brazil"), ("CA", "Canada"), ("CN", "China"), ("FR", "France"),
            ("DE", "Germany"), ("JP", "Japan"), ("RO", "Romania"), ("HU", "Hungary"), ("BG", "Bulgaria"), ("IL", "Israel"),
        }, countries.ToHashSet());
        // The codes are in capitals and the files in small letters, which matters where file names
        // are told apart by case.
        Assert.All(countries, country => Assert.True(File.Exists(Path.Combine(Files.Content, "Flags", country.Code.ToLowerInvariant() + ".png")), country.Name));
    }
}
