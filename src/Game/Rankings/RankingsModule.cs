/*
 * Binds the leaderboards to their interface, and registers two state models; VideoData gets
 * GameRankVideoStateModel through VimoRoot.
 */
namespace Game;

/// <summary>Brings the leaderboards into the game.</summary>
public sealed class RankingsModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        StuffBindType<ILeaderboards, Leaderboards>();
        StuffBind<GameRankVideoStateModel>();
        StuffBind<GameCountryScoreStateModel>();
    }
}
