using System.Globalization;

namespace Game;

/// <summary>A player's face in a round picture: her own photograph, the one that a friend's game has sent, or else one of our girls,
/// always the same for the same player.</summary>
public sealed class PlayerFace : GameView
{
    static readonly Dictionary<string, Sprite> fetched = [];

    static PlayerFace() => Stage.Emptied += fetched.Clear;

    public float Size;

    /// <summary>The player whose face is seen from the start, and the address of her photograph.</summary>
    public string Player = "", Address = "";

    public Image Ground = null!, Ring = null!;

    [Inject] RemoteImageService remoteImages { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;

    string shown = "";

    Image Picture => Get<Image>()!;

    public static SceneObject Build(float size)
    {
        var face = RivalPortrait.Build(size, size * 0.66f).Add<PlayerFace>(face => face.Size = size);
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
        shown = address;
        StopAllRoutines();
        var isHer = playerId == playerInfo.PlayerId;
        Ring.Object.Active = isHer;
        Ground.Sprite = Resources.Load<Sprite>(isHer ? "UI/avatar_back_gold" : "UI/avatar_back_sky");
        var portrait = Get<RivalPortrait>()!;
        if (isHer || fetched.ContainsKey(address))
        {
            portrait.Show(null);
            if (!isHer) Picture.Sprite = fetched[address];
            else if (!CharacterAvatar.SetAvatarImage(Picture, Size)) Picture.Sprite = Resources.Load<Sprite>("50head/role_1");
            return;
        }
        portrait.Show(GirlOf(playerId));
        if (address != "") StartRoutine(Fetch(address));
    }

    static int GirlOf(string playerId) =>
        (int)((long.TryParse(playerId, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : playerId.Sum(letter => letter)) * 37 % GameGlobalData.RivalCount);

    IEnumerator Fetch(string address)
    {
        var picture = remoteImages.getCachedWWW(address);
        yield return picture;
        if (picture.Texture is not { } photograph) yield break;
        fetched[address] = Sprite.From(CharacterAvatar.CutRound(photograph));
        if (shown != address) yield break;
        Get<RivalPortrait>()!.Show(null);
        Picture.Sprite = fetched[address];
    }
}
