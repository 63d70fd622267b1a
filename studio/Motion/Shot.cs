namespace Studio.Motion;

/// <summary>What a picture is taken of.</summary>
public enum Seen { Face, Waist, Whole }

/// <summary>What a camera's angle is counted from: where she looks, where she goes, or the front of the hall.</summary>
public enum From { Face, Way, Front }

/// <summary>One kind of picture. Rails go beside her, a stand stays where it is, pans and zooms: real television, and the best for flights.
/// Angles and lenses in degrees, the height above the mat; how much of the picture she may fill. The angle
/// is only where the search for her face begins.</summary>
public sealed record Shot(bool Rails, From From, float Angle, float Height, float Lens, float LastLens, float Share, Seen Seen, float Drift = 0)
{
    public static readonly IReadOnlyDictionary<string, Shot> All = new Dictionary<string, Shot>
    {
        // Within a move: calm, turned away, busy, the flight, and after it.
        ["face"]    = new(true,  From.Face,   15, 1.14f, 22, 19,   .52f, Seen.Face),
        ["waist"]   = new(true,  From.Face,  -24,  .95f, 26, 23,   .72f, Seen.Waist),
        ["away"]    = new(false, From.Front,  62,   .5f, 30, 30,   .78f, Seen.Whole),
        ["beside"]  = new(true,  From.Way,    84,  .78f, 28, 28,   .84f, Seen.Whole),
        ["before"]  = new(true,  From.Way,    36,  .42f, 32, 32,   .76f, Seen.Whole),
        ["high"]    = new(false, From.Way,    62,  1.9f, 30, 30,   .74f, Seen.Whole),
        ["flight"]  = new(false, From.Way,    40,  .62f, 28, 28,   .82f, Seen.Whole),
        ["landed"]  = new(true,  From.Face,  -20, 1.02f, 24, 20,   .72f, Seen.Waist),

        // On the bars, in turn; the height is counted from hers.
        ["swing"]   = new(false, From.Front,  74,   .1f, 30, 30,   .82f, Seen.Whole),
        ["under"]   = new(false, From.Front,  28,  -.4f, 30, 30,   .82f, Seen.Whole),
        ["over bars"] = new(false, From.Front, 118,  .5f, 30, 30,  .82f, Seen.Whole),

        // Where she greets and waits.
        ["chalk"]   = new(true,  From.Face,   34, 1.05f, 24, 24,   .74f, Seen.Waist),
        ["near"]    = new(true,  From.Face,  -14, 1.12f, 18, 18,   .52f, Seen.Face),
        ["low"]     = new(true,  From.Face,   26,  .42f, 34, 34,   .78f, Seen.Whole),
        ["side"]    = new(true,  From.Way,    84,  .78f, 26, 26,    .8f, Seen.Whole),
        ["salute"]  = new(true,  From.Face,  -24,  .98f, 24, 24,   .74f, Seen.Waist),
        ["pose"]    = new(true,  From.Face,   30,   .5f, 34, 34,   .78f, Seen.Whole, 8),
        ["ready"]   = new(true,  From.Face,  -18, 1.05f, 26, 19,    .7f, Seen.Waist),
        ["whole"]   = new(true,  From.Face,   38,   .6f, 34, 34,   .78f, Seen.Whole),
        ["thanks"]  = new(true,  From.Face,  -32,   .9f, 26, 23,   .74f, Seen.Waist),

        // At the vault.
        ["end"]     = new(false, From.Way,     4,  1.1f, 14, 14,   .66f, Seen.Whole),
        ["run"]     = new(true,  From.Way,    84,  .78f, 30, 30,   .74f, Seen.Whole),
        ["over"]    = new(false, From.Way,    52, 1.15f, 30, 30,   .74f, Seen.Whole),
        ["table"]   = new(false, From.Way,    26, 2.7f, 30, 30,   .76f, Seen.Whole),
        ["above"]   = new(false, From.Way,   150,  2.5f, 32, 32,   .74f, Seen.Whole),
        ["will"]    = new(true,  From.Way,    20, 1.16f, 20, 19,   .56f, Seen.Face),
        ["stand"]   = new(false, From.Face,  -30,  .85f, 32, 32,   .66f, Seen.Whole),
        ["smile"]   = new(true,  From.Face,  -22, 1.04f, 27, 24,   .66f, Seen.Waist),
    };
}
