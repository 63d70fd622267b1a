using System.Diagnostics;
using Game;
using Thread = System.Threading.Thread;

namespace Robot;

/// <summary>She plays at home and at her grandmother's, in turn and at once, and the line is bad. In the end both computers know the same
/// girl, and nothing that she has won is missing.</summary>
public static class TwoComputers
{
    const string Won = "present_", HerName = "Mia";

    static readonly VimoSceneID[] places = [VimoSceneID.Gym, VimoSceneID.Spa, VimoSceneID.Clinic, VimoSceneID.Makeup];

    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    [Story("two computers")]
    static void Play(Player player)
    {
        using var server = new GameServer();
        Game.Program.Connect(server.Address);
        var dice = new Random(7);
        Rest(player, () => Scenes.Active.Name == "CoverPage", "the title");
        player.Wait(1.5f);
        player.Tap("Settings");
        player.Tap("GrownUps");
        player.SayYesToServer(server);
        player.Tap("tomap");
        player.WaitForScene("Intro");
        player.Tap(Robot.Start.HerCard);
        player.Tap("SelectOk");
        Rest(player, () => server.Players.Find(Number)?.States.ContainsKey("GameRoleState") == true, "the server knows her");
        The<GameGlobalData>().curRoleInfos.name = HerName;
        The<GameGlobalData>().SaveRoleInfos();
        Rest(player, () => server.Players.Find(Number)!.States["GameRoleState"].Json.Contains(HerName, StringComparison.Ordinal), "the server knows her name");
        player.Say($"is known as {Number}, and the other computer starts");

        var grandmother = Path.Combine(Files.Data, "grandmother");
        Bring(Files.Data, grandmother);
        var won = Win(dice);
        for (var visit = 0; visit < 4; visit++)
        {
            // Every third request fails in one way or another; the last visit is quiet.
            var luck = new Random(visit);
            server.Troubles = _ => visit == 3 ? null : Fail();
            GameServer.Trouble? Fail()
            {
                lock (luck) return luck.Next(9) switch { 0 => new() { LosesAnswer = true }, 1 => new() { Status = 500, Says = "down" }, 2 => new() { Slow = 0.2f }, _ => null };
            }
            using var other = Next(grandmother, server.Address, "play");
            Patience.Until(() => other.HasExited, () => "she has played on the other computer", () =>
            {
                // At once in every second visit.
                if (visit % 2 == 0 && dice.Next(300) == 0) won += Win(dice);
                player.Step();
            });
            var told = other.StandardOutput.ReadToEnd();
            if (other.ExitCode != 0) throw new StuckException($"The other computer fails: {told}");
            won += int.Parse(told.Split("won ")[^1]);
            player.Say($"has won {won} times, here and there");
        }
        // A busy computer may not have come to send what was won last: it is switched on once more.
        var record = The<GameRecordStateModel>();
        using (var again = Next(grandmother, server.Address, "look"))
        {
            Rest(player, () => record.ShowCompleteTimes == won, () => $"{won} contests are known here, but {record.ShowCompleteTimes}");
            again.Kill();
            again.WaitForExit();
        }
        using var end = Next(grandmother, server.Address, $"{won}");
        Rest(player, () => end.HasExited, "the other computer has looked");
        if (end.ExitCode != 0) throw new StuckException($"There it is different: {end.StandardOutput.ReadToEnd()}");
        player.Say("finds the same girl with the same prizes on both computers");
    }

    static string Number => Preferences.GetText("playerId", "0");

    static Process Next(string data, string server, string what) => Start("neighbour", data, server, $"{Number} {what} {Chance.Index(100_000)}");

    /// <summary>Another game beside this one. The words are the program's.</summary>
    public static Process Start(params ReadOnlySpan<string> words) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(TwoComputers).Assembly.Location, .. words]) { RedirectStandardOutput = true })!;

    /// <summary>Who carries her game to another computer carries its secret too, or the server wouldn't know her there.</summary>
    public static void Bring(string from, string to)
    {
        Directory.CreateDirectory(Path.Combine(to, "DB"));
        File.Copy(Path.Combine(from, "DB", "secret"), Path.Combine(to, "DB", "secret"), overwrite: true);
    }

    /// <summary>What a contest and a present leave behind.</summary>
    static int Win(Random dice)
    {
        The<GameRecordStateModel>().ShowCompleteTimes++;
        The<GameRecordStateModel>().SetSceneTimes(places[dice.Next(places.Length)]);
        The<VimoDressStateModel>().PurchaseItem($"{Won}{Guid.NewGuid()}");
        return 1;
    }

    static void Rest(Player player, Func<bool> condition, string what) => Rest(player, condition, () => what);
    static void Rest(Player player, Func<bool> condition, Func<string> what) => Patience.Until(condition, what, player.Step);

    /// <summary>neighbour DATA SERVER "NUMBER WHAT SEED": the other computer. Plays for a while and tells how often she has won; only looks, until
    /// it is switched off; or finds out whether she has won so often.</summary>
    public static int PlayNextDoor(string data, string server, string wish)
    {
        Files.Data = data;
        var (number, what, seed) = (wish.Split(' ')[0], wish.Split(' ')[1], int.Parse(wish.Split(' ')[2]));
        if (Number == "0") Preferences.Set("playerId", number);
        Game.Program.Connect(server);
        QVPPrivacySettings.ServerAllowed = true;
        Game.Program.Prepare();
        var player = new Player();
        Rest(player, () => Scenes.Active.Name == "CoverPage", "the title");
        if (int.TryParse(what, out var expected))
        {
            Rest(player, () => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected, "the server is there");
            var record = The<GameRecordStateModel>();
            var (contests, dresses, girl) = (record.ShowCompleteTimes, The<VimoDressStateModel>().data.purchasedItemIds.Count(item => item.StartsWith(Won, StringComparison.Ordinal)), The<GameGlobalData>().HerName);
            Console.WriteLine($"{contests} contests, {dresses} dresses, {girl}, {string.Join(' ', player.Errors)}");
            return contests == expected && dresses == expected && places.Sum(record.GetSceneTimes) == expected && girl == HerName && player.Errors.Count == 0 ? 0 : 1;
        }
        if (what == "look") Rest(player, () => false, "it is switched off");
        var (dice, won) = (new Random(seed), 0);
        for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < 2; Thread.Sleep(1))
        {
            if (dice.Next(300) == 0) won += Win(dice);
            player.Step();
        }
        Stage.TellQuit();
        Console.WriteLine($"won {won}");
        return player.Errors.Count == 0 ? 0 : 1;
    }
}
