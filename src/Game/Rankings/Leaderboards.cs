namespace Game;

/// The leaderboards, as the other rooms know them.
public sealed class Leaderboards : ILeaderboards
{
    public bool Open => RankPopupControl.m_RankCtrl != null;
    public int GetGymnastLevel() => VideoData.Instance.GetGymnastLevel();
    public int CountryPlace => CountryScoreData.Instance.curCountryIndex;
    public int PopularityPlace => VideoData.Instance.CharacterPopularCurIndex;

    public void OnContest()
    {
        CountryScoreData.Instance.DynamicCountryData(null);
        VideoData.Instance.ChangeRankSignAfterContest();
    }

    public void ChangeCountry(string chosenIcon, string leftName, string leftIcon) => CountryScoreData.Instance.Change(chosenIcon, leftName, leftIcon);
    public void OnCountryChosen() => CountryScoreData.Instance.Init();
}
