/*
 * Binds the team classes and lets MatchEndSignal run RefreshTeamStateCommand, which carries a
 * match's score to the team.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindTeams()
    {
        Bind<TeamStateModel>();
        Bind<TeamSyncConnectionHandler>().NewEachTime();
        Bind<TeamSyncService>().And<ITeamSyncService>();
        Bind<StarsForTeam>();
        On<MatchEndSignal>().To<RefreshTeamStateCommand>();
    }
}
