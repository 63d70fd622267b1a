namespace Game;

/// Hides wall and studio (true) for the moment in which she is photographed, and shows them again (false).
public sealed class CSCoverShowSingal : Signal<bool>;

/// Tells which cover she has chosen.
public sealed class CSStartSelectedSingal : Signal<int>;

/// Tells that she wants to be photographed once more, from the beginning.
public sealed class CSRetrySingal : Signal;

/// Lets stars fall: how many, how many points they bring together, and what to call for each star.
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
