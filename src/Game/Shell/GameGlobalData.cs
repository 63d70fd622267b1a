namespace Game;

/// <summary>What the whole game knows of her: how far she has come, how the girls look, how shows are scored, who her rivals are. Each of these
/// has a file of its own, next to what it is about; this one has how far she has come.</summary>
public partial class GameGlobalData : VimoGlobalData, IHerSkin
{
    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] UpdateRvStatusSignal refreshRvSignal { get; set; } = null!;

    /// <summary>Her guided first way through the town: dress-up, contest, make-up. Above 2 she is on her own.</summary>
    public int FlowStep
    {
        get => recordStateModel.FlowStep;
        set
        {
            recordStateModel.FlowStep = value;
            if (value > 2 && !globalRecordModel.FirstTimeFlowOver) globalRecordModel.FirstTimeFlowOver = true;
        }
    }

    public bool FirstTimeFlowFinished => FlowStep > 2;

    /// <summary>Points of the scene that is being played, 0 to 100.</summary>
    public int m_SceneScore;

    /// <summary>A show is over, and the town has not spoken of it yet.</summary>
    public bool showSceneComplete;

    /// <summary>She has followed the invitation to the beach, and knows what there is this week.</summary>
    public bool IsEnterBeachFromEventPopup;

    /// <summary>Her gym level, from 0 to 11, by her place among the gymnasts. Three levels are a segment.</summary>
    public int CurGYMLevel => GameGYMLevelData.GetLevelIndexWithRankIndex(recordStateModel.CharacterCurIndex);
    public int CurGYMSegment => (int)GameGYMLevelData.GetGYMSegment(CurGYMLevel);

    /// <summary>What her country won in the last contest.</summary>
    public int CurContestScore { get; set; }

    /// <summary>A picture of the show that has just been saved.</summary>
    public Texture? curVideoScreenShot { get; set; }

    /// <summary>True if stories are left out.</summary>
    public bool isSkipStory;

    public override bool CanShowInterstitialBetweenScene(VimoSceneID previous, VimoSceneID next) =>
        previous != VimoSceneID.Intro && base.CanShowInterstitialBetweenScene(previous, next);

    /// <summary>What she has unwrapped in the dressing room is wrapped again.</summary>
    public override void ClearRvRelease()
    {
        VimoRoot.GetInstance<VimoDressStateModel>().ClearTempUnlockFlags();
        refreshRvSignal.Dispatch();
    }

    public override int UserLevel => CurGYMLevel + 1;
    public override int UserScore => recordStateModel.CharacterFans;
    public override int UserXP => recordStateModel.CharacterCurIndex;
    public override int ScenePoints => m_SceneScore;
    public override int SceneVisits => recordStateModel.GetSceneTimes(CurSceneID);

    public VimoAudioID? GetSceneBg(VimoSceneID pSceneID) => Room.Of(pSceneID)?.Music;
}
