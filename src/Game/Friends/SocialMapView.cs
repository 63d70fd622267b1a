/*
 * Puts pictures of the player and her friends on a map, each at the level its owner has reached.
 * On registering, the view looks for a map through its own object and starts one routine per
 * picture; a relationships update later starts those of the friends again. Every routine runs
 * through Show, which shares the pictures in `faces`, waits for the download and hands the texture
 * to the map.
 */
namespace Game;

/// <summary>A map that can put a face beside the level which somebody has reached.</summary>
public interface IMapImagesDisplayer
{
    void DisplayImageForLevel(int level, Texture image);
}

/// <summary>Fetches the faces of the player and her friends for a map.</summary>
public sealed class SocialMapView : GameView
{
    /// <summary>
    /// May be null; the player's level then counts as 0, and Show puts up no face for that.
    /// </summary>
    [Inject(Optional = true)] ISyncService? syncService { get; set; }
    [Inject] SocialStateModel socialStateModel { get; set; } = null!;
    [Inject] RelationshipStateModel relationshipStateModel { get; set; } = null!;
    [Inject] RemoteImageService remoteImageService { get; set; } = null!;
    [Inject] RelationshipsUpdateSignal relationshipsUpdateSignal { get; set; } = null!;
    [Inject] SocialImageReadySignal socialImageReadySignal { get; set; } = null!;

    IMapImagesDisplayer? map;

    /// <summary>Pictures by player and address: each is fetched once, however often the list of friends comes anew.</summary>
    readonly Dictionary<(string Player, string Address), RemotePicture> faces = [];

    protected override void AddListeners()
    {
        relationshipsUpdateSignal.AddListener(OnRelationshipsUpdated);
        socialImageReadySignal.AddListener(OnSocialImageReady);
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        map = Object.GetComponentOrInterface<IMapImagesDisplayer>();
        if (map == null) Log.Error("Cannot find a behaviour implementing the map images displayer interface");
        else ShowImagesOnMap();
    }

    public void ShowImagesOnMap()
    {
        ShowPlayerImage();
        ShowFriendsImages();
    }

    public void ShowPlayerImage()
    {
        if (socialStateModel.HasProfileImage()) StartRoutine(Show("", socialStateModel.GetProfileImage().value!, syncService?.GetMaxProgress() ?? 0));
    }

    public void ShowFriendsImages()
    {
        Log.Info($"MapPlayerView: Showing {relationshipStateModel.GetFriendCount()} friends beside their levels");
        foreach (var friend in relationshipStateModel.GetAllSharedState())
            StartRoutine(Show(friend.id, relationshipStateModel.GetFriendImage(friend.id), relationshipStateModel.GetFriendMaxLevel(friend.id)));
    }

    IEnumerator Show(string player, string address, int level)
    {
        if (address == "") yield break;
        // A picture still loading is shared, so a second routine waits for the same download. One
        // that is over without a texture is asked for again at the next call, so a failure isn't
        // kept for good.
        if (!faces.TryGetValue((player, address), out var picture) || picture is { Over: true, Texture: null })
            faces[(player, address)] = picture = remoteImageService.getCachedWWW(address);
        yield return picture;
        // The level was read when the routine started, not when the picture arrived.
        if (picture.Texture != null && level > 0) map?.DisplayImageForLevel(level, picture.Texture);
    }

    void OnRelationshipsUpdated()
    {
        Log.Info("MapView.OnRelationshipsUpdated triggered - Attempt to display friends images");
        ShowFriendsImages();
    }

    void OnSocialImageReady(string photoUrl) { }
}
