namespace Quorvel;

/// <summary>Whether the game server knows a row as it stands here.</summary>
public enum SyncStatus
{
    Updated,
    /// <summary>Changed here, still to be sent.</summary>
    Outdated,
    /// <summary>Sent, not yet confirmed.</summary>
    InProgress,
    NoChange
}

/// <summary>What is to be sent: the player's states by name, and for each shared table its changed rows.</summary>
public sealed class SyncUpdates
{
    public Dictionary<string, string> playerData = [];
    public Dictionary<string, List<string>> listStateData = [];
}

/// <summary>Where everything lives that the game remembers and is configured with. Nothing here throws: what fails is logged and
/// answered with false or nothing.</summary>
public interface IGameDB : ISyncStore
{
    void Terminate();
    void InitDB();
    void InitLocalDB();

    // One record of each kind.
    T? LoadState<T>() where T : class, IStateData, new();
    bool UpdateState(string stateId, string data);
    bool SyncState(string stateId, string data);

    // Tables that the game only reads.
    List<T> LoadConfig<T>() where T : class, IConfigData, new();
    bool SaveConfig(string table, string id, string data);
    List<string> GetAllConfigTableNames();

    // Tables with many rows of the player's.
    List<T> LoadSharedState<T>() where T : class, ISharedData, new();
    bool UpdateSharedState<T>(T row) where T : class, ISharedData;
    bool SyncSharedState<T>(T row) where T : class, ISharedData;
    bool SaveSharedState(string table, string id, string data);
    bool DeleteSharedState<T>(T row) where T : class, ISharedData;
    bool ClearSharedStateData<T>() where T : class, ISharedData, new();

    // What the server has to do with it.
    string LoadSyncInfo(string key);
    bool SaveSyncInfo(string key, string value);
    int SetSyncStatus(SyncStatus old, SyncStatus now);
    bool IsStored { get; }
    bool SwitchPlayer(string from, string to);

    // Which records have changed since a server last had them.
    SyncUpdates GetOutdatedData();
    int GetOutdatedData(Dictionary<string, string> outdatedStates);
    bool SetStateDataAsOutdated();
}
