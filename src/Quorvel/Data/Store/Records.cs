namespace Quorvel;

/// <summary>A record of which the player has one.</summary>
public interface IStateData
{
    string GetStateName();
    string ToLogString() => ToString()!;
}

/// <summary>A row of which the player has many.</summary>
public interface ISharedData
{
    string GetTableName();
    string GetId();
    string ToLogString() => ToString()!;
}

/// <summary>A row of a table that the game only reads.</summary>
public interface IConfigData
{
    string GetTableName();
    string GetId();
    string ToLogString() => ToString()!;

    /// <summary>The server wants it as one encoded value.</summary>
    bool IsBlob() => false;
}

public static class RecordExtensions
{
    /// <summary>Changing the copy changes nothing else.</summary>
    public static T Clone<T>(this T record) where T : class => RecordJson.Copy(record);
}
