namespace Robot;

/// <summary>Small scenes that show what the stage can do, one thing each: methods marked [Scene("gallery/NAME")].</summary>
static class Gallery
{
    const string Folder = "gallery/";

    /// <summary>gallery NAME [--pictures DIR] [--after FRAMES] [--film PICTURES] [--size WIDTHxHEIGHT]
    /// A film is so many pictures, all those frames apart. "now" is everything at once.</summary>
    public static int Open(Options options)
    {
        if (options.Words is ["now", ..]) return Now.Take(options);
        using var data = options.UseData();
        // What hasn't changed looks the same again, byte for byte.
        if (options.Pictures != null) Chance.Seed(1);
        Renderer.Coarseness = int.Parse(Told.Of("COARSE") ?? "0");
        Game.Program.Prepare();
        Templates.RegisterAll(typeof(Gallery).Assembly);
        string? name = null;
        var (frames, film) = (30, 1);
        for (var i = 0; i < options.Words.Count; i++)
            switch (options.Words[i])
            {
                case "--after" when i + 1 < options.Words.Count: frames = int.Parse(options.Words[++i]); break;
                case "--film" when i + 1 < options.Words.Count: film = int.Parse(options.Words[++i]); break;
                // Names of several words need no quotation marks.
                case var word: name = name is null ? word : $"{name} {word}"; break;
            }

        if (name is null)
        {
            foreach (var scene in Scenes.Names.Where(scene => scene.StartsWith(Folder, StringComparison.Ordinal))) Console.WriteLine(scene[Folder.Length..]);
            Told.List();
            return 0;
        }
        if (!Scenes.Load(Folder + name)) return 2;
        if (Window.Open(name, wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        if (options.Pictures is null)
        {
            Console.WriteLine("It is open until its window is closed. With --pictures DIR it leaves a picture instead.");
            Window.Run();
            return 0;
        }
        var pictures = new List<Picture>();
        for (var i = 1; i <= frames * film; i++)
        {
            // The picture before it is drawn too, for what is blended from one to the next.
            if (i % frames < frames - 1 && i % frames != 0)
            {
                Window.Skip();
                continue;
            }
            if (i % frames == 0) Routines.Start(null, Photograph());
            Window.Frame();
        }
        Window.Close();
        var folder = Directory.CreateDirectory(options.Pictures).FullName;
        for (var i = 0; i < film; i++) File.WriteAllBytes(Path.Combine(folder, name + (film == 1 ? ".png" : $".{i + 1:000}.png")), pictures[i].ToPng());
        return 0;

        IEnumerator Photograph()
        {
            yield return Wait.EndOfFrame;
            pictures.Add(Window.TakePicture()!);
        }
    }
}
