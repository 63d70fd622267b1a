namespace Game;

/// <summary>What comes and goes with a contest: how far it is, and its films.</summary>
public sealed class ContestSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas()
    {
        Bind<ContestData>();
        Bind<ContestSteps>();
    }

    protected override void InitSubModules() => BindSubModule<GameVideoModule>();
}
