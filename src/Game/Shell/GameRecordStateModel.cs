using Quorvel;

namespace Game;

/// How far she has come.
public sealed class GameRecordData : IStateData
{
    public Dictionary<string, int> intKeyValueDic = [];
    public int flowStep, showCompleteTimes;
    public float m_PlayerLevelScore;
    public string countryName = "USA", countryIconName = "";
    public int characterFans, characterLastIndex = 120, characterCurIndex = 120, rankPopularChange, characterGymnastLastIndex = 120, rankGymnastChange;
    public int countryScore = 311, countryLastIndex = 9, rankCountryChange;
    public float ContestScoreFloor, ContestScoreUneven, ContestScoreBalance, ContestScoreValut;
    public DateTime ChangeRankGymnastTime = DateTime.Now, ChangeRankCountryTime = DateTime.Now;

    public string GetStateName() => "GameRecordState";
}

public sealed class GameRecordStateModel : StateModel<GameRecordData>
{
    public int FlowStep { get => _data.flowStep; set => Put(ref _data.flowStep, value); }
    public int ShowCompleteTimes { get => _data.showCompleteTimes; set => Put(ref _data.showCompleteTimes, value); }
    public string CountryName { get => _data.countryName; set => Put(ref _data.countryName, value); }
    public string CountryIconName { get => _data.countryIconName; set => Put(ref _data.countryIconName, value); }
    public int CharacterFans { get => _data.characterFans; set => Put(ref _data.characterFans, value); }
    public int CharacterRankPopularChange { get => _data.rankPopularChange; set => Put(ref _data.rankPopularChange, value); }
    public int CharacterRankGymnastChange { get => _data.rankGymnastChange; set => Put(ref _data.rankGymnastChange, value); }
    public int CharacterRankCountryChange { get => _data.rankCountryChange; set => Put(ref _data.rankCountryChange, value); }
    public int CountryScore { get => _data.countryScore; set => Put(ref _data.countryScore, value); }
    public float ContestScoreFloor { get => _data.ContestScoreFloor; set => Put(ref _data.ContestScoreFloor, value); }
    public float ContestScoreUneven { get => _data.ContestScoreUneven; set => Put(ref _data.ContestScoreUneven, value); }
    public float ContestScoreBalance { get => _data.ContestScoreBalance; set => Put(ref _data.ContestScoreBalance, value); }
    public float ContestScoreValut { get => _data.ContestScoreValut; set => Put(ref _data.ContestScoreValut, value); }
    public DateTime ChangeRankGymnastTime { get => _data.ChangeRankGymnastTime; set => Put(ref _data.ChangeRankGymnastTime, value); }
    public DateTime ChangeRankCountryTime { get => _data.ChangeRankCountryTime; set => Put(ref _data.ChangeRankCountryTime, value); }

    public int CharacterPopularLastIndex { get => Math.Max(_data.characterLastIndex, 1); set => Put(ref _data.characterLastIndex, Math.Max(value, 1)); }
    public int CharacterGymnastLastIndex { get => Math.Max(_data.characterGymnastLastIndex, 1); set => Put(ref _data.characterGymnastLastIndex, Math.Max(value, 1)); }
    public int CountryLastIndex { get => Math.Max(_data.countryLastIndex, 1); set => Put(ref _data.countryLastIndex, Math.Max(value, 1)); }

    public int CharacterCurIndex => _data.characterCurIndex;

    public float PlayerLevelScore
    {
        get => _data.m_PlayerLevelScore;
        set
        {
            if (value <= _data.m_PlayerLevelScore) return;
            _data.m_PlayerLevelScore = value;
            _data.characterCurIndex = VideoData.Instance.GetGymnastLevel();
            Save();
        }
    }

    void Put<T>(ref T field, T value)
    {
        field = value;
        Save();
    }
}
