namespace Studio.Sound;

/// <summary>The people in the stands. Each has hands, a place and a mind of their own.</summary>
static class Crowd
{
    /// <summary>Applause that swells at once and thins out as one after the other stops.</summary>
    public static Wave Applause(int people, double seconds, int seed, double together = 0)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.3);
        for (var person = 0; person < people; person++)
        {
            var hands = Hands(random);
            double pause = 1 / (3.2 + 1.9 * random.NextDouble()), distance = 0.35 + random.NextDouble() * random.NextDouble() * 2.2;
            double start = random.NextDouble() * 0.35, stop = seconds * (0.4 + 0.6 * random.NextDouble()), pan = random.NextDouble() * 1.8 - 0.9;
            if (together > 0) (pause, start) = (together, Math.Abs(Performance.Normal(random)) * 0.018);
            for (var t = start; t < stop; t += pause * (1 + (together > 0 ? 0 : 0.07) * Performance.Normal(random)))
            {
                var slip = together > 0 ? Math.Abs(Performance.Normal(random)) * 0.014 : 0;
                var tired = Math.Min(1, (stop - t) / 0.5 + 0.3) * Math.Min(1, 0.5 + t * 1.6);
                wave.Add(hands[random.Next(hands.Length)], t + slip, tired * (0.75 + 0.5 * random.NextDouble()) / distance, pan);
            }
        }
        return wave;
    }

    static Wave[] Hands(Random random)
    {
        double hollow = 750 + 1550 * random.NextDouble(), decay = 0.004 + 0.005 * random.NextDouble();
        return [.. Enumerable.Range(0, 3).Select(_ =>
        {
            var skin = new Random(random.Next());
            var palm = Filter.Band(hollow * (0.94 + 0.12 * random.NextDouble()), 1.3);
            var crack = Filter.Band(hollow * 2.7, 0.8);
            return Wave.Of(0.06, t =>
            {
                var noise = (skin.NextDouble() * 2 - 1) * Math.Min(1, t / 0.0004) * Math.Exp(-t / decay);
                return palm.Next(noise) + 0.45 * crack.Next(noise);
            });
        })];
    }

    /// <summary>Shouts of joy: most at once, the rest when the first are out of breath.</summary>
    public static Wave Cheer(int people, double seconds, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.2);
        Voice.Mouth[] open = [Voice.Mouth.A, Voice.Mouth.E, Voice.Mouth.O, Voice.Mouth.A];
        for (var person = 0; person < people; person++)
        {
            var first = person < people * 0.5;
            double start = first ? Math.Abs(Performance.Normal(random)) * 0.13 : random.NextDouble() * (seconds - 1.4);
            double length = 0.7 + 0.9 * random.NextDouble(), distance = (first ? 0.6 : 1.3) + 1.6 * random.NextDouble();
            double ground = 57 + 19 * random.NextDouble(), rise = 3 + 6 * random.NextDouble(), fall = 3 + 8 * random.NextDouble();
            var (from, to) = (open[random.Next(4)], open[random.Next(4)]);
            var shout = Voice.Sing(length,
                t => ground + rise * Math.Min(1, t / 0.12) - fall * Math.Pow(t / length, 2),
                t => Voice.Mouth.Between(t < 0.1 ? Voice.Mouth.U : from, to, Math.Clamp(t < 0.1 ? t / 0.1 : t / length, 0, 1)),
                t => Math.Min(1, t / 0.06) * Math.Pow(Math.Cos(Math.PI / 2 * t / length), 0.7),
                random, breath: 0.35, rough: 0.45, harmonics: 14);
            wave.Add(Hoarse(shout), start, 1 / distance, random.NextDouble() * 1.8 - 0.9);
        }
        return wave.Through(Filter.LowCut(260)).Through(Filter.HighCut(5200, 0.6));
    }

    /// <summary>Nobody cheers in a clean voice.</summary>
    static Wave Hoarse(Wave shout)
    {
        for (var i = 0; i < shout.Length; i++) shout.Left[i] = shout.Right[i] = (float)Math.Tanh(shout.Left[i] * 2.5);
        return shout;
    }

    /// <summary>Two fingers in the mouth, somewhere far up in the stands.</summary>
    public static Wave Whistles(int people, double seconds, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.8);
        for (var person = 0; person < people; person++)
        {
            double phase = 0, ground = 1700 + 500 * random.NextDouble(), length = 0.45 + 0.3 * random.NextDouble();
            var whistle = Wave.Of(length, t =>
            {
                // Up, a little down, and up again at the end.
                phase += ground * (1 + 0.45 * Math.Sin(Math.PI * Math.Min(1, t / length * 1.7)) + 0.3 * Math.Pow(t / length, 3)) / Wave.Rate;
                return Math.Sin(2 * Math.PI * phase) * Craft.Pass(t, length, 0.3);
            });
            wave.Add(whistle, random.NextDouble() * seconds, 0.05 + 0.06 * random.NextDouble(), random.NextDouble() * 1.6 - 0.8);
        }
        return wave;
    }

    /// <summary>"Hey!", all at once.</summary>
    public static Wave Hey(int people, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(1.2);
        for (var person = 0; person < people; person++)
        {
            double length = 0.45 + 0.4 * random.NextDouble(), ground = 57 + 17 * random.NextDouble();
            var vowel = random.Next(2) == 0 ? Voice.Mouth.A : Voice.Mouth.E;
            var call = Voice.Sing(length, t => ground + 5 * Math.Min(1, t / 0.07) - 6 * Math.Max(0, t - 0.07) / length, t => Voice.Mouth.Between(vowel, Voice.Mouth.I, t / length),
                t => Math.Min(1, t / 0.025) * Math.Pow(Math.Cos(Math.PI / 2 * t / length), 0.7), random, breath: 0.3, rough: 0.4, harmonics: 14);
            wave.Add(Hoarse(call), Math.Abs(Performance.Normal(random)) * 0.035, 0.6 + 0.6 * random.NextDouble(), random.NextDouble() * 1.8 - 0.9);
        }
        return wave.Through(Filter.LowCut(260)).Through(Filter.HighCut(5200, 0.6));
    }

    /// <summary>Everybody draws in their breath, higher and higher.</summary>
    public static Wave Gasp(int people, int seed)
    {
        const double until = 1.15;
        var random = new Random(seed);
        var wave = Wave.Of(until + 0.1).Add(Craft.Air(until, t => 900 + 750 * Math.Min(1, t / 0.5), 0.9, t => Math.Min(1, t / 0.4) * Math.Min(1, (until - t) / 0.15), seed), gain: 0.5 * Math.Sqrt(people));
        for (var person = 0; person < people; person++)
        {
            double start = random.NextDouble() * 0.3, length = until - start, ground = 55 + 15 * random.NextDouble(), rise = 4 + 4 * random.NextDouble();
            wave.Add(Voice.Sing(length, t => ground + rise * t / length, t => Voice.Mouth.Between(Voice.Mouth.U, Voice.Mouth.O, t / length),
                t => (0.25 + 0.75 * t / length) * Math.Min(1, t / 0.1) * Math.Min(1, (length - t) / 0.12), random, breath: 0.5, rough: 0.3, harmonics: 12), start, 0.5 + 0.5 * random.NextDouble(), random.NextDouble() * 1.8 - 0.9);
        }
        return wave.Through(Filter.LowCut(260));
    }

    /// <summary>The full hall waits, and everybody talks to a neighbour. A few sit near, or it would be only warm noise; two of them laugh.
    /// Goes round.</summary>
    public static Wave Murmur(int people, double seconds, int seed)
    {
        const int near = 6;
        var random = new Random(seed);
        var wave = Wave.Of(seconds);
        (int Low, int High, double Size)[] kinds = [(45, 50, 0.74), (55, 60, 0.86), (61, 65, 1)];
        Voice.Mouth[] vowels = [Voice.Mouth.A, Voice.Mouth.E, Voice.Mouth.I, Voice.Mouth.O, Voice.Mouth.U, Voice.Mouth.M];
        for (var person = 0; person < people; person++)
        {
            var (low, high, size) = kinds[person % kinds.Length];
            double ground = low + (high - low) * random.NextDouble(), pan = random.NextDouble() * 1.8 - 0.9;
            var distance = person < near ? 0.42 : 1.4 + 2.4 * random.NextDouble();
            for (var at = random.NextDouble() * 2; at < seconds - 0.5;)
            {
                var syllable = 0.20 + 0.08 * random.NextDouble();
                var said = Enumerable.Range(0, random.Next(4, 12)).Select(_ => (Mouth: vowels[random.Next(vowels.Length)].Grown(size), Pitch: 2.2 * Performance.Normal(random), Stress: 0.5 + 0.5 * random.NextDouble())).ToArray();
                var length = said.Length * syllable;
                var phrase = Voice.Sing(length, t => ground + Now(t).Pitch - 3 * t / length, t => Now(t).Mouth,
                    t => Now(t).Stress * Math.Pow(Math.Sin(Math.PI * (t / syllable % 1)), 0.7), random, breath: 0.15, rough: 0.15, harmonics: 14);
                wave.Add(phrase, at, 0.4 / distance, pan, loop: true);
                at += length + 0.4 + 1.8 * random.NextDouble();

                (Voice.Mouth Mouth, double Pitch, double Stress) Now(double t) => said[Math.Min((int)(t / syllable), said.Length - 1)];
            }
        }
        wave.Add(Laugh(59, 0.86, random), 5.2, 0.5, -0.4, loop: true).Add(Laugh(64, 1, random), 6.1, 0.4, 0.5, loop: true);
        wave.Through(Filter.LowCut(170), loop: true).Through(Filter.HighCut(2600), loop: true);
        return wave.Add(new Room(1.6).Answer(wave, loop: true), gain: 0.6);
    }

    static Wave Laugh(double ground, double size, Random random)
    {
        const double apart = 0.19;
        var wave = Wave.Of(6 * apart + 0.1);
        for (var i = 0; i < 6; i++)
        {
            var pitch = ground + 5 - 0.9 * i;
            wave.Add(Voice.Sing(0.12, t => pitch - 8 * t, _ => Voice.Mouth.A.Grown(size), t => Math.Sin(Math.PI * t / 0.12), random, breath: 0.3, rough: 0.1, harmonics: 14), i * apart);
        }
        return wave;
    }
}
