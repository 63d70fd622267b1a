namespace Game;

/// <summary>In the town her films and those of the rivals can be watched.</summary>
public sealed class MapSceneModule : VimoSceneModuleBase
{
    protected override void InitDatas() => Bind<ContestData>();
    protected override void InitSubModules() => BindSubModule<GameVideoModule>();
}
