namespace Game;

/// <summary>What bursts from a nail, or from her wrist, when something new is there.</summary>
static class NailStars
{
    [Template(PlayerKey.Nailsalon_Particle_001)]
    static SceneObject OnNail() => Joy.Burst("Particle_nail_star_001", 12, 120);

    [Template(PlayerKey.Nailsalon_Particle_002)]
    static SceneObject OnWrist() => Joy.Burst("Particle_nail_star_002", 20, 190);

    /// <summary>Now and then one of the stones on a nail flashes up.</summary>
    public static SceneObject Flashes() => new SceneObject("Flashes") { LocalPosition = new(0, 0.002f, 0) }.With<Particles>(flashes =>
    {
        flashes.Texture = Resources.Load<Picture>("Particles/sparkle");
        flashes.Area = new(0.0040f, 0, 0.0035f);
        flashes.Rate = 1.7f;
        flashes.Most = 3;
        flashes.Speed = (0, 0);
        flashes.Life = (0.4f, 0.6f);
        flashes.Size = (0.0016f, 0.0030f);
        flashes.Turn = (-12, 12);
        flashes.InWorld = false;
        flashes.SizeOverLife = [0, 1, 0.8f, 0];
        flashes.ColorOverLife = [Color.White];
    });
}
