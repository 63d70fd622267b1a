/*
 * Sends the score of an ended match to her team through StarsForTeam.Send, which adds stars still
 * waiting; without a team or a positive score it sends nothing, and success or failure is only
 * logged.
 */
namespace Quorvel;

/// <summary>What she has reached in a match counts for her team.</summary>
public sealed class RefreshTeamStateCommand(StarsForTeam stars, TeamStateModel teamState, MatchStateModel match) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "RefreshTeamScoreCommand.Execute");
        var score = match.GetScore();
        if (!teamState.PlayerHasATeam || score <= 0) return;
        stars.Send(score)
            .Then(total => logger.Log(Tag, $"Team state score updated successfully :{total}"))
            .Catch(_ => logger.Log(Tag, "Team state score update failed"));
    }
}
