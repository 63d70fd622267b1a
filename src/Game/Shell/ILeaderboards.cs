namespace Game;

/// <summary>What the other rooms have to know of the leaderboards, or tell them.</summary>
public interface ILeaderboards
{
    /// <summary>Her place among the gymnasts as the board shows it: who has as many marks as she has stands behind her.</summary>
    int GymnastPlace { get; }

    /// <summary>Her place among them where her gym level depends on it: who has as many stands before her.</summary>
    int GetGymnastLevel();

    /// <summary>Her country's place, and hers among those with the most fans.</summary>
    int CountryPlace { get; }
    int PopularityPlace { get; }

    /// <summary>What the rival with that number is called.</summary>
    string NameOf(int rival);

    /// <summary>All rivals on the gymnasts' board, best first.</summary>
    IReadOnlyList<(int Number, float Mark)> Rivals { get; }

    /// <summary>Whom she will see beside her own line on the gymnasts' board, should the judges give her up to that mark today.</summary>
    IReadOnlyList<int> RivalsAround(float mark);

    /// <summary>Adds points to a country for which somebody has won them, and returns the country's line.</summary>
    CountryData AddCountryPoints(string icon, int points);

    /// <summary>Lets all countries but these have their contests too, so that their points change as well.</summary>
    void OthersCompete(IReadOnlyCollection<string> exceptCountries);

    /// <summary>She has been judged: her way up or down is remembered for all boards.</summary>
    void OnContest();

    /// <summary>She changes sides: on the countries' board the one that she leaves takes the line of the one that she has chosen.</summary>
    void ChangeCountry(string chosenIcon, string leftName, string leftIcon);

    /// <summary>Called when she has chosen her country: now the others get their lines.</summary>
    void OnCountryChosen();
}
