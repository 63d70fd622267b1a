using System.Globalization;

namespace Robot;

/// Taps and drags at random. What no child may ever bring about ends the run: an exception, a dead end, a leak.
static class Monkey
{
    const float DeadEnd = 30;

    /// monkey SEED MINUTES
    public static int Run(Options options)
    {
        if (options.Words is not [var seedText, var minutesText] || !int.TryParse(seedText, out var seed)
            || !float.TryParse(minutesText, CultureInfo.InvariantCulture, out var minutes))
        {
            Console.Error.WriteLine("Usage: ./test monkey SEED MINUTES");
            return 2;
        }
        using var data = options.UseData();
        Chance.Seed(seed);
        var random = new Random(seed);
        Game.Program.Prepare();
        var player = new Player();
        var lastOffer = 0.0;
        var sizes = new Dictionary<string, int>();
        var scene = "";

        string? Trouble()
        {
            if (player.Errors.Count > 0) return $"an error: {player.Errors[0]}";
            if (Clock.RealTime - lastOffer > DeadEnd) return $"a dead end: nothing could be tapped for {DeadEnd} seconds";
            if (Scenes.Active.Name == scene) return null;
            scene = Scenes.Active.Name;
            var size = Scenes.AllRoots().Sum(root => root.Subtree().Count());
            return sizes.TryAdd(scene, size) || size < sizes[scene] * 2 + 500 ? null : $"a leak: {scene} began with {sizes[scene]} objects and now has {size}";
        }

        while (Clock.RealTime < minutes * 60 && !Stage.QuitWanted)
        {
            var offers = Player.Clickable().ToList();
            if (offers.Count > 0) lastOffer = Clock.RealTime;
            var anywhere = new Vector2(random.NextSingle(), random.NextSingle()) * Window.Size;
            switch (random.Next(10))
            {
                case < 5 when offers.Count > 0:
                    var thing = offers[random.Next(offers.Count)];
                    player.Say($"taps {thing.Name}");
                    if (HitTest.PlaceOf(thing) is { } place) player.TapAt(place);
                    break;
                case < 7: player.TapAt(anywhere); break;
                case 7:
                    player.Drag(anywhere, new Vector2(random.NextSingle(), random.NextSingle()) * Window.Size, random.NextSingle());
                    break;
                case 8 when random.Next(8) == 0 && scene != "CoverPage": player.PressBack(); break;
                default: player.Wait(random.NextSingle() * 3); break;
            }
            if (Trouble() is not { } trouble) continue;
            Console.WriteLine($"The last steps:\n{string.Join("\n", player.Steps.TakeLast(20))}");
            Console.WriteLine($"Seed {seed} found in {Scenes.Active.Name} after {Clock.RealTime / 60:0.0} minutes {trouble}");
            return 1;
        }
        Console.WriteLine($"Seed {seed}: {Clock.RealTime / 60:0.0} minutes without trouble, in {string.Join(", ", sizes.Keys)}.");
        return 0;
    }
}
