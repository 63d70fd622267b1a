namespace Quorvel;

/// Why nothing goes to the game server for now.
public enum FlowDisconnectReason { Undefined, NoInternet, CantReachServer, ServerInternalError, ExpiredToken, SwitchUser, ClientUpdateStarted }

/// Keeps what is remembered here and at the game server the same.
public interface ISyncService
{
    /// Settled as soon as the game needs to wait no longer, with or without a server.
    Promise TryConnectToServer();

    /// The highest level that was reached with her account, on any computer.
    int GetMaxProgress();
    void ReportMaxProgress(int maxProgress);

    /// Sends what has changed here.
    void SyncData();

    /// Asks the server for the time. The answer goes to the game's clock.
    void GetServerTime();
}

/// The names of all records that a download has changed.
public sealed class SyncStatesSignal : Signal<ICollection<string>>;
public sealed class SyncConfigsSignal : Signal<ICollection<string>>;
public sealed class SyncSharedStateSignal : Signal<ICollection<string>>;

/// Sent after her progress has been matched with that on her other computers.
public sealed class SocialProgressUpdatedSignal : Signal;
