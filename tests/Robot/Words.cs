using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Game;

namespace Robot;

/// <summary>How large every text that a story shows would be drawn in each of the languages, in units of a screen 768 high, and what
/// the window's edges cut off.</summary>
sealed class Words
{
    const string Mark = "words\t", Edge = "edge\t";

    /// <summary>On plates below small figures a text may be smaller than elsewhere.</summary>
    const float Least = 20, LeastOnPlates = 12;

    /// <summary>How far a button's words may move between two looks and still be at its place.</summary>
    const float Hop = 12;

    sealed record Seen(string Text, float[] Sizes, float Least)
    {
        public float Scale;
    }

    static readonly VimoLanguage[] languages = Enum.GetValues<VimoLanguage>();

    readonly Dictionary<(string Place, string Text), Seen> seen = [];
    readonly (string Script, Dictionary<string, string> Texts)[] all;

    /// <summary>English texts and where their gaps are.</summary>
    readonly Dictionary<string, string> keys = [];
    readonly List<(Regex Text, string Key)> withGaps = [];
    Dictionary<Text, float> scales = [];

    /// <summary>By place in the tree: how far it reached out of the window, while it lay still.</summary>
    readonly Dictionary<string, float> cut = [];
    Dictionary<Component, Box> places = [];
    int frames;

    public Words()
    {
        all = [.. languages.Select(language =>
        {
            VimoLanguageSetting.SetLanguage(language);
            return (Text.Letters.Script, VimoLocalization.Keys.ToDictionary(key => key, key => VimoLocalization.Get(key).Trim()));
        })];
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
        foreach (var (key, text) in all[0].Texts)
            if (!text.Contains("{0}")) keys.TryAdd(text, key);
            else if (text != "{0}") withGaps.Add((new("^" + Regex.Escape(text).Replace(@"\{0}", "(.+)") + "$"), key));
        Stage.Draw += () => { if (++frames % 10 == 0) Look(); };
    }

    void Look()
    {
        var now = new Dictionary<Text, float>();
        foreach (var text in OnScreen.Canvases.SelectMany(canvas => canvas.Object.GetAll<Text>()).ToList())
        {
            if (!IsRead(text) || HitTest.PlaceOf(text.Object) == null) continue;
            // While something grows into the picture its words are smaller than they will be.
            var scale = now[text] = text.Object.WorldScale.Y * Canvas.UnitsPerMetre;
            if (scales.GetValueOrDefault(text) != scale) continue;
            var place = OnScreen.PathOf(text.Object);
            if (!seen.TryGetValue((place, text.Content), out var known)) known = seen[(place, text.Content)] = Measure(text);
            known.Scale = Math.Max(known.Scale, scale);
        }
        scales = now;
        LookAtEdges();
    }

    void LookAtEdges()
    {
        var now = new Dictionary<Component, Box>();
        foreach (var canvas in OnScreen.Canvases)
            foreach (var thing in canvas.Object.GetAll<Text>().Cast<Component>().Concat(canvas.Object.GetAll<Button>()))
            {
                if (thing.Object.Rectangle is not { } own || thing.Object.GetAbove<Mask>() != null || Scrolls(thing.Object, canvas) || thing is Text words && !IsRead(words)) continue;
                var place = now[thing] = canvas.BoundsOf(thing is Text text ? OnScreen.LettersOf(text) : own.Bounds, thing.Object);
                // Only what has come to rest: things fly in and out, buttons hop where they are. What lies outside altogether is waiting there.
                var hop = thing.Object.GetAbove<VimoUINormalButton>() != null ? Hop : 0;
                if (!places.TryGetValue(thing, out var before) || Vector2.Distance(before.Min, place.Min) > hop || Vector2.Distance(before.Max, place.Max) > hop) continue;
                var window = canvas.Object.Rectangle!.Bounds;
                var seen = window.And(place);
                var lost = Math.Max(place.Size.X - seen.Size.X, place.Size.Y - seen.Size.Y);
                if (seen.Empty || lost < 3) continue;
                var path = OnScreen.PathOf(thing.Object);
                cut[path] = Math.Max(cut.GetValueOrDefault(path), lost);
            }
        places = now;
    }

    static bool IsRead(Text text) => text.Content.Trim() != "" && OnScreen.Clearness(text) >= 0.6f;

    /// <summary>A finger moves what lies on something wider than the window, such as the town.</summary>
    static bool Scrolls(SceneObject thing, Canvas canvas) =>
        OnScreen.Above(thing).Any(each => each.Rectangle is { } rectangle && rectangle.Width > canvas.Object.Rectangle!.Width + 100);

    Seen Measure(Text text)
    {
        var (shown, script) = (text.Content, Text.Letters.Script);
        var sizes = all.Select(language =>
        {
            Text.Letters.Script = language.Script;
            text.Content = Translate(shown, language.Texts);
            return text.Overflows ? 0 : text.ActualSize;
        }).ToArray();
        (text.Content, Text.Letters.Script) = (shown, script);
        return new(shown, sizes, text.Object.GetAbove<GameFollowName>() == null ? Least : LeastOnPlates);
    }

    /// <summary>Names and numbers stay what they are. Some texts are put together from others, a line each.</summary>
    string Translate(string english, Dictionary<string, string> texts)
    {
        if (keys.TryGetValue(english.Trim(), out var key)) return texts[key];
        foreach (var (pattern, gapped) in withGaps)
            if (pattern.Match(english) is { Success: true } match) return texts[gapped].Replace("{0}", Translate(match.Groups[1].Value, texts));
        return english.Contains('\n') ? string.Join('\n', english.Split('\n').Select(line => Translate(line, texts))) : english;
    }

    /// <summary>Those that are too small.</summary>
    public void Print()
    {
        foreach (var ((place, _), text) in seen)
            for (var i = 0; i < languages.Length; i++)
                if (text.Sizes[i] * text.Scale < text.Least - 0.05f)
                    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Mark}{text.Sizes[i] * text.Scale:00.0}\t{languages[i]}\t{place}\t{Translate(text.Text, all[i].Texts).ReplaceLineEndings(" ")}"));
        foreach (var (place, lost) in cut) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Edge}{lost:000}\t{place}"));
        Console.WriteLine($"{seen.Count} texts were measured.");
    }

    /// <summary>words [STORY] [--size WIDTHxHEIGHT]: plays it, or all that aren't for developers, and lists what would be too small, the smallest
    /// first (0 has no room at all), and what the window cuts off.</summary>
    public static int Run(Options options)
    {
        var names = options.Words.Count > 0 ? [string.Join(' ', options.Words)] : Stories.ForPlayers.ToArray();
        var games = Task.WhenAll(names.Select(name => Crowd.Run(() => Play(name, options.Size)))).Result;
        var small = Of(Mark).ToList();
        var cut = Of(Edge).Reverse().DistinctBy(line => line[(line.IndexOf('\t') + 1)..]).ToList();
        foreach (var line in small) Console.WriteLine(line);
        foreach (var line in cut) Console.WriteLine($"cut\t{line}");
        Console.WriteLine($"{small.Count} texts are too small, {cut.Count} things are cut off");
        return small.Count + cut.Count == 0 && Array.TrueForAll(games, game => game.Code == 0) ? 0 : 1;

        IEnumerable<string> Of(string mark) => games.SelectMany(game => game.Text.Split('\n')).Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[mark.Length..]).Distinct().Order(StringComparer.Ordinal);
    }

    static (int Code, string Text) Play(string story, Vector2 size)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(Words).Assembly.Location, "robot", story, "--words", "--size", $"{size.X}x{size.Y}"]) { RedirectStandardOutput = true })!;
        var text = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0) Console.WriteLine($"\"{story}\" didn't reach its end.");
        return (game.ExitCode, text);
    }
}
