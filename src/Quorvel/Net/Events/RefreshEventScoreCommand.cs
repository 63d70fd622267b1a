namespace Quorvel;

/// <summary>What she has reached in a match counts for the competition in which she takes part.</summary>
public sealed class RefreshEventScoreCommand(EventSystemService events, MatchStateModel match) : GameCommand
{
    public override void Execute()
    {
        foreach (var entry in events.GetCurrentEvents()) events.UpdateEventScore(entry.id, match.GetScore());
    }
}
