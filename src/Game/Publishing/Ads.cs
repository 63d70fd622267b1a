/*
 * Describes the rewarded and banner advertisements that the game can ask for, with an
 * implementation of each that shows none. Callers can go through the same calls whether or not
 * there is anything to show.
 */
namespace Quorvel;

public interface IRewardedAds
{
    /// Whether she saw it to the end.
    Promise<bool> ShowAd();
    bool IsAdReady();
    bool IsAdPlaying();
}

/// <summary>
/// Says that it is ready, yet each showing ends at once as not seen to the end, so whoever waits
/// for the answer gets false and goes on.
/// </summary>
public sealed class NullRewardedAds : IRewardedAds
{
    public Promise<bool> ShowAd()
    {
        var unseen = new Promise<bool>();
        unseen.Resolve(false);
        return unseen;
    }

    public bool IsAdReady() => true;
    public bool IsAdPlaying() => false;
}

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

    /// Part of the screen's height.
    float GetAdHeightInPercentage();
    bool IsActive();
}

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
    /// <summary>
    /// Both heights are 0, so a layout that subtracts them keeps the whole screen.
    /// </summary>
    public float GetAdHeight() => 0;
    public float GetAdHeightInPercentage() => 0;
    public bool IsActive() => false;
}
