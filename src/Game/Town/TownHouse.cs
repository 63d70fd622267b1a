namespace Game;

/// What the town knows of a house besides its picture: the sign before it, where the view goes when she enters, and her way
/// there from the fountain.
public sealed record TownHouse(VimoSceneID Scene, Hue Hue, string Emblem, Vector2 Sign, Vector2 Zoom, params Vector2[] Way)
{
    /// So much closer is the view before a door.
    public const float Closer = 1.5f;

    // The sign stands beside the middle of the house's lower edge, where it hides neither a door nor another house's emblem.
    // Entering, the town is moved by the numbers behind it, at that size.
    public static readonly TownHouse[] All =
    [
        new(VimoSceneID.Dressup,     Hue.Violet, "dress",     new(-74, -2),  new(716, -189),                    new(20, -150), new(-60, -140), new(-219, -160), new(-345, -112), new(-392, -40), new(-390, 8)),
        new(VimoSceneID.Contest,     Hue.Pink,   "trophy",    new(0, 0),     new(329, -34),                     new(20, -150), new(-60, -140), new(-110, -158)),
        new(VimoSceneID.CoverShoot,  Hue.Violet, "camera",    new(0, 0),     new(-1190, -189),                  new(150, -120), new(190, -33), new(295, -10), new(429, -12), new(561, -1), new(702, 9), new(752, 6)),
        new(VimoSceneID.Hairsalon,   Hue.Sky,    "hairdryer", new(0, 0),     new(676, 189),                     new(40, -205), new(-70, -201), new(-214, -216), new(-320, -238)),
        new(VimoSceneID.NailSalon,   Hue.Pink,   "bottle",    new(0, 0),     new(-846, 34),                     new(150, -120), new(190, -33), new(295, -10), new(429, -12), new(419, -82), new(460, -140)),
        new(VimoSceneID.Spa,         Hue.Teal,   "lotus",     new(0, 0),     new(1186, -189),                   new(20, -150), new(-60, -140), new(-219, -160), new(-345, -112), new(-390, -25), new(-489, -10), new(-640, -8), new(-690, -2)),
        new(VimoSceneID.Clinic,      Hue.Teal,   "case",      new(0, 0),     new(-446, 189),                    new(90, -205), new(150, -220), new(190, -230)),
        new(VimoSceneID.Gym,         Hue.Sky,    "dumbbell",  new(-56, 0),   new(-414, -189),                   new(150, -120), new(190, -33), new(300, -8)),
        new(VimoSceneID.Makeup,      Hue.Pink,   "lipstick",  new(0, 0),     new(1186, 200),                    new(40, -205), new(-70, -201), new(-214, -216), new(-331, -239), new(-460, -253), new(-640, -244), new(-700, -248)),
        new(VimoSceneID.SummerBeach, Hue.Gold,   "sun",       new(60, 0),    new(1186, -164),                   new(20, -150), new(-60, -140), new(-219, -160), new(-345, -112), new(-390, -25), new(-489, -10), new(-640, -8), new(-802, -3), new(-950, -14)),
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
