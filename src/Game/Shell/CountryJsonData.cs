/*
 * Looks up a country's English name and flag picture path by its position in the countryjson text,
 * parsed once.
 */
using Quorvel;

namespace Game;

public sealed class CountryJsonData
{
    public static CountryJsonData Instance { get; } = new();

    readonly DataElement countries = DataElement.Parse(Resources.Load<TextAsset>("countryjson")!.Text);

    public string GetCountryName(int i) => countries[i]!["en"]!.ToString()!;
    public string GetCountryIcon(int i) => "Flags/" + countries[i]!["code"]!.ToString()!.ToLowerInvariant();
}
