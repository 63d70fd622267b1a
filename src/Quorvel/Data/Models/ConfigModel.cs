/*
 * Keeps the rows of one config table in memory for the models derived from it. Init loads them
 * once injection is done, and OnConfigSync loads them again when a sync names this table.
 * GetAllConfigs and GetConfig hand out clones, so callers can't change the kept rows; derived
 * models read _configs directly and must clone for themselves.
 */
namespace Quorvel;

/// <summary>Hands out the rows of a table that the game only reads.</summary>
public abstract class ConfigModel<T> where T : class, IConfigData, new()
{
    [Inject] protected IGameDB _gameDB = null!;
    [Inject] SyncConfigsSignal syncConfigsSignal { get; set; } = null!;

    /// <summary>
    /// An empty row is made just to ask for the table name, once for each T.
    /// </summary>
    static readonly string table = new T().GetTableName();

    protected readonly string _class;
    protected readonly int _loggerModule;
    protected bool _shortLoadLog;
    protected int _maxLogItems = 25;
    /// <summary>
    /// Load replaces the whole list, so a reference kept elsewhere goes stale after a sync.
    /// </summary>
    protected List<T> _configs = [];

    protected ConfigModel()
    {
        _class = GetType().Name;
        _loggerModule = CoreLogger.RegisterModule(_class);
    }

    [PostConstruct]
    public void Init()
    {
        Load();
        syncConfigsSignal.AddListener(OnConfigSync);
    }

    public bool Load()
    {
        _configs = _gameDB.LoadConfig<T>();
        var rows = string.Concat(_configs.Take(_maxLogItems).Select(config => "\n" + config.ToLogString()));
        // With 40 rows the log shows 25 and then this note.
        if (_configs.Count > _maxLogItems) rows += $"\n.... (Reached maximum items to display. Displayed {_maxLogItems} items out of {_configs.Count})";
        CoreLogger.LogDebug(_loggerModule, $"LOAD CONFIG ({_class}) got {_configs.Count} configs" + (_shortLoadLog ? ".\n(Set _fullLoadLog=true to get full loading log)" : $":{rows}"));
        return true;
    }

    void OnConfigSync(ICollection<string> tables)
    {
        if (tables.Contains(table)) Load();
    }

    /// <summary>
    /// Cloning happens while the result is enumerated, so going through it twice gives different
    /// objects.
    /// </summary>
    public IEnumerable<T> GetAllConfigs() => _configs.Select(config => config.Clone());

    /// <summary>Throws when there is no such row: the caller took the id from somewhere, and there it is wrong.</summary>
    public T GetConfig(string id)
    {
        var found = _configs.Find(config => config.GetId() == id);
        Debugger.Assert(found != null, $"{_class}.GetConfig(id) - Request for config data with illegal id: {id}");
        return found.Clone();
    }
}
