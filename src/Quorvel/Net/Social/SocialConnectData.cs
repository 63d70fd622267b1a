namespace Quorvel;

/// An account in a network that is to belong to her at the game server.
public sealed class SocialConnectData
{
    public SocialNetwork network;
    public string email = "", photoUrl = "", userName = "", userId = "";
    public string? userToken;

    /// The game server hears of this network for the first time.
    public bool firstTimeConnect;

    /// She has tapped on a login; otherwise the platform did it by itself.
    public bool initiatedByUser;
}
