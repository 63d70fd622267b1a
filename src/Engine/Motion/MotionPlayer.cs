namespace Engine;

/// The named states that a body can be in, each a clip: what the game's code plays by name.
public sealed class MotionSet : EngineObject
{
    readonly Dictionary<string, Clip> states = [];
    readonly Dictionary<string, Clip?> replaced = [];

    public MotionSet(IEnumerable<(string State, Clip Clip)> states)
    {
        foreach (var (state, clip) in states) this.states.TryAdd(state, clip);
    }

    public Clip? this[string state] => states.GetValueOrDefault(state);

    /// A state whose clip the game chooses while it runs.
    public void Replace(string state, Clip clip)
    {
        replaced.TryAdd(state, this[state]);
        states[state] = clip;
    }

    /// The clip that each state came with, and what the game chose in its place.
    public IEnumerable<(Clip? Original, Clip? Chosen)> Pairs =>
        states.Select(state => replaced.TryGetValue(state.Key, out var original) ? (original, state.Value) : (state.Value, (Clip?)null));

    public MotionSet Copy() => new(states.Select(pair => (pair.Key, pair.Value))) { Name = Name };

    /// From the studio's table, lines "set,state,clip,loop". Null when it has no such set.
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

/// Moves the bones below its object by the states of a set.
public sealed class MotionPlayer : Component
{
    readonly Dictionary<Clip, BoundClip> bound = [];
    MotionSet? set;
    BoundClip? current, fading;
    float time, fadingTime, fade = 1, fadeSeconds;

    /// Where shapes of the face go; none without a face.
    public Action<string, float>? SetShape;

    public float Speed { get; set; } = 1;
    public bool Frozen { get; set; }
    public string State { get; private set; } = "";

    public MotionSet? Set
    {
        get => set;
        set
        {
            if (ReferenceEquals(set, value)) return;
            set = value;
            (current, fading, State) = (null, null, "");
        }
    }

    /// 0 when the set has no such state.
    public float Length(string state) => Set?[state]?.Length ?? 0;

    /// From a point between 0 and 1. False when there is no such state; then all stays as it is.
    public bool Play(string state, float start = 0) => Change(state, 0, start);

    /// The time to change over is a part of the new clip's length, as long as it needs nothing else.
    public bool CrossFade(string state, float part = 0.1f, float start = 0) => Change(state, part * Math.Max(Length(state), 0.1f), start);

    bool Change(string state, float seconds, float start)
    {
        if (Set?[state] is not { } clip)
        {
            Log.Warning($"{Object.Name} has no movement \"{state}\" in {Set?.Name ?? "an empty set"}.");
            return false;
        }
        (fading, fadingTime) = (current, time);
        (fade, fadeSeconds) = (current == null || seconds <= 0 ? 1 : 0, seconds);
        if (!bound.TryGetValue(clip, out current)) bound[clip] = current = new(clip, Object, (shape, weight) => SetShape?.Invoke(shape, weight));
        State = state;
        time = Math.Clamp(start, 0, 1) * clip.Length;
        Pose();
        return true;
    }

    /// Called each frame after updates and tweens.
    internal void Step(float seconds)
    {
        if (current == null || Frozen) return;
        time += seconds * Speed;
        fadingTime += seconds * Speed;
        if (fade < 1) fade = Math.Min(fade + seconds / fadeSeconds, 1);
        Pose();
    }

    void Pose()
    {
        if (fade < 1 && fading != null) fading.Apply(Within(fading.Clip, fadingTime));
        current!.Apply(Within(current.Clip, time), fade < 1 ? Ease.InOutSine.At(fade) : 1);
    }

    internal static float Within(Clip clip, float time) =>
        clip.Length <= 0 ? 0 : clip.Loop ? ((time % clip.Length) + clip.Length) % clip.Length : Math.Clamp(time, 0, clip.Length);

    protected override void OnEnabled() => Movements.Players.Add(this);
    protected override void OnDisabled() => Movements.Players.Remove(this);
}

/// Plays simple clips by name on an object and its children: camera rigs, flags, buttons.
public sealed class ClipPlayer : Component
{
    readonly Dictionary<string, BoundClip> bound = [];
    BoundClip? current;
    float time;

    public List<Clip> Clips = [];
    public string? PlayOnWake;
    public float Speed { get; set; } = 1;
    public bool Playing { get; private set; }
    public string Current => current?.Clip.Name ?? "";
    public float Time { get => time; set { time = value; current?.Apply(MotionPlayer.Within(current.Clip, time)); } }

    public float Length(string? name = null) => Named(name)?.Length ?? 0;

    Clip? Named(string? name) => name == null ? Clips.FirstOrDefault() : Clips.Find(clip => clip.Name == name);

    public void Add(Clip clip) { if (!Clips.Contains(clip)) Clips.Add(clip); }

    /// The first clip without a name.
    public bool Play(string? name = null)
    {
        if (Named(name) is not { } clip) return false;
        if (!bound.TryGetValue(clip.Name, out current) || current.Clip != clip) bound[clip.Name] = current = new(clip, Object);
        Playing = true;
        Time = Speed < 0 ? clip.Length : 0;
        return true;
    }

    public void Stop() => Playing = false;

    internal void Step(float seconds)
    {
        if (!Playing || current == null) return;
        Time += seconds * Speed;
        if (!current.Clip.Loop && (time >= current.Clip.Length || time < 0)) Playing = false;
    }

    protected override void OnWake() { if (PlayOnWake != null) Play(PlayOnWake); }
    protected override void OnEnabled() => Movements.Clips.Add(this);
    protected override void OnDisabled() => Movements.Clips.Remove(this);
}

/// Moves everything that plays a clip, once a frame.
static class Movements
{
    public static readonly List<MotionPlayer> Players = [];
    public static readonly List<ClipPlayer> Clips = [];

    static Movements()
    {
        Stage.PoseAnimations += Step;
        Stage.Emptied += () => { Players.Clear(); Clips.Clear(); };
    }

    static void Step()
    {
        for (var i = 0; i < Players.Count; i++) Players[i].Step(Clock.Delta);
        for (var i = 0; i < Clips.Count; i++) Clips[i].Step(Clock.Delta);
    }
}
