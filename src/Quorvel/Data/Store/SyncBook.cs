namespace Quorvel;

/// <summary>All that travels between the saved game and the server, to be read and changed in one piece.</summary>
public sealed class SyncBook
{
    /// <summary>Her records by their names; a row of a table as "table/id".</summary>
    public Dictionary<string, string> Records = [];

    /// <summary>The text on which this game and the server agreed last. Empty when that isn't known any more.</summary>
    public Dictionary<string, string> Agreed = [];

    /// <summary>When a record was saved last, in milliseconds of this computer's clock. Only noted for what was agreed on once.</summary>
    public Dictionary<string, long> Saved = [];

    /// <summary>How far the talk with the server has come.</summary>
    public Dictionary<string, string> Info = [];

    /// <summary>Rows of tables that the game only reads, to be stored too.</summary>
    public List<(string Table, string Id, string Text)> Configs = [];
}

public interface ISyncStore
{
    /// <summary>What the work changes is there as a whole or not at all. False when nothing was changed, because the work failed.</summary>
    bool Exchange(Action<SyncBook> work);
}
