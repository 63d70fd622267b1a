using System.Diagnostics;

namespace Robot;

/// How long a frame takes in a real window and what it allocates: the middle of 200 frames.
static class Measure
{
    const int Frames = 200;

    /// measure-scene SCENE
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
        foreach (var scene in options.Words)
        {
            if (!Enter(scene))
            {
                Console.WriteLine($"{scene,-24} not reached: the game is in \"{Scenes.Active.Name}\"");
                continue;
            }
            for (var i = 0; i < 40; i++) Window.Frame();
            Renderer.Pause = true;
            var (headless, _, _) = Time();
            Renderer.Pause = false;
            var (drawn, cores, bytes) = Time();
            Renderer.SmoothEdges = false;
            var (rough, _, _) = Time();
            Renderer.SmoothEdges = true;
            Console.WriteLine($"{scene,-24} {headless * 1000,12:0} {drawn,9:0.0} {rough,11:0.0} {cores,10:0} {bytes,12}");
        }
        Window.Close();
        return 0;
    }

    /// measure [SCENE ...]: the game starts only once in a process, so each scene gets its own.
    public static int All(Options options)
    {
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        Templates.RegisterAll(typeof(Gallery).Assembly);
        if (options.Words.Count == 0) MeasureSaves.Run();
        Console.WriteLine($"{"scene",-24} {"headless µs",12} {"drawn ms",9} {"unsmoothed",11} {"all cores",10} {"bytes/frame",12}");
        var failed = 0;
        foreach (var scene in options.Words.Count > 0 ? options.Words : [.. Scenes.Names])
            failed |= Stories.Self("measure-scene", scene, "--size", $"{options.Size.X}x{options.Size.Y}");
        return failed;
    }

    // The gallery's pages stand alone; the game's own scenes need its services and its curtain.
    internal static bool Enter(string scene)
    {
        if (scene.Contains('/') || scene is "Boot" or Game.VimoStartModule.Empty) return scene.Contains('/') && Scenes.Load(scene);
        for (var i = 0; i < 300 && Scenes.Active.Name is "" or "Boot"; i++) Window.Frame();
        if (Scenes.Active.Name == scene) return true;
        var id = Enum.GetValues<Game.VimoSceneID>().FirstOrDefault(id => Game.VimoMainController.Instance!.StartModule.GetSceneModuleData(id)?.sceneName == scene);
        if (id == Game.VimoSceneID.None) return false;
        Game.VimoMainController.EnterScene(id);
        for (var i = 0; i < 300 && (Scenes.Active.Name != scene || TouchLock.Closed); i++) Window.Frame();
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
