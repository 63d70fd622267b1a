using System.Diagnostics;
using Game;
using Quorvel;
using Robot;
using Tests.Engine;

namespace Tests.Network;

/// The real game with a real server, without a window.
public sealed class SyncTests : StageTest
{
    readonly GameServer server = new();

    public SyncTests()
    {
        NotesLog = true;
        Game.Program.Connect(server.Address);
    }

    public override void Dispose()
    {
        GameApplication.Said.Clear();
        base.Dispose();
        server.Dispose();
    }

    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    /// On one computer or the other, from the start to the title. Returns the seconds.
    double Start(string computer = "A", string? player = null)
    {
        Leave();
        Files.Data = Path.Combine(Folder, computer);
        if (player != null) Preferences.Set("playerId", player);
        Resources.Reset();
        var time = Stopwatch.StartNew();
        Game.Program.Prepare();
        Until(() => Scenes.Active.Name == "CoverPage");
        return time.Elapsed.TotalSeconds;
    }

    static void Leave()
    {
        if (Scenes.Active.Name == "CoverPage") Stage.TellQuit();
        Stage.Reset();
    }

    static void Until(Func<bool> condition, float seconds = 30)
    {
        for (var end = Environment.TickCount64 + seconds * 1000; !condition(); System.Threading.Thread.Sleep(1))
        {
            Assert.True(Environment.TickCount64 < end, "It was waited for in vain.");
            Steps(1);
        }
    }

    static string Player => Preferences.GetText("playerId");

    [Fact]
    public void What_she_wins_here_is_there_on_the_other_computer()
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        The<VimoDressStateModel>().PurchaseItem("skirt_007");
        The<GameGlobalData>().ChooseRole(GameRoleID.Judi);
        Until(() => server.Players.Find(Player)!.States.ContainsKey("vimoDressState"));
        var player = Player;

        Start("B", player);
        Assert.Equal((3, GameRoleID.Judi, true), (The<GameRecordStateModel>().ShowCompleteTimes, The<GameGlobalData>().GetRoleId, The<VimoDressStateModel>().IsItemPurchased("skirt_007")));
        // Closed within a second.
        The<GameRecordStateModel>().ShowCompleteTimes++;

        Start();
        Assert.Equal((4, player), (The<GameRecordStateModel>().ShowCompleteTimes, Player));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Another_player_brings_her_own_game_and_the_first_comes_back()
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        var first = Player;
        The<ModelSyncService>().SwitchUserAndRestartFlow("0");
        Assert.Equal(0, The<GameRecordStateModel>().ShowCompleteTimes);
        Until(() => Player != "0");
        Assert.NotEqual(first, Player);
        The<GameRecordStateModel>().ShowCompleteTimes = 8;
        The<ModelSyncService>().SwitchUserAndRestartFlow(first);
        Assert.Equal(3, The<GameRecordStateModel>().ShowCompleteTimes);
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
        Assert.Equal((3, first), (The<GameRecordStateModel>().ShowCompleteTimes, Player));
        Assert.Empty(Errors);
    }

    /// Nobody waits for a server that isn't one.
    [Theory]
    [InlineData("silent", 3.5)]
    [InlineData("broken", 2)]
    [InlineData("page", 2)]
    public void A_server_that_fails_holds_nobody_up(string how, double most)
    {
        server.Troubles = _ => new() { Silent = how == "silent", Status = how == "broken" ? 500 : null, Says = how == "silent" ? null : "<html>Welcome</html>" };
        GameApplication.Said.Clear();
        var without = Start();
        Game.Program.Connect(server.Address);
        Assert.InRange(Start(), 0, without + most);
        Assert.Null(Scenes.Find("GenericDialog"));
        server.Troubles = _ => null;
        Until(() => Player != "");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_a_server_that_refuses_is_asked_again_in_a_dialog()
    {
        server.Complaint = "https://starleap.invalid/new";
        Stage.Reset();
        Files.Data = Path.Combine(Folder, "A");
        Resources.Reset();
        Game.Program.Prepare();
        Until(() => Scenes.Find("GenericDialog") != null);
        server.Complaint = null;
        Steps(60);
        Assert.NotEqual("CoverPage", Scenes.Active.Name);
        Tap(Scenes.Find(GameLocalization.Get("Retry"))!);
        Until(() => Scenes.Active.Name == "CoverPage");
        Assert.Empty(Errors);
    }
}
