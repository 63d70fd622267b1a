namespace Quorvel;

// The connection to the game server.
public sealed class ModelSyncStartSignal : Signal;
public sealed class ModelSyncCompletedSignal : Signal;
public sealed class ServerResponseSignal : Signal<string>;
public sealed class ConnectionDisconnectedSignal : Signal<FlowDisconnectReason>;

/// <summary>Carries the player who uses the same account elsewhere.</summary>
public sealed class ConnectionAllowUserToSwitchUserSignal : Signal<NewSocialPlayerData>;
public sealed class ConnectionAllowUserToStartNewGameSignal : Signal<NewSocialPlayerData>;

/// <summary>Whether the internet can be reached.</summary>
public sealed class NetworkConnectionChangedSignal : Signal<bool>;

// Accounts and friends.
public sealed class SocialSyncStartedSignal : Signal;
public sealed class SocialSyncCompletedSignal : Signal;
public sealed class ReportSocialProgressSignal : Signal;
public sealed class RequestShowAchievementsSignal : Signal;
public sealed class RequestShowLeaderboardSignal : Signal;
public sealed class RelationshipsUpdateSignal : Signal;
public sealed class RelationshipsScoresUpdateSignal : Signal<HashSet<string>>;
public sealed class RequestReceivedSignal : Signal<List<RequestStateData>>;

/// <summary>Sent when the platform has been asked who she is. Carries whether it knows her, and her name there.</summary>
public sealed class SocialServiceAuthenticateSignal : Signal<bool, string>;

public sealed class SocialNetworkInitSignal : Signal;
public sealed class SocialNetworkLoginCompletedSignal : Signal<bool, string>;
public sealed class SocialNetworkPhotoSignal : Signal<string, Texture>;
public sealed class SocialNetworkAppRequestSignal : Signal<bool, string>;
public sealed class SocialNetworkUserNameReadySignal : Signal<string>;
public sealed class SocialNetworkUserEmailReadySignal : Signal<string>;
public sealed class SocialNetworkServerVerificationCompleteSignal : Signal<SocialNetwork>;

// Teams.
public sealed class TeamStateUpdatedSignal : Signal;

/// <summary>Carries the team's score.</summary>
public sealed class TeamScoreUpdatedSignal : Signal<int>;
public sealed class RankChangedSignal : Signal<RankChange>;
