namespace Robot;

/// <summary>What all commands of the robot understand; the other words are their own.</summary>
sealed class Options
{
    public List<string> Words { get; } = [];
    public string? Pictures { get; }
    public Vector2 Size { get; } = new(1280, 720);
    public string? Data { get; }

    /// <summary>Seconds from one picture to the next, besides those that the story takes.</summary>
    public float Each { get; }

    /// <summary>A file for what would be heard.</summary>
    public string? Sound { get; }

    /// <summary>From which everything is drawn that a story or the game leaves to chance.</summary>
    public int? Seed { get; }

    /// <summary>Prints at the end what the publisher would have heard.</summary>
    public bool Told { get; }

    /// <summary>Prints at the end how large every text was, in all languages.</summary>
    public bool Sizes { get; }

    /// <summary>Prints at the end for how long something lay on her face.</summary>
    public bool Faces { get; }

    /// <summary>Prints at the end which pictures hurt a girl.</summary>
    public bool Modest { get; }

    /// <summary>Plays on in one process, whoever closes the game.</summary>
    public bool Whole { get; }

    public Options(ReadOnlySpan<string> words)
    {
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--data" && i + 1 < words.Length) Data = Path.GetFullPath(words[++i]);
            else if (words[i] == "--size" && i + 1 < words.Length && words[++i].Split('x') is [var width, var height]) Size = new(int.Parse(width), int.Parse(height));
            else if (words[i] == "--pictures" && i + 1 < words.Length) Pictures = Path.GetFullPath(words[++i]);
            else if (words[i] == "--each" && i + 1 < words.Length) Each = float.Parse(words[++i], System.Globalization.CultureInfo.InvariantCulture);
            else if (words[i] == "--sound" && i + 1 < words.Length) Sound = Path.GetFullPath(words[++i]);
            else if (words[i] == "--seed" && i + 1 < words.Length) Seed = int.Parse(words[++i]);
            else if (words[i] == "--told") Told = true;
            else if (words[i] == "--words") Sizes = true;
            else if (words[i] == "--faces") Faces = true;
            else if (words[i] == "--modest") Modest = true;
            else if (words[i] == "--whole") Whole = true;
            else Words.Add(words[i]);
    }

    /// <summary>The folder that was given, or a new one that goes when the run is over.</summary>
    public IDisposable UseData()
    {
        Files.Data = Data ?? Directory.CreateTempSubdirectory("starleap-").FullName;
        Files.Pictures = Path.Combine(Files.Data, "pictures");
        return new Leave(Data == null ? Files.Data : null);
    }

    sealed record Leave(string? Folder) : IDisposable
    {
        public void Dispose()
        {
            // What is still being written comes to its end first.
            for (var tries = 0; Folder != null; tries++)
                try
                {
                    Directory.Delete(Folder, recursive: true);
                    return;
                }
                catch (IOException) when (tries < 40) { System.Threading.Thread.Sleep(50); }
        }
    }
}
