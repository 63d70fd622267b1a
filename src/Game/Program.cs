using System.Globalization;

namespace Game;

/// Starts the game. --data DIR keeps what it remembers elsewhere; --developer shows what players have no use for.
public static class Program
{
    public static int Main(string[] words)
    {
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--data" && i + 1 < words.Length) Files.Data = Path.GetFullPath(words[++i]);
            else if (words[i] == "--developer") Quorvel.ApplicationInfo.IsDevelopment = true;
            else
            {
                Console.Error.WriteLine($"Unknown word \"{words[i]}\". Usage: ./play [--data DIR] [--developer]");
                return 2;
            }

        Prepare();
        if (Window.Open("Starleap", Resources.Load<Picture>("UI/icon")) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        Window.Run();
        // Whoever started it from elsewhere can tell that the game never came.
        return Quorvel.BootProgress.Stage == null ? 0 : 1;
    }

    /// All that comes before the first frame, with or without a window.
    public static void Prepare()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Templates.RegisterAll(typeof(Program).Assembly);
        Scenes.Load("Boot");
    }
}
