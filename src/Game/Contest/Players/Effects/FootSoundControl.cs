namespace Game;

/// <summary>Makes her landings heard: the higher a foot has been, the louder.</summary>
public sealed class FootSoundControl : ContestEffect
{
    const float Margin = 0.015f;

    /// <summary>Her toes' joints are that far above the ground when she stands.</summary>
    const float Sole = 0.02f;

    static readonly (float High, string Sound)[] levels =
    [
        (0.05f, "sound_effect/contest_17_small_jump"),
        (0.5f,  "sound_effect/contest_16_medium_jump"),
        (1.5f,  "sound_effect/contest_15_big_jump"),
    ];

    /// <summary>The height of the floor, or of the beam.</summary>
    public float m_GroundPosY;

    /// <summary>Whether she is on the beam: its wood answers the lightest step more clearly than the sprung floor.</summary>
    bool onBeam;

    /// <summary>Null where she dances outside a contest. In a contest several of its sounds can be heard at a time.</summary>
    public ContestData? ContestData;

    /// <summary>For each foot the level that it has reached since the last landing; -1 for one that has stayed down.</summary>
    readonly int[] reached = [-1, -1];

    /// <summary>Tells when she steps. Null for somebody without movements from a clip, who is heard when a foot touches the ground.</summary>
    Noises.Listener? movement;

    [Template("DanceEffect/jumpSoundControl")]
    static SceneObject Build()
    {
        SceneObject[] feet = [new("left"), new("right")];
        return new SceneObject("jumpSoundControl", feet).With<FootSoundControl>(sounds =>
        {
            sounds.flowerBoneName = ["Bip001 L Toe0", "Bip001 R Toe0"];
            sounds.flowerObject = feet;
            sounds.offSetPos = new(0, -Sole, 0);
        });
    }

    /// <summary>Makes her steps heard from now on, on the floor or on the beam.</summary>
    public static FootSoundControl Under(VimoRoleEntity her, ContestData contest, bool onBeam, SceneObject home)
    {
        const float beamHeight = 0.932f;
        var feet = VimoLoad.InstantiateOrCreate<FootSoundControl>("DanceEffect/jumpSoundControl", home);
        feet.Follower = her.Object;
        feet.ContestData = contest;
        feet.onBeam = onBeam;
        if (onBeam) feet.m_GroundPosY = beamHeight;
        return feet;
    }

    /// <summary>Unlike other effects it doesn't end by itself.</summary>
    protected override void OnStart() { }

    public override void InitFlowerBone()
    {
        base.InitFlowerBone();
        movement = Follower?.GetBelow<MotionPlayer>(inactive: true) is { } player ? new(player) : null;
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var steps = movement?.Hear().Any(Noises.IsOfFeet);
        if (steps == true) Sound();
        for (var foot = 0; foot < reached.Length; foot++)
        {
            var height = flowerObject[foot].Position.Y - m_GroundPosY;
            if (steps == null && reached[foot] >= 0 && height <= 0) Sound();
            while (reached[foot] + 1 < levels.Length && height > levels[reached[foot] + 1].High - Margin) reached[foot]++;
        }
    }

    /// <summary>The first foot that comes down is heard for both.</summary>
    void Sound()
    {
        var level = Math.Max(Math.Max(reached[0], reached[1]), 0);
        var sound = onBeam && level == 0 ? "sound_effect/beam_step" : levels[level].Sound;
        if (ContestData != null) ContestData.PlaySoundOnTarget(Object, sound);
        else VimoAudio.PlayOnTarget(Object, sound);
        Array.Fill(reached, -1);
    }
}
