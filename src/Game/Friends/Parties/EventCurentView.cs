/*
 * Shows a joined competition's two pictures. OnWake reads both lists of events from the service,
 * OnStart loads the pictures of the available one, and Entry gives the first current entry, or
 * null when there is none.
 */
namespace Game;

/// <summary>The competition in which she takes part.</summary>
public sealed class EventCurentView : GameView
{
    [Inject] EventSystemService eventSystemService { get; set; } = null!;
    [Inject] RemoteImageService remoteImageService { get; set; } = null!;

    public RawImage bannerImage = null!, prizeImage = null!;
    public Text? eventCounter;

    List<EventStateData> currentEventData = [];
    List<EventConfigData> availableEventData = [];

    public EventStateData? Entry => currentEventData.FirstOrDefault();

    protected override void OnWake()
    {
        base.OnWake();
        currentEventData = [.. eventSystemService.GetCurrentEvents()];
        availableEventData = eventSystemService.GetAvailableEvents();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The pattern matches a list of exactly one event whose assets aren't null. Zip stops at
        // the shorter side, so a single asset fills only the banner.
        if (availableEventData is not [{ assets: { } assets }]) return;
        foreach (var (asset, image) in assets.Zip([bannerImage, prizeImage]))
            StartRoutine(EventPictures.Show(remoteImageService.LoadRemoteImage(asset), image));
    }

    /// <summary>Leads her to the contest: what she does there is what counts.</summary>
    public void Go() => VimoMainController.EnterScene(VimoSceneID.Contest);
}
