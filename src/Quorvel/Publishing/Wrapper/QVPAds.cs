/*
 * Turns the publisher's messages into events and callbacks for the game, with one static class for
 * each kind of thing it shows. Four of them pass a request to a Showing, which keeps the caller's
 * callback until a closing message or a time limit ends it; open ads are begun by the publisher,
 * so they only report their end. QVPluginsGameObject calls the internal handlers by their method
 * names. Where a shown handler silences the music, closing lifts that silence under the same
 * caller. Stage.Emptied drops the subscribers of all these events.
 */
namespace Quorvel;

/// <summary>Something of the publisher's that fills the screen between two things that she does.</summary>
public static class QVPInterstitials
{
    static readonly Showing showing = new(PublisherUnit.Interstitials, QVPSoundMgr.Caller.INTERSTITIAL);

    /// <summary>
    /// Starts as an empty delegate and is reset to one, never to null, as the handlers raise it
    /// without a null check.
    /// </summary>
    public static event Action<bool> ReadyEvent = delegate { };
    public static event Action<double> OnAdRevenueReceivedCallback = delegate { };
    public static event Action<QVPILRDData> OnRevenuePaidEvent = delegate { };

    static QVPInterstitials() => Stage.Emptied += () =>
    {
        (ReadyEvent, OnAdRevenueReceivedCallback, OnRevenuePaidEvent) = (delegate { }, delegate { }, delegate { });
        // Drops a waiting callback without running it, so a closing message that comes later finds
        // nothing to call.
        showing.Forget();
    };

    public static bool IsReady() => showing.IsReady();
    /// <summary>
    /// When the show is refused, goOn runs before false is returned. A caller that also went on by
    /// itself after a false would go on twice.
    /// </summary>
    public static bool Show(string location, Action goOn) => showing.Show(location, _ => goOn());

    internal static void OnInterstitialLoaded(string message)
    {
        Log.Info("InterstitialsDelegate::OnLoaded: " + message);
        // A payload that is empty or can't be read leaves loaded at false, so listeners then hear
        // that nothing is ready.
        ReadyEvent(PublisherMessage.Read(message).loaded);
    }

    /// <summary>
    /// The music stops when the publisher says that the ad is up, not when it is asked for, so a
    /// refused request silences nothing. The caller has to be the one given to showing, as Closed
    /// lifts the silence of that one only.
    /// </summary>
    internal static void OnInterstitialShown(string _) => QVPSoundMgr.PauseGameMusic(true, QVPSoundMgr.Caller.INTERSTITIAL);

    internal static void OnInterstitialClosed(string message)
    {
        Log.Info("InterstitialsDelegate:: OnInterstitialClosed: " + message);
        showing.Closed(watched: true);
    }

    internal static void OnInterstitialRevenueReceived(string message)
    {
        var earned = PublisherMessage.Read(message);
        OnAdRevenueReceivedCallback(earned.revenue);
        // Listeners get the message itself, seen as its base class. One that can't be read still
        // reaches them, with revenue 0.
        OnRevenuePaidEvent(earned);
    }
}

/// <summary>The little stage: she gets something when she has stayed to the end.</summary>
public static class QVPRewardedAds
{
    static readonly Showing showing = new(PublisherUnit.RewardedAds, QVPSoundMgr.Caller.REWARDED_ADS);

    public static event Action<bool> ReadyEvent = delegate { };
    public static event Action<bool, string> ReadyEventLocation = delegate { };
    public static event Action<double> OnAdRevenueReceivedCallback = delegate { };
    public static event Action<QVPILRDData> OnRevenuePaidEvent = delegate { };

    static QVPRewardedAds() => Stage.Emptied += () =>
    {
        ReadyEvent = delegate { };
        ReadyEventLocation = delegate { };
        OnAdRevenueReceivedCallback = delegate { };
        OnRevenuePaidEvent = delegate { };
        showing.Forget();
    };

    public static bool IsReady(string location = "default") => showing.IsReady(location);
    /// <summary>
    /// The result is true when the closing message says shouldReward, and also when no closing
    /// message comes within the kit's LongestShow. It is false when the show is refused, when the
    /// closing message can't be read, or when a later successful Show takes its place.
    /// </summary>
    public static bool Show(string location, Action<bool> result) => showing.Show(location, result);

    internal static void OnRewardedAdsReady(string message)
    {
        Log.Info("RewardedAdsDelegate::OnRewardedAdsReady: " + message);
        var news = PublisherMessage.Read(message);
        // News of the default place raises both events, news of another place only the second:
        // loaded at "shop" gives ReadyEventLocation(true, "shop") and leaves ReadyEvent silent.
        if (news.location == "default") ReadyEvent(news.loaded);
        ReadyEventLocation(news.loaded, news.location);
    }

    internal static void OnRewardedAdsShown(string _) => QVPSoundMgr.PauseGameMusic(true, QVPSoundMgr.Caller.REWARDED_ADS);

    internal static void OnRewardedAdsClosed(string message)
    {
        Log.Info("RewardedAdsDelegate::OnRewardedAdsClosed: " + message);
        showing.Closed(PublisherMessage.Read(message).shouldReward);
    }

    internal static void OnRewardedAdsRevenueReceived(string message)
    {
        var earned = PublisherMessage.Read(message);
        OnAdRevenueReceivedCallback(earned.revenue);
        OnRevenuePaidEvent(earned);
    }
}

/// <summary>Shows another game of the publisher when this one begins.</summary>
public static class QVPCrossPromotion
{
    /// <summary>
    /// Has no sound caller of its own, so it shares the INTERSTITIAL entry in QVPSoundMgr; the
    /// shown handler below must name the same one. In QVPIncludedServices it hangs on the promotion
    /// switch, together with the stand.
    /// </summary>
    static readonly Showing showing = new(PublisherUnit.CrossPromotion, QVPSoundMgr.Caller.INTERSTITIAL);

    public static event Action<bool> ReadyEvent = delegate { };

    static QVPCrossPromotion() => Stage.Emptied += () =>
    {
        ReadyEvent = delegate { };
        showing.Forget();
    };

    public static bool IsReady() => showing.IsReady();
    public static bool Show(string location, Action goOn) => showing.Show(location, _ => goOn());

    internal static void OnCrossPromotionReady(string message)
    {
        Log.Info("CrossPromotionDelegate::OnCrossPromotionReady: " + message);
        var news = PublisherMessage.Read(message);
        if (news.loaded) Log.Info("CrossPromotionDelegate::OnCrossPromotionReady: ready");
        else Log.Warning("CrossPromotionDelegate::OnCrossPromotionReady: not ready. error - " + news.error);
        ReadyEvent(news.loaded);
    }

    internal static void OnCrossPromotionShown(string _)
    {
        Log.Info("CrossPromotionDelegate::OnCrossPromotionShown: ");
        QVPSoundMgr.PauseGameMusic(true, QVPSoundMgr.Caller.INTERSTITIAL);
    }

    internal static void OnCrossPromotionClosed(string _)
    {
        Log.Info("CrossPromotionDelegate::OnCrossPromotionClosed: ");
        showing.Closed(watched: true);
    }
}

/// <summary>The stand with the publisher's other games. It makes no sound.</summary>
public static class QVPPromotion
{
    /// <summary>
    /// Without a sound caller, closing leaves the music as it is. The time limit still holds, so
    /// goOn runs even when no closing message comes.
    /// </summary>
    static readonly Showing showing = new(PublisherUnit.Promotion);

    public static event Action<bool> ReadyEvent = delegate { };

    static QVPPromotion() => Stage.Emptied += () =>
    {
        ReadyEvent = delegate { };
        showing.Forget();
    };

    public static bool IsReady() => showing.IsReady();
    public static bool ShowStand(string location, Action goOn) => showing.Show(location, _ => goOn());

    internal static void OnPromotionLoaded(string message)
    {
        Log.Info("PromotionDelegate::OnPromotionLoaded: " + message);
        ReadyEvent(PublisherMessage.Read(message).loaded);
    }

    internal static void OnPromotionClosed(string _)
    {
        Log.Info("PromotionDelegate::OnPromotionClosed");
        showing.Closed(watched: true);
    }
}

/// <summary>What the publisher shows by itself when the game is opened. The game only hears that it is over.</summary>
public static class QVPOpenAds
{
    /// <summary>Without a record when there was nothing to show.</summary>
    public static event Action<QVPILRDData?> OnShowingOpenAdsHasFinished = delegate { };

    /// <summary>Hides the game while that is being fetched.</summary>
    static SceneObject? loading;

    static QVPOpenAds() => Stage.Emptied += () => (OnShowingOpenAdsHasFinished, loading) = (delegate { }, null);

    internal static void ShowLoadingScreen(string _)
    {
        // A repeated message keeps the screen that is already up; a second one would overwrite the
        // only reference by which the first can be destroyed.
        if (loading != null) return;
        loading = Canvas.Build("QVPLoadingScreen", 60, new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(ground => ground.Color = Color.Hex("#FFE6F1"))).Enter();
        loading.KeepAcrossScenes();
    }

    internal static void CloseLoadingScreen(string message)
    {
        HideLoadingScreen();
        // With result true this is the end, and listeners get null. Otherwise only the screen
        // goes, and the end is reported by OnOpenAdClosed if an ad is shown.
        if (PublisherMessage.Read(message).result) Finish(null);
    }

    static void HideLoadingScreen()
    {
        // May be called with no screen up, as both the closing message and the shown ad lead here.
        if (loading != null) loading.Destroy();
        loading = null;
    }

    internal static void OnOpenAdShown(string _)
    {
        Log.Info("OpenAdsDelegate::OnOpenAdShown: ");
        QVPSoundMgr.PauseGameMusic(true, QVPSoundMgr.Caller.OPEN_ADS);
        HideLoadingScreen();
    }

    internal static void OnOpenAdClosed(string message)
    {
        Log.Info("OpenAdsDelegate::OnOpenAdClosed:message=" + message);
        // Comes before Finish, so that listeners already find this silence lifted. The music
        // itself returns only if no other caller still needs silence.
        QVPSoundMgr.PauseGameMusic(false, QVPSoundMgr.Caller.OPEN_ADS);
        Finish(PublisherMessage.Read(message));
    }

    static void Finish(QVPILRDData? earned)
    {
        Log.Info("QVPOpenAds::NotifyOpenAdsHasFinished: ");
        OnShowingOpenAdsHasFinished(earned);
    }
}
