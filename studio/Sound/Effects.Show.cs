using static Studio.Sound.Craft;

namespace Studio.Sound;

// The hall: everything that is seen to happen on the way up, in the run-up and on the apparatus.
public static partial class Effects
{
    static Effect[] Show =>
    [
        new("sound_effect/foot",             -22, () => Thump(110, 2500, 0.025, 0.05, 41)),                                                      // a step of the run-up or of a dance
        new("sound_effect/foot-2",           -23, () => Thump(104, 2500, 0.025, 0.056, 42)),
        new("sound_effect/foot-3",           -22, () => Thump(118, 2500, 0.025, 0.046, 43)),
        new("sound_effect/chalk",            -26, () => Chalk(44)),                                                                              // hands clap in chalk
        new("sound_effect/chalk-2",          -26, () => Chalk(45)),
        new("sound_effect/whoosh_low",       -27, () => Whoosh(0.45, 300, 1300, 48, 0.3)),                                                       // a leap
        new("sound_effect/whoosh_high",      -26, () => Together(0.7, (0, 1, Breath(1100, 0.16, 49)), (0.05, 0.6, Whoosh(0.5, 500, 1900, 50)))), // a somersault
        new("sound_effect/springboard",      -18, () => Thump(120, 1800, 0.06, 0.09, 53)),                                                       // both feet on the board
        new("sound_effect/beam",             -20, () => Thump(160, 3000, 0.03, 0.05, 51)),                                                       // a foot on the beam
        new("sound_effect/beam-2",           -21, () => Thump(170, 3000, 0.028, 0.056, 52)),
        new("sound_effect/beam_step",        -17, () => Thump(130, 2500, 0.04, 0.05, 56)),                                                       // she walks and dances on it
        new("sound_effect/beam_step-2",      -18, () => Thump(140, 2500, 0.035, 0.056, 57)),
        new("sound_effect/beam_step-3",      -17, () => Thump(124, 2500, 0.045, 0.06, 58)),
        new("sound_effect/fall",             -18, () => Together(0.8, (0, 1, Thump(80, 1500, 0.05, 0.06, 55)), (0.03, 1, Breath(700, 0.12, 55)))), // on the soft mat, nothing hurts
        .. "D5 E5 A5 D6 E6".Split(' ').Select((note, i) => new Effect($"sound_effect/climb_{i + 1}", -20,                                        // a rival is passed, higher each time
            () => Together(0.5, (0, 1, Ring(Hertz(note), Bar, 0.7)), (0, 0.5, Breath(1200, 0.05, 61 + i)))) { Air = 0.2 }),
    ];

    /// <summary>Two claps, and then the palms rub.</summary>
    static Wave Chalk(int seed) => Together(0.4, (0, 1, Crowd.Clap(1300, new(seed))), (0.17, 0.7, Crowd.Clap(1430, new(seed + 20))), (0.18, 0.02, Air(0.22, _ => 2500, 0.9, t => Stay(t, 0.22, 0.05, 0.12), seed)));
}
