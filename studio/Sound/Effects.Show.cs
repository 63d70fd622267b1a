using static Studio.Sound.Craft;

namespace Studio.Sound;

// The hall: everything that is seen to happen on the way up, in the run-up and on the apparatus.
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
        new("sound_effect/beam_step",        -17, () => Together(0.5, (0, 1, Landing(0.35)), (0, 0.5, Knock(420, 0.03)))),                    // she walks and dances on it
        new("sound_effect/beam_step-2",      -18, () => Together(0.5, (0, 1, Landing(0.26)), (0, 0.5, Knock(455, 0.028)))),
        new("sound_effect/beam_step-3",      -17, () => Together(0.5, (0, 1, Landing(0.44)), (0, 0.5, Knock(395, 0.032)))),
        new("sound_effect/fall",             -18, () => Together(0.8, (0, 1, Landing(0.5)), (0.12, 0.6, Breath(700, 0.1, 55)))),              // on the soft mat, nothing hurts
        new("sound_effect/climb_1",          -20, () => Climb("D5", 61)),                                                                    // a rival is passed, higher each time
        new("sound_effect/climb_2",          -20, () => Climb("E5", 62)),
        new("sound_effect/climb_3",          -20, () => Climb("A5", 63)),
        new("sound_effect/climb_4",          -20, () => Climb("D6", 64)),
        new("sound_effect/climb_5",          -20, () => Climb("E6", 65)),
    ];

    static Wave Step(double pitch, int seed) =>
        Together(0.25, (0, 0.7, Drop(150 * pitch, 90, 0.02, 0.03)), (0, 0.8, Knock(500 * pitch, 0.018)), (0, 1.2, Breath(900, 0.018, seed)));

    static Wave Climb(string note, int seed) => Together(0.5, (0, 1, Ring(Hertz(note), Bar)), (0, 0.5, Breath(1200, 0.05, seed)));
}
