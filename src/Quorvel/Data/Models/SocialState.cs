namespace Quorvel;

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum SocialNetwork { NoNetwork = 0, Facebook = 1, GameCenter = 2, PlayServices = 3 }

/// <summary>Who she is at the game server and in the networks that she has joined.</summary>
public sealed class SocialStateData : IStateData
{
    public string? playerId, playerName, facebookId, facebookName, gameCenterId, googlePlayId, email;
    public AssetData profileImage = new("", AssetType.String, "");
    public List<GenericPropertyData> properties = [];
    public string GetStateName() => "socialState";

    /// <summary>Names and addresses stay out of the log.</summary>
    public string ToLogString() => $"SocialStateData: PlayerId:{playerId}, Networks:{string.Join(' ', Enum.GetValues<SocialNetwork>().Where(network => GetNetworkUserId(network) != ""))}";

    public string GetNetworkUserId(SocialNetwork network) => network switch
    {
        SocialNetwork.Facebook => facebookId,
        SocialNetwork.GameCenter => gameCenterId,
        SocialNetwork.PlayServices => googlePlayId,
        _ => "",
    } ?? "";

    public static SocialNetwork GetNetworkFromString(string text) =>
        Array.Find(Enum.GetValues<SocialNetwork>(), network => network.ToString() == text);
}

/// <summary>Carries the address of her own picture.</summary>
public sealed class SocialImageReadySignal : Signal<string>;

public sealed class SocialStateModel : StateModel<SocialStateData>
{
    const string Waiting = "WaitingForSocialLogin";

    [Inject] SocialImageReadySignal socialImageReadySignal { get; set; } = null!;

    /// <summary>Empty when it was never set.</summary>
    public string GetPlayerId() => _data.playerId ?? "";
    public string GetPlayerName() => _data.playerName ?? "";
    public string GetFacebookId() => _data.facebookId ?? "";
    public string GetFacebookName() => _data.facebookName ?? "";
    public string GetGameCenterId() => _data.gameCenterId ?? "";
    public string GetGooglePlayId() => _data.googlePlayId ?? "";
    public string GetEmail() => _data.email ?? "";

    public bool SetPlayerId(string val) { _data.playerId = val; return Save(); }
    public bool SetPlayerName(string val) { _data.playerName = val; return Save(); }
    public bool SetFacebookId(string val) { _data.facebookId = val; return Save(); }
    public bool SetFacebookName(string val) { _data.facebookName = val; return Save(); }
    public bool SetGameCenterId(string val) { _data.gameCenterId = val; return Save(); }
    public bool SetGooglePlayId(string val) { _data.googlePlayId = val; return Save(); }
    public bool SetEmail(string val) { _data.email = val; return Save(); }

    public string GetNetworkUserId(SocialNetwork network) => _data.GetNetworkUserId(network);

    public bool SetNetworkUserId(SocialNetwork network, string userId) => network switch
    {
        SocialNetwork.Facebook => SetFacebookId(userId),
        SocialNetwork.GameCenter => SetGameCenterId(userId),
        SocialNetwork.PlayServices => SetGooglePlayId(userId),
        _ => false,
    };

    public bool HasProfileImage() => !string.IsNullOrEmpty(_data.profileImage.value);
    public AssetData GetProfileImage() => _data.profileImage.Clone();

    /// <summary>Only a picture with an address of its own.</summary>
    public bool SetProfileImage(AssetData img)
    {
        if (img.assetType != AssetType.Image)
        {
            Log.Error("ProfileImage needs to be of type Image.");
            return false;
        }
        _data.profileImage = img.Clone();
        return Save();
    }

    /// <summary>True between the tap on a login and its answer, which may come after the game was closed.</summary>
    public bool WaitingForSocialLogin
    {
        get => QVPlayerPrefs.GetValue(Waiting, false);
        set => QVPlayerPrefs.SetValue(Waiting, value);
    }

    protected override void PerformAfterSync()
    {
        if (HasProfileImage()) socialImageReadySignal.Dispatch(_data.profileImage.value!);
    }
}

/// <summary>Another game that belongs to the same account.</summary>
public readonly record struct NewSocialPlayerData(string id, string name, int level, SocialNetwork socialType);
