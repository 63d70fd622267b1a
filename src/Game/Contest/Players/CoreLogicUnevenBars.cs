using Game.Places;
using static Game.ContestVideDefine;

namespace Game;

/// <summary>Shows a routine on the uneven bars. They creak under her, the air rushes when she flies, and chalk comes off her hands.</summary>
public sealed class CoreLogicUnevenBars : ConnectedRoutine<UnevenBarsVXAnimationData>
{
    const float CountDown = 3;

    static readonly string[]
        creaks  = ["bar_squeak_big", "bar_squeak_small-01", "bar_squeak_small-02", "bar_squeak_small-03", "bar_squeak_small"],
        flights = ["jump_between_bar_woosh-01", "jump_between_bar_woosh-02", "jump_between_bar_woosh"],
        cheers  = ["tada_1", "tada_2"];

    /// <summary>What is heard when she jumps down, and when: 0 is the beginning of the clip, 1 its end.</summary>
    static readonly (float Time, string[] Sounds)[] down = [(0.05f, ["final_jump_woosh"]), (0.33f, ["land"]), (0.7f, cheers)];

    SceneObject PoseEffect = null!, m_UnevenHighEffect = null!, m_UnevenLowEffect = null!;
    ContestEffect? m_UnevenHandEffect;
    Routine? watcher;
    float m_LastProgress;
    string? tune;

    protected override string Movements => "unevenBar_animator";
    protected override View View => View.Bars;

    public override void Lanch(CoreParamEntity param)
    {
        base.Lanch(param);
        tune = param.Tune;
        Gymnast.m_OnPlayAnimation = OnRolePlayAnimation;
        PoseEffect = VimoLoad.InstantiateOrCreate("prop/UnevenBarPoseEffect", m_StageParent);
        m_UnevenHandEffect = PoseEffect.Find("Uneven_Hand")!.Get<ContestEffect>();
        m_UnevenHighEffect = PoseEffect.Find("Uneven_High")!;
        m_UnevenLowEffect = PoseEffect.Find("Uneven_Lower")!;
        StartRoutine(Noises.Follow(m_CurRole, m_ContestData, Object, what => what is not (Noises.Leap or Noises.Salto or Noises.Drop or Noises.Creak)));
    }

    public override IEnumerator PlayBefore()
    {
        ComeOut();
        var intro = m_ContestData.GetUnevenBarsAnimationData(UnevenBarAnimType.In);
        Film(intro);
        Gymnast.Play(intro);
        var seconds = Gymnast.GetAnimatinClipLength(intro) - CountDown;
        var late = LeaveOut(seconds, CountDown);
        HallScreen.WaitForHerFace(this, m_StageParent, late);
        var comesIn = GoesOn.After(seconds - late);
        yield return comesIn;
        if (comesIn.Tapped) GoToLast(CountDown);

        m_ContestData.PlaySoundOnTarget(Object, Crowd.Handclap);
        if (m_PlayDanceUIControl != null) StartRoutine(m_PlayDanceUIControl.ShowCountDown());
        m_ContestData.videoParamsDict[ANIMTION_LANDING] = Chance.Happens(0.5f);
        yield return Wait.Seconds(CountDown);
    }

    protected override List<UnevenBarsVXAnimationData> Connect(IReadOnlyList<GameSkillsData> moves)
    {
        var landing = Decided(ANIMTION_LANDING);
        var pieces = BarsMoves.Through(UnevenBarAnimType.None, [UnevenBarAnimType.Start, .. moves.Select(move => move.UnevenBarAnimType)]);
        return moves is [.., var last] ? [.. pieces, .. BarsMoves.Down(last.UnevenBarAnimType, landing)] : pieces;
    }

    // ------------------------------------------------------------------ what is heard and seen of the bars

    void OnRolePlayAnimation(VXAnimationData movement)
    {
        if (movement is not UnevenBarsVXAnimationData piece) return;
        StopWatching();
        watcher = StartRoutine(Watch(piece));
    }

    void StopWatching()
    {
        watcher?.Stop();
        watcher = null;
        m_LastProgress = 0;
    }

    IEnumerator Watch(UnevenBarsVXAnimationData piece)
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (Gymnast.Player.State == piece.AnimName) Accompany(piece, Math.Min(Gymnast.Player.Progress, 1));
        }
    }

    /// <summary>Plays the sound or scatters the chalk that is due at this moment of a piece, one at a time.</summary>
    void Accompany(UnevenBarsVXAnimationData piece, float now)
    {
        if (piece.AnimName is "unevenbar_end_fall01" or "unevenbar_end_fall02")
            foreach (var (time, sounds) in down)
                if (Passes(time, now))
                {
                    Sound(sounds);
                    return;
                }
        if (PassesAny(piece.PropSoundNormalizeds, now)) Sound(creaks);
        else if (PassesAny(piece.ChangeSoundNormalizeds, now)) Sound(flights);
        else
            foreach (var (time, side) in piece.PlayPowderEffectNormalizeds)
                if (Passes(time, now))
                {
                    Scatter(side > 0 ? m_UnevenHighEffect : m_UnevenLowEffect);
                    return;
                }
        if (piece.AnimName == "unevenbar_in") ChalkHands(piece, now);
    }

    /// <summary>She claps her hands before she begins.</summary>
    void ChalkHands(UnevenBarsVXAnimationData piece, float now)
    {
        if (m_UnevenHandEffect is not { Destroyed: false } hands) return;
        hands.Object.Active = true;
        if (hands.Follower == null) hands.Follower = m_CurRole.Object;
        foreach (var time in Noises.Of(piece.AnimName, Noises.Clap))
            if (Passes(time / piece.AnimTime, now))
            {
                Scatter(hands.Object);
                return;
            }
    }

    bool PassesAny(List<float> times, float now)
    {
        foreach (var time in times)
            if (Passes(time, now)) return true;
        return false;
    }

    /// <summary>True once, when the clip comes to that time. Whatever was heard or seen last lies before it.</summary>
    bool Passes(float time, float now)
    {
        if (m_LastProgress >= time || time > now) return false;
        m_LastProgress = now;
        return true;
    }

    /// <summary>Plays any of these sounds. Some of them are music, and have a recording in the key of each tune.</summary>
    void Sound(string[] any)
    {
        var sound = any.GetRandomItem();
        var now = tune ?? (m_ContestData.SceneMusic == null ? null : m_ContestData.SceneMusic.Get<SoundSource>()?.Clip?.Name);
        var inKey = $"unevenbar/{now}/{sound}";
        m_ContestData.PlaySoundOnTarget(Object, Resources.Exists<SoundClip>($"Sounds/{inKey}") ? inKey : $"unevenbar/{sound}");
    }

    static void Scatter(SceneObject effect)
    {
        foreach (var dust in effect.GetAll<Particles>()) dust.Play();
    }

    public override void DestroySelf()
    {
        StopWatching();
        PoseEffect.Destroy();
        base.DestroySelf();
    }

    /// <summary>Stops listening to her movements, also when she goes home in the middle of her show: she would keep the whole hall in
    /// memory.</summary>
    protected override void OnDestroyed()
    {
        if (m_CurRole != null) Gymnast.m_OnPlayAnimation -= OnRolePlayAnimation;
        base.OnDestroyed();
    }
}
