namespace Game;

/// <summary>Decides when something of the publisher may come between her and the game, and opens what she has watched a card for.</summary>
public sealed class VimoAdsControl : GameView
{
    public const string Interstitial_In_Scene = NuboLocation.InScene;

    /// <summary>A new player, who is still being led through the town, is left in peace for so many minutes.</summary>
    const int MinutesInPeace = 3;

    /// <summary>Whoever stays away longer begins anew with what cards have opened.</summary>
    static readonly TimeSpan away = TimeSpan.FromMinutes(5);

    [Inject] ILocationManager m_locationManager { get; set; } = null!;
    [Inject] RequestInterstitialSignal RequestInterstitialSignal { get; set; } = null!;
    [Inject] InterstitialDoneSignal InterstitialDoneSignal { get; set; } = null!;
    [Inject] InterstitialShownSignal InterstitialShownSignal { get; set; } = null!;
    [Inject] UpdateRvStatusSignal updateRvStatusSignal { get; set; } = null!;
    [Inject] RewardedAdReadySignal rewardAdReadySignal { get; set; } = null!;
    [Inject] RequestRewardedAdsSignal requestRewardAdsSignal { get; set; } = null!;
    [Inject] RewardedAdResultSignal rewardAdResultSignal { get; set; } = null!;
    [Inject] IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] RequestAppShelfSignal requestAppShelfSignal { get; set; } = null!;
    [Inject] VimoGlobalRecordModel record { get; set; } = null!;

    public DateTime m_LoseFocusTime = DateTime.UtcNow;

    bool? m_IsRVReady;
    int m_RVResultFrameCount = -1;

    /// <summary>The locked thing that waits for a card, one at a time.</summary>
    public IVimoLockableStateControl? m_RequestingStateControl { get; private set; }

    protected override void AddListeners()
    {
        rewardAdReadySignal.AddListener(RewardAdReady);
        rewardAdResultSignal.AddListener(RewardResultEvent);
    }

    // ------------------------------------------------------------------ between two things that she does

    public bool CanShowInterstitial(ApplicationLocation? location) =>
        !VimoDebugSettingsData.Instance.IsSkipInterstitialEnabled
        && (record.FirstTimeFlowOver || record.GameDuration >= MinutesInPeace)
        && m_locationManager.IsReady(location);

    public bool GetInsterstitialEnable(ApplicationLocation? location) => CanShowInterstitial(location);

    public IEnumerator ShowInterstitial(Action? onShown, Action? onDone) => ShowInterstitial(ApplicationLocation.SceneTransitions, onShown, onDone);

    /// <summary>Called when a tab is opened: shows something of the publisher, if there is anything. Nobody waits for it.</summary>
    public void ShowInterstitialInScene() => StartRoutine(ShowInterstitial(ApplicationLocation.NameToEvent(Interstitial_In_Scene), null, null));

    /// <summary>Shows something of the publisher, if there is anything. onDone comes exactly once, at once when there is nothing to show; onShown
    /// only before it.</summary>
    public IEnumerator ShowInterstitial(ApplicationLocation? location, Action? onShown, Action? onDone)
    {
        if (!CanShowInterstitial(location))
        {
            onDone?.Invoke();
            yield break;
        }
        location ??= ApplicationLocation.SceneTransitions;
        var (shown, done) = (false, false);
        InterstitialDoneSignal.AddListener(Done);
        InterstitialShownSignal.AddListener(Shown);
        try
        {
            RequestInterstitialSignal.Dispatch(location);
            while (true)
            {
                var over = done;
                yield return Wait.EndOfFrame;
                if (over) break;
                if (shown) onShown?.Invoke();
                shown = false;
                yield return null;
            }
        }
        finally
        {
            InterstitialDoneSignal.RemoveListener(Done);
            InterstitialShownSignal.RemoveListener(Shown);
        }
        onDone?.Invoke();

        // Another location may have something to tell meanwhile.
        void Done(LocationResult result) => done |= result.location == location;
        void Shown(LocationResult result) => shown |= result.location == location && result.success;
    }

    /// <summary>Shows something of the publisher, and hands back whether it is over and whether there was anything to see.</summary>
    public IEnumerator showInterstitial(ApplicationLocation? location, Action<bool, bool> onfinished)
    {
        var (isDone, isShown) = (false, false);
        yield return ShowInterstitial(location, () => isShown = true, () => isDone = true);
        onfinished(isDone, isShown);
    }

    public IEnumerator showInterstitial(Action<bool, bool> onfinished) => showInterstitial(null, onfinished);

    // ------------------------------------------------------------------ what a card opens

    /// <summary>Whether a card can be shown now. The publisher is asked once, and says by itself when that changes.</summary>
    public bool RVReady => m_IsRVReady ??= rewardedAds.IsAdReady();

    /// <summary>True while she watches a card, and still in the frame in which it ends: the same tap must not ask for another one.</summary>
    public bool IsRVRequesting => m_RequestingStateControl != null || m_RVResultFrameCount >= Clock.Frame;

    public bool RequesetRV(IVimoLockableStateControl stateControl)
    {
        if (!RVReady || m_RequestingStateControl != null) return false;
        m_RequestingStateControl = stateControl;
        requestRewardAdsSignal.Dispatch(GameElementData.CreateState(stateControl.GetRVKey(), 0));
        return true;
    }

    public void RewardAdReady(bool isReady)
    {
        m_IsRVReady = isReady;
        if (m_RequestingStateControl == null) updateRvStatusSignal.Dispatch();
    }

    /// <summary>Opens the thing for which she has watched a card, unless its button has gone meanwhile.</summary>
    public void RewardResultEvent(bool watched, GameElementData reward)
    {
        m_RVResultFrameCount = Clock.Frame;
        var control = m_RequestingStateControl;
        m_RequestingStateControl = null;
        if (watched && control is not (null or EngineObject { Destroyed: true }) && reward.key == control.GetRVKey()) control.OnRvReleased();
        updateRvStatusSignal.Dispatch();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) m_LoseFocusTime = DateTime.UtcNow;
        else if (DateTime.UtcNow - m_LoseFocusTime > away)
        {
            VimoRoot.GetInstance<VimoGlobalData>().ClearRvRelease();
            updateRvStatusSignal.Dispatch();
        }
    }

    // ------------------------------------------------------------------ more games

    public bool IsMoreAppsReady() => m_locationManager.IsReady(ApplicationLocation.MoreApps);
    public void showMoreApps() => requestAppShelfSignal.Dispatch();
}
