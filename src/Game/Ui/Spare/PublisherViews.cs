/*
 * Shows a button to more games, a button to a rewarded film, and a view that shifts to make room
 * for a banner. Both buttons ask a service in OnRegister whether there is anything to offer and
 * keep the answer in interactable; OnClick does nothing while that is false, and otherwise plays
 * the click sound and dispatches a signal. The first button renews its answer later, the second
 * keeps it. The banner view works out its height anew at each banner signal.
 */
namespace Game;

/// <summary>Leads to more games of the publisher, as long as there are any to show.</summary>
public sealed class MoreAppsButtonView : MainView, IClickHandler
{
    public bool hideIfNotReady = true;

    /// <summary>Seconds between two looks at whether there are any, and how many looks follow the first.</summary>
    public float checkShowAvailabilityLoopLength = 2;
    public int _maxRefreshAttempts = 3;

    [Inject] RequestAppShelfSignal requestAppShelfSignal { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ILocationManager locationManager { get; set; } = null!;
    [Inject] LocationClosedSignal locationClosedSignal { get; set; } = null!;

    /// <summary>
    /// Separate from visibility: with hideIfNotReady off, the button can be in view and still
    /// ignore clicks.
    /// </summary>
    bool interactable = true;

    protected override void AddListeners() => locationClosedSignal.AddListener(OnLocationClosed);

    protected override void OnRegister()
    {
        base.OnRegister();
        RefreshButtonVisibility();
        // With a length of zero or less there is no routine, only the one look above.
        if (checkShowAvailabilityLoopLength > 0) StartRoutine(LookAgain());
    }

    IEnumerator LookAgain()
    {
        // The bound is inclusive. With the defaults, attempts runs from 0 to 3, which gives four
        // looks, about 2, 4, 6 and 8 seconds after the one in OnRegister.
        for (var attempts = 0; attempts <= _maxRefreshAttempts; attempts++)
        {
            yield return Wait.Seconds(checkShowAvailabilityLoopLength);
            RefreshButtonVisibility();
        }
    }

    public void RefreshButtonVisibility()
    {
        var ready = locationManager.IsReady(ApplicationLocation.MoreApps);
        interactable = ready;
        if (ready) SetVisible(true);
        else if (hideIfNotReady)
        {
            SetVisible(false);
            Log.Info("MoreAppsButtonView - Hiding more apps since it is not ready");
        }
        else Log.Info("MoreAppsButtonView - More apps set to non-interactable since it is not ready");
    }

    public void SetVisible(bool visible)
    {
        // Only the group is changed and the object stays active. Touches are switched along with
        // the alpha, because a transparent button could otherwise still be hit.
        var group = Object.GetOrAdd<Group>();
        group.Alpha = visible ? 1 : 0;
        group.TakesTouches = visible;
    }

    public void OnLocationClosed(LocationResult result)
    {
        Log.Info($"MoreAppsButtonView.OnLocationClosed {result.location} - Refreshing more apps button visibility");
        // When the shelf itself has closed, the button stays as it was. Any other location makes
        // it ask again.
        if (result.location != ApplicationLocation.MoreApps) RefreshButtonVisibility();
    }

    protected override void OnFocus(bool focused) => ComeBack(focused);
    protected override void OnPause(bool paused) => ComeBack(!paused);

    /// <summary>She may have gone online meanwhile. Whether there is anything to see shows when she taps it.</summary>
    void ComeBack(bool here)
    {
        // The registration test comes before networkCheck, which is null until it has been
        // injected.
        if (!here || !registeredWithContext || !networkCheck.HasInternetConnection()) return;
        // Set without asking IsReady, so a button that was hidden as not ready comes back once
        // there is a connection.
        interactable = true;
        SetVisible(true);
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        if (!interactable) return;
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        requestAppShelfSignal.Dispatch();
    }
}

/// <summary>A button that offers coins or things for watching a film to its end. Whether it shows is decided once, when its screen opens.</summary>
public sealed class RewardedAdsButtonView : MainView, IClickHandler
{
    public GameElementType rewardType;
    public string key = "";
    public int amount = 1;
    public bool hideIfNoVideosAvalable;

    [Inject] IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] RequestRewardedAdsSignal requestRewardedAdsSignal { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;

    bool interactable = true;

    protected override void OnRegister()
    {
        base.OnRegister();
        interactable = rewardedAds.IsAdReady();
        // With hideIfNoVideosAvalable off, the button stays in view, but OnClick ignores it.
        if (!interactable && hideIfNoVideosAvalable) Object.Active = false;
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        if (!interactable) return;
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        requestRewardedAdsSignal.Dispatch(new(rewardType, key, amount));
    }
}

/// <summary>Makes room for a banner at the lower edge.</summary>
public sealed class AdjustToBannersHeightView : GameView
{
    [Inject] IBannerAds bannerAds { get; set; } = null!;
    [Inject] BannerAdsShownSignal bannerAdsShownSignal { get; set; } = null!;
    [Inject] BannerAdsHiddenSignal bannerAdsHiddenSignal { get; set; } = null!;

    float originalY;

    protected override void OnStart()
    {
        // Must be read before the first UpdatePosition, which moves the object and builds on this
        // value.
        originalY = Object.Position.Y;
        PrintPosition(Object.Position, "original");
        UpdatePosition();
        bannerAdsShownSignal.AddListener(UpdatePosition);
        bannerAdsHiddenSignal.AddListener(UpdatePosition);
    }

    public void UpdatePosition()
    {
        PrintPosition(Object.Position, "before");
        // Its height is a part of the screen's; the interface stands in the world at its own measure.
        var screen = Object.GetAbove<Canvas>() is { } canvas ? canvas.Object.Rectangle!.Height / Canvas.UnitsPerMetre : Window.Size.Y;
        // Counts from originalY and not from the present height, so repeated signals don't add up,
        // and a hidden banner brings the old place back. The banner's height is used as a
        // fraction: 0.1 of a screen 10 high lifts an originalY of -4 to -3.
        Object.Position = Object.Position with { Y = originalY + (bannerAds.IsShowing ? bannerAds.GetAdHeightInPercentage() * screen : 0) };
        PrintPosition(Object.Position, "after");
    }

    public void PrintPosition(Vector3 position, string extra)
    {
        if (ApplicationInfo.IsDevelopment) Log.Info($"adjust to banner - {Object.Name} ; position {extra} : ({position.X},{position.Y},{position.Z})");
    }
}
