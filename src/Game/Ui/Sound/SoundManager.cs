namespace Game;

/// <summary>Music, and everything else. The names are part of what is remembered.</summary>
public enum SoundLayer { Music, Main }

/// <summary>The names of the sounds that buttons of the framework make.</summary>
public sealed class SoundMapping
{
    public static SoundMapping Map { get; } = new();

    public IReadOnlyList<string> GeneralButtonClick { get; } = ["general_button"];
}

/// <summary>Plays sounds by their names on two layers. What the player has muted stays muted when she comes back.</summary>
public sealed class SoundManager
{
    static readonly SoundLayer[] layers = [SoundLayer.Music, SoundLayer.Main];

    /// <summary>Music is quieter than the sounds that answer a finger.</summary>
    const float MusicVolume = 0.6f;

    readonly bool[] muted = new bool[2], paused = new bool[2];
    bool hushed;
    SoundManagerPlayer player = null!;

    [Inject] SoundManagerReadySignal soundManagerReadySignal { get; set; } = null!;

    [PostConstruct]
    public void Init()
    {
        foreach (var layer in layers) muted[(int)layer] = QVPlayerPrefs.GetValue(KeyOf(layer), false);
        Adjust();
        var home = Scenes.Find(nameof(SoundManagerPlayer)) ?? new SceneObject(nameof(SoundManagerPlayer)).Enter();
        home.KeepAcrossScenes();
        player = home.GetOrAdd<SoundManagerPlayer>();
        soundManagerReadySignal.Dispatch();
    }

    static string KeyOf(SoundLayer layer) => $"soundMute/{layer}";
    static string GetSoundClipPathForEventType(string name) => name == "" ? "" : $"Sounds/{name}";

    /// <summary>Chooses one of the sound's files by chance.</summary>
    static string GetSoundClipPathForEventType(IReadOnlyList<string> names) => names.Count == 0 ? "" : GetSoundClipPathForEventType(names[Chance.Range(0, names.Count)]);

    // ------------------------------------------------------------------ sounds

    /// <summary>Plays one of the sounds, chosen by chance.</summary>
    public void PlaySound(IReadOnlyList<string> soundList, SoundLayer layer, bool isLooping = false, float volume = 1, bool softly = false) =>
        player.Play(GetSoundClipPathForEventType(soundList), layer, isLooping, paused[(int)layer], volume, softly);

    /// <summary>Repeats one of the sounds for so many seconds. Asked for again before the end, it only gets a new end.</summary>
    public void PlayTimedSound(IReadOnlyList<string> soundList, SoundLayer layer, float timeToPlay) => player.PlayFor(GetSoundClipPathForEventType(soundList), layer, timeToPlay, paused[(int)layer]);

    /// <summary>Stops all sounds of the list.</summary>
    public void StopSound(IReadOnlyList<string> soundList, SoundLayer layer)
    {
        foreach (var name in soundList) player.Stop(GetSoundClipPathForEventType(name), layer);
    }

    public bool IsClipPlaying(string clipName, SoundLayer layer) => player.IsPlaying(clipName, layer);

    /// <summary>Keeps the music low for as long as the owner exists.</summary>
    public void LowerMusic(SceneObject owner) => player.LowerMusic(owner);

    // ------------------------------------------------------------------ layers

    /// <summary>Makes a layer silent, while its sounds go on unheard.</summary>
    public void MuteSoundLayer(SoundLayer layer) => Mute(layer, true);
    public void UnMuteSoundLayer(SoundLayer layer) => Mute(layer, false);
    public bool IsLayerMuted(SoundLayer layer) => muted[(int)layer];

    public void MuteAllLayers() => Array.ForEach(layers, MuteSoundLayer);
    public void UnMuteAllLayers() => Array.ForEach(layers, UnMuteSoundLayer);

    void Mute(SoundLayer layer, bool on)
    {
        muted[(int)layer] = on;
        Adjust();
        QVPlayerPrefs.SetValue(KeyOf(layer), on);
        QVPlayerPrefs.Save();
    }

    /// <summary>Silence for a while, whatever the player has chosen. Nothing of it is remembered.</summary>
    public void Hush(bool on)
    {
        hushed = on;
        Adjust();
    }

    // Whole groups fall silent, and with them the sounds that things in the scene make themselves.
    void Adjust()
    {
        foreach (var layer in layers) Sounds.SetVolume((SoundGroup)layer, hushed || muted[(int)layer] ? 0 : layer == SoundLayer.Music ? MusicVolume : 1);
    }

    /// <summary>Lets a layer's sounds stand still, also those that are asked for meanwhile.</summary>
    public void PauseSoundLayer(SoundLayer layer) => Pause(layer, true);
    public void UnPauseSoundLayer(SoundLayer layer) => Pause(layer, false);
    public void PauseAllLayers() => Array.ForEach(layers, PauseSoundLayer);
    public void UnPauseAllLayers() => Array.ForEach(layers, UnPauseSoundLayer);

    void Pause(SoundLayer layer, bool on)
    {
        paused[(int)layer] = on;
        player.Pause(layer, on);
    }

    public void StopSoundLayer(SoundLayer layer) => player.StopAllSoundsOnLayer(layer);
}

/// <summary>Keeps the sources, one for each sound that is to be heard at the same time, and uses them again.</summary>
public sealed class SoundManagerPlayer : Component
{
    sealed class SoundManagerClip(SoundSource source)
    {
        public readonly SoundSource Source = source;
        public string Path = "";

        /// <summary>When a sound that is played for a while has to stop.</summary>
        public float? Until;

        int began;

        public void Begin()
        {
            began = Clock.Frame;
            Source.Play();
        }

        public bool BeginsNow(string path, bool loop) => began == Clock.Frame && Path == path && Source.Loop == loop && Source.Playing;

        public bool Busy => Source.Playing || Source.Paused;

        public void Stop()
        {
            Source.Stop();
            Until = null;
        }
    }

    /// <summary>How much of the music is left beside a reward, or beside somebody who speaks. It makes way at once and comes back slowly, and
    /// not before it is clear that no answer follows: else it would swell after each sentence.</summary>
    const float Lowered = 0.4f, SecondsToLower = 0.15f, SecondsToReturn = 1.2f, AwaitsAnswer = 0.7f;

    readonly List<SoundManagerClip>[] layers = [[], []];
    readonly List<SceneObject> louder = [];
    float lowered;
    double quietUntil;

    public void LowerMusic(SceneObject owner) => louder.Add(owner);

    /// <summary>Of each clip that was heard, by its name, whether it is somebody's voice.</summary>
    static readonly Dictionary<string, bool> spoken = [];

    static bool IsVoice(SoundClip clip) =>
        spoken.TryGetValue(clip.Name, out var voice) ? voice : spoken[clip.Name] = Resources.Exists<SoundClip>($"Sounds/voice/{clip.Name}");

    public void Play(string path, SoundLayer layer, bool loop, bool paused, float volume, bool softly)
    {
        if (Start(path, layer, loop, paused, volume) is { } voice && softly) MusicDoors.Open(voice.Source);
    }

    public void PlayFor(string path, SoundLayer layer, float seconds, bool paused)
    {
        var voice = layers.SelectMany(each => each).FirstOrDefault(voice => voice.Until != null && voice.Path == path) ?? Start(path, layer, true, paused);
        if (voice != null) voice.Until = Clock.Time + seconds;
    }

    SoundManagerClip? Start(string path, SoundLayer layer, bool loop, bool paused, float volume = 1)
    {
        var voices = layers[(int)layer];
        // Three locks that spring open together aren't three times as loud.
        if (voices.Find(voice => voice.BeginsNow(path, loop)) is { } same) return same;
        if (path == "" || Resources.Load<SoundClip>(SoundFamily.Next(path)) is not { } clip) return null;
        var voice = FindFreeAudioSource(layer, path);
        voice.Stop();
        Tweens.Cancel(voice.Source);
        voice.Path = path;
        voice.Source.Clip = clip;
        voice.Source.Loop = loop;
        voice.Source.Volume = volume;
        if (layer == SoundLayer.Music) voice.Source.Position = MusicDoors.Next(path);
        voice.Begin();
        if (paused) voice.Source.Pause();
        return voice;
    }

    /// <summary>A sound that comes too fast after itself begins again instead of sounding twice.</summary>
    SoundManagerClip FindFreeAudioSource(SoundLayer layer, string path)
    {
        var voices = layers[(int)layer];
        if ((voices.Find(static voice => !voice.Busy) ?? voices.Find(voice => voice.Path == path)) is { } free) return free;
        voices.Add(new(Object.Add<SoundSource>(source => source.Group = (SoundGroup)layer)));
        return voices[^1];
    }

    public bool IsPlaying(string path, SoundLayer layer) => layers[(int)layer].Exists(voice => voice.Path == path && voice.Source.Playing);

    public void Stop(string path, SoundLayer layer)
    {
        foreach (var voice in layers[(int)layer])
            if (voice.Path == path) voice.Stop();
    }

    public void StopAllSoundsOnLayer(SoundLayer layer)
    {
        foreach (var voice in layers[(int)layer]) voice.Stop();
    }

    public void Pause(SoundLayer layer, bool on)
    {
        foreach (var voice in layers[(int)layer])
            if (on) voice.Source.Pause();
            else voice.Source.Resume();
    }

    protected override void OnUpdate()
    {
        louder.RemoveAll(static owner => owner == null);
        if (Sounds.IsHeard(IsVoice)) quietUntil = Clock.RealTime + AwaitsAnswer;
        var makesWay = louder.Count > 0 || Clock.RealTime < quietUntil;
        if (lowered != (makesWay ? 1 : 0))
        {
            lowered = Math.Clamp(lowered + Clock.RealDelta / (makesWay ? SecondsToLower : -SecondsToReturn), 0, 1);
            Sounds.StepBack(MathF.Pow(Lowered, lowered));
        }
        foreach (var voices in layers)
            for (var i = 0; i < voices.Count; i++)
                if (voices[i].Until < Clock.Time) voices[i].Stop();
    }
}
