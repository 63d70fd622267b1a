namespace Game;

/// What is heard often has brothers and sisters: 'tap', 'tap-2', 'tap-3'. They take turns, never the same twice running.
public static class SoundFamily
{
    static readonly Dictionary<string, (string[] Names, int Last)> families = [];

    static SoundFamily() => Stage.Emptied += families.Clear;

    public static string Next(string path)
    {
        if (!families.TryGetValue(path, out var family)) family = (Members(path), 0);
        var next = (family.Last + 1) % family.Names.Length;
        families[path] = family with { Last = next };
        return family.Names[next];
    }

    static string[] Members(string path) =>
        [path, .. Enumerable.Range(2, 8).Select(number => $"{path}-{number}").TakeWhile(Resources.Exists<SoundClip>)];
}
