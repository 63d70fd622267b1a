using System.Text.RegularExpressions;

namespace Studio.Sound;

public sealed record Note(double Beat, double Length, int Pitch, int Accent = 0);

/// <summary>A piece of music, read from a .tune file.
/// <code>
///     tempo 108                       beats a minute
///     beats 4                         beats a bar
///     swing 57                        where the second quaver falls, in percent of the beat
///     band  flute -20  guitar -24     who stands louder or quieter than usual
///     play  A A2 B                    the sections in their order
///     doors A B                       sections with which a visit may begin; without them it is always the first
///
///     [A]                             a section
///     chords  G | Em7 D | % | D7      % repeats the bar
///     lead    flute                   who carries the tune
///     flute   G5:1.5 B:.5 A:1' r |    note, octave, length in beats; octave and length hold until changed;
///                                     ' short, > accented, ~ tied to the next; later lines of one player go on
///     nylon   = x.xx.xx.              a pattern, see Pattern
///     oboe    under flute             sings along below the flute, fitting the chords; 'with flute +12' doubles it
///     flute   silent
///     force   -6                      everybody plays softer
///
///     [A2 like A]                     the same, but for the lines that follow</code></summary>
public sealed partial class Score
{
    public string Name { get; }
    public double Tempo { get; private set; } = 120;
    public int BeatsPerBar { get; private set; } = 4;
    public double Swing { get; private set; } = 0.5;
    public double Beats { get; private set; }
    public double Seconds => Beats * 60 / Tempo;

    public Dictionary<string, double> Levels { get; } = [];
    public Dictionary<string, List<Note>> Parts { get; } = [];
    public List<(double Beat, Chord Chord)> Chords { get; } = [];

    /// <summary>Who carries the tune, and its notes.</summary>
    public List<(string Player, Note Note)> Tune { get; } = [];

    public List<(double From, double Till, string Player)> Leads { get; } = [];

    /// <summary>What stands in the score note by note; the rest comes from patterns.</summary>
    public HashSet<(string Player, Note Note)> Written { get; } = [];

    /// <summary>Where each section begins.</summary>
    public List<(string Section, double Beat)> Form { get; } = [];

    /// <summary>Sections with which a visit may begin.</summary>
    public HashSet<string> Doors { get; } = [];

    static readonly string[] Words = ["chords", "force", "lead"];

    sealed record Section(List<string> Order, Dictionary<string, string> Lines);

    public Score(string name, string text)
    {
        Name = name;
        var sections = new Dictionary<string, Section>();
        string[] play = [];
        Section? section = null;
        HashSet<string> fresh = [];
        foreach (var raw in text.Split('\n'))
        {
            var line = raw.Split("//")[0].Trim();
            if (line == "") continue;
            if (line[0] == '[')
            {
                var words = line.Trim('[', ']').Split(" like ");
                section = words.Length == 1 ? new([], []) : new([.. sections[words[1]].Order], new(sections[words[1]].Lines));
                sections.Add(words[0], section);
                fresh = [];
                continue;
            }
            var (who, what) = line.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries) is [var a, var b]
                ? (a, b.Trim()) : throw new FormatException($"{name}: '{line}' says nothing.");
            if (section != null)
            {
                if (!Words.Contains(who)) Player.Called(who);
                if (!section.Order.Contains(who)) section.Order.Add(who);
                section.Lines[who] = fresh.Add(who) ? what : $"{section.Lines[who]} {what}";
            }
            else if (who == "tempo") Tempo = double.Parse(what);
            else if (who == "beats") BeatsPerBar = int.Parse(what);
            else if (who == "swing") Swing = double.Parse(what) / 100;
            else if (who == "doors") Doors.UnionWith(what.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
            else if (who == "play") play = what.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            else if (who == "band")
                foreach (var pair in what.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Chunk(2)) Levels[pair[0]] = double.Parse(pair[1]);
            else throw new FormatException($"{name}: nobody knows '{who}' here.");
        }
        for (var i = 0; i < play.Length; i++)
            try
            {
                var after = sections[play[(i + 1) % play.Length]].Lines["chords"].Split(' ')[0];
                Write(play[i], sections[play[i]], Chord.Parse(after));
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException)
            {
                throw new FormatException($"{name}, section {play[i]}: {fault.Message}", fault);
            }
        foreach (var notes in Parts.Values) notes.Sort((a, b) => a.Beat.CompareTo(b.Beat));
    }

    void Write(string name, Section section, Chord after)
    {
        var start = Beats;
        Form.Add((name, start));
        var bars = Bars(section.Lines["chords"]);
        var chords = new List<(double Beat, Chord Chord)>();
        var before = "";
        for (var bar = 0; bar < bars.Count; bar++)
        {
            var names = bars[bar] == "%" ? before : bars[bar];
            before = names;
            var words = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < words.Length; i++)
                if (words[i] != ".")
                    chords.Add((start + (bar + (double)i / words.Length) * BeatsPerBar, Chord.Parse(words[i])));
        }
        Chords.AddRange(chords);
        Beats = start + bars.Count * BeatsPerBar;
        chords.Add((Beats, after));

        var force = section.Lines.TryGetValue("force", out var given) ? int.Parse(given) : 0;
        var written = new Dictionary<string, List<Note>>();
        foreach (var who in section.Order.Where(who => !Words.Contains(who)))
        {
            var line = section.Lines[who];
            if (line == "silent") continue;
            try
            {
                var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                written[who] = words[0] switch
                {
                    "=" => Pattern.Play(Player.Called(who), words[1..], chords, start, bars.Count, BeatsPerBar),
                    "with" => [.. written[words[1]].Select(note => note with { Pitch = note.Pitch + int.Parse(words[2]) })],
                    "under" => [.. written[words[1]].Select(note => note with { Pitch = Under(note, chords) })],
                    _ => Melody(line, start, bars.Count),
                };
            }
            catch (FormatException fault)
            {
                throw new FormatException($"{who}: {fault.Message}", fault);
            }
            if (!Parts.TryGetValue(who, out var part)) Parts[who] = part = [];
            written[who] = [.. written[who].Select(note => note with { Accent = note.Accent + force })];
            part.AddRange(written[who]);
            if (line[0] != '=') Written.UnionWith(written[who].Select(note => (who, note)));
        }
        if (section.Lines.GetValueOrDefault("lead") is not { } lead) return;
        Leads.Add((start, Beats, lead));
        Tune.AddRange(written[lead].Select(note => (lead, note)));
    }

    static List<string> Bars(string line) => [.. line.Split('|').Select(bar => bar.Trim()).Where(bar => bar != "")];

    [GeneratedRegex(@"^(?<name>r|[A-G][#b]?)(?<octave>\d)?(:(?<length>[\d./]+))?(?<marks>['>~]*)$")]
    private static partial Regex Word();

    List<Note> Melody(string line, double start, int length)
    {
        var notes = new List<Note>();
        var bars = Bars(line);
        if (bars.Count != length) throw new FormatException($"{bars.Count} bars where the chords have {length}.");
        int octave = 4;
        double beats = 1;
        var tied = false;
        for (var bar = 0; bar < bars.Count; bar++)
        {
            double at = start + bar * BeatsPerBar, end = at + BeatsPerBar;
            foreach (var text in bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var word = Word().Match(text);
                if (!word.Success) throw new FormatException($"'{text}' in bar {bar + 1} is no note.");
                if (word.Groups["octave"].Success) octave = int.Parse(word.Groups["octave"].Value);
                if (word.Groups["length"].Success) beats = Fraction(word.Groups["length"].Value);
                var name = word.Groups["name"].Value;
                var marks = word.Groups["marks"].Value;
                if (name != "r")
                {
                    var pitch = (octave + 1) * 12 + Chord.PitchClass(name);
                    if (tied && notes[^1].Pitch == pitch) notes[^1] = notes[^1] with { Length = notes[^1].Length + beats };
                    else notes.Add(new(at, marks.Contains('\'') ? beats * 0.5 : beats, pitch, marks.Contains('>') ? 14 : 0));
                }
                tied = marks.Contains('~');
                at += beats;
            }
            if (Math.Abs(at - end) > 0.001) throw new FormatException($"bar {bar + 1} has {at - end + BeatsPerBar:0.##} beats, not {BeatsPerBar}: {bars[bar]}");
        }
        return notes;
    }

    static double Fraction(string text) =>
        text.Split('/') is [var over, var under] ? double.Parse(over) / double.Parse(under) : double.Parse(text);

    /// <summary>A third or a sixth below, whichever the chord has.</summary>
    static int Under(Note note, List<(double Beat, Chord Chord)> chords)
    {
        var chord = chords.Last(c => c.Beat <= note.Beat + 0.01).Chord;
        return Enumerable.Range(3, 6).Select(down => note.Pitch - down).First(chord.Has);
    }
}
