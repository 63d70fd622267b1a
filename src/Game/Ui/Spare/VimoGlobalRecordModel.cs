/*
 * Keeps loose values under text keys inside one string of the saved record, beside two typed
 * fields that save on each assignment. A setter goes through Put, which parses the whole string,
 * changes one entry, writes it all back and saves. The getters parse it again and fall back to
 * false, 0 or an empty text.
 */
namespace Game;

public sealed partial class VimoGlobalRecordModel
{
    public GPType CurGPType { get => _data.curGpType; set { _data.curGpType = value; Save(); } }
    public GPType CurLocalGPType { get => _data.curLocalGpType; set { _data.curLocalGpType = value; Save(); } }

    /// <summary>Read anew each time: the record may have been replaced by a newer one. What can't be read is an empty bag.</summary>
    DataElement JsData
    {
        get
        {
            // Text that parses to something other than an object, such as a list, also gives an
            // empty bag.
            try { return _data.SaveStr != "" && DataElement.Parse(_data.SaveStr) is DataObject bag ? bag : new DataObject(); }
            catch (System.Text.Json.JsonException) { return new DataObject(); }
        }
    }

    public void SetData(string key, bool value) => Put(key, value);
    public void SetData(string key, int value) => Put(key, value);
    public void SetData(string key, float value) => Put(key, value);
    public void SetData(string key, string value) => Put(key, value);

    void Put(string key, object value)
    {
        var bag = JsData;
        bag[key] = DataElement.ToDataPrimitive(value);
        _data.SaveStr = bag.ToString();
        Save();
    }

    public bool HasKey(string key) => JsData.ContainsKey(key);
    public bool GetBool(string key) => bool.TryParse(Find(key, DataType.Boolean), out var value) && value;
    /// <summary>
    /// A missing key, another kind or a fraction such as 2.5 gives 0; HasKey tells a stored 0 from
    /// a missing one.
    /// </summary>
    public int GetInt(string key) => int.TryParse(Find(key, DataType.Number), out var value) ? value : 0;
    public float GetFloat(string key) => float.TryParse(Find(key, DataType.Number), out var value) ? value : 0;
    /// <summary>
    /// The kind isn't checked here, so a stored number comes back as its text.
    /// </summary>
    public string GetString(string key) => JsData[key]?.ToString() ?? "";

    /// <summary>A text with digits in it is no number.</summary>
    string Find(string key, DataType kind) => JsData[key] is { } found && found.DataType == kind ? found.ToString() : "";
}
