namespace Studio.Data;

/// <summary>The saved game of somebody who has never played.</summary>
static class SavedGame
{
    [Makes("db/game")]
    static void Make(Output to)
    {
        var file = Path.GetTempFileName();
        try
        {
            Schema.Create(file).Dispose();
            to.Bytes("DB/game.db", File.ReadAllBytes(file));
        }
        finally { File.Delete(file); }
    }
}
