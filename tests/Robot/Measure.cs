using System.Diagnostics;

namespace Robot;

/// <summary>How long a frame takes in a real window and what it allocates.</summary>
static class Measure
{
    /// <summary>Until everything in a room has come to rest; then a few pictures, because the first ones bring textures to the card.</summary>
    const int Coming = 60, First = 5, Frames = 25;

    /// <summary>measure-scenes SCENE ...</summary>
    public static int Run(Options options)
    {
        using var data = options.UseData();
        Game.Program.Prepare();
        Templates.RegisterAll(typeof(Gallery).Assembly);
        if (Window.Open("measure", wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        var missed = 0;
        foreach (var scene in options.Words)
        {
            var steps = 0;
            if (!Enter(scene, () => { Window.Skip(); steps++; }))
            {
                Console.WriteLine($"{scene,-24} not reached: the game is in \"{Scenes.Active.Name}\"");
                missed = 1;
                continue;
            }
            for (var i = 0; i < Coming; i++) Window.Skip();
            for (var i = 0; i < First; i++) Window.Frame();
            Renderer.Pause = true;
            var (headless, _, _) = Time();
            Renderer.Pause = false;
            var (drawn, cores, bytes) = Time();
            Console.WriteLine($"{scene,-24} {steps,6} {headless * 1000,12:0} {drawn,9:0.0} {cores,10:0} {bytes,12}");
        }
        Window.Close();
        return missed;
    }

    /// <summary>measure [SCENE ...]: without words all rooms of the game. They follow each other; the gallery's pages need a process each.</summary>
    public static int All(Options options)
    {
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        if (options.Words.Count == 0) MeasureSaves.Run();
        Console.WriteLine($"{"scene",-24} {"opens",6} {"undrawn µs",12} {"drawn ms",9} {"all cores",10} {"bytes/frame",12}");
        string[] scenes = options.Words.Count > 0 ? [.. options.Words] : [.. Scenes.Names.Where(name => name is not ("Boot" or Game.VimoStartModule.Empty))];
        var (pages, rooms) = (scenes.Where(IsPage), scenes.Where(name => !IsPage(name)));
        var failed = 0;
        foreach (var together in pages.Select(page => (string[])[page]).Prepend([.. rooms]))
            if (together.Length > 0) failed |= Stories.Self(["measure-scenes", .. together, "--size", $"{options.Size.X}x{options.Size.Y}"]);
        return failed;
    }

    static bool IsPage(string scene) => scene.Contains('/');

    // The gallery's pages stand alone; the game's own scenes need its services and its curtain.
    internal static bool Enter(string scene, Action step)
    {
        if (IsPage(scene)) return Scenes.Load(scene);
        for (var i = 0; i < 300 && Scenes.Active.Name is "" or "Boot"; i++) step();
        if (Scenes.Active.Name == scene) return true;
        var id = Enum.GetValues<Game.VimoSceneID>().FirstOrDefault(id => Game.VimoMainController.Instance!.StartModule.GetSceneModuleData(id)?.sceneName == scene);
        if (id == Game.VimoSceneID.None) return false;
        Game.VimoMainController.EnterScene(id);
        for (var i = 0; i < 300 && (Scenes.Active.Name != scene || TouchLock.Closed); i++) step();
        return Scenes.Active.Name == scene;
    }

    // What all cores together spend tells more than the time on a busy machine.
    static (double Milliseconds, double Cores, long Bytes) Time()
    {
        var (times, bytes) = (new double[Frames], new long[Frames]);
        var spent = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < Frames; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            Stage.Step();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            Renderer.Finish();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Array.Sort(bytes);
        return (times[Frames / 2], (Environment.CpuUsage.TotalTime - spent).TotalMilliseconds / Frames, bytes[Frames / 2]);
    }
}
