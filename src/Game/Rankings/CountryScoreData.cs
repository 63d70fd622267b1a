namespace Game;

public sealed class GameCountryScoreData : IStateData
{
    public List<CountryData> countryDataList = [];

    public string GetStateName() => "GameCountryScoreState";
}

public sealed class GameCountryScoreStateModel : StateModel<GameCountryScoreData>
{
    public List<CountryData> CountryDataList
    {
        get => _data.countryDataList;
        set
        {
            _data.countryDataList = value;
            Save();
        }
    }

    public void AddCountryData(string countrySimpleName, int points)
    {
        foreach (var country in CountryDataList.Where(country => country.countrySimpleName == countrySimpleName)) country.score += points;
        Save();
    }

    public CountryData? GetCountryData(string countrySimpleName) => CountryDataList.Find(country => country.countrySimpleName == countrySimpleName);
}

/// <summary>The board of the other countries. Hers is no line of it: its place is found among them.</summary>
public sealed class CountryScoreData
{
    static CountryScoreData? instance;

    static CountryScoreData() => Stage.Emptied += () => instance = null;

    public static CountryScoreData Instance => instance ??= new();

    readonly GameCountryScoreStateModel board = VimoRoot.GetInstance<GameCountryScoreStateModel>();
    readonly GameRecordStateModel record = VimoRoot.GetInstance<GameRecordStateModel>();

    public int curCountryIndex = 9;

    CountryScoreData()
    {
        if (board.CountryDataList.Count == 0) return;
        // Less than 0 when the clock was once ahead.
        if ((DateTime.Now - record.ChangeRankCountryTime).TotalHours is >= 4 or < 0)
        {
            DynamicCountryData(null);
            record.ChangeRankCountryTime = DateTime.Now;
        }
        CheckLevel();
    }

    /// <summary>Makes and keeps the board once she has chosen her country. A second call does nothing.</summary>
    public void Init()
    {
        if (board.CountryDataList.Count == 0) board.CountryDataList = NewBoard();
    }

    /// <summary>The country that she leaves goes on with the points of the one that she competes for from now on. Hong Kong, for instance,
    /// has no line: then it keeps what she has won for it, and the last country makes room until she leaves Hong Kong.</summary>
    public void Change(string chosenIcon, string leftName, string leftIcon)
    {
        var all = CountryJsonData.Instance;
        var taken = board.GetCountryData(chosenIcon);
        if (all.IndexOf(leftIcon) >= CountryJsonData.CountryRankItemCount)
        {
            if (taken == null) return;
            var waiting = Enumerable.Range(0, CountryJsonData.CountryRankItemCount).First(i => board.GetCountryData(all.GetCountryIcon(i)) == null);
            (leftName, leftIcon) = (all.GetCountryName(waiting), all.GetCountryIcon(waiting));
        }
        if ((taken ?? board.CountryDataList.MinBy(country => country.score)) is not { } line) return;
        line.countryName = leftName;
        line.countrySimpleName = leftIcon;
        if (taken == null)
        {
            line.score = record.CountryScore;
            SortCountryDataList();
        }
        else board.CountryDataList = board.CountryDataList;
    }

    /// <summary>The board of the other countries. Before she has chosen her own it is the one that would be made.</summary>
    List<CountryData> Countries => board.CountryDataList.Count > 0 ? board.CountryDataList : NewBoard();

    /// <summary>A copy of the other countries, in the order in which her own country's place is counted.</summary>
    public List<CountryData> Others => [.. Countries];

    /// <summary>Everybody but her own country, the famous ones first.</summary>
    List<CountryData> NewBoard()
    {
        var (seeds, all) = (RankData.Instance, CountryJsonData.Instance);
        var famous = seeds.GameCountrySimpleNames.Zip(seeds.GameCountryName);
        var others = Enumerable.Range(0, CountryJsonData.CountryRankItemCount).Select(i => (First: all.GetCountryIcon(i), Second: all.GetCountryName(i)))
            .Where(country => !seeds.GameCountrySimpleNames.Contains(country.First));
        return [.. famous.Concat(others).Where(country => country.First != OwnIcon)
            .Zip(seeds.GameCountryScores, (country, score) => new CountryData(country.Second, country.First, score, false))];
    }

    public string OwnIcon => record.CountryIconName is "" ? "Flags/us" : record.CountryIconName;

    /// <summary>Gives the other countries new points, for they have contests too. The famous ones win a little more.</summary>
    public void DynamicCountryData(IReadOnlyCollection<string>? exceptCountries)
    {
        var countries = board.CountryDataList;
        if (countries.All(Excepted)) return;
        var all = new VimoRandomIdGenerator(countries.Count);
        for (var round = 0; round < 5; round++)
            for (var gain = 1; gain <= 3; gain++) Draw(all).score += gain;
        var top = new VimoRandomIdGenerator(Math.Min(15, countries.Count));
        for (var gain = 1; gain <= 3; gain++)
        {
            var famous = countries[top.RandomId];
            (Excepted(famous) ? Draw(all) : famous).score += gain;
        }
        SortCountryDataList();

        bool Excepted(CountryData country) => exceptCountries?.Contains(country.countryName) == true;

        CountryData Draw(VimoRandomIdGenerator ids)
        {
            CountryData drawn;
            do drawn = countries[ids.RandomId];
            while (Excepted(drawn));
            return drawn;
        }
    }

    public void SortCountryDataList() => board.CountryDataList = [.. board.CountryDataList.OrderByDescending(country => country.score)];

    /// <summary>Finds her country's place. Whoever has as much stands behind it. After her first contest the others still stand in their
    /// old order.</summary>
    public void CheckLevel()
    {
        var place = 1 + Countries.FindIndex(country => country.score <= record.CountryScore);
        if (place > 0) curCountryIndex = place;
    }
}
