namespace Quorvel;

/// Keeps one record of the player's. Whoever changes it calls Save at once, so that nothing is lost whenever the game ends.
public abstract class StateModel<T> where T : class, IStateData, new()
{
    [Inject] protected IGameDB _gameDB = null!;
    [Inject] SyncStatesSignal syncStateSignal { get; set; } = null!;

    protected T _data = new();

    /// To read; who wants to change something takes a copy or asks the model.
    public T data => _data;
    public T GetState() => _data.Clone();

    [PostConstruct]
    public virtual void Init()
    {
        Load();
        ValidateInit();
        syncStateSignal.AddListener(OnStateSync);
    }

    public void Load() => _data = _gameDB.LoadState<T>();
    public bool Save() => _gameDB.UpdateState(_data.GetStateName(), RecordJson.To(_data));

    /// The place to complete or bring up to date what was loaded.
    protected virtual bool ValidateInit() => true;
    protected virtual void PerformAfterSync() { }

    void OnStateSync(ICollection<string> states)
    {
        if (!states.Contains(_data.GetStateName())) return;
        Load();
        PerformAfterSync();
    }
}
