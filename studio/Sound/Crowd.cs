namespace Studio.Sound;

/// <summary>The people in the hall. Each has a place, hands, a voice and a mind of their own.</summary>
static class Crowd
{
    /// <summary>So many metres away somebody is heard through the hall as loudly as from their own place.</summary>
    const double Halfway = 12;

    /// <summary>So many seconds the hall is still heard when nobody does anything any more.</summary>
    const double Rings = 0.5;

    /// <summary>What so many people do, each somewhere else: a few near, most far away, and everybody heard through the whole hall.</summary>
    static Wave Hall(int people, double seconds, int seed, Func<Random, IEnumerable<(double At, double Gain, Wave Sound)>> does, bool loop = false, double echoes = 1.8)
    {
        Wave near = Wave.Of(loop ? seconds : seconds + Rings), all = Wave.Of(near.Seconds);
        var heard = ParallelEnumerable.Range(0, people).AsOrdered().Select(person => does(new Random(seed * 1000 + person)).ToArray());
        foreach (var (person, sounds) in heard.AsEnumerable().Index())
        {
            // They sit as evenly as the seeds of a sunflower.
            double distance = 3 + 0.8 * Math.Sqrt(person), pan = 0.9 * Math.Sin(2.4 * person);
            foreach (var (at, gain, sound) in sounds)
            {
                near.Add(sound, at, gain / distance, pan, loop);
                all.Add(sound, at, gain / Halfway, pan, loop);
            }
        }
        near.Add(new Room(echoes).Answer(all, loop));
        return near.Times(Math.Pow(10, -Loudness.Whole(near) / 20));
    }

    /// <summary>Applause that swells at once and thins out as one after the other stops. Who claps together, in so many seconds each time, never
    /// does so as one.</summary>
    public static Wave Applause(int people, double seconds, int seed, double together = 0, double echoes = 1.8)
    {
        return Hall(people, seconds, seed, Claps, echoes: echoes);

        IEnumerable<(double, double, Wave)> Claps(Random random)
        {
            var alone = together == 0;
            var pitch = 1650 * Math.Pow(2, random.NextDouble() - 0.5);
            var pause = alone ? 1 / (2.8 + 2.2 * random.NextDouble()) : together;
            var start = alone ? 0.1 * seconds * random.NextDouble() : 0.12 * together * Math.Abs(Performance.Normal(random));
            var stop = alone ? seconds * (0.4 + 0.6 * random.NextDouble()) : seconds;
            for (double t = start, slip = 0; t < stop; t += pause, slip = 0.1 * pause * Performance.Normal(random))
            {
                var tired = Math.Min(1, (stop - t) / 0.5 + 0.3) * Math.Min(1, 0.5 + t * 1.6);
                yield return (t + slip, tired * (0.75 + 0.5 * random.NextDouble()), Clap(pitch * (0.85 + 0.3 * random.NextDouble()), random));
            }
        }
    }

    /// <summary>The air between the palms swings two or three times, and the skin crackles. After three milliseconds it is over.</summary>
    public static Wave Clap(double pitch, Random random)
    {
        var (soft, crackles) = (Filter.HighCut(5000), 0.5 + random.NextDouble());
        return Wave.Of(0.012, t => (Math.Sin(2 * Math.PI * pitch * t) + crackles * soft.Next(2 * random.NextDouble() - 1)) * Math.Exp(-t / 0.0005)).Through(Filter.LowCut(700));
    }

    /// <summary>Everybody says something when it strikes them, within so many seconds, and again after a pause.</summary>
    static Wave Voices(int people, double seconds, int seed, double strikes, double pause, Func<Random, string> says, bool loop = false)
    {
        return Hall(people, seconds, seed, Talk, loop);

        IEnumerable<(double, double, Wave)> Talk(Random random)
        {
            // Of seven people three are children, two women and two men.
            var (tube, pitch) = random.Next(7) switch { < 3 => (1, 0.9), < 5 => (0.87, 0.66), _ => (0.75, 0.4) };
            var who = new Throat.Person(tube * Any(0.06), pitch * Any(0.15), Soft: Any(0.2), Breath: Any(0.5), Melody: Any(0.3), Time: Any(0.35));
            var at = strikes * random.NextDouble();
            var until = loop ? at + seconds : seconds;
            while (Throat.Says(who with { Pitch = who.Pitch * Any(0.1) }, says(random), random.Next()) is var voice && at + voice.Seconds < until)
            {
                yield return (at, Any(0.3), voice);
                at += voice.Seconds + pause * Any(0.6);
            }

            double Any(double more) => 1 + more * (2 * random.NextDouble() - 1);
        }
    }

    static Func<Random, string> OneOf(params string[] lines) => random => lines[random.Next(lines.Length)];

    /// <summary>Shouts of joy, an octave above their speech.</summary>
    public static Wave Cheer(int people, double seconds, int seed) => Voices(people, seconds, seed, strikes: 0.8, pause: 0.5, OneOf(
        "y/560/0/0/.1 e/600/.08/1 ae/700/.15 a/660/.4 a/560/.4/.8 uh/450/.2/.3", // yeaah
        "a/560/0/0/.1 a/680/.12/1 a/700/.4 a/600/.5/.8 a/500/.2/.3",
        "y/560/0/0/.1 a/700/.12/1 e/680/.3 i/640/.3/.7 i/560/.15/.2", // yaay
        "w/500/0/0/.1 u/650/.12/1 u/800/.35 u/700/.5/.9 u/600/.15/.3")); // wooo

    /// <summary>"Hey!", all at once.</summary>
    public static Wave Hey(int people, int seed) => Voices(people, 1.2, seed, strikes: 0.2, pause: 9, OneOf("ae/560/0/0/.2 ae/680/.05/1.5/.05 e/700/.2 ih/640/.2/1 ih/560/.1/.3"));

    /// <summary>She flies, and they follow her with their voices.</summary>
    public static Wave Gasp(int people, int seed) => Voices(people, 1.7, seed, strikes: 0.8, pause: 9, OneOf(
        "o/400/0/0/.1 aw/450/.12/1.6 aw/540/.4 aw/560/.4 o/500/.2/.3", // oooh
        "u/400/0/0/.1 o/460/.12/1.6 aw/580/.4 aw/540/.4/1 u/480/.2/.2",
        "w/400/0/0/.1 a/520/.12/1.7 a/600/.4 aw/540/.3/1 u/440/.2/.2")); // wow

    /// <summary>The full hall waits, and everybody talks to a neighbour. Goes round.</summary>
    public static Wave Murmur(int people, double seconds, int seed) => Voices(people, seconds, seed, strikes: seconds, pause: 0.9, random =>
    {
        string[] consonants = ["m", "n", "l", "w"], vowels = ["a", "ae", "uh", "e", "ih", "i", "aw", "o", "u"], stress = ["1", ".7", ".7"];
        var (line, syllables) = ("uh/330/0/0", random.Next(3, 12));
        for (var i = 0; i < syllables; i++)
        {
            // The pitch sinks until the next breath.
            var hertz = 360 - 80 * i / syllables + random.Next(-40, 60);
            line += $" {Any(consonants)}/{hertz}/.05/.4 {Any(vowels)}/{hertz + random.Next(-20, 40)}/.05/{Any(stress)} {Any(vowels)}/{hertz - 15}/.08/.8";
        }
        return line;

        string Any(string[] sounds) => sounds[random.Next(sounds.Length)];
    }, loop: true);

    /// <summary>Two fingers in the mouth, here and there in the stands: up, a little down, and up again at the end.</summary>
    public static Wave Whistles(int people, double seconds, int seed) => Hall(people, seconds, seed, random =>
    {
        double phase = 0, ground = 1700 + 500 * random.NextDouble(), length = 0.45 + 0.3 * random.NextDouble();
        double wavers = 0.03 + 0.07 * random.NextDouble(), often = 3 + 2 * random.NextDouble();
        return [(random.NextDouble() * (seconds - length), 1, Wave.Of(length, t =>
        {
            var slide = 0.45 * Math.Sin(Math.PI * Math.Min(1, t / length * 1.7)) + 0.3 * Math.Pow(t / length, 3);
            phase += ground * (1 + slide + wavers * Math.Sin(2 * Math.PI * often * t)) / Wave.Rate;
            return Math.Sin(2 * Math.PI * phase) * Craft.Pass(t, length, 0.3);
        }))];
    });

    /// <summary>"Sh!", from one place and another: the lamps go down. The breath rings twice before the teeth.</summary>
    public static Wave Hush(int people, int seed) => Hall(people, 1.5, seed, random =>
    {
        double at = random.NextDouble(), length = 0.3 + 0.25 * random.NextDouble(), hertz = 2600 + 800 * random.NextDouble();
        return new[] { 1, 1.75 }.Select(higher => (at, 1.0, Craft.Air(length, _ => hertz * higher, 0.35, t => Craft.Stay(t, length, 0.12, 0.15), random.Next()).Through(Filter.LowCut(1800))));
    });
}
