namespace Quorvel;

/// <summary>A record with room for small things under names of their own, a map for each kind.</summary>
public abstract class KeyValueData
{
    public Dictionary<string, string> stringKeyValueDic = [];
    public Dictionary<string, int> intKeyValueDic = [];
    public Dictionary<string, float> floatKeyValueDic = [];
    public Dictionary<string, bool> boolKeyValueDic = [];
}

/// <summary>What isn't there is answered with nothing, 0 or false. One name can stand in several maps.</summary>
public abstract class KeyValueStateModel<T> : StateModel<T> where T : KeyValueData, IStateData, new()
{
    public void SetData(string key, string value) => Put(_data.stringKeyValueDic, key, value);
    public void SetData(string key, int value) => Put(_data.intKeyValueDic, key, value);
    public void SetData(string key, float value) => Put(_data.floatKeyValueDic, key, value);
    public void SetData(string key, bool value) => Put(_data.boolKeyValueDic, key, value);

    public string GetString(string key) => _data.stringKeyValueDic.GetValueOrDefault(key, "");
    public int GetInt(string key) => _data.intKeyValueDic.GetValueOrDefault(key);
    public float GetFloat(string key) => _data.floatKeyValueDic.GetValueOrDefault(key);
    public bool GetBool(string key) => _data.boolKeyValueDic.GetValueOrDefault(key);

    public bool HasKey(string key) => _data.stringKeyValueDic.ContainsKey(key) || _data.intKeyValueDic.ContainsKey(key)
        || _data.floatKeyValueDic.ContainsKey(key) || _data.boolKeyValueDic.ContainsKey(key);

    /// <summary>Whatever kind it is.</summary>
    public void RemoveData(string key)
    {
        _data.stringKeyValueDic.Remove(key);
        _data.intKeyValueDic.Remove(key);
        _data.floatKeyValueDic.Remove(key);
        _data.boolKeyValueDic.Remove(key);
        Save();
    }

    void Put<TValue>(Dictionary<string, TValue> map, string key, TValue value)
    {
        map[key] = value;
        Save();
    }
}
