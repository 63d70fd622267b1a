namespace Engine;

/// Moves the bones below its object by the states of a set.
public sealed class MotionPlayer : Component
{
    readonly Dictionary<Clip, BoundClip> bound = [];
    MotionSet? set;
    BoundClip? current, fading;
    float time, fadingTime, fade = 1, fadeSeconds;

    /// Gets the weight of each shape of the face that a clip moves; null for a body without a face.
    public Action<string, float>? SetShape;

    /// Tells the state whose movement has begun, also when one that repeats begins anew.
    public event Action<string>? Begun;

    public float Speed { get; set; } = 1;
    public bool Frozen { get; set; }
    public string State { get; private set; } = "";

    /// How far it is: 1 at the end of its clip, and more when it begins anew.
    public float Progress => current is { Clip.Length: > 0 and var length } ? time / length : 0;

    public MotionSet? Set
    {
        get => set;
        set
        {
            if (ReferenceEquals(set, value)) return;
            set = value;
            current = null;
            fading = null;
            State = "";
        }
    }

    /// 0 when the set has no such state.
    public float Length(string state) => Set?[state]?.Length ?? 0;

    /// Plays a state from a point between 0 and 1. False when there is no such state; then all stays as it is.
    public bool Play(string state, float start = 0) => Change(state, 0, start);

    /// One movement goes over into the next, within a part of the new clip's length.
    public bool CrossFade(string state, float part = 0.1f, float start = 0) => Change(state, part * Math.Max(Length(state), 0.1f), start);

    bool Change(string state, float seconds, float start)
    {
        if (Set?[state] is not { } clip)
        {
            Log.Warning($"{Object.Name} has no movement \"{state}\" in {Set?.Name ?? "an empty set"}.");
            return false;
        }
        fading = current;
        fadingTime = time;
        fade = current == null || seconds <= 0 ? 1 : 0;
        fadeSeconds = seconds;
        if (!bound.TryGetValue(clip, out current)) bound[clip] = current = new(clip, Object, (shape, weight) => SetShape?.Invoke(shape, weight));
        State = state;
        time = Math.Clamp(start, 0, 1) * clip.Length;
        Pose();
        Begun?.Invoke(state);
        return true;
    }

    /// Called each frame after updates and tweens.
    internal void Step(float seconds)
    {
        if (current == null || Frozen) return;
        var round = Round;
        time += seconds * Speed;
        fadingTime += seconds * Speed;
        if (fade < 1) fade = Math.Min(fade + seconds / fadeSeconds, 1);
        Pose();
        if (Round != round) Begun?.Invoke(State);
    }

    int Round => current is { Clip: { Loop: true, Length: > 0 } clip } ? (int)MathF.Floor(time / clip.Length) : 0;

    void Pose()
    {
        var last = fade < 1 && fading != null ? Within(fading.Clip, fadingTime) : 0;
        if (fade < 1) fading?.Apply(last);
        current!.Apply(Within(current.Clip, time), fade < 1 ? Ease.InOutSine.At(fade) : 1, fading, last);
    }

    internal static float Within(Clip clip, float time) =>
        clip.Length <= 0 ? 0 : clip.Loop ? ((time % clip.Length) + clip.Length) % clip.Length : Math.Clamp(time, 0, clip.Length);

    protected override void OnEnabled() => Movements.Players.Add(this);
    protected override void OnDisabled() => Movements.Players.Remove(this);
}
