namespace Game;

// What is heard in the hall: the tune that she has chosen, the crowd, and everything that makes a noise itself.
public sealed partial class ContestData
{
    /// <summary>The tune plays from a thing of the hall, named after its template.</summary>
    public SceneObject? SceneMusic;

    /// <summary>Whether she has chosen a song of her own, where the machine has any.</summary>
    public bool havePickedSong;
    public MusicSongInfo? pickedSongInfo;

    readonly List<SceneObject> m_SoundGoList = [];
    string m_CurMusicPath = "";
    SceneObject? m_CurMusicParent;
    float m_CurMusicTime;

    /// <summary>After her show the tune stays in the background: how loud it is there, and the seconds in which it comes.</summary>
    const float Far = 0.5f, Comes = 0.6f;

    const string NextShowBeginsLater = "next_show_begins_later_in_its_tune";

    /// <summary>Whether the tune begins at a later place in this contest's show. Null until somebody has asked.</summary>
    bool? later;

    /// <summary>Where the tune begins in each part of this contest. In her shows it begins at its start and at a later place by turns.</summary>
    internal StageMusic.Parts PartsOf(SoundClip clip) =>
        StageMusic.PartsOf(clip, later ??= gameGlobalData.recordStateModel.GetBool(NextShowBeginsLater));

    public void PlayForChoice()
    {
        if (SceneMusic == null || SceneMusic.Get<SoundSource>() is not { Clip: { } clip } tune) return;
        tune.Stop();
        tune.Position = PartsOf(clip).Choice;
        VimoAudio.PlayTargetSound(SceneMusic, loop: true);
        MusicDoors.Open(tune);
    }

    public void PlayForShow()
    {
        if (SceneMusic == null || SceneMusic.Get<SoundSource>() is not { Clip: { } clip } tune) return;
        var begins = PartsOf(clip).Show;
        gameGlobalData.recordStateModel.SetData(NextShowBeginsLater, begins == 0);
        tune.Stop();
        tune.Position = begins;
        VimoAudio.PlayTargetSound(SceneMusic, loop: true);
    }

    /// <summary>While somebody else's film plays, the tune is gone; it comes back at the same place, on the bar line before it.</summary>
    public void DestroyCurBgMusic()
    {
        if (SceneMusic == null) return;
        m_CurMusicPath = SceneMusic.Name;
        m_CurMusicParent = SceneMusic.Parent;
        // The end of a tune is a file of its own that doesn't loop. What follows it is the part for after her show.
        m_CurMusicTime = SceneMusic.Get<SoundSource>() is not { Clip: { } clip } tune ? 0 : tune.Loop ? StageMusic.BarBefore(clip.Name, tune.Position) : PartsOf(clip).After;
        VimoAudio.StopTargetSound(SceneMusic);
        SceneMusic.Destroy();
        SceneMusic = null;
    }

    public void RevertCurBgMusic()
    {
        if (m_CurMusicParent == null) return;
        SceneMusic = VimoLoad.Instantiate(m_CurMusicPath, m_CurMusicParent, VimoLoad.TransStayOption.Local);
        m_CurMusicParent = null;
        if (SceneMusic == null) return;
        SceneMusic.Name = m_CurMusicPath;
        if (SceneMusic.Get<SoundSource>() is { } source) source.Position = m_CurMusicTime;
        PlayFarAway();
    }

    public void PlayFarAway()
    {
        if (SceneMusic == null || SceneMusic.Get<SoundSource>() is not { } tune) return;
        tune.Volume = 0;
        VimoAudio.PlayTargetSound(SceneMusic, loop: true);
        FadeTune(Far, Comes);
    }

    /// <summary>Makes the tune louder or softer within so many seconds. 1 is its full volume.</summary>
    public void FadeTune(float volume, float seconds)
    {
        // The end of a tune, which doesn't loop, is always heard at its full volume.
        if (SceneMusic == null || SceneMusic.Get<SoundSource>() is not { Loop: true } tune) return;
        Tweens.Cancel(tune);
        Tweens.Value(tune, tune.Volume, volume, seconds, now => tune.Volume = now);
    }

    // ------------------------------------------------------------------ the crowd

    SceneObject? people;

    /// <summary>Hundreds of people talk. They are faded, so that nobody hears them begin or stop.</summary>
    public void Murmur(float volume, float within)
    {
        if (people == null)
        {
            if (volume == 0) return;
            people = new SceneObject("People").With<SoundSource>(source => source.Volume = 0).Enter();
            VimoAudio.PlayOnTarget(people, "sound_effect/murmur", loop: true);
        }
        var talk = people.Get<SoundSource>()!;
        Tweens.Cancel(people);
        Tweens.Value(people, talk.Volume, volume, within, now => talk.Volume = now);
    }

    /// <summary>Has people clap at one place. Without a name it is applause or clapping, without a volume loud or soft, both by chance.</summary>
    public static void PlayCheerSound(SceneObject? target, float volume = 0, string name = "")
    {
        if (!VimoAudio.IsOn || target == null) return;
        if (name == "") name = Crowd.ByChance;
        if (Resources.Load<SoundClip>(SoundFamily.Next("Sounds/" + name)) is not { } clip) return;
        var source = target.GetOrAdd<SoundSource>();
        source.Clip = clip;
        source.Volume = volume < 0.01f ? Chance.Range(0.4f, 1f) : volume;
        VimoAudio.PlayTargetSound(target);
    }

    public static void StopCheerSound(SceneObject? target)
    {
        if (VimoAudio.IsOn) VimoAudio.StopTargetSound(target);
    }

    // ------------------------------------------------------------------ noises

    /// <summary>A thing makes one sound at a time: while the target still does, another thing makes the new one.</summary>
    public void PlaySoundOnTarget(SceneObject target, string name)
    {
        if (target.Get<SoundSource>() is { Playing: true })
        {
            target = m_SoundGoList.FindLast(thing => thing != null && thing.Get<SoundSource>() is not { Playing: true }) ?? Another();
            target.Name = name;
        }
        VimoAudio.PlayOnTarget(target, name);

        SceneObject Another()
        {
            var thing = new SceneObject(name).Enter();
            m_SoundGoList.Add(thing);
            return thing;
        }
    }

    public void StopAllTargetSound()
    {
        foreach (var thing in m_SoundGoList.Where(thing => thing != null))
        {
            VimoAudio.StopOnTarget(thing);
            thing.Destroy();
        }
        m_SoundGoList.Clear();
    }
}
