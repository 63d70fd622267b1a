using System.Globalization;

namespace Game;

/// <summary>Starts the game. --data DIR keeps what it remembers elsewhere; --developer shows what players have no use for, and only
/// then --server ADDRESS connects it to a game server.</summary>
public static class Program
{
    public static int Main(string[] words)
    {
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--data" && i + 1 < words.Length) Files.Data = Path.GetFullPath(words[++i]);
            else if (words[i] == "--developer") ApplicationInfo.IsDevelopment = true;
            else if (words[i] == "--server" && i + 1 < words.Length && ApplicationInfo.IsDevelopment) Connect(words[++i]);
            // A Mac adds such a word when it opens a downloaded program for the first time.
            else if (!words[i].StartsWith("-psn_", StringComparison.Ordinal))
            {
                Log.Print(Console.Error, $"Unknown word \"{words[i]}\". Usage: ./play [--data DIR] [--developer [--server ADDRESS]]");
                return 2;
            }

        // When the game is double-clicked inside a packed folder, the program is unpacked alone.
        if (!Directory.Exists(Files.Content)) return Tell("txt_not_unpacked");
        if (!OneGame.Begin())
        {
            var answered = OneGame.CallOther();
            if (!OneGame.IsOurs) return answered ? 0 : Tell("txt_already_running");
        }
        KeepLog();

        Prepare();
        Window.NoGraphics = Say("txt_no_graphics");
        if (Window.Open("Starleap", Resources.Load<Picture>("UI/icon")) is { } trouble) return Tell(trouble);
        Window.Run();
        OneGame.End();
        // The exit code tells a calling program that the game never came.
        return BootProgress.Stage == null ? 0 : 1;
    }

    public static void Connect(string server) =>
        GameApplication.Said["connection"] = RecordJson.To(new Dictionary<string, string> { ["server"] = server, ["syncType"] = "Continuous" });

    static int Tell(string trouble)
    {
        Notice.Show("Starleap", Say(trouble));
        return 1;
    }

    /// <summary>In the family's language, before there is a window.</summary>
    static string Say(string text)
    {
        if (!Directory.Exists(Files.Content)) VimoLocalization.TakeOwnCopy();
        VimoLanguageSetting.LoadLanguage();
        // The game's letters are missing too, and only Windows has others than Latin ones at hand.
        if (!Directory.Exists(Files.Content) && !OperatingSystem.IsWindows() && Text.Letters.Script != "latin") VimoLocalization.SetLanguage(VimoLocalization.DEFAULT_LANGUAGE);
        return VimoLocalization.Get(text);
    }

    /// <summary>What went wrong since the last start lies beside the saved game, for whoever is asked for help.</summary>
    static void KeepLog()
    {
        StreamWriter file;
        try { file = new(Path.Combine(Files.Data, "log.txt")) { AutoFlush = true }; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return; }
        Log.Written += (kind, text) => { if (kind >= LogKind.Warning) Write($"{Clock.RealTime,8:0.00} {kind} {text}"); };
        AppDomain.CurrentDomain.UnhandledException += (_, end) => Write($"The end: {end.ExceptionObject}");

        void Write(string line)
        {
            try { lock (file) file.WriteLine(line); }
            catch (IOException) { } // A full disk has more important things to keep.
        }
    }

    /// <summary>All that comes before the first frame, with or without a window.</summary>
    public static void Prepare()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        MainContext.Above = StartBindings.Bind;
        Templates.RegisterAll(typeof(ApplicationInfo).Assembly);
        Templates.RegisterAll(typeof(Program).Assembly);
        Scenes.Load("Boot");
    }
}
