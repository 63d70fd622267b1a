namespace Game;

/// What the town knows of a house besides its picture: the sign before it, and where the view goes when she enters.
public sealed record TownHouse(VimoSceneID Scene, Hue Hue, string Emblem, Vector2 Sign, Vector2 Zoom)
{
    /// So much closer is the view before a door.
    public const float Closer = 1.5f;

    // The sign stands beside the middle of the house's lower edge, where it hides neither a door nor another house's emblem.
    // The town is moved by the last numbers, at that size.
    public static readonly TownHouse[] All =
    [
        new(VimoSceneID.Dressup,     Hue.Violet, "dress",     new(-74, -2),  new(716, -189)),
        new(VimoSceneID.Contest,     Hue.Pink,   "trophy",    new(0, 0),     new(329, -34)),
        new(VimoSceneID.CoverShoot,  Hue.Violet, "camera",    new(0, 0),     new(-1190, -189)),
        new(VimoSceneID.Hairsalon,   Hue.Sky,    "hairdryer", new(0, 0),     new(676, 189)),
        new(VimoSceneID.NailSalon,   Hue.Pink,   "bottle",    new(0, 0),     new(-846, 34)),
        new(VimoSceneID.Spa,         Hue.Teal,   "lotus",     new(0, 0),     new(1186, -189)),
        new(VimoSceneID.Clinic,      Hue.Teal,   "case",      new(0, 0),     new(-446, 189)),
        new(VimoSceneID.Gym,         Hue.Sky,    "dumbbell",  new(-56, 0),   new(-414, -189)),
        new(VimoSceneID.Makeup,      Hue.Pink,   "lipstick",  new(0, 0),     new(1186, 200)),
        new(VimoSceneID.SummerBeach, Hue.Gold,   "sun",       new(60, 0),    new(1186, -164)),
    ];

    public static TownHouse? Of(VimoSceneID scene) => Array.Find(All, house => house.Scene == scene);

    /// Small, for the house says by itself what it is.
    public SceneObject BuildSign(string name)
    {
        var words = Kit.Label(name, Hue, 25, 130, 38).At(18, 2);
        var sign = Kit.Picture($"UI/button_{Hue.ToString().ToLowerInvariant()}_small", 178, 42, 20).Add(words, Kit.Icon("UI/emblem_" + Emblem, 58).At(-80, 4));
        sign.Name = "Sign";
        return sign;
    }
}
