namespace Quorvel;

/// All that travels between the saved game and the server, to be read and changed in one piece.
public sealed class SyncBook
{
    /// Her records by their names; a row of a table as "table/id".
    public Dictionary<string, string> Records = [];

    /// The text on which this game and the server agreed last. Empty when that isn't known any more.
    public Dictionary<string, string> Agreed = [];

    /// When a record was saved last, in milliseconds of this computer's clock. Only noted for what was agreed on once.
    public Dictionary<string, long> Saved = [];

    /// How far the talk with the server has come.
    public Dictionary<string, string> Info = [];

    /// Rows of tables that the game only reads, to be stored too.
    public List<(string Table, string Id, string Text)> Configs = [];
}

public interface ISyncStore
{
    /// What the work changes is there as a whole or not at all. False when nothing was changed, because the work failed.
    bool Exchange(Action<SyncBook> work);
}
