namespace Quorvel;

/// <summary>An account in a network that is to belong to her at the game server.</summary>
public sealed class SocialConnectData
{
    public SocialNetwork network;
    public string email = "", photoUrl = "", userName = "", userId = "";
    public string? userToken;

    /// <summary>The game server hears of this network for the first time.</summary>
    public bool firstTimeConnect;

    /// <summary>She has tapped on a login; otherwise the platform did it by itself.</summary>
    public bool initiatedByUser;
}
