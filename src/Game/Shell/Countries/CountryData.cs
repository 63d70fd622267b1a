namespace Game;

/// <summary>A line of the countries' board. The picture's path tells one country from another.</summary>
public sealed class CountryData
{
    public string countryName = "", countrySimpleName = "";
    public int score;

    /// <summary>Her own country's line; it is made when it is shown and never kept.</summary>
    public bool isMy;

    public CountryData() { }
    public CountryData(string name, string icon, int score, bool isMy)
    {
        countryName = name;
        countrySimpleName = icon;
        this.score = score;
        this.isMy = isMy;
    }
}
