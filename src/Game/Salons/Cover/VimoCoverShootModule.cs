namespace Game;

/// Wall and studio are hidden for the moment in which she is photographed.
public sealed class CSCoverShowSingal : Signal<bool>;

/// Which of the covers it shall be.
public sealed class CSStartSelectedSingal : Signal<int>;

/// All from the beginning.
public sealed class CSRetrySingal : Signal;

/// So many stars with so many points; whoever asks may hear of each.
public sealed class CSCreateStarSignal : Signal<int, int, Action<int>>;

public sealed class VimoCoverShootModule : VimoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<CSCoverShowSingal>();
        Bind<CSStartSelectedSingal>();
        Bind<CSRetrySingal>();
        Bind<CSCreateStarSignal>();
    }
}
