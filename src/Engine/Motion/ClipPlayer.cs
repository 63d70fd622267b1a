/*
 * Plays one clip at a time: Play binds a clip to the object and rewinds it, and Movements calls
 * Step while the component is enabled. Posing happens in the setter of Time, so Play shows the
 * first pose at once. Stop leaves the last pose standing.
 */
namespace Engine;

/// <summary>Plays simple clips by name on an object and its children: camera rigs, flags, buttons.</summary>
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
    /// <summary>
    /// The time itself isn't wrapped: 2.5 in a looping clip of length 2 stays 2.5 and poses 0.5.
    /// </summary>
    public float Time { get => time; set { time = value; current?.Apply(MotionPlayer.Within(current.Clip, time)); } }

    public float Length(string? name = null) => Named(name)?.Length ?? 0;

    Clip? Named(string? name) => name == null ? Clips.FirstOrDefault() : Clips.Find(clip => clip.Name == name);

    public void Add(Clip clip) { if (!Clips.Contains(clip)) Clips.Add(clip); }

    /// <summary>Without a name it plays the first clip.</summary>
    public bool Play(string? name = null)
    {
        if (Named(name) is not { } clip) return false;
        // Bindings are kept by name, so a different clip under the same name is bound anew.
        if (!bound.TryGetValue(clip.Name, out current) || current.Clip != clip) bound[clip.Name] = current = new(clip, Object);
        Playing = true;
        // Only the clip before may have run backwards.
        Speed = Math.Abs(Speed);
        Time = 0;
        return true;
    }

    public void Stop() => Playing = false;

    internal void Step(float seconds)
    {
        if (!Playing || current == null) return;
        Time += seconds * Speed;
        // The setter has already posed the clamped end before playing stops.
        if (!current.Clip.Loop && (time >= current.Clip.Length || time < 0)) Playing = false;
    }

    protected override void OnWake() { if (PlayOnWake != null) Play(PlayOnWake); }
    protected override void OnEnabled() => Movements.Clips.Add(this);
    protected override void OnDisabled() => Movements.Clips.Remove(this);
}
