/*
 * Gives a developer things to try by hand against the energy, social, advertising, event and team
 * services. Each suite fills its inherited `tests` list in `Init`, which reads the injected
 * services, so they have to be set before that call. No test runs until `TestCase.Run` is called
 * on it. A test made with `Does` tells a fixed result as soon as its action has returned; the
 * others receive `tell` and answer themselves, often when a promise is fulfilled. A condition
 * handed over as a bool is read once, during `Init`, whereas a `TestPrecondition` made from a
 * method asks again at each try.
 */
using static Game.TestCaseResultCode;

namespace Game;

public sealed class EnergyTestSuite : TestSuite
{
    [Inject] EnergySystemService energy { get; set; } = null!;

    public override void Init()
    {
        // Success is told once the call has returned without throwing; the amount of energy isn't
        // compared.
        AddTest(Does(() => energy.ConsumeEnergy(1), Success, "Success!"), "Consume Energy");
        AddTest(Does(() => energy.ChargeEnergy(1, allowOvercharge: false), Success, "Success!"), "Charge Energy");
    }
}

/// <summary>Tries requests between friends: it shows the buttons themselves, one that works and one that doesn't.</summary>
public sealed class RequestsTestSuite : TestSuite
{
    public override void Init()
    {
        AddTest(Does(() => Log.Info("Dummy test"), Success, "Success!"), "");
        // The code is fixed, so this one turns its row red at each try.
        AddTest(Does(() => Log.Info("Dummy failing test"), Failure, "Failed"), "");
    }
}

public sealed class SocialTestSuite : TestSuite
{
    [Inject] ISocialService social { get; set; } = null!;
    [Inject] NetworkCheck network { get; set; } = null!;

    public override void Init()
    {
        // Read once for the three rows: a connection that comes or goes later changes nothing
        // until `Init` runs again.
        var connected = network.HasInternetConnection();
        // The cast gives the list its type, which turns method groups such as `social.Init` into
        // an `Action`. The result is Inconclusive because only the person looking at the screen
        // can tell whether the native UI came up.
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
        // This promise carries no value, so its fulfilment alone counts as shown.
        AddTest(tell => banners.Show().Then(() => tell(Shown(true))), "Show Banners", "", banners.IsActive(), "Banner ads are not active");
        // The empty text leaves the row's details as they were; only the colour tells of the
        // success.
        AddTest(tell => banners.Hide().Then(() => tell(new(Success, ""))), "Hide Banners", "", banners.IsActive(), "Banner ads are not active");
        // The result is told before the request goes out, so it speaks of the location and not of
        // the shelf. Readiness is asked twice: a location that was ready during `Init` but isn't
        // at the tap passes the condition and then gives "More Apps Unavailable".
        AddTest(tell =>
        {
            tell(TestCaseResult.CreateFromCondition(locations.IsReady(ApplicationLocation.MoreApps), "More Apps Available", "More Apps Unavailable"));
            requestAppShelf.Dispatch();
        }, "MoreApps", "", locations.IsReady(ApplicationLocation.MoreApps), "More apps location is not ready");
    }

    static TestCaseResult Shown(bool seen) => TestCaseResult.CreateFromCondition(seen, "Successfully shown", "Failed to show");

    /// <summary>
    /// Only builds the action: `locations.Show` is called when the test is run, not while `Init`
    /// adds it.
    /// </summary>
    TestAction Show(ApplicationLocation location) => tell => locations.Show(location).Then(result => tell(Shown(result.success)));

    void ShowInterstitial(Action<TestCaseResult> tell)
    {
        // Listens before it asks, or an answer given during `Dispatch` would be missed.
        interstitialDone.AddOnce(result => tell(Shown(result.success)));
        requestInterstitial.Dispatch(ApplicationLocation.SceneTransitions);
    }
}

public sealed class EventsTestSuite : TestSuite
{
    [Inject] EventSystemService events { get; set; } = null!;
    [Inject] SocialStateModel social { get; set; } = null!;
    [Inject] NetworkCheck network { get; set; } = null!;

    public override void Init()
    {
        // Both conditions hold the method itself, not its answer, so an event that begins after
        // `Init` is noticed at the next try.
        var connection = TestPrecondition.Create(network.HasInternetConnection, "No Network Connection");
        var current = TestPrecondition.Create(events.HaveCurrentEvents, "No Current Events");
        if (HasName()) AddTest(SetPlayerName, "Set Player Name");
        // The conditions are checked in this order and the first unmet one is told: offline and
        // without a name, the row speaks of the connection.
        AddTest(Register, "Register to Event", "", connection, TestPrecondition.Create(events.HaveAvailableEvents, "No Available Events"),
            TestPrecondition.Create(HasName, "Cannot register to an event without a defined player name"));
        AddTest(tell => Board(tell, events.GetTopLeaderboard(Current), "Got Top leaderboard:"), "Get top leaderboard", "", connection, current);
        AddTest(tell => Board(tell, events.GetRankAndNeighbours(Current), "Got Neighbors leaderboard:"), "Get neighbors leaderboard", "", connection, current);
        AddTest(Does(() => events.UpdateEventScore(Current, 10), Inconclusive, ""), "Update Event Score", "", connection, current);
    }

    /// <summary>
    /// Looked up anew at each use. The index needs at least one current event, which is why the
    /// tests that use it carry the `current` condition.
    /// </summary>
    string Current => events.GetCurrentEvents()[0].id;
    bool HasName() => !string.IsNullOrEmpty(social.GetPlayerName());

    void SetPlayerName(Action<TestCaseResult> tell)
    {
        // The upper bound is excluded, so the names run from TestUser100 to TestUser999.
        var name = $"TestUser{Random.Shared.Next(100, 1000)}";
        social.SetPlayerName(name);
        tell(new(Success, "Set player name: " + name));
    }

    void Register(Action<TestCaseResult> tell) => events.RegisterToEvent(events.GetAvailableEvents()[0].id)
        .Then(entry => tell(new(Success, entry.ToLogString()))).Catch(fault => tell(new(Failure, fault.Message)));

    /// <summary>
    /// Turns either outcome of a leaderboard request into a result, so that both tests report
    /// alike.
    /// </summary>
    static void Board(Action<TestCaseResult> tell, Promise<EventLeaderboardData> answer, string what) => answer
        .Then(board => tell(new(Success, $"{what}\nPlayer Rank::{board.rank}\nLeaderboard data::{board.leaderboardData.ArrayString()}"))).Catch(fault => tell(new(Failure, fault.Message)));
}

public sealed class TeamsTestSuite : TestSuite
{
    [Inject] RegionalService regional { get; set; } = null!;
    [Inject] ITeamSyncService teams { get; set; } = null!;

    public override void Init()
    {
        AddTest(tell => regional.GetCountryName(limitedLength: true).Then(name => tell(new(Success, "Country name:" + name))).Catch(fault => tell(new(Failure, fault.ToString()))), "Get Country");
        // The row has room for little text, so the teams go to the log and only their number is
        // shown. Finding none is a Success too: "0 teams, see the log".
        AddTest(tell => teams.GetTeamsByName("I").Then(found =>
        {
            foreach (var team in found) Log.Info(RecordJson.To(team));
            tell(new(Success, $"{found.Count} teams, see the log"));
        }).Catch(fault => tell(new(Failure, fault.Message))), "Get Teams by name");
    }
}
