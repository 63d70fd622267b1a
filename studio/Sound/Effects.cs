using System.Threading.Tasks;
using static Studio.Sound.Craft;

namespace Studio.Sound;

/// Every short sound of the game. Those with a pitch are tuned to G major without its F#, so that they fit over the map's music.
public static class Effects
{
    sealed record Effect(string Path, double Loudness, Func<Wave> Make)
    {
        /// Goes round without a gap.
        public bool Loops { get; init; }
        public double Air { get; init; } = 0.12;
    }

    static readonly Effect[] All =
    [
        // Taps: heard thousands of times, so hardly more than a fingertip on wood.
        new("sound_effect/generic_tap", -18, () => Together(0.15, (0, 1, Drop(950, 620, 0.012, 0.016)), (0, 0.25, Ring(1850, Wood)))),
        new("general_button", -19, () => Together(0.15, (0, 1, Drop(700, 480, 0.012, 0.018)), (0, 0.2, Ring(1400, Wood)))),
        new("showPopupAudio", -19, () => Together(0.6, (0, 0.8, Whoosh(0.26, 420, 1500, 11, 0.7)), (0.17, 0.5, Drop(392, 587, 0.03, 0.06, 0.006)))),

        // The numbered effects, each with a task of its own.
        new("sound_effect/button_click_02", -19, () => Together(0.3, (0, 1, Ring(Hertz("D5"), Wood)), (0.055, 0.8, Ring(Hertz("G5"), Wood)))),              // a switch turns
        new("sound_effect/button_click_03", -16, () => Together(1.2, (0, 0.7, Ring(2150, Coin)), (0.052, 1, Ring(2560, Coin)))),                          // coin, medal, skill won
        new("sound_effect/button_click_04", -17, () => Together(0.9, (0, 0.9, Drop(330, 587, 0.018, 0.05, 0.004)), (0.05, 0.9, Ring(Hertz("D5"), Marimba)), (0.05, 0.25, Ring(Hertz("D6"), Glass)))), // arrives at its place
        new("sound_effect/button_click_05", -18, () => Together(0.6, (0, 1, Drop(700, 1568, 0.02, 0.035, 0.004)), (0.045, 0.35, Ring(2350, Coin, 0.6)))), // a coin pops up
        new("sound_effect/button_click_06", -18, () => Together(0.9, (0, 1, Whoosh(0.42, 380, 2100, 6, 0.6)), (0.08, 0.35, Sparkles(9, 0.35, 6)))),       // something flies
        new("sound_effect/button_click_07", -15, () => Together(3, (0, 1, Notes(Bell, 0.06, "G5 D6 B5 G6", 0.7)), (0.05, 0.3, Sparkles(14, 0.5, 7)))),     // won, unlocked
        new("sound_effect/button_click_08", -19, () => Together(0.5, (0, 1, Whoosh(0.16, 900, 3200, 8, 0.3)), (0.1, 0.35, Ring(900, Wood)))),             // a page turns
        new("sound_effect/button_click_09", -19, () => Ring(Hertz("G6"), Wood, 0.8)),                                                                    // a slider's notch
        new("sound_effect/button_click_10", -19, Counter) { Loops = true },                                                                              // a counter runs
        new("sound_effect/button_click_11", -18, () => Together(0.5, (0, 0.8, Whoosh(0.22, 300, 900, 111, 0.75)), (0.19, 0.8, Drop(210, 130, 0.02, 0.035)), (0.19, 0.35, Ring(620, Wood)))), // a drawer
        new("sound_effect/button_click_12", -18, () => Together(0.4, (0, 1, Drop(420, 880, 0.025, 0.045, 0.004)))),                                       // one after the other they pop in
        new("sound_effect/button_click_13", -18, () => Together(0.9, (0, 1, Ring(Hertz("D5"), Marimba)), (0.09, 0.9, Ring(Hertz("A4"), Marimba))).Through(Filter.HighCut(3500))), // close, not now
        new("sound_effect/button_click_14", -18, () => Together(1.2, (0, 1, Sparkles(26, 0.7, 14, 3200, 8200)), (0, 0.25, Whoosh(0.7, 1500, 5200, 14, 0.3)))), // magic dust
        new("sound_effect/button_click_15", -15, () => Together(3, (0, 1, Figure(200, "G", "glocken r:1.5 D6:.5 G:2 |", "brass G4:.5' B' D5' G:2.5 |", "trumpet G4:.5' B' D5' G:2.5 |", "harp 1234....")), (0.35, 0.12, Sparkles(22, 0.8, 15)))), // done!
        new("sound_effect/button_click_16", -16, () => Notes(Marimba, 0.075, "G5 B5 D6", 1.3)),                                                          // the way on is open
        new("sound_effect/button_click_17", -17, () => Together(1.6, (0, 0.6, Ring(900, Wood)), (0.03, 1, Notes(Glass, 0.07, "D6 G6", 0.8)))),             // fits
        new("sound_effect/button_click_18", -18, () => Together(0.5, (0, 1, Whoosh(0.2, 500, 2600, 18, 0.8)))),                                           // swings round
        new("sound_effect/button_click_19", -16, () => Together(2.6, (0, 0.8, Notes(Glass, 0.035, "G5 A5 B5 D6 E6 G6 A6 B6", 0.7)), (0.2, 0.3, Sparkles(16, 0.6, 19)))), // the picture is ready
        new("sound_effect/button_click_20", -16, () => Together(0.7, (0, 1, Ring(Hertz("G5"), Marimba)), (0, 0.5, Ring(Hertz("G6"), Wood)))),             // three, two, one
        new("sound_effect/button_click_21", -16, () => Together(2, (0, 1, Notes(Marimba, 0, "G5 B5 D6", 1.4)), (0, 0.3, Ring(Hertz("G6"), Bell, 0.5)))),   // go!

        new("sound_effect/nail_01", -19, () => Together(0.4, (0, 1, Whoosh(0.14, 1800, 4200, 101, 0.5)), (0.16, 0.7, Whoosh(0.12, 1600, 3800, 102, 0.5)))), // the brush goes over
        new("sound_effect/nail_02", -17, () => Together(1.4, (0, 1, Ring(Hertz("B6"), Glass, 0.8)), (0.05, 0.4, Sparkles(8, 0.3, 103)))),                  // how it shines
        new("sound_effect/7.11", -16, () => Together(2, (0, 1, Notes(Glass, 0.05, "D6 G6 B6", 0.9)), (0, 0.5, Drop(294, 587, 0.04, 0.07, 0.005)), (0.1, 0.3, Sparkles(10, 0.4, 711)))), // a bonus place is filled
        new("sound_effect/1.17", -17, () => Together(1.2, (0, 1, Whoosh(0.5, 300, 1700, 117, 0.65)), (0.32, 0.5, Notes(Marimba, 0.06, "D5 G5")))),           // a present comes out
        new("sound_effect/1.15", -16, () => Together(2, (0, 0.8, Ring(1300, Wood, 1.5)), (0.07, 0.5, Ring(2350, Coin, 0.5)), (0.12, 0.9, Notes(Bell, 0.07, "G5 B5 D6", 0.6)))), // a lock springs open

        // The hall.
        new("sound_effect/contest_17_small_jump", -19, () => Landing(0.35)),
        new("sound_effect/contest_16_medium_jump", -17, () => Landing(0.65)),
        new("sound_effect/contest_15_big_jump", -15, () => Landing(1)),
        new("sound_effect/contest_07_handclap", -18, () => Crowd.Applause(70, 2.6, 7, together: 0.31)) { Air = 0.3 },
        new("sound_effect/contest_08_applauded", -17, () => Together(4.6, (0, 1, Crowd.Applause(150, 4.2, 8)), (0.1, 0.05, Crowd.Cheer(26, 2.4, 81)))) { Air = 0.3 },
        new("sound_effect/contest_18_intro_crowd_cheering", -16, () => Together(5.2, (0, 0.13, Crowd.Cheer(280, 4.4, 18)), (0.15, 0.8, Crowd.Applause(130, 4.8, 180)), (0.5, 1, Crowd.Whistles(5, 3.2, 181)))) { Air = 0.35 },
        new("sound_effect/firework", -17, Firework) { Air = 0.4 },

        // The bars: wood that gives, air that passes, a landing, a bow.
        new("unevenbar/land", -15, () => Landing(0.9)),
        new("unevenbar/final_jump_woosh", -17, () => Whoosh(0.75, 260, 1700, 201, 0.55)),
        new("unevenbar/jump_between_bar_woosh", -18, () => Whoosh(0.5, 320, 1500, 202, 0.5)),
        new("unevenbar/jump_between_bar_woosh-01", -18, () => Whoosh(0.42, 360, 1800, 203, 0.45)),
        new("unevenbar/jump_between_bar_woosh-02", -18, () => Whoosh(0.58, 280, 1300, 204, 0.6)),
        new("unevenbar/bar_squeak_big", -20, () => Squeak(0.34, 300, 1)),
        new("unevenbar/bar_squeak_small", -21, () => Squeak(0.2, 430, 2)),
        new("unevenbar/bar_squeak_small-01", -21, () => Squeak(0.17, 470, 3)),
        new("unevenbar/bar_squeak_small-02", -21, () => Squeak(0.23, 395, 4)),
        new("unevenbar/bar_squeak_small-03", -21, () => Squeak(0.15, 520, 5)),
        new("unevenbar/tada_1", -15, () => Figure(150, "G", "trumpet D5:.5' G:3.5 |", "brass .x------", "timpani .r......", "crash .o......")),
        new("unevenbar/tada_2", -15, () => Figure(150, "C G G G", "trumpet E5:.5' E' G:3 |", "brass ..x-----", "glocken r:1 D6:.5 G:2.5 |", "timpani ..r.....")),

        // Her voice, and that of her coach: a hum, a giggle, never a word. A soft bell doubles the notes.
        new("voice/player@salon_mirror_02", -18, () => Says("M:A3:.16 -:.05 M:D4>E4:.3", 0.04)),
        new("voice/player@face_hi", -18, () => Says("A:A4>D5:.16 I:D5>B4:.3", 0.05)),
        new("voice/player@salon_smile", -18, () => Says("I:D5>C5:.09 -:.045 I:E5>D5:.09 -:.045 I:D5>B4:.09 -:.05 A:B4>A4:.16", 0.12)),
        new("voice/player@du_pose01", -18, () => Says("O:G4>D5:.2 U:D5>B4:.26", 0.05)),
        new("voice/player@du_pose02", -18, () => Says("M:G4:.12 A:B4>D5:.14 A:D5>G4:.3", 0.05)),
        new("voice/player@du_pose03", -17, () => Says("I:B4>E5:.12 E:E5>G5:.16 I:G5>D5:.34", 0.06)),
        new("voice/player@du_top", -18, () => Says("M:D4>G4:.2 M:G4>B4:.24", 0.03)),
        new("voice/player@du_bottom", -18, () => Says("M:B4>G4:.14 -:.04 M:G4>D5:.3", 0.03)),
    ];

    public static Wave Make(string path)
    {
        var effect = All.First(effect => effect.Path == path);
        var wave = effect.Make();
        if (!effect.Loops)
        {
            var room = new Room(0.5 + effect.Air, 0.008).Answer(wave);
            wave = room.Times(effect.Air).Add(wave).Trimmed();
            var end = wave.Seconds;
            wave.Shaped(t => Math.Min(1, (end - t) / (end * 0.3)));
        }
        return wave.Times(Math.Pow(10, (effect.Loudness - Loudness.Sounding(wave)) / 20)).Limited(effect.Loops);
    }

    [Makes("sound/effects")]
    static void MakeAll(Output to) =>
        Parallel.ForEach(All, effect => to.Bytes($"Sounds/{effect.Path}.ogg",
            Tools.Once(effect.Path, () => Tools.Vorbis(Make(effect.Path), quality: 4))));

    /// A short flourish for the band: 'player notes' or 'player pattern'.
    static Wave Figure(double tempo, string chords, params string[] lines) => Band.Phrase(new("figure", string.Join('\n', [$"tempo {tempo}", "beats 4", "play A", "[A]", $"chords {chords}",
        .. lines.Select(line => line.Contains('|') ? line : line.Replace(" ", " = "))])));

    /// Sixteen small ticks a second; the pitch lifts a little and falls back where the loop joins.
    static Wave Counter()
    {
        var wave = Wave.Of(0.5);
        for (var i = 0; i < 8; i++) wave.Add(Drop(1180 + 30 * (i % 4), 1000, 0.02, 0.009), 0.03 + i / 16.0, i % 2 == 0 ? 1 : 0.7, i % 2 == 0 ? -0.15 : 0.15, loop: true);
        return wave;
    }

    /// Feet on the sprung floor: a low thump, a knock that small speakers can play too, and cloth.
    static Wave Landing(double weight)
    {
        var wave = Together(0.9,
            (0, 1, Drop(125 + 10 * weight, 78 - 22 * weight, 0.03, 0.05 + 0.06 * weight)),
            (0.002, 0.9, Drop(560 - 150 * weight, 430 - 150 * weight, 0.02, 0.03 + 0.014 * weight)),
            (0.004, 2.6, Air(0.3, t => 1300 - 2500 * t, 0.9, t => Math.Exp(-t / (0.02 + 0.03 * weight)), 300 + (int)(weight * 10))));
        for (var i = 0; weight > 0.8 && i < 4; i++) wave.Add(Drop(260 + 40 * i, 240, 0.05, 0.014), 0.07 + 0.045 * i, 0.2 - 0.04 * i, 0.3 * (i % 2 * 2 - 1));
        return wave;
    }

    /// Wood under load sticks and slips, quicker and quicker.
    static Wave Squeak(double seconds, double hertz, int seed)
    {
        var random = new Random(seed);
        double phase = 0, wobble = 0;
        return Wave.Of(seconds, t =>
        {
            wobble = wobble * 0.999 + (random.NextDouble() - 0.5) * 0.004;
            phase += hertz * (1 + 0.35 * Math.Sin(Math.PI * t / seconds) + wobble) / Wave.Rate;
            return (Math.Sin(2 * Math.PI * phase) + 0.5 * Math.Sin(4 * Math.PI * phase) + 0.3 * Math.Sin(6 * Math.PI * phase)) * Pass(t, seconds, 0.3)
                * (0.75 + 0.25 * Math.Sin(2 * Math.PI * 43 * t));
        }).Through(Filter.Band(hertz * 2.2, 0.6)).Add(Drop(170, 120, 0.02, 0.03), gain: 0.3);
    }

    static Wave Firework()
    {
        var wave = Together(2.6,
            (0, 0.1, Drop(700, 1900, 0.5, 0.16, 0.08)),
            (0.42, 1, Drop(120, 48, 0.05, 0.13)),
            (0.42, 1.6, Air(0.9, t => 300 + 1500 * Math.Exp(-t / 0.05), 0.8, t => Math.Exp(-t / 0.13), 21)));
        var random = new Random(22);
        for (var i = 0; i < 70; i++)
        {
            var late = random.NextDouble();
            wave.Add(Drop(2500 + 4000 * random.NextDouble(), 2200, 0.01, 0.005), 0.6 + 1.3 * late, 0.35 * (1 - late) * random.NextDouble(), random.NextDouble() * 1.6 - 0.8);
        }
        return wave;
    }

    /// "vowel:pitch>pitch:seconds", "-" for a stop of the voice.
    static Wave Says(string text, double breath)
    {
        var words = text.Split(' ').Select(word => word.Split(':')).ToList();
        var wave = Wave.Of(words.Sum(word => double.Parse(word[^1])) + 1);
        double at = 0;
        for (var i = 0; i < words.Count;)
        {
            // What isn't parted by a stop is sung on one breath.
            var breathful = words.Skip(i).TakeWhile(word => word[0] != "-").ToList();
            if (breathful.Count == 0)
            {
                at += double.Parse(words[i++][1]);
                continue;
            }
            if (i > 0) wave.Add(Air(0.08, _ => 2300, 0.7, t => Pass(t, 0.08, 0.7), i), at - 0.05, 0.1 + breath);
            var seconds = breathful.Sum(word => double.Parse(word[^1]));
            var path = new List<(double At, double Pitch, Voice.Mouth Mouth)>();
            var t0 = 0.0;
            foreach (var word in breathful)
            {
                var length = double.Parse(word[^1]);
                var pitches = word[1].Split('>').Select(note => 69 + 12 * Math.Log2(Hertz(note) / 440)).ToList();
                path.Add((t0 + length * 0.2, pitches[0], Shape(word[0])));
                path.Add((t0 + length * 0.8, pitches[^1], Shape(word[0])));
                wave.Add(Ring(440 * Math.Pow(2, (pitches[^1] + 12 - 69) / 12), Glass, 0.5), at + t0 + length * 0.3, 0.035);
                t0 += length;
            }
            var sung = Voice.Sing(seconds, t => Along(t).Pitch + 0.25 * Math.Sin(2 * Math.PI * 5.6 * t) * Math.Clamp((t - 0.15) * 5, 0, 1), t => Along(t).Mouth,
                t => Math.Min(1, t / 0.035) * Math.Min(1, (seconds - t) / Math.Min(0.12, seconds * 0.5)), new Random(i + words.Count), breath);
            wave.Add(sung, at, 0.5);
            at += seconds;
            i += breathful.Count;

            (double Pitch, Voice.Mouth Mouth) Along(double t)
            {
                var next = path.FindIndex(point => point.At > t);
                if (next < 0) return (path[^1].Pitch, path[^1].Mouth);
                if (next == 0) return (path[0].Pitch, path[0].Mouth);
                var (a, b) = (path[next - 1], path[next]);
                var x = (t - a.At) / (b.At - a.At);
                x = x * x * (3 - 2 * x);
                return (a.Pitch + (b.Pitch - a.Pitch) * x, Voice.Mouth.Between(a.Mouth, b.Mouth, x));
            }
        }
        return wave.Through(Filter.HighCut(6500));

        static Voice.Mouth Shape(string vowel) => vowel switch
        {
            "M" => Voice.Mouth.M,
            "A" => Voice.Mouth.A,
            "E" => Voice.Mouth.E,
            "I" => Voice.Mouth.I,
            "O" => Voice.Mouth.O,
            _ => Voice.Mouth.U,
        };
    }
}
