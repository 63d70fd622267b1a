using Robot;
using Tests.Data;

namespace Tests.Network;

/// A saved game and a real server on this computer.
public abstract class ServerTest : StoreTest
{
    protected readonly GameServer Server = new();
    protected readonly GameDB Store;

    protected ServerTest()
    {
        Store = Start();
        Server.Welcome();
        NotesLog = true;
        // Whatever this computer's own network does.
        NetworkCheck.NetworkCheckUrl = Download.AlwaysThere;
    }

    public override void Dispose()
    {
        GameApplication.Said.Clear();
        Server.Dispose();
        base.Dispose();
    }

    /// The game goes on while the server works.
    protected static void Until(Func<bool> condition) => Patience.Until(condition, () => "what the server has to do");
}
