namespace Game;

/// What bursts from a nail, or from her wrist, when something new is there.
static class NailStars
{
    [Template("particle/Particle_nail_star_001")]
    static SceneObject OnNail() => Joy.Burst("Particle_nail_star_001", 12, 120);

    [Template("particle/Particle_nail_star_002")]
    static SceneObject OnWrist() => Joy.Burst("Particle_nail_star_002", 20, 190);
}
