namespace Quorvel;

/// <summary>What an installation may say about the game itself.</summary>
public sealed record GameIdentity(string title = "");
public sealed record GameProperties(string leaderboardId = "");
