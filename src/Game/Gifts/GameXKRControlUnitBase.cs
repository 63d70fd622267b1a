namespace Game;

/// A part of the game that goes by days, like the gifts or the beach. It keeps no copy of the record, but looks there each time.
public abstract class GameXKRControlUnitBase
{
    protected GameXKRControl Owner { get; }
    protected static GameXKRStateModel XKRStateModel => VimoRoot.GetInstance<GameXKRStateModel>();

    protected GameXKRControlUnitBase(GameXKRControl owner)
    {
        Owner = owner;
        InitConfig();
        if (XKRStateModel.SetUnitInited(GetType().Name))
        {
            InitState();
            XKRStateModel.SaveState();
        }
        ValidateInit();
    }

    /// Reads its tables, in every run.
    protected abstract void InitConfig();

    /// Writes its part of the record, once for every player.
    protected abstract void InitState();

    protected virtual void ValidateInit() { }
}
