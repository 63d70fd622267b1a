namespace Studio.Motion;

/// The table of named states that the game plays: one row for each state of each set.
static class MotionSets
{
    public static string Table(string text, IReadOnlyCollection<Plan> clips)
    {
        var rows = new List<string> { "set,state,clip,loop" };
        foreach (var line in text.Split('\n').Select(line => line.Split('#')[0].Trim()).Where(line => line != ""))
        {
            var (set, wanted) = (line.Split(':')[0], line.Split(':')[1]);
            foreach (var word in wanted.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var (state, name) = word.Split('=') is [var a, var b] ? (a, b) : (word, word);
                var found = clips.Where(clip => name.EndsWith('*') ? clip.Name.StartsWith(name[..^1]) : clip.Name == name).OrderBy(clip => clip.Name, StringComparer.Ordinal).ToList();
                if (found.Count == 0) throw new FormatException($"{set} wants \"{name}\", which no clip is called.");
                rows.AddRange(found.Select(clip => $"{set},{(found.Count > 1 || name.EndsWith('*') ? clip.Name : state)},{clip.Name},{(clip.Loop ? 1 : 0)}"));
            }
        }
        return string.Join('\n', rows) + "\n";
    }
}
