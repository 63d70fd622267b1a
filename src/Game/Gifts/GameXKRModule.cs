namespace Game;

/// <summary>Brings what changes with the days into the game: gifts, timers, the beach.</summary>
public sealed class GameXKRModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        StuffBind<GameXKRStateModel>().And<IGivenThings>();
        BindValue(Object.GetOrAdd<GameXKRControl>());
    }
}
