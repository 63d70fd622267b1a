using static Studio.Sound.Craft;

namespace Studio.Sound;

/// The hall: everything that is seen to happen on the way up, in the run-up and on the apparatus.
public static partial class Effects
{
    static Effect[] Show =>
    [
        new("sound_effect/foot",             -22, () => Step(1, 41)),                                                                        // a step of the run-up or of a dance
        new("sound_effect/foot-2",           -23, () => Step(0.94, 42)),
        new("sound_effect/foot-3",           -22, () => Step(1.07, 43)),
        new("sound_effect/chalk",            -26, () => Together(0.4, (0, 1, Breath(2300, 0.05, 44)), (0.11, 0.7, Breath(1900, 0.06, 45)))), // hands clap in chalk
        new("sound_effect/chalk-2",          -26, () => Together(0.4, (0, 1, Breath(2000, 0.06, 46)), (0.13, 0.8, Breath(2400, 0.04, 47)))),
        new("sound_effect/whoosh_low",       -27, () => Breath(700, 0.12, 48)),                                                              // a leap
        new("sound_effect/whoosh_high",      -26, () => Together(0.7, (0, 1, Breath(1100, 0.16, 49)), (0.05, 0.6, Whoosh(0.5, 500, 1900, 50)))), // a somersault
        new("sound_effect/springboard",      -18, () => Together(0.6, (0, 1, Drum(0.07)), (0.01, 0.5, Drop(330, 520, 0.05, 0.07)))),          // both feet on the board
        new("sound_effect/beam",             -20, () => Together(0.3, (0, 1, Knock(420, 0.035)), (0, 0.5, Breath(900, 0.02, 51)))),           // a foot on the beam
        new("sound_effect/beam-2",           -21, () => Together(0.3, (0, 1, Knock(455, 0.032)), (0, 0.5, Breath(850, 0.02, 52)))),
        new("sound_effect/wobble",           -24, () => Together(0.7, (0, 1, Squeak(0.3, 330, 53)), (0.2, 0.5, Squeak(0.25, 300, 54)))),       // she nearly loses her balance
        new("sound_effect/fall",             -18, () => Together(0.8, (0, 1, Landing(0.5)), (0.12, 0.6, Breath(700, 0.1, 55)))),              // on the soft mat, nothing hurts
        new("sound_effect/mark_1",           -20, () => Notes(Bar, 0.05, "D5 A5")),                                                          // each judge shows a mark
        new("sound_effect/mark_2",           -20, () => Notes(Bar, 0.05, "E5 A5")),
        new("sound_effect/mark_3",           -19, () => Notes(Bar, 0.05, "A5 D6")),
        new("sound_effect/climb_1",          -20, () => Climb("D5", 61)),                                                                    // a rival is passed, higher each time
        new("sound_effect/climb_2",          -20, () => Climb("E5", 62)),
        new("sound_effect/climb_3",          -20, () => Climb("A5", 63)),
        new("sound_effect/climb_4",          -20, () => Climb("D6", 64)),
        new("sound_effect/climb_5",          -20, () => Climb("E6", 65)),
        new("sound_effect/applause_1",       -26, () => Crowd.Applause(22, 1.6, 66)) { Air = 0.3 },                                          // by mark: polite
        new("sound_effect/applause_2",       -23, () => Crowd.Applause(80, 2.6, 67)) { Air = 0.3 },                                          // glad
        new("sound_effect/applause_3",       -22, () => Together(3.8, (0, 1, Crowd.Applause(160, 3.4, 68)), (0, 0.09, Crowd.Cheer(90, 2.8, 69)))) { Air = 0.3 }, // beside themselves
        new("sound_effect/crowd_ooh",        -23, () => Ooh(40, 1.4, 70)) { Air = 0.35 },                                                    // she nearly fell
        new("sound_effect/crowd",            -30, () => Stream(6, 480, Swells(6, 2, 0.7), 71).WithDrops(30, 72, 0.08, 420, 900)) { Loops = true }, // the full hall waits
    ];

    static Wave Step(double pitch, int seed) =>
        Together(0.25, (0, 0.7, Drop(150 * pitch, 90, 0.02, 0.03)), (0, 0.8, Knock(500 * pitch, 0.018)), (0, 1.2, Breath(900, 0.018, seed)));

    static Wave Climb(string note, int seed) => Together(0.5, (0, 1, Ring(Hertz(note), Bar)), (0, 0.5, Breath(1200, 0.05, seed)));

    /// A hall that holds its breath and lets it go.
    static Wave Ooh(int people, double seconds, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.3);
        for (var i = 0; i < people; i++)
        {
            double length = seconds * (0.6 + 0.35 * random.NextDouble()), ground = 52 + 18 * random.NextDouble();
            wave.Add(Voice.Sing(length, t => ground + 4 * Math.Sin(Math.PI * Math.Min(1, t / length * 1.4)), _ => Voice.Mouth.U,
                t => Math.Min(1, t / 0.05) * (1 - t / length), random, breath: 0.3, rough: 0.3, harmonics: 12), Math.Abs(Performance.Normal(random)) * 0.04, 0.5 + random.NextDouble(), random.NextDouble() * 1.8 - 0.9);
        }
        return wave.Through(Filter.LowCut(260));
    }
}
