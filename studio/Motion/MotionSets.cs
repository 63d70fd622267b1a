namespace Studio.Motion;

/// <summary>The table of named states that the game plays: one row for each state of each set.</summary>
public static class MotionSets
{
    /// <summary>Lines "SET: CLIP CLIP ..."; "a*" stands for all clips that begin so, "state=clip" for a clip under another name, and
    /// "*=Props/a_*" for all of them under the rest of their names.</summary>
    public static string Table(string text, IReadOnlyCollection<Plan> clips)
    {
        var loops = clips.ToDictionary(clip => clip.Name, clip => clip.Loop);
        foreach (var clip in clips.Where(clip => clip.Keys.Exists(key => key.On != null))) loops["Props/" + clip.Name] = false;
        loops["Props/empty"] = true;

        var rows = new List<string> { "set,state,clip,loop" };
        foreach (var line in text.Split('\n').Select(line => line.Split('#')[0].Trim()).Where(line => line != ""))
        {
            var set = line.Split(':')[0];
            foreach (var word in line[(set.Length + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var (state, name) = word.Split('=') is [var a, var b] ? (a, b) : (word, word);
                var start = name.TrimEnd('*');
                var found = name == start ? [name] : loops.Keys.Where(clip => clip.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToArray();
                if (found.Length == 0 || !loops.ContainsKey(found[0])) throw new FormatException($"{set} wants \"{name}\", which no clip is called.");
                rows.AddRange(found.Select(clip => $"{set},{(name == start ? state : state.TrimEnd('*') + clip[start.Length..])},{clip},{(loops[clip] ? 1 : 0)}"));
            }
        }
        return string.Join('\n', rows) + "\n";
    }
}
