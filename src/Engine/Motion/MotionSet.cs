namespace Engine;

/// <summary>The named states that a body can be in, each a clip: what the game's code plays by name.</summary>
public sealed class MotionSet : EngineObject
{
    readonly Dictionary<string, Clip> states = [];
    readonly Dictionary<string, Clip?> replaced = [];

    public MotionSet(IEnumerable<(string State, Clip Clip)> states)
    {
        foreach (var (state, clip) in states) this.states.TryAdd(state, clip);
    }

    public Clip? this[string state] => states.GetValueOrDefault(state);

    /// <summary>A state whose clip the game chooses while it runs.</summary>
    public void Replace(string state, Clip clip)
    {
        replaced.TryAdd(state, this[state]);
        states[state] = clip;
    }

    /// <summary>The clip that each state came with, and what the game chose in its place.</summary>
    public IEnumerable<(Clip? Original, Clip? Chosen)> Pairs =>
        states.Select(state => replaced.TryGetValue(state.Key, out var original) ? (original, state.Value) : (state.Value, (Clip?)null));

    public MotionSet Copy() => new(states.Select(pair => (pair.Key, pair.Value))) { Name = Name };

    /// <summary>Reads a set from the studio's table, lines "set,state,clip,loop". Null when it has no such set.</summary>
    internal static MotionSet? FromTable(string name)
    {
        if (Resources.Load<TextAsset>("Motion/sets") is not { } table) return null;
        var states = new List<(string, Clip)>();
        foreach (var line in table.Text.Split('\n'))
            if (line.Trim().Split(',') is [var set, var state, var clip, ..] && set.Equals(name, StringComparison.OrdinalIgnoreCase)
                && Resources.Load<Clip>("Motion/" + clip) is { } found) states.Add((state, found));
        return states.Count == 0 ? null : new(states) { Name = name };
    }
}
