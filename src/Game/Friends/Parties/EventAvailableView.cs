namespace Game;

/// <summary>The competition that she can join: its picture, and what can be won.</summary>
public sealed class EventAvailableView : GameView
{
    [Inject] EventSystemService eventSystemService { get; set; } = null!;
    [Inject] RemoteImageService remoteImageService { get; set; } = null!;
    [Inject] EventConfigModel eventConfigModel { get; set; } = null!;

    public RawImage bannerImage = null!, prizeImage = null!;
    public Text? eventCounter;

    public EventConfigData? eventData { get; private set; }

    protected override void OnStart()
    {
        base.OnStart();
        eventData = eventSystemService.GetAvailableEvents().FirstOrDefault();
        if (eventData == null) return;
        var assets = eventConfigModel.GetAssets(eventData.id);
        if (assets.Count > 0) StartRoutine(EventPictures.Show(remoteImageService.LoadRemoteImage(assets[0]), bannerImage));
        if (assets.Count > 1) StartRoutine(EventPictures.Show(remoteImageService.LoadRemoteImage(assets[1]), prizeImage));
    }

    /// <summary>Does nothing: she joins under a name, which EventPlayerNameView asks for.</summary>
    public void RegisterToEvent() { }
}
