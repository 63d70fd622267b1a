/*
 * Stands between the game's locations and three publisher units: cross promotion for AppLoaded,
 * promotion for MoreApps, interstitials for the rest. Init turns the units' ready events into
 * locationLoadedSignal. Show enters a promise, asks the unit, and settles the promise through
 * OnShown before it returns; the end of the view comes separately, through Close and
 * locationClosedSignal. Callers therefore learn of the beginning from the promise and of the end
 * from the signal.
 */
using static Quorvel.LocationMgrAttributes;

namespace Quorvel;

/// <summary>Knows which unit of the publisher serves which moment of the game, and tells what became of it.</summary>
public sealed class NuboLocationManagerProvider(ICrashTools crashTools, IInjector injector, PauseGameMusicSignal pauseGameMusicSignal) : ILocationManager
{
    /// <summary>Served by one unit: when that is ready, all are.</summary>
    static readonly string[] _interstitialLocations =
    [
        NuboLocation.PreLevel, NuboLocation.SceneTransitions, NuboLocation.PostLevel, NuboLocation.ReplayLevel, NuboLocation.Interstitial, NuboLocation.Retry,
        NuboLocation.Fail, NuboLocation.AchievementWon, NuboLocation.BackToMainMenu, NuboLocation.GenericLocation, NuboLocation.InScene,
    ];

    /// <summary>Requests that the publisher hasn't answered yet, one a location.</summary>
    readonly Dictionary<ApplicationLocation, Promise<LocationResult>> locationResultPromises = [];
    /// <summary>
    /// One flag for all locations: Show raises it, Close lowers it.
    /// </summary>
    bool _isLocationActive;

    [Inject] public LocationLoadedSignal locationLoadedSignal { get; set; } = null!;
    [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;

    /// <summary>
    /// Runs after injection, because the handlers dispatch through the injected signals.
    /// </summary>
    [PostConstruct]
    void Init()
    {
        QVPCore.PauseGameMusicEvent += pauseGameMusicSignal.Dispatch;
        QVPInterstitials.ReadyEvent += ready =>
        {
            Log.Info($"NuboLocationManagerProvider -> QVPInterstitials.ReadyEvent -> isReady = {ready}");
            Log.Info(ready ? "NuboLocationManagerProvider:: QVP Interstitial successfully loaded" : "NuboLocationManagerProvider:: QVP Interstitial failed to load.");
            // One ready event becomes eleven signals, one a location. Not ready sends none, so
            // whoever waits for the signal has to keep a time limit.
            if (ready) Array.ForEach(_interstitialLocations, Loaded);
        };
        QVPCrossPromotion.ReadyEvent += ready =>
        {
            if (ready) Loaded(NuboLocation.SessionStart);
            else Log.Info("NuboLocationManagerProvider:: QVPCrossPromotion failed to load.");
        };
        QVPPromotion.ReadyEvent += ready =>
        {
            if (ready) Loaded(NuboLocation.MoreApps);
            else Log.Info("NuboLocationManagerProvider:: QVPPromotion failed to load.");
        };
    }

    void Loaded(string name) => locationLoadedSignal.Dispatch(new(ApplicationLocation.NameToEvent(name), true, LOCATION_MGR_ATTR_PLAYING_MUSIC));

    public bool IsReady(ApplicationLocation? location) =>
        location == ApplicationLocation.AppLoaded ? QVPCrossPromotion.IsReady() : location == ApplicationLocation.MoreApps ? QVPPromotion.IsReady() : QVPInterstitials.IsReady();

    public bool IsViewVisible() => _isLocationActive;

    /// <summary>
    /// The handle gets its location only here, and needs it before it is opened.
    /// </summary>
    public IPopupHandle Get(ApplicationLocation location)
    {
        var handle = injector.Get<IPopupHandle>();
        handle.Location = location;
        return handle;
    }

    /// <summary>Answers as soon as it is shown, or is not.</summary>
    public Promise<LocationResult> Show(ApplicationLocation location)
    {
        Log.Info($"NuboLocationManagerProvider.Show for location {location}");
        var promise = new Promise<LocationResult>();
        // Show settles its promise before it returns, so an earlier one is found only when Ask led
        // to a second Show for the same location, or threw. Both requests then fail and the entry
        // is gone, so the next call starts afresh.
        if (locationResultPromises.Remove(location, out var earlier))
        {
            earlier.Resolve(LocationResult.Failed(location, $"NuboLocationManagerProvider.Show : Terminate last location [{location}] that was already requested without result"));
            promise.Resolve(LocationResult.Failed(location, $"NuboLocationManagerProvider.Show : Terminate location [{location}] because last one was already requested without result"));
            return promise;
        }
        if (!IsReady(location))
        {
            promise.Resolve(LocationResult.Failed(location, $"NuboLocationManagerProvider.Show : location [{location}] not ready"));
            return promise;
        }
        Log.Info($"NuboLocationManagerProvider : attempting to show {location}");
        crashTools.AddBreadCrumb($"NUBO.LocationManager.ShowLocation: {location}");
        // Has to be entered before Ask, since OnShown looks it up here and a nested Show must be
        // able to find it.
        locationResultPromises[location] = promise;

        // The end is only told when something was shown, and after its beginning.
        var (shown, closed) = (false, false);
        // The unit may call back while Ask still runs. Then shown is still false, only closed is
        // noted, and the check after OnShown does the closing. A later call finds shown true and
        // closes at once.
        shown = Ask(location, () =>
        {
            closed = true;
            if (shown) Close(location);
        });
        // Or-ed, so that a refused request doesn't lower the flag for another location that is
        // still in view.
        _isLocationActive |= shown;
        Log.Info(shown ? "NuboLocationManagerProvider - _isLocationActive" : $"NuboLocationManagerProvider - no source for location:{location}");
        OnShown(new(location, shown, shown ? LOCATION_MGR_ATTR_SOURCE_EXIST : LOCATION_MGR_ATTR_NO_SOURCE));
        if (shown && closed) Close(location);
        return promise;
    }

    /// <summary>
    /// Chooses the unit by the same rule as IsReady. Change both together, or Show checks one unit
    /// and asks another.
    /// </summary>
    static bool Ask(ApplicationLocation location, Action goOn) =>
        location == ApplicationLocation.MoreApps ? QVPPromotion.ShowStand(location.Name, goOn)
        : location == ApplicationLocation.AppLoaded ? QVPCrossPromotion.Show(location.Name, goOn)
        : QVPInterstitials.Show(location.Name, goOn);

    void OnShown(LocationResult result)
    {
        // Removed before it is resolved, so a callback may request the same location again without
        // meeting its own old promise.
        if (locationResultPromises.Remove(result.location, out var promise)) promise.Resolve(result);
        else Log.Error($"NuboLocationManagerProvider.OnShown : location {result.location} already ended with other reason.");
    }

    void Close(ApplicationLocation location)
    {
        // Lowered before the signal goes out, so listeners already get false from IsViewVisible.
        _isLocationActive = false;
        locationClosedSignal.Dispatch(new(location, true, LOCATION_MGR_ATTR_PLAYING_MUSIC));
    }
}
