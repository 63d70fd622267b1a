using System.Globalization;

namespace Game;

/// <summary>Where a tune begins. Visits are short and tunes long, so each tune has several "doors", and each visit begins at the next one.</summary>
public static class MusicDoors
{
    static Dictionary<string, float[]>? doors;
    static Dictionary<string, (float First, float Beat)>? beats;
    static readonly Dictionary<string, int> visits = [];

    /// <summary>The second at which the tune begins this time; most begin at the first.</summary>
    public static float Next(string path)
    {
        doors ??= Read();
        if (!doors.TryGetValue(path, out var entries)) return 0;
        // Every day begins by another one.
        var visit = visits.GetValueOrDefault(path, DateTime.Today.DayOfYear);
        visits[path] = visit + 1;
        return entries[visit % entries.Length];
    }

    /// <summary>Lets the next visit begin at this door, or at the one after it if the last visit began here.</summary>
    public static void Lead(string tune, int door)
    {
        var path = $"Sounds/bgm/{tune}";
        visits[path] = visits.GetValueOrDefault(path) == door + 1 ? door + 1 : door;
    }

    /// <summary>Begins a tune softly, as if a door were opened. One that is there at once would startle her.</summary>
    public static void Open(SoundSource tune)
    {
        const float ajar = 0.15f, opens = 0.8f;
        Tweens.Value(tune, 1, 0, opens, shut => tune.Volume = MathF.Pow(ajar, shut)).InRealTime();
        tune.Volume = ajar;
    }

    /// <summary>The second of a tune's first beat, and how long each lasts, for whoever moves to it: "bgm/gym_easy".</summary>
    public static (float First, float Beat) Beats(string tune) =>
        (beats ??= Rows.ToDictionary(row => $"bgm/{row[0]}", row => (Number(row[2]), 60 / Number(row[1])))).GetValueOrDefault(tune);

    static Dictionary<string, float[]> Read() => Rows.Where(row => row.Length > 3).ToDictionary(row => $"Sounds/bgm/{row[0]}", row => row[3..].Select(Number).ToArray());

    static IEnumerable<string[]> Rows => (Resources.Load<TextAsset>("Sounds/doors")?.Text ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(row => row.Split(", ")).Where(row => row.Length > 2);

    /// <summary>Reads a number of seconds. One that is broken counts as 0.</summary>
    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;
}
