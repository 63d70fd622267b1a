namespace Game;

/// <summary>Tells the log which of the competition's views has something to show.</summary>
public sealed class EventExtendedView : GameView
{
    [Inject] EventSystemService eventSystemService { get; set; } = null!;

    public void CheckEvents() => Log.Warning("EventExtendedView " + eventSystemService.CheckEventState() switch
    {
        EventDispatch.noInternet => "No Internet Available",
        EventDispatch.showCurrent => "Show Current Available",
        EventDispatch.showAvailable => "Show Available events",
        EventDispatch.noEvents => "No Events Available",
        _ => "Request to server failed",
    });
}
