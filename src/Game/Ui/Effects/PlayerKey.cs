namespace Game;

/// <summary>Paths of pictures and effects that several rooms use.</summary>
public static class PlayerKey
{
    public const string
        button_category_normal = "Category/btn_normal",
        button_category_focus = "Category/btn_focus",
        Nailsalon_Particle_001 = "particle/Particle_nail_star_001",
        Nailsalon_Particle_002 = "particle/Particle_nail_star_002";
}
