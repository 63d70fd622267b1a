namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindEventSystem()
    {
        Bind<EventSystemService>();
        On<MatchEndSignal>().To<RefreshEventScoreCommand>();
    }
}
