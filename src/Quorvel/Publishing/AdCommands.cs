/*
 * Shows the publisher's content at moments of the game and passes on what came of it. The commands
 * that open a location retain themselves, listen to Closed on the handle and only then call Open;
 * OnClosed stops listening, sends any follow-up signal and releases. ShowRewardedAdsCommand
 * follows the same pattern with a promise in place of a handle, and its answer carries the values
 * that RewardedAdResultHandlerCommand takes. An early return comes before Retain, so there is
 * nothing to release on those paths. The banner and reward handler commands finish within Execute.
 */
namespace Quorvel;

/// <summary>Shows something of the publisher's when she begins to play. Until it is ready she plays on.</summary>
public class ShowSessionStartCommand : GameCommand
{
    [Inject] ILocationManager locationManager { get; set; } = null!;
    [Inject] GeneralParameterConfigModel generalParamtersConfigModel { get; set; } = null!;
    [Inject] RequestBannersSignal requestBannersSignal { get; set; } = null!;

    /// <summary>
    /// Kept from Execute so that OnClosed takes its listener off the same handle to which it was
    /// added; asking the manager again could give another one.
    /// </summary>
    IPopupHandle popupHandle = null!;

    /// <summary>
    /// Values are written as text and read by type. Execute passes the same values, true and 10, as
    /// second arguments when it reads them, so change both places together.
    /// </summary>
    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
    [
        new GeneralParameterConfigData { id = "ShowSessionStartOnFirstSession", type = "bool", value = "true", description = "Whether something may be shown when she begins to play for the first time." },
        new GeneralParameterConfigData { id = "SessionStartTimeOut", type = "float", value = "10", description = "Real seconds that it may take to become ready." },
    ];

    public override void Execute()
    {
        Log.Info("ShowSessionStartCommand: Attempting to show start if available");
        var onFirst = generalParamtersConfigModel.GetBool("ShowSessionStartOnFirstSession", true);
        // A missing count is read as 1, which is the first launch. With onFirst false, 1 is
        // skipped and 2 goes on; with onFirst true the count doesn't matter.
        var launches = QVPlayerPrefs.GetValue("TimesLaunched", 1);
        Log.Info($"ShowSessionStartOnFirstSession :{onFirst}");
        Log.Info($"App Launch count : {launches}");
        if (!onFirst && launches <= 1)
        {
            Log.Info("ShowSessionStartCommand: skipping show in first game session");
            return;
        }
        if (RuntimePlatformExtensions.IsEditor(ApplicationInfo.Platform) && !RilkSettingsData.Instance.IsShowingSessionStartInEditor)
        {
            Log.Info("ShowSessionStartCommand: skipping show in Plexo Editor");
            return;
        }
        // Retain and the listener come before Open, so that a handle which closes while Open is
        // still running finds the command retained and OnClosed in place.
        Retain();
        popupHandle = locationManager.Get(ApplicationLocation.AppLoaded);
        popupHandle.Closed.AddListener(OnClosed);
        // The callback only logs. What happens next hangs on Closed alone, so a failed result by
        // itself neither requests banners nor releases the command.
        popupHandle.Open(result => Log.Info($"ShowSessionStartCommand - result: {result.success}"), generalParamtersConfigModel.GetFloat("SessionStartTimeOut", 10));
    }

    void OnClosed(LocationResult result)
    {
        popupHandle.Closed.RemoveListener(OnClosed);
        Log.Info("ShowSessionStartCommand - SessionStart Location closed");
        Log.Info("ShowSessionStartCommand - after attempt to show session start, requesting banners to show");
        // Sent whatever the result says, so banners are requested after a failed show too. The
        // early returns in Execute don't come through here and request none.
        requestBannersSignal.Dispatch();
        Release();
    }
}

/// <summary>Tells when it is shown and when it is over, also when there was nothing to show.</summary>
public sealed class ShowInterstitialCommand : GameCommand
{
    /// <summary>
    /// Optional, so the signal that starts the command may leave it out; Execute then takes
    /// SceneTransitions.
    /// </summary>
    [Inject(Optional = true)] ApplicationLocation? location { get; set; }
    [Inject] ILocationManager locationManager { get; set; } = null!;
    [Inject] InterstitialShownSignal interstitialShownSignal { get; set; } = null!;
    [Inject] InterstitialDoneSignal interstitialDoneSignal { get; set; } = null!;

    IPopupHandle popupHandle = null!;

    public override void Execute()
    {
        logger.Log(Tag, "Attempting to show Interstitial");
        Retain();
        popupHandle = locationManager.Get(location ?? ApplicationLocation.SceneTransitions);
        popupHandle.Closed.AddListener(OnClosed);
        popupHandle.Open(OnLocationResult, -1);
    }

    /// <summary>
    /// Dispatches on failure as well as on success, so a listener must read result.success before
    /// it takes the interstitial as seen.
    /// </summary>
    void OnLocationResult(LocationResult result)
    {
        logger.Log(Tag, $"OnLocationResult:{result.success}");
        interstitialShownSignal.Dispatch(result);
    }

    void OnClosed(LocationResult result)
    {
        popupHandle.Closed.RemoveListener(OnClosed);
        // Goes out before Release, so the listeners run while the command is still retained.
        interstitialDoneSignal.Dispatch(result);
        Release();
    }
}

/// <summary>Shows the stand with more games; banners make room for it.</summary>
public sealed class ShowAppShelfCommand : GameCommand
{
    [Inject] ILocationManager locationManager { get; set; } = null!;
    [Inject] IBannerAds bannerAds { get; set; } = null!;
    [Inject] RequestBannersSignal requestBannersSignal { get; set; } = null!;

    IPopupHandle popupHandle = null!;
    /// <summary>
    /// True only when this command itself has hidden the banners. OnClosed reads it, so banners
    /// that weren't showing beforehand aren't requested afterwards.
    /// </summary>
    bool bannersWereShown;

    public override void Execute()
    {
        Log.Info("ShowAppShelfCommand : Attempting to show app shelf");
        // Asked before Retain and before a handle is taken, so a location that isn't ready leaves
        // the banners alone and nothing to undo.
        if (!locationManager.IsReady(ApplicationLocation.MoreApps))
        {
            Log.Warning("ShowAppShelfCommand - Will not show app shelf, location not ready");
            return;
        }
        Retain();
        popupHandle = locationManager.Get(ApplicationLocation.MoreApps);
        popupHandle.Closed.AddListener(OnClosed);
        popupHandle.Open(OnLocationResult, -1);
    }

    void OnLocationResult(LocationResult result)
    {
        // Banners give way only once the shelf has really opened; a failed result leaves them
        // where they are. With NuboBannerAdsProvider, whose IsShowing is false, it always ends
        // here, and OnClosed requests nothing.
        if (!result.success || !bannerAds.IsShowing) return;
        bannerAds.Hide();
        bannersWereShown = true;
    }

    void OnClosed(LocationResult result)
    {
        popupHandle.Closed.RemoveListener(OnClosed);
        if (bannersWereShown) requestBannersSignal.Dispatch();
        Release();
    }
}

/// <summary>
/// Asks IsActive first, so a game without banners can run this command at no cost: NullBannerAds
/// and NuboBannerAdsProvider both answer false, and Show isn't called.
/// </summary>
public sealed class ShowBannersCommand(IBannerAds bannerAds) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, $"Banners are active: {bannerAds.IsActive()}");
        if (bannerAds.IsActive()) bannerAds.Show();
    }
}

/// <summary>Dispatches an answer in every case, also when nothing could be shown.</summary>
public sealed class ShowRewardedAdsCommand(GameElementData reward, IRewardedAds rewardedAds, RewardedAdResultSignal rewardedAdResultSignal) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, $"{Tag} Attempting to show Rewarded Ads");
        if (!rewardedAds.IsAdReady())
        {
            // Answers at once with false, so whoever waits for the signal isn't left hanging. The
            // command hasn't been retained yet and simply returns.
            rewardedAdResultSignal.Dispatch(false, reward);
            return;
        }
        Retain();
        // A rejected promise, such as NuboRewardedAdsProvider gives while another video is
        // playing, becomes an unwatched answer, so the command still dispatches and releases.
        rewardedAds.ShowAd().Then(watched =>
        {
            logger.Log(Tag, $"{Tag}.HandleAdResult - Ad Watched:{watched}, Reward:{reward}");
            Answer(watched);
        }).Catch(fault =>
        {
            logger.Log(Tag, $"{Tag} failed to show ad:{fault}");
            Answer(false);
        });
    }

    /// <summary>
    /// Both outcomes end here. The reward goes along even when watched is false, so the flag alone
    /// decides whether it is earned.
    /// </summary>
    void Answer(bool watched)
    {
        rewardedAdResultSignal.Dispatch(watched, reward);
        Release();
    }
}

/// <summary>Gives her the coins or the thing for which she has stayed to the end. What is only unwrapped is opened by the caller.</summary>
public sealed class RewardedAdResultHandlerCommand(bool rewardedAdWatched, GameElementData reward, InventoryStateModel inventoryStateModel, CurrencyStateModel currencyStateModel) : GameCommand
{
    public override void Execute()
    {
        Log.Info($"RewardedAdResultHandlerCommand.Execute - watched ad result:{rewardedAdWatched}");
        if (!rewardedAdWatched) return;
        // Currency hands over the whole reward, while an item is raised by its key: a value of 3
        // adds three of that key. Other types change no state here.
        switch (reward.type)
        {
            case GameElementType.Currency: currencyStateModel.IncreaseCurrency(reward); break;
            case GameElementType.Item: inventoryStateModel.IncreaseQuantity(reward.key, reward.value); break;
        }
    }
}
