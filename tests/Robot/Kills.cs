using System.Diagnostics;
using System.Globalization;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using Game;
using Thread = System.Threading.Thread;

namespace Robot;

/// <summary>Ends the game from outside, in any room and mostly while it stores something, and looks whether the next start knows all
/// that she had been shown as hers.</summary>
static class Kills
{
    /// <summary>Seconds until something must be safe: what she has won, and paint, which is kept when the brush rests or has worked for long. A
    /// crowded disk needs some of them.</summary>
    const float Safe = 3, PaintSafe = 20;

    /// <summary>It plays quickly for a while; then as slowly as for a child, or the disk would never keep up.</summary>
    const float Quickly = 240, Forgotten = 60;

    /// <summary>Where it begins, in turn.</summary>
    static readonly VimoSceneID[] rooms =
    [
        VimoSceneID.Map, VimoSceneID.Dressup, VimoSceneID.Makeup, VimoSceneID.Hairsalon, VimoSceneID.NailSalon, VimoSceneID.CoverShoot,
        VimoSceneID.Spa, VimoSceneID.Clinic, VimoSceneID.Gym, VimoSceneID.Contest, VimoSceneID.SummerBeach, VimoSceneID.Shaping,
    ];

    /// <summary>What each start says anew, or counts by the clock.</summary>
    static readonly string[] changing =
    [
        "VimoGlobalRecordModel.mSessionNumber", "VimoGlobalRecordModel.mGameDuration", "preferences.TimesLaunched", "preferences.ServerTime", "MatchStateModel",
        // Others win and lose while she is away.
        "GameXKRStateModel.lastActiveTime", "GameCountryScoreStateModel.countryDataList", "GameRecordStateModel.rank", "GameRecordStateModel.ChangeRank",
    ];

    sealed record Line(double Time, string Name, string Text);

    // ------------------------------------------------------------------ who kills

    /// <summary>kills COUNT [SEED]. The same seed plays the same again, but the disk has a time of its own.</summary>
    public static int Run(Options options)
    {
        if (options.Words is not [var text, .. var rest] || !int.TryParse(text, out var count) || rest is [var given, ..] && !int.TryParse(given, out _))
        {
            Console.Error.WriteLine("Usage: ./test kills COUNT [SEED]");
            return 2;
        }
        var first = rest is [var number, ..] ? int.Parse(number) : Random.Shared.Next(1, 100_000) * 1000;
        using var data = options.UseData();
        if (Stories.Prepare("first way", $"{first}") is not 0 and var failed) return failed;
        var beginning = Files.Data;
        var (lost, storing, painted, done) = (0, 0, 0, 0);
        var (met, stars) = (new SortedDictionary<string, int>(), new SortedDictionary<string, int>());
        // Most of their time they only wait.
        Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = Crowd.SizeOf(perCore: 3) }, i =>
        {
            var folder = Directory.CreateTempSubdirectory("starleap-").FullName;
            try
            {
                Copy(beginning, folder);
                var (room, star, file, isPainted, losses) = Kill(folder, first + i);
                lock (met)
                {
                    met[room] = met.GetValueOrDefault(room) + 1;
                    if (star != "") stars[star] = stars.GetValueOrDefault(star) + 1;
                    if (file != "") storing++;
                    if (isPainted) painted++;
                    if (losses.Count > 0) lost++;
                    foreach (var loss in losses) Console.WriteLine($"Seed {first + i}, in {room}{(star == "" ? "" : $", {star}")}, {(file == "" ? "storing nothing" : $"storing {file}")}: {loss}");
                    if (++done % 100 == 0) Console.WriteLine($"{done} kills, {lost} with losses");
                }
            }
            finally { Directory.Delete(folder, recursive: true); }
        });
        Console.WriteLine($"{count} kills from seed {first} on, {storing} of them while something was stored, {painted} with paint on her. Rooms: {List(met)}. Her star: {List(stars)}.");
        Console.WriteLine(lost == 0 ? "Nothing is lost." : $"{lost} have lost something.");
        return lost == 0 ? 0 : 1;

        static string List(SortedDictionary<string, int> counts) => string.Join(", ", counts.Select(one => $"{one.Key} {one.Value}"));
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var goal = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(goal)!);
            File.Copy(file, goal);
        }
    }

    static (string Room, string Star, string File, bool IsPainted, List<string> Losses) Kill(string folder, int seed)
    {
        var dice = new Random(seed);
        var told = new List<Line>();
        var now = 0.0;
        using var slow = new ManualResetEventSlim();
        using var game = Begin("kills-play", $"{seed}", "--data", folder);
        var lastWords = game.StandardError.ReadToEndAsync();
        var reading = Task.Factory.StartNew(() =>
        {
            while (game.StandardOutput.ReadLine() is { } line)
                if (Read(line) is { } heard)
                {
                    told.Add(heard);
                    Volatile.Write(ref now, heard.Time);
                    slow.Set();
                }
            slow.Set();
        }, TaskCreationOptions.LongRunning);
        slow.Wait();
        var file = "";
        if (!game.HasExited)
        {
            // Whoever looks at her star stores nothing more, and it would be gone meanwhile.
            var looksAtStar = told[0].Name.StartsWith(WonIn, StringComparison.Ordinal);
            // By the game's own clock, which is late on a crowded computer.
            for (var end = told[0].Time + (looksAtStar ? Safe : PaintSafe) + 2 * dice.NextSingle(); Volatile.Read(ref now) < end && !game.HasExited;) Thread.Sleep(5);
            if (!looksAtStar)
            {
                // Each file is written beside the old one first.
                using var watcher = new FileSystemWatcher(folder, "*.new") { IncludeSubdirectories = true };
                var change = watcher.WaitForChanged(WatcherChangeTypes.Created, 6000);
                if (!change.TimedOut) file = change.Name![..^4];
            }
            Thread.SpinWait(dice.Next(200_000));
            game.Kill();
        }
        game.WaitForExit();
        reading.Wait();
        if (lastWords.Result.Trim() is { Length: > 0 } words) return (told.FindLast(line => line.Name == Where)?.Text ?? "nowhere", "", file, false, [$"the game ended by itself: {words}"]);

        using var next = Begin("kills-look", told.Last(line => line.Name == Today).Text, "--data", folder);
        var complaint = next.StandardError.ReadToEndAsync();
        var found = new Dictionary<string, string>();
        var losses = new List<string>();
        while (next.StandardOutput.ReadLine() is { } line)
            if (Read(line) is { } heard) found[heard.Name] = heard.Text;
            else if (line.StartsWith(Trouble, StringComparison.Ordinal)) losses.Add(line);
        next.WaitForExit();
        if (next.ExitCode != 0) losses.Add($"the next start ends with code {next.ExitCode}: {complaint.Result.Trim()}");
        losses.AddRange(told.GroupBy(line => line.Name).Where(all => all.Key is not (Where or Today or Star or Second)).Select(all => Lost([.. all], told[^1].Time, found.GetValueOrDefault(all.Key))).OfType<string>());
        return (told.Last(line => line.Name == Where).Text, told.Last(line => line.Name == Star).Text, file, told.Exists(line => line.Name.StartsWith(Look, StringComparison.Ordinal) && line.Text.Contains(',')), losses);
    }

    /// <summary>One of the last states must be there, as a whole.</summary>
    static string? Lost(List<Line> states, double end, string? found)
    {
        var name = states[0].Name;
        var isLook = name.StartsWith(Look, StringComparison.Ordinal);
        // Only one girl is there again.
        if (found == null) return isLook ? null : $"{name} is gone";
        var safe = end - (isLook ? PaintSafe : Safe);
        // It may just have been painted, and nobody has told how she looked before.
        if (isLook && states[0].Time > safe) return null;
        var valid = states.Where((_, i) => i == states.Count - 1 || states[i + 1].Time > safe).ToList();
        var differences = valid.Select(state => Differences(name, JsonNode.Parse(state.Text), JsonNode.Parse(found)).ToList()).MinBy(one => one.Count)!;
        if (differences.Count == 0) return null;
        var old = states.FindLastIndex(state => state.Text == found);
        return string.Join("; ", differences.Take(5)) + (old < 0 ? "" : $"; so it was until {end - states[old + 1].Time:0.0} seconds before");
    }

    static IEnumerable<string> Differences(string path, JsonNode? shown, JsonNode? found)
    {
        if (changing.Any(path.StartsWith) || JsonNode.DeepEquals(shown, found)) return [];
        return (shown, found) switch
        {
            (JsonObject a, JsonObject b) => a.Select(one => one.Key).Union(b.Select(one => one.Key)).SelectMany(key => Differences($"{path}.{key}", a[key], b[key])),
            (JsonArray a, JsonArray b) when a.Count == b.Count => a.Zip(b).SelectMany((pair, i) => Differences($"{path}.{i}", pair.First, pair.Second)),
            _ => [$"{path} was {Short(shown)}, now it is {Short(found)}"],
        };
    }

    static string Short(JsonNode? node) => node?.ToJsonString() is { } text ? text.Length < 80 ? text : text[..80] + "..." : "nothing";

    static Process Begin(params string[] words) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(Kills).Assembly.Location, .. words]) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    // ------------------------------------------------------------------ who is killed

    /// <summary>Of the last line only a part may come.</summary>
    const string End = "end";

    const string Mark = "hers\t", Trouble = "trouble", Where = "room", Star = "star", Today = "today", Second = "second", Look = "face and hair of ", WonIn = "what she has won in ";

    static Line? Read(string line) =>
        line.StartsWith(Mark, StringComparison.Ordinal) && line.Split('\t') is [_, var time, var name, var text, End] ? new(double.Parse(time, CultureInfo.InvariantCulture), name, text) : null;

    static readonly Dictionary<string, string> said = [];

    static void Tell(string name, string text)
    {
        if (said.GetValueOrDefault(name) == text) return;
        said[name] = text;
        Console.Out.Write($"{Mark}{Clock.RealTime.ToString("0.00", CultureInfo.InvariantCulture)}\t{name}\t{text}\t{End}\n");
        Console.Out.Flush();
    }

    /// <summary>kills-play SEED</summary>
    public static int Play(Options options)
    {
        using var data = options.UseData();
        var seed = int.Parse(options.Words[0]);
        Chance.Seed(seed);
        Log.Threshold = LogKind.Fault + 1;
        var slowly = double.MaxValue;
        // She has seen it before the disk hears of it.
        Stage.Store += _ =>
        {
            if (Clock.RealTime < slowly || !Monkey.IsRoom(Scenes.Active.Name)) return;
            Tell(Where, Scenes.Active.Name);
            Tell(Star, HerStar);
            Tell(Today, $"{LiveCalendar.DaysAhead}");
            Tell(Second, $"{(int)Clock.RealTime}");
            foreach (var (name, text) in Belongings.Written()) Tell(name, text);
            if (KeptPictures.AreWaiting && Belongings.Look(asKept: true) is var (same, kept)) Tell(Look + same, kept);
            if ((KeptPictures.AreWaiting || Clock.Frame % 6 == 0) && Belongings.Look() is var (girl, look)) Tell(Look + girl, look);
        };
        Game.Program.Prepare();
        var time = new Stopwatch();
        var player = new Player { Quiet = true };
        var room = rooms[seed % rooms.Length];
        Enter(player, room);
        if (Won.Rooms.Contains(room) && seed / rooms.Length % 2 == 0)
        {
            var luck = new Random(seed);
            slowly = WinStar(player, room, luck.NextSingle());
            player.Stepped = KeepPace;
            // While a finger still moves her star waits in the full bar.
            var restless = luck.Next(2) == 0;
            if (restless) Input.Press(Window.Size / 2);
            while (Clock.RealTime < slowly + Forgotten)
            {
                if (restless) Input.Move(Window.Size / 2 + new Vector2(Clock.Frame % 2, 0));
                player.Step();
            }
            return 1;
        }
        slowly = Clock.RealTime + Quickly * new Random(seed).NextSingle();
        var monkey = new Monkey(player, new(), seed);
        player.Stepped = KeepPace;
        // Nobody may have come to kill it.
        while (Clock.RealTime < slowly + Forgotten) monkey.Act();
        return 1;

        void KeepPace()
        {
            if (Clock.RealTime < slowly) return;
            time.Start();
            var early = Clock.RealTime - slowly - time.Elapsed.TotalSeconds;
            if (early > 0) Thread.Sleep((int)(1000 * early));
        }
    }

    /// <summary>She has done all that the room asks for, and looks on. Returns from when on she may be killed: at any moment until the way
    /// on is there.</summary>
    static double WinStar(Player player, VimoSceneID room, float part)
    {
        const float untilTheWayOn = 8;
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 4;
        var won = Won.In(room).After(room);
        player.DoAllThatCounts(room);
        player.Wait(untilTheWayOn * part);
        Tell(WonIn + room, RecordJson.To(won));
        return Clock.RealTime;
    }

    /// <summary>How far she has come to see it.</summary>
    static string HerStar =>
        GameFinishedStarView.Shows ? "shown" :
        VimoRoot.GetInstance<ProgressData>().Unseen == null ? "" :
        Scenes.FindPart<GoldScoreBarView>() is { Progress.Value: < 1 } ? "coins fly" : "bar full";

    static void Enter(Player player, VimoSceneID room)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage");
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.WaitUntil("the way is free", () => !VimoSceneSwitchControl.UnderWay);
        if (room != VimoSceneID.Map) VimoMainController.EnterScene(room);
        player.WaitUntil($"she is in {room}", () => VimoRoot.GetInstance<GameGlobalData>().CurSceneID == room && !VimoSceneSwitchControl.UnderWay);
    }

    /// <summary>kills-look DAYS: what a new start on the same day finds.</summary>
    public static int LookAgain(Options options)
    {
        using var data = options.UseData();
        Log.Threshold = LogKind.Fault + 1;
        LiveCalendar.DaysAhead = int.Parse(options.Words[0]);
        Game.Program.Prepare();
        var player = new Player { Quiet = true, Surprises = true };
        try
        {
            player.WaitForScene("CoverPage");
            foreach (var (name, text) in Belongings.Written()) Tell(name, text);
            foreach (var room in Won.Rooms) Tell(WonIn + room, RecordJson.To(Won.In(room)));
            player.Tap("tomap");
            player.WaitForScene("Map");
            player.WaitUntil("she is in the town", () => Belongings.Look() != null);
            if (Belongings.Look() is var (girl, look)) Tell(Look + girl, look);
        }
        catch (StuckException stuck) { Console.WriteLine($"{Trouble}: {stuck.Message}"); }
        foreach (var error in player.Errors) Console.WriteLine($"{Trouble}: {error.Split('\n')[0]}");
        return 0;
    }
}
