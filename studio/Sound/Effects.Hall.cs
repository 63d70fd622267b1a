using static Studio.Sound.Craft;

namespace Studio.Sound;

// The people in the hall, who wait for her, hold their breath and cheer; and the band's answers to what she does.
public static partial class Effects
{
    static Effect[] Hall =>
    [
        new("sound_effect/murmur",     -29,   () => Crowd.Murmur(38, 14, 801)) { Loops = true },                                    // until she comes
        new("sound_effect/hush",       -30,   Hush) { Air = 0.5 },                                                                  // the lamps go down
        new("sound_effect/far",        -34,   Cough) { Air = 0.9 },                                                                 // so quiet that one hears a cough
        new("sound_effect/far-2",      -33,   () => Crowd.Applause(1, 0.9, 803, together: 0.29)) { Air = 0.9 },
        new("sound_effect/gasp",       -25,   () => Crowd.Gasp(70, 804)) { Air = 0.3 },                                             // she flies
        new("sound_effect/gasp-2",     -25,   () => Crowd.Gasp(70, 805)) { Air = 0.3 },
        new("sound_effect/cheer_1",    -25,   () => Together(2.4, (0, 0.30, Crowd.Hey(24, 806)), (0, 1, Crowd.Applause(60, 2, 807)))) { Air = 0.3 },
        new("sound_effect/cheer_2",    -22.5, () => Together(3.2, (0, 0.22, Crowd.Hey(70, 808)), (0, 0.10, Crowd.Cheer(80, 2.3, 809)), (0, 1, Crowd.Applause(110, 2.8, 810)))) { Air = 0.3 },
        new("sound_effect/cheer_3",    -21.5, () => Together(4.2, (0, 0.22, Crowd.Hey(140, 811)), (0, 0.13, Crowd.Cheer(220, 3.3, 812)), (0, 0.8, Crowd.Applause(150, 3.8, 813)), (0.5, 0.9, Crowd.Whistles(4, 2.5, 814)))) { Air = 0.35 },
        new("sound_effect/ovation",    -20.5, Ovation) { Air = 0.35 },                                                              // all that she has shown
        new("sound_effect/clap_along", -24,   () => Crowd.Applause(120, 0.3, 816, together: 1)) { Air = 0.3 },                      // on the beat, from her first great flight on
        new("sound_effect/landed",     -21,   () => Figure(120, "G", "kick X.......", "lowtom X.......", "crash x.......")),        // the band strikes with her feet
        new("sound_effect/go",         -21,   () => Together(1.6, (0, 1, Figure(120, "G", "kick X.......", "snare x.......", "crash X.......")), (0, 0.02, Crowd.Hey(40, 815)))),
        new("sound_effect/mark_1",     -25,   () => Figure(120, "G", "celesta G5:4 |", "harp G4:4 |", "vibes G4:4 |")) { Air = 0.25 },   // a card, and the next, and the third
        new("sound_effect/mark_2",     -24,   () => Figure(120, "G", "celesta B5:4 |", "harp B4:4 |", "vibes B4:4 |", "pizzicato G3:4 |")) { Air = 0.25 },
        new("sound_effect/mark_3",     -23.5, () => Figure(120, "G", "celesta D6:4 |", "harp D5:4 |", "vibes D5:4 |", "pizzicato G3:4 |", "strings x-------")) { Air = 0.25 },
        new("sound_effect/total",      -15,   () => Band.Phrase(new("total", Total))) { Air = 0.2 },                                // her marks together
        new("sound_effect/medal_comes", -20,  () => Figure(100, "D7sus4", "harp A3:.125 C4 D G A C5 D G A C6 D G A:2.5 |", "vibes r:1.5 G5:.25 A C6 D:1.75 |", "horn r:1 D4:3 |", "strings x-------")) { Air = 0.3 },
        new("sound_effect/medal",      -16.5, Medal) { Air = 0.15, Tune = "medal" },                                                // over bgm/medal, in the same moment
        new("sound_effect/star",       -18.5, () => Figure(165, "G", "glocken B5:.5 D6 G:3 |", "harp B4:.5 D5 G:.125 B D6 G:2.625 |", "horn r:1 G4:3 |", "vibes r:1 B4:3 |", "strings ..x-----")) { Air = 0.25 }, // a room's star
        new("sound_effect/rocket",     -21,   () => Rocket(0)) { Air = 0.35 },
        new("sound_effect/rocket-2",   -22,   () => Rocket(1)) { Air = 0.35 },
        new("sound_effect/rocket-3",   -21,   () => Rocket(2)) { Air = 0.35 },
        new("sound_effect/rocket-4",   -22,   () => Rocket(3)) { Air = 0.35 },
    ];

    /// <summary>Two bars of the town's tune.</summary>
    const string Total = """
        tempo 138
        beats 4
        band  violins -18  trumpet -18  flute -25  brass -21  horn -22  glocken -29  timpani -24  drums -24  strings -26
        play  A
        [A]
        force     8
        chords    G | D7 G . .
        violins   B4:.5 D5 G:1' G' F#:.5 G | A:1' D6:3 |
        trumpet   with violins -12
        flute     with violins 12
        horn      G4:2 B3:1 D4 | F#:1' G:3 |
        brass     = x.x.x.xx x.x-----
        strings   = x------- x.x-----
        glocken   G6:.5 r:3.5 | r:1 G6:.5 B D7:2 |
        timpani   = r.....rr r.rrrrrr
        crash     = x....... ..x.....
        """;

    /// <summary>Music stands too low in the mix for her greatest moment: those who carry the tune play its first bars once more, over it.
    /// They swell until she has landed from her jump, and leave the drums to the others: nobody is to be startled.</summary>
    static Wave Medal()
    {
        const double bars = 4, fades = 2, soft = 0.2, swells = 2.6, full = 4.2, held = -8;
        var score = Music.Read("medal");
        var seconds = bars * score.BeatsPerBar * 60 / score.Tempo;
        foreach (var (who, notes) in score.Parts)
            if (who is "harp" or "strings" or "choir" or "brass" or "cello" or "upright" or "flute" or "celesta" or "drums") score.Parts.Remove(who);
            else notes.RemoveAll(note => note.Beat >= (who == "timpani" ? 1 : bars) * score.BeatsPerBar);
        var wave = Band.Phrase(score).Cut(0, (int)(seconds * Wave.Rate));
        // Rockets, cheers and the whole orchestra come on top of it: its own peaks are held back first.
        return wave.Times(Math.Pow(10, (held - Loudness.Sounding(wave)) / 20)).Limited()
            .Shaped(t => Math.Min(1, (seconds - t) / fades) * (soft + (1 - soft) * Ease(Math.Clamp((t - swells) / (full - swells), 0, 1))));

        static double Ease(double x) => x * x * (3 - 2 * x);
    }

    static Wave Ovation()
    {
        var wave = Together(10, (0, 0.16, Crowd.Hey(160, 820)), (0, 0.10, Crowd.Cheer(240, 5, 821)), (0, 0.8, Crowd.Applause(230, 9.4, 822)), (2.4, 0.08, Crowd.Cheer(120, 4, 823)), (0.8, 0.8, Crowd.Whistles(7, 5, 824)));
        return wave.Shaped(t => Math.Min(1, 0.3 + 0.7 * t / 1.6));
    }

    static Wave Hush()
    {
        var random = new Random(802);
        var wave = Wave.Of(2);
        for (var i = 0; i < 5; i++)
        {
            double length = 0.45 + 0.4 * random.NextDouble(), hertz = 2900 + 1040 * random.NextDouble();
            wave.Add(Air(length, t => hertz - 500 * t / length, 0.6, t => Pass(t, length, 0.3), 830 + i), i * 0.17, Math.Pow(0.88, i), random.NextDouble() * 1.8 - 0.9);
        }
        return wave.Through(Filter.HighCut(5200));
    }

    static Wave Cough()
    {
        var wave = Wave.Of(0.8);
        for (var i = 0; i < 2; i++)
            wave.Add(Air(0.3, t => 700 - 900 * t, 0.9, t => Math.Min(1, t / 0.004) * Math.Exp(-t / 0.05), 840 + i), i * 0.27, 2)
                .Add(Voice.Sing(0.14, t => 50 - 20 * t, _ => Voice.Mouth.O.Grown(0.74), t => Math.Exp(-t / 0.04), new Random(850 + i), breath: 0.4, rough: 1.5), i * 0.27, 0.6);
        return wave.Through(Filter.HighCut(2200));
    }

    /// <summary>One burst, and what glitters down from it.</summary>
    static Wave Rocket(int number) => Together(1.6, (0, 1, Burst(number)), (0.14, 0.10, Sparkles(22, 0.9, 860 + number)));
}
