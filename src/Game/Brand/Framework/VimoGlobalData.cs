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
    public bool isRankOpen { get; set => (field, curMapPopupStatus) = (value, value ? 1 : 0); }
    public int curMapPopupStatus { get; private set; } = -1;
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

public sealed partial class VimoGlobalRecordModel : StateModel<VimoGlobalRecordData>
{
    /// <summary>Minutes of play.</summary>
    public int GameDuration { get => _data.mGameDuration; set { _data.mGameDuration = value; Save(); } }
    public int SessionNumber { get => _data.mSessionNumber; set { _data.mSessionNumber = value; Save(); } }
    public bool FirstTimeFlowOver { get => _data.mFirstTimeFlowOver; set { _data.mFirstTimeFlowOver = value; Save(); } }
    public int FunnelSceneCount { get => _data.mFunnelSceneCount; set { _data.mFunnelSceneCount = value; Save(); } }
}
