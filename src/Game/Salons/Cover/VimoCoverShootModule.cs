namespace Game;

/// Wall and studio are hidden for the moment in which she is photographed.
public sealed class CSCoverShowSingal : Signal<bool>;

/// Which of the covers it shall be.
public sealed class CSStartSelectedSingal : Signal<int>;

/// She wants to be photographed once more, from the beginning.
public sealed class CSRetrySingal : Signal;

/// How many stars shall fall, how many points they bring together, and what to call for each star.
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
