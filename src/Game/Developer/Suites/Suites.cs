using static Quorvel.TestCaseResultCode;

namespace Quorvel;

public sealed class EnergyTestSuite : TestSuite
{
    [Inject] EnergySystemService energy { get; set; } = null!;

    public override void Init()
    {
        AddTest(Does(() => energy.ConsumeEnergy(1), Success, "Success!"), "Consume Energy");
        AddTest(Does(() => energy.ChargeEnergy(1, allowOvercharge: false), Success, "Success!"), "Charge Energy");
    }
}

/// Shows the rows themselves: one that works and one that doesn't.
public sealed class RequestsTestSuite : TestSuite
{
    public override void Init()
    {
        AddTest(Does(() => Log.Info("Dummy test"), Success, "Success!"), "");
        AddTest(Does(() => Log.Info("Dummy failing test"), Failure, "Failed"), "");
    }
}

public sealed class SocialTestSuite : TestSuite
{
    [Inject] ISocialService social { get; set; } = null!;
    [Inject] NetworkCheck network { get; set; } = null!;

    public override void Init()
    {
        var connected = network.HasInternetConnection();
        foreach (var (description, action, expected) in (ReadOnlySpan<(string, Action, string)>)
        [
            ("Connect to Game Center", social.Init,             "Expecting user to see native UI notifying of connection"),
            ("Show Leaderboard",       social.ShowLeaderboard,  "Expecting user to see native UI popup"),
            ("Show Achievements",      social.ShowAchievements, "Expecting user to see native UI popup"),
        ])
            AddTest(Does(action, Inconclusive, expected), description, "", connected, "No network connection");
    }
}

public sealed class PublishingTestSuite : TestSuite
{
    [Inject] IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] ILocationManager locations { get; set; } = null!;
    [Inject] IBannerAds banners { get; set; } = null!;
    [Inject] RequestAppShelfSignal requestAppShelf { get; set; } = null!;
    [Inject] RequestInterstitialSignal requestInterstitial { get; set; } = null!;
    [Inject] InterstitialDoneSignal interstitialDone { get; set; } = null!;

    public override void Init()
    {
        AddTest(Show(ApplicationLocation.AppLoaded), "Show Session Start", "", locations.IsReady(ApplicationLocation.AppLoaded), "Session Start location is not ready");
        AddTest(tell => rewardedAds.ShowAd().Then(seen => tell(Shown(seen))), "Show Rewarded Ads", "", rewardedAds.IsAdReady(), "Rewarded ads are not ready");
        AddTest(ShowInterstitial, "Show Interstitial", "", locations.IsReady(ApplicationLocation.SceneTransitions), "Scene Transitions location is not ready");
        AddTest(tell => banners.Show().Then(() => tell(Shown(true))), "Show Banners", "", banners.IsActive(), "Banner ads are not active");
        AddTest(tell => banners.Hide().Then(() => tell(new(Success, ""))), "Hide Banners", "", banners.IsActive(), "Banner ads are not active");
        AddTest(tell =>
        {
            tell(TestCaseResult.CreateFromCondition(locations.IsReady(ApplicationLocation.MoreApps), "More Apps Available", "More Apps Unavailable"));
            requestAppShelf.Dispatch();
        }, "MoreApps", "", locations.IsReady(ApplicationLocation.MoreApps), "More apps location is not ready");
    }

    static TestCaseResult Shown(bool seen) => TestCaseResult.CreateFromCondition(seen, "Successfully shown", "Failed to show");

    TestAction Show(ApplicationLocation location) => tell => locations.Show(location).Then(result => tell(Shown(result.success)));

    void ShowInterstitial(Action<TestCaseResult> tell)
    {
        interstitialDone.AddOnce(result => tell(Shown(result.success)));
        requestInterstitial.Dispatch(ApplicationLocation.SceneTransitions);
    }
}
