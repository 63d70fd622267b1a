namespace Quorvel;

/// <summary>What players of one match at the same time would tell each other: numbers one after the other, four bytes each.</summary>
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
