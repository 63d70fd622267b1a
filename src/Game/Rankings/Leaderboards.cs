namespace Game;

/// <summary>The leaderboards, as the other rooms know them.</summary>
public sealed class Leaderboards : ILeaderboards
{
    public int GymnastPlace => VideoData.Instance.CharacterGymnastCurIndex;
    public int GetGymnastLevel() => VideoData.Instance.GetGymnastLevel();
    public int CountryPlace => CountryScoreData.Instance.curCountryIndex;
    public int PopularityPlace => VideoData.Instance.CharacterPopularCurIndex;

    public string NameOf(int rival) => Called(RankData.Instance.GamePlayersName[rival % RankData.Instance.GamePlayersName.Length], rival);

    public IReadOnlyList<(int Number, float Mark)> Rivals => [.. VideoData.Instance.ByScore.Select(rival => (rival.videoDataIndex, rival.LevelScore))];

    public IReadOnlyList<int> RivalsAround(float mark) => VideoData.Instance.RivalsAround(mark);

    /// <summary>No rival is seen with the player's own name: she is called like somebody far away on the board. Her record keeps its name.</summary>
    public static string Called(string name, int rival)
    {
        const int farAway = 61;
        var (names, hers) = (RankData.Instance.GamePlayersName, VimoRoot.GetInstance<GameGlobalData>().HerName.Trim());
        while (string.Equals(GirlNames.Spoken(name), hers, StringComparison.OrdinalIgnoreCase)) name = names[(rival += farAway) % names.Length];
        return GirlNames.Spoken(name);
    }

    public CountryData AddCountryPoints(string icon, int points)
    {
        var board = VimoRoot.GetInstance<GameCountryScoreStateModel>();
        // Her own country is no line of the board, and there is no board before she has chosen it.
        if (board.GetCountryData(icon) is not { } line)
            return new(CountryJsonData.Instance.IndexOf(icon) is { } i ? CountryJsonData.Instance.GetCountryName(i) : "", icon, points, isMy: false);
        Log.Info($"[AddScore] country: {line.countryName} originScore:{line.score} add:{points}");
        board.AddCountryData(icon, points);
        return line;
    }

    public void OthersCompete(IReadOnlyCollection<string> exceptCountries) => CountryScoreData.Instance.DynamicCountryData(exceptCountries);
    public void OnContest() => VideoData.Instance.ChangeRankSignAfterContest();

    public void ChangeCountry(string chosenIcon, string leftName, string leftIcon) => CountryScoreData.Instance.Change(chosenIcon, leftName, leftIcon);

    public void OnCountryChosen()
    {
        // The first time there is no board yet.
        if (VimoRoot.GetInstance<GameCountryScoreStateModel>().CountryDataList.Count == 0) Game.Rivals.Instance.OnFirstCountry();
        CountryScoreData.Instance.Init();
    }
}
