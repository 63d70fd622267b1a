/*
 * Turns score files into Ogg files, and writes beside them a table of entry points. Make performs
 * the wanted tunes in parallel, and for each one Row gathers the tempo, the first beat and the
 * doors, which Door moves to quiet moments. Names and Text present the single gym score as three
 * tunes of different tempo. MakeEnds does the same work for the endings, without a table.
 */
using System.Collections.Concurrent;
using System.Text;
using System.Threading.Tasks;

namespace Studio.Sound;

/// <summary>The pieces of the game. Their scores lie in Tunes/, one file a piece.</summary>
public static class Music
{
    /// <summary>One score at three paces: a circle closes in 36, 32 or 31 steps of the game, which are two beats.</summary>
    static readonly Dictionary<string, double> Paces = new() { ["gym_easy"] = 3600 / 36.0, ["gym_medium"] = 3600 / 32.0, ["gym_hard"] = 3600 / 31.0 };

    /// <summary>
    /// The gym score itself gives way to its three paces. The ordinal order also fixes the order of
    /// rows in the table.
    /// </summary>
    public static IEnumerable<string> Names => Directory.GetFiles(Folder, "*.tune").Select(file => Path.GetFileNameWithoutExtension(file)!)
        .Where(name => name != "gym").Concat(Paces.Keys).Order(StringComparer.Ordinal);

    static string Folder => Path.Combine(Output.Home, "studio", "Sound", "Tunes");

    public static Score Read(string name) => new(name, Text(name));

    /// <summary>
    /// The pace takes effect only if the gym score holds the line "tempo 100" exactly so, between
    /// two line feeds; gym_medium makes it 112.5. Without that line all three paces would yield the
    /// same text.
    /// </summary>
    internal static string Text(string name) => Paces.TryGetValue(name, out var pace)
        ? Text("gym").Replace("\ntempo 100\n", $"\ntempo {pace}\n")
        : File.ReadAllText(FileOf(name));

    static string FileOf(string name) => Path.Combine(Folder, (Paces.ContainsKey(name) ? "gym" : name) + ".tune");

    [Makes("sound/credits")]
    static void MakeCredits(Output to) => to.Text("Sounds/credits.txt", """
        Music, effects and voices were written for this game.

        Their instruments come from the sound font Fluid R3, used under the MIT licence:

        Copyright (c) 2000-2002, 2008 Frank Wen

        Permission is hereby granted, free of charge, to any person
        obtaining a copy of this software and associated documentation
        files (the "Software"), to deal in the Software without
        restriction, including without limitation the rights to use,
        copy, modify, merge, publish, distribute, sublicense, and/or sell
        copies of the Software, and to permit persons to whom the
        Software is furnished to do so, subject to the following
        conditions:

        The above copyright notice and this permission notice shall be
        included in all copies or substantial portions of the Software.

        THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND,
        EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES
        OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND
        NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT
        HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY,
        WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING
        FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR
        OTHER DEALINGS IN THE SOFTWARE.

        """);

    /// <summary>Beside the tunes lies a table of where a visit may enter them.</summary>
    [Makes("sound/music", OneByOne = true)]
    static void Make(Output to)
    {
        const string doors = "Sounds/doors";
        var table = Path.Combine(Output.Content, doors + ".txt");
        // Starts from the rows already on disk, keyed by the name before the first comma, so that
        // making a single tune keeps the rows of the others.
        var rows = new ConcurrentDictionary<string, string>((File.Exists(table) ? File.ReadLines(table).Skip(1) : []).Select(row => KeyValuePair.Create(row.Split(',')[0], row)));
        string[] wanted = [.. Names.Where(name => to.Wants("Sounds/bgm/" + name, doors))];
        if (wanted.Length == 0) return;
        Parallel.ForEach(wanted, name =>
        {
            // The row needs the performed wave, so it travels in front of the Ogg bytes: whatever
            // Tools.Once hands back holds both.
            var made = Tools.Once(name, Text(name), () =>
            {
                var score = Read(name);
                var (wave, first) = Band.Perform(score);
                return [.. Encoding.UTF8.GetBytes(Row(score, wave, first)), (byte)'\n', .. Tools.Vorbis(wave, quality: 5)];
            });
            // The first line feed ends the row; later bytes of the same value belong to the sound.
            var end = Array.IndexOf(made, (byte)'\n');
            rows[name] = Encoding.UTF8.GetString(made, 0, end);
            to.From(Output.Place(FileOf(name), "")).Bytes($"Sounds/bgm/{name}.ogg", made[(end + 1)..]);
        });
        // Written in the order of Names, not in that of finishing; a row whose tune has gone drops
        // out here.
        to.Text(doors + ".txt", "tune, beats a minute, first beat, doors (seconds)\n" + string.Concat(Names.Where(rows.ContainsKey).Select(name => rows[name] + "\n")));
    }

    /// <summary>How the tunes of a show end, in the file of the same name.</summary>
    [Makes("sound/ends", OneByOne = true)]
    static void MakeEnds(Output to) => Parallel.ForEach(Directory.GetFiles(Path.Combine(Folder, "Ends"), "*.tune"), file =>
    {
        // The prefix keeps an ending apart from the tune of the same name, in the output path and
        // in the name given to Tools.Once.
        var name = "ends/" + Path.GetFileNameWithoutExtension(file);
        if (!to.Wants("Sounds/" + name)) return;
        var text = File.ReadAllText(file);
        to.From(Output.Place(file, "")).Bytes($"Sounds/{name}.ogg", Tools.Once(name, text, () => Tools.Vorbis(Band.Ending(new(name, text)), quality: 5)));
    });

    /// <summary>
    /// The name must come first, as Make reads it back as the key. A part's beat becomes samples
    /// counted from the first beat: beat 16 at tempo 100 lies 9.6 s after it.
    /// </summary>
    static string Row(Score score, Wave wave, int first) => string.Join(", ", new[] { score.Name, $"{score.Tempo:0.###}", $"{(double)first / Wave.Rate:0.000}" }
        .Concat(score.Form.Where(part => score.Doors.Contains(part.Section)).Select(part => $"{Door(wave, first + (int)(part.Beat * 60 / score.Tempo * Wave.Rate)):0.000}")));

    /// <summary>The quietest moment shortly before the beat: whoever comes in there hears no click.</summary>
    public static double Door(Wave wave, int beat)
    {
        const int window = Wave.Rate / 500;
        double Power(int middle) => Enumerable.Range(middle - window / 2, window).Sum(i =>
        {
            // Near the start the window reaches back past sample 0 and takes up the end of the
            // wave, as in a loop.
            var at = (i + wave.Length) % wave.Length;
            return (double)wave.Left[at] * wave.Left[at] + (double)wave.Right[at] * wave.Right[at];
        });
        // Tries each millisecond from 8 to 55 before the beat, and on a tie keeps the one nearest
        // to it. Places before the start are dropped; if none is left, as for beat 0, the door is
        // at 0.
        var quietest = Enumerable.Range(8, 48).Select(early => beat - early * Wave.Rate / 1000).Where(at => at >= 0).DefaultIfEmpty(0).MinBy(Power);
        return (double)quietest / Wave.Rate;
    }
}
