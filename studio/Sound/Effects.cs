using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using static Studio.Sound.Craft;

namespace Studio.Sound;

/// <summary>Every short sound of the game. The town and the rooms stand in G major: over it only D, A and E never rub against the tune,
/// so whatever has a pitch is tuned to these three. A name stands for a family: 'name', 'name-2' and 'name-3' take turns.</summary>
public static partial class Effects
{
    sealed record Effect(string Path, double Loudness, Func<Wave> Make, [CallerFilePath] string File = "", [CallerMemberName] string Table = "")
    {
        /// <summary>Goes round without a gap.</summary>
        public bool Loops { get; init; }
        public double Air { get; init; } = 0.12;

        /// <summary>Whose notes it plays, if they are a tune's: it is made anew when they change.</summary>
        public string? Tune { get; init; }

        /// <summary>Of the packed file. Pure tones that go round need more of it, or their seam ticks.</summary>
        public int Quality { get; init; } = 4;
    }

    static Effect[] Common =>
    [
        // Touch: heard thousands of times, so hardly more than a fingertip on wood, and never the same twice running.
        new("sound_effect/generic_tap",   -18.0, () => Tap("D5", 0.30)),
        new("sound_effect/generic_tap-2", -19.5, () => Tap("D5", 0.12)),
        new("sound_effect/generic_tap-3", -18.5, () => Tap("E5", 0.24)),
        new("sound_effect/generic_tap-4", -20.0, () => Tap("E5", 0.08)),
        new("sound_effect/generic_tap-5", -18.5, () => Tap("A4", 0.36)),
        new("general_button",             -19.0, () => Tap("A4", 0.20)),
        new("showPopupAudio",  -21, () => Together(0.7, (0, 1, Notes(Bar, 0.055, "D5 D6")), (0, 0.5, Breath(900, 0.09, 11)))),
        new("closePopupAudio", -23, () => Together(0.6, (0, 1, Notes(Bar, 0.055, "A5 A4")), (0, 0.5, Breath(600, 0.08, 12))).Through(Filter.HighCut(2600))),
        new("sound_effect/curtain", -27, () => Together(1.4, (0, 1, Whoosh(1.2, 420, 1300, 13, 0.4)), (0.62, 0.25, Notes(Bar, 0.07, "D5 A5")))),   // the room changes

        // The numbered effects, each with a task of its own.
        new("sound_effect/button_click_02",   -19, () => Notes(Bar, 0.055, "D5 A5")),                                                        // a switch turns
        new("sound_effect/button_click_03",   -24, () => Chosen("D6 A6", "D5", 31)),                                                         // chosen, put on, a mark
        new("sound_effect/button_click_03-2", -24, () => Chosen("A5 E6", "A4", 32)),
        new("sound_effect/button_click_03-3", -24, () => Chosen("A5 D6", "D5", 33)),
        new("sound_effect/button_click_04",   -19, () => InPlace("D5")),                                                                     // arrives at its place
        new("sound_effect/button_click_04-2", -19, () => InPlace("E5")),
        new("sound_effect/button_click_04-3", -19, () => InPlace("A5")),
        new("sound_effect/button_click_05",   -20, () => Coin("A5", "E7")),                                                                  // a coin pops up
        new("sound_effect/button_click_05-2", -20, () => Coin("D6", "A7")),
        new("sound_effect/button_click_05-3", -20, () => Coin("E5", "E7")),
        new("sound_effect/button_click_06",   -26, () => Together(0.7, (0, 1, Breath(1500, 0.14, 6)), (0, 0.5, Whoosh(0.42, 500, 2100, 6, 0.3)))), // something flies
        new("sound_effect/button_click_07",   -22, () => Notes(Chime, 0.05, "A5 A6 E7")),                                                    // coin or star caught, unlocked
        new("sound_effect/button_click_07-2", -22, () => Notes(Chime, 0.05, "A6 A5 E7")),
        new("sound_effect/button_click_07-3", -22, () => Notes(Chime, 0.05, "A5 E7 A6")),
        new("sound_effect/button_click_08",   -26, () => Together(0.4, (0, 1, Breath(2400, 0.05, 8)), (0.09, 0.5, Breath(1500, 0.03, 9)))),   // a page turns
        new("sound_effect/button_click_09",   -20, () => Tap("D6", 0.6)),                                                                    // a slider's notch, a coin is counted
        new("sound_effect/button_click_09-2", -20, () => Tap("E6", 0.6)),
        new("sound_effect/button_click_10",   -26, Counter) { Loops = true },                                                                // a counter runs
        new("sound_effect/button_click_11",   -22, () => Together(0.5, (0, 1, Breath(700, 0.08, 111)), (0.16, 0.8, Ring(Hertz("D5"), Bar)))), // a drawer
        new("sound_effect/button_click_12",   -19, () => Drop(480, Hertz("D5"), 0.02, 0.05, 0.002)),                                         // one after the other they pop in
        new("sound_effect/button_click_12-2", -19, () => Drop(520, Hertz("E5"), 0.02, 0.05, 0.002)),
        new("sound_effect/button_click_12-3", -19, () => Drop(700, Hertz("A5"), 0.02, 0.05, 0.002)),
        new("sound_effect/button_click_13",   -20, () => Notes(Bar, 0.09, "D5 A4").Through(Filter.HighCut(3500))),                           // close, not now
        new("sound_effect/button_click_14",   -23, () => Notes(Chime, 0.045, "A6 E6 D6 A6 E7 D7", 0.6)),                                     // magic dust
        new("sound_effect/button_click_15",   -24, () => Together(1.3, (0, 0.7, Notes(Bar, 0.05, "D5 D6")), (0, 1, Notes(Chime, 0.05, "D5 A5 D6 A6 D7", 0.9)))), // a new look: heard with every dress, so no fanfare
        new("sound_effect/reward", -17, () => Together(3, (0, 1, Figure(200, "D", "glocken r:1.5 A5:.5 D6:2 |", "brass D4:.5' A4' A4' D5:2.5 |", "trumpet A4:.5' D5' D5' A5:2.5 |")), (0.35, 0.1, Notes(Chime, 0.06, "A6 D7 A6 E7")))), // a reward; the music steps back
        new("sound_effect/button_click_16",   -22, () => Notes(Bar, 0.075, "D5 A5 D6", 1.3)),                                                // the way on is open
        new("sound_effect/button_click_17",   -20, () => Together(1.2, (0, 0.7, Tap("D5", 0.3)), (0.03, 1, Notes(Chime, 0.07, "D6 A6", 0.8)))), // fits
        new("sound_effect/button_click_18",   -26, () => Breath(1300, 0.09, 18)),                                                            // swings round
        new("sound_effect/button_click_19",   -24, () => Notes(Chime, 0.04, "D4 D5 A5 D6 A6 D7", 0.8)),                                      // the picture is ready
        new("sound_effect/button_click_20",   -17, () => Ring(Hertz("D3"), Skin)),                                                           // three, two, one
        new("sound_effect/button_click_21",   -26, () => Together(0.4, (0, 1, Ring(Hertz("D3"), Skin, 0.6)), (0, 0.5, Ring(Hertz("G4"), Bar, 0.4)), (0, 0.4, Ring(Hertz("D5"), Bar, 0.4)))), // a tap on the beat
        new("sound_effect/take_off",          -25, () => Together(0.5, (0, 1, Breath(1300, 0.1, 24)), (0.02, 0.4, Drop(620, Hertz("A4"), 0.05, 0.07)))), // something is taken off

        new("sound_effect/7.11", -22, () => Together(1.4, (0, 1, Notes(Chime, 0.05, "D6 A6 D7")), (0, 0.7, Drop(380, Hertz("D5"), 0.02, 0.07, 0.002)))), // a bonus place is filled
        new("sound_effect/1.17", -19, () => Together(1, (0, 0.5, Breath(900, 0.16, 117)), (0, 0.9, Notes(Bar, 0.07, "D5 A5")))),              // a present comes out
        new("sound_effect/1.15", -22, () => Together(1.4, (0, 0.8, Ring(Hertz("A5"), Bar, 0.2)), (0.07, 0.9, Notes(Chime, 0.06, "A5 E7 A6")))), // a lock springs open

        // The hall.
        new("sound_effect/contest_17_small_jump", -21, () => Thump(115, 2500, 0.029, 0.015, 35)),
        new("sound_effect/contest_17_small_jump-2", -22, () => Thump(117, 2500, 0.026, 0.013, 26)),
        new("sound_effect/contest_17_small_jump-3", -21.5, () => Thump(112, 2500, 0.031, 0.016, 44)),
        new("sound_effect/contest_16_medium_jump", -20, () => Thump(106, 2500, 0.036, 0.015, 65)),
        new("sound_effect/contest_16_medium_jump-2", -20.5, () => Thump(102, 2500, 0.039, 0.017, 76)),
        new("sound_effect/contest_15_big_jump", -19, () => Thump(95, 2500, 0.06, 0.015, 100)),
        new("sound_effect/contest_07_handclap", -25, () => Crowd.Applause(70, 2.3, 7, together: 0.4)),
        new("sound_effect/contest_08_applauded", -22, () => Crowd.Applause(170, 4, 8)),
        new("sound_effect/contest_18_intro_crowd_cheering", -21, () => Crowd.Cheer(60, 4.4, 18).Add(Crowd.Applause(80, 4.4, 180), gain: 0.7).Add(Crowd.Whistles(4, 3.6, 181), gain: 0.2)),

        // The bars: wood that gives, air that passes, a landing, a bow.
        new("unevenbar/land", -19, () => Thump(98, 2500, 0.05, 0.014, 90)),
        new("unevenbar/final_jump_woosh", -26, () => Whoosh(0.75, 260, 1700, 201, 0.55)),
        new("unevenbar/jump_between_bar_woosh", -27, () => Whoosh(0.5, 320, 1500, 202, 0.5)),
        new("unevenbar/jump_between_bar_woosh-01", -27, () => Whoosh(0.42, 360, 1800, 203, 0.45)),
        new("unevenbar/jump_between_bar_woosh-02", -27, () => Whoosh(0.58, 280, 1300, 204, 0.6)),
        new("unevenbar/bar_squeak_big", -20, () => Thump(120, 1800, 0.05, 0.13, 1)),
        new("unevenbar/bar_squeak_small", -21, () => Thump(120, 1800, 0.04, 0.09, 2)),
        new("unevenbar/bar_squeak_small-01", -21, () => Thump(120, 1800, 0.04, 0.08, 3)),
        new("unevenbar/bar_squeak_small-02", -21, () => Thump(120, 1800, 0.04, 0.1, 4)),
        new("unevenbar/bar_squeak_small-03", -21, () => Thump(120, 1800, 0.04, 0.07, 5)),
        new("unevenbar/tada_1", -17, () => Figure(150, "G", "trumpet D5:.5' G:3.5 |", "brass .x------", "timpani .r......", "crash .o......")),
        new("unevenbar/tada_2", -17, () => Figure(150, "C G G G", "trumpet E5:.5' E' G:3 |", "brass ..x-----", "glocken r:1 D6:.5 G:2.5 |", "timpani ..r.....")),
        .. Tadas("dance_01", "Bm7", "A4", "D5",  "F#5"),
        .. Tadas("dance_02", "F",   "C5", "F5",  "A5"),
        .. Tadas("dance_03", "Gm",  "D5", "G5",  "Bb5"),
        .. Tadas("dance_04", "Bb",  "F4", "Bb4", "D5"),
    ];

    /// <summary>Two flourishes for a tune of a show, on the chord by which it goes to its end, where that isn't G.</summary>
    static Effect[] Tadas(string tune, string chord, string below, string note, string above) =>
    [
        new($"unevenbar/{tune}/tada_1", -17, () => Figure(150, chord, $"trumpet {below}:.5' {note}:3.5 |", "brass .x------", "timpani .r......", "crash .o......")),
        new($"unevenbar/{tune}/tada_2", -17, () => Figure(150, chord, $"trumpet {note}:.5' {note}' {above}:3 |", "brass ..x-----", $"glocken r:1 {note}:.5 {above}:2.5 |", "timpani ..r.....")),
    ];

    static readonly Effect[] All = [.. Common, .. Show, .. Hall, .. Rooms, .. Voices];

    static readonly string Code = Tools.CodeOf(name => name.StartsWith("Effects"));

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

    [Makes("sound/effects", OneByOne = true)]
    static void MakeAll(Output to) =>
        Parallel.ForEach(All.Where(effect => to.Wants("Sounds/" + effect.Path)), effect => to.From(Output.Place(effect.File, effect.Table)).Bytes($"Sounds/{effect.Path}.ogg",
            Tools.Once(effect.Path, effect.Path + (effect.Tune is { } tune ? Music.Text(tune) : "") + Code, () => Tools.Vorbis(Make(effect.Path), effect.Quality))));

    /// <summary>A short flourish for the band: 'player notes' or 'player pattern'.</summary>
    static Wave Figure(double tempo, string chords, params string[] lines) => Band.Phrase(new("figure", string.Join('\n', [$"tempo {tempo}", "beats 4", "play A", "[A]", $"chords {chords}",
        .. lines.Select(line => line.Contains('|') ? line : line.Replace(" ", " = "))])));

    /// <summary>A little wheel with sixteen teeth a second, of which each second one comes late, and a tune so faint that it only colours them.</summary>
    static Wave Counter()
    {
        var wave = Wave.Of(0.5).Add(Notes(Bar, 1 / 16.0, "D5 D6 A6 D6 D5 D6 A6 D6", 0.2), gain: 0.05, loop: true);
        for (var i = 0; i < 8; i++) wave.Add(Click(100 + i), i / 16.0 + i % 2 * 0.012, i % 2 == 0 ? 1 : 0.7, i % 2 * 0.3 - 0.15, loop: true);
        return wave;
    }

    static Wave Coin(string note, string chime) => Together(0.5, (0, 1, Drop(Hertz(note) * 0.7, Hertz(note), 0.015, 0.05, 0.002)), (0.02, 0.4, Ring(Hertz(chime), Chime, 0.4)));

    /// <summary>A soft pop, right or left.</summary>
    static Wave Burst(int number) => Wave.Of(1.2).Add(Together(1.2,
        (0, 1, Drop(190, 70, 0.03, 0.07)),
        (0, 0.1, Struck(200, 900, 0.03, 31 + number)),
        (0, 1.5, Air(0.6, t => 700 + 1900 * Math.Exp(-t / 0.06), 0.8, t => Math.Min(1, t / 0.001) * Math.Exp(-t / 0.09), 21 + number))), pan: (number % 2 * 2 - 1) * (0.3 + 0.1 * number));
}
