namespace Engine;

public enum SoundGroup { Music, Main }

/// <summary>Plays one clip at a time. Without a sound device everything goes on just the same, silently, so that a routine that waits
/// for the end of a sound doesn't wait for ever.</summary>
public sealed class SoundSource : Component
{
    /// <summary>Seconds in which it falls silent when it is stopped in the middle.</summary>
    const float MusicFades = 0.5f, Fades = 0.15f;

    SoundClip? clip;
    Speaker? speaker;
    object voice = new();
    double position;
    float volume = 1;

    /// <summary>How much is back of what goes on in the middle. There at once, it would click.</summary>
    float back = 1;
    bool muted;

    public SoundGroup Group = SoundGroup.Main;

    /// <summary>Music that keeps its level while all other music steps back, such as the last chords of a film.</summary>
    public bool InFront;

    public bool Loop;

    /// <summary>Somebody moves to it: when the game has stood still it goes back to where the game is.</summary>
    public bool KeepsTime;

    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (ReferenceEquals(clip, value)) return;
            Stop();
            clip = value;
        }
    }

    public float Volume { get => volume; set { volume = Math.Clamp(value, 0, 1); Adjust(); } }

    /// <summary>Runs on without being heard.</summary>
    public bool Muted { get => muted; set { muted = value; Adjust(); } }

    public bool Playing { get; private set; }

    /// <summary>Stands still and can go on.</summary>
    public bool Paused { get; private set; }

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position
    {
        get => (float)position;
        set
        {
            Silence(Fades);
            position = Math.Clamp(value, 0, clip == null ? 0 : clip.Length);
            if (Playing) BeHeard();
        }
    }

    /// <summary>Plays the clip from its start, or from where it was paused.</summary>
    public void Play()
    {
        if (clip == null || Destroyed) return;
        if (position >= clip.Length) position = 0;
        Playing = true;
        if (Paused) Rise();
        Paused = false;
        BeHeard();
    }

    /// <summary>Is heard from where the game is now: the device has lost its place.</summary>
    internal void FindPlace()
    {
        if (!Playing) return;
        Silence(Fades);
        Rise();
        BeHeard();
    }

    /// <summary>Comes back from silence, unless it only begins.</summary>
    internal void Rise()
    {
        if (Playing && position > 0) back = 0;
    }

    void BeHeard()
    {
        // Music that begins in a step that comes late would stay as late.
        var from = position + (Group == SoundGroup.Music ? Clock.Behind : 0);
        speaker ??= Sounds.Open(clip!, (float)(Loop ? from % clip!.Length : from), Loop);
        Adjust();
        speaker?.Play();
    }

    public void Pause()
    {
        if (!Playing) return;
        Silence(Fades);
        Playing = false;
        Paused = true;
    }

    /// <summary>Does nothing if the clip has ended or was stopped.</summary>
    public void Resume()
    {
        if (Paused) Play();
    }

    public void Stop()
    {
        Silence(Group == SoundGroup.Music ? MusicFades : Fades);
        Playing = false;
        Paused = false;
        position = 0;
        back = 1;
    }

    void Silence(float seconds)
    {
        if (Playing && position > 0 && position < clip!.Length && Level > 0) Sounds.Leave(new(voice, clip, speaker, position, Level, Loop, seconds));
        else speaker?.Close();
        (speaker, voice) = (null, new());
    }

    /// <summary>How much of the clip's own level is left after all that turns it down.</summary>
    internal float Level => muted ? 0 : volume * back * Sounds.LevelOf(Group) * (Group == SoundGroup.Music && !InFront ? Sounds.Aside : 1) * Sounds.Headroom;

    internal void Adjust() => speaker?.SetVolume(Level);

    internal void Step(float seconds)
    {
        if (!Playing || clip == null) return;
        Adjust();
        Sounds.Tell(new(voice, clip, position, seconds, Level, Loop));
        back = Math.Min(back + seconds / Fades, 1);
        position += seconds;
        if (position < clip.Length) return;
        if (Loop) position %= clip.Length;
        else Stop();
    }

    protected override void OnEnabled() => Sounds.Playing.Add(this);

    protected override void OnDisabled()
    {
        Sounds.Playing.Remove(this);
        Stop();
    }
}
