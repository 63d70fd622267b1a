/*
 * Carries one request for a location from Open to Closed. When the location is ready, Open shows
 * it at once; otherwise WaitForLocation waits for the loaded signal and then calls Open again.
 * Each outcome passes through OnLocationShown, which tells the result callback; a failure goes
 * straight on to OnLocationClosed, while a success waits for the manager's closed signal. Location
 * has to be set before Open.
 */
namespace Quorvel;

/// <summary>One request, opened once: however it goes, Closed is told at its end.</summary>
public sealed class PopupHandle(ILocationManager locationManager, IRoutineRunner routineRunner) : IPopupHandle
{
    readonly Signal<LocationResult> _popupResult = new();
    /// <summary>
    /// locationClosed is false only while OnLocationClosed listens to the manager. It starts true
    /// because a request can fail before that listener is added.
    /// </summary>
    bool locationLoaded, locationClosed = true;

    public Signal<LocationResult> Closed { get; } = new();
    public ApplicationLocation? Location { get; set; }
    public string Name => "NUBOPopup";
    public bool IsReady() => locationManager.IsReady(Location);

    public void Open(Action<LocationResult>? resultCallback, float timeout)
    {
        if (resultCallback != null) _popupResult.AddOnce(resultCallback);
        Open(timeout);
    }

    /// <summary>Shows it. The timeout says how many real seconds it may take to become ready; with 0 or less nothing is waited for.</summary>
    public void Open(float timeout)
    {
        var location = Location!;
        if (IsReady())
        {
            locationClosed = false;
            // Added before Show, which may send the closed signal before it returns; a later
            // listener would miss it and Closed would not be told.
            locationManager.locationClosedSignal.AddListener(OnLocationClosed);
            // A fault becomes an ordinary failed result, so the callback and Closed still hear of
            // it.
            locationManager.Show(location).Then(OnLocationShown).Catch(fault =>
            {
                Log.Info($"PopupHandle for location: {location} - open failed because exception: {fault}");
                OnLocationShown(LocationResult.Failed(location));
            });
            return;
        }
        Log.Info($"PopupHandle for location: {location} - not ready for immediate request: {timeout <= 0}");
        if (timeout > 0)
        {
            routineRunner.StartCoroutine(WaitForLocation(location, timeout));
            return;
        }
        Log.Info($"PopupHandle for location: {location} - open failed because location not ready");
        OnLocationShown(LocationResult.Failed(location));
    }

    IEnumerator WaitForLocation(ApplicationLocation location, float timeout)
    {
        locationManager.locationLoadedSignal.AddListener(OnLocationLoaded);
        locationLoaded = false;
        // With a timeout of 5 at real time 100 the wait ends at 105, or in the first frame after
        // the loaded signal.
        var end = Clock.RealTime + timeout;
        while (Clock.RealTime < end && !locationLoaded) yield return null;
        locationManager.locationLoadedSignal.RemoveListener(OnLocationLoaded);
        if (locationLoaded)
        {
            Log.Info($"PopupHandle for location: {location} - Attempting to show loaded location");
            // With -1 there is no second wait: if the location is no longer ready, the request
            // fails at once.
            Open(-1);
        }
        else OnLocationShown(LocationResult.Failed(location));
    }

    void OnLocationLoaded(LocationResult result)
    {
        // The signal is shared by all locations, so those of others are passed over.
        if (result.location != Location) return;
        Log.Info($"PopupHandle for location: {Location} - location was loaded");
        locationLoaded = true;
    }

    void OnLocationShown(LocationResult result)
    {
        _popupResult.Dispatch(result);
        if (!result.success) OnLocationClosed(result);
    }

    void OnLocationClosed(LocationResult result)
    {
        if (result.location != Location) return;
        // A failure arrives here with the listener added when Show refused, and without it when
        // the location never became ready.
        if (!locationClosed)
        {
            locationManager.locationClosedSignal.RemoveListener(OnLocationClosed);
            locationClosed = true;
        }
        Closed.Dispatch(result);
    }
}
