namespace Game;

/// One kind of thing that has its days. It keeps nothing of the record: whatever it is asked, it looks there.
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

    /// Its tables, in every run.
    protected abstract void InitConfig();

    /// Its part of the record, once for every player.
    protected abstract void InitState();

    protected virtual void ValidateInit() { }
}
