/*
 * Binds the analytics provider and service, and ties the signals for rising and falling currency
 * to their commands.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindAnalytics()
    {
        Bind<IRilkAnalyticsProvider>().To<RilkAnalyticsProvider>();
        Bind<AnalyticsService>();
        On<CurrencyIncreasingSignal>().To<CurrencyIncreasingCommand>();
        On<CurrencyDecreasingSignal>().To<CurrencyDecreasingCommand>();
    }
}
