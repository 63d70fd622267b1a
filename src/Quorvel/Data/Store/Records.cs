namespace Quorvel;

/// A record of which the player has one.
public interface IStateData
{
    string GetStateName();
    string ToLogString() => ToString()!;
}

/// A row of which the player has many.
public interface ISharedData
{
    string GetTableName();
    string GetId();
    string ToLogString() => ToString()!;
}

/// A row of a table that the game only reads.
public interface IConfigData
{
    string GetTableName();
    string GetId();
    string ToLogString() => ToString()!;

    /// The server wants it as one encoded value.
    bool IsBlob() => false;
}

public static class RecordExtensions
{
    /// Changing the copy changes nothing else.
    public static T Clone<T>(this T record) where T : class => RecordJson.Copy(record);
}
