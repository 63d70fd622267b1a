namespace Game;

/// What is heard often has brothers and sisters: 'tap', 'tap-2', 'tap-3'. Chance chooses one of them, never the same twice running.
public static class SoundFamily
{
    static readonly Dictionary<string, (string[] Names, int Last)> families = [];

    static SoundFamily() => Stage.Emptied += families.Clear;

    public static string Next(string path) => Next(path, () => Members(path));

    /// The same for sounds that aren't called alike.
    public static string OneOf(params string[] names) => Next(string.Join(' ', names), () => names);

    static string Next(string called, Func<string[]> members)
    {
        if (!families.TryGetValue(called, out var family)) family = (members(), 0);
        var count = family.Names.Length;
        // So many places on from the last one, but not all the way round.
        var next = count == 1 ? 0 : (family.Last + Chance.Range(1, count)) % count;
        families[called] = family with { Last = next };
        return family.Names[next];
    }

    static string[] Members(string path) =>
        [path, .. Enumerable.Range(2, 8).Select(number => $"{path}-{number}").TakeWhile(Resources.Exists<SoundClip>)];
}
