namespace Game;

/// <summary>A part of the game that goes by days, like the gifts or the beach. It keeps no copy of the record, but looks there each time.</summary>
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

    /// <summary>Reads its tables, in every run.</summary>
    protected abstract void InitConfig();

    /// <summary>Writes its part of the record, once for every player.</summary>
    protected abstract void InitState();

    protected virtual void ValidateInit() { }
}
