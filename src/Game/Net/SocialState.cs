namespace Quorvel;

/// Who she is at the game server and in the networks that she has joined.
public sealed class SocialStateData : IStateData
{
    public string? playerId, playerName, facebookId, facebookName, gameCenterId, googlePlayId, email;
    public AssetData profileImage = new("", AssetType.String, "");
    public List<GenericPropertyData> properties = [];
    public string GetStateName() => "socialState";
}

public sealed class SocialStateModel : StateModel<SocialStateData>;
