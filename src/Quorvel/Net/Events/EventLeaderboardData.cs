namespace Quorvel;

/// <summary>A part of a competition's board, and her own place: -1 when she has none.</summary>
public sealed class EventLeaderboardData
{
    public int rank = -1;
    public List<LeaderboardPlayerData> leaderboardData = [];
}

public sealed class EventScores;
public enum EventScoresRequestType { TopScores, Me }

/// <summary>What there is to show of the competitions.</summary>
public enum EventDispatch { noInternet, showCurrent, showAvailable, noEvents, requestFailed }
