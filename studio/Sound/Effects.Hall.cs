using static Studio.Sound.Craft;

namespace Studio.Sound;

// The people in the hall, who wait for her, hold their breath and cheer; and the band's answers to what she does.
public static partial class Effects
{
    static Effect[] Hall =>
    [
        new("sound_effect/murmur",     -29,   () => Crowd.Murmur(38, 14, 801)) { Loops = true },                                    // until she comes
        new("sound_effect/hush",       -30,   () => Crowd.Hush(6, 802)),                                                            // the lamps go down
        new("sound_effect/far",        -34,   () => Throat.Says(new(0.75, 0.4, 1, 2), Cough, 840)) { Air = 0.4 },                   // so quiet that one hears a cough
        new("sound_effect/far-2",      -35,   () => Crowd.Applause(1, 1.1, 803, together: 0.29)),
        new("sound_effect/gasp",       -25,   () => Crowd.Gasp(24, 804)),                                                           // she flies
        new("sound_effect/gasp-2",     -25,   () => Crowd.Gasp(24, 805)),
        new("sound_effect/cheer_1",    -25,   () => Crowd.Applause(60, 1.8, 807).Add(Crowd.Hey(24, 806), gain: 0.6)),
        new("sound_effect/cheer_2",    -22.5, () => Crowd.Applause(110, 2.6, 810).Add(Crowd.Cheer(24, 2.6, 809), gain: 0.5)),
        new("sound_effect/cheer_3",    -21.5, () => Crowd.Applause(150, 3.6, 813).Add(Crowd.Cheer(40, 3.6, 812), gain: 0.6).Add(Crowd.Whistles(3, 3, 814), gain: 0.2)),
        new("sound_effect/ovation",    -20.5, () => Crowd.Applause(120, 9.3, 822).Add(Crowd.Cheer(50, 9, 821), gain: 0.6).Add(Crowd.Whistles(6, 8, 824), gain: 0.2)), // all that she has shown
        .. new[] { "", "-2", "-3" }.Select((take, i) => new Effect($"sound_effect/clap_along{take}", -26,                           // on the beat, from her first great flight on; under the band only the hall's first answer is heard
            () => Crowd.Applause(30, 0.2, 816 + i, together: 0.4, echoes: 0.6)) { Air = 0 }),
        new("sound_effect/landed",     -21,   () => Figure(120, "G", "kick X.......", "lowtom X.......", "crash x.......")),        // the band strikes with her feet
        new("sound_effect/go",         -21,   () => Together(1.6, (0, 1, Figure(120, "G", "kick X.......", "snare x.......", "crash X.......")), (0, 0.1, Crowd.Hey(40, 815)))),
        new("sound_effect/mark_1",     -27,   () => Figure(120, "G", "celesta G5:4 |", "harp G4:4 |", "vibes G4:4 |")) { Air = 0.25 }, // a card, and the next, and the third
        new("sound_effect/mark_2",     -26,   () => Figure(120, "G", "celesta B5:4 |", "harp B4:4 |", "vibes B4:4 |", "pizzicato G3:4 |")) { Air = 0.25 },
        new("sound_effect/mark_3",     -25.5, () => Figure(120, "G", "celesta D6:4 |", "harp D5:4 |", "vibes D5:4 |", "pizzicato G3:4 |", "strings x-------")) { Air = 0.25 },
        new("sound_effect/total",      -18,   () => Band.Phrase(new("total", Total))) { Air = 0.2 },                                // her marks together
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

    /// <summary>Three short bursts, and hardly any breath between them.</summary>
    const string Cough = "uh/600/0/0 uh/700/.01/1.5/1 uh/560/.05/.8/.8 uh/420/.06/.2/.6 uh/400/.09/0/0 uh/700/.01/1.5/1 uh/520/.05/.8/.8 uh/420/.06/.2/.6 uh/400/.2/0/0 uh/600/.01/1/1 uh/450/.05/.5/.8 uh/400/.1/.1/.5";

    /// <summary>One burst, and what glitters down from it.</summary>
    static Wave Rocket(int number) => Together(1.6, (0, 1, Burst(number)), (0.14, 0.10, Sparkles(22, 0.9, 860 + number)));
}
