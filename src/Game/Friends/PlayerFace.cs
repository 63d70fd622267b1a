using System.Globalization;

namespace Game;

/// <summary>A player's face in a round picture: her own photograph, the one that a friend's game has sent, or else one that ships with the game,
/// always the same for the same player and on all computers.</summary>
public sealed class PlayerFace : GameView
{
    const int Heads = 50;

    static readonly Dictionary<string, Sprite> fetched = [];

    static PlayerFace() => Stage.Emptied += fetched.Clear;

    public float Size;

    /// <summary>The player whose face is seen from the start, and the address of her photograph.</summary>
    public string Player = "", Address = "";

    public Image Ground = null!, Ring = null!;

    [Inject] RemoteImageService remoteImages { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;
    [Inject] RelationshipStateModel friends { get; set; } = null!;

    string shown = "";

    Image Picture => Get<Image>()!;

    public static SceneObject Build(float size)
    {
        var face = Kit.Picture("50head/role_1", size, size).Add<PlayerFace>(face => face.Size = size);
        return new SceneObject("Face",
            Kit.Picture("UI/circle", size * 1.12f, size * 1.12f),
            Kit.Picture("UI/avatar_back_sky", size, size).Is(out face.Ground),
            face.Object,
            Kit.Picture("UI/avatar_pink", size * 1.14f, size * 1.14f).Is(out face.Ring));
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Player != "") Show(Player, Address);
    }

    public void Show(string playerId, string address = "")
    {
        // Parties and teams often don't know a face that her friends' page shows.
        if (address == "") address = friends.GetFriendImage(playerId);
        shown = address;
        StopAllRoutines();
        var isHer = playerId == playerInfo.PlayerId;
        Ring.Object.Active = isHer;
        Ground.Sprite = Resources.Load<Sprite>(isHer ? "UI/avatar_back_gold" : "UI/avatar_back_sky");
        if (isHer && CharacterAvatar.SetAvatarImage(Picture, Size)) return;
        Picture.Sprite = fetched.GetValueOrDefault(address) ?? Resources.Load<Sprite>($"50head/role_{HeadOf(playerId)}");
        if (!isHer && address != "" && !fetched.ContainsKey(address)) StartRoutine(Fetch(address));
    }

    static long HeadOf(string playerId) =>
        1 + (long.TryParse(playerId, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : playerId.Sum(letter => letter)) % Heads;

    IEnumerator Fetch(string address)
    {
        var picture = remoteImages.getCachedWWW(address);
        yield return picture;
        if (picture.Texture is not { } photograph) yield break;
        fetched[address] = Sprite.From(CharacterAvatar.CutRound(photograph));
        if (shown == address) Picture.Sprite = fetched[address];
    }
}
