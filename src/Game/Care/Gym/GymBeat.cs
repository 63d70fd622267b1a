namespace Game;

/// <summary>The tune that she trains to. Prompts never wait for it: it is moved so that a beat falls together with the first of them,
/// and the others follow two beats apart.</summary>
public sealed class GymBeat : GameView
{
    const float Volume = 1, Low = 0.27f, BeatsInBar = 4;

    /// <summary>Without this, sound would be heard one step before the picture that belongs to it is seen. Where sound comes late by itself, the
    /// tune begins further on.</summary>
    const float Ahead = 1f / Clock.FramesPerSecond;

    /// <summary>A sound that is nearer to the beat than this isn't moved: one can't hear the difference.</summary>
    const float Close = 0.025f;

    static readonly string[] tunes = ["bgm/gym_easy", "bgm/gym_medium", "bgm/gym_hard"];

    SoundSource tune = null!;
    float first;

    [Inject] GymData gymData { get; set; } = null!;

    public float Beat => gymData.delayTime / 2;

    protected override void OnWake()
    {
        base.OnWake();
        tune = Object.GetOrAdd<SoundSource>();
        tune.Group = SoundGroup.Music;
        tune.KeepsTime = true;
    }

    /// <summary>Called as a prompt comes: moves the tune so that a beat falls on this moment.</summary>
    public void Strike()
    {
        if (!tune.Playing) Begin();
        else
        {
            // From silence with a bar, in the middle of the tune with the next best beat.
            var step = tune.Volume < 0.05f ? Beat * BeatsInBar : Beat;
            var at = tune.Position - first;
            var wanted = MathF.Round(at / step) * step;
            if (MathF.Abs(at - wanted) > Close) tune.Position = first + wanted;
        }
        To(Volume, 0.15f);
    }

    void Begin()
    {
        var name = tunes[Math.Max((int)gymData.gymCrtGrade, 0)];
        first = MusicDoors.Beats(name).First - Ahead + Sounds.Late;
        VimoAudio.StopBgMusic();
        tune.Volume = Volume;
        VimoAudio.PlayOnTarget(Object, name, loop: true);
        tune.Position = first;
    }

    /// <summary>Plays the tune softly while her friends cheer.</summary>
    public void Lower() => To(Low, 0.3f);

    /// <summary>Silences the tune at once, so that a plop can be heard.</summary>
    public void Hush() => To(0, 0.05f);

    public void End()
    {
        To(0, 0.8f);
        Stage.After(0.9f, this, () => VimoAudio.StopTargetSound(Object));
    }

    void To(float goal, float seconds)
    {
        Tweens.Cancel(this);
        Tweens.Value(this, tune.Volume, goal, seconds, now => tune.Volume = now);
    }
}
