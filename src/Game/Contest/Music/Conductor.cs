namespace Game;

/// <summary>The band watches her. Her feet come down on a beat, from her first great flight on everybody claps along, and the tune turns to an
/// end of its own whose last chord falls when her arm is up. Nobody conducts a song of her own, or a film.</summary>
sealed class Conductor(ContestData contest, Component show, bool live)
{
    /// <summary>How much slower or faster she may move to be in time with the band. More would be seen.</summary>
    const float Slowest = 0.8f, Fastest = 1.25f, MostHaste = 1.2f;

    /// <summary>Seconds in the end's file before its first beat.</summary>
    const float Early = 0.05f;

    /// <summary>Seconds of silence after the end, until the tune comes back softly.</summary>
    const float Rests = 4;

    /// <summary>Seconds for which the last chord is heard.</summary>
    const float DiesAway = 2;

    readonly record struct Place(SoundSource Tune, float First, float Beat, StageMusic.Tune Music)
    {
        public float Now => (Tune.Position - First) / Beat;
    }

    double chord;
    bool clapping, ending;

    /// <summary>Where the band is; null when it has nothing to play.</summary>
    Place? Band
    {
        get
        {
            if (!live || ending || contest.SceneMusic == null || contest.SceneMusic.Get<SoundSource>() is not { Playing: true, Clip: { } clip } tune) return null;
            var (first, beat) = MusicDoors.Beats($"bgm/{clip.Name}");
            return StageMusic.Of(clip.Name) is { } music && beat is > 0 and < 2 ? new(tune, first, beat, music) : null;
        }
    }

    /// <summary>How fast she must go on to land on a beat, when she would land in so many seconds.</summary>
    public float Pace(float seconds)
    {
        if (seconds <= 0 || Band is not { } band) return 1;
        var lands = band.Now + seconds / band.Beat;
        return Math.Clamp(seconds / Math.Max(seconds + (MathF.Round(lands) - lands) * band.Beat, 0.01f), Slowest, Fastest);
    }

    /// <summary>How fast she goes on after her landing, to make up for the time that the band has taken or given: `toShow` seconds of her movement
    /// in `remains` seconds.</summary>
    public static float CatchUp(float toShow, float remains) => Math.Clamp(toShow / Math.Max(remains, 0.01f), 1 / MostHaste, MostHaste);

    // ------------------------------------------------------------------ clapping along

    public void ClapAlong()
    {
        if (clapping || Band == null) return;
        clapping = true;
        show.StartRoutine(Clap());
    }

    /// <summary>A few begin; soon it is the whole hall.</summary>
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

    /// <summary>Seconds until the last chord.</summary>
    public float UntilChord => Math.Max((float)(chord - Clock.Time), 0);

    /// <summary>She has landed for the last time, and in so many seconds her arm would be up. Then the hall rises.</summary>
    public void End(float seconds)
    {
        if (!live || ending) return;
        chord = Clock.Time + seconds;
        if (Band is { } band)
        {
            var (now, turns, last) = (band.Now, band.Music.Turns, band.Music.Chord);
            band.Tune.StartRoutine(End(band, Math.Max(MathF.Ceiling(now / turns), MathF.Round((now + seconds / band.Beat - last) / turns)) * turns));
        }
        else Stage.After(seconds, show.Object, Rise);
        ending = true;
    }

    /// <summary>Waits until the tune can turn to its end, and then for the last chord. It goes by the tune itself: where pictures are slow, the
    /// game's own time is behind.</summary>
    IEnumerator End(Place band, float turn)
    {
        var (tune, from, second) = (band.Tune, band.Tune.Position, band.First + turn * band.Beat - Early);
        var round = tune.Clip!.Length;
        for (var before = 0f; Now() is var now && now < second && now >= before; before = now)
        {
            chord = Clock.Time + second - now + UntilChordOf(band);
            yield return null;
        }
        Turn(tune, late: Now() - second);
        while (tune.Playing && UntilChordOf(band) - tune.Position is > 0 and var left)
        {
            chord = Clock.Time + left;
            yield return null;
        }
        // Whoever speaks beside it, the chord rings on.
        tune.InFront = true;
        Rise();

        // A long show may land while its tune begins anew.
        float Now() => tune.Position < from ? tune.Position + round : tune.Position;

        // In the end's own file.
        static float UntilChordOf(Place band) => Early + band.Music.Chord * band.Beat;
    }

    /// <summary>Everybody calls. Her coach does so when the last chord has died away.</summary>
    void Rise()
    {
        VimoAudio.PlaySound("sound_effect/ovation");
        Stage.After(DiesAway, show.Object, () => VimoAudio.PlaySound("voice/coach_whoop"));
    }

    /// <summary>Plays only the end of a film's tune, so that its last chord falls in so many seconds.</summary>
    public static void PlayEnd(GameVideoData film, SceneObject place, float seconds)
    {
        if (film.m_CurSceneData?.m_CurDanceStageData?.Select(StageMusic.ClipOf).FirstOrDefault(clip => clip != null) is not { } clip || StageMusic.Of(clip) is not { } music) return;
        place.Add<SoundSource>(source =>
        {
            source.Group = SoundGroup.Music;
            source.InFront = true;
            source.Volume = 0.7f;
            source.Clip = Resources.Load<SoundClip>($"Sounds/ends/{clip}");
            Stage.After(seconds - Early - music.Chord * MusicDoors.Beats($"bgm/{clip}").Beat, source, source.Play);
        });
    }

    /// <summary>Goes over from the tune to its end. When that comes a moment too late, the end begins as much later in its file.</summary>
    void Turn(SoundSource tune, float late)
    {
        var whole = tune.Clip!;
        if (Resources.Load<SoundClip>($"Sounds/ends/{whole.Name}") is not { } end) return;
        Tweens.Cancel(tune);
        tune.Pause();
        (tune.Clip, tune.Loop, tune.Volume) = (end, false, 1);
        tune.Position = late;
        tune.Play();
        Stage.After(end.Length + Rests, tune, () =>
        {
            (tune.Clip, tune.Loop, tune.InFront) = (whole, true, false);
            tune.Position = contest.PartsOf(whole).After;
            contest.PlayFarAway();
        });
    }
}
