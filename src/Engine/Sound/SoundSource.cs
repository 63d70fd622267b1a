namespace Engine;

public enum SoundGroup { Music, Main }

/// Plays one clip at a time. Without a sound device everything goes on just the same, silently,
/// so that whoever waits for the end of a sound doesn't wait for ever.
public sealed class SoundSource : Component
{
    SoundClip? clip;
    Speaker? speaker;
    double position;
    float volume = 1;
    bool muted;

    public SoundGroup Group = SoundGroup.Main;
    public bool Loop;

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

    /// Runs on without being heard.
    public bool Muted { get => muted; set { muted = value; Adjust(); } }

    public bool Playing { get; private set; }

    /// Stands still and can go on.
    public bool Paused { get; private set; }

    /// Seconds from the start of the clip.
    public float Position
    {
        get => (float)position;
        set
        {
            position = Math.Clamp(value, 0, clip == null ? 0 : clip.Length);
            Silence();
            if (Playing) BeHeard();
        }
    }

    /// From the start, or on from where it was paused.
    public void Play()
    {
        if (clip == null || Destroyed) return;
        if (position >= clip.Length) position = 0;
        Playing = true;
        Paused = false;
        BeHeard();
    }

    void BeHeard()
    {
        speaker ??= Sounds.Open(clip!, (float)position, Loop);
        Adjust();
        speaker?.Play();
    }

    public void Pause()
    {
        if (!Playing) return;
        Playing = false;
        Paused = true;
        speaker?.Pause();
    }

    /// What is over stays over.
    public void Resume()
    {
        if (Paused) Play();
    }

    public void Stop()
    {
        Playing = false;
        Paused = false;
        position = 0;
        Silence();
    }

    void Silence()
    {
        speaker?.Close();
        speaker = null;
    }

    internal void Adjust() => speaker?.SetVolume(muted ? 0 : volume * Sounds.VolumeOf(Group));

    internal void Step(float seconds)
    {
        if (!Playing || clip == null) return;
        position += seconds;
        speaker?.Feed();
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
