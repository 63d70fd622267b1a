using System.Globalization;

namespace Game;

/// A visit is short and a tune is long: each visit enters it by the next door, so that she hears all of it.
public static class MusicDoors
{
    static Dictionary<string, float[]>? doors;
    static Dictionary<string, (float First, float Beat)>? beats;
    static readonly Dictionary<string, int> visits = [];

    /// The second at which the tune begins this time; most begin at the first.
    public static float Next(string path)
    {
        doors ??= Read();
        if (!doors.TryGetValue(path, out var entries)) return 0;
        // Every day begins by another one.
        var visit = visits.GetValueOrDefault(path, DateTime.Today.DayOfYear);
        visits[path] = visit + 1;
        return entries[visit % entries.Length];
    }

    /// The second of a tune's first beat, and how long each lasts, for whoever moves to it: "bgm/gym_easy".
    public static (float First, float Beat) Beats(string tune) =>
        (beats ??= Rows.ToDictionary(row => $"bgm/{row[0]}", row => (Number(row[2]), 60 / Number(row[1])))).GetValueOrDefault(tune);

    static Dictionary<string, float[]> Read() => Rows.Where(row => row.Length > 3).ToDictionary(row => $"Sounds/bgm/{row[0]}", row => row[3..].Select(Number).ToArray());

    static IEnumerable<string[]> Rows => (Resources.Load<TextAsset>("Sounds/doors")?.Text ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(row => row.Split(", ")).Where(row => row.Length > 2);

    /// A broken one is the beginning.
    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;
}
