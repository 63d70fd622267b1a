namespace Quorvel;

/// <summary>Plays against others at the same time.</summary>
public interface IRealtimeMultiplayerService : IService
{
    void Init();
    void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers);
    void StartQuickMatch(int minPlayers, int maxPlayers);
    string SendRawMessageToAllPeers(byte[] message, bool reliable);
    void DisconnectFromMatch();
    bool IsMaster { get; }
}

/// <summary>There are no such matches: she is alone, and so the one who decides.</summary>
public sealed class NullRealtimeService : MonoService, IRealtimeMultiplayerService
{
    public void Init() { }
    public void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers) { }
    public void StartQuickMatch(int minPlayers, int maxPlayers) { }
    public string SendRawMessageToAllPeers(byte[] message, bool reliable) => "";
    public void DisconnectFromMatch() { }
    public bool IsMaster => true;
}
