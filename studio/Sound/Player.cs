namespace Studio.Sound;

/// <summary>Who can play: the font's program, where the hands sit for chords, how loud the part stands in a piece (LUFS),
/// how far left or right, how much of the hall is heard, and how much earlier a slow sound must begin.</summary>
public sealed record Player(string Name, int Program, int Low, int High, double Level, double Pan, double Hall, double Early = 0)
{
    /// <summary>Drums share one part and one set of hands; they differ by the key.</summary>
    public int Key { get; init; }
    public int Force { get; init; }
    public double LowCut { get; init; } = 90;
    /// <summary>Where the wood swallows what is above. The font's clarinet is nasal: its overtones are louder than the note.</summary>
    public double? HighCut { get; init; }
    public double Strum { get; init; } = 0.003;
    /// <summary>The font's bows were recorded with slow beginnings, in which a quick tune drowns: so many samples are passed over.</summary>
    public int Skip { get; init; }
    /// <summary>How much longer than in the font a note rings on: 600 is twice as long, and less than nothing is a hand on the strings.</summary>
    public int Rings { get; init; }
    /// <summary>Who sits in front of a section and plays along: the font's was recorded from so far away that one hears no bows.</summary>
    public string? Leader { get; init; }
    public bool Breathes { get; init; }
    public bool Ducks { get; init; }

    public string Part => Key > 0 ? "drums" : Name;

    public static Player Called(string name) =>
        All.TryGetValue(name, out var player) ? player : throw new FormatException($"Nobody here plays '{name}'.");

    static readonly Dictionary<string, Player> All = new Player[]
    {
        //   name       program low high level  pan   hall  early
        new("piano",        0, 48, 70, -24.0,  0.10, 0.14),
        new("lefthand",     0, 48, 67, -24.0, -0.05, 0.10),
        new("epiano",       4, 48, 69, -24.0, -0.20, 0.16),
        new("celesta",      8, 64, 88, -25.0,  0.25, 0.30),
        new("glocken",      9, 72, 96, -31.0,  0.35, 0.30),
        new("musicbox",    10, 64, 88, -25.0, -0.15, 0.30),
        new("vibes",       11, 58, 80, -24.0,  0.20, 0.22),
        new("marimba",     12, 55, 79, -22.5, -0.25, 0.18),
        new("xylophone",   13, 65, 89, -26.0,  0.30, 0.18),
        new("dulcimer",    15, 57, 81, -25.0,  0.30, 0.20),
        new("accordion",   21, 50, 70, -24.0, -0.25, 0.15, 0.015) { Skip = 1500, Breathes = true },
        new("nylon",       24, 48, 69, -23.5,  0.28, 0.14) { Strum = 0.011 },
        new("steel",       25, 48, 69, -25.0, -0.30, 0.12) { Strum = 0.011, Rings = -1200 },
        new("banjo",      105, 55, 76, -27.0,  0.30, 0.10) { Strum = 0.009, Rings = -1200 },
        new("upright",     32, 28, 48, -22.0,  0.00, 0.05) { LowCut = 30 },
        new("bass",        33, 28, 48, -21.5,  0.00, 0.02) { LowCut = 30 },
        new("synthbass",   38, 28, 48, -24.0,  0.00, 0.00) { LowCut = 30 },
        new("cello",       42, 40, 64, -24.0,  0.25, 0.26, 0.05) { Skip = 5000, Breathes = true },
        new("pizzicato",   45, 50, 74, -25.0, -0.15, 0.25),
        new("harp",        46, 52, 84, -25.0,  0.12, 0.28) { Strum = 0.028, Rings = -1200 },
        new("timpani",     47, 38, 55, -27.0,  0.10, 0.30) { LowCut = 40 },
        new("strings",     48, 48, 70, -27.5,  0.00, 0.30, 0.04) { Breathes = true, Ducks = true },
        new("violin",      40, 60, 88, -20.5, -0.20, 0.30, 0.035) { Skip = 1000, Breathes = true },
        new("violins",     48, 60, 88, -20.5, -0.20, 0.30, 0.02) { Skip = 2500, Breathes = true, Rings = -1200, Leader = "violin" },
        new("choir",       52, 50, 70, -31.0,  0.00, 0.40, 0.06) { Breathes = true, Ducks = true },
        new("trumpet",     56, 58, 80, -21.0,  0.12, 0.20, 0.005) { Breathes = true },
        new("muted",       59, 58, 80, -22.0,  0.15, 0.16, 0.005),
        new("trombone",    57, 45, 65, -25.0,  0.25, 0.20, 0.015) { Breathes = true },
        new("tuba",        58, 29, 48, -22.0,  0.05, 0.12, 0.015) { LowCut = 35 },
        new("horn",        60, 46, 65, -24.5, -0.25, 0.32, 0.015) { Skip = 1500, Breathes = true },
        new("brass",       61, 50, 69, -24.0,  0.05, 0.22, 0.012),
        new("oboe",        68, 60, 82, -21.0,  0.15, 0.25, 0.02) { Skip = 4000, Breathes = true },
        new("clarinet",    71, 52, 80, -20.5, -0.12, 0.20, 0.015) { HighCut = 800, Breathes = true, Rings = 4900 },
        new("piccolo",     72, 74, 98, -25.0,  0.20, 0.25, 0.02) { Breathes = true },
        new("flute",       73, 62, 91, -20.5,  0.05, 0.26, 0.035) { Breathes = true },
        new("kick",       128, 0, 0, 0, 0, 0) { Key = 36, Force = 96 },
        new("stick",      128, 0, 0, 0, 0, 0) { Key = 37, Force = 78 },
        new("snare",      128, 0, 0, 0, 0, 0) { Key = 38, Force = 84 },
        new("clap",       128, 0, 0, 0, 0, 0) { Key = 39, Force = 84 },
        new("hat",        128, 0, 0, 0, 0, 0) { Key = 42, Force = 62 },
        new("openhat",    128, 0, 0, 0, 0, 0) { Key = 46, Force = 60 },
        new("lowtom",     128, 0, 0, 0, 0, 0) { Key = 45, Force = 84 },
        new("hightom",    128, 0, 0, 0, 0, 0) { Key = 50, Force = 84 },
        new("crash",      128, 0, 0, 0, 0, 0) { Key = 49, Force = 80 },
        new("ride",       128, 0, 0, 0, 0, 0) { Key = 51, Force = 62 },
        new("tambourine", 128, 0, 0, 0, 0, 0) { Key = 54, Force = 66 },
        new("slapconga",  128, 0, 0, 0, 0, 0) { Key = 62, Force = 74 },
        new("highconga",  128, 0, 0, 0, 0, 0) { Key = 63, Force = 78 },
        new("lowconga",   128, 0, 0, 0, 0, 0) { Key = 64, Force = 80 },
        new("shaker",     128, 0, 0, 0, 0, 0) { Key = 70, Force = 66 },
        new("claves",     128, 0, 0, 0, 0, 0) { Key = 75, Force = 60 },
        new("highblock",  128, 0, 0, 0, 0, 0) { Key = 76, Force = 72 },
        new("lowblock",   128, 0, 0, 0, 0, 0) { Key = 77, Force = 72 },
        new("triangle",   128, 0, 0, 0, 0, 0) { Key = 81, Force = 56 },
        new("drums",      128, 0, 0, -23.0, 0.0, 0.10) { LowCut = 35 },
    }.ToDictionary(player => player.Name);
}
