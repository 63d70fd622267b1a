namespace Game;

/// The leaderboards, as the other rooms know them.
public sealed class Leaderboards : ILeaderboards
{
    public bool Open => RankPopupControl.m_RankCtrl != null;
    public int GetGymnastLevel() => VideoData.Instance.GetGymnastLevel();

    public void OnContest()
    {
        CountryScoreData.Instance.DynamicCountryData(null);
        VideoData.Instance.ChangeRankSignAfterContest();
    }
}
