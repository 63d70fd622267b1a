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

/// <summary>What players of such a match would tell each other: numbers one after the other, four bytes each.</summary>
public abstract class BaseDto
{
    public byte[] Serialize()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        DoSerialize(writer);
        return bytes.ToArray();
    }

    /// <summary>Fails when the message is too short.</summary>
    public void Desserialize(byte[] message)
    {
        using var reader = new BinaryReader(new MemoryStream(message));
        DoDesserialize(reader);
    }

    protected virtual void DoSerialize(BinaryWriter writer) { }
    protected virtual void DoDesserialize(BinaryReader reader) { }
}

public sealed class PingDto : BaseDto;

public sealed class ReadyDto : BaseDto
{
    public int level;
    protected override void DoSerialize(BinaryWriter writer) => writer.Write(level);
    protected override void DoDesserialize(BinaryReader reader) => level = reader.ReadInt32();
}

public sealed class GameOverDto : BaseDto
{
    public int score;
    protected override void DoSerialize(BinaryWriter writer) => writer.Write(score);
    protected override void DoDesserialize(BinaryReader reader) => score = reader.ReadInt32();
}

public sealed class SyncRealtimeDto : BaseDto
{
    public int randomSeed;
    protected override void DoSerialize(BinaryWriter writer) => writer.Write(randomSeed);
    protected override void DoDesserialize(BinaryReader reader) => randomSeed = reader.ReadInt32();
}
