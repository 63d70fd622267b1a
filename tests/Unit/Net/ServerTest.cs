using Robot;
using Tests.Data;

namespace Tests.Network;

/// <summary>A saved game and a real server on this computer.</summary>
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

    /// <summary>The game goes on while the server works.</summary>
    protected static void Until(Func<bool> condition) => Patience.Until(condition, () => "what the server has to do");
}
