/*
 * Binds the competition service and has each MatchEndSignal run RefreshEventScoreCommand.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindEventSystem()
    {
        Bind<EventSystemService>();
        On<MatchEndSignal>().To<RefreshEventScoreCommand>();
    }
}
