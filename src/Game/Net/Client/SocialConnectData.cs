namespace Quorvel;

/// An account that she has signed in with, to be linked with her game.
public sealed class SocialConnectData
{
    public SocialNetwork network;
    public string email = "", photoUrl = "", userName = "", userId = "";
    public string? userToken;

    /// The game has known no account in this network until now.
    public bool firstTimeConnect;

    /// She pressed a button for it; otherwise the platform did it by itself.
    public bool initiatedByUser;
}
