namespace Game;

/// The band watches her. Her feet come down on a beat, from her first great flight on everybody claps along, and the tune turns to an
/// end of its own whose last chord falls when her arm is up. Nobody conducts a song of her own, or a film.
sealed class Conductor(ContestData contest, Component show, bool live)
{
    /// So much slower or faster she may dance for it; more would be seen.
    const float Slowest = 0.8f, Fastest = 1.25f, MostHaste = 1.2f;

    /// Seconds in the end's file before its first beat.
    const float Early = 0.05f;

    /// After the end the tune comes back from far away.
    const float Rests = 4, Far = 0.5f;

    /// Where each tune may turn to its end, after how many beats its last chord comes, and on which of how many beats people clap.
    static readonly Dictionary<string, (int Turns, int Chord, int Clap, int Of)> tunes = new()
    {
        ["dance_01"] = (3, 6, 0, 3),
        ["dance_02"] = (2, 4, 1, 2),
        ["dance_03"] = (2, 4, 1, 2),
        ["dance_04"] = (2, 8, 1, 2),
        ["dance_05"] = (2, 4, 1, 2),
    };

    readonly record struct Place(SoundSource Tune, float First, float Beat, (int Turns, int Chord, int Clap, int Of) Music)
    {
        public float Now => (Tune.Position - First) / Beat;
    }

    double chord;
    bool clapping, ending;

    /// Where the band is; null when it has nothing to play.
    Place? Band
    {
        get
        {
            if (!live || ending || contest.SceneMusic == null || contest.SceneMusic.Get<SoundSource>() is not { Playing: true, Clip: { } clip } tune) return null;
            var (first, beat) = MusicDoors.Beats($"bgm/{clip.Name}");
            return tunes.TryGetValue(clip.Name, out var music) && beat is > 0 and < 2 ? new(tune, first, beat, music) : null;
        }
    }

    /// How fast she must go on to land on a beat, when she would land in so many seconds.
    public float Pace(float seconds)
    {
        if (seconds <= 0 || Band is not { } band) return 1;
        var lands = band.Now + seconds / band.Beat;
        return Math.Clamp(seconds / Math.Max(seconds + (MathF.Round(lands) - lands) * band.Beat, 0.01f), Slowest, Fastest);
    }

    /// After her landing she makes up for what the band has taken or given: how fast, for so many seconds of a movement in so much time.
    public static float CatchUp(float toShow, float remains) => Math.Clamp(toShow / Math.Max(remains, 0.01f), 1 / MostHaste, MostHaste);

    // ------------------------------------------------------------------ clapping along

    public void ClapAlong()
    {
        if (clapping || Band == null) return;
        clapping = true;
        show.StartRoutine(Clap());
    }

    /// A few begin; soon it is the whole hall.
    IEnumerator Clap()
    {
        for (var loud = 0.35f; Band is { } band; loud = Math.Min(loud + 0.05f, 1))
        {
            var (on, of) = (band.Music.Clap, band.Music.Of);
            var next = (MathF.Floor((band.Now + 0.25f - on) / of) + 1) * of + on;
            yield return Wait.Seconds((next - band.Now) * band.Beat);
            if (Band != null) VimoAudio.PlaySound("sound_effect/clap_along", volume: loud * band.Tune.Volume);
        }
    }

    // ------------------------------------------------------------------ the end

    /// Seconds until the last chord.
    public float UntilChord => Math.Max((float)(chord - Clock.Time), 0);

    /// She has landed for the last time, and in so many seconds her arm would be up. Then the hall rises.
    public void End(float seconds)
    {
        if (!live || ending) return;
        chord = Clock.Time + seconds;
        if (Band is { } band)
        {
            var (now, turns, last) = (band.Now, band.Music.Turns, band.Music.Chord);
            var turn = Math.Max(MathF.Ceiling(now / turns), MathF.Round((now + seconds / band.Beat - last) / turns)) * turns;
            chord = Clock.Time + (turn + last - now) * band.Beat;
            Stage.After((turn - now) * band.Beat - Early, contest.SceneMusic, () => Turn(band.Tune, band.First + turn * band.Beat - Early));
        }
        ending = true;
        Stage.After(UntilChord, contest.SceneMusic, () => VimoAudio.PlaySound("sound_effect/ovation"));
    }

    /// Of a film's tune only the end, with its last chord in so many seconds.
    public static void PlayEnd(GameVideoData film, SceneObject place, float seconds)
    {
        if (film.m_CurSceneData?.m_CurDanceStageData?.Select(StageMusic.ClipOf).FirstOrDefault(clip => clip != null) is not { } clip || !tunes.TryGetValue(clip, out var music)) return;
        place.Add<SoundSource>(source =>
        {
            source.Group = SoundGroup.Music;
            source.Volume = 0.7f;
            source.Clip = Resources.Load<SoundClip>($"Sounds/ends/{clip}");
            Stage.After(seconds - Early - music.Chord * MusicDoors.Beats($"bgm/{clip}").Beat, source, source.Play);
        });
    }

    /// A call that comes a moment late begins the section a moment later.
    static void Turn(SoundSource tune, float second)
    {
        var (whole, late) = (tune.Clip!, tune.Position - second);
        if (Resources.Load<SoundClip>($"Sounds/ends/{whole.Name}") is not { } end) return;
        Tweens.Cancel(tune);
        tune.Pause();
        (tune.Clip, tune.Loop, tune.Volume) = (end, false, 1);
        tune.Position = late;
        tune.Play();
        Stage.After(end.Length + Rests, tune, () =>
        {
            (tune.Clip, tune.Loop, tune.Volume) = (whole, true, Far);
            tune.Play();
        });
    }
}
