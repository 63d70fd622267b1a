namespace Game;

/// <summary>Sounds that are often heard have several versions: 'tap', 'tap-2', 'tap-3'. Chance chooses one, never the same twice running.</summary>
public static class SoundFamily
{
    static readonly Dictionary<string, (string[] Names, int Last)> families = [];

    static SoundFamily() => Stage.Emptied += families.Clear;

    public static string Next(string path)
    {
        if (!families.TryGetValue(path, out var family))
        {
            var names = Members(path);
            family = (names, Chance.Index(names.Length));
        }
        var count = family.Names.Length;
        // So many places on from the last one, but not all the way round.
        var next = count == 1 ? 0 : (family.Last + Chance.Range(1, count)) % count;
        families[path] = family with { Last = next };
        return family.Names[next];
    }

    static string said = "";

    /// <summary>Chooses among sounds that aren't named alike, and not the one heard last.</summary>
    public static string OneOf(params string[] names)
    {
        string[] others = [.. names.Where(name => name != said)];
        return said = others.Length == 0 ? names[0] : others[Chance.Index(others.Length)];
    }

    static string[] Members(string path) =>
        [path, .. Enumerable.Range(2, 8).Select(number => $"{path}-{number}").TakeWhile(Resources.Exists<SoundClip>)];
}
