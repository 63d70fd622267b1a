namespace Quorvel;

public sealed partial class MainContext
{
    void BindTeams()
    {
        Bind<TeamStateModel>();
        Bind<TeamSyncConnectionHandler>().NewEachTime();
        Bind<TeamSyncService>().And<ITeamSyncService>();
        On<MatchEndSignal>().To<RefreshTeamStateCommand>();
    }
}
