using Quorvel;

namespace Game;

/// How far she has come, as the whole game sees it.
public partial class GameGlobalData
{
    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;

    public int FlowStep => recordStateModel.FlowStep;
    public bool FirstTimeFlowFinished => FlowStep > 2;

    /// From her place among the gymnasts: 0 to 11, three to a segment.
    public int CurGYMLevel => GameGYMLevelData.LevelOf(recordStateModel.CharacterCurIndex);
    public int CurGYMSegment => (int)GameGYMLevelData.GetGYMSegment(CurGYMLevel);

    /// What her country won in the last contest.
    public int CurContestScore { get; set; }

    /// She has been judged since the leaderboards were last seen; the map shows them by itself.
    public bool HasNewPlace { get; set; }

    /// Something of the map's own lies over it: 1, or nothing.
    public int curMapPopupStatus;
    public bool isRankOpen;

    /// Nobody tells stories.
    public bool isSkipStory;
}
