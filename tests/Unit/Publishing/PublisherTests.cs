/*
 * Puts a pretended publisher's kit in the place of the real one and follows what the game asks of
 * it. The game calls the kit's Show, and the kit answers as the platform would, with named
 * messages to QVPluginsGameObject; the tests also send such messages themselves. What comes back
 * is read from callbacks, signals and promises, from the kit's list of shown locations, and from
 * the requests to silence the music. The constructor installs the kit before any test body runs,
 * so a test only has to choose how it behaves.
 */
using Game;
using Tests.Ui;

namespace Tests.Publishing;

/// <summary>What the game allows its publisher, with one who always has something to show.</summary>
public sealed class PublisherTests : GameTest
{
    enum Way { Closes, ClosesAtOnce, Refuses, Fails, SaysNothing }

    /// <summary>
    /// Show only announces the beginning; unless the way is ClosesAtOnce, a test must call Close
    /// itself or let LongestShow run out.
    /// </summary>
    sealed class Eager : IPublisherKit
    {
        /// <summary>
        /// Holds "setup" beside the locations, so an empty list also means that the kit was never
        /// set up.
        /// </summary>
        public readonly List<string> Shown = [];
        public Way Way;
        public bool Ready = true;

        public float LongestShow => 8;
        public void Setup() => Shown.Add("setup");
        public bool IsReady(PublisherUnit unit, string location) => Ready;
        public bool OnBackPressed() => false;
        public void AddBreadCrumb(string crumb) { }

        public bool Show(PublisherUnit unit, string location)
        {
            // Failing and refusing come before the location is noted, so neither leaves a trace in
            // Shown.
            if (Way == Way.Fails) throw new InvalidOperationException("no picture");
            if (Way == Way.Refuses) return false;
            Shown.Add(location);
            // A promotion is shown without any message that says so.
            if (unit != PublisherUnit.Promotion) Say(unit, "Shown");
            // The end arrives while the game is still inside its call of Show, before it has heard
            // whether that succeeded.
            if (Way == Way.ClosesAtOnce) Close(unit);
            return true;
        }

        /// <summary>
        /// The unwatched case carries text that is not JSON, so it also shows that an unreadable
        /// answer earns nothing.
        /// </summary>
        public static void Close(PublisherUnit unit, bool watched = true) => Say(unit, "Closed", watched ? """{"shouldReward":true}""" : "this is no record");

        /// <summary>
        /// Interstitials lose their last letter, as in OnInterstitialClosed, while the other units
        /// keep their names, as in OnRewardedAdsClosed.
        /// </summary>
        static void Say(PublisherUnit unit, string what, string payload = "") =>
            QVPluginsGameObject.SendMessage($"On{(unit == PublisherUnit.Interstitials ? "Interstitial" : unit.ToString())}{what}", payload);
    }

    readonly Eager kit = new();
    /// <summary>
    /// Each request in its order: true asks for silence, false gives the music back.
    /// </summary>
    readonly List<bool> silence = [];

    public PublisherTests()
    {
        QVPCore.Kit = kit;
        Get<PauseGameMusicSignal>().AddListener(silence.Add);
    }

    static VimoAdsControl Ads => VimoMainController.AdsControl;

    [Theory]
    [InlineData(false, 2, true,  false)]
    [InlineData(false, 3, true,  true)]
    [InlineData(true,  0, true,  true)]
    [InlineData(true,  9, false, false)]
    public void Who_is_still_led_through_the_town_is_left_in_peace(bool flowOver, int minutes, bool ready, bool may)
    {
        // Before the first flow is over, three minutes of play are needed: 2 is too few, 3 is
        // enough. Afterwards the minutes don't matter, but the kit must still be ready.
        var record = Get<VimoGlobalRecordModel>();
        (record.FirstTimeFlowOver, record.GameDuration, kit.Ready) = (flowOver, minutes, ready);
        Assert.Equal(may, Ads.CanShowInterstitial(ApplicationLocation.SceneTransitions));
        var done = 0;
        Ads.StartRoutine(Ads.ShowInterstitial(null, () => done++));
        // If nothing may be shown, the way on is given at once. Otherwise it is still held back
        // here, as the kit by default shows and waits to be closed.
        Assert.Equal(may ? 0 : 1, done);
    }

    /// <summary>
    /// The last number is the time allowed in seconds. A kit that says nothing is given up after
    /// its LongestShow of 8, hence 8.3.
    /// </summary>
    [Theory]
    [InlineData(nameof(Way.Closes),       "shown, done",  2.2f)]
    [InlineData(nameof(Way.ClosesAtOnce), "done",         0.2f)]
    [InlineData(nameof(Way.Refuses),      "done",         0.2f)]
    [InlineData(nameof(Way.Fails),        "done",         0.2f)]
    [InlineData(nameof(Way.SaysNothing),  "shown, done",  8.3f)]
    public void The_way_on_is_given_exactly_once(string way, string told, float within)
    {
        Get<VimoGlobalRecordModel>().FirstTimeFlowOver = true;
        kit.Way = Enum.Parse<Way>(way);
        List<string> heard = [], closed = [];
        Get<InterstitialDoneSignal>().AddListener(result => closed.Add($"{result.location} {result.success}"));
        Ads.StartRoutine(Ads.ShowInterstitial(() => heard.Add("shown"), () => heard.Add("done")));
        // Another location's end is none of its business.
        Get<InterstitialDoneSignal>().Dispatch(new(ApplicationLocation.GameOver, true, 0));
        if (kit.Way == Way.Closes)
        {
            Seconds(2);
            Assert.Equal(["shown"], heard);
            Eager.Close(PublisherUnit.Interstitials);
        }
        // Two of the 2.2 seconds have already passed before the closing, which leaves 0.2 for the
        // answer.
        Seconds(kit.Way == Way.Closes ? within - 2 : within);
        Assert.Equal(told, string.Join(", ", heard));
        // The GameOver result was sent by the test itself and is left out. Silence until the time
        // runs out still counts as success; only refusing and failing don't.
        Assert.Equal([$"sceneTransitions {kit.Way is not (Way.Refuses or Way.Fails)}"], closed.Where(one => !one.StartsWith("GameOver", StringComparison.Ordinal)));
        // Also holds when silence was never asked for, since the default of an empty list is
        // false.
        Assert.False(silence.LastOrDefault());
        Assert.False(Get<ILocationManager>().IsViewVisible());
        // Longer than LongestShow, so a timeout left running would give the way on a second time
        // and be caught.
        Seconds(9);
        Assert.Equal(told, string.Join(", ", heard));
    }

    [Fact]
    public void Every_moment_of_the_game_asks_its_own_way()
    {
        Get<GameGlobalData>().FlowStep = 3;
        Get<GameRecordStateModel>().SetData(GameCoverSceneManage.IntroEnterKey, true);
        kit.Way = Way.ClosesAtOnce;
        Go(VimoSceneID.CoverPage, "CoverPage");
        // Forgets what was noted up to here, so the lists below begin with the way to the map.
        // They grow from check to check, and a show too many would be seen as well.
        kit.Shown.Clear();
        Seconds(2);
        Tap(Scenes.Find("tomap")!);
        RunUntil("Map");
        Seconds(3);
        Assert.Equal(["sessionStart"], kit.Shown);
        Go(VimoSceneID.Dressup, "Dressup");
        Assert.Equal(["sessionStart", "sceneTransitions"], kit.Shown);
        Tap(Scenes.Find("top")!);
        Ads.showMoreApps();
        Assert.Equal(["sessionStart", "sceneTransitions", "inScene", "moreApps"], kit.Shown);
        Assert.False(TouchLock.Closed);

        static void Go(VimoSceneID scene, string name)
        {
            VimoMainController.EnterScene(scene);
            RunUntil(name);
            Seconds(4);
        }
    }

    [Fact]
    public void Who_asks_during_a_video_takes_nothing_from_the_one_before_him()
    {
        var videos = Get<IRewardedAds>();
        List<string> answers = [];
        void Ask(string who) => videos.ShowAd().Then(watched => answers.Add($"{who} {watched}")).Catch(_ => answers.Add($"{who} failed"));
        Ask("first");
        // The first video is still open, so this request fails at once and must not replace the
        // one that waits.
        Ask("second");
        Assert.Equal(["second failed"], answers);
        Eager.Close(PublisherUnit.RewardedAds);
        Ask("third");
        // Not having watched is an answer, false, and no failure.
        Eager.Close(PublisherUnit.RewardedAds, watched: false);
        kit.Way = Way.SaysNothing;
        Ask("fourth");
        // Just past the 8 seconds of LongestShow: without word from the kit, the video counts as
        // watched.
        Seconds(8.2f);
        Assert.Equal(["second failed", "first True", "third False", "fourth True"], answers);
        Assert.False(videos.IsAdPlaying());
        // Three pairs for four requests, as the refused second one never touched the music.
        Assert.Equal([true, false, true, false, true, false], silence);
    }

    [Fact]
    public void A_request_waits_for_its_own_location_only()
    {
        List<string> told = [];
        IPopupHandle Open(ApplicationLocation location, float timeout)
        {
            var handle = Get<ILocationManager>().Get(location);
            handle.Closed.AddListener(result => told.Add($"{location} {result.success}"));
            handle.Open(timeout);
            return handle;
        }
        kit.Ready = false;
        // With a timeout of -1 it doesn't wait: the kit has nothing ready, and the result is there
        // before the next line.
        Open(ApplicationLocation.SceneTransitions, -1);
        Assert.Equal(["sceneTransitions False"], told);
        Open(ApplicationLocation.AppLoaded, 5);
        Open(ApplicationLocation.SceneTransitions, 10);
        Seconds(3);
        kit.Ready = true;
        kit.Way = Way.ClosesAtOnce;
        QVPluginsGameObject.SendMessage("OnPromotionLoaded", """{"loaded":true}""");
        QVPluginsGameObject.SendMessage("OnInterstitialLoaded", """{"loaded":true}""");
        Seconds(0.2f);
        Assert.Equal(["sceneTransitions"], kit.Shown);
        // 3 + 0.2 + 2.2 makes 5.4 seconds, past the 5 that AppLoaded was given. It fails although
        // the kit has been ready since the third second.
        Seconds(2.2f);
        Assert.Equal(["sceneTransitions False", "sceneTransitions True", "sessionStart False"], told);
    }

    [Fact]
    public void A_desktop_starts_without_its_publisher()
    {
        var (ready, begun) = (false, 0);
        Get<INuboCoreInitializer>().Init().Then(() => ready = true);
        Get<NuboSessionStartSignal>().AddListener(() => begun++);
        QVPluginsGameObject.SendMessage("OnNewQVPSession");
        QVPluginsGameObject.SendMessage("OnOpenAdClosed");
        Assert.True(ready);
        // Initialising succeeds all the same, but no session begins, and the kit isn't even set
        // up.
        Assert.Equal((0, 0), (begun, kit.Shown.Count));
    }

    [Fact]
    public void More_games_slide_in_when_there_are_any()
    {
        kit.Ready = false;
        var button = Kit.Picture("UI/white").With<RawImage>().With<VimoMoreAppButton>().Enter(Ui);
        // Long enough for the button to have come, had there been anything to show; it stays below
        // at -110.
        Seconds(3.5f);
        Assert.Equal(-110, button.LocalPosition.Y, 1f);
        kit.Ready = true;
        Seconds(1.7f);
        Assert.Equal(50, button.LocalPosition.Y, 1f);
        Tap(button);
        Assert.Equal(["moreApps"], kit.Shown);
        button.Get<VimoMoreAppButton>()!.OnMoreAppsButtonShowOrHide(false);
        Seconds(0.7f);
        Assert.Equal(-110, button.LocalPosition.Y, 1f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Music_comes_back_when_nobody_needs_silence_any_more()
    {
        foreach (var message in (string[])["OnInterstitialShown", "OnRewardedAdsShown", "OnInterstitialClosed", "OnRewardedAdsClosed"]) QVPluginsGameObject.SendMessage(message);
        // Two shows overlap. The first closing is passed over because the other still needs
        // silence, so there is one false and not two.
        Assert.Equal([true, true, false], silence);
    }

    [Theory]
    [InlineData(true, 7)]
    [InlineData(false, 0)]
    public void Coins_come_only_for_what_was_watched(bool watched, int coins)
    {
        var purse = Get<CurrencyStateModel>();
        var reward = GameElementData.CreateCurrency(CurrenciesType.soft, 7);
        Get<RequestRewardedAdsSignal>().Dispatch(reward);
        Eager.Close(PublisherUnit.RewardedAds, watched);
        // Compares the whole balance, which works because her purse starts without soft coins.
        Assert.Equal(coins, purse.GetCurrencyAmount(CurrenciesType.soft));
    }
}
