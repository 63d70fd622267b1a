namespace Game;

/// Brings the leaderboards into the game.
public sealed class RankingsModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        StuffBindType<ILeaderboards, Leaderboards>();
        StuffBind<GameRankVideoStateModel>();
        StuffBind<GameCountryScoreStateModel>();
    }
}
