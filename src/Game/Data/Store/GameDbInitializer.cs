namespace Quorvel;

/// Brings up the saved game before anything asks for it.
public sealed class GameDbInitializer : Module
{
    public IGameDB GameDB { get; private set; } = null!;

    protected override IEnumerator ModuleInitializer()
    {
        var settings = GameApplication.GetConfiguration("database");
        GameDB = new GameDB { ForceReset = On("forceReset"), DebugQueries = On("debugQueries") };
        GameDB.InitDB();
        yield break;

        bool On(string key) => bool.TryParse(settings[key], out var on) && on;
    }

    protected override void OnDestroyed() => GameDB?.Terminate();
}
