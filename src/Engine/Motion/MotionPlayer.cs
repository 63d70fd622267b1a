namespace Engine;

/// <summary>Moves the bones below its object by the states of a set.</summary>
public sealed class MotionPlayer : Component
{
    readonly Dictionary<Clip, BoundClip> bound = [];
    MotionSet? set;
    Taking? current;

    /// <summary>Gets the weight of each shape of the face that a clip moves; null for a body without a face.</summary>
    public Action<string, float>? SetShape;

    /// <summary>Tells the state whose movement has begun, also when one that repeats begins anew.</summary>
    public event Action<string>? Begun;

    public float Speed { get; set; } = 1;
    public bool Frozen { get; set; }
    public string State { get; private set; } = "";

    /// <summary>How far it is: 1 at the end of its clip, and more when it begins anew.</summary>
    public float Progress => current is { Clip.Length: > 0 and var length } ? current.Time / length : 0;

    public MotionSet? Set
    {
        get => set;
        set
        {
            if (ReferenceEquals(set, value)) return;
            set = value;
            current = null;
            State = "";
        }
    }

    /// <summary>0 when the set has no such state.</summary>
    public float Length(string state) => Set?[state]?.Length ?? 0;

    /// <summary>Plays a state from a point between 0 and 1. False when there is no such state; then all stays as it is.</summary>
    public bool Play(string state, float start = 0) => Change(state, 0, start);

    /// <summary>One movement goes over into the next, within a part of the new clip's length.</summary>
    public bool CrossFade(string state, float part = 0.1f, float start = 0) => Change(state, part * Math.Max(Length(state), 0.1f), start);

    bool Change(string state, float seconds, float start)
    {
        if (Set?[state] is not { } clip)
        {
            Log.Warning($"{Object.Name} has no movement \"{state}\" in {Set?.Name ?? "an empty set"}.");
            return false;
        }
        if (!bound.TryGetValue(clip, out var moved)) bound[clip] = moved = new(clip, Object, (shape, weight) => SetShape?.Invoke(shape, weight));
        current = new(moved, Math.Clamp(start, 0, 1) * clip.Length, seconds > 0 ? current : null, seconds);
        State = state;
        current.Pose();
        Begun?.Invoke(state);
        return true;
    }

    /// <summary>Called each frame after updates and tweens.</summary>
    internal void Step(float seconds)
    {
        if (current == null || Frozen) return;
        var round = Round;
        current.Step(seconds, Speed);
        current.Pose();
        if (Round != round) Begun?.Invoke(State);
    }

    int Round => current is { Clip: { Loop: true, Length: > 0 } clip } ? (int)MathF.Floor(current.Time / clip.Length) : 0;

    internal static float Within(Clip clip, float time) =>
        clip.Length <= 0 ? 0 : clip.Loop ? ((time % clip.Length) + clip.Length) % clip.Length : Math.Clamp(time, 0, clip.Length);

    protected override void OnEnabled() => Movements.Players.Add(this);
    protected override void OnDisabled() => Movements.Players.Remove(this);

    /// <summary>A movement that takes over from the one before it. That goes on meanwhile, also if it hadn't quite taken over itself.</summary>
    internal sealed class Taking(BoundClip moved, float time, Taking? before, float within)
    {
        float part;

        public Clip Clip => moved.Clip;
        public float Time { get; private set; } = time;

        float Weight => before == null ? 1 : Ease.InOutSine.At(part);

        public void Step(float seconds, float speed)
        {
            Time += seconds * speed;
            if (before == null) return;
            before.Step(seconds, speed);
            part += seconds / within;
            if (part >= 1) before = null;
        }

        public void Pose()
        {
            before?.Pose();
            moved.Apply(Within(Clip, Time), Weight, before);
        }

        /// <summary>What the face shows of a shape.</summary>
        public float Shape(string name)
        {
            var below = before?.Shape(name) ?? 0;
            return moved.Shape(name, Within(Clip, Time)) is { } full ? float.Lerp(below, full, Weight) : below;
        }
    }
}
