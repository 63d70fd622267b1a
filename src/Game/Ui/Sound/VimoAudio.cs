using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The game's sounds by number.</summary>
public enum VimoAudioID
{
    None,
    /** <summary>The same tap as Button_Click_01.</summary> */          Button_Normal,
    /** <summary>A finger taps; the sound of every button.</summary> */ Button_Click_01,
    /** <summary>A switch turns.</summary> */                           Button_Click_02,
    /** <summary>Something is chosen, put on or stamped.</summary> */   Button_Click_03,
    /** <summary>Something arrives at its place.</summary> */           Button_Click_04,
    /** <summary>A coin pops up.</summary> */                           Button_Click_05,
    /** <summary>Something flies off.</summary> */                      Button_Click_06,
    /** <summary>A coin or star is caught, a lock opens.</summary> */   Button_Click_07,
    /** <summary>A page turns.</summary> */                             Button_Click_08,
    /** <summary>One more is counted.</summary> */                      Button_Click_09,
    /** <summary>A counter runs; to be played as a loop.</summary> */   Button_Click_10,
    /** <summary>A drawer slides.</summary> */                          Button_Click_11,
    /** <summary>Something pops in, one after the other.</summary> */   Button_Click_12,
    /** <summary>Something is closed: not now.</summary> */             Button_Click_13,
    /** <summary>Magic dust.</summary> */                               Button_Click_14,
    /** <summary>A new look, or a treatment has worked.</summary> */    Button_Click_15,
    /** <summary>The way on is open, or a popup comes.</summary> */     Button_Click_16,
    /** <summary>Something fits, or is unrolled.</summary> */           Button_Click_17,
    /** <summary>Something swings round.</summary> */                   Button_Click_18,
    /** <summary>A picture is ready.</summary> */                       Button_Click_19,
    /** <summary>Three, two, one.</summary> */                          Button_Click_20,
    /** <summary>A tap on the beat in the gym.</summary> */             Button_Click_21,
    /** <summary>Something is taken off her hand.</summary> */          Nail_01 = 100,
    /** <summary>Something new shines on her hand.</summary> */         Nail_02,
    Bgm_Activities = 1000, Bgm_Map, Bgm_Dance01, Bgm_Dance02, Bgm_Dance03, Bgm_Dance04, Bgm_Dance05,
    /** <summary>A present opens, a bonus place is filled.</summary> */ Update_711 = 2001,
    /** <summary>A present comes out and flies.</summary> */            Update_117,
    /** <summary>A lock springs open.</summary> */                      Update_115,
}

/// <summary>The table that knows the game's sounds by their numbers.</summary>
public interface IVimoAudioData
{
    /// <summary>One of the sound's names; empty when it has none.</summary>
    string GetAudioName(VimoAudioID id);
}

/// <summary>A table of sounds; one with several names takes them by turns, as chance will have it.</summary>
public abstract class VimoAudioBaseData : IVimoAudioData
{
    readonly Dictionary<VimoAudioID, string[]> names = [];

    protected VimoAudioBaseData() => InitAudioDatas();

    protected abstract void InitAudioDatas();
    protected void AddAudioData(VimoAudioID id, params string[] soundNames) => names.Add(id, soundNames);
    public string GetAudioName(VimoAudioID id) => names.TryGetValue(id, out var found) ? found[Chance.Range(0, found.Length)] : "";
}

/// <summary>Plays sounds for scenes and buttons. Silent before the game has started.</summary>
public static class VimoAudio
{
    // Objects that have a sound source of their own. The table doesn't hold them, for one object would keep its whole scene in memory.
    static readonly ConditionalWeakTable<SceneObject, SoundSource> targets = [];

    static VimoAudio() => Stage.Emptied += targets.Clear;

    static SoundManager? Manager => VimoRoot.Context?.Find<SoundManager>();

    static string Name(VimoAudioID id) => VimoRoot.Context?.Find<IVimoAudioData>()?.GetAudioName(id) ?? "";

    // ------------------------------------------------------------------ the switch

    /// <summary>Whether sound is on. Off means that both layers are muted, by whomever.</summary>
    public static bool IsOn
    {
        get => Manager is not { } manager || !manager.IsLayerMuted(SoundLayer.Main) || !manager.IsLayerMuted(SoundLayer.Music);
        set { if (value != IsOn) MuteAll(!value); }
    }

    public static void SetSoundSwitch(bool isOn) => IsOn = isOn;

    public static bool GetLayerEnable(SoundLayer layer) => Manager?.IsLayerMuted(layer) != true;

    public static void SetLayerEnable(SoundLayer layer, bool isOn)
    {
        if (isOn) Manager?.UnMuteSoundLayer(layer);
        else Manager?.MuteSoundLayer(layer);
    }

    public static void MuteAll(bool mute)
    {
        if (mute) Manager?.MuteAllLayers();
        else Manager?.UnMuteAllLayers();
    }

    // ------------------------------------------------------------------ effects and music

    public static void PlaySound(VimoAudioID id, bool loop = false, float volume = 1) => PlaySound(Name(id), loop, volume);
    public static void PlaySound(string name, bool loop = false, float volume = 1) { if (name != "") Manager?.PlaySound([name], SoundLayer.Main, loop, volume); }
    public static void StopSound(VimoAudioID id) => StopSound(Name(id));
    public static void StopSound(string name) => Manager?.StopSound([name], SoundLayer.Main);
    public static void StopSound() => Manager?.StopSoundLayer(SoundLayer.Main);
    public static void PauseSound(bool pause) => Pause(SoundLayer.Main, pause);

    /// <summary>Plays a tune in the place of the one before.</summary>
    public static void PlayBgMusic(VimoAudioID id) => PlayBgMusic(Name(id));

    /// <summary>Plays a tune in the place of the one before. It begins softly, unless a great moment wants all of it at once.</summary>
    public static void PlayBgMusic(string name, bool softly = true)
    {
        StopBgMusic();
        if (name != "") Manager?.PlaySound([name], SoundLayer.Music, true, softly: softly);
    }

    /// <summary>Lowers the music while something greater is heard, until `owner` is gone.</summary>
    public static void LowerMusic(SceneObject owner) => Manager?.LowerMusic(owner);

    public static void StopBgMusic() => Manager?.StopSoundLayer(SoundLayer.Music);
    public static void PauseBgMusic(bool pause) => Pause(SoundLayer.Music, pause);

    static void Pause(SoundLayer layer, bool pause)
    {
        if (pause) Manager?.PauseSoundLayer(layer);
        else Manager?.UnPauseSoundLayer(layer);
    }

    public static void StopAll()
    {
        StopBgMusic();
        StopSound();
        StopOnAllTargets();
    }

    public static void PauseAll(bool pause)
    {
        PauseBgMusic(pause);
        PauseSound(pause);
        PauseOnAllTargets(pause);
    }

    // ------------------------------------------------------------------ things that make a sound themselves

    public static void PlayOnTarget(SceneObject? target, VimoAudioID id, bool loop = false) => PlayOnTarget(target, Name(id), loop);

    /// <summary>Plays a sound from its beginning, in the place of the object's sound before.</summary>
    public static void PlayOnTarget(SceneObject? target, string name, bool loop = false)
    {
        if (target == null || name == "" || Resources.Load<SoundClip>(SoundFamily.Next($"Sounds/{name}")) is not { } clip) return;
        var source = target.GetOrAdd<SoundSource>();
        source.Stop();
        source.Clip = clip;
        PlayTargetSound(target, loop);
    }

    public static void PlayTargetSound(SceneObject? target, bool loop = false)
    {
        if (target == null || target.Get<SoundSource>() is not { } source) return;
        source.Loop = loop;
        source.Play();
        targets.AddOrUpdate(target, source);
    }

    public static void StopOnTarget(SceneObject? target)
    {
        if (target == null) return;
        if (target.Get<SoundSource>() is { } source) source.Clip = null;
        targets.Remove(target);
    }

    public static void StopTargetSound(SceneObject? target)
    {
        if (target == null) return;
        target.Get<SoundSource>()?.Stop();
        targets.Remove(target);
    }

    public static void PauseOnTarget(SceneObject? target, bool pause)
    {
        if (target == null || target.Get<SoundSource>() is not { } source) return;
        if (pause) source.Pause();
        else source.Resume();
    }

    public static void MuteOnTarget(SceneObject? target, bool mute)
    {
        if (target != null && target.Get<SoundSource>() is { } source) source.Muted = mute;
    }

    public static void StopOnAllTargets()
    {
        foreach (var (target, _) in targets.ToArray()) StopOnTarget(target);
        targets.Clear();
    }

    public static void PauseOnAllTargets(bool pause) { foreach (var (target, _) in targets) PauseOnTarget(target, pause); }
    public static void MuteOnAllTargets(bool mute) { foreach (var (target, _) in targets) MuteOnTarget(target, mute); }
}

/// <summary>Silences the game while the publisher wants that, and ends the silence.</summary>
public sealed class VimoAudioMuteCommand(bool mute, SoundManager manager) : GameCommand
{
    public override void Execute() => manager.Hush(mute);
}
