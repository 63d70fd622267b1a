namespace Game;

/// Makes her steps and landings heard: the higher she has jumped, the louder.
public sealed class FootSoundControl : Component
{
    static readonly (float High, string Sound)[] levels =
    [
        (0.05f, "sound_effect/contest_17_small_jump"),
        (0.5f,  "sound_effect/contest_16_medium_jump"),
        (1.5f,  "sound_effect/contest_15_big_jump"),
    ];

    // Her toes' joints are that far above the ground when she stands.
    const float Sole = 0.02f, Margin = 0.015f;

    /// Of the floor, or of what she performs on.
    public float m_GroundPosY;

    SceneObject[] feet = [];
    int level = -1;

    [Template("DanceEffect/jumpSoundControl")]
    static SceneObject Template() => new SceneObject("jumpSoundControl").With<FootSoundControl>();

    public SceneObject Follower
    {
        set => feet = [value.Find("Bip001 L Toe0")!, value.Find("Bip001 R Toe0")!];
    }

    protected override void OnLateUpdate()
    {
        foreach (var foot in feet)
        {
            var height = foot.Position.Y - m_GroundPosY - Sole;
            if (level >= 0 && height <= 0)
            {
                VimoAudio.PlaySound(levels[level].Sound);
                level = -1;
            }
            for (var higher = level + 1; higher < levels.Length && height > levels[higher].High - Margin; higher++) level = higher;
        }
    }
}
