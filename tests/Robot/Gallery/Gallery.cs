namespace Robot;

/// Small scenes that show what the stage can do, one thing each: methods marked [Scene("gallery/NAME")].
static class Gallery
{
    const string Folder = "gallery/";

    /// gallery NAME [--picture FILE] [--after FRAMES] [--size WIDTHxHEIGHT]
    public static int Open(ReadOnlySpan<string> words)
    {
        // The player's own progress is left alone.
        using var data = new Options([]).UseData();
        Game.Program.Prepare();
        Templates.RegisterAll(typeof(Gallery).Assembly);
        string? name = null, file = null;
        var frames = 30;
        var size = new Vector2(1280, 720);
        for (var i = 0; i < words.Length; i++)
            switch (words[i])
            {
                case "--picture": file = words[++i]; break;
                case "--after": frames = int.Parse(words[++i]); break;
                case "--size": var parts = words[++i].Split('x'); size = new(int.Parse(parts[0]), int.Parse(parts[1])); break;
                default: name = words[i]; break;
            }

        if (name is null)
        {
            foreach (var scene in Scenes.Names.Where(scene => scene.StartsWith(Folder, StringComparison.Ordinal))) Console.WriteLine(scene[Folder.Length..]);
            return 0;
        }
        if (!Scenes.Load(Folder + name)) return 2;
        if (Window.Open(name, wanted: size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        if (file is null)
        {
            Window.Run();
            return 0;
        }
        Picture? picture = null;
        for (var i = 0; i < frames; i++) Window.Frame();
        Routines.Start(null, Photograph());
        Window.Frame();
        Window.Close();
        File.WriteAllBytes(file, picture!.ToPng());
        return 0;

        IEnumerator Photograph()
        {
            yield return Wait.EndOfFrame;
            picture = Window.TakePicture();
        }
    }
}
