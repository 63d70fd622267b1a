/*
 * Logs the level reached, then hands it to the sync service as it is, without comparing it to
 * earlier levels.
 */
namespace Quorvel;

public sealed class ReportMaxProgressCommand(ISyncService syncService, int levelReached) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, $"ReportMaxProgressCommand.Execute : reporting max progress for new level reached - {levelReached}");
        syncService.ReportMaxProgress(levelReached);
    }
}
