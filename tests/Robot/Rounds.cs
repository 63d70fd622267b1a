using System.Globalization;
using System.Text.Json;

namespace Robot;

/// <summary>Random play for hours: a new girl is led through the town once, then the monkey has her. What no child may ever bring about
/// is told at the end: an exception, an error line, a dead end, a leak. When it closes the game, the next start goes on with
/// what was saved.</summary>
static class Rounds
{
    /// <summary>Game seconds: nothing can be tapped; nothing but the way out; always the same things, whatever is done with them.</summary>
    const float Nothing = 60, NothingButOut = 180, AlwaysTheSame = 420;

    /// <summary>A round lasts at most so long, and so long after she has come into a room most of what belongs to it is there.</summary>
    const float Longest = 900, Settled = 6;

    /// <summary>Game seconds from one look at what a whole day holds to the next.</summary>
    const float Look = 600;

    /// <summary>What no room gives back is still there in the town. So many visits show how much belongs there.</summary>
    const string Town = "Map";
    const int Known = 3;

    sealed class Diary
    {
        public double Minutes { get; set; }
        public int Starts { get; set; }
        public Monkey.Memory Memory { get; set; } = new();
        public List<string> Troubles { get; set; } = [];
        public List<int> Sizes { get; set; } = [];
    }

    static string Place => Path.Combine(Files.Data, "monkey.json");
    static Diary Read() => File.Exists(Place) ? JsonSerializer.Deserialize<Diary>(File.ReadAllText(Place))! : new();
    static void Write(Diary diary) => File.WriteAllText(Place, JsonSerializer.Serialize(diary));

    /// <summary>monkey SEED MINUTES [--whole]</summary>
    public static int Run(Options options)
    {
        if (options.Words is not [var seed, var wanted] || !int.TryParse(seed, out _) || !float.TryParse(wanted, CultureInfo.InvariantCulture, out var minutes))
        {
            Console.Error.WriteLine("Usage: ./test monkey SEED MINUTES");
            return 2;
        }
        using var data = options.UseData();
        if (Stories.Prepare("first way", seed) is not 0 and var failed) return failed;
        File.Delete(Place);
        while (Read() is var before && before.Minutes < minutes - 0.01)
        {
            var code = Stories.Self(["monkey-round", seed, wanted, "--data", Files.Data, .. options.Whole ? ["--whole"] : (string[])[]]);
            if (code == 0) continue;
            // It had no time to write it down itself.
            before.Troubles.Add($"start {++before.Starts}: the game has died with code {code}");
            before.Minutes += options.Whole ? minutes : Longest / 60;
            Write(before);
        }

        var diary = Read();
        var (rooms, popups) = (diary.Memory.Rooms, diary.Memory.Popups);
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        Console.WriteLine($"Seed {seed}: {diary.Minutes:0} minutes in {diary.Starts} starts, {diary.Memory.Contests} contests, {diary.Memory.Days} days.");
        Console.WriteLine($"Rooms: {List(rooms)}. Never: {string.Join(", ", Scenes.Names.Except(rooms.Keys).Where(Monkey.IsRoom).Order().DefaultIfEmpty("none"))}.");
        Console.WriteLine($"Popups: {List(popups)}.");
        Console.WriteLine(diary.Troubles.Count == 0 ? "No trouble." : $"{diary.Troubles.Count} troubles:");
        foreach (var trouble in diary.Troubles) Console.WriteLine(trouble);
        return diary.Troubles.Count == 0 ? 0 : 1;

        static string List(SortedDictionary<string, int> met) => string.Join(", ", met.Select(pair => $"{pair.Key} {pair.Value}"));
    }

    /// <summary>One start of the game, until it is closed, has lasted long enough, or nothing goes on any more.</summary>
    public static int Play(Options options)
    {
        using var data = options.UseData();
        var (seed, minutes) = (int.Parse(options.Words[0]), float.Parse(options.Words[1], CultureInfo.InvariantCulture));
        var diary = Read();
        seed = seed * 1000 + diary.Starts++;
        Chance.Seed(seed);
        Game.Program.Prepare();
        // What went wrong is told once, at the end.
        Log.Threshold = LogKind.Fault + 1;
        var player = new Player { Quiet = true };
        var monkey = new Monkey(player, diary.Memory, seed);
        var end = (minutes - diary.Minutes) * 60;
        if (!options.Whole) end = Math.Min(end, Longest);
        var looked = 0.0;
        var (lastOffer, lastWayOn, lastNews, offered, counted, town, errors) = (0.0, 0.0, 0.0, "", 0.0, 0, 0);
        var stuck = false;

        while (Clock.RealTime < end && (options.Whole || !Stage.QuitWanted) && !stuck)
        {
            try { monkey.Act(); }
            catch (Exception fault) { Note($"an exception: {fault}"); stuck = true; }
            for (; errors < player.Errors.Count; errors++) Note(player.Errors[errors]);
            Count();
            if (options.Whole && Clock.RealTime - looked >= Look)
            {
                looked = Clock.RealTime;
                Tell();
            }
            if (DeadEnd() is not { } why) continue;
            Note($"a dead end in {monkey.Room}: {why}");
            stuck = true;
        }
        Stage.TellQuit();
        diary.Minutes += Clock.RealTime / 60;
        Write(diary);
        Tell();
        return 0;

        void Tell()
        {
            // What is being written is called otherwise, and may be gone in a moment.
            var files = Directory.GetFiles(Files.Data, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".new", StringComparison.Ordinal)).ToList();
            Console.WriteLine($"Round {diary.Starts}: {Clock.RealTime / 60:0.0} minutes, {town} objects in the town, {Resources.Count} resources, {GC.GetTotalMemory(true) >> 20} MB in use, {Environment.WorkingSet >> 20} MB in all, {files.Count} files with {files.Sum(file => new FileInfo(file).Length) >> 20} MB.");
        }

        string? DeadEnd()
        {
            var now = Clock.RealTime;
            if (monkey.Offers.Count > 0) lastOffer = now;
            if (monkey.WaysOn.Count > 0) lastWayOn = now;
            var names = $"{monkey.Room} {string.Join(' ', monkey.Offers.Select(thing => thing.Name))}";
            if (names != offered) (offered, lastNews) = (names, now);
            return now - lastOffer > Nothing ? $"nothing can be tapped for {Nothing} seconds"
                : now - lastWayOn > NothingButOut ? $"nothing but the way out for {NothingButOut} seconds"
                : now - lastNews > AlwaysTheSame ? $"always the same for {AlwaysTheSame} seconds: {offered}" : null;
        }

        // Later things than those of the room itself come and go.
        void Count()
        {
            if (monkey.Room != Town || Scenes.Active.Name != Town || monkey.OpenPopups.Any() || Clock.RealTime - monkey.Entered < Settled || counted == monkey.Entered) return;
            // The last tap may have opened something.
            if (Game.VimoMainController.isPopupShowing || Scenes.FindParts<Game.RankPopupControl>().Count > 0) return;
            counted = monkey.Entered;
            var size = Size();
            if (diary.Sizes.Count < Known) diary.Sizes.Add(size);
            else if (size > diary.Sizes.Max() * 2) Note($"a leak: the town began with {string.Join(", ", diary.Sizes)} objects and now has {size}, most of them in {Largest()}");
            else town = size;
        }

        static string Largest() => string.Join(", ", Scenes.AllRoots().SelectMany(root => root.Subtree()).Where(thing => thing.Subtree().Count() > 60).Select(thing => thing.Name));

        static int Size() => Scenes.AllRoots().Sum(root => root.Subtree().Count());

        // Each is told once, however often it comes back.
        void Note(string what)
        {
            var kind = what.Split('\n')[0];
            if (diary.Troubles.Exists(known => known.Contains(kind, StringComparison.Ordinal))) return;
            diary.Troubles.Add($"""

                {kind}
                  start {diary.Starts}, after {Clock.RealTime:0} seconds, in {Scenes.Active.Name}, open: {string.Join(", ", monkey.OpenPopups.DefaultIfEmpty("no popup"))}
                {string.Join('\n', what.Split('\n').Skip(1).Take(8))}
                {string.Join('\n', player.Steps.TakeLast(10))}
                """);
        }
    }
}
