namespace Game;

/// What the other rooms have to know of the leaderboards, or tell them.
public interface ILeaderboards
{
    /// True while she looks at them.
    bool Open { get; }

    /// Her place among the gymnasts, by what the judges have given her.
    int GetGymnastLevel();

    /// Her country's place, and hers among those with the most fans.
    int CountryPlace { get; }
    int PopularityPlace { get; }

    /// The place that the board shows her.
    int GymnastPlace { get; }

    /// What the rival with that number is called.
    string NameOf(int rival);

    /// All rivals on the gymnasts' board, best first.
    IReadOnlyList<(int Number, float Mark)> Rivals { get; }

    /// Whom she will see beside her own line on the gymnasts' board, should the judges give her up to that mark today.
    IReadOnlyList<int> RivalsAround(float mark);

    /// Adds points to a country for which somebody has won them, and returns the country's line.
    CountryData AddCountryPoints(string icon, int points);

    /// Lets all countries but these have their contests too, so that their points change as well.
    void OthersCompete(IReadOnlyCollection<string> exceptCountries);

    /// She has been judged: her way up or down is remembered for all boards.
    void OnContest();

    /// She changes sides: on the countries' board the one that she leaves takes the line of the one that she has chosen.
    void ChangeCountry(string chosenIcon, string leftName, string leftIcon);

    /// Called when she has chosen her country: now the others get their lines.
    void OnCountryChosen();
}
