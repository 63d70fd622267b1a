/*
 * Offers rewarded videos and banners behind two interfaces, each with a null version that shows
 * nothing. NuboRewardedAdsProvider turns the kit's static events and callbacks into signals and
 * one promise for each show. A caller asks IsAdReady, calls ShowAd and waits for the promise,
 * which says whether the video was watched to the end. The banner classes only answer questions
 * and hand out promises, since neither of them draws anything.
 */
namespace Quorvel;

public interface IRewardedAds
{
    /// <summary>Shows what the publisher has. Answers whether she saw it to the end.</summary>
    Promise<bool> ShowAd();
    bool IsAdReady();
    bool IsAdPlaying();
}

/// <summary>
/// The promise is already resolved with false when it is returned, so a caller that shows without
/// asking IsAdReady still gets its answer.
/// </summary>
public sealed class NullRewardedAds : IRewardedAds
{
    public Promise<bool> ShowAd()
    {
        var unseen = new Promise<bool>();
        unseen.Resolve(false);
        return unseen;
    }

    /// <summary>Never ready, so that no screen offers what can't be shown.</summary>
    public bool IsAdReady() => false;
    public bool IsAdPlaying() => false;
}

/// <summary>One show at a time. A caller that asks meanwhile gets an exception through its promise; the earlier caller still gets
/// its answer.</summary>
public sealed class NuboRewardedAdsProvider(RewardedAdReadySignal rewardedAdReadySignal, RewardedAdWillShowSignal rewardedAdWillShowSignal, RewardedAdClosedSignal rewardedAdClosedSignal, ILogger logger) : IRewardedAds
{
    const string Tag = nameof(NuboRewardedAdsProvider);

    /// <summary>
    /// Serves as the playing flag too: set from the start of ShowAd until Close, and null in
    /// between shows.
    /// </summary>
    Promise<bool>? adClosedPromise;

    /// <summary>
    /// Ties the kit's static event to the signal once the object is built. A second subscription
    /// would dispatch the signal twice for each event.
    /// </summary>
    [PostConstruct]
    void Init() => QVPRewardedAds.ReadyEvent += rewardedAdReadySignal.Dispatch;

    public bool IsAdReady() => QVPRewardedAds.IsReady();
    public bool IsAdPlaying() => adClosedPromise != null;

    public Promise<bool> ShowAd()
    {
        logger.Log(Tag, "NuboRewardedAdsProvider.ShowAd");
        var answer = new Promise<bool>();
        // Checked before the field is touched, so the refused caller gets its own rejected promise
        // and the running show keeps its own.
        if (IsAdPlaying())
        {
            answer.Reject(new InvalidOperationException("Attempted to show a rewarded video while a video is playing"));
            return answer;
        }
        // Set before Show is called. If the kit called back from inside Show, Close would clear
        // the field first, and setting it afterwards would leave IsAdPlaying true for good.
        adClosedPromise = answer;
        if (QVPRewardedAds.Show("rv", watched => Close(answer, watched))) rewardedAdWillShowSignal.Dispatch();
        return answer;
    }

    /// <summary>
    /// The field is cleared first, so a listener to the signal or the promise can start another
    /// show at once. The answer comes in as an argument because the field no longer holds it, or
    /// may by then hold that of a newer show.
    /// </summary>
    void Close(Promise<bool> answer, bool watched)
    {
        logger.Log(Tag, $"NuboRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{watched}");
        adClosedPromise = null;
        rewardedAdClosedSignal.Dispatch(watched);
        answer.Resolve(watched);
    }
}

/// <summary>
/// IsActive says whether the game has banners at all and is asked before Show; IsShowing says
/// whether one is on the screen and is asked before Hide.
/// </summary>
public interface IBannerAds
{
    BannerAdsShownSignal bannerAdsShownSignal { get; }
    BannerAdsHiddenSignal bannerAdsHiddenSignal { get; }
    BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; }
    BannerAdsClosedSignal bannerAdsClosedSignal { get; }
    bool IsShowing { get; }
    Promise Show();
    Promise Hide();
    bool IsAlignedToTop();
    float GetAdHeight();

    /// <summary>Part of the screen's height.</summary>
    float GetAdHeightInPercentage();
    bool IsActive();
}

/// <summary>
/// IsShowing is true although IsActive is false, so ShowBannersCommand doesn't call Show, while
/// ShowAppShelfCommand does call Hide and requests banners when the shelf closes.
/// </summary>
public sealed class NullBannerAds : IBannerAds
{
    [Inject] public BannerAdsShownSignal bannerAdsShownSignal { get; private set; } = null!;
    [Inject] public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; private set; } = null!;
    [Inject] public BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; private set; } = null!;
    [Inject] public BannerAdsClosedSignal bannerAdsClosedSignal { get; private set; } = null!;
    public bool IsShowing => true;
    public Promise Show() => new();
    public Promise Hide() => new();
    public bool IsAlignedToTop() => false;
    public float GetAdHeight() => 0;
    public float GetAdHeightInPercentage() => 0;
    public bool IsActive() => false;
}

/// <summary>This game has no banners: they are never active, and nothing makes room for them.</summary>
public sealed class NuboBannerAdsProvider : IBannerAds
{
    /// <summary>
    /// Shared by all calls and not resolved here, so continuations chained to them don't run. The
    /// commands that call Show and Hide don't wait for the answer.
    /// </summary>
    readonly Promise showBannersPromise = new(), hideBannersPromise = new();

    [Inject] public BannerAdsShownSignal bannerAdsShownSignal { get; private set; } = null!;
    [Inject] public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; private set; } = null!;
    [Inject] public BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; private set; } = null!;
    [Inject] public BannerAdsClosedSignal bannerAdsClosedSignal { get; private set; } = null!;
    public bool IsShowing => false;

    public Promise Show()
    {
        Log.Info("NuboBannerAdsProvider: showing banner ads");
        return showBannersPromise;
    }

    public Promise Hide()
    {
        Log.Info("NuboBannerAdsProvider: hiding banner ads");
        return hideBannersPromise;
    }

    public bool IsAlignedToTop() => false;
    public float GetAdHeight() => 0;
    public float GetAdHeightInPercentage() => 0;
    public bool IsActive() => false;
}
