using static Studio.Sound.Craft;

namespace Studio.Sound;

// Salons, spa, clinic, gym, beach and presents. What runs on while a finger rubs goes round; the rest is short.
public static partial class Effects
{
    static Effect[] Rooms =>
    [
        // Hair.
        new("sound_effect/hair_01_shampoo",   -22, () => Bubbles(5, 0.2, 201)),                                                              // a heap of foam
        new("sound_effect/hair_01_shampoo-2", -22, () => Bubbles(5, 0.2, 202)),
        new("sound_effect/hair_01_shampoo-3", -22, () => Bubbles(6, 0.22, 203)),
        new("sound_effect/hair_02_water",     -30, () => Stream(1.6, 7000, _ => 1, 204).Strewn(1500, 700, 9000, Drip, 205)) { Loops = true }, // the shower
        new("sound_effect/hair_03_dryer",     -30, () => Stream(1.5, 900, _ => 1, 206).Add(Stream(1.5, 3000, _ => 0.4, 211)).Add(Hum(1.5, 0, "D4 A6"), gain: 0.2)) { Loops = true }, // the dryer
        new("sound_effect/hair_04_scissors",   -23, () => Snip(0.09, 207)) { Air = 0.04 },                                                   // one cut
        new("sound_effect/hair_04_scissors-2", -23, () => Snip(0.1, 208)) { Air = 0.04 },
        new("sound_effect/hair_05_brush",      -27, () => Stroke(0.34, 2600, 209)) { Air = 0.04 },                                           // one stroke
        new("sound_effect/hair_05_brush-2",    -27, () => Stroke(0.38, 2300, 210)) { Air = 0.04 },

        // Nails.
        new("sound_effect/nail_01", -25, () => Together(0.25, (0, 1, Stroke(0.1, 3400, 101)), (0.09, 0.7, Stroke(0.12, 3000, 102)))) { Air = 0.04 }, // the brush goes over
        new("sound_effect/nail_02", -22, () => Notes(Chime, 0.04, "A6 E6", 0.8)),                                                             // how it shines

        // Make-up.
        new("sound_effect/makeup_01_powder", -27, () => Stroke(0.3, 2000, 105)) { Air = 0.04 },                                              // the puff
        new("sound_effect/makeup_02_stroke", -28, () => Stream(1.2, 1800, Swells(1.2, 4), 106)) { Loops = true },                            // lipstick, eye shadow

        // Spa.
        new("sound_effect/spa_01_cleanser",      -29, () => Stream(1.2, 7000, _ => 0.3, 301).Strewn(800, 300, 5000, Drip, 302).Shaped(Swells(1.2, 3, 0.1))) { Loops = true }, // rubbing
        new("sound_effect/spa_03_acne",          -15, () => Together(0.3, (0, 1, Bubble(700)), (0.04, 0.8, Bubble(930)))),                   // a pimple goes, softly
        new("sound_effect/spa_04_cottonswabs",   -17, () => Whoosh(0.12, 500, 1100, 303, 0.3)) { Air = 0.04 },                               // a dab
        new("sound_effect/spa_05_nosepaste_up",  -23, () => Together(0.35, (0, 0.5, Breath(1500, 0.05, 304)), (0, 1, Drop(440, Hertz("E5"), 0.03, 0.06, 0.002)))), // the strip on
        new("sound_effect/spa_06_nosepaste_down", -23, () => Together(0.4, (0, 0.8, Breath(2200, 0.05, 305)), (0.09, 1, Drop(700, Hertz("A4"), 0.02, 0.05)))),   // and off
        new("sound_effect/spa_08_eyebags",       -29, () => Stream(1.2, 900, Swells(1.2, 3), 306)) { Loops = true },                           // cream
        new("sound_effect/spa_09_concealer",     -29, () => Stream(1.2, 1100, Swells(1.2, 4), 307)) { Loops = true },                          // the stick
        new("sound_effect/spa_10_perfume",       -30, () => Puffs(4500, 308)) { Loops = true },                                              // puffs of scent
        new("sound_effect/spa_11_cucumber",      -20, () => Together(0.4, (0, 1, Ring(Hertz("A4"), Bar)), (0, 0.7, Bubble(820)))),             // a slice lands

        // Clinic.
        new("sound_effect/hospital_01_syringes",    -21, () => Together(2, (0, 1, Drop(Hertz("E5"), Hertz("A4"), 0.7, 0.4, 0.01)), (0, 0.8, Bubbles(14, 1.5, 401)))), // liquid goes in
        new("sound_effect/hospital_02_thermometer", -20, () => Notes(Bar, 0.4, "D5 E5 A5 D6")),                                              // it fills
        new("sound_effect/hospital_03_move",        -26, () => Breath(800, 0.14, 402)),                                                      // a thing is rolled near
        new("sound_effect/hospital_04_heart",       -18, () => Thump(45, 400, 0.05, 0.2, 405)),
        new("sound_effect/hospital_05_spray",       -30, () => Puffs(4000, 403)) { Loops = true },
        new("sound_effect/hospital_06_xray",        -27, () => Hum(2, 6, "D4 A4 D5")) { Loops = true, Quality = 8 },
        new("sound_effect/hospital_07_alarm",       -24, () => Notes(Bar, 0.14, "A5 E5", 1.3)),                                              // a doorbell, never a siren
        .. "A4 D5 E5".Split(' ').Select((note, i) => new Effect($"sound_effect/hospital_{i + 13}_bone", -19, () => Bone(note))),             // a bone fits
        new("sound_effect/hospital_16_icebag",      -22, () => Together(0.8, (0, 1, Notes(Chime, 0.06, "E6 A6", 0.8)), (0, 0.5, Breath(3200, 0.12, 404)))),

        // Gym. Every hit has a note of its own: they climb with her streak, and all of them fit every chord of the gym's tune.
        .. "G3 A3 B3 D4 E4 G4 A4 B4 D5 E5 G5 A5 B5 D6 E6".Split(' ').Select((note, i) =>
            new Effect($"sound_effect/gym_note_{i + 1:00}", -21, () => Ring(Hertz(note), Marimba, 1.3))),
        new("sound_effect/gym_perfect", -24, () => Notes(Chime, 0.035, "D6 G6")),                                                            // the sparkle on the best ones
        new("sound_effect/gym_miss",    -24, () => Drop(Hertz("G4"), Hertz("D4"), 0.09, 0.06, 0.012)),                                       // a sigh, never a buzzer
        new("sound_effect/gym_clap",    -26, () => Crowd.Applause(4, 1.4, 505)),                                                             // three friends
        new("sound_effect/gym_plop",    -17, () => Together(0.6, (0, 1, Thump(90, 800, 0.05, 0.04, 506)), (0.01, 1, Breath(700, 0.09, 507)))), // down she sits, and air leaves the mat

        // Beach.
        new("sound_effect/beach_waves",  -31, Surf) { Loops = true },
        new("sound_effect/beach_splash", -24, () => Together(0.9, (0, 0.5, Breath(1500, 0.1, 604)), (0, 1, Wave.Of(0.9).Strewn(200, 300, 4000, Drip, 605).Shaped(t => Math.Exp(-t / 0.2))))),

        // Presents and events.
        new("sound_effect/gift_star_1", -20, () => Ring(Hertz("D5"), Chime, 1.2)),
        new("sound_effect/gift_star_2", -19, () => Ring(Hertz("A5"), Chime, 1.3)),
        new("sound_effect/gift_star_3", -18, () => Notes(Chime, 0.04, "D6 A6", 1.5)),
        new("sound_effect/photo",       -20, () => Together(0.3, (0, 1, Click(701)), (0.03, 0.7, Click(702)), (0.065, 0.8, Click(703)), (0.15, 0.8, Click(704)), (0, 0.03, Air(0.2, _ => 3000, 0.9, _ => 1, 705)))) { Air = 0 }, // the shutter
    ];

    static Wave Click(int seed) => Breath(4000, 0.005, seed);

    /// <summary>The blades glide along each other, brighter as they close, and the handles meet.</summary>
    static Wave Snip(double seconds, int seed) => Together(0.25, (0, 1, Air(seconds, t => 3000 + 3900 * t / seconds, 0.6, t => Stay(t, seconds, 0.8 * seconds, 0.015), seed)), (seconds, 0.2, Struck(500, 4000, 0.006, seed + 50)));

    /// <summary>It touches, and then it sits.</summary>
    static Wave Bone(string note) => Together(0.5, (0, 0.25, Struck(900, 5000, 0.005, 410)), (0.035, 0.4, Struck(700, 5000, 0.006, 411)), (0.035, 0.7, Ring(Hertz(note), Bar, 0.3)));

    /// <summary>A large wave and a small one. Each is heard deep at first, then it breaks, and its foam hisses up the sand.</summary>
    static Wave Surf()
    {
        const double seconds = 8;
        var wave = Wave.Of(seconds);
        foreach (var (at, size) in ((double, double)[])[(0, 1), (4.4, 0.6)])
            foreach (var (later, hertz, level, fades) in ((double, double, double, double)[])[(0, 250, 4, 1.2), (0.3, 800, 2, 1.2), (0.7, 3000, 0.4, 1.8)])
                wave.Add(Air(6, _ => hertz, 0.9, t => Math.Min(1, t / 0.7) * Math.Exp(-t / fades), 601 + (int)hertz), at + later, size * level, loop: true);
        return wave;
    }
}
