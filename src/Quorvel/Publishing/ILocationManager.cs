/*
 * Describes how something is shown at a location: the manager gives a handle, the caller listens
 * to Closed and then opens it. Show is the shorter way and answers with a promise. The null
 * versions are never ready and only log when opened.
 */
namespace Quorvel;

/// <summary>One request to show something at a location.</summary>
public interface IPopupHandle
{
    /// <summary>
    /// Add the listener before calling Open, or a handle that closes at once may go unheard.
    /// </summary>
    Signal<LocationResult> Closed { get; }
    ApplicationLocation? Location { get; set; }
    string Name { get; }
    void Open(float timeout);
    void Open(Action<LocationResult>? resultCallback, float timeout);
    bool IsReady();
}

/// <summary>Shows something of the publisher's at certain moments of the game, which are called locations.</summary>
public interface ILocationManager
{
    LocationLoadedSignal locationLoadedSignal { get; set; }
    LocationClosedSignal locationClosedSignal { get; set; }

    /// <summary>Where nothing is named, the time between two scenes is meant.</summary>
    bool IsReady(ApplicationLocation? location);
    bool IsViewVisible();
    IPopupHandle Get(ApplicationLocation location);
    Promise<LocationResult> Show(ApplicationLocation location);
}

public sealed class NullPopupHandle : IPopupHandle
{
    public Signal<LocationResult> Closed => new();
    public ApplicationLocation? Location { get; set; }
    public string Name => "Null Popup";
    public void Open(float timeout) => Log.Info("NullPopupHandle.Open");
    public void Open(Action<LocationResult>? resultCallback, float timeout) => Log.Info("NullPopupHandle.Open");
    public bool IsReady() => false;
}

public sealed class NullLocations : ILocationManager
{
    /// <summary>
    /// One promise for all calls, left pending on purpose, as its name says: what is chained to
    /// Show here doesn't run.
    /// </summary>
    readonly Promise<LocationResult> never = new();

    [Inject] public LocationLoadedSignal locationLoadedSignal { get; set; } = null!;
    [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;
    public bool IsReady(ApplicationLocation? location) => false;
    public bool IsViewVisible() => false;
    /// <summary>
    /// Each call makes a new handle and doesn't note the location on it, so Location stays null
    /// until a caller sets it.
    /// </summary>
    public IPopupHandle Get(ApplicationLocation location) => new NullPopupHandle();
    public Promise<LocationResult> Show(ApplicationLocation location) => never;
}
