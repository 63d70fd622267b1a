namespace Game;

/// Joy grows in steps, and paper falls only when something is won.
public enum JoyStep { Touch, Chosen, PieceDone, NewLook, RoomDone, Present, GoldMedal }

/// Stars, hearts and paper for every room, in its interface. They fly behind whatever stands after them in the tree.
public static class Joy
{
    static readonly Color[] bright = [Color.Hex("#FF5C93"), Color.Hex("#FFC62E"), Color.Hex("#3FB2F7"), Color.Hex("#62CB3D"), Color.Hex("#C79BFF")];
    static readonly Color[] golden = [Color.Hex("#FFC62E"), Color.Hex("#FFE489"), Color.White];

    //                                              stars  hearts  paper  a second  for so long
    static readonly (int, int, int, float, float)[] steps =
    [
        /* Touch     */                             (0,    0,      0,     0,        0),
        /* Chosen    */                             (10,   0,      0,     0,        0),
        /* PieceDone */                             (16,   3,      0,     0,        0),
        /* NewLook   */                             (34,   0,      0,     0,        0),
        /* RoomDone  */                             (0,    0,      60,    0,        0),
        /* Present   */                             (22,   0,      80,    16,       4),
        /* GoldMedal */                             (34,   0,      140,   60,       4),
    ];

    /// At the middle of a thing, in its parent.
    public static void At(SceneObject thing, JoyStep step)
    {
        var (stars, hearts, paper, rate, seconds) = steps[(int)step];
        var home = new SceneObject("Joy").With<GoesAfterwards>(joy => joy.Seconds = seconds + 3);
        home.Add(new SceneObject("Ring").With<Particles>(ring =>
        {
            Fly(ring, "ring", 1);
            (ring.Speed, ring.Life, ring.Size) = ((0, 0), (0.26f, 0.26f), (52, 52));
            ring.SizeOverLife = [0.35f, 1];
        }));
        if (stars > 0) home.Add(new SceneObject("Stars").With<Particles>(all =>
        {
            Fly(all, "star", stars);
            (all.Speed, all.Life, all.Size, all.Spin) = ((140, 420), (0.5f, 1), (8, 18), (-200, 200));
            (all.Colors, all.Pull) = (golden, new(0, -320, 0));
        }));
        if (hearts > 0) home.Add(new SceneObject("Hearts").With<Particles>(all =>
        {
            Fly(all, "heart", hearts);
            (all.Speed, all.Spread, all.Life, all.Size) = ((70, 130), 40, (1, 1.4f), (14, 20));
            all.Colors = [Color.Hex("#FF5C93")];
        }));
        if (paper > 0) home.Add(new SceneObject("Paper").With<Particles>(all =>
        {
            Fly(all, "slip", paper);
            (all.Most, all.Rate, all.Duration) = (300, rate, Math.Max(seconds, 0.1f));
            (all.Speed, all.Spread, all.Life, all.Size, all.Spin) = ((260, 900), 70, (1.8f, 2.8f), (9, 15), (-360, 360));
            (all.Colors, all.Pull, all.Drag) = (bright, new(0, -420, 0), 1.6f);
        }));
        thing.Parent!.Add(home);
        home.Position = thing.Position;
        home.SiblingIndex = thing.SiblingIndex;
    }

    static void Fly(Particles particles, string picture, int burst)
    {
        particles.Texture = Resources.Load<Picture>("Particles/" + picture);
        (particles.Burst, particles.Rate, particles.Duration) = (burst, 0, 0.1f);
        (particles.Spread, particles.Drag, particles.Turn) = (180, 1, (0, 360));
        particles.InWorld = false;
        particles.SizeOverLife = [0.4f, 1, 1, 0];
    }
}
