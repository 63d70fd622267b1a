namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindTeams()
    {
        Bind<TeamStateModel>();
        Bind<TeamSyncConnectionHandler>().NewEachTime();
        Bind<TeamSyncService>().And<ITeamSyncService>();
        On<MatchEndSignal>().To<RefreshTeamStateCommand>();
    }
}
