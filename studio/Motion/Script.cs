using System.Globalization;
using Studio.People;

namespace Studio.Motion;

/// <summary>Something other than the floor that carries her: how high its top is and, for beam and bars, where its middle runs
/// from side to side. Hands close round a bar.</summary>
public sealed record Support(string Name, float Height, float? Line, bool IsBar);

/// <summary>One moment of a clip: a pose, where and how she is turned, and what carries her from here on.</summary>
public sealed class Key
{
    public float Time;
    public required string PoseName;
    public required float[] Pose;

    /// <summary>L R the feet, l r the hands, b the body, c a chair; empty in the air.</summary>
    public string Carried = "";

    /// <summary>What limbs take hold of from now on; nothing for the floor.</summary>
    public Support? On;

    /// <summary>Metres flown, or slid on the body, since the key before.</summary>
    public float? Way;
    /// <summary>How far to the right the limbs stand that begin to stand now.</summary>
    public float? Spot;
    public bool Balanced, Pivots, Stretches, Highlight, Meets;
}

/// <summary>A clip as written: its keys with their times set, and where she has to end.</summary>
public sealed class Plan
{
    public required string Name;

    /// <summary>The file in which the clip is written.</summary>
    public string File = "";
    public float Length;
    public bool Loop;
    public List<Key> Keys = [];

    /// <summary>The beam, when she is on it.</summary>
    public Support? Beam => Keys.Find(key => key.On is { IsBar: false, Line: not null })?.On;

    /// <summary>Where the hips end next to where they began, and how far she is turned then, to the left.</summary>
    public Vector2? End;
    public float? EndTurn;

    /// <summary>Where the hips begin next to the place where the clip is put.</summary>
    public Vector2 Start;

    /// <summary>Seconds before and after what is kept: for clips that take over in full run.</summary>
    public float Before, After;

    /// <summary>How high the ground lies above the place where the clip is put, and the seat above the ground.</summary>
    public float Ground, Seat = .34f;

    /// <summary>How much larger than the girl the body is that moves: the coach is grown up.</summary>
    public float Size = 1;

    /// <summary>For close work: no swaying, no blinking.</summary>
    public bool Still;

    /// <summary>All joy: her smile outlasts the leap, and it is in her eyes.</summary>
    public bool Glad;

    /// <summary>How many times as slowly as written its moves are played, because nothing else could fill the time.</summary>
    public float Slowed = 1;
    public Vector3? Eyes;
    public string Shots = "";
}

/// <summary>Reads poses, moves (a few keys with a name) and clips (moves and keys in a row). README.md beside this file has the notation.</summary>
public sealed class Script
{
    public readonly Poses Poses = new();
    public readonly List<Plan> Clips = [];
    readonly Dictionary<string, List<string>> moves = [];
    readonly Dictionary<string, Support> supports = [];

    public static Script ReadAll(string folder)
    {
        var script = new Script();
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)) script.ReadLines(File.ReadLines(file), file);
        script.Finish();
        return script;
    }

    public static Script Read(string text)
    {
        var script = new Script();
        script.ReadLines(text.Split('\n'), "");
        script.Finish();
        return script;
    }

    readonly List<(string File, string Head, List<string> Lines)> written = [];

    void ReadLines(IEnumerable<string> lines, string file)
    {
        List<string>? block = null;
        foreach (var raw in lines)
        {
            var line = raw.Split('#')[0].TrimEnd();
            if (line.Trim() == "") continue;
            if (line.StartsWith("support ")) { AddSupport(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)); block = null; }
            else if (line.StartsWith("pose ")) { Poses.Add(line); block = null; }
            else if (line.StartsWith("move ")) moves[line[5..].Trim()] = block = [];
            else if (line.StartsWith("clip ")) written.Add((file, line[5..].Trim(), block = []));
            else (block ?? throw new FormatException($"\"{line}\" belongs to nothing.")).Add(line.Trim());
        }
    }

    /// <summary>"support NAME HEIGHT [LINE] [bar]"</summary>
    void AddSupport(string[] words) =>
        supports[words[1]] = new(words[1], Number(words[2]), words.Length > 3 ? Number(words[3]) : null, words.Length > 4);

    void Finish()
    {
        foreach (var (file, head, lines) in written)
        {
            try { Clips.Add(Arrange(file, head, lines)); }
            catch (FormatException fault) { throw new FormatException($"{head}: {fault.Message}", fault); }
        }
    }

    /// <summary>How she is turned and what carries her, while a clip is read key by key. Somersaults count from the last full one, turns from
    /// where she was turned when the move began.</summary>
    struct State
    {
        public float Somersault, Spin, Heading;
        public string Carried;
        public Support? On;
    }

    Plan Arrange(string file, string head, List<string> lines)
    {
        var words = head.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var plan = new Plan { Name = words[0], File = file, Length = Number(words[1]) };
        var hit = -1f;
        foreach (var (word, value) in words.Skip(2).Select(word => word.Split('=')).Select(pair => (pair[0], pair.Length > 1 ? pair[1] : "")))
            switch (word)
            {
                case "loop": plan.Loop = true; break;
                case "hit": hit = Number(value); break;
                case "to": plan.End = new(Number(value.Split(',')[0]), Number(value.Split(',')[1])); break;
                case "at": plan.Start = new(Number(value.Split(',')[0]), Number(value.Split(',')[1])); break;
                case "turn": plan.EndTurn = Number(value); break;
                case "before": plan.Before = Number(value); break;
                case "after": plan.After = Number(value); break;
                case "seat": plan.Seat = Number(value); break;
                case "grown": plan.Size = Adult.Grown(Skeleton.Place("Bip001 Pelvis")).Y / Skeleton.Place("Bip001 Pelvis").Y; break;
                case "still": plan.Still = true; break;
                case "glad": plan.Glad = true; break;
                case "ground": plan.Ground = Number(value); break;
                case "eyes": var at = value.Split(',').Select(Number).ToArray(); plan.Eyes = new(at[0], at[1], at[2]); break;
                case "shots": plan.Shots = value; break;
                default: throw new FormatException($"\"{word}\" is unknown.");
            }

        var state = new State { Carried = "LR" };
        var lone = new List<string>();
        void Flush() { if (lone.Count > 0) { AddKeys(plan, lone, false, ref state); lone.Clear(); } }
        foreach (var line in lines)
        {
            if (char.IsDigit(line[0]) || line[0] == '.') { lone.Add(line); continue; }
            Flush();
            var call = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var mirrored = call[0].EndsWith('~');
            if (!moves.TryGetValue(call[0].TrimEnd('~'), out var keys)) throw new FormatException($"there is no move \"{call[0]}\".");
            var times = call.Length > 1 && call[1][0] == 'x' ? (int)Number(call[1][1..]) : 1;
            for (var i = 0; i < times; i++) AddKeys(plan, keys, mirrored, ref state);
        }
        Flush();
        if (plan.Glad)
            foreach (var (key, next) in plan.Keys.Zip(plan.Keys.Skip(1)))
                if (key.Carried == "" || next.Carried == "") key.Pose[Channel.Smile] = 1;
        SetTimes(plan, hit);
        TurnInTheAir(plan.Keys);
        return plan;
    }

    void AddKeys(Plan plan, List<string> lines, bool mirrored, ref State state)
    {
        var full = MathF.Round(state.Somersault / 360) * 360;
        var begun = state.Somersault;
        var (spin, heading) = (state.Spin, state.Heading);
        var sign = mirrored ? -1 : 1;
        foreach (var line in lines)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var name = mirrored ? words[1].EndsWith('~') ? words[1][..^1] : words[1] + "~" : words[1];
            var key = new Key { Time = Number(words[0]), PoseName = name, Pose = Poses[name] };
            float? somersault = null;
            foreach (var word in words.Skip(2))
                switch (word)
                {
                    case "bal": key.Balanced = true; break;
                    case "piv": key.Pivots = true; break;
                    case "<>": key.Stretches = true; break;
                    case "!": key.Highlight = true; break;
                    case "|": key.Meets = true; break;
                    case ['@', .. var by]: state.Carried = by == "-" ? "" : mirrored ? Swapped(by) : by; break;
                    case ['o', 'n', ':', .. var support]: state.On = support == "floor" ? null : supports.GetValueOrDefault(support) ?? throw new FormatException($"there is no \"{support}\" to hold on to."); break;
                    case ['s', .. var angle]: somersault = full + Number(angle); break;
                    case ['r', .. var angle]: somersault = begun + Number(angle); break;
                    case ['t', .. var angle]: state.Spin = spin + sign * Number(angle); break;
                    case ['h', .. var angle]: state.Heading = heading + sign * Number(angle); break;
                    case ['d', .. var metres]: key.Way = Number(metres); break;
                    case ['x', .. var metres]: key.Spot = Number(metres); break;
                    default: throw new FormatException($"\"{word}\" in \"{line}\" is unknown.");
                }
            // In the air she turns as fast as her pose allows, unless it is written.
            var free = somersault == null && state.Carried == "" && plan.Keys.Count > 0 && plan.Keys[^1].Carried == "";
            if (!free) state.Somersault = somersault ?? MathF.Round(state.Somersault / 360) * 360;
            key.Pose[Channel.Somersault] = free ? float.NaN : state.Somersault;
            key.Pose[Channel.Spin] = state.Spin;
            key.Pose[Channel.Heading] = state.Heading;
            key.Carried = state.Carried;
            key.On = state.On;
            plan.Keys.Add(key);
        }
    }

    static string Swapped(string by) => string.Concat(by.Select(c => c switch { 'L' => 'R', 'R' => 'L', 'l' => 'r', 'r' => 'l', _ => c }));

    /// <summary>Which keys belong to a true flight: it takes as long as it is written, whatever else has to wait, because the time says how high
    /// she gets.</summary>
    static bool[] Flown(List<Key> keys)
    {
        var flown = new bool[keys.Count];
        for (int k = 1, end; k < keys.Count; k = end)
        {
            for (end = k; end < keys.Count && keys[end - 1].Carried == ""; end++) { }
            if (keys[k..end].Sum(key => key.Time) >= .3f) Array.Fill(flown, true, k, end - k);
            end = Math.Max(end, k + 1);
        }
        return flown;
    }

    /// <summary>Puts the highlight on its second and the last key on the end: pauses marked for it give way, else all is stretched alike.</summary>
    static void SetTimes(Plan plan, float hit)
    {
        var fixedTimes = new List<(int Key, float Time)>();
        if (plan.Before > 0) fixedTimes.Add((plan.Keys.FindIndex(key => key.Meets), plan.Before));
        if (hit >= 0) fixedTimes.Add((plan.Keys.FindIndex(key => key.Highlight), plan.Before + hit));
        if (plan.After > 0) fixedTimes.Add((plan.Keys.FindLastIndex(key => key.Meets), plan.Before + plan.Length));
        if (fixedTimes.Any(one => one.Key < 0)) throw new FormatException("a highlight or a meeting is wanted, but no key has \"!\" or \"|\".");
        fixedTimes.Add((plan.Keys.Count - 1, plan.Before + plan.Length + plan.After));
        var (from, done) = (0, 0f);
        var flown = plan.Before > 0 || plan.After > 0 ? new bool[plan.Keys.Count] : Flown(plan.Keys);
        foreach (var (key, at) in fixedTimes)
        {
            if (key < from) continue;
            plan.Slowed = MathF.Max(plan.Slowed, Stretch(plan.Keys[from..(key + 1)], flown.AsSpan(from), at - done));
            (from, done) = (key + 1, at);
        }
        var time = -plan.Before;
        foreach (var key in plan.Keys) key.Time = time += key.Time;
    }

    /// <summary>Spreads somersaults over the time in the air: a tuck turns faster than a stretched body, the more the nearer her weight lies to
    /// its middle.</summary>
    static void TurnInTheAir(List<Key> keys)
    {
        for (var i = 1; i < keys.Count; i++)
        {
            if (!float.IsNaN(keys[i].Pose[Channel.Somersault])) continue;
            int from = i - 1, to = i;
            while (float.IsNaN(keys[to].Pose[Channel.Somersault])) to++;
            float Share(int k) => (keys[k].Time - keys[k - 1].Time) * (1 / Body.Spread(keys[k].Pose) + 1 / Body.Spread(keys[k - 1].Pose));
            float start = keys[from].Pose[Channel.Somersault], way = keys[to].Pose[Channel.Somersault] - start;
            var whole = Enumerable.Range(from + 1, to - from).Sum(Share);
            for (float done = 0; i < to; i++) keys[i].Pose[Channel.Somersault] = start + way * (done += Share(i)) / whole;
        }
    }

    /// <summary>Answers how many times as long all but the pauses take.</summary>
    static float Stretch(List<Key> keys, ReadOnlySpan<bool> flown, float wanted)
    {
        var elastic = keys.Where(key => key.Stretches).Sum(key => key.Time);
        var rest = keys.Sum(key => key.Time) - elastic;
        if (elastic > 0 && wanted - rest >= elastic * .4f)
        {
            foreach (var key in keys.Where(key => key.Stretches)) key.Time *= (wanted - rest) / elastic;
            return 1;
        }
        var air = 0f;
        for (var k = 0; k < keys.Count; k++) if (flown[k]) air += keys[k].Time;
        var ground = rest + elastic - air;
        if (wanted - air < ground * .6f)
        {
            (air, ground) = (0, rest + elastic);
            flown = new bool[keys.Count];
        }
        var slower = (wanted - air) / ground;
        for (var k = 0; k < keys.Count; k++) if (!flown[k]) keys[k].Time *= slower;
        return slower;
    }

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number.");
}
