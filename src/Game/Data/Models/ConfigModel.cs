namespace Quorvel;

/// Hands out the rows of a table that the game only reads.
public abstract class ConfigModel<T> where T : class, IConfigData, new()
{
    [Inject] protected IGameDB _gameDB = null!;
    [Inject] SyncConfigsSignal syncConfigsSignal { get; set; } = null!;

    static readonly string table = new T().GetTableName();

    protected readonly int _loggerModule;
    protected List<T> _configs = [];

    protected ConfigModel() => _loggerModule = CoreLogger.RegisterModule(GetType().Name);

    [PostConstruct]
    public void Init()
    {
        Load();
        syncConfigsSignal.AddListener(tables => { if (tables.Contains(table)) Load(); });
    }

    public void Load()
    {
        _configs = _gameDB.LoadConfig<T>();
        CoreLogger.LogDebug(_loggerModule, $"{_configs.Count} rows of {table}");
    }

    public IEnumerable<T> GetAllConfigs() => _configs.Select(config => config.Clone());

    /// Throws when there is no such row: the caller took the id from somewhere, and there it is wrong.
    public T GetConfig(string id)
    {
        var found = _configs.Find(config => config.GetId() == id);
        Debugger.Assert(found != null, $"{GetType().Name}.GetConfig(id) - Request for config data with illegal id: {id}");
        return found.Clone();
    }
}
