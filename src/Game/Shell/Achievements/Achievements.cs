namespace Game;

/// <summary>What can be achieved: six kinds, three stars each.</summary>
public sealed record AchievementKind(string Picture, string Text, params string[] Steps)
{
    public static readonly AchievementKind[] All =
    [
        new("UI/emblem_dress",     "txt_achievement_dress",   "fashionista_i",      "fashionista_ii",      "fashionista_iii"),
        new("UI/emblem_lipstick",  "txt_achievement_makeup",  "makeovermagician_i", "makeovermagician_ii", "makeovermagician_iii"),
        new("UI/emblem_hairdryer", "txt_achievement_hair",    "hair_master_i",      "hair_master_ii",      "hair_master_iii"),
        new("UI/emblem_dumbbell",  "txt_achievement_fitness", "fitnessfreak_i",     "fitnessfreak_ii",     "fitnessfreak_iii"),
        new("UI/emblem_trophy",    "txt_achievement_moves",   "choreographystar_i", "choreographystar_ii", "choreographystar_iii"),
        new("UI/crown",            "txt_achievement_league",  "risingstar",         "shooting_star",       "super_star"),
    ];

    /// <summary>The kind that an achievement belongs to, and which of its stars it is, from 1. The names are those under which achievements are
    /// reported.</summary>
    public static (AchievementKind Kind, int Star)? Find(string name)
    {
        foreach (var kind in All)
            if (Array.FindIndex(kind.Steps, step => "achievement_" + step == name) is >= 0 and var step) return (kind, step + 1);
        return null;
    }

    /// <summary>Its picture in a golden ring.</summary>
    public SceneObject Medal()
    {
        const float size = 92;
        var emblem = Kit.Icon(Picture, size * 0.66f);
        return Kit.Picture("UI/avatar_back_gold", size * 0.86f, size * 0.86f).Add(Kit.Picture("UI/avatar_gold", size * 1.12f, size * 1.12f), emblem);
    }
}
