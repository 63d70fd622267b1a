using System.Globalization;
using System.Text.Json;

namespace Robot;

/// Plays at random, but as a child does: curious about what it has touched least, and mostly staying until the end. What no
/// child may ever bring about ends the run: an exception, a dead end, a leak. When it closes the game, the next start goes on
/// with what was saved.
static class Monkey
{
    const float DeadEnd = 30, NothingButOut = 150, LongestVisit = 400, LongestStart = 900;

    static readonly string[] names = ["Mia", "  ", "Анна-Мария", "שירה", "ليلى", "愛子", "🤸‍♀️⭐", "Maximiliana Theodora von und zu Hohenstein", "\"';--"];

    /// What it remembers from one start to the next.
    public sealed class Memory
    {
        public double Minutes { get; set; }
        public int Starts { get; set; }
        public Dictionary<string, int> Touched { get; set; } = [];
        public SortedDictionary<string, int> Scenes { get; set; } = [];
        public SortedDictionary<string, int> Popups { get; set; } = [];
    }

    static string MemoryFile => Path.Combine(Files.Data, "monkey.json");
    static Memory Remembered => File.Exists(MemoryFile) ? JsonSerializer.Deserialize<Memory>(File.ReadAllText(MemoryFile))! : new();

    /// monkey SEED MINUTES
    public static int Run(Options options)
    {
        if (options.Words is not [var seed, var minutesText] || !int.TryParse(seed, out _) || !float.TryParse(minutesText, CultureInfo.InvariantCulture, out var minutes))
        {
            Console.Error.WriteLine("Usage: ./test monkey SEED MINUTES");
            return 2;
        }
        using var data = options.UseData();
        File.Delete(MemoryFile);
        while (Remembered.Minutes < minutes - 0.01)
            if (Stories.Self("monkey-start", seed, minutesText, "--data", Files.Data) is not 0 and var failed) return failed;
        var all = Remembered;
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        Console.WriteLine($"Seed {seed}: {all.Minutes:0} minutes in {all.Starts} starts without trouble.");
        Console.WriteLine($"Scenes: {List(all.Scenes)}. Never: {string.Join(", ", Scenes.Names.Except(all.Scenes.Keys).Where(IsRoom).Order())}.");
        Console.WriteLine($"Popups: {List(all.Popups)}.");
        return 0;

        static string List(SortedDictionary<string, int> met) => string.Join(", ", met.Select(pair => $"{pair.Key} {pair.Value}"));
    }

    /// One start of the game, until it is closed or has lasted long enough.
    public static int Start(Options options)
    {
        Files.Data = options.Data!;
        Files.Pictures = Path.Combine(Files.Data, "pictures");
        var (seed, minutes) = (int.Parse(options.Words[0]), float.Parse(options.Words[1], CultureInfo.InvariantCulture));
        var memory = Remembered;
        seed = seed * 1000 + memory.Starts++;
        Chance.Seed(seed);
        var random = new Random(seed);
        var end = Math.Min((minutes - memory.Minutes) * 60, LongestStart);
        Game.Program.Prepare();
        var player = new Player();
        var (lastOffer, lastWayOn, entered) = (0.0, 0.0, 0.0);
        var sizes = new Dictionary<string, int>();
        var popups = new HashSet<string>();
        var scene = "";
        var stays = false;

        while (Clock.RealTime < end && !Stage.QuitWanted)
        {
            Look();
            var offers = Player.Clickable().ToList();
            if (offers.Count > 0) lastOffer = Clock.RealTime;
            var waysOn = offers.Where(thing => !LeadsOut(thing)).ToList();
            if (waysOn.Count > 0) lastWayOn = Clock.RealTime;
            var leaves = !stays || Clock.RealTime - entered > LongestVisit;
            if (leaves) waysOn = offers;
            var anywhere = new Vector2(random.NextSingle(), random.NextSingle()) * Window.Size;
            switch (random.Next(20))
            {
                case < 11 when waysOn.Count > 0:
                    Tap(Enumerable.Range(0, 3).Select(_ => waysOn[random.Next(waysOn.Count)]).MinBy(thing => memory.Touched.GetValueOrDefault(KeyOf(thing)))!);
                    break;
                case 11 or 12 when leaves || !HitsWayOut(anywhere): player.TapAt(anywhere); break;
                case 13 or 14: player.Drag(anywhere, new Vector2(random.NextSingle(), random.NextSingle()) * Window.Size, random.NextSingle()); break;
                case 15 when waysOn.Count > 0 && HitTest.PlaceOf(waysOn[random.Next(waysOn.Count)]) is { } start: player.Drag(start, anywhere, random.NextSingle()); break;
                case 16 when Scenes.FindParts<InputField>().Count > 0: player.Type(names[random.Next(names.Length)]); break;
                case 17 when random.Next(4) == 0 && (leaves || popups.Count > 0): player.PressBack(); break;
                default: player.Wait(random.NextSingle() * 3); break;
            }
            if (Trouble() is not { } trouble) continue;
            Console.WriteLine($"The last steps:\n{string.Join("\n", player.Steps.TakeLast(20))}");
            Console.WriteLine($"Seed {options.Words[0]}, start {memory.Starts}, found in {Scenes.Active.Name} after {memory.Minutes + Clock.RealTime / 60:0.0} minutes {trouble}");
            return 1;
        }
        player.Say(Stage.QuitWanted ? "closes the game" : "has played long enough");
        Stage.TellQuit();
        memory.Minutes += Clock.RealTime / 60;
        File.WriteAllText(MemoryFile, JsonSerializer.Serialize(memory));
        return 0;

        // Where it is, and what is open above it.
        void Look()
        {
            var open = Scenes.FindParts<Quorvel.AppModalView>().Select(popup => popup.Object.Name).ToHashSet();
            foreach (var popup in open.Where(name => !popups.Contains(name))) memory.Popups[popup] = memory.Popups.GetValueOrDefault(popup) + 1;
            popups = open;
        }

        void Tap(SceneObject thing)
        {
            memory.Touched[KeyOf(thing)] = memory.Touched.GetValueOrDefault(KeyOf(thing)) + 1;
            player.Say($"taps {thing.Name}");
            if (HitTest.PlaceOf(thing) is { } place) player.TapAt(place);
        }

        string KeyOf(SceneObject thing) => $"{scene}/{thing.Name}";

        string? Trouble()
        {
            if (player.Errors.Count > 0) return $"an error: {player.Errors[0]}";
            if (Clock.RealTime - lastOffer > DeadEnd) return $"a dead end: nothing could be tapped for {DeadEnd} seconds";
            if (Clock.RealTime - lastWayOn > NothingButOut) return $"a dead end: nothing but the way out for {NothingButOut} seconds";
            if (Scenes.Active.Name == scene) return null;
            scene = Scenes.Active.Name;
            entered = Clock.RealTime;
            stays = random.Next(4) > 0;
            if (IsRoom(scene)) memory.Scenes[scene] = memory.Scenes.GetValueOrDefault(scene) + 1;
            var size = Scenes.AllRoots().Sum(root => root.Subtree().Count());
            return sizes.TryAdd(scene, size) || size < sizes[scene] * 2 + 500 ? null : $"a leak: {scene} began with {sizes[scene]} objects and now has {size}";
        }
    }

    /// Neither the start nor the moment between two scenes.
    static bool IsRoom(string scene) => scene is not ("Boot" or Game.VimoStartModule.Empty);

    static bool LeadsOut(SceneObject thing) => thing.Name is nameof(Game.VimoUIButtonID.Common_Back) or "Pause" or "homeBtn";

    static bool HitsWayOut(Vector2 place)
    {
        for (var at = HitTest.At(place)?.Object; at is not null; at = at.Parent)
            if (LeadsOut(at)) return true;
        return false;
    }
}
