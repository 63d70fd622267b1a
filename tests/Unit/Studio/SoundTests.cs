/*
 * Tests the sound workshop from the meter to the finished recordings. Waves made from formulas,
 * whose loudness and peaks can be worked out by hand, check the meter, the limiter and the room.
 * The short score in Small is read as it stands, and then with planted mistakes that the reader or
 * the critic must name. The last tests unpack the game's own sound files and compare them with
 * each other, so they need the content folder to be filled.
 */
using System.Text.RegularExpressions;
using Robot;
using Studio.Sound;

namespace Tests.Studio;

public sealed class SoundTests
{
    /// <summary>
    /// Both sides get the same tone unless the right one is silenced, which halves the power and so
    /// takes 3.01 dB off.
    /// </summary>
    static Wave Sine(double hertz, double level, double seconds, bool right = true)
    {
        var wave = Wave.Of(seconds, t => level * Math.Sin(2 * Math.PI * hertz * t));
        if (!right) Array.Clear(wave.Right);
        return wave;
    }

    [Fact]
    public void The_meter_hears_what_the_standard_says()
    {
        Assert.Equal(-3.01, Loudness.Whole(Sine(997, 1, 5, right: false)), 0.05);
        // On both sides a sine of level 1 reads 0, so the level for -23 is simply 10 to the power
        // of -23/20.
        Assert.Equal(-23, Loudness.Whole(Sine(997, Math.Pow(10, -23 / 20.0), 5)), 0.05);
        // Bass reaches the ear weaker and treble stronger.
        Assert.True(Loudness.Whole(Sine(40, 0.5, 5)) < Loudness.Whole(Sine(997, 0.5, 5)) - 3);
        Assert.Equal(3.3, Loudness.Whole(Sine(8000, 0.5, 5)) - Loudness.Whole(Sine(997, 0.5, 5)), 0.3);
    }

    [Fact]
    public void Pauses_and_whispers_do_not_make_a_piece_quieter()
    {
        var loud = Sine(997, 0.2, 6);
        // Six loud seconds in twenty would read 5.2 dB lower in a plain mean. The added whisper is
        // 40 dB below the tone, so it must be left out like the silence.
        var withPause = Wave.Of(20).Add(loud).Add(Sine(997, 0.002, 8), at: 10);
        Assert.Equal(Loudness.Whole(loud), Loudness.Whole(withPause), 0.3);
        Assert.Equal(Loudness.Whole(loud), Loudness.Sounding(Wave.Of(3).Add(Sine(997, 0.2, 0.05), at: 1)), 0.7);
    }

    [Fact]
    public void Peaks_between_the_samples_are_found_and_turned_down()
    {
        // A quarter of the sample rate, met halfway between its crests: every sample reads 0.707.
        var hidden = Wave.Of(0.5, t => Math.Min(1, t * 20) * Math.Min(1, (0.5 - t) * 20) * Math.Sin(2 * Math.PI * Wave.Rate / 4 * t + Math.PI / 4));
        // This must be read before Limited is called, which may change the wave itself.
        Assert.InRange(hidden.Left.Max(), 0.70f, 0.71f);
        Assert.Equal(0, Loudness.TruePeak(hidden), 0.1);

        var limited = hidden.Limited();
        Assert.InRange(Loudness.TruePeak(limited), Limiter.Ceiling - 0.3, Limiter.Ceiling + 0.05);

        // In a loop a crest at the very start is also met from the end.
        var loop = Wave.Of(1, t => 0.1 * Math.Sin(2 * Math.PI * 100 * t));
        loop.Left[3] = loop.Right[3] = 1.5f;
        // The result isn't used: the next lines read the same wave, so Limited has to work in
        // place.
        loop.Limited(loop: true);
        // Turning by half a second brings the seam into the middle, where the meter sees the crest
        // with its neighbours on both sides.
        Assert.True(Loudness.TruePeak(loop.Turned(Wave.Rate / 2)) <= Limiter.Ceiling + 0.1);
        // The last sample is compared with what it was before. Less than 0.9 of it means that the
        // gain was already going down at the end, ahead of the crest at the start.
        Assert.True(Math.Abs(loop.Left[^1] / (0.1 * Math.Sin(2 * Math.PI * 100 * (Wave.Rate - 1.0) / Wave.Rate))) < 0.9);
    }

    [Fact]
    public void A_room_answers_a_loop_without_a_seam()
    {
        var click = new Wave(Wave.Rate);
        // So close to the end, nearly all of the answer falls behind the click's last sample.
        click.Left[^100] = click.Right[^100] = 1;
        var room = new Room(0.4);
        var once = room.Answer(click);
        var round = room.Answer(click, loop: true);
        // What rings on after the end in the one must stand at the beginning of the other.
        for (var i = 0; i < 12000; i += 997) Assert.Equal(once.Left[click.Length + i], round.Left[i], 1e-5f);
        // Two silent answers would agree as well, so there must be something to hear.
        Assert.True(round.Left.Take(12000).Max() > 0.001f);
    }

    const string Small = """
        tempo 120
        beats 4
        play A B
        [A]
        lead   flute
        chords C | F G7
        flute  E5:1.5 D:.5' C5:2~ | C:1 r A4> G#
        bass   = r-f-
        nylon  = x-------
        [B like A]
        oboe   under flute
        bass   = r--s
        """;

    [Fact]
    public void A_score_says_what_is_played()
    {
        var score = new Score("small", Small);
        // Two bars of four beats, played as A and again as B, make 16 beats, and at tempo 120 each
        // lasts half a second.
        Assert.Equal((16, 8.0), (score.Beats, score.Seconds));
        // Octave and length carry on from note to note, the tick halves .5 to .25, and the tie
        // joins 2 and 1 across the bar line into 3.
        Assert.Equal([(0, 1.5, 76), (1.5, 0.25, 74), (2, 3, 72), (6, 1, 69), (7, 1, 68)],
            score.Parts["flute"].Take(5).Select(note => (note.Beat, note.Length, note.Pitch)));
        Assert.True(score.Parts["flute"][3].Accent > score.Parts["flute"][2].Accent);
        // r is the root and f the fifth. C gives 36 and 43; in the second bar F gives its root 29,
        // but by beat 6 G7 has taken over, and its fifth is 38.
        Assert.Equal([(0, 36), (2, 43), (4, 29), (6, 38)], score.Parts["bass"].Take(4).Select(note => (note.Beat, note.Pitch)));
        // The guitar holds its chord for the bar but moves on with the harmony.
        Assert.Equal([(4.0, 2.0), (6.0, 2.0)], score.Parts["nylon"].Where(note => note.Beat is >= 4 and < 8).Select(note => (note.Beat, note.Length)).Distinct());
        // The second voice stays below the first, in the chord; the first section doesn't have it.
        Assert.All(score.Parts["oboe"], note => Assert.True(note.Beat >= 8));
        // The flute starts on E5, 76, and the next note of the C chord below it is C5, 72.
        Assert.Equal(72, score.Parts["oboe"][0].Pitch);
    }

    [Fact]
    public void A_held_chord_ends_with_the_harmony_and_not_with_the_bar()
    {
        var score = new Score("held", "play A\n[A]\nchords C | C F | F | G\nstrings = x--- ---- ---- --..");
        // C sounds across the bar line to beat 6, F from there to 12, and the dots cut G off at
        // 14.
        Assert.Equal([(0, 6.0), (6, 6.0), (12, 2.0)], score.Parts["strings"].Select(note => (note.Beat, note.Length)).Distinct());
    }

    /// <summary>
    /// Each row spoils one place of Small, and the message must name it. With C5:1 the first bar
    /// holds 1.5 + .5 + 1 = 3 beats. The first text has to occur in Small, or nothing is spoilt and
    /// nothing is thrown.
    /// </summary>
    [Theory]
    [InlineData("C5:2~", "C5:1", "bar 1 has 3 beats")]
    [InlineData("F G7", "F H7", "'H'")]
    [InlineData("flute  E5", "kazoo  E5", "kazoo")]
    [InlineData("r-f-", "r-?-", "'?'")]
    [InlineData("| C:1 r A4> G#", "", "1 bars where the chords have 2")]
    public void A_slip_of_the_pen_is_named(string right, string wrong, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => new Score("small", Small.Replace(right, wrong))).Message);

    [Fact]
    public void The_critic_finds_wrong_notes()
    {
        Assert.Contains(Critic.Read(new("planted", Small.Replace("C5:2~ | C:1", "F#5:2 | C:1"))), fault => fault.Contains("F#5 doesn't belong"));
        // The line is added to section B, the last one, where D#5 sounds a semitone below the
        // flute's E5.
        Assert.Contains(Critic.Read(new("planted", Small + "\nclarinet D#5:4 | r:4")), fault => fault.Contains("rubs"));
    }

    [Fact]
    public void The_games_tunes_have_no_wrong_notes()
    {
        // Without any names the next line would pass unheard.
        Assert.NotEmpty(Music.Names);
        Assert.Empty(Music.Names.SelectMany(name => Critic.Read(Music.Read(name)).Select(fault => $"{name}: {fault}")));
    }

    [Fact]
    public void The_same_effect_comes_out_the_same()
    {
        var (first, second) = (Effects.Make("sound_effect/1.17"), Effects.Make("sound_effect/1.17"));
        Assert.Equal(first.Left, second.Left);
        Assert.Equal(first.Right, second.Right);
        Assert.True(first.Left.Max() > 0.05f);
    }

    /// <summary>Calls, taps and fanfares. Music is measured by itself.</summary>
    [Fact]
    public void No_sound_startles()
    {
        const double startling = 7.5;
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.None);
        var sounds = ((string[])["voice", "sound_effect", "unevenbar"]).SelectMany(kind => Directory.GetFiles(Path.Combine(Files.Content, "Sounds", kind), "*.ogg")).AsParallel().Select(file =>
        {
            var samples = Recording.Unpack(new(File.ReadAllBytes(file)));
            var wave = new Wave(samples.Length / 2);
            // Left and right alternate in the unpacked samples, so a wave is half as long as their
            // list.
            for (var i = 0; i < wave.Length; i++) (wave.Left[i], wave.Right[i]) = (samples[2 * i], samples[2 * i + 1]);
            return (Name: Path.GetFileNameWithoutExtension(file), Loud: Loudness.Sounding(wave));
        }).OrderBy(sound => sound.Loud).ToList();
        // The middle one of the sorted sounds is the measure, as a few very loud ones can't shift
        // it much.
        var usual = sounds[sounds.Count / 2].Loud;
        Assert.All(sounds, sound => Assert.True(sound.Loud < usual + startling, $"{sound.Name} startles: it is {sound.Loud - usual:0} dB louder than the others."));
    }

    [Fact]
    public void With_closed_eyes_nobody_takes_a_grown_up_for_a_child()
    {
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.None);
        // The speaker is read from the file name: coach, judge_ with letters, or the letters
        // before an @. Other names give an empty text and are left out below.
        var calls = Directory.GetFiles(Path.Combine(Files.Content, "Sounds", "voice"), "*.ogg").AsParallel().Select(file => (
            Who: Regex.Match(Path.GetFileName(file), "^(coach|judge_[a-z]+|[a-z]+(?=@))").Value,
            Pitches: Pitches(Recording.Unpack(new(File.ReadAllBytes(file)))))).ToList();
        var voices = calls.Where(call => call.Who != "").GroupBy(call => call.Who).Select(voice =>
        {
            double[] all = [.. voice.SelectMany(call => call.Pitches).Order()];
            // The median shrugs off single misread pitches. Each voice needs at least one pitch,
            // or there is no element to take.
            return (Who: voice.Key, Middle: all[all.Length / 2]);
        }).ToLookup(voice => voice.Who == "coach" || voice.Who.StartsWith("judge"));
        var (grownUps, girls) = (voices[true], voices[false]);
        Assert.NotEmpty(grownUps);
        Assert.NotEmpty(girls);
        // Three semitones are a factor of 1.19: beside a grown-up at 200 Hz every girl must lie at
        // 238 Hz or above.
        Assert.All(grownUps, grown => Assert.All(girls, girl =>
            Assert.True(12 * Math.Log2(girl.Middle / grown.Middle) >= 3, $"{girl.Who} speaks round {girl.Middle:0} Hz, {grown.Who} round {grown.Middle:0}")));
    }

    /// <summary>Fifty times a second, where there is a voice and not just breath: after so long the wave looks the same again.</summary>
    static List<double> Pitches(float[] samples)
    {
        // Every second moment is enough for a throat.
        const int rate = Wave.Rate / 2, length = 1024, shortest = rate / 700, longest = rate / 120;
        // Four numbers are two moments of two sides, so this keeps the left side of every second
        // moment.
        float[] heard = [.. Enumerable.Range(0, samples.Length / 4).Select(i => samples[i * 4])];
        // Multiplies two stretches sample by sample: the sum is large where they swing together.
        // With a equal to b it is the stretch's energy.
        float Alike(int a, int b)
        {
            var sum = 0f;
            for (var i = 0; i < length; i++) sum += heard[a + i] * heard[b + i];
            return sum;
        }
        // Room for the stretch and the longest shift is kept free at the end, so Alike never reads
        // past it. A recording too short for that gives no moments.
        int[] moments = [.. Enumerable.Range(0, Math.Max(0, heard.Length - length - longest) * 50 / rate).Select(i => i * rate / 50)];
        // A twentieth of the greatest energy, 13 dB below it, is the least that counts as voice.
        var loud = moments.Select(at => Alike(at, at)).DefaultIfEmpty().Max() / 20;
        var pitches = new List<double>();
        foreach (var at in moments.Where(at => Alike(at, at) > loud))
        {
            // Dividing by both energies makes a perfect repeat 1, however loud. Shifts below the
            // shortest are set to 0, since any wave resembles itself when hardly moved.
            float[] alike = [.. Enumerable.Range(0, longest).Select(later => later < shortest ? 0 : Alike(at, at + later) / MathF.Sqrt(Alike(at, at) * Alike(at + later, at + later)))];
            var most = alike.Max();
            if (most < 0.8) continue;
            // A voice at 300 Hz also repeats at 150 Hz, perhaps slightly better. So the first
            // shift near the best is taken, and then followed up to its crest.
            var again = Array.FindIndex(alike, later => later > 0.9 * most);
            while (again + 1 < longest && alike[again + 1] > alike[again]) again++;
            pitches.Add((double)rate / again);
        }
        return pitches;
    }
}
