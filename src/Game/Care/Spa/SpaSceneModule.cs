namespace Game;

/// Tells that another treatment begins.
public sealed class SpaCategorySignal : Signal<SpaCategory>;

/// Tells that a treatment has helped. It counts from now on, though there may be more of it to see.
public sealed class SpaHelpedSignal : Signal<SpaCategory>;

/// Tells that a tool has done its work.
public sealed class SpaNextSignal : Signal<SpaCategory>;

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
