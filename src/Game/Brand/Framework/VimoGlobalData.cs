namespace Game;

/// <summary>Where she is and where she was, in this run.</summary>
public class VimoGlobalData
{
    public static VimoSceneID EnterSceneID;

    /// <summary>She has left the cover page once.</summary>
    public static bool m_GamePlayIsStarted;

    static VimoGlobalData() => Stage.Emptied += () => (EnterSceneID, m_GamePlayIsStarted) = (VimoSceneID.None, false);

    public VimoSceneID FrontSceneID { get; private set; }
    public VimoSceneID BackToSceneID { get; set; }

    public VimoSceneID CurSceneID
    {
        get;
        set => (FrontSceneID, field) = (field, value);
    }

    [Inject] public VimoGlobalRecordModel globalRecordModel { get; private set; } = null!;

    public virtual bool CanShowInterstitialBetweenScene(VimoSceneID previous, VimoSceneID next) => previous != VimoSceneID.CoverPage;
    public virtual void ClearRvRelease() { }

    // How far she has come, for whoever tells of her.
    public virtual int UserLevel => 0;
    public virtual int UserScore => 0;
    public virtual int UserXP => 0;
    public virtual int ScenePoints => 0;
    public virtual int SceneVisits => 0;

    /// <summary>The leaderboards lie over the town. `curMapPopupStatus` says so with a 1.</summary>
    public bool isRankOpen;
    public int curMapPopupStatus => isRankOpen ? 1 : 0;
}

/// <summary>The test group of a player. Saved games keep these numbers; what is new comes last.</summary>
public enum GPType { None = 0, Test_A = 1, Test_B = 2 }

/// <summary>What is remembered of all runs. SaveStr holds small things under names of their own.</summary>
public sealed class VimoGlobalRecordData : IStateData
{
    public int mGameDuration, mSessionNumber;
    public bool mFirstTimeFlowOver;
    public int mFunnelSceneCount;
    public GPType curLocalGpType, curGpType;
    public string SaveStr = "";

    public string GetStateName() => "VimoRecordState";
}

public sealed class VimoGlobalRecordModel : StateModel<VimoGlobalRecordData>
{
    /// <summary>Minutes of play.</summary>
    public int GameDuration { get => _data.mGameDuration; set { _data.mGameDuration = value; Save(); } }
    public int SessionNumber { get => _data.mSessionNumber; set { _data.mSessionNumber = value; Save(); } }
    public bool FirstTimeFlowOver { get => _data.mFirstTimeFlowOver; set { _data.mFirstTimeFlowOver = value; Save(); } }
    public int FunnelSceneCount { get => _data.mFunnelSceneCount; set { _data.mFunnelSceneCount = value; Save(); } }
    public GPType CurGPType { get => _data.curGpType; set { _data.curGpType = value; Save(); } }
    public GPType CurLocalGPType { get => _data.curLocalGpType; set { _data.curLocalGpType = value; Save(); } }

    // ------------------------------------------------------------------ small things

    /// <summary>Read anew each time: the record may have been replaced by a newer one. What can't be read is an empty bag.</summary>
    DataElement JsData
    {
        get
        {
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
    public int GetInt(string key) => int.TryParse(Find(key, DataType.Number), out var value) ? value : 0;
    public float GetFloat(string key) => float.TryParse(Find(key, DataType.Number), out var value) ? value : 0;
    public string GetString(string key) => JsData[key]?.ToString() ?? "";

    /// <summary>A text with digits in it is no number.</summary>
    string Find(string key, DataType kind) => JsData[key] is { } found && found.DataType == kind ? found.ToString() : "";
}
