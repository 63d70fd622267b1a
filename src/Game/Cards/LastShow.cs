using Game.Places;

namespace Game;

/// <summary>A piece of her last show, done once more for a postcard, slowly: in that day's hall and clothes, far away from the room that is being
/// entered. She lands shortly before the end.</summary>
public sealed class LastShow : Component
{
    const float Aside = -900, Pace = 0.55f;

    /// <summary>Seconds until she lands.</summary>
    public const float Lands = 4.2f;

    /// <summary>The second of the movement at which she lands, and how long she is seen afterwards.</summary>
    const float Landing = Lands * Pace, Stays = 0.7f;

    /// <summary>For the card about standing on one leg: she does so for as long as the card stays. How slowly she moves then, and when she
    /// is there.</summary>
    const float Slow = 0.05f, ReachesPose = 0.9f;

    /// <summary>How loud people talk until the band comes in.</summary>
    const float Murmur = 0.6f;

    GameVideoData film = null!;
    public GameVideoData Film => film;
    CardProof proof;
    ApparatusStage stage = null!;
    float time;

    public SceneObject Eye => stage.Eye.Object;

    /// <summary>How strongly she presses on the floor, from 0 to 1.</summary>
    public float Pressure => Math.Clamp((0.86f - stage.Height) / 0.28f, 0, 1);

    public static LastShow Build(GameVideoData film, CardProof proof) => new SceneObject(nameof(LastShow)) { LocalPosition = new(Aside, 0, 0) }.With<LastShow>(show =>
    {
        show.film = film;
        show.proof = proof;
    }).With<SoundSource>(people => people.Volume = Murmur).Enter().Get<LastShow>()!;

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        GameRecordManage.HallOf(film, Object);
        stage = new SceneObject("Stage").With<ApparatusStage>().Enter(Object).Get<ApparatusStage>()!;
        if (film.m_CurCharacterData?.m_CurPlayerDressData is { } worn) stage.Girl.Dress.AddDressItem(worn);
        stage.Girl.Dress.SetDressItemsActiveByCategory("top", false);
        if (Object.GetBelow<Lamps>(inactive: true) is not { } lamps) return;
        lamps.GoOn(stage.Girl.Object, atOnce: true, seenBy: stage.Eye);
        // The words speak of what lies around her.
        lamps.PoolWidth = 7;
    }

    public void Begin()
    {
        time = 0;
        VimoAudio.PlayOnTarget(Object, "sound_effect/murmur", loop: true);
        if (proof == CardProof.CountDown) stage.Perform(ContestType.BalanceBeam, before: ReachesPose);
        else if (Best(film.ContestType) is { Clip: { } clip } best) stage.Perform(film.ContestType, clip, best.Landing, before: Landing, after: Stays);
        else stage.Perform(film.ContestType, before: Landing - 0.6f);
    }

    /// <summary>The move of that routine which flies highest, or else the first.</summary>
    (string? Clip, float Landing) Best(ContestType type)
    {
        var contest = new ContestData { CurContestType = type };
        (string? Clip, float Landing) best = default;
        var longest = -1f;
        foreach (var move in film.m_CurSceneData?.m_CurPlayerSkillData ?? [])
        {
            if (move == null || contest.ClipOf(move) is not { } clip) continue;
            var flight = type == ContestType.Floor ? HighFlight.Of(ResourceManager.Load<MotionSet>("contest_floor_animator")?[clip.AnimName], move.cheerTime) : null;
            var air = flight is { } high ? high.Down - high.Up : 0;
            if (air <= longest) continue;
            longest = air;
            best = (clip.AnimName, flight?.Down ?? MovePhotographs.MomentOf(type, move) + 0.6f);
        }
        return best;
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        stage.Girl.Animation.Player.Speed = proof != CardProof.CountDown ? Pace : time < ReachesPose ? 1 : Slow;
    }
}
