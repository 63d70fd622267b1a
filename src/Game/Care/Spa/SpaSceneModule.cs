namespace Game;

/// Another treatment begins.
public sealed class SpaCategorySignal : Signal<SpaCategory>;

/// A treatment has helped: from now on it counts, though more of it may be to see.
public sealed class SpaHelpedSignal : Signal<SpaCategory>;

/// A tool has done its work.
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
