/*
 * Mirrors one table of player rows in memory and writes changes through to the database. Init
 * loads the rows, lets a derived class validate them and then listens for syncs that name this
 * table. Reads give clones, so an edited row counts only once it is passed to Save.
 */
namespace Quorvel;

/// <summary>Keeps a table of the player's rows.</summary>
public abstract class SharedStateModel<T> where T : class, ISharedData, new()
{
    [Inject] protected IGameDB _gameDB = null!;
    [Inject] SyncSharedStateSignal syncSharedStateSignal { get; set; } = null!;

    static readonly string table = new T().GetTableName();

    protected bool _shortLoadLog;
    protected List<T> _sharedStateItems = [];

    protected SharedStateModel() => Tag = GetType().Name;

    public string Tag { get; }

    [PostConstruct]
    public void Init()
    {
        Load();
        ValidateInit();
        syncSharedStateSignal.AddListener(OnSharedStateSync);
    }

    public bool Load()
    {
        _sharedStateItems = _gameDB.LoadSharedState<T>();
        var rows = string.Concat(_sharedStateItems.Select(row => "\n" + row.ToLogString()));
        CoreLogger.LogDebug($"LOAD SHAREDSTATE ({Tag}) got {_sharedStateItems.Count} sharedStates" + (_shortLoadLog ? ".\n(Set _fullLoadLog=true to get full loading log)" : $":{rows}"));
        return true;
    }

    /// <summary>
    /// Reloads only after a successful write, so the list shows what the database holds. On failure
    /// the list stays as it was.
    /// </summary>
    public bool Save(T row) => _gameDB.UpdateSharedState(row) && Load();

    public bool DeleteSharedState(T row)
    {
        // Matches by id, so a clone will do. The result tells only how the database delete went.
        _sharedStateItems.RemoveAll(item => item.GetId() == row.GetId());
        return _gameDB.DeleteSharedState(row);
    }

    public void OnClearSharedState()
    {
        _sharedStateItems.Clear();
        _gameDB.ClearSharedStateData<T>();
    }

    protected virtual bool ValidateInit() => true;
    protected virtual bool ValidateAfterSync() => true;

    void OnSharedStateSync(ICollection<string> tables)
    {
        if (!tables.Contains(table)) return;
        Load();
        // Runs after the reload, so an override sees the new rows.
        ValidateAfterSync();
    }

    public IEnumerable<T> GetAllSharedState() => _sharedStateItems.Select(row => row.Clone());
    public virtual T? GetSharedStateItem(string id) => _sharedStateItems.Find(row => row.GetId() == id)?.Clone();
}
