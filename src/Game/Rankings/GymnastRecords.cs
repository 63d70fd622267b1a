using Quorvel;

namespace Game;

/// A line of the gymnasts' boards. The names are those of the saved game.
public sealed class RecordVideoData
{
    public int showTimesIndex;
    public string showName = "";

    /// Her own line; it is made when it is shown and never kept.
    public bool isMy;
    public string avatarImage = "50head/role_1";
    public int likesNum, timeBaseFactor = 60;
    public string saveTime = "";
    public int fansNum;
    public int videoDataIndex;

    /// Floor, uneven bars, balance beam, vault.
    public float[] ContestScores = [];
    public float LevelScore;
}

public sealed class AllVideos
{
    public List<RecordVideoData> rankVideoData = [];
}

/// Values under names.
public sealed class GameRankVideoData : IStateData
{
    public Dictionary<string, string> stringKeyValueDic = [];
    public Dictionary<string, int> intKeyValueDic = [];
    public Dictionary<string, float> floatKeyValueDic = [];
    public Dictionary<string, bool> boolKeyValueDic = [];

    public string GetStateName() => "GameRankVideoState";
}

public sealed class GameRankVideoStateModel : StateModel<GameRankVideoData>
{
    public void SetData(string key, bool value) => Put(_data.boolKeyValueDic, key, value);
    public void SetData(string key, int value) => Put(_data.intKeyValueDic, key, value);
    public void SetData(string key, float value) => Put(_data.floatKeyValueDic, key, value);
    public void SetData(string key, string value) => Put(_data.stringKeyValueDic, key, value);

    public bool GetBool(string key) => _data.boolKeyValueDic.GetValueOrDefault(key);
    public int GetInt(string key) => _data.intKeyValueDic.GetValueOrDefault(key);
    public float GetFloat(string key) => _data.floatKeyValueDic.GetValueOrDefault(key);
    public string GetString(string key) => _data.stringKeyValueDic.GetValueOrDefault(key, "");

    public bool HasKey(string key) => _data.stringKeyValueDic.ContainsKey(key) || _data.intKeyValueDic.ContainsKey(key)
        || _data.floatKeyValueDic.ContainsKey(key) || _data.boolKeyValueDic.ContainsKey(key);

    void Put<T>(Dictionary<string, T> map, string key, T value)
    {
        map[key] = value;
        Save();
    }
}
