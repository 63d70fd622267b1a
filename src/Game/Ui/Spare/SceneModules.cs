namespace Game;

// Rooms whose signals need nobody to bind them. A module of its own is only for a room that brings data.

/// <summary>A scene in which faces are painted.</summary>
public class VimoMakeupSceneModule : VimoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<VimoMakeupPaintSignal>();
        Bind<VimoMakeupPaintEndSignal>();
        Bind<MakeupClearSignal>();
    }
}

public sealed class GameMakeupSceneModule : VimoMakeupSceneModule;

public sealed class SpaSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<SpaCategorySignal>();
        Bind<SpaHelpedSignal>();
        Bind<SpaNextSignal>();
    }
}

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
