using System.Diagnostics;
using System.Reflection;

namespace Robot;

/// <summary>Marks a static method that plays a part of the game: void FirstStart(Player player).</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class StoryAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The story that must have been played before, in a run of the game of its own.</summary>
    public string? After { get; init; }

    /// <summary>Played with what only developers see.</summary>
    public bool Developer { get; init; }

    /// <summary>The one hand that can play it, where what it looks at would be different after another.</summary>
    public Hand Hand { get; init; }
}

static class Stories
{
    static readonly List<(StoryAttribute Mark, Action<Player> Play)> all =
        [.. typeof(Stories).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(method => method.GetCustomAttribute<StoryAttribute>() != null)
            .Select(method => (method.GetCustomAttribute<StoryAttribute>()!, method.CreateDelegate<Action<Player>>()))
            .OrderBy(story => story.Item1.After != null).ThenBy(story => story.Item1.Name, StringComparer.Ordinal)];

    public static IEnumerable<string> Names => all.Select(story => story.Mark.Name);
    public static IEnumerable<string> ForPlayers => all.Where(story => !story.Mark.Developer).Select(story => story.Mark.Name);

    /// <summary>robot [STORY] [--seed NUMBER] [--data DIR] [--pictures DIR] [--sound FILE]. Ends with 0 only when the story's end is
    /// reached without an error line; with --modest, no picture may have hurt a girl either.</summary>
    public static int Run(Options options)
    {
        // Names of several words need no quotation marks.
        var name = string.Join(' ', options.Words);
        if (name == "")
        {
            foreach (var each in Names) Console.WriteLine(each);
            return 0;
        }
        var (mark, play) = all.Find(story => story.Mark.Name == name);
        if (mark == null)
        {
            Console.Error.WriteLine($"There is no story \"{name}\". There are: {string.Join(", ", Names)}.");
            return 2;
        }
        var seed = options.Seed ?? Random.Shared.Next(1, 100_000);
        using var data = options.UseData();
        if (!IsKnown) TakeTurns(name);
        if (mark.After is { } earlier && Prepare(earlier, $"{seed}") is not 0 and var failed) return failed;

        // Other luck each time, and the same again for whoever gives the number.
        var hand = Hands.Of(mark);
        Console.WriteLine($"{(Told.Of("GIRL") is { } girl ? $"GIRL={girl} " : "")}HAND={hand} \"{name}\" --seed {seed}");
        Chance.Seed(seed);
        Quorvel.ApplicationInfo.IsDevelopment = mark.Developer;
        Game.Program.Prepare();
        Window.Size = options.Size;
        if (options.Pictures != null && Window.Open(name, wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        var player = new Player(options.Pictures, options.Each, hand);
        player.Stepped += LeftOn.Listen;
        player.Stepped += Whole.Listen;
        var news = options.Told ? new News() : null;
        var words = options.Sizes ? new Words() : null;
        var faces = options.Faces ? new Covered(player) : null;
        var hurtful = options.Modest ? new Hurtful(player) : null;
        var recording = options.Sound != null ? new Recording() : null;
        try
        {
            Patience.Watch(() => play(player));
            player.Say(player.Errors.Count == 0 ? $"The end of \"{name}\"." : $"Reached the end of \"{name}\", but with {player.Errors.Count} errors.");
        }
        catch (StuckException stuck)
        {
            player.Photograph("stuck");
            player.Say($"STUCK in {Scenes.Active.Name}: {stuck.Message}");
            return 1;
        }
        finally
        {
            Stage.TellQuit();
            Window.Close();
            news?.Print();
            words?.Print();
            faces?.Print();
            hurtful?.Print();
            recording?.Write(options.Sound!);
        }
        return player.Errors.Count == 0 && hurtful is not { Found: true } ? 0 : 1;
    }

    /// <summary>In a folder without a saved game it plays the story first. Any other is taken as it is.</summary>
    internal static int Prepare(string name, string seed)
    {
        if (IsKnown) return 0;
        TakeTurns(seed);
        return PlayUpTo(name, seed);
    }

    /// <summary>There is a saved game, and in it she has been chosen.</summary>
    static bool IsKnown => Directory.Exists(Files.Data) && Directory.EnumerateFileSystemEntries(Files.Data).Any();

    /// <summary>What is only tried with one girl is only right for her. The same word always brings the same one, and whatever is started
    /// from here plays with her, too.</summary>
    static void TakeTurns(string word)
    {
        var girls = Game.GameGlobalData.MainRoleNames;
        if (Told.Of("GIRL") == null) Environment.SetEnvironmentVariable("GIRL", $"{girls[word.Sum(letter => letter) % girls.Length]}");
    }

    /// <summary>The story, and before it what must have been played, from the first start on.</summary>
    static int PlayUpTo(string name, string seed) =>
        all.Find(story => story.Mark.Name == name).Mark.After is { } earlier && PlayUpTo(earlier, seed) is not 0 and var failed ? failed : Self("robot", name, "--data", Files.Data, "--seed", seed);

    /// <summary>tour [DIR] [--size WIDTHxHEIGHT]: every story in a real window, with its pictures.</summary>
    public static int Tour(Options options)
    {
        var folder = Path.GetFullPath(options.Words.FirstOrDefault() ?? "out/tour");
        using var data = options.UseData();
        var failed = 0;
        foreach (var name in Names)
        {
            Console.WriteLine($"{name}:");
            // Only what an earlier tour has left there: the folder may be anybody's.
            var pictures = Path.Combine(folder, name.Replace(' ', '-'));
            if (Directory.Exists(pictures)) Directory.Delete(pictures, recursive: true);
            // Each begins where the story before it has ended, and nobody else has played meanwhile.
            if (Self("robot", name, "--pictures", pictures, "--size", $"{options.Size.X}x{options.Size.Y}") != 0) failed++;
        }
        Console.WriteLine($"The pictures are in {folder}.");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>The game remembers things in the process too, so that a new start is a new process.</summary>
    internal static int Self(params string[] words)
    {
        using var process = Process.Start(Environment.ProcessPath!, [typeof(Stories).Assembly.Location, .. words]);
        process.WaitForExit();
        return process.ExitCode;
    }
}
