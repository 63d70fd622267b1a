namespace Quorvel;

/// Brings up the saved game before anything asks for it.
public sealed class GameDbInitializer : Module
{
    GameDB store = null!;

    public IGameDB GameDB => store;

    /// For how many seconds the disk has refused what she has won.
    public float SecondsRefused => store?.RefusedSince is > 0 and var since ? (Environment.TickCount64 - since) / 1000f : 0;

    protected override IEnumerator ModuleInitializer()
    {
        var settings = GameApplication.GetConfiguration("database");
        store = new GameDB { ForceReset = On("forceReset"), DebugQueries = On("debugQueries") };
        for (store.InitDB(); !store.IsReady; store.InitDB()) yield return Engine.Wait.RealSeconds(0.5f);
        Engine.Stage.Store += Store;

        bool On(string key) => bool.TryParse(settings[key], out var on) && on;
    }

    void Store(bool lastTime)
    {
        if (lastTime) store.Terminate();
        else store.Store();
    }

    protected override void OnDestroyed()
    {
        Engine.Stage.Store -= Store;
        if (store is { IsReady: true }) store.Terminate();
    }
}
