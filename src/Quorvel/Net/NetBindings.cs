/*
 * Binds the network services and, separately, the ticker.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindNetServices()
    {
        Bind<NetworkCheck>();
        // Each taker gets a connection of its own, so settings made on one don't reach another.
        Bind<ConnectionHandler>().NewEachTime();
        Bind<IReportMessenger>().To<ReportMessenger>();
        Bind<ModelSyncService>().And<ISyncService>();
        Bind<PlayerInfoService>();
        Bind<RegionalService>();
    }

    void BindTickerService() => Bind<TickerService>();
}
