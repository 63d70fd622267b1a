/*
 * Tells the container which class serves each interface, and which command runs on each signal.
 * BindAnalytics covers reports, rating, audience, permissions and currency;
 * BindPublishingInterface covers the publisher's core, locations, popups, rewarded ads and
 * banners.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindAnalytics()
    {
        Bind<IRilkAnalyticsProvider>().To<RilkAnalyticsProvider>();
        Bind<AnalyticsService>().And<IAnalyticsService>().And<ILevelReporter>();
        Bind<IRateUsService>().To<RateUsService>();
        Bind<RateUsStateModel>();
        // A new instance each time loses nothing, since the age lies in the player preferences.
        Bind<IAudience>().To<NuboAudienceProvider>().NewEachTime();
        Bind<IAndroidPermissionWrapper>().To<NuboAndroidPermissionsWrapper>();
        On<CurrencyIncreasingSignal>().To<CurrencyIncreasingCommand>();
        On<CurrencyDecreasingSignal>().To<CurrencyDecreasingCommand>();
    }

    void BindPublishingInterface()
    {
        Bind<INuboCoreInitializer>().To<NuboCoreInitializer>();
        Bind<INuboCoreServices>().To<NuboCoreServices>();
        Bind<ILocationManager>().To<NuboLocationManagerProvider>();
        // A handle holds the location, flags and listeners of a single request, so a shared one
        // would mix up requests.
        Bind<IPopupHandle>().To<PopupHandle>().NewEachTime();
        Bind<IRewardedAds>().To<NuboRewardedAdsProvider>();
        Bind<IBannerAds>().To<NuboBannerAdsProvider>();
        On<RequestInterstitialSignal>().To<ShowInterstitialCommand>();
        On<RequestRewardedAdsSignal>().To<ShowRewardedAdsCommand>();
        On<RewardedAdResultSignal>().To<RewardedAdResultHandlerCommand>();
        On<RequestAppShelfSignal>().To<ShowAppShelfCommand>();
        On<RequestBannersSignal>().To<ShowBannersCommand>();
    }
}
