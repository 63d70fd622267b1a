namespace Quorvel;

/// <summary>Why nothing goes to the game server for now.</summary>
public enum FlowDisconnectReason { Undefined, NoInternet, CantReachServer, ServerInternalError, ExpiredToken, SwitchUser, ClientUpdateStarted }

/// <summary>Keeps what is remembered here and at the game server the same.</summary>
public interface ISyncService
{
    /// <summary>Settled as soon as the game needs to wait no longer, with or without a server.</summary>
    Promise TryConnectToServer();

    /// <summary>The highest level that was reached with her account, on any computer.</summary>
    int GetMaxProgress();
    void ReportMaxProgress(int maxProgress);

    /// <summary>Sends what has changed here.</summary>
    void SyncData();

    /// <summary>Asks the server for the time. The answer goes to the game's clock.</summary>
    void GetServerTime();
}

/// <summary>The names of all records that a download has changed.</summary>
public sealed class SyncStatesSignal : Signal<ICollection<string>>;
public sealed class SyncConfigsSignal : Signal<ICollection<string>>;
public sealed class SyncSharedStateSignal : Signal<ICollection<string>>;

/// <summary>Sent after her progress has been matched with that on her other computers.</summary>
public sealed class SocialProgressUpdatedSignal : Signal;
