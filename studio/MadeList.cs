namespace Studio;

/// <summary>studio/made.txt: every file of content/, the job that makes it and where in the studio it is described. 'studio/make where
/// WORD' reads it.</summary>
sealed class MadeList
{
    /// <summary>Tables to which several jobs add their rows.</summary>
    public const string Together = "(several)";

    static string File => Path.Combine(Output.Home, "studio", "made.txt");

    readonly SortedDictionary<string, (string Job, string Place)> files = new(StringComparer.Ordinal);

    public static MadeList Read()
    {
        var list = new MadeList();
        foreach (var line in System.IO.File.Exists(File) ? System.IO.File.ReadAllLines(File) : [])
            if (line.Split("  ") is [var path, var job, var place]) list.files[path] = (job, place);
        return list;
    }

    /// <summary>The jobs that make files with this word in their path.</summary>
    public HashSet<string> JobsFor(string word) => [.. files.Where(file => file.Key.Contains(word, StringComparison.OrdinalIgnoreCase)).Select(file => file.Value.Job)];

    /// <summary>How many of the files that a job was asked for it hasn't made yet.</summary>
    public int Left(string job, Output output) => files.Count(file => file.Value.Job == job && output.Wants(file.Key) && !output.Made.ContainsKey(file.Key));

    /// <summary>What a job has made; when it did all its work, whatever else stood here under its name is no longer made.</summary>
    public void Note(string job, Output output, bool whole)
    {
        if (whole) foreach (var path in files.Where(file => file.Value.Job == job).Select(file => file.Key).ToList()) files.Remove(path);
        foreach (var (path, (place, _)) in output.Made) files[path] = (path == Kit.Slices.Table ? Together : job, place);
    }

    /// <summary>What lies in content/ though nothing makes it.</summary>
    public IEnumerable<string> Strangers() => Directory.EnumerateFiles(Output.Content, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(Output.Content, file).Replace('\\', '/')).Where(path => !files.ContainsKey(path)).Order(StringComparer.Ordinal);

    public void Save()
    {
        foreach (var path in files.Keys.Where(path => !System.IO.File.Exists(Path.Combine(Output.Content, path))).ToList()) files.Remove(path);
        System.IO.File.WriteAllText(File, string.Concat(files.Select(file => $"{file.Key}  {file.Value.Job}  {file.Value.Place}\n")));
    }
}
