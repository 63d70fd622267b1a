namespace Quorvel;

/// <summary>Keeps one record of the player's. Every method that changes it calls Save at once, so that nothing is lost whenever the game
/// ends.</summary>
public abstract class StateModel<T> where T : class, IStateData, new()
{
    [Inject] protected IGameDB _gameDB = null!;
    [Inject] SyncStatesSignal syncStateSignal { get; set; } = null!;

    protected readonly string _class;
    protected T _data = new();

    protected StateModel() => _class = GetType().Name;

    /// <summary>Only for reading: to change something, take a copy or ask the model.</summary>
    public T data => _data;
    public T GetState() => _data.Clone();

    [PostConstruct]
    public virtual void Init()
    {
        CoreLogger.LogDebug($"Name is {_class}");
        Load();
        ValidateInit();
        syncStateSignal.AddListener(OnStateSync);
    }

    /// <summary>False when there is nothing to load; then she begins with a fresh record.</summary>
    public bool Load()
    {
        var found = _gameDB.LoadState<T>();
        CoreLogger.LogDebug(found == null ? $"Loaded empty data for : {_class}" : $"LOAD STATE ({_class}) {found}");
        _data = found ?? new();
        return found != null;
    }

    public bool Save() => _gameDB.UpdateState(_data.GetStateName(), RecordJson.To(_data));

    /// <summary>The place to complete or bring up to date what was loaded.</summary>
    protected virtual bool ValidateInit() => true;
    protected virtual void PerformAfterSync() { }

    void OnStateSync(ICollection<string> states)
    {
        if (!states.Contains(_data.GetStateName())) return;
        Load();
        PerformAfterSync();
    }
}
