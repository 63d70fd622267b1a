namespace Quorvel;

/// <summary>Brings up the saved game before anything asks for it.</summary>
public sealed class GameDbInitializer : Module
{
    GameDB store = null!;

    public IGameDB GameDB => store;

    /// <summary>The saved game needs a later version. Then nothing new is kept, not even pictures: they would replace those of the later
    /// game, which have the same names.</summary>
    public bool NeedsUpdate => store is { NeedsUpdate: true };

    /// <summary>For how many seconds the disk has refused what she has won or painted.</summary>
    public float SecondsRefused => Math.Max(SecondsSince(store?.RefusedSince ?? 0), SecondsSince(KeptPictures.RefusedSince));

    static float SecondsSince(long moment) => moment > 0 ? (Environment.TickCount64 - moment) / 1000f : 0;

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
        if (NeedsUpdate) return;
        if (lastTime) StoreAll();
        else
        {
            store.Store();
            KeptPictures.Store();
        }
    }

    void StoreAll()
    {
        store.Terminate();
        KeptPictures.StoreAll();
    }

    protected override void OnDestroyed()
    {
        Engine.Stage.Store -= Store;
        if (store is { IsReady: true, NeedsUpdate: false }) StoreAll();
    }
}
