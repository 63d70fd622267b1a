namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindNetServices()
    {
        Bind<NetworkCheck>();
        Bind<ConnectionHandler>().NewEachTime();
        Bind<IReportMessenger>().To<ReportMessenger>();
        Bind<ModelSyncService>().And<ISyncService>();
        Bind<PlayerInfoService>();
        Bind<RegionalService>();
    }

    partial void BindTickerService() => Bind<TickerService>();
}
