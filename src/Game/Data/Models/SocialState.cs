namespace Quorvel;

public enum SocialNetwork { NoNetwork, Facebook, GameCenter, PlayServices }

/// Who she is at the game server and in the networks that she has joined.
public sealed class SocialStateData : IStateData
{
    public string? playerId, playerName, facebookId, facebookName, gameCenterId, googlePlayId, email;
    public AssetData profileImage = new("", AssetType.String, "");
    public List<GenericPropertyData> properties = [];
    public string GetStateName() => "socialState";
}

public sealed class SocialStateModel : StateModel<SocialStateData>;

/// Another game that belongs to the same account.
public readonly record struct NewSocialPlayerData(string id, string name, int level, SocialNetwork socialType);
