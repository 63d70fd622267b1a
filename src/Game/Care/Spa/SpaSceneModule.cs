namespace Game;

/// Another treatment begins.
public sealed class SpaCategorySignal : Signal<SpaCategory>;

/// A tool has done its work.
public sealed class SpaNextSignal : Signal<SpaCategory>;

public sealed class SpaSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<SpaCategorySignal>();
        Bind<SpaNextSignal>();
    }
}
